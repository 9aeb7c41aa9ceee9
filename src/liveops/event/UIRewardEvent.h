#pragma once

#include "backend/event/EventRecords.h"
#include "data/tables/GameRewards.h"
#include "engine/ui/LoopList.h"
#include "framework/ui/RewardItem.h"
#include "framework/ui/UIPopWindows.h"

/// For which board the rewards are shown, and where the player stands on it; 0 for nowhere.
struct EventRewardArgs {
    int board = 0, restaurant = 0, rank = 0;
};

/// What some ranks of a board get.
class RewardEventItem final : public Component {
public:
    void InitUiData(const ModelRewardEvent& reward, int ownRank);

private:
    void SetUpRanking(const ModelRewardEvent& reward);
    void SetUpTrophy(int trophy);
    void SetReward(const std::vector<GameRewardItem>& listReward, int allBoosters);

    Child<Text> txtRank{this, "txtRank"};
    Child<SceneObject> objCup{this, "objCup"}, sprMe{this, "sprMe"};
    Child<Image> imgCup{this, "objCup/imgCup"};
    Child<SceneObject> objAllBoost{this, "objAllBoost"}, imgGemAll{this, "imgGemAll"};
    Child<Text> txtAllBoost{this, "txtAllBoost"}, txtGemAll{this, "txtGemAll"};
    Children<RewardItem> rewardItem{this, "rewardItem"};
};

/// The rewards of a board of the weekly event, by rank.
class UIRewardEvent final : public UIPopWindows {
public:
    void OnShow() override;

private:
    Child<Text> txtTitle{this, "txtTitle"};
    Child<LoopList> scrollReward{this, "scrollReward"};
};
