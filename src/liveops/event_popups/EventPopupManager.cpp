/*
 * Holds the server's popups in the order received and picks the first that may be shown. `Take`
 * replaces the list, then passes it on for promotions and bundle downloads. `HasEventDatas` walks
 * it and books its choice at once, which feeds the checks of the next call. What was shown and the
 * map counts are kept by id for this run, so they outlive a new list; refusals, purchases and
 * marks come from the base class and last longer.
 */
#include "liveops/event_popups/EventPopupManager.h"

#include "backend/client/APIOperations.h"
#include "backend/client/Ask.h"
#include "backend/event/APIEventManager.h"
#include "data/account/DataLoginUtils.h"
#include "data/stores/DataManager.h"
#include "engine/input/Device.h"
#include "engine/time/Clock.h"
#include "engine/time/DateTimeUtils.h"
#include "framework/core/SceneName.h"
#include "framework/time/TimeUtils.h"
#include "liveops/event_popups/EventPopupFile.h"
#include "liveops/event_popups/EventPopupPromotions.h"
#include "liveops/event_popups/EventPopupUtils.h"

void EventPopupManager::FetchEventPoupData() {
    if (DataLoginUtils::SyncUserId() == 0) return Log::Info("Not login");
    Ask(APIEventPopupGet(Device::Platform(), Device::Version()),
        [this](const std::vector<EventPopupData>& popups) { Take(popups); });
}

void EventPopupManager::Take(const std::vector<EventPopupData>& popups) {
    if (popups.empty()) return;
    // Drops only this list's share of the old records; a window that still holds one keeps it
    // alive.
    eventPopupDatas.clear();
    for (const EventPopupData& popup : popups) eventPopupDatas.push_back(std::make_shared<const EventPopupData>(popup));
    EventPopupPromotions::CheckIfPromoteInAppCfg(eventPopupDatas);
    EventPopupPromotions::CheckDownloadEventPopup(eventPopupDatas);
    Log::Info("FetchEventPoupData : " + std::to_string(popups.size()));
}

EventPopupPtr EventPopupManager::HasEventDatas(bool maySell) {
    for (const EventPopupPtr& popup : eventPopupDatas) {
        // These tests hold even for a forced popup: it must be possible to open it, and an offer
        // needs `maySell` and time left.
        if (!EventPopupUtils::CanOpen(*popup) || (popup->IsOffer() && (!maySell || popup->IsOver()))) continue;
        const bool wasShown = listShowEventPoupIds.contains(popup->id);
        // The first forced showing in a run skips purchase, condition, refusal and map count, and
        // sets no mark for followers. From then on the popup is treated like the others.
        if (popup->force_view == 1 && !wasShown) {
            Book(*popup);
            return popup;
        }
        if (IsBuyIAP(popup->id)) continue;
        const EventPopupCondition* condition = popup->ParseCondition();
        if (condition && !IsDue(popup->id, *condition)) continue;
        // A popup without a limit by seconds or by day shows once in a run. With one it may come
        // again, since `IsDue` has already checked that limit.
        const bool isLimited = condition && (condition->show_after_seconds != 0 || condition->show_limit_per_day != 0);
        if ((wasShown && !isLimited) || IsRefused(*popup)) continue;
        // With a `show_map_count` of 3 the popup waits for three returns to the map, counted from
        // the start of the run or from its last showing. An id without a count starts at 0 here.
        if (popup->show_map_count >= 1 && eventPopupMapCount[popup->id] < popup->show_map_count) continue;
        Book(*popup);
        // The mark is set only when the popup is really chosen. With a `time_next_view` of 600,
        // popups that wait for this id can follow ten minutes later.
        if (condition && condition->need_set_view_id > 0)
            AddIdToListViewedIds(condition->need_set_view_id, Clock::Now() + condition->time_next_view);
        return popup;
    }
    return {};
}

bool EventPopupManager::IsDue(int id, const EventPopupCondition& condition) {
    // An `unlockAtLvl` of 5 needs a level count of at least 4, so the popup comes when level 5 is
    // next.
    const auto isReached = [&condition] {
        return condition.unlockAtResId == 0 ||
               DataManager::Instance()->GetRestaurantLevels(condition.unlockAtResId) >= condition.unlockAtLvl - 1;
    };
    const auto isFollowed = [this, &condition] {
        return condition.view_if_id == 0 ||
               (IsViewedId(condition.view_if_id) &&
                IsPassTimeNextViewOrOtherDay(condition.view_if_id, condition.show_if_other_day == 1));
    };
    // The seconds must be checked before the daily count: the first daily check on a new day
    // rewrites the saved date to now, and the seconds would then be measured from that. A popup
    // whose own id is marked isn't due either, so one that marks itself stays away until the mark
    // is cleared.
    if (!isReached() || IsReachLimitShowBySeconds(id, condition.show_after_seconds) ||
        IsReachLimitShowTimesInDay(id, condition.show_limit_per_day) ||
        (condition.is_event_endless == 1 && APIEventManager::GetTimeRemainingEvent() < 1) || IsViewedId(id) ||
        !isFollowed() || (condition.view_if_not_id != 0 && IsViewedId(condition.view_if_not_id)))
        return false;
    if (!condition.clear_view_ids.empty()) ClearViewedIds(condition.clear_view_ids);
    return true;
}

bool EventPopupManager::IsRefused(const EventPopupData& popup) const {
    const bool isForToday = popup.check_type == static_cast<int>(EVENT_POPUP_SETTING::DONT_SHOW_TODAY);
    // A popup of the "today" kind is refused only on the day of the choice; for other kinds any
    // saved choice refuses it.
    return isForToday ? IsSameDayShown(popup.id) : ContainInIgnoredSetting(popup.id);
}

void EventPopupManager::Book(const EventPopupData& popup) {
    listShowEventPoupIds.insert(popup.id);
    // Starts the wait for `show_map_count` afresh.
    eventPopupMapCount[popup.id] = 0;
    if (const EventPopupCondition* condition = popup.ParseCondition()) CountEventPopupShownTimes(popup.id, *condition);
}

void EventPopupManager::IncreaseMapCount(const std::string& sceneName) {
    if (sceneName != SceneName::SCENE_BLANK || eventPopupDatas.empty()) return;
    Log::Info("IncreaseMapCount");
    for (const EventPopupPtr& popup : eventPopupDatas) ++eventPopupMapCount[popup->id];
}

EventPopupManager::Advertised EventPopupManager::CanShowEventPopupButton() const {
    const int id = GetEventIdNeedShowBtn();
    // The saved id may belong to a popup that the present list no longer has; then there is no
    // button.
    const auto popup = std::ranges::find(eventPopupDatas, id, &EventPopupData::id);
    if (id == 0 || popup == eventPopupDatas.end()) return {};
    const EventPopupCondition* condition = (*popup)->ParseCondition();
    DateTime until;
    if (!condition || !DateTimeUtils::TryParseExact(condition->count_down_to, until)) return {};
    // The button ends at the same moment at which `IsOver` begins to hold.
    return until > TimeUtils::StableServerTime() ? Advertised{*popup, until} : Advertised();
}

void EventPopupManager::LoadButtonBundle(const EventPopupPtr& data,
                                         std::function<void(const std::shared_ptr<const Template>&)> onLoaded) {
    const EventPopupCondition* condition = data ? data->ParseCondition() : nullptr;
    if (!condition || condition->button_bundle_url.empty()) return onLoaded({});
    const EventPopupFile file(condition->button_bundle_url);
    // Captures copies, because after a download it runs when this call has long returned. With the
    // file in place, `onLoaded` is called before this function returns.
    const auto give = [file, onLoaded, button = condition->button_bundle_name] { onLoaded(file.Take(button)); };
    file.Exists() ? give() : file.Fetch("event_popup_btn_" + std::to_string(data->id), give);
}
