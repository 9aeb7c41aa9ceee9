/*
 * Ends an endless run in two steps that share one window. OnEnable sends the score and then picks
 * the first panel: normally the reason for the failure, or the scores at once if the event
 * manager's flag asks for that. From the reason, the next button leads to ShowScores, and Great
 * hands control back to the UI manager.
 */
#include "level_ui/results/UIGameLoseEndless.h"

#include "backend/event/APIEventManager.h"
#include "content/audio/AudioManager.h"
#include "data/level/LevelState.h"
#include "framework/analytics/GameAnalyticManager.h"
#include "framework/ui/UITools.h"
#include "level_ui/goal/LevelLooks.h"
#include "level_ui/hud/UIManager.h"
#include "simulation/level/LevelGoal.h"

ENGINE_COMPONENT(UIGameLoseEndless);

void UIGameLoseEndless::OnEnable() {
    UIPopWindows::OnEnable();
    const LevelState& level = *levelState;
    APIEventManager::HighScoreSend(level.CurrentRestaurant, level.Coin);
    GameAnalyticManager::TrackEvent(
        "EventPlay",
        {{"event_id", APIEventManager::CurrentId()}, {"rest_id", level.CurrentRestaurant}, {"point", level.Coin}});
    for (const auto& coin : coins) coin->sprite = CoinPicture(level.CurrentRestaurant);
    // The flag is read and cleared in one step, so it skips the reason once and not on the next
    // run.
    if (std::exchange(APIEventManager::isBackMap.Get(), false))
        ShowScores();
    else
        ShowReason();
}

void UIGameLoseEndless::ShowReason() {
    const LevelCondition* failed = LevelCondition::Of(levelState->PreviousGameplayState);
    // A state that belongs to no condition is shown as TRASHED, so that there is a picture and a
    // text. The line below relies on the table having that entry.
    if (!failed) failed = LevelCondition::Of(PREVIOUS_GAMEPLAY_STATE::TRASHED);
    const ModeLook& look = ModeLook::Of(failed->mode);
    iconFail->sprite = look.Picture();
    txtFail->SetTerm(look.lostReason);
    panelWin->SetActive(false);
    panelFail->SetActive(true);
    // Not before, or a tap that was meant for the kitchen skips the reason.
    Delay(this, 1, [this] { btnNextFail->Owner().SetActive(true); }).Real();
    AudioManager::PlayMusicNormal(TypeAudio::Game_Lose);
}

void UIGameLoseEndless::ShowScores() {
    const LevelState& level = *levelState;
    const auto& scores = *APIEventManager::dicScoreMe;
    const auto before = scores.find(std::to_string(level.CurrentRestaurant));
    // The higher of the stored best and this run: 300 stored and 450 now gives 450. The result is
    // the same whether or not the stored score already includes this run.
    const int best = before == scores.end() ? level.Coin : std::max(before->second.best_score, level.Coin);
    // Equalling the old best counts as a best run, but a run without coins doesn't, even if
    // nothing was stored before.
    const bool hasEarned = level.Coin > 0, isBest = hasEarned && level.Coin == best;
    panelFail->SetActive(false);
    txtRun->SetTerm(isBest ? "GamePlay/runScore" : "GamePlay/runOver");
    mcWin->SetActive(hasEarned);
    confetti->SetActive(isBest);
    panelWin->SetActive(true);
    UIUtils::OnPlayCountAnimation(0, level.Coin, 1.5, txtCurrentScore);
    UIUtils::OnPlayCountAnimation(0, best, 1.5, txtBestScore);
    // It may still be playing from the panel with the reason.
    AudioManager::StopMusicSingle(TypeAudio::Game_Lose);
    if (hasEarned) AudioManager::PlayMusicNormal(TypeAudio::Game_Win);
}

void UIGameLoseEndless::OnClickButtonGreat() {
    UIManager::Instance()->OnLevelCompletedPressed_Great();
    OnHide();
}
