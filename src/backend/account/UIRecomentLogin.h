#pragma once

#include "engine/ui/Text.h"
#include "framework/ui/UIPopWindows.h"

struct APILoginResult;

/// Invites the player, once, to connect a social account: the kitchen is safe then, and there is a present.
class UIRecomentLogin final : public UIPopWindows {
public:
    /// Whether it is time for the invitation.
    static bool IsDue();

    void OnCreate() override;
    void OnShow() override;

private:
    void InitBtnEvents() override;
    void OnLoginSucess(const APILoginResult* result, bool loginCloud);

    Child<Button> btnFacebook{this, "btnFacebook"};
    Child<Text> txtNumCoin{this, "txtNumCoin"}, txtNumHappyHour{this, "txtNumHappyHour"};
};
