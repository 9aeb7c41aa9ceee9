#pragma once

#include <string>

#include "framework/core/Singleton.h"

/// Keeps the popups that the server has sent and chooses which one comes next.
class EventPopupManager final : public Korvane::SingletonTiny<EventPopupManager> {
public:
    /// Where their bundles lie, below the player's folder.
    static constexpr const char* EVENT_POPUP_SAVE_PATH = "event_popup";

    void FetchEventPoupData() {}
    /// Counts how often the player came back to the map; `sceneName` is the scene that was left.
    void IncreaseMapCount(const std::string&) {}
};
