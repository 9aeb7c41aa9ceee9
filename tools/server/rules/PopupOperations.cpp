#include "engine/base/FirstWhere.h"
#include "engine/base/Text.h"
#include "engine/time/DateTimeUtils.h"
#include "server/rules/Operation.h"
#include "server/rules/WeeklyEvent.h"

namespace {

/// Of a popup that the player has nothing more to expect from, as of one that was claimed
constexpr const char* ended = "ignored_users";

/// By what the player has done with it; says whether that is new.
bool Note(const Request& request, const JsonValue& popup, const char* what) {
    return request.state.db.Do("INSERT OR IGNORE INTO popups VALUES (?1, ?2, ?3)", {request.user, popup["id"], what}) >
           0;
}

const JsonValue& Named(const Request& request) {
    const int id = request.form.Number("event_id");
    const auto isIt = [id](const JsonValue& popup) { return popup["id"] == JsonValue(id); };
    const JsonValue* popup = FirstWhere(request.state.content.popups, isIt);
    if (!popup) throw Refusal(Reason::OfferIsOver);
    return *popup;
}

/// Offers that end with the weekly event count down to this.
constexpr std::string_view eventEnd = "EVENT_END";

JsonValue Popups(Request& request) {
    const std::string end = DateTimeUtils::ToStringFormatExact(WeeklyEvent::Current(request.state).to);
    JsonValue::List popups;
    for (JsonValue popup : request.state.content.popups) {
        if (request.state.db.Value("SELECT 1 FROM popups WHERE account = ?1 AND popup = ?2",
                                   {request.user, popup["id"]}))
            continue;
        popup.Set("show_condition", engine::Replace(popup["show_condition"].Text(), eventEnd, end));
        popups.push_back(std::move(popup));
    }
    return popups;
}

JsonValue Hear(Request& request) {
    const JsonValue& popup = Named(request);
    if (request.form.Json("callback_data")["action"] == JsonValue(ended)) Note(request, popup, ended);
    return JsonValue::Object();
}

/// The rewards stand in the popup itself, beside the code that is to be sent for them.
JsonValue Claim(Request& request) {
    const JsonValue& popup = Named(request);
    const JsonValue look = ParseJson(popup["data"].Text());
    const std::string code = request.form.Text("reward_code");
    const auto isCode = [&](const JsonValue& value) {
        return value["key"] == JsonValue("reward_code") && value["value"] == JsonValue(code);
    };
    if (code.empty() || std::ranges::none_of(look["keyValueCfg"].Items(), isCode)) throw Refusal(Reason::NoSuchCode);
    if (!Note(request, popup, "claimed")) throw Refusal(Reason::ClaimedBefore);
    return JsonValue::Object();
}

constexpr Operation operations[]{
    {"event_popup_get", Popups},
    {"event_popup_callback", Hear},
    {"event_popup_claim", Claim, Operation::For::Players, Operation::Kind::Gift, "event_id"},
};

}  // namespace

std::span<const Operation> PopupOperations() { return operations; }
