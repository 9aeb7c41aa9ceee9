/*
 * Presents a level before it is played: its goal, conditions, stars, leaderboard and boosters.
 * SetData stores the stage first, because the other methods and both buttons read it, and then
 * fills the screen from the data row. The recommended booster follows from the level's modes, but
 * a tour that OnStart begins recommends its own. OnClickBtnPlay commits the chosen boosters and
 * hands over to EnterLevel.
 */
#include "map/goal/LevelGoalController.h"

#include "data/config/GameConfigManager.h"
#include "framework/analytics/GameAnalyticManager.h"
#include "framework/core/MonoExtensions.h"
#include "framework/rules/Unlocks.h"
#include "level_ui/goal/LevelLooks.h"
#include "map/goal/EnterLevel.h"
#include "map/tours/TutorialMapManager.h"
#include "simulation/kitchen/UpgradeUtils.h"
#include "simulation/level/LevelGoal.h"
#include "simulation/progress/APILevelSupport.h"
#include "simulation/progress/LevelKeys.h"
#include "simulation/restaurant/OpenUpgrade.h"

ENGINE_COMPONENT(LevelGoalController);

void LevelGoalController::OnClickBtnUpgrade() { UIUtils::OpenUpgrade(stage.RestID); }

void LevelGoalController::UpdateUI() { btnUpgrade->Owner().SetActive(UpgradeUtils::IsUnlockUpgrade()); }

/// The player may spend the money there and come back.
void LevelGoalController::MarkKitchen() {
    upgradeRedDot->SetActive(UpgradeUtils::CanMakeUpgrade(stage.RestID, -1, true));
}

/// The booster that a tour explains is the one to be recommended; for other tours there is none.
static BOOST_TYPE BoosterOf(const TutorialModel& tour) {
    static const std::map<std::string, BOOST_TYPE> boosters{{"tut_hard_lv", BOOST_TYPE::MONEY_MAKER},
                                                            {"tut_no_burn", BOOST_TYPE::TEFLON},
                                                            {"tut_flash_fry", BOOST_TYPE::FLASH_FRY}};
    const auto found = boosters.find(tour.key_tut);
    return found == boosters.end() ? BOOST_TYPE::BOOST_TYPE_COUNT : found->second;
}

void LevelGoalController::OnStart() {
    TutorialMapManager& tours = *TutorialMapManager::Instance();
    const TutorialModel* running = tours.CurrentTut();
    // A running tour that is bound to a location is left alone; one with None does not stand in
    // the way.
    if (running && running->location != LocationTutorial::None) return;
    if (!tours.CheckHasTutorialByLevel(LocationTutorial::SelectLevel, stage.NumLevel)) return;
    tours.ActiveTutorial();
    // Asked for again, as the tour activated above may be a different one from running, or none.
    if (const TutorialModel* tour = tours.CurrentTut()) Recommend(BoosterOf(*tour));
}

void LevelGoalController::SetData(const GameplayDataRow& gamePlayDataRow, const LevelConfigure& newStage) {
    stage = newStage;
    SetLevelName(*txtNameRestaurant, stage.NumLevel, stage.Class);
    levelLeaderBoardCtrl->Init(stage, gamePlayDataRow);
    MonoExtensions::Every(this, 1, &LevelGoalController::MarkKitchen);
    ShowGoal(gamePlayDataRow);
    ShowStars(gamePlayDataRow);
    Recommend(RecommendedBooster(gamePlayDataRow.isFinish));
}

void LevelGoalController::ShowGoal(const GameplayDataRow& row) {
    // The modes in isFinish can be several; one becomes the main goal, and ShowConditions tests
    // for them with HasMode.
    const LevelGoal& goal = LevelGoal::Of(row.isFinish);
    imgGoal->sprite = ModeLook::Of(goal.mode).Picture(stage.RestID);
    txtGoal->SetTerm(ModeLook::Of(goal.mode).term, {{"GOAL", std::to_string(row.winScore)}});
    hardIcon->SetActive(row.hardLevel);
    ShowConditions(conditions, [&row](MODE_GAMEPLAY mode) { return HasMode(row.isFinish, mode); });
}

void LevelGoalController::ShowStars(const GameplayDataRow& row) {
    // Stages count from 1, so entering stage 3 means 2 stars are won; in a replay all of them are
    // full.
    const int won = APILevelSupport::IsReplayLevel ? levelStarItem.Count() : stage.Class - 1;
    for (int i = 0; i < levelStarItem.Count(); ++i) {
        levelStarItem[i]->sprite = i < won ? *spriteStarFull : *spriteStarEmpty;
        // The row describes only the current stage; for the others the lookup goes by level, with
        // i + 1 as the stage number.
        const bool hasKey = i == stage.Class - 1
                                ? row.IsKey()
                                : APIItemMapSupport::CheckLevelHasKey(stage.RestID, stage.NumLevel, i + 1);
        // The key shows only on a star still to be won.
        levelStarItem[i]->Owner().Child(0)->SetActive(i >= won && hasKey);
    }
    // Stages 1, 2 and 3 give 0, 0.5 and 1.
    imgLevelProgress->fill = static_cast<float>(stage.Class - 1) * 0.5f;
}

BOOST_TYPE RecommendedBooster(int isFinish) {
    using enum MODE_GAMEPLAY;
    // COIN wins over all other modes. NO_BURNT alone gives TEFLON, but NO_BURNT with TIME gives
    // FLASH_FRY, as does a level with none of these modes.
    if (HasMode(isFinish, COIN)) return BOOST_TYPE::MONEY_MAKER;
    const bool isCareful = HasMode(isFinish, NO_BURNT) || HasMode(isFinish, NO_TRASH);
    const bool isHurried = HasMode(isFinish, TIME) || HasMode(isFinish, CUSTOMER_NO_LEAVES);
    return isCareful && !isHurried ? BOOST_TYPE::TEFLON : BOOST_TYPE::FLASH_FRY;
}

void LevelGoalController::Recommend(BOOST_TYPE booster) {
    for (const auto& card : {&boostNoBurn, &boostDoubCoin, &boostTime}) (*card)->SetRecommended(booster);
}

void LevelGoalController::OnClickBtnPlay() {
    Lock();
    // Comes before EnterLevel, which clears all popups and starts the build of the level.
    for (const auto& card : {&boostNoBurn, &boostDoubCoin, &boostTime}) (*card)->UseInNextLevel();
    AnalyticDatas datas{{"teflon", int(boostNoBurn->isUseBoost())},
                        {"money_maker", int(boostDoubCoin->isUseBoost())},
                        {"flash_fry", int(boostTime->isUseBoost())}};
    GameAnalyticManager::AddParamLevel(datas);
    GameAnalyticManager::TrackEvent("MapClickPlayLevel", datas);
    EnterLevel(stage.RestID, stage.NumLevel, stage.Class);
}
