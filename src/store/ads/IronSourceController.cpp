/*
 * Keeps a rewarded video and an interstitial loaded, shows the video and pays for it once it was
 * both rewarded and closed. DoInit must come first: it starts the network and adds the handlers
 * that the loading and the reward depend on. From then on the ad units' events drive the work,
 * with Supply holding the state of loading and two flags that of the video shown. The limits on
 * doubling coins stand apart and live in saved counters.
 */
#include "store/ads/IronSourceController.h"

#include "content/audio/AudioManager.h"
#include "data/account/DataLoginUtils.h"
#include "data/config/GameConfigManager.h"
#include "data/stores/DataManager.h"
#include "engine/scene/App.h"
#include "engine/storage/Settings.h"
#include "engine/time/Tween.h"
#include "framework/analytics/GameAnalyticManager.h"
#include "framework/core/NotificationCenter.h"
#include "framework/time/TimeUtils.h"
#include "framework/ui/LoadIndicator.h"
#include "liveops/achievements/AchievementManager.h"
#include "services/Ads.h"

ENGINE_COMPONENT(IronSourceController);

using services::Ads;
using services::AdUnit;

void IronSourceController::DoInit() {
    if (std::exchange(isInit, true)) return;
    Ads& ads = Ads::Instance();
    ads.SetUser(std::to_string(DataLoginUtils::SyncUserId()));
    ads.Start(GameConfigManager::Instance()->tableGlobal.iron_source_android_app);
    UpdateSegment();
    ads.Video().Rewarded.Add(this, &IronSourceController::OnVideoRewarded);
    ads.Video().Closed.Add(this, &IronSourceController::OnVideoClosed);
    ads.Video().ShowFailed.Add(this, &IronSourceController::OnVideoClosed);  // or the game would stay silent
    ads.Impression.Add(this, [](const services::AdImpression& ad) {
        GameAnalyticManager::TrackEvent("ad_impression", {{"ad_platform", std::string("ironSource")},
                                                          {"ad_source", ad.network},
                                                          {"ad_unit_name", ad.instance},
                                                          {"ad_format", ad.kind},
                                                          {"currency", std::string("USD")},
                                                          {"value", ad.revenue}});
    });
    App::Paused->Add(this, [&ads](bool isPaused) { ads.SetPaused(isPaused); });
    KeepLoaded(ads.Interstitial(), interstitials);
    KeepLoaded(ads.Video(), videos);
    ads.Video().Available.Add(this, &IronSourceController::OnVideoLoaded);
}

// A success resets the supply, so the waits begin anew: failures in a row wait 1, 3, 5, 10, 15, 20
// and 30 seconds, and the eighth waits 30 again, since the index stops at 6. The handlers keep
// references to the supply, which must therefore live as long as this controller.
void IronSourceController::KeepLoaded(AdUnit& unit, Supply& supply) {
    static constexpr double retryAfter[] = {1, 3, 5, 10, 15, 20, 30};  // seconds; the last one stays
    unit.Available.Add(this, [&supply] { supply = {}; });
    unit.LoadFailed.Add(this, [this, &unit, &supply] {
        // Cleared before the wait, so that DoPreloadVideo can load in the meantime; if the unit is
        // loading or ready by then, the delayed Load does nothing.
        supply.isLoading = false;
        const std::size_t failure = std::min(supply.failures++, std::size(retryAfter) - 1);
        Delay(this, retryAfter[failure], [this, &unit, &supply] { Load(unit, supply); }).Real();
    });
    Load(unit, supply);
}

void IronSourceController::Load(AdUnit& unit, Supply& supply) {
    if (supply.isLoading || unit.IsReady()) return;
    supply.isLoading = true;
    unit.Load();
}

void IronSourceController::DoPreloadVideo(std::function<void()> onLoaded) {
    if (videos.isLoading) return;
    // Replaces the callback of an earlier call, also with an empty one. A load doesn't use it up:
    // it runs at each one until replaced.
    onVideoLoaded = std::move(onLoaded);
    if (!IsRewardVideoAvailable()) return Load(Ads::Instance().Video(), videos);
    if (onVideoLoaded) onVideoLoaded();
}

void IronSourceController::OnVideoLoaded() {
    if (onVideoLoaded) onVideoLoaded();
    NotificationCenter::DefaultCenter().PostNotification(NotificationCenterEvent::ADS_LOAD);
}

/// Tells the network what kind of player this is.
void IronSourceController::UpdateSegment() {
    DataCurrency& currency = DataManager::GetDataModel().currency;
    DataRestaurant& newest = DataManager::Instance()->GetNewestResData();
    const int purchases = currency.BuyInAppCount();
    Ads::Instance().SetSegment({.paying = purchases > 0,
                                .purchases = purchases,
                                .custom = {{"total_stars", std::to_string(currency.TotalStars())},
                                           {"highest_rest", std::to_string(newest.Id)},
                                           {"highest_level", std::to_string(newest.Levels())},
                                           {"money_spent", ToJson(currency.TotalMoneySpent())},
                                           {"total_ads", std::to_string(currency.WatchAdsCount())}}});
}

bool IronSourceController::IsRewardVideoAvailable() const { return Ads::Instance().Video().IsReady(); }

void IronSourceController::ShowRewardedVideo2(const std::string& adPlace, std::function<void()> onFinish,
                                              std::function<void(bool)> canShow) {
    const bool isReady = IsRewardVideoAvailable();
    if (isReady) {
        // Leftovers of the video before must not count for this one, or a single event could pay
        // the reward.
        isRewarded = isClosed = false;
        onVideoFinished = std::move(onFinish);
        AudioManager::PauseAllMusic();
        UIUtils::ShowLoadIndicator(0.5, [adPlace] { Ads::Instance().Video().Show(adPlace); });
    } else {
        Log::Error("ShowRewardedVideo No Ads : " + adPlace);
        DoPreloadVideo();
    }
    if (canShow) canShow(isReady);
}

void IronSourceController::OnVideoRewarded() {
    isRewarded = true;
    AchievementManager::WatchAdsEvent();
    UpdateSegment();
    FinishVideo();
}

void IronSourceController::OnVideoClosed() {
    // Set after a failed show too; without a reward FinishVideo then does nothing.
    isClosed = true;
    AudioManager::UnPauseAllMusic(false);
    DoPreloadVideo();
    FinishVideo();
}

void IronSourceController::FinishVideo() {
    // Both handlers end here, and only the second gets past: if the close comes first, isRewarded
    // is still false, and the reward then completes the pair.
    if (!isRewarded || !isClosed) return;
    isRewarded = isClosed = false;
    // Emptied before it runs, so that it pays once, and a callback that shows another video
    // doesn't lose the one it has set.
    if (const auto finished = std::exchange(onVideoFinished, {})) finished();
}

static constexpr const char *DoubleCoinDay = "RewardDoubleCoinDay", *DoubleCoinCount = "RewardDoubleCoinCount";
static constexpr const char* WinsSinceDoubleCoin = "RewardDoubleCoinCountWin";

static std::string Today() { return TimeUtils::GetStableServerTime().Format("yyyy/MM/dd"); }

void IronSourceController::CountWin() {
    Settings::SetInt(WinsSinceDoubleCoin, Settings::GetInt(WinsSinceDoubleCoin) + 1);
}

bool IronSourceController::IsShowDoubleCoin() {
    TableAds& table = GameConfigManager::Instance()->adsConfig;
    DataManagerBase& common = DataManager::GetDataModel().common;
    if (common.GetString(DoubleCoinDay, Today()) != Today()) {
        common.SetString(DoubleCoinDay, Today());
        common.SetInt(DoubleCoinCount, 0);
    }
    // With 3 a day and 2 wins needed, a doubling sets the wins to 0, the second win after it makes
    // this true again, and after the third doubling it stays false until the next day.
    return common.GetInt(DoubleCoinCount) < table.VideoAdsButtonShowTimesPerDay() &&
           Settings::GetInt(WinsSinceDoubleCoin, 1) >= table.VideoAdsWinTimesToShowButton();
}

void IronSourceController::CountDoubleCoin() {
    DataManagerBase& common = DataManager::GetDataModel().common;
    // IsShowDoubleCoin has to be asked first on a new day, since it clears the old count and this
    // only adds to it: 2 from yesterday would otherwise become 3 under today's date.
    common.SetString(DoubleCoinDay, Today());
    common.SetInt(DoubleCoinCount, common.GetInt(DoubleCoinCount) + 1);
    Settings::SetInt(WinsSinceDoubleCoin, 0);
}
