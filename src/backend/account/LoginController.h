/*
 * Declares the account popup, whose buttons are bound to their handlers by name and whose texts
 * follow the stored login type.
 */
#pragma once

#include "engine/ui/Text.h"
#include "framework/ui/UIPopWindows.h"

struct APILoginResult;

/// Connects a social account, or logs out of it.
class LoginController final : public UIPopWindows {
public:
    void OnCreate() override;

private:
    void UpdateUI() override;
    void OnClickBtnFacebook();
    void OnClickBtnApple();
    void OnClickLogOut();
    // `result` may be null, and `loginCloud` is false for a sign-in by the device.
    void OnLoginSucess(const APILoginResult* result, bool loginCloud);

    ActionButton btnFacebook{this, "btnFacebook", &LoginController::OnClickBtnFacebook};
    ActionButton btnApple{this, "btnApple", &LoginController::OnClickBtnApple};
    Child<Text> txtFacebook{this, "txtFacebook"};
};
