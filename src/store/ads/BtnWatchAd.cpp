/*
 * Shows the map's ad button while a video can be watched, and turns a watched video into a gift.
 * ADS_LOAD refreshes the button; a click asks IronSourceController for the video, whose finish
 * callback starts Reward.
 */
#include "store/ads/BtnWatchAd.h"

#include "backend/client/APIHandler.h"
#include "data/config/GameConfigManager.h"
#include "framework/core/NotificationCenter.h"
#include "framework/rules/Surroundings.h"
#include "framework/ui/GiftBox.h"
#include "framework/ui/Notices.h"
#include "framework/ui/TipText.h"
#include "store/ads/IronSourceController.h"
#include "store/ads/WatchAdManager.h"

ENGINE_COMPONENT(BtnWatchAd);

void BtnWatchAd::OnCreate() {
    Singleton::OnCreate();
    NotificationCenter::DefaultCenter().AddObserver(this, NotificationCenterEvent::ADS_LOAD, [this] { OnAdsReady(); });
}

void BtnWatchAd::OnAdsReady() {
    // While the feature is locked or disabled, the button keeps the state it has.
    if (WatchAdManager::IsUnLockAndEnable()) Owner().SetActive(WatchAdManager::CanWatchAd());
}

/// The player may have left the map by now.
static Routine Reward() {
    co_await NextFrame();
    UIUtils::CreateGiftBox(
        {GameConfigManager::Instance()->tableGlobal.rewardAdsMapBtn},
        {.addImmediately = true,
         .updateImmediately = false,
         .cause = {.reason = EVENT_NAME::WATCH_VIDEO_MAP, .location = CURRENCY_CHANGE_LOCATION::MAP}});
    WatchAdManager::CountWatchAds();
}

void BtnWatchAd::OnClickBtnWatchAd() {
    IronSourceController& ads = *IronSourceController::Instance();
    // A video that is ready is tried even offline; the notice is for a player who has neither.
    if (!ads.IsRewardVideoAvailable() && !GameUtils::HasInternet()) return UIUtils::NoInternetNotice();
    // Reward runs on APIHandler rather than on this button, which may be gone by the time the
    // video closes.
    ads.ShowRewardedVideo2(
        "WatchAdsMap", [] { APIHandler::Instance()->Run(Reward()); },
        [button = Ref(&Owner())](bool canShow) {
            if (!canShow) TipText::Create(button, TipDirection::Up, "No ads available.");
        });
}
