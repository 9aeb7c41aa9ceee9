#pragma once

#include "engine/ui/Text.h"
#include "framework/ui/UIPopWindows.h"

/// No life is left: some can be had for gems or for watching a video.
class UIBuyHeart final : public UIPopWindows {
public:
    void OnClickBtnClose() override;

protected:
    void UpdateUI() override;

private:
    void OnClickButtonBuy();
    void OnClickButtonWatch();
    /// The player has earned it, whatever became of the popup meanwhile.
    static void GiveForVideo();
    /// How many there are, and how long until the next one.
    void ShowLives();

    Child<Text> txtNumHeart{this, "txtNumHeart"}, txtNext{this, "txtNext"}, txtPrice{this, "txtPrice"};
    Child<Text> txtForGems{this, "forGems/value"}, txtForVideo{this, "forVideo/value"};
    ActionButton btnBuy{this, "btnBuy", &UIBuyHeart::OnClickButtonBuy};
    ActionButton btnWatchAds{this, "btnWatchAds", &UIBuyHeart::OnClickButtonWatch};
};

/// For so long no life is needed.
class UIInfinityHeart final : public UIPopWindows {
public:
    void OnClickBtnClose() override;

protected:
    void UpdateUI() override;

private:
    void OnCountDownTimeInfinity();

    Child<Text> txtTime{this, "txtTime"};
    ActionButton btnOk{this, "btnOk", &UIInfinityHeart::OnClickBtnClose};
};

/// What the video has brought.
class UIRewardHeart final : public UIPopWindows {
public:
    void OnClickBtnClose() override;
    void OnClickBtnOutSide() override;

protected:
    void UpdateUI() override;

private:
    Child<Text> txtNumber{this, "txtNumber"};
};
