/*
 * Puts up the button of a pending event offer on the map and runs its countdown. A button is
 * requested at the start and again when the popup manager signals an advertised event. The button
 * arrives through a callback, so `offer` records the latest request and an answer for another
 * offer is dropped. Once made, the button compares the clock with `end` twice a second.
 */
#include "map/menu/SpecialOffer.h"

#include "engine/scene/Template.h"
#include "framework/core/MonoExtensions.h"
#include "framework/time/DurationTexts.h"
#include "framework/time/TimeUtils.h"
#include "liveops/event_popups/EventPopupManager.h"

ENGINE_COMPONENT(SpecialOffer);

void SpecialOffer::OnStart() {
    EventPopupManager::onAdvertised->Add(this, &SpecialOffer::CanShowEventPopupButton);
    CanShowEventPopupButton();
}

void SpecialOffer::CanShowEventPopupButton() {
    const auto [popup, until] = EventPopupManager::Instance().CanShowEventPopupButton();
    // The same offer is passed over only while its button exists, so a request that brought no
    // button is made again at the next signal.
    if (!popup || (eventPopupBtn && offer == popup->id)) return;
    offer = popup->id;
    end = until;
    EventPopupManager::Instance().LoadButtonBundle(
        popup, [self = Ref(this), popup = popup](const std::shared_ptr<const Template>& button) {
            if (self && button && self->offer == popup->id)
                self->InitButtonEventPopup(button->Make(&self->Owner()), popup);
        });
}

void SpecialOffer::InitButtonEventPopup(const Ref<SceneObject>& button, const EventPopupPtr& popup) {
    if (eventPopupBtn) eventPopupBtn->Owner().Destroy();
    eventPopupBtn = button->Get<EventPopupBtnSpecialOffer>();
    if (!eventPopupBtn) return button->Destroy();
    button->SetScale(1);
    button->SetRotation(180);  // such buttons are drawn for that
    button->SetAnchoredPosition({0, Height()});
    eventPopupBtn->Init(popup);
    MonoExtensions::Every(eventPopupBtn.Get(), 0.5, [this] { CountDown(); });
}

void SpecialOffer::CountDown() {
    const double left = end - TimeUtils::GetStableServerTime();
    const bool isBought = EventPopupManager::IsBuyIAP(EventPopupManager::GetEventIdNeedShowBtn());
    eventPopupBtn->txtCountDown->SetText(GameUtils::GetTimeStringByTimeSpan(left));
    if (isBought || left <= 0) eventPopupBtn->Owner().SetActive(false);  // and with it goes the countdown
}

void SpecialOffer::MakeRoom(bool isMenuOpen) {
    isBelowOpenMenu = isMenuOpen;
    // A running slide is dropped first, so that opening and closing the menu quickly leaves one
    // tween on the button. Without a button the flag alone is kept, and Height() uses it when one
    // is hung out.
    move.Cancel();
    if (eventPopupBtn) move = MoveTo(&eventPopupBtn->Owner(), {0, Height()}, 0.2);
}
