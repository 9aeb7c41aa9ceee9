/*
 * Runs three popups about lives: one offers them for gems or a video, one counts down the free
 * time, and one tells what the video brought. Prices and amounts are read from the store's table.
 * Buying and watching both ask NeedsLives first, so that nobody pays or watches for lives that
 * aren't needed.
 */
#include "social/lives/UIBuyHeart.h"

#include "data/config/GameConfigManager.h"
#include "data/stores/DataManager.h"
#include "data/stores/DataManagerEvent.h"
#include "framework/analytics/GameAnalyticManager.h"
#include "framework/core/MonoExtensions.h"
#include "framework/rules/HeartController.h"
#include "framework/rules/Payment.h"
#include "framework/rules/Surroundings.h"
#include "framework/time/DurationTexts.h"
#include "framework/ui/Notices.h"
#include "framework/ui/UIConstants.h"
#include "map/screen/MapController.h"
#include "store/ads/IronSourceController.h"

ENGINE_COMPONENT(UIBuyHeart);
ENGINE_COMPONENT(UIInfinityHeart);
ENGINE_COMPONENT(UIRewardHeart);

static const HeartCfg& Config() { return GameConfigManager::Instance()->tableStore.heartCfg; }

void UIBuyHeart::UpdateUI() {
    txtPrice->SetTerm("UIBuyHeart/Price", {{"HEART_PRICE", std::to_string(Config().costX1)}});
    txtForGems->SetText("+" + std::to_string(Config().heartBuyGem));
    txtForVideo->SetText("+" + std::to_string(Config().heartVideo));
    // The count and the wait change while the popup is open, so only these are written again and
    // again; the price and the amounts are set once.
    MonoExtensions::Every(this, 1, &UIBuyHeart::ShowLives);
}

void UIBuyHeart::ShowLives() {
    // Refill runs before the count is read below, so a life that has just come back shows in the
    // same pass.
    txtNext->SetTerm("UIBuyHeart/message", {{"TIME", CountDownTimeUtil::GetTimerHeart(HeartController::Refill())}});
    txtNumHeart->SetText(std::to_string(HeartController::GetCurrentHeart()));
}

// Closing by the button hands ShowNext to OnHide, while closing after a purchase or a video
// doesn't.
void UIBuyHeart::OnClickBtnClose() { OnHide(MapController::ShowNext); }
void UIRewardHeart::OnClickBtnClose() { OnHide(MapController::ShowNext); }

/// In a level a hasty tap would take the news away.
void UIRewardHeart::OnClickBtnOutSide() {
    if (GameUtils::InSceneMap()) OnClickBtnClose();
}

/// Lives may have come back while the window was open.
static bool NeedsLives() {
    HeartController::Refill();
    return !HeartController::CheckMaxHeart() && !HeartController::CheckHasTimeInfinity();
}

void UIBuyHeart::OnClickButtonBuy() {
    if (!NeedsLives()) return OnHide();
    // The lives are given in the callback handed to Pay. The popup hides only when Pay returns
    // true, and otherwise stays open with its other offer.
    if (GameUtils::Pay({.gems = Config().costX1},
                       {.reason = EVENT_NAME::BUY_HEART, .location = CURRENCY_CHANGE_LOCATION::MAP},
                       [] { HeartController::AddHeart(Config().heartBuyGem); }))
        OnHide();
}

void UIBuyHeart::OnClickButtonWatch() {
    if (!NeedsLives()) return OnHide();
    if (!GameUtils::HasInternet()) return UIUtils::NoInternetNotice();
    IronSourceController::Instance()->ShowRewardedVideo2(
        "HeartRecovery",
        [popup = Ref(this)] {
            // Comes before the check of the popup, because the lives are due even when that is
            // gone by now.
            GiveForVideo();
            if (popup) popup->OnHide();
        },
        [](bool canShow) {
            if (!canShow) UIUtils::ShowMsg("", "no_ads_available_msg", "OK");
        });
}

void UIBuyHeart::GiveForVideo() {
    GameAnalyticManager::CountAds();
    HeartController::AddHeart(Config().heartVideo);
    // No gems change hands here, hence the 0. The event follows AddHeart, so whoever reads the
    // store on hearing it finds the new count.
    DataManagerEvent::RaiseCurrencyEvents(DATA_CURRENCY::GEMS, 0);
    PopupManager::Instance()->OpenPopupWindows(UIConstants::UIRewardHeart);
}

void UIRewardHeart::UpdateUI() { txtNumber->SetText("x" + std::to_string(Config().heartVideo)); }

void UIInfinityHeart::UpdateUI() { MonoExtensions::Every(this, 1, &UIInfinityHeart::OnCountDownTimeInfinity); }

void UIInfinityHeart::OnCountDownTimeInfinity() {
    const int left = HeartController::GetTotalTimeRemainInfinity();
    if (left > 0) HeartController::OnCountTimeHeart(*txtTime, left);
}

/// Nobody has to buy lives now.
void UIInfinityHeart::OnClickBtnClose() {
    PopupManager::Instance()->DestroyUIPopup(UIConstants::UIBuyHeart);
    OnHide();
}
