#pragma once

#include "framework/ui/UIPopWindows.h"
#include "store/contact/SupportMail.h"

/// Tells the player how to reach the makers of the game.
class ContactUsController final : public UIPopWindows {
public:
    /// Posted when the popup is gone. A level may be waiting for it.
    static constexpr const char* Closed = "Close_Contact_Us";

    /// One that can't open counts as closed.
    static void Open();

    void OnDestroy() override;

private:
    ActionButton btnContact{this, "btnContact", SupportMail::Open};
};
