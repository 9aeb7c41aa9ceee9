/*
 * Weighs the keys a player holds in a restaurant against the gates in its unlock_data, and tells
 * which levels, gifts and stages that leaves within reach. A gate is found by its level and then
 * handled by its index in that list, so the order of the list matters to nearly all answers.
 */
#include "simulation/progress/KeyGates.h"

#include <algorithm>

#include "data/level/LevelState.h"
#include "data/stores/DataManager.h"
#include "data/tables/APIItemMapSupport.h"
#include "framework/ui/TipText.h"
#include "simulation/progress/APILevelSupport.h"

namespace APIItemMapSupport {

// The empty list is static so that the returned reference outlives the call; an unknown restaurant
// thus behaves like one without gates.
static const std::vector<LevelStage>& GatesOf(int idRest) {
    static const std::vector<LevelStage> none;
    const ItemMapConfigure* restaurant = Find(idRest);
    return restaurant ? restaurant->unlock_data : none;
}

// The first gate that asks for more keys than the player has sets the limit. With gates of 3 keys
// at level 10 and 6 keys at level 20, 3 or 4 keys give 20 and 2 keys give 10.
int GetLevelShowByKey(int idRest) {
    const std::vector<LevelStage>& gates = GatesOf(idRest);
    if (gates.empty()) return 0;
    const int keys = DataManager::Instance()->GetRestaurantKeys(idRest);
    const auto closed = std::ranges::find_if(gates, [keys](const LevelStage& gate) { return keys < gate.num_key; });
    // With all gates open the last one still sets the number.
    return closed == gates.end() ? gates.back().level : closed->level;
}

bool CheckHasLevelAfter(int idRest, int levelCheck) { return levelCheck < GetMaxLevelRestaurant(idRest); }

int GetNumKeyRequireLevel(int level, int idRest) {
    const int gate = GetIndexStageUnlockByLevel(idRest, level);
    return gate < 0 ? -1 : GatesOf(idRest)[static_cast<std::size_t>(gate)].num_key;
}

int GetIndexStageUnlockByLevel(int rest_id, int level) {
    const std::vector<LevelStage>& gates = GatesOf(rest_id);
    const auto gate = std::ranges::find(gates, level, &LevelStage::level);
    return gate == gates.end() ? -1 : static_cast<int>(gate - gates.begin());
}

bool IsLastStageUnlock(int rest_id, int level) {
    // Of three gates the last has index 2. Without gates both sides of the comparison are -1, so
    // the first condition decides alone.
    return GetIndexResById(rest_id) > 0 &&
           GetIndexStageUnlockByLevel(rest_id, level) == static_cast<int>(GatesOf(rest_id).size()) - 1;
}

bool IsShowGiftBox(int _idRest, int _level) {
    return !IsLastStageUnlock(_idRest, _level) && !APILevelSupport::StageIsClaimGift(_idRest, _level);
}

bool CheckLockStageRest(int idRes, int tier, const Ref<SceneObject>& objParent) {
    const ItemMapConfigure* restaurant = Find(idRes);
    // Only stage 2 can be held back, and a level_lock_stage of 0 or less means no lock.
    if (tier != 2 || !restaurant || restaurant->level_lock_stage <= 0) return false;
    const int current = levelState->CurrentRestaurant;
    // One won stage of the locking level is enough.
    if (DataManager::Instance()->GetLevelStage(current, restaurant->level_lock_stage) >= 1) return false;
    TipText::Create(objParent, TipDirection::Up, restaurant->text_lock);
    return true;
}

}  // namespace APIItemMapSupport
