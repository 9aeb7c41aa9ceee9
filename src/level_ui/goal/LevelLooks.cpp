#include "level_ui/goal/LevelLooks.h"

#include <algorithm>

#include "content/bundles/ResourceManager.h"
#include "engine/assets/Resources.h"
#include "framework/rules/GoalTypes.h"
#include "framework/rules/Rewards.h"
#include "simulation/level/GameplayManager.h"

// The coin comes last: it stands for a level without any of these, as the endless run is.
static constexpr LevelGoal goals[]{
    {MODE_GAMEPLAY::RUSH_HOUR, "gameplay/servedCustomers", false, &LevelState::ServedCusNumber,
     "GamePlay/goal_customers", PREVIOUS_GAMEPLAY_STATE::NOT_ENOUGH_CUS},
    {MODE_GAMEPLAY::LIKE, "gameplay/like", false, &LevelState::LikeNumber, "GamePlay/goal_likes",
     PREVIOUS_GAMEPLAY_STATE::NOT_ENOUGH_LIKE},
    {MODE_GAMEPLAY::SERVED_FOOD, "dish", true, &LevelState::ServedFoodNumber, "GamePlay/goal_dishes",
     PREVIOUS_GAMEPLAY_STATE::NOT_ENOUGH_DISH},
    {MODE_GAMEPLAY::COIN, "coin", true, &LevelState::Coin, "GamePlay/goal_coins",
     PREVIOUS_GAMEPLAY_STATE::NOT_ENOUGH_COINS},
};

template <class Has>
static const LevelGoal& First(Has has) {
    const auto found = std::ranges::find_if(goals, [&](const LevelGoal& goal) { return has(goal.mode); });
    return found == std::end(goals) ? std::end(goals)[-1] : *found;
}

const LevelGoal& LevelGoal::Of(int isFinish) {
    return First([isFinish](MODE_GAMEPLAY mode) { return GameUtils::HasGoalMode(isFinish, mode); });
}

const LevelGoal& LevelGoal::Current() {
    return First([](MODE_GAMEPLAY mode) { return GameplayManager::Instance()->IsMode(mode); });
}

SpritePtr LevelGoal::Picture() const {
    return hasOwnPictures ? CommonPicture(sprite + std::to_string(levelState->CurrentRestaurant))
                          : Resources::FindSprite(sprite);
}

int LevelGoal::Reached() const { return *levelState.*counter; }

const LevelCondition LevelCondition::all[3]{
    {MODE_GAMEPLAY::CUSTOMER_NO_LEAVES, PREVIOUS_GAMEPLAY_STATE::CUS_LEAVED, "gameplay/noCusLeave", "GamePlay/no_leave",
     "GamePlay/CUSTOMER_LEAVES_REASON", "GamePlay/Lose_by_cus_leave"},
    {MODE_GAMEPLAY::NO_BURNT, PREVIOUS_GAMEPLAY_STATE::BURNT, "gameplay/noBurnt", "GamePlay/no_burnt",
     "GamePlay/BURNT_REASON", "GamePlay/Lose_by_burn"},
    {MODE_GAMEPLAY::NO_TRASH, PREVIOUS_GAMEPLAY_STATE::TRASHED, "gameplay/noTrash", "GamePlay/no_trash",
     "GamePlay/TRASH_REASON", "GamePlay/Lose_by_trash"},
};

template <class Value>
static const LevelCondition* Find(Value LevelCondition::*member, Value value) {
    const auto found = std::ranges::find(LevelCondition::all, value, member);
    return found == std::end(LevelCondition::all) ? nullptr : found;
}

const LevelCondition* LevelCondition::Of(PREVIOUS_GAMEPLAY_STATE failure) {
    return Find(&LevelCondition::failure, failure);
}
const LevelCondition* LevelCondition::Of(MODE_GAMEPLAY mode) { return Find(&LevelCondition::mode, mode); }

SpritePtr LevelCondition::Picture() const { return Resources::FindSprite(sprite); }

SpritePtr CommonPicture(const std::string& name) {
    SpritePtr picture;
    ResourceManager::LoadSpriteFromCommonAtlas(name, [&picture](const SpritePtr& found) { picture = found; });
    return picture;
}
SpritePtr BoosterPicture(BOOST_TYPE type) { return CommonPicture(GameUtils::GetBoostImg(type)); }
SpritePtr CoinPicture(int restaurant) { return CommonPicture("coin" + std::to_string(restaurant)); }

void SetLevelName(Text& label, int level, int stage) {
    label.SetTerm("GamePlay/LEVEL_FORMAT", {{"LEVEL", std::to_string(level)}, {"TIER", std::to_string(stage)}});
}
