/*
 * Shows the account buttons that fit the stored login type and turns a click into a sign-in or a
 * log-out. The outcome comes back through the after-login event, which refreshes the buttons and,
 * for a social sign-in, closes the popup.
 */
#include "backend/account/LoginController.h"

#include "backend/account/APIServerManager.h"
#include "backend/account/SignInGift.h"
#include "data/sync/DataSyncUtils.h"
#include "framework/core/EventManager.h"
#include "framework/rules/Surroundings.h"
#include "framework/ui/Notices.h"

ENGINE_COMPONENT(LoginController);

void LoginController::OnCreate() { EventManager::onAfterLoginEvent->Add(this, &LoginController::OnLoginSucess); }

static bool IsSignedInBy(LOGIN_TYPE way) { return DataLoginUtils::SyncLoginType() == static_cast<int>(way); }

void LoginController::UpdateUI() {
    const bool isFacebook = IsSignedInBy(LOGIN_TYPE::FACEBOOK), isApple = IsSignedInBy(LOGIN_TYPE::APPLE);
    btnFacebook->Owner().SetActive(!isApple);
    txtFacebook->SetTerm(isFacebook ? "Log_Out" : "Connect");
    // Signed in by Apple, the button stays whatever CanShowAppleLogin says, because it is the way
    // to log out.
    btnApple->Owner().SetActive(isApple || (!isFacebook && DataSyncUtils::CanShowAppleLogin()));
}

void LoginController::OnClickBtnFacebook() {
    IsSignedInBy(LOGIN_TYPE::FACEBOOK) ? OnClickLogOut() : APIServerManager::Instance()->LoginByFacebook();
}

void LoginController::OnClickBtnApple() {
    if (IsSignedInBy(LOGIN_TYPE::APPLE)) OnClickLogOut();
}

void LoginController::OnClickLogOut() {
    if (!GameUtils::HasInternet()) return UIUtils::NoInternetNotice();
    CloseAfter([] { APIServerManager::Instance()->DoLogOut(); });
}

void LoginController::OnLoginSucess(const APILoginResult* result, bool loginCloud) {
    UpdateUI();
    if (!loginCloud) return;
    // A null result means that the social sign-in got no usable answer. With a reply, the popup
    // may stay until the present is claimed.
    result ? SignInGift::OpenThenClose(*result, *this) : OnHide();
}
