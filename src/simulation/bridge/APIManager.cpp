/*
 * Gives the level its upgrades and remembers finished tutorials as numbers in the tutorial store,
 * under text keys. A question about a tutorial is settled by the first that applies: the answer
 * forced by Hero, the endless run or the cheat, then the stored number. The setters share Keep,
 * which writes nothing in a debug run.
 */
#include "simulation/bridge/APIManager.h"

#include "data/config/EncryptUtils.h"
#include "data/config/GameConfigManager.h"
#include "data/level/LevelState.h"
#include "data/stores/DataManager.h"
#include "data/tables/LevelConfigure.h"
#include "devtools/cheats/CheatManager.h"
#include "devtools/debug/DebugGo.h"
#include "devtools/debug/Hero.h"
#include "engine/base/EnumNames.h"
#include "framework/rules/Unlocks.h"
#include "simulation/restaurant/MorvikUtilities.h"

namespace APIManager {

std::string DecryptString(std::string_view text) { return EncryptUtils::DecryptStringDefault(text); }

const std::vector<UpgradeData>& GetUpgradeDatas() {
    // Lives as long as the program, so the returned reference stays valid when there are no
    // tables.
    static const std::vector<UpgradeData> none;
    const auto configs = GameConfigManager::Instance();
    return configs ? configs->tableUpgrade.GetAllUpgradeDataByResId(levelState->CurrentRestaurant) : none;
}

int GetUpgradeIndex(const std::string& upgradeName) {
    const int restaurant = levelState->CurrentRestaurant;
    // The store counts levels from 1, hence the subtraction: a stored 3 gives index 2.
    return DataManager::Instance()->GetUpgradeDataByConfigName(restaurant, upgradeName) - 1;
}

static DataManagerBase& Finished() { return DataManager::GetDataModel().tutorial; }
static std::string KeyOf(TutorialEvent trigger) { return "gameplay_" + std::string(NameOf(trigger)); }
// Restaurant 1, level 7, stage 2 gives "gameplay_1_7_2". Players' saves hold these keys, so a
// changed format would make finished tutorials look new.
static std::string KeyOf(int rest, int level, int stage) {
    return "gameplay_" + std::to_string(rest) + "_" + std::to_string(level) + "_" + std::to_string(stage);
}
static std::string ReachedKey(int rest) { return "gameplay_reached_" + std::to_string(rest); }

static bool AllAreFinished() { return levelState->IsEndless || CheatManager::IsActive(CHEAT_TAG::FINISH_TUTORIAL); }

/// Also when all tutorials up to the current level are.
static bool IsLevelFinished(int rest, int lv, int stage) {
    const int reachedLevel = Finished().GetInt(ReachedKey(rest) + "_level");
    const int reachedStage = Finished().GetInt(ReachedKey(rest) + "_stage");
    // Both numbers must be above 0, or a restaurant without a reached mark would take part. The
    // mark is compared with the level being played; `lv` and `stage` matter only for the key
    // below.
    if (reachedLevel > 0 && reachedStage > 0 &&
        MorvikUtilities::IsBiggerOrEqualsCurrentLevel(reachedLevel, reachedStage))
        return true;
    return Finished().GetInt(KeyOf(rest, lv, stage)) != 0;
}

bool IsFinishedTutorial(TutorialEvent trigger) {
    if (const auto forced = Hero::IsFinishedTutorial()) return *forced;
    return AllAreFinished() || Finished().GetInt(KeyOf(trigger)) != 0;
}

bool IsFinishedTutorial(int rest, int lv, int stage) {
    if (const auto forced = Hero::IsFinishedTutorial()) return *forced;
    return AllAreFinished() || IsLevelFinished(rest, lv, stage);
}

// Goes straight to the stored state, past Hero and AllAreFinished. IsUnlockedBoost needs this in
// the endless run, where the other questions would say that everything is finished.
bool IsFinishedTutorialOfBoost(BOOST_TYPE boost) {
    const LevelConfigure from = GameUtils::GetBoosterUnlockLevel(boost);
    return IsLevelFinished(from.RestID, from.NumLevel, from.Class);
}

static void Keep(const std::string& key, int value) {
    if (!DebugGo::IsInstanced()) Finished().SetInt(key, value);
}

void SetFinishedTutorial(TutorialEvent trigger) { Keep(KeyOf(trigger), 1); }
void SetFinishedTutorial(int rest, int level, int stage) { Keep(KeyOf(rest, level, stage), 1); }

// Level and stage are read back as a pair, and the mark counts only when both are above 0.
void SetReachedTutorial(int rest, int level, int stage) {
    Keep(ReachedKey(rest) + "_level", level);
    Keep(ReachedKey(rest) + "_stage", stage);
}

}  // namespace APIManager
