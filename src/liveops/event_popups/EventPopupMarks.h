#pragma once

#include <string>

#include "data/stores/DeviceMap.h"
#include "engine/time/DateTime.h"
#include "liveops/event_popups/EventPopupData.h"

/// When a popup was shown last, in the player's time, and how often on that day.
struct EventPopupShownData {
    std::string date;
    int showTimes = 0;

    void Fields(auto& f) { f("date", date)("showTimes", showTimes); }
};

/// What the player has seen of the event popups, and what of them he doesn't want to see again. It all belongs to the
/// device, or an offer that was refused would come back after a logout.
class EventPopupMarks {
public:
    // How often they were shown. Only popups with a limit are counted.
    void CountEventPopupShownTimes(int eventId, const EventPopupCondition& condition);
    bool IsReachLimitShowBySeconds(int eventId, int nextShowTime) const;
    /// The first question of a day begins a new count.
    bool IsReachLimitShowTimesInDay(int eventId, int limitPerDay);

    // Marks by which one popup follows another
    bool IsViewedId(int id) const { return viewedIds.Find(id); }
    /// Whether the mark is ripe, or was made on another day. True without one.
    bool IsPassTimeNextViewOrOtherDay(int id, bool showIfOtherDay) const;
    /// It ripens at that time of the player's.
    void AddIdToListViewedIds(int id, DateTime ripe);
    /// Those of a list in JSON
    void ClearViewedIds(const std::string& json);
    void ClearViewedIds(int id) { viewedIds.Delete(id); }
    void ClearAllViewedIds() { viewedIds.Clear(); }

    // What the player has said about them
    void SaveEventPoupSettings(EVENT_POPUP_SETTING setting, int eventId);
    bool ContainInIgnoredSetting(int id) const { return settings.Find(id); }
    /// "Not today" was said today.
    bool IsSameDayShown(int id) const;

    // The special offer that was bought last, and the one for which the map has a button; 0 for none
    static void SetEventIdBuy(int eventId);
    static int GetEventIdBuy();
    static bool IsBuyIAP(int eventId) { return eventId == GetEventIdBuy(); }
    static void SetEventIdNeedShowBtn(int eventId);
    static int GetEventIdNeedShowBtn();

private:
    void SaveEventPopupShowData(int eventId, int times);

    DeviceMap<int, std::string> settings{"event_setting_key", "LoadEventPopupSettings : "};
    DeviceMap<int, EventPopupShownData> showTimes{"event_show_times_key", "CountEventPopupShownTimes : "};
    DeviceMap<int, EventPopupShownData> viewedIds{"event_list_viewed_ids", "SaveListViewedIds Exception: "};
};
