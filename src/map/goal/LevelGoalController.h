#pragma once

#include "data/tables/LevelConfigure.h"
#include "engine/scene/Singleton.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/ui/UIPopWindows.h"
#include "level_ui/popups/UsingPrePlayBoost.h"
#include "simulation/level/GameplayDataRow.h"
#include "social/boards/LevelLeaderBoardCtrl.h"

/// Before a level: what it asks for, the stars to be won, and boosters to take along.
class LevelGoalController final : public Singleton<LevelGoalController, UIPopWindows> {
public:
    void SetData(const GameplayDataRow& gamePlayDataRow, const LevelConfigure& newStage);
    void OnClickBtnPlay();
    void OnClickBtnUpgrade();

    void OnStart() override;

    // For tutorials, as the player would press them
    Child<UsingPrePlayBoost> boostNoBurn{this, "boostNoBurn"}, boostDoubCoin{this, "boostDoubCoin"};
    Child<UsingPrePlayBoost> boostTime{this, "boostTime"};

protected:
    void UpdateUI() override;

private:
    void MarkKitchen();
    void ShowGoal(const GameplayDataRow& row);
    void ShowStars(const GameplayDataRow& row);
    void Recommend(BOOST_TYPE booster);

    Child<Text> txtNameRestaurant{this, "txtNameRestaurant"}, txtGoal{this, "txtGoal"};
    Child<Image> imgGoal{this, "imgGoal"}, imgLevelProgress{this, "imgLevelProgress"};
    Children<Image> levelStarItem{this, "levelStarItem"};  ///< the first child of each is the key to be won with it
    Children<SceneObject> conditions{this, "conditions"};
    Child<LevelLeaderBoardCtrl> levelLeaderBoardCtrl{this, "levelLeaderBoardCtrl"};
    Child<SceneObject> hardIcon{this, "hardIcon"}, upgradeRedDot{this, "upgradeRedDot"};
    ActionButton btnPlay{this, "btnPlay", &LevelGoalController::OnClickBtnPlay};
    ActionButton btnUpgrade{this, "btnUpgrade", &LevelGoalController::OnClickBtnUpgrade};
    Field<SpritePtr> spriteStarFull{this, "spriteStarFull"}, spriteStarEmpty{this, "spriteStarEmpty"};

    LevelConfigure stage;  // wherever the map has turned to
};

/// Which booster helps most with such a goal.
BOOST_TYPE RecommendedBooster(int isFinish);
