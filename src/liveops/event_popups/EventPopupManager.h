#pragma once

#include <functional>
#include <map>
#include <memory>
#include <set>
#include <string>
#include <vector>

#include "engine/base/Event.h"
#include "engine/scene/Singleton.h"
#include "engine/time/DateTime.h"
#include "liveops/event_popups/EventPopupData.h"
#include "liveops/event_popups/EventPopupMarks.h"

namespace engine {
class Template;
}

/// Keeps the popups that the server has sent and chooses which one comes next.
class EventPopupManager final : public SingletonTiny<EventPopupManager>, public EventPopupMarks {
public:
    /// Where their bundles lie, below the player's folder.
    static constexpr const char* EVENT_POPUP_SAVE_PATH = "event_popup";

    /// Asks the backend for them.
    void FetchEventPoupData();
    /// In the place of those that were there; no popups change nothing.
    void Take(const std::vector<EventPopupData>& popups);
    /// The popup that the map shows next, see `EventPopupUtils::Open`; none when none is due. It counts as shown from
    /// now on, so each opportunity asks once. Those with something to buy can be left out.
    EventPopupPtr HasEventDatas(bool maySell = true);
    /// Counts how often the player came back to the map; `sceneName` is the scene that was left.
    void IncreaseMapCount(const std::string& sceneName);

    /// An offer was closed without being bought, so it may need a button on the map.
    inline static Static<Event<>> onAdvertised;
    /// The special offer that the player has closed without buying: the map has a button for it until its end.
    struct Advertised {
        EventPopupPtr popup;
        DateTime until;  ///< by the server's clock
    };
    /// Without a popup there is none.
    Advertised CanShowEventPopupButton() const;
    /// Gives the button's object, which has an `EventPopupBtnSpecialOffer`; none when the popup names none. It may have
    /// to be fetched first, and is never given when that fails.
    void LoadButtonBundle(const EventPopupPtr& data,
                          std::function<void(const std::shared_ptr<const Template>&)> onLoaded);

private:
    /// Whether the rules of its condition let it come now. Clears the marks that such a popup wants to be gone.
    bool IsDue(int id, const EventPopupCondition& condition);
    /// What the player has said about it, or done with it.
    bool IsRefused(const EventPopupData& popup) const;
    void Book(const EventPopupData& popup);

    std::vector<EventPopupPtr> eventPopupDatas;  // in the order in which they are asked
    // In this run
    std::set<int> listShowEventPoupIds;
    std::map<int, int> eventPopupMapCount;  // levels since the popup was shown
};
