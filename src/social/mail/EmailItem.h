/*
 * Declares a list row that holds its own copy of a mail and a reference to the controller it
 * reports to.
 */
#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/ui/ActionButton.h"
#include "social/mail/EmailData.h"

class EmailController;

/// A mail in the list.
class EmailItem final : public Component {
public:
    void Init(const EmailData& mail, const Ref<EmailController>& window);
    const EmailData& Data() const { return emailData; }

    /// Shows it in the window; from now on it counts as read.
    void Select();
    void DeSelect() { SetSelected(false); }

private:
    void UpdateUI();
    void ShowMark();
    void SetSelected(bool on);

    // A press runs Select, which in turn disables this button until DeSelect.
    ActionButton btnChoose{this, "btnChoose", &EmailItem::Select};
    Child<Text> txtSender{this, "txtSender"}, txtMsg{this, "txtMsg"}, txtTime{this, "txtTime"};
    Child<Image> imgEmail{this, "imgEmail"};
    Child<SceneObject> imgSelected{this, "imgSelected"}, imgRead{this, "imgRead"}, imgUnread{this, "imgUnread"};

    // A copy, so the read flag that Select sets doesn't reach the list the mail came from.
    EmailData emailData;
    Ref<EmailController> controller;
};
