#pragma once

#include <filesystem>
#include <string_view>

#include "assets/Bundle.h"

namespace engine {

struct Sprite;
class Styles;

/// The packaged content: `Resources::Load<Template>("Prefabs/UI/Common/UITips")->Make(parent)`. It is a folder that
/// opens like a bundle, with further bundles inside; "bundled.json" tells which of them has an asset.
namespace Resources {

/// The bundle that has the asset, or would have it; none when there is no content.
Bundle* BundleOf(std::string_view name);
/// Of all packaged assets.
std::vector<std::string> Names();

/// None when there is no such asset.
template <class T>
std::shared_ptr<const T> Load(std::string_view name) {
    Bundle* const bundle = BundleOf(name);
    return bundle ? bundle->Get<T>(name) : nullptr;
}

/// A sprite by "atlas/name", none when there is none. While a bundle reads an asset, its own atlases come first, and
/// there a name alone will do.
std::shared_ptr<const Sprite> FindSprite(std::string_view path);

/// The style sheet of all layouts, "ui/styles".
const engine::Styles& Styles();

// Called by the App when it starts and ends
void Begin(const std::filesystem::path& content);
void End();

}  // namespace Resources

}  // namespace engine
