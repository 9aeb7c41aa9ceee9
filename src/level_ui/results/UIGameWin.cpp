#include "level_ui/results/UIGameWin.h"

#include "backend/network/InternetManager.h"
#include "backend/scores/APIHighScoreManager.h"
#include "content/audio/AudioManager.h"
#include "data/config/GameConfigManager.h"
#include "data/stores/DataManager.h"
#include "framework/rules/Rewards.h"
#include "framework/rules/Surroundings.h"
#include "framework/ui/GiftBox.h"
#include "framework/ui/Notices.h"
#include "framework/ui/PopupManager.h"
#include "framework/ui/UITools.h"
#include "level_ui/goal/LevelLooks.h"
#include "level_ui/hud/UIManager.h"
#include "level_ui/map_tutorial/TutorialMapManager.h"
#include "level_ui/results/LevelReport.h"
#include "map/rules/APIItemMapSupport.h"
#include "map/rules/APILevelSupport.h"
#include "simulation/level/GameplayManager.h"
#include "store/ads/IronSourceController.h"
#include "store/analytics/GameAnalyticManager.h"

ENGINE_COMPONENT(UIGameWin);

void UIGameWin::OnEnable() {
    UIPopWindows::OnEnable();
    const LevelState& level = *GameplayManager::Level;
    sentHighScore = false;
    APIHighScoreManager::HighScoreSend({.resId = level.CurrentRestaurant,
                                        .levelStage = level.CurrentClass,
                                        .levelId = level.CurrentLevel,
                                        .coinEarn = level.Coin},
                                       [] { sentHighScore = true; });
    LevelReport::Send("LevelWin", "LAST_LEVEL_WIN", LevelReport::Coins());
    TutorialMapManager::Instance()->CheckInitTutorialBuyBoost();

    btnAds->Owner().SetActive(!APILevelSupport::IsReplayLevel && GameplayManager::Instance()->IsAllowedAdsButton());
    SetLevelName(*txtLevel, level.CurrentLevel, level.CurrentClass);
    for (int i = 0; i < starsWon.Count(); ++i) starsWon[i]->SetActive(i < level.CurrentClass);
    for (const auto& coin : coins) coin->sprite = CoinPicture(level.CurrentRestaurant);
}

void UIGameWin::OnStart() {
    AudioManager::PlayMusicNormal(TypeAudio::Game_Win);
    AudioManager::ResetMusicGamePlay();
}

void UIGameWin::InitBtnEvents() {
    btnGreat->Clicked.Set(this, &UIGameWin::OnCLickButtonGreat);
    btnAds->Clicked.Set(this, &UIGameWin::OnClickButtonAds);
}

/// The banner comes and goes by itself.
void UIGameWin::OnShowAnimation() {
    banner->SetActive(true);
    Delay(this, 1.5, [this] { ShowPanel(); }).Real();
}

void UIGameWin::ShowPanel() {
    AudioManager::PlayMusicNormal(TypeAudio::Game_WinAdd);
    banner->SetActive(false);
    panelWin->SetActive(true);
    root->SetScale(GameUtils::IsScreenIpad() ? 0.9f : 1);
    characterWin->SetActive(!GameUtils::IsScreenIpad());
    Delay(this, 0.45, [this] { ShowResult(); }).Real();
}

void UIGameWin::ShowResult() {
    const bool isReplay = APILevelSupport::IsReplayLevel;
    replayScore->SetActive(isReplay);
    normalScore->SetActive(!isReplay);
    Run(isReplay ? CompareWithBest() : CountCoins(GameplayManager::Level->Coin));
    if (!isReplay) OpenLuckyBox();
}

/// The last stage of a level brings a present.
void UIGameWin::OpenLuckyBox() {
    const LevelState& level = *GameplayManager::Level;
    if (level.CurrentClass != APIItemMapSupport::GetMaxStageRestaurant(level.CurrentRestaurant)) return;
    UIUtils::CreateGiftBox(
        GameUtils::RandomByWeight(GameConfigManager::Instance()->tableLucky.rewards),
        {.autoPlay = true,
         .addImmediately = true,
         .updateImmediately = false,
         .analyticDatas = {{"change_type", std::string("LUCKY_BOX")}, {"location", std::string("GAMEPLAY")}},
         .orderInLayer = -1});
}

Routine UIGameWin::CountCoins(int amount) {
    tipRoot->SetActive(false);
    comboRoot->SetActive(false);
    UIUtils::OnPlayCountAnimation(0, amount, 1.5, txtCoinEarn, "+");
    co_await RealSeconds(1.5);

    const GameplayManager& level = *GameplayManager::Instance();
    if (!level.IsMode(MODE_GAMEPLAY::LIKE) && !level.IsMode(MODE_GAMEPLAY::SERVED_FOOD)) {
        txtTip->SetText("+" + std::to_string(GameplayManager::Level->CoinByTips));
        tipRoot->SetActive(true);
        co_await RealSeconds(0.25);
    }
    txtCombo->SetText("+" + std::to_string(GameplayManager::Level->CoinByCombo));
    comboRoot->SetActive(true);
}

Routine UIGameWin::CompareWithBest() {
    const int now = GameplayManager::Level->Coin, best = APILevelSupport::lastLevelPlayedScore;
    txtLastScore->SetText(std::to_string(best));
    txtExtraRewards->SetText("+" + std::to_string(now - best));
    extraComboRewards->SetActive(now > best);
    imgScoreArrow->sprite = now > best ? *sprArrowUp : *sprArrowDown;
    imgScoreArrow->Owner().SetActive(false);
    UIUtils::OnPlayCountAnimation(0, now, 1, txtNewScore);
    co_await RealSeconds(1);
    imgScoreArrow->Owner().SetActive(true);
}

void UIGameWin::OnClickButtonAds() {
    if (!InternetManager::HasInternet()) return UIUtils::NoInternetNotice();
    IronSourceController::Instance()->ShowRewardedVideo2(
        "GameWin",
        [popup = Ref(this)] {
            if (popup) popup->DoubleCoins();
        },
        [](bool canShow) { UIManager::Instance()->OnShowedAdsFail(canShow); });
}

void UIGameWin::DoubleCoins() {
    if (!btnAds->Owner().IsActive()) return;  // paid already
    btnAds->Owner().SetActive(false);
    txtX2->SetActive(true);
    const LevelState& level = *GameplayManager::Level;
    StopRoutines();
    Run(CountCoins(2 * level.Coin));
    DataManager::Instance()->AddRestaurantCoins(
        level.CurrentRestaurant, level.Coin,
        {{"change_type", std::string("DOUBLE_COIN")}, {"location", std::string("GAMEPLAY")}});
    IronSourceController::CountDoubleCoin();

    AnalyticDatas coinsOfLevel = LevelReport::Coins();
    coinsOfLevel["level"] = LevelReport::LevelTag();
    GameAnalyticManager::TrackEvent("LevelWinX2CoinByAds", coinsOfLevel);
    GameAnalyticManager::CountAds();
    AudioManager::PlayMusicNormal(TypeAudio::Coin_Table);
}

void UIGameWin::OnCLickButtonGreat() {
    Lock();
    UIManager::Instance()->OnLevelCompletedPressed_Great();
    AudioManager::PlaySoundBtn();
    AudioManager::StopMusicSingle(TypeAudio::Game_WinAdd);
    PopupManager::Instance()->ClearAllPopWindows();
}
