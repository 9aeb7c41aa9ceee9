#pragma once

#include <functional>
#include <string>

#include "engine/scene/Singleton.h"

namespace services {
class AdUnit;
}

/// The game's way to ads. One video is always loaded ahead, and music waits while it plays. Those who observe the
/// notice ADS_LOAD hear when it is ready.
class IronSourceController final : public SingletonPersistent<IronSourceController> {
public:
    /// Starts the network, once.
    void DoInit();

    /// `onLoaded` runs when a video is there, at once if there is one already. While one is on its way nothing changes.
    void DoPreloadVideo(std::function<void()> onLoaded = {});

    /// `canShow` hears at once whether there is a video. `onFinish` runs when the player has earned the reward and has
    /// closed the video; otherwise never.
    void ShowRewardedVideo2(const std::string& adPlace, std::function<void()> onFinish,
                            std::function<void(bool)> canShow = {});
    bool IsRewardVideoAvailable() const;

    /// A level was won: another one until a video may double coins again.
    static void CountWin();
    /// Whether a video may double the coins of a level that was won now.
    static bool IsShowDoubleCoin();
    /// It has done so: there is none for the next levels, and one less today.
    static void CountDoubleCoin();

private:
    /// What is loaded of one kind of ad.
    struct Supply {
        bool isLoading = false;
        std::size_t failures = 0;  // in a row
    };
    /// Loads one now, and again after each failure.
    void KeepLoaded(services::AdUnit& unit, Supply& supply);
    void Load(services::AdUnit& unit, Supply& supply);

    void UpdateSegment();
    void OnVideoLoaded();
    void OnVideoRewarded();
    void OnVideoClosed();
    void FinishVideo();

    bool isInit = false;
    Supply videos, interstitials;
    std::function<void()> onVideoLoaded;
    // Of the video that is shown; both come, in either order
    bool isRewarded = false, isClosed = false;
    std::function<void()> onVideoFinished;
};
