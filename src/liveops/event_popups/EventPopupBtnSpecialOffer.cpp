/*
 * Opens the popup of the offer handed to Init and tracks that it was shown. A press does nothing
 * while there is no offer, and without internet gives only a notice.
 */
#include "liveops/event_popups/EventPopupBtnSpecialOffer.h"

#include "engine/base/Log.h"
#include "framework/analytics/GameAnalyticManager.h"
#include "framework/rules/Surroundings.h"
#include "framework/ui/Notices.h"
#include "liveops/event_popups/EventPopupUtils.h"

ENGINE_COMPONENT(EventPopupBtnSpecialOffer);

void EventPopupBtnSpecialOffer::Init(const EventPopupPtr& popup) {
    Log::Info("EventPopupBtnSpecialOffer Init");
    data = popup;
}

void EventPopupBtnSpecialOffer::OnClickBtn() {
    if (!data) return;
    if (!GameUtils::HasInternet()) return UIUtils::NoInternetNotice();
    EventPopupUtils::Open(data);
    GameAnalyticManager::TrackEvent("evt_popup_show", {{"event_id", data->id}});
}
