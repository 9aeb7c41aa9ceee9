/*
 * Remembers on the device when popups were shown, which marks they left and what the player
 * refused. A daily count, a mark and a refusal are each saved with a date as text, and the checks
 * compare that date with the player's clock. `CountEventPopupShownTimes` writes what both limit
 * checks read.
 */
#include "liveops/event_popups/EventPopupMarks.h"

#include "engine/time/Clock.h"
#include "engine/time/DateTimeUtils.h"

// Compares calendar days, not 24 hours: what was saved at 23:50 is no longer today at 00:10.
static bool IsToday(const std::string& date) { return DateTimeUtils::ReadSaved(date).Date() == Clock::Now().Date(); }
static std::string Now() { return DateTimeUtils::ToStringFormatExact(Clock::Now()); }

void EventPopupMarks::SaveEventPopupShowData(int eventId, int times) {
    showTimes.Set(eventId, {Now(), times});
    Log::Info("SaveEventPopupShowData");
}

void EventPopupMarks::CountEventPopupShownTimes(int eventId, const EventPopupCondition& condition) {
    if (condition.show_limit_per_day == 0 && condition.show_after_seconds == 0) return;
    const EventPopupShownData* before = showTimes.Find(eventId);
    SaveEventPopupShowData(eventId, before ? before->showTimes + 1 : 1);
}

bool EventPopupMarks::IsReachLimitShowBySeconds(int eventId, int nextShowTime) const {
    const EventPopupShownData* shown = nextShowTime == 0 ? nullptr : showTimes.Find(eventId);
    DateTime date;
    // With 3600, a popup shown exactly an hour ago is still held back, and a second later it is
    // free. A date that can't be read holds nothing back.
    return shown && DateTimeUtils::TryParseSaved(shown->date, date) && Clock::Now() - date <= nextShowTime;
}

bool EventPopupMarks::IsReachLimitShowTimesInDay(int eventId, int limitPerDay) {
    const EventPopupShownData* shown = limitPerDay <= 0 ? nullptr : showTimes.Find(eventId);
    if (!shown) return false;
    if (IsToday(shown->date)) return shown->showTimes >= limitPerDay;
    // The count of an earlier day is set to 0 here, so that the next showing is saved as the first
    // of today.
    SaveEventPopupShowData(eventId, 0);
    return false;
}

bool EventPopupMarks::IsPassTimeNextViewOrOtherDay(int id, bool showIfOtherDay) const {
    const EventPopupShownData* mark = viewedIds.Find(id);
    if (!mark) return true;
    // The saved date is when the mark ripens, as given to `AddIdToListViewedIds`.
    return showIfOtherDay ? !IsToday(mark->date) : DateTimeUtils::ReadSaved(mark->date) <= Clock::Now();
}

void EventPopupMarks::AddIdToListViewedIds(int id, DateTime ripe) {
    viewedIds.Set(id, {DateTimeUtils::ToStringFormatExact(ripe), 0});
}

void EventPopupMarks::ClearViewedIds(const std::string& json) {
    try {
        // The whole list is read before the first mark goes, so a text that can't be read clears
        // none.
        for (const int id : FromJson<std::vector<int>>(json)) ClearViewedIds(id);
    } catch (const Error& error) {
        Log::Error("ClearViewedIds 2 : " + std::string(error.what()));
    }
}

void EventPopupMarks::SaveEventPoupSettings(EVENT_POPUP_SETTING setting, int eventId) {
    if (setting == EVENT_POPUP_SETTING::NONE) return;
    const bool isForEver = setting == EVENT_POPUP_SETTING::DONT_SHOW;
    // An empty date stands for "for ever". `IsSameDayShown` passes over it, while
    // `ContainInIgnoredSetting` accepts an entry with or without a date.
    settings.Set(eventId, isForEver ? "" : DateTimeUtils::ToShortDateStringExact(Clock::Now()));
}

bool EventPopupMarks::IsSameDayShown(int id) const {
    const std::string* day = settings.Find(id);
    return day && !day->empty() && IsToday(*day);
}

// Each key holds a single id, so a new purchase or a new button replaces the one before.
static constexpr const char *boughtKey = "eventpopup_buy", *advertisedKey = "eventpopup_need_showbtn";

void EventPopupMarks::SetEventIdBuy(int eventId) { Settings::Device().SetInt(boughtKey, eventId); }
int EventPopupMarks::GetEventIdBuy() { return Settings::Device().GetInt(boughtKey); }
void EventPopupMarks::SetEventIdNeedShowBtn(int eventId) { Settings::Device().SetInt(advertisedKey, eventId); }
int EventPopupMarks::GetEventIdNeedShowBtn() { return Settings::Device().GetInt(advertisedKey); }
