/*
 * Lets the player change name and face, and writes them to the save only after the backend has
 * accepted them. OnShow fills the popup from the saved name; OnClickBtnOk sends a NewProfile, and
 * success saves it, hides the popup and raises the change event. A failure leaves the save as it
 * was and shows a tip.
 */
#include "social/profile/ProfileController.h"

#include "backend/client/APIOperations.h"
#include "backend/client/AskAndWait.h"
#include "data/account/DataLoginUtils.h"
#include "data/stores/DataManager.h"
#include "engine/base/Text.h"
#include "framework/core/EventManager.h"
#include "framework/rules/Surroundings.h"
#include "framework/ui/TipText.h"
#include "social/window/SocialTips.h"

ENGINE_COMPONENT(ProfileController);

namespace {

struct NewProfile {
    std::string fullname;
    int avatar_id = 0;
    // Sent as it stands in the save; Save doesn't write it back.
    std::string avatar_url;

    void Fields(auto& f) { f("fullname", fullname)("avatar_id", avatar_id)("avatar_url", avatar_url); }
};

/// The term for what is wrong with it; none when it is fine.
const char* FaultOf(const std::string& name) {
    // Both limits are allowed: lengths of 3 and 50 pass, 2 and 51 don't.
    const std::size_t length = Utf16Length(name);
    if (length == 0) return "enter_your_name";
    if (length < 3) return "your_name_min_lenght";
    if (length > 50) return "your_name_max_lenght";
    return nullptr;
}

void Save(const NewProfile& profile) {
    DataModel& save = DataManager::GetDataModel();
    save.currency.SetNameChangedTimes(save.currency.NameChangedTimes() + 1);
    save.social.SetavatarId(profile.avatar_id);
    DataLoginUtils::SetSyncFullName(profile.fullname);
}

}  // namespace

void ProfileController::OnCreate() {
    inputName->EndEdit.Add(this, [this](const std::string&) { IsInvalidInputField(); });
}

void ProfileController::OnShow() {
    UIPopWindows::OnShow();
    userAvatarController->Init();
    inputName->SetText(DataLoginUtils::SyncFullName());
    // A faulty name may have left the button off the last time, and the field has just gone back
    // to the saved name.
    btnOk->interactable = true;
}

bool ProfileController::IsInvalidInputField() {
    const char* fault = FaultOf(inputName->Get());
    btnOk->interactable = !fault;
    if (fault) TipText::Create(&btnOk->Owner(), TipDirection::Up, fault);
    // The pointer turns into a bool here: true means that a fault was found.
    return fault;
}

void ProfileController::OnClickBtnOk() {
    if (GameUtils::HasInternet() && IsInvalidInputField()) return;
    const NewProfile profile{Trim(inputName->Get()), userAvatarController->SelectedId(),
                             DataManager::GetDataModel().social.avatarUrl()};
    // What the backend has taken counts, even when the popup has gone meanwhile.
    const auto take = [popup = Ref(this), profile] {
        Save(profile);
        if (popup) popup->OnHide();
        EventManager::RaiseOnUserChangeProfileEvent();
    };
    // Once the popup has gone, there is nothing left to hang the tip on.
    const auto fail = [popup = Ref(this)](const APIFailure& failure) {
        if (!popup) return;
        // A refusal puts the tip at the button, other failures put it at the avatars. The cast
        // gives both branches the common type that the conditional needs.
        const Component& where =
            failure.IsRefused() ? static_cast<Component&>(*popup->btnOk) : *popup->userAvatarController;
        TipText::Create(&where.Owner(), TipDirection::Up, SocialTips::UNEXPECTED_ERROR);
    };
    AskAndWait(APIHandler::Instance(), {}, APIUserChangeProfile(ToJson(profile)), take, fail);
}
