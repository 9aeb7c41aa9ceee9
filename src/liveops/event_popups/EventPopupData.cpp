/*
 * Turns the JSON texts that a popup record carries into structs when they are first needed, and
 * keeps the results inside the record. The questions about deadline and sale go through the same
 * two parsers, so they can be asked of a const, shared record in any order.
 */
#include "liveops/event_popups/EventPopupData.h"

#include <algorithm>

#include "engine/base/FirstWhere.h"
#include "engine/base/Log.h"
#include "engine/base/Records.h"
#include "engine/time/DateTimeUtils.h"
#include "framework/time/TimeUtils.h"

std::string ValueOf(const std::vector<KeyValueObj>& values, const std::string& key) {
    const KeyValueObj* found = FirstWhere(values, &KeyValueObj::key, key);
    return found ? found->value : "";
}

/// What `kept` holds, or is filled with from the text.
template <class T>
static const T* Parsed(std::optional<T>& kept, const std::string& json, const char* complaint) {
    // A text that can't be read leaves `kept` empty, so the next call tries it and logs again.
    if (!kept && !json.empty()) {
        try {
            kept = FromJson<T>(json);
        } catch (const Error& error) {
            Log::Error(complaint + std::string(error.what()));
        }
    }
    // Points into the record itself, so it is good only as long as the record lives.
    return kept ? &*kept : nullptr;
}

const EventPopupCondition* EventPopupData::ParseCondition() const {
    return Parsed(condition, show_condition, "ParseCondition : ");
}

const EventPopupCfg* EventPopupData::ParseEventPopupCfg() const {
    return Parsed(eventPopupCfg, data, "EventPopupCfg ParseEventPopupCfg : ");
}

bool EventPopupData::IsOver() const {
    const EventPopupCondition* rules = ParseCondition();
    if (!rules || rules->count_down_to.empty()) return false;
    DateTime until;
    DateTimeUtils::TryParseExact(rules->count_down_to, until);
    // At the very moment of the deadline the popup already counts as over.
    return until <= TimeUtils::StableServerTime();
}

bool EventPopupData::IsOffer() const {
    const EventPopupCondition* rules = ParseCondition();
    const EventPopupCfg* cfg = ParseEventPopupCfg();
    // Either sign is enough: a product key in the condition, or a button that buys.
    const auto sells = [](const EventPopupCfg::Button& button) {
        return button.action == EVENT_BUTTON_ACTION::BUY_IAP_SPECIAL_OFFER;
    };
    return (rules && !rules->iapKey.empty()) || (cfg && std::ranges::any_of(cfg->btnCfg.all, sells));
}
