#pragma once

/// The rules of the starter packs: cheap offers for those who are new to a restaurant.
namespace StarterPackManager {

/// The restaurant's offer starts over.
void ResetStarterPack(int resId);

}  // namespace StarterPackManager
