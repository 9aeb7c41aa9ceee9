#pragma once

#include "engine/scene/Singleton.h"
#include "engine/ui/Text.h"
#include "framework/ui/UIConstants.h"
#include "framework/ui/UIPopWindows.h"

struct APILoginResult;

/// Volumes, language, the player's account, and the way to the makers of the game.
class UISetting final : public Singleton<UISetting, UIPopWindows> {
public:
    void OnCreate() override;
    void OnShow() override;
    /// The player has said who the friend was.
    void HideBtnReferalClaim() { btnReferal->Owner().SetActive(false); }

protected:
    void UpdateUI() override;

private:
    static void Open(const char* popup);
    static void OnClickBtnSupport();
    static void OnClickButtonLogin();
    static void OnClickBtnLogOut();
    void CheckReferalBtn();
    void GameLoginEvent(const APILoginResult* result, bool loginCloud);

    ActionButton btnReferal{this, "btnReferal", [] { Open(UIConstants::UIReferal); }};
    ActionButton btnLanguage{this, "btnLanguage", [] { Open(UIConstants::UILanguage); }};
    ActionButton btnSupport{this, "btnSupport", OnClickBtnSupport};
    ActionButton btnLogin{this, "btnLogin", OnClickButtonLogin};
    ActionButton btnLogOutFb{this, "btnLogOutFb", OnClickBtnLogOut};
    Child<Text> txtUserId{this, "txtUserId"};
};
