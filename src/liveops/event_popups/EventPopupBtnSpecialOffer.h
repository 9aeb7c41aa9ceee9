#pragma once

#include "engine/ui/Text.h"
#include "framework/ui/ActionButton.h"
#include "liveops/event_popups/EventPopupData.h"

/// The map's button for a special offer that still runs. It comes in a bundle of its own, see
/// `EventPopupManager::LoadButtonBundle`; the map's menu holds it and counts down.
class EventPopupBtnSpecialOffer final : public Component {
public:
    /// The offer that it opens.
    void Init(const EventPopupPtr& popup);

    Child<Text> txtCountDown{this, "txtCountDown"};

private:
    void OnClickBtn();

    ActionButton btnEventPopup{this, "btnEventPopup", &EventPopupBtnSpecialOffer::OnClickBtn};
    EventPopupPtr data;
};
