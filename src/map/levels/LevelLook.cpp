#include "map/levels/LevelLook.h"

#include "data/stores/DataManager.h"
#include "simulation/progress/APILevelSupport.h"

LevelLook LookOf(int level, const LevelsShown& shown) {
    if (level > shown.upTo) return LevelLook::BeyondGate;
    // Once the player has chosen a level, only that one stands out.
    const int next = shown.chosen != 0 ? shown.chosen : APILevelSupport::GetLevelRecoment(shown.restaurant);
    if (level == next) return LevelLook::Next;
    const int passed = DataManager::Instance()->GetRestaurantLevels(shown.restaurant);
    return level <= passed + (shown.chosen != 0 ? 1 : 0) ? LevelLook::Passed : LevelLook::Locked;
}
