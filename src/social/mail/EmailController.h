#pragma once

#include "engine/scene/Template.h"
#include "engine/ui/ScrollView.h"
#include "framework/ui/UIPopWindows.h"
#include "social/mail/EmailDetailController.h"
#include "social/mail/EmailItem.h"

/// The mailbox: the player's mails, and beside them the one that is open.
class EmailController final : public UIPopWindows {
public:
    void OnShow() override;
    void OnSelect(const EmailItem& item);

private:
    void Init();
    void InitScrollView(const std::vector<EmailData>& mails);

    Child<EmailDetailController> emailDetailCtrl{this, "detail"};
    Child<ScrollView> scrollEmail{this, "scrollEmail"};
    Child<Template> emailItem{this, "emailItem"};
    std::vector<Ref<EmailItem>> emailItems;
};
