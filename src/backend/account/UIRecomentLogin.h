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
    static void OnClickBtnFacebook();
    void OnLoginSucess(const APILoginResult* result, bool loginCloud);

    ActionButton btnFacebook{this, "btnFacebook", OnClickBtnFacebook};
    Child<Text> txtNumCoin{this, "txtNumCoin"}, txtNumHappyHour{this, "txtNumHappyHour"};
};
