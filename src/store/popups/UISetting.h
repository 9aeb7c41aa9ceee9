#pragma once

#include "engine/ui/Text.h"
#include "framework/core/Singleton.h"
#include "framework/ui/UIPopWindows.h"

struct APILoginResult;

/// Volumes, language, the player's account, and the way to the makers of the game.
class UISetting final : public Singleton<UISetting, UIPopWindows> {
public:
    void OnShow() override;
    /// The player has said who the friend was.
    void HideBtnReferalClaim() { btnReferal->Owner().SetActive(false); }

protected:
    void InitBtnEvents() override;
    void UpdateUI() override;

private:
    void CheckReferalBtn();
    void OnClickButtonLogin();
    void OnClickBtnLogOut();
    void GameLoginEvent(const APILoginResult* result, bool loginCloud);

    Child<Button> btnReferal{this, "btnReferal"}, btnLanguage{this, "btnLanguage"}, btnSupport{this, "btnSupport"};
    Child<Button> btnLogin{this, "btnLogin"}, btnLogOutFb{this, "btnLogOutFb"};
    Child<Text> txtUserId{this, "txtUserId"};
};
