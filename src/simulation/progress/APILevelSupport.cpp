/*
 * Works out which level of a restaurant to play next and answers questions about progress and
 * claimed gifts. The next levels are computed from the saved progress and kept in LevelRecoment,
 * from which the level, the class, the finished state and the play button's text are taken. The
 * list fills itself on first use, but after progress changes GetListLevelRecoment must run again,
 * or the old answers stay. Gift claims bypass the list and go straight to the saved unlock state.
 */
#include "simulation/progress/APILevelSupport.h"

#include <algorithm>

#include "content/packs/RestaurantUnlock.h"
#include "data/level/LevelState.h"
#include "data/stores/DataManager.h"
#include "data/tables/APIItemMapSupport.h"
#include "engine/base/Log.h"
#include "framework/rules/Upgrades.h"
#include "simulation/bridge/APIManager.h"
#include "simulation/progress/KeyGates.h"

namespace APILevelSupport {

static Static<std::vector<LevelConfigure>> LevelRecoment;  // one a restaurant

// Checks all levels against one stage before going on to the next. With 2 stages and 3 levels
// standing at 1, 1, 0, level 3 is below stage 1, so the result is level 3, class 1. If all stand
// at 2, it is level 3, class 3: one past the last stage, which IsFinished looks for.
static LevelConfigure NextLevel(const ItemMapConfigure& restaurant) {
    for (int stage = 1; stage <= restaurant.num_stage; ++stage)
        for (int level = 1; level <= restaurant.num_level; ++level)
            if (DataManager::Instance()->GetLevelStage(restaurant.id_map, level) < stage)
                return {restaurant.id_map, level, stage};
    return {restaurant.id_map, restaurant.num_level, std::max(restaurant.num_stage, 0) + 1};
}

void GetListLevelRecoment() {
    LevelRecoment->clear();
    // Relies on Find knowing each id that ListIdMap gives.
    for (const int id : APIItemMapSupport::ListIdMap())
        LevelRecoment->push_back(NextLevel(*APIItemMapSupport::Find(id)));
}

// A restaurant that isn't in the list is treated as just begun: level 1, class 1.
static LevelConfigure Recommended(int idRest) {
    if (LevelRecoment->empty()) GetListLevelRecoment();
    const auto found = std::ranges::find(*LevelRecoment, idRest, &LevelConfigure::RestID);
    return found == LevelRecoment->end() ? LevelConfigure{idRest, 1, 1} : *found;
}

int GetLevelRecoment(int idRest) { return Recommended(idRest).NumLevel; }
int GetClassRecoment(int idRest) { return Recommended(idRest).Class; }

bool IsFinished(int idRest) {
    const ItemMapConfigure* restaurant = APIItemMapSupport::Find(idRest);
    const LevelConfigure next = Recommended(idRest);
    return restaurant && next.NumLevel >= restaurant->num_level && next.Class > restaurant->num_stage;
}

std::string GetNameButtonPlay(int idRestaurant) {
    if (!APIItemMapSupport::Find(idRestaurant)) return "";
    return IsFinished(idRestaurant) ? "Play" : std::to_string(GetLevelRecoment(idRestaurant));
}

std::string GetNameRestaurant() { return APIItemMapSupport::GetRestaurantName(levelState->CurrentRestaurant); }

std::string GetNameRestaurantById(int idRest) { return APIItemMapSupport::GetRestaurantName(idRest); }

// The level must still lie ahead: with 4 levels passed, level 4 shows no icon, while level 5 does
// if it unlocks a dish. A result of -1 means that it unlocks none.
bool CheckShowIconNew(int idRestaurant, int level) {
    const int passed = DataManager::Instance()->GetRestaurantLevels(idRestaurant);
    return passed < APIItemMapSupport::GetMaxLevelRestaurant(idRestaurant) && passed < level &&
           GameUtils::GetUnlockDish(idRestaurant, level) != -1;
}

bool IsFirstTimePlay() {
    const int first = APIItemMapSupport::GetFirstRestTaurant();
    const bool isFirst =
        !APIManager::IsFinishedTutorial(first, 1, 1) && DataManager::Instance()->GetRestaurantLevels(first) == 0;
    if (isFirst) Log::Info(" IsFirstTimePlay true");
    return isFirst;
}

// The underscore keeps pairs apart: restaurant 1 with gate 12 gives "1_12", restaurant 11 with
// gate 2 gives "11_2".
static std::string GiftKey(int restId, int gate) { return std::to_string(restId) + "_" + std::to_string(gate); }

bool CheckIsClaimGiftByStage(int restId, int indexStage) {
    return DataManager::GetDataModel().unlockState.GetInt(GiftKey(restId, indexStage)) == 1;
}

bool StageIsClaimGift(int restId, int level) {
    return CheckIsClaimGiftByStage(restId, APIItemMapSupport::GetIndexStageUnlockByLevel(restId, level));
}

// Levels that map to the same gate share one claim, so setting it for one of them makes
// StageIsClaimGift true for the others too.
void SetKeyClaimGiftState(int restId, int level) {
    const int gate = APIItemMapSupport::GetIndexStageUnlockByLevel(restId, level);
    DataManager::GetDataModel().unlockState.SetInt(GiftKey(restId, gate), 1);
}

}  // namespace APILevelSupport
