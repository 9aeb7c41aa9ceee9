/*
 * Shows a won level step by step. The banner gives way to the panel by a tap or a timer, then the
 * stars come one by one, and ShowResult chooses between counting the coins of a first win and
 * comparing a replay with the earlier score. A present or a rewarded video can start the coin
 * count again. The amount therefore is worked out anew in CountCoins from the level state and
 * isDoubled.
 */
#include "level_ui/results/UIGameWin.h"

#include "backend/scores/APIHighScoreManager.h"
#include "content/audio/AudioManager.h"
#include "data/stores/DataManager.h"
#include "devtools/debug/DebugGo.h"
#include "engine/ui/TapArea.h"
#include "framework/analytics/GameAnalyticManager.h"
#include "framework/rules/Surroundings.h"
#include "framework/ui/GiftBox.h"
#include "framework/ui/Notices.h"
#include "framework/ui/PopupManager.h"
#include "framework/ui/UITools.h"
#include "level_ui/goal/LevelLooks.h"
#include "level_ui/hud/UIManager.h"
#include "map/tours/TutorialMapManager.h"
#include "simulation/bridge/LevelReport.h"
#include "simulation/level/GameplayManager.h"
#include "simulation/progress/APILevelSupport.h"
#include "simulation/progress/LuckyBox.h"
#include "store/ads/IronSourceController.h"

ENGINE_COMPONENT(UIGameWin);

void UIGameWin::OnEnable() {
    UIPopWindows::OnEnable();
    const LevelState& level = *levelState;
    APIHighScoreManager::HighScoreSend({.resId = level.CurrentRestaurant,
                                        .levelStage = level.CurrentClass,
                                        .levelId = level.CurrentLevel,
                                        .coinEarn = level.Coin});
    LevelReport::Send("LevelWin", "LAST_LEVEL_WIN", LevelReport::Coins());
    TutorialMapManager::Instance()->CheckInitTutorialBuyBoost();

    const bool isReplay = APILevelSupport::IsReplayLevel;
    // A replay has no coin count to double, so it never gets the video button.
    btnAds->Owner().SetActive(!isReplay && GameplayManager::Instance()->IsAllowedAdsButton());
    SetLevelName(*txtLevel, level.CurrentLevel, level.CurrentClass);
    for (const auto& coin : coins) coin->sprite = CoinPicture(level.CurrentRestaurant);
}

void UIGameWin::OnStart() {
    AudioManager::PlayMusicNormal(TypeAudio::Game_Win);
    AudioManager::ResetMusicGamePlay();
}

/// The banner comes and goes by itself, or with a tap. One that was still meant for the kitchen doesn't count.
void UIGameWin::OnShowAnimation() {
    banner->SetActive(true);
    // The tap is connected after half a second, and a second later the panel comes without one.
    Delay(this, 0.5, [this] { backdrop->Get<TapArea>()->Click.Set(this, &UIGameWin::ShowPanel); }).Real();
    Delay(this, 1.5, [this] { ShowPanel(); }).Real();
}

void UIGameWin::ShowPanel() {
    // Both the tap and the timer end up here. Whichever comes second must do nothing, or the stars
    // and the count would run twice.
    if (panelWin->IsActive()) return;
    AudioManager::PlayMusicNormal(TypeAudio::Game_WinAdd);
    banner->SetActive(false);
    panelWin->SetActive(true);
    parentLeader->SetActive(true);
    characterWin->SetActive(true);
    Run(ShowStars());
}

/// One after the other, each a note higher. Then the coins.
Routine UIGameWin::ShowStars() {
    static constexpr TypeAudio notes[]{TypeAudio::Combo3, TypeAudio::Combo4, TypeAudio::Combo5};
    // A class above the number of stars is cut to it. The scene must not have more stars than
    // there are notes, since both use the same index.
    const int won = std::min(levelState->CurrentClass, stars.Count());
    // With two stars won, they appear after 0.25 and 0.45 seconds, and the result follows at 0.65.
    co_await RealSeconds(0.25);
    for (int i = 0; i < won; ++i) {
        stars[i]->SetActive(true);
        AudioManager::PlayMusicNormal(notes[i]);
        co_await RealSeconds(0.2);
    }
    ShowResult();
}

void UIGameWin::ShowResult() {
    const bool isReplay = APILevelSupport::IsReplayLevel;
    replayScore->SetActive(isReplay);
    normalScore->SetActive(!isReplay);
    if (isReplay) return CompareWithBest();
    CountCoins();
    OpenLuckyBox();
    // Stops the count that has just begun. The claim callback of the present starts it again from
    // zero.
    if (UIUtils::HasGiftBox()) counting.Cancel();  // they would shine through it
}

/// The last stage of a level brings a present. It lies over the coins, so they are counted again after it.
bool UIGameWin::OpenLuckyBox() {
    const std::optional<GameRewards> present = LuckyBox::Take();
    if (!present) return false;
    // The box may outlive this screen, so the reference is checked before use.
    const auto countAgain = [popup = Ref(this)] {
        if (popup) popup->CountCoins();
    };
    UIUtils::CreateGiftBox(*present, {.onClaimCb = countAgain, .autoPlay = true, .orderInLayer = -1});
    return true;
}

/// A number that counts has its room from the beginning, or the coin beside it would tremble with the digits.
static void MakeRoom(Text& number, const std::string& last) {
    number.fit = Fit();
    number.SetText(last);
    number.Owner().SetSize({number.PreferredWidth(), number.Owner().Size().y});
}

void UIGameWin::CountCoins(int from) {
    // With 120 coins this is 120, or 240 once the video has been watched. As isDoubled stays set,
    // a recount after a present also ends at the doubled sum.
    const int amount = levelState->Coin * (isDoubled ? 2 : 1);
    // Tips and combos are hidden again on a recount and return when the number is done.
    tipRoot->SetActive(false);
    comboRoot->SetActive(false);
    // An earlier count would otherwise go on writing to the same text.
    counting.Cancel();
    MakeRoom(*txtCoinEarn, "+" + std::to_string(amount));
    txtCoinEarn->SetText("+" + std::to_string(from));
    counting = UIUtils::OnPlayCountAnimation(from, amount, 1.5, txtCoinEarn, "+", [this] {
        txtX2->SetActive(false);  // the number says it by now
        ShowTipsAndCombos();
    });
}

void UIGameWin::ShowTipsAndCombos() {
    coinSum->Play("counted");
    const GameplayManager& level = *GameplayManager::Instance();
    txtTip->SetText("+" + std::to_string(levelState->CoinByTips));
    // Levels with the like or served food mode show no tips, and the place for them is closed up.
    const bool hasTips = !level.IsMode(MODE_GAMEPLAY::LIKE) && !level.IsMode(MODE_GAMEPLAY::SERVED_FOOD);
    tipRoot->Parent()->SetActive(hasTips);  // its place, which is kept beside the combos
    tipRoot->SetActive(hasTips);
    Delay(this, 0.25, [this] {
        txtCombo->SetText("+" + std::to_string(levelState->CoinByCombo));
        comboRoot->SetActive(true);
    }).Real();
}

// Coins of 150 against 120 show +30 and the arrow up. An equal score gets the arrow down and no
// extra reward, as the extra part is hidden unless the new score is higher. That also hides the
// odd text that a lower score would give, such as +-20.
void UIGameWin::CompareWithBest() {
    const int now = levelState->Coin, best = APILevelSupport::lastLevelPlayedScore;
    txtLastScore->SetText(std::to_string(best));
    txtExtraRewards->SetText("+" + std::to_string(now - best));
    extraComboRewards->SetActive(now > best);
    imgScoreArrow->sprite = now > best ? *sprArrowUp : *sprArrowDown;
    MakeRoom(*txtNewScore, std::to_string(now));
    txtNewScore->SetText("0");
    // The arrow waits for the number, so it doesn't give the result away early.
    UIUtils::OnPlayCountAnimation(0, now, 1, txtNewScore, "", [this] { imgScoreArrow->Owner().SetActive(true); });
}

void UIGameWin::OnClickButtonAds() {
    if (!GameUtils::HasInternet()) return UIUtils::NoInternetNotice();
    IronSourceController::Instance()->ShowRewardedVideo2(
        "GameWin",
        [popup = Ref(this)] {
            if (popup) popup->DoubleCoins();
        },
        [](bool canShow) { UIManager::Instance()->OnShowedAdsFail(canShow); });
}

// The active video button stands for a doubling that is still open. It is switched off first, so a
// second call for the same win returns without paying.
void UIGameWin::DoubleCoins() {
    if (!btnAds->Owner().IsActive()) return;  // paid already
    btnAds->Owner().SetActive(false);
    txtX2->SetActive(true);
    // Must be set before CountCoins, which reads it for the final amount.
    isDoubled = true;
    const LevelState& level = *levelState;
    // Goes on from the single sum, so 120 coins count from 120 up to 240.
    CountCoins(level.Coin);
    if (DebugGo::IsInstanced()) return;  // nothing was earned
    // Adds the coins of the level once, not the doubled sum: for 120 coins the label ends at 240
    // and this call adds 120.
    DataManager::Instance()->AddRestaurantCoins(
        level.CurrentRestaurant, level.Coin,
        {.reason = EVENT_NAME::DOUBLE_COIN, .location = CURRENCY_CHANGE_LOCATION::GAMEPLAY});
    IronSourceController::CountDoubleCoin();

    AnalyticDatas coinsOfLevel = LevelReport::Coins();
    coinsOfLevel["level"] = LevelReport::LevelTag();
    GameAnalyticManager::TrackEvent("LevelWinX2CoinByAds", coinsOfLevel);
    GameAnalyticManager::CountAds();
    AudioManager::PlayMusicNormal(TypeAudio::Coin_Table);
}

void UIGameWin::OnCLickButtonGreat() {
    // If a present is still to be taken, it opens and the screen stays, so Great has to be pressed
    // again. For a replay this is the one place that looks for a present, since ShowResult leaves
    // before that.
    if (OpenLuckyBox()) return;  // nobody is too fast for a present
    Lock();
    UIManager::Instance()->OnLevelCompletedPressed_Great();
    AudioManager::PlaySoundBtn();
    AudioManager::StopMusicSingle(TypeAudio::Game_WinAdd);
    PopupManager::Instance()->ClearAllPopWindows();
}
