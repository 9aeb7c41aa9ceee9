#pragma once

#include <functional>
#include <string>

#include "framework/core/Singleton.h"

/// The game's way to ads. One video is always loaded ahead, and music waits while it plays.
class IronSourceController final : public SingletonPersistent<IronSourceController> {
public:
    /// Starts the network, once.
    void DoInit();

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
    void UpdateSegment();
    void OnVideoRewarded();
    void OnVideoClosed();
    void FinishVideo();

    bool isInit = false;
    // Of the video that is shown; both come, in either order
    bool isRewarded = false, isClosed = false;
    std::function<void()> onVideoFinished;
};
