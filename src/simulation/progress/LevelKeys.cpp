/*
 * Finds the stages that carry a key in the gameplay data, and holds the level last won with one in
 * a single static value. OnGameWin fills that value after counting the key, and it stays until
 * ClearLastLevelPlay.
 */
#include "simulation/progress/LevelKeys.h"

#include "data/level/LevelState.h"
#include "data/stores/DataManager.h"
#include "data/tables/APIItemMapSupport.h"
#include "engine/base/Log.h"
#include "engine/base/Static.h"
#include "simulation/level/GameplayDataManager.h"

namespace APIItemMapSupport {

static Static<std::optional<LevelConfigure>> lastLvPlay;

bool CheckLevelHasKey(int idRest, int level, int tier) {
    try {
        const GameplayDataRow* row = Gameplay::GameplayDataManager::Instance().GetGameplayData(idRest, level, tier);
        return row && row->IsKey();
    } catch (const std::exception& error) {
        // A failed lookup is logged and counts as no key, as does a missing row.
        Log::Error(std::string("check has key fail ") + error.what());
        return false;
    }
}

std::optional<LevelConfigure> GetMaxLevelHasKey(int idRest, int levelFindTo) {
    const int stages = GetMaxStageRestaurant(idRest);
    for (int level = levelFindTo; level >= 1; --level) {
        // The next stage is one above the highest won. With 3 stages, 2 won asks about stage 3,
        // while 3 won gives 4 and the level is passed over.
        const int next = DataManager::Instance()->GetLevelStage(idRest, level) + 1;
        if (next <= stages && CheckLevelHasKey(idRest, level, next)) return LevelConfigure{1, level, next};
    }
    return {};
}

const std::optional<LevelConfigure>& LastLvPlay() { return *lastLvPlay; }

void CacheLastLevelPlay() {
    const LevelState& level = *levelState;
    lastLvPlay = LevelConfigure{level.CurrentRestaurant, level.CurrentLevel, level.CurrentClass};
}

void ClearLastLevelPlay() { lastLvPlay->reset(); }

}  // namespace APIItemMapSupport
