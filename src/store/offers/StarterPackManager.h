#pragma once

/// The rules of the starter packs: cheap offers for those who are new to a restaurant.
namespace StarterPackManager {

/// A level was lost there; who fails often gets an offer that helps.
void IncreaseLevelFailCount(int resId);
/// The restaurant's offer starts over.
void ResetStarterPack(int resId);

}  // namespace StarterPackManager
