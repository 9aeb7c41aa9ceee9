/*
 * Turns events of play into scores in the achievement store and into counts for the daily tasks.
 * Simple events go through Count, which takes a Deed and can feed both; total stars and finished
 * kitchens are set afresh instead. AchievementProgress later compares the scores with the goals.
 * Claiming moves the step on, and for two achievements it also takes the goal off the score.
 */
#include "liveops/achievements/AchievementManager.h"

#include <algorithm>
#include <optional>

#include "data/config/GameConfigManager.h"
#include "data/level/LevelState.h"
#include "data/stores/DataManager.h"
#include "data/tables/APIItemMapSupport.h"
#include "engine/base/FirstWhere.h"
#include "framework/analytics/GameAnalyticManager.h"
#include "framework/rules/Surroundings.h"
#include "framework/rules/Upgrades.h"
#include "liveops/achievements/AchievementDays.h"
#include "liveops/achievements/AchievementProgress.h"
#include "liveops/daily_tasks/DailyTaskManager.h"
#include "simulation/level/GameplayDataManager.h"
#include "simulation/level/LevelGoal.h"

namespace AchievementManager {

namespace {

/// What counts for an achievement, and for a daily task if that is given.
struct Deed {
    // The idAchi of a row in the table, so an id changed there has to change here too.
    int achievement;
    std::optional<DailyCounter> daily{};
};

constexpr Deed addTopping{7, DailyCounter::AddTopping}, winWithoutBurning{8}, winAgainstTheRush{9}, winInARow{10};
constexpr Deed earnCoin{13, DailyCounter::EarnCoin}, watchVideo{14, DailyCounter::WatchVideo};
constexpr Deed spendOnUpgrade{15}, finishHappiness{17, DailyCounter::CompleteHappiness}, buy{18};
constexpr int totalStars = 12, finishedKitchens = 16;  // set, not added to

// Teflon and Money Maker have no daily counter of their own; CountUseBoost still counts them under
// UseBoost.
constexpr struct {
    BOOST_TYPE type;
    Deed deed;
} boosters[]{
    {BOOST_TYPE::TEFLON, {1}},
    {BOOST_TYPE::MONEY_MAKER, {2}},
    {BOOST_TYPE::FLASH_FRY, {3, DailyCounter::UseFlashFry}},
    {BOOST_TYPE::LOLLIPOP, {4, DailyCounter::UseLollipop}},
    {BOOST_TYPE::HAPPY_HOUR, {5, DailyCounter::UseHappyHour}},
    {BOOST_TYPE::GROCERIES, {6, DailyCounter::UseGroceries}},
};

DataAchievement& Store() { return DataManager::GetDataModel().achievement; }
const std::vector<AchievementModel>& Table() { return GameConfigManager::Instance()->tableAchievement.datas; }

void Count(const Deed& deed, int amount = 1) {
    Store().AddScore(deed.achievement, amount);
    if (deed.daily) DailyTaskManager::Count(*deed.daily, amount);
}

// Set and not added, so a second call does no harm. New stars have to be in the currency store
// before it runs.
void SetTotalStars() { Store().SetScore(totalStars, DataManager::GetDataModel().currency.TotalStars()); }

void CountTypeLevel(int isFinish) {
    constexpr MODE_GAMEPLAY collecting[]{MODE_GAMEPLAY::COIN, MODE_GAMEPLAY::SERVED_FOOD, MODE_GAMEPLAY::LIKE};
    if (HasMode(isFinish, MODE_GAMEPLAY::NO_BURNT)) Count(winWithoutBurning);
    if (std::ranges::none_of(collecting, [isFinish](MODE_GAMEPLAY mode) { return HasMode(isFinish, mode); }))
        Count(winAgainstTheRush);
}

/// Of the wins in a row those stay that make a whole step which is still to be claimed.
void ResetLevelWinArrow() {
    const AchievementModel* row = FirstWhere(Table(), &AchievementModel::idAchi, winInARow.achievement);
    if (!row) return;
    // Bound by order of declaration: step, steps, done, needed. Reordering the fields of
    // AchievementProgress would silently mix them up.
    const auto [step, steps, wins, needed] = AchievementProgress::Of(*row);
    int kept = 0;
    // With goals 3, 5 and 10, nothing claimed and 9 wins: 3 fits, 3 + 5 = 8 fits, 18 doesn't, so 8
    // are kept and the odd win is lost. `steps` is never more than the number of goals, which
    // keeps the index in range.
    for (int i = step; i < steps && wins >= kept + row->goal[static_cast<std::size_t>(i)]; ++i)
        kept += row->goal[static_cast<std::size_t>(i)];
    Store().SetScore(row->idAchi, kept);
}

/// The first of that kind in the restaurant; none, with an error, when there is none.
const AchievementModel* FindOfRestaurant(AchievementType type, int idrest) {
    const auto* row = FirstWhere(Table(), [type, idrest](const AchievementModel& each) {
        return each.typeAchi == type && each.idRestaurant == idrest;
    });
    if (!row) Log::Error("can not find modelItem with id " + std::to_string(idrest));
    return row;
}

}  // namespace

void LevelWinEvent(int idRestaurant, int level, int stage, int coinEarn, bool isReplay, int numCus) {
    // A replay brings no coins, star or daily win, but the level's modes, the win in a row and the
    // customers below count all the same.
    if (!isReplay) {
        Count(earnCoin, coinEarn);
        SetTotalStars();
        AchievementDays::CountStar();
        for (const DailyCounter counter :
             {DailyCounter::EarnStar, DailyCounter::CompleteLevel, DailyCounter::WinInARow})
            DailyTaskManager::Count(counter);
    }
    Fenced([&] {  // the restaurant's files may be damaged or gone by now
        const auto* row = Gameplay::GameplayDataManager::Instance().GetGameplayData(idRestaurant, level, stage);
        if (row) CountTypeLevel(row->isFinish);
    });
    Count(winInARow);
    DailyTaskManager::Count(DailyCounter::ServeCustomer, numCus);
}

void LevelLoseEvent(int rest, int level, int) { BackMapEvent(rest, level); }

void BackMapEvent(int, int) {
    ResetLevelWinArrow();
    CheckResetDateTimeAchievement(-1);
    DailyTaskManager::ResetScoreWinArrow();
}

void CountAddTopping(int, int toppings) { Count(addTopping, toppings); }

void CountServeDishes(int rest, int, const std::map<std::string, RestaurantUpgradeManager::ServeItemInfo>& dishes) {
    for (const AchievementModel& row : Table()) {
        if (row.typeAchi != AchievementType::Food_Count || row.idRestaurant != rest) continue;
        // Triggers are names of dishes, and their servings add up: 4 of one and 3 of another give
        // 7. A dish that wasn't served adds nothing.
        int served = 0;
        for (const std::string& dish : row.triggers)
            if (const auto found = dishes.find(dish); found != dishes.end()) served += found->second.servedCount;
        Store().AddScore(row.idAchi, served);
    }
}

void UpgradeEvent(int, int coins) {
    Count(spendOnUpgrade, coins);
    // Counted anew over all restaurants, so it doesn't matter which of them was upgraded.
    Store().SetScore(finishedKitchens,
                     static_cast<int>(std::ranges::count_if(APIItemMapSupport::ListIdMap(), GameUtils::IsFullUpgrade)));
    DailyTaskManager::Count(DailyCounter::Upgrade);
}

void CountUseBoost(BOOST_TYPE boostType) {
    // In endless levels a booster counts for no achievement, daily task or analytics.
    if (levelState->IsEndless) return;
    for (const auto& [type, deed] : boosters)
        if (type == boostType) Count(deed);
    DailyTaskManager::Count(DailyCounter::UseBoost);
    if (!GameUtils::IsOnMap()) GameAnalyticManager::CountUseBoostGamePlay(boostType);
}

void WatchAdsEvent() { Count(watchVideo); }
void PurcharseEvent() { Count(buy); }

void CountFinishAllHappiness() {
    Count(finishHappiness);
    // CheckSetTimeHappiness measures the break from this stamp; without a fresh one the score
    // would be cleared in the middle of a streak.
    AchievementDays::NoteHappiness();
}

void CountStarByRestaurant(int idrest) {
    if (const auto* row = FindOfRestaurant(AchievementType::Star_Count, idrest)) Store().AddScore(row->idAchi, 1);
}

void CountFullStarByStage(int idrest) {
    const auto* row = FindOfRestaurant(AchievementType::Star_Finish_Stage, idrest);
    if (!row) return;
    const int levels = APIItemMapSupport::GetMaxLevelRestaurant(idrest);
    const int stages = APIItemMapSupport::GetMaxStageRestaurant(idrest);
    int passed = 0;
    while (passed < stages && DataManager::Instance()->CountLevelsByStage(idrest, passed + 1) >= levels) ++passed;
    Store().SetScore(row->idAchi, passed);
}

void ForceSetAchievementStar(int idRes) {
    for (const AchievementModel& row : Table()) {
        const bool isOfStars =
            row.typeAchi == AchievementType::Star_Count || row.typeAchi == AchievementType::Star_Finish_Stage;
        if (!isOfStars || row.idRestaurant != idRes) continue;
        // Score is left alone, as AchievementProgress reads both types from the save's levels and
        // stars. The told mark goes back with the step, or the player would hear nothing until the
        // step had caught up with the old mark.
        Store().SetStep(row.idAchi, 0);
        Store().SetRecoment(row.idAchi, 0);
    }
    SetTotalStars();
}

void ClaimAchievementEvent(int idAchievement) {
    const AchievementModel* row = FirstWhere(Table(), &AchievementModel::idAchi, idAchievement);
    // Whether the step is reached isn't checked here: the caller does that, and grants the reward
    // itself.
    if (!row || AchievementProgress::Of(*row).IsFinished()) return;
    const auto claimed = static_cast<std::size_t>(AchievementProgress::Of(*row).step);
    Store().SetStep(idAchievement, static_cast<int>(claimed) + 1);
    // Has to follow SetStep, since a step that is reached but unclaimed holds the reset back.
    CheckResetDateTimeAchievement(idAchievement);
    // The targets of these two are steps of their own
    if (idAchievement != winInARow.achievement && idAchievement != finishHappiness.achievement) return;
    const int score = Store().records.Get(idAchievement)->Score;
    // Of 8 wins with a goal of 3, 5 remain for the next step. The check above may just have set
    // the happiness score to 0, and the floor keeps it from going negative.
    Store().SetScore(idAchievement, std::max(score - row->goal[claimed], 0));
}

}  // namespace AchievementManager
