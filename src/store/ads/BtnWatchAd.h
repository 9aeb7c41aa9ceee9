#pragma once

#include "engine/scene/Singleton.h"

/// The map's button to a video that pays a present.
class BtnWatchAd final : public Singleton<BtnWatchAd> {
public:
    void OnClickBtnWatchAd();

    void OnCreate() override;

private:
    /// A video has become ready.
    void OnAdsReady();
};
