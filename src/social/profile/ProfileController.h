#pragma once

#include "engine/ui/InputField.h"
#include "framework/ui/UIPopWindows.h"
#include "social/profile/UserAvatarController.h"

/// What others see of the player: the name and the face. Both change once the backend has taken them.
class ProfileController final : public UIPopWindows {
public:
    void OnCreate() override;
    void OnShow() override;

private:
    /// Says what is wrong with the name, if anything is; then there is no way on until that has changed.
    bool IsInvalidInputField();
    void OnClickBtnOk();

    Child<InputField> inputName{this, "inputName"};
    ActionButton btnOk{this, "btnOk", &ProfileController::OnClickBtnOk};
    Child<UserAvatarController> userAvatarController{this, "avatars"};
};
