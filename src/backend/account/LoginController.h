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
    void OnClickLogOut();
    void OnLoginSucess(const APILoginResult* result, bool loginCloud);

    Child<Button> btnFacebook{this, "btnFacebook"}, btnApple{this, "btnApple"};
    Child<Text> txtFacebook{this, "txtFacebook"};
};
