#include "backend/account/LoginController.h"

#include "backend/account/APIServerManager.h"
#include "backend/account/SignInGift.h"
#include "data/sync/DataSyncUtils.h"
#include "framework/core/EventManager.h"
#include "framework/rules/Surroundings.h"
#include "framework/ui/Notices.h"

ENGINE_COMPONENT(LoginController);

void LoginController::OnCreate() { EventManager::onAfterLoginEvent->Add(this, &LoginController::OnLoginSucess); }

void LoginController::UpdateUI() {
    const auto way = static_cast<LOGIN_TYPE>(DataLoginUtils::SyncLoginType());
    const bool isFacebook = way == LOGIN_TYPE::FACEBOOK, isApple = way == LOGIN_TYPE::APPLE;
    btnFacebook->Owner().SetActive(!isApple);
    txtFacebook->SetTerm(isFacebook ? "Log_Out" : "Connect");
    btnApple->Owner().SetActive(isApple || (!isFacebook && DataSyncUtils::CanShowAppleLogin()));
    if (isFacebook)
        btnFacebook->Clicked.Set(this, &LoginController::OnClickLogOut);
    else
        btnFacebook->Clicked.Set(this, [] { APIServerManager::Instance()->LoginByFacebook(); });
    if (isApple)
        btnApple->Clicked.Set(this, &LoginController::OnClickLogOut);
    else
        btnApple->Clicked.Clear();
}

void LoginController::OnClickLogOut() {
    if (!GameUtils::HasInternet()) return UIUtils::NoInternetNotice();
    CloseAfter([] { APIServerManager::Instance()->DoLogOut(); });
}

void LoginController::OnLoginSucess(const APILoginResult* result, bool loginCloud) {
    UpdateUI();
    if (!loginCloud) return;
    result ? SignInGift::OpenThenClose(*result, *this) : OnHide();
}
