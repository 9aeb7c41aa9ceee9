#pragma once

/// The rules of the starter packs: cheap offers for those who are new to a restaurant.
namespace StarterPackManager {

/// A level was lost there; who fails often gets an offer that helps.
void IncreaseLevelFailCount(int resId);
/// The restaurant's offer to new players can be bought now. There is none yet.
inline bool IsAvailable(int /*resId*/) { return false; }
/// The restaurant's offer starts over.
void ResetStarterPack(int resId);

}  // namespace StarterPackManager
