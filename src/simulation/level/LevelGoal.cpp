/*
 * Tells which modes a level has, which counter its goal looks at and which failure belongs to
 * which condition. Modes come from the goal code in the data row, except for the endless run,
 * whose modes are fixed here. Two small tables tie the modes to counters in `levelState` and to
 * the reasons shown after a loss.
 */
#include "simulation/level/LevelGoal.h"

#include <algorithm>

#include "engine/base/FirstWhere.h"
#include "simulation/level/GameplayDataManager.h"
#include "simulation/restaurant/ConfigsManager.h"

using Gameplay::ConfigsManager;
using Gameplay::GameplayDataManager;

bool HasMode(int isFinish, MODE_GAMEPLAY mode) { return ConfigsManager::Instance().IsGamePlayMode(mode, isFinish); }

bool CurrentHasMode(MODE_GAMEPLAY mode) {
    using enum MODE_GAMEPLAY;
    // Asked before the row, so the endless run never has a clock or a customer goal, whatever row
    // is loaded.
    if (levelState->IsEndless)
        return mode == COIN || mode == CUSTOMER_NO_LEAVES || mode == NO_BURNT || mode == NO_TRASH;
    const auto& row = GameplayDataManager::Instance().CurrentGameplayDataRow;
    return row && HasMode(row->isFinish, mode);
}

// The coin comes last: it stands for a level without any of these, as the endless run is.
static constexpr LevelGoal goals[]{
    {MODE_GAMEPLAY::RUSH_HOUR, &LevelState::ServedCusNumber, PREVIOUS_GAMEPLAY_STATE::NOT_ENOUGH_CUS},
    {MODE_GAMEPLAY::LIKE, &LevelState::LikeNumber, PREVIOUS_GAMEPLAY_STATE::NOT_ENOUGH_LIKE},
    {MODE_GAMEPLAY::SERVED_FOOD, &LevelState::ServedFoodNumber, PREVIOUS_GAMEPLAY_STATE::NOT_ENOUGH_DISH},
    {MODE_GAMEPLAY::COIN, &LevelState::Coin, PREVIOUS_GAMEPLAY_STATE::NOT_ENOUGH_COINS},
};

template <class Has>
static const LevelGoal& First(Has has) {
    // The order of `goals` decides, not that of the code's modes. For `TIME` and `LIKE`, the clock
    // is no goal and is passed over, so `LikeNumber` counts.
    const auto found = std::ranges::find_if(goals, has, &LevelGoal::mode);
    return found == std::end(goals) ? std::end(goals)[-1] : *found;
}

const LevelGoal& LevelGoal::Of(int isFinish) {
    return First([isFinish](MODE_GAMEPLAY mode) { return HasMode(isFinish, mode); });
}

const LevelGoal& LevelGoal::Current() { return First(CurrentHasMode); }

bool LevelGoal::IsReached() {
    const auto& row = GameplayDataManager::Instance().CurrentGameplayDataRow;
    // Reaching the score exactly is enough: 200 of 200 wins. Without a row nothing can be won.
    return row && Current().Reached() >= row->winScore;
}

const LevelCondition LevelCondition::all[3]{
    {MODE_GAMEPLAY::CUSTOMER_NO_LEAVES, PREVIOUS_GAMEPLAY_STATE::CUS_LEAVED},
    {MODE_GAMEPLAY::NO_BURNT, PREVIOUS_GAMEPLAY_STATE::BURNT},
    {MODE_GAMEPLAY::NO_TRASH, PREVIOUS_GAMEPLAY_STATE::TRASHED},
};

// A null result is an answer too: callers use it to tell a missed goal from a broken condition.
const LevelCondition* LevelCondition::Of(PREVIOUS_GAMEPLAY_STATE failure) {
    return FirstWhere(all, &LevelCondition::failure, failure);
}
const LevelCondition* LevelCondition::Of(MODE_GAMEPLAY mode) { return FirstWhere(all, &LevelCondition::mode, mode); }
