/*
 * Fills the screen of a lost level and handles its three buttons. On enabling, it reads the shared
 * level state and the current level row, shows the goal, the conditions and the reason for the
 * loss, and then decides which help to offer. ShowGoal ends by choosing a recommended booster,
 * since that depends on the same row. Retry passes the picked boosters on before it asks the UI
 * manager for another try.
 */
#include "level_ui/results/UIGameLose.h"

#include <algorithm>
#include <array>

#include "content/audio/AudioManager.h"
#include "data/config/GameConfigManager.h"
#include "data/level/LevelState.h"
#include "framework/analytics/GameAnalyticManager.h"
#include "framework/core/MonoExtensions.h"
#include "framework/rules/HeartController.h"
#include "framework/rules/Unlocks.h"
#include "level_ui/goal/LevelLooks.h"
#include "level_ui/hud/UIManager.h"
#include "map/tours/TutorialMapManager.h"
#include "simulation/bridge/APIManager.h"
#include "simulation/bridge/LevelReport.h"
#include "simulation/kitchen/UpgradeUtils.h"
#include "simulation/level/GameplayDataManager.h"
#include "simulation/level/LevelGoal.h"
#include "simulation/restaurant/OpenUpgrade.h"

ENGINE_COMPONENT(UIGameLose);

void UIGameLose::OnEnable() {
    UIPopWindows::OnEnable();
    const LevelState& level = *levelState;
    SetLevelName(*txtLevel, level.CurrentLevel, level.CurrentClass);
    ShowGoal();
    ShowHelp();
    // While unlimited hearts are running, the loss has cost none, so the lost life isn't shown.
    lostLife->SetActive(!HeartController::CheckHasTimeInfinity());
    btnUpgrade->Owner().SetActive(UpgradeUtils::IsUnlockUpgrade());
    // Checked again each second, so the red dot can change while the screen stays open.
    MonoExtensions::Every(this, 1, &UIGameLose::MarkKitchen);

    LevelReport::Send("LevelLose", "LAST_LEVEL_LOSE", {{"lose_by", std::string(NameOf(level.PreviousGameplayState))}});
    GameAnalyticManager::ResetSessionGameplay();
    TutorialMapManager::Instance()->CheckInitTutorialCondition(false);
    AudioManager::PlayMusicNormal(TypeAudio::Game_Lose);
    AudioManager::ResetMusicGamePlay();
}

/// Who always loses may not know what all the coins are for.
void UIGameLose::MarkKitchen() {
    upgradeRedDot->SetActive(UpgradeUtils::CanMakeUpgrade(levelState->CurrentRestaurant, -1, true));
}

void UIGameLose::OnClickUpgrade() { UIUtils::OpenUpgrade(levelState->CurrentRestaurant); }

void UIGameLose::ShowGoal() {
    const auto& row = Gameplay::GameplayDataManager::Instance().CurrentGameplayDataRow;
    // Without a row the goal, the conditions, the reason and the recommendation all stay as they
    // were.
    if (!row) return;
    const LevelGoal& goal = LevelGoal::Of(row->isFinish);
    imgTypeLevel->sprite = ModeLook::Of(goal.mode).Picture();
    txtGoal->SetText(std::to_string(row->winScore));
    // Reaching the goal exactly is enough: with a goal of 500, 499 gets the cross and 500 the
    // tick.
    iconDoneGoal->sprite = goal.Reached() < row->winScore ? *iconError : *iconDone;

    // The icons and the table are matched by index, so the scene must keep the order of
    // LevelCondition::all and must not hold more icons than the table has entries.
    for (int i = 0; i < conditions.Count(); ++i) {
        const LevelCondition& condition = LevelCondition::all[i];
        SceneObject& icon = conditions[i]->Owner();
        icon.SetActive(HasMode(row->isFinish, condition.mode));
        conditions[i]->sprite = ModeLook::Of(condition.mode).Picture();
        // A condition gets the cross if its own failure ended the level; otherwise it gets the
        // tick.
        const bool hasFailed = levelState->PreviousGameplayState == condition.failure;
        icon.Child(0)->Get<Image>()->sprite = hasFailed ? *iconError : *iconDone;
    }
    // No condition belongs to the state when the level ended for another reason. Then the text
    // tells how much of the goal was reached.
    if (const auto* failed = LevelCondition::Of(levelState->PreviousGameplayState))
        txtReason->SetTerm(ModeLook::Of(failed->mode).lostReason);
    else
        txtReason->SetTerm("GamePlay/Lose_by_goal",
                           {{"REACHED", std::to_string(goal.Reached())}, {"GOAL", std::to_string(row->winScore)}});
    ShowRecommendation(HasMode(row->isFinish, MODE_GAMEPLAY::TIME));
}

/// A chef who has seen it coming.
void UIGameLose::ShowRecommendation(bool isTimeLevel) {
    const BOOST_TYPE booster = isTimeLevel ? BOOST_TYPE::HAPPY_HOUR : BOOST_TYPE::LOLLIPOP;
    // The text and the picture below are set even when the bubble stays hidden.
    bubbleRecoment->SetActive(GameUtils::IsBoostUnlocked(booster));
    txtRecoment->SetTerm(isTimeLevel ? "GamePlay/LOSE_RECOMMENT_HAPPY_HOUR" : "GamePlay/LOSE_RECOMMENT_LOLLIPOP");
    imgBoostRecoment->sprite = BoosterPicture(booster);
}

/// Who has no booster to pick yet isn't asked for one.
void UIGameLose::ShowHelp() {
    using enum BOOST_TYPE;
    // One unlocked booster of the three is enough to show the section.
    const bool canHelp = std::ranges::any_of(std::array{MONEY_MAKER, TEFLON, FLASH_FRY}, APIManager::IsUnlockedBoost);
    help->SetActive(canHelp);
    // The width is kept; the window just loses the room that the section would take.
    if (!canHelp) window->SetSizeDelta({window->SizeDelta().x, heightWithoutHelp});
}

void UIGameLose::OnClickButtonReplay() {
    // Without hearts the picked boosters aren't used up and the screen stays open, so the choice
    // is still there after the offer.
    if (APIManager::HasHearts()) {
        for (const auto& booster : boosters) booster->UseInNextLevel();
        OnHide();
    }
    // Without a heart the driver offers some, over this screen.
    UIManager::Instance()->OnLevelCompletedPressed_Retry();
}

void UIGameLose::OnClickCancel() {
    UIManager::Instance()->OnLevelCompletedPressed_Cancel();
    OnHide();
}
