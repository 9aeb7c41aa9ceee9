#pragma once

namespace engine {
class JsonValue;
}

namespace packer {

struct KitchenBundles;
struct KitchenItem;
struct Place;
struct Upgrades;

/// Reads one item: a short head and its records, from which the rest is worked out.
KitchenItem ReadKitchenItem(const engine::JsonValue& from, const Upgrades& upgrades, const KitchenBundles& bundles,
                            const Place& kitchen);

}  // namespace packer
