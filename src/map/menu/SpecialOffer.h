#pragma once

#include "engine/time/DateTime.h"
#include "engine/time/Tween.h"
#include "liveops/event_popups/EventPopupBtnSpecialOffer.h"

/// The button of an offer that the player has closed without buying. It hangs below the map's menu and counts down
/// until the offer ends.
class SpecialOffer final : public Component {
public:
    void OnStart() override;
    /// The menu above it opens or closes.
    void MakeRoom(bool isMenuOpen);

private:
    /// Hangs it out, if there is such an offer and it doesn't hang there yet, in the place of an earlier one.
    void CanShowEventPopupButton();
    void InitButtonEventPopup(const Ref<SceneObject>& button, const EventPopupPtr& popup);
    void CountDown();
    float Height() const { return isBelowOpenMenu ? eventBtnPosYTop : eventBtnPosY; }

    Field<float> eventBtnPosYTop{this, "eventBtnPosYTop", -480.0f};  ///< below the open menu
    Field<float> eventBtnPosY{this, "eventBtnPosY", -145.0f};

    Ref<EventPopupBtnSpecialOffer> eventPopupBtn;
    int offer = 0;  // for which a button was asked last
    DateTime end;
    bool isBelowOpenMenu = false;
    Tween move;
};
