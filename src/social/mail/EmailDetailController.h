#pragma once

#include <functional>
#include <set>

#include "engine/scene/Template.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Text.h"
#include "framework/ui/ActionButton.h"
#include "social/mail/EmailData.h"

/// The open mail, with what is inside and the button that answers it.
class EmailDetailController final : public Component {
public:
    void Init(const EmailData& mail);
    /// There is none to show.
    void NoEmail();
    /// Nobody knows whether there are any.
    void NoAnswer();
    void Clear();

    /// The server doesn't have the open mail any more: it was claimed on another device, or it is too late.
    std::function<void()> onGone;

private:
    void ShowRewards();
    void ShowClaimButton(const char* term, bool active);
    void NeedCheckCountDown();
    void UpdateCountDown();
    void ReportRead();
    void OnClickBtnClaim();
    void OnClickBtnConfirm();

    Child<SceneObject> letter{this, "letter"}, txtNoMsg{this, "txtNoMsg"}, noInternetMsg{this, "noInternetMsg"};
    Child<Text> txtTitle{this, "txtTitle"}, txtMsg{this, "txtMsg"};
    Child<ScrollView> scrollMsg{this, "scrollMsg"};
    Child<SceneObject> giftObject{this, "giftObject"}, scrollItems{this, "scrollItems/content"};
    Child<Template> rewardItem{this, "rewardItem"};
    ActionButton btnClaim{this, "btnClaim", &EmailDetailController::OnClickBtnClaim};
    ActionButton btnConfirm{this, "btnConfirm", &EmailDetailController::OnClickBtnConfirm};
    Child<Text> txtClaim{this, "btnClaim/label"}, txtExpiredTime{this, "expriedObj/value"};
    Child<SceneObject> expriedObj{this, "expriedObj"};

    EmailData datas;
    std::set<int> emailItemsRead;  // the server knows that these were read
    RoutineHandle countDown;
};
