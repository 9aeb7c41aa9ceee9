/*
 * Drives the settings popup: which account buttons it offers, and what follows when the player
 * logs in, logs out or asks for support. OnShow fills in the user id and asks the server about the
 * referral, while UpdateUI chooses the login and logout buttons by the sign-in type. A login comes
 * back through GameLoginEvent, which OnCreate subscribes, so the buttons change while the popup
 * stays open.
 */
#include "store/popups/UISetting.h"

#include "backend/account/APILoginResult.h"
#include "backend/account/APIServerManager.h"
#include "backend/account/SignInGift.h"
#include "backend/client/APIOperations.h"
#include "backend/client/Ask.h"
#include "backend/profile/APIReferalGetResult.h"
#include "content/audio/AudioManager.h"
#include "content/bundles/AssetBundleSupport.h"
#include "data/account/DataLoginUtils.h"
#include "framework/core/EventManager.h"
#include "framework/rules/Surroundings.h"
#include "framework/ui/Notices.h"
#include "store/contact/SupportMail.h"

ENGINE_COMPONENT(UISetting);

void UISetting::OnCreate() {
    Singleton::OnCreate();
    EventManager::onAfterLoginEvent->Add(this, &UISetting::GameLoginEvent);
}

void UISetting::UpdateUI() {
    const int signIn = DataLoginUtils::SyncLoginType();
    btnLogOutFb->Owner().SetActive(signIn == static_cast<int>(LOGIN_TYPE::FACEBOOK));
    // Compared by order, so every value up to DEVICE offers the login and a higher one hides it.
    btnLogin->Owner().SetActive(signIn <= static_cast<int>(LOGIN_TYPE::DEVICE));
}

void UISetting::OnShow() {
    UIPopWindows::OnShow();
    txtUserId->SetText("UserId : " + std::to_string(DataLoginUtils::SyncUserId()));
    // Hidden first, because the check below can end without an answer: offline, without the
    // UIReferal bundle or before the reply, the button has to stay away.
    HideBtnReferalClaim();
    CheckReferalBtn();
}

/// Who was invited by nobody yet can say so.
void UISetting::CheckReferalBtn() {
    if (!GameUtils::HasInternet() || !AssetBundleSupport::GetAssetModelUI("UIReferal")) return;
    Ask(this, APIReferalGet(),
        [this](const APIReferalGetResult& reply) { btnReferal->Owner().SetActive(reply.user_ref_id == 0); });
}

void UISetting::Open(const char* popup) { PopupManager::Instance()->OpenPopupWindows(popup); }

void UISetting::OnClickBtnSupport() {
    AudioManager::PlaySoundBtn();
    SupportMail::Open();
}

void UISetting::OnClickButtonLogin() { APIServerManager::Instance()->LoginByFacebook(); }

void UISetting::OnClickBtnLogOut() {
    AudioManager::PlaySoundBtn();
    const auto leave = [] {
        // The connection is tested when the player confirms, since it can drop while the question
        // is open.
        GameUtils::HasInternet() ? APIServerManager::Instance()->DoLogOut() : UIUtils::NoInternetNotice();
    };
    UIUtils::ShowMsgBox({.message = "logout_confirm_msg",
                         .yesText = "btn_yes",
                         .noText = "btn_no",
                         .chooseYes = leave,
                         .colorBtnLeft = ColorType::Red,
                         .colorBtnRight = ColorType::Green},
                        {.suffix = "logout_confirm"});
}

void UISetting::GameLoginEvent(const APILoginResult* result, bool loginCloud) {
    // The subscription doesn't depend on the popup being open, so a login can arrive while it is
    // closed or closing.
    if (!Owner().IsShown() || IsHiding()) return;
    UpdateUI();
    if (result && loginCloud) SignInGift::OpenThenClose(*result, *this);
}
