#include "server/rules/Saves.h"

#include <algorithm>

#include "data/account/GivenGifts.h"
#include "engine/time/DateTimeUtils.h"

namespace {

using Kind = JsonValue::Kind;

/// The text must hold an object.
JsonValue ReadObject(const std::string& text) {
    JsonValue value = ParseJson(text);
    if (!value.Is(Kind::Object)) value.Refuse("an object");
    return value;
}

/// What a push says of one store of the save.
struct StoreChange {
    std::string key;
    bool isWhole = false;  ///< nothing stays of what was there
    std::map<std::string, JsonValue> changed;
    std::vector<std::string> deleted;

    /// A full payload has each store as an object with all of it, one of changes as a text.
    explicit StoreChange(const JsonValue::Member& sent) : key(sent.name), isWhole(sent.value.Is(Kind::Object)) {
        const JsonValue entry = isWhole ? sent.value : ReadObject(sent.value.Text());
        FromJson(isWhole ? ReadObject(entry["ch"].Text()) : entry["ch"], changed);
        if (!isWhole) FromJson(entry["del"], deleted);
    }

    void Apply(ServerState& state, int account) const {
        const JsonValue old =
            isWhole ? JsonValue()
                    : state.db.Value("SELECT value FROM saves WHERE account = ?1 AND key = ?2", {account, key});
        JsonValue store = old ? ParseJson(old.Text()) : JsonValue::Object();
        for (const auto& [name, value] : changed) store.Set(name, value);
        for (const std::string& name : deleted) store.Remove(name);
        state.db.Do("INSERT OR REPLACE INTO saves VALUES (?1, ?2, ?3)", {account, key, ToText(store)});
    }
};

std::vector<StoreChange> ReadPush(const Form& form) {
    const JsonValue payload = form.Json("data_sync");
    try {
        std::vector<StoreChange> changes;
        for (const JsonValue::Member& store : payload.Members()) changes.emplace_back(store);
        return changes;
    } catch (const Error&) {
        throw Refusal(Reason::NotUnderstood);
    }
}

/// Each save is known by its time, so no two of an account have the same one. Gives that of the new one.
std::string SetWriter(Request& request, int account, bool isPull) {
    ServerState& state = request.state;
    const std::string last = state.db.Value("SELECT written FROM accounts WHERE id = ?1", {account}).Text();
    std::string now = state.Time();
    if (DateTime time; now <= last && DateTimeUtils::TryParseExact(last, time))
        now = DateTimeUtils::ToStringFormatExact(time + 1);
    state.db.Do("UPDATE accounts SET writer = ?1, written = ?2, pulled = ?3 WHERE id = ?4",
                {request.device, now, isPull, account});
    return now;
}

/// Boards and teams go by them, and add them up: a forged save counts no more than this.
constexpr int mostStars = 100'000;

void CountStars(ServerState& state, int account) {
    const JsonValue currency = state.db.Value("SELECT value FROM saves WHERE account = ?1 AND key = 'cr_i'", {account});
    const JsonValue stars = currency ? ParseJson(currency.Text())["total_stars"] : JsonValue();
    state.db.Do("UPDATE accounts SET star = MIN(?3, MAX(0, IFNULL(CAST(?1 AS INTEGER), 0))) WHERE id = ?2",
                {stars, account, mostStars});
}

/// The present for the first sign-in is due until a save comes in which it is marked: an answer can get lost, and a
/// push be late.
void SettlePresent(const Request& request, const std::vector<StoreChange>& changes) {
    const std::string mark = GivenGifts::KeyOf(request.user, GivenGifts::signIn);
    const auto hasIt = [&](const StoreChange& store) { return store.key == "store_i" && store.changed.contains(mark); };
    if (std::ranges::any_of(changes, hasIt))
        request.state.db.Do("UPDATE accounts SET present_due = 0 WHERE id = ?1", {request.user});
}

/// Another device has written what this one would write over without having seen it. Forced is allowed to do so, unless
/// its player has taken the other's save: that goes on from the one that is named, and from no other.
bool MissesSomething(const Request& request, bool isForced) {
    const JsonValue last = request.state.db.Row("SELECT writer, written FROM accounts WHERE id = ?1", {request.user});
    if (!last["writer"] || last["writer"].Text() == request.device) return false;
    const std::string& taken = request.form.Text("taken_save");
    return !isForced || (!taken.empty() && taken != last["written"].Text());
}

JsonValue Push(Request& request) {
    ServerState& state = request.state;
    const bool isForced = request.form.Number("is_force_update", 0, 1) == 1;
    if (MissesSomething(request, isForced)) {
        JsonValue::Object data = Saves::Tell(state, request.user);
        data.push_back({"show_choice_popup", 1});
        throw Refusal(Reason::OtherDevice, std::move(data));
    }
    const std::vector<StoreChange> changes = ReadPush(request.form);
    if (isForced) state.db.Do("DELETE FROM saves WHERE account = ?1", {request.user});
    for (const StoreChange& change : changes) change.Apply(state, request.user);
    CountStars(state, request.user);
    SettlePresent(request, changes);
    return JsonValue::Object{{"last_time_sync", SetWriter(request, request.user, false)}};
}

constexpr Operation operations[]{{"user_sync_data", Push}};

/// Coins and gems, as the game tells them along with a sign-in. What can't be read may be something.
bool IsEmptyKitchen(const std::string& basicInfo) {
    try {
        const JsonValue info = ReadObject(basicInfo);
        return std::ranges::all_of(info.Members(), [](const JsonValue::Member& member) {
            return (member.name != "pg" && !member.name.starts_with("coin_")) || member.value == JsonValue(0);
        });
    } catch (const Error&) {
        return false;
    }
}

}  // namespace

std::span<const Operation> SaveOperations() { return operations; }

JsonValue::Object Saves::Tell(ServerState& state, int account) {
    JsonValue::Object all;
    for (const JsonValue& row : state.db.Rows("SELECT key, value FROM saves WHERE account = ?1", {account}))
        all.push_back({row["key"].Text(), row["value"]});
    constexpr const char* last = R"(
        SELECT written, IFNULL(devices.name, '') AS device_name
        FROM accounts LEFT JOIN devices ON devices.id = writer WHERE accounts.id = ?1)";
    const JsonValue row = state.db.Row(last, {account});
    return {{"all_data", ToText(all)},
            {"last_time_sync", row["written"]},
            {"other_info", JsonValue::Object{{"device_name", row["device_name"]}}}};
}

bool Saves::MayHaveMissed(Request& request, int account) {
    return request.state.db.Value("SELECT pulled FROM accounts WHERE id = ?1", {account}) == JsonValue(1) &&
           IsEmptyKitchen(request.form.Text("basic_info"));
}

JsonValue::Object Saves::Offer(Request& request, int account) {
    if (!request.state.db.Value("SELECT 1 FROM saves WHERE account = ?1 LIMIT 1", {account}))
        return {{"need_force_push", 1}};
    JsonValue::Object data = Tell(request.state, account);
    if (IsEmptyKitchen(request.form.Text("basic_info"))) {
        SetWriter(request, account, true);
        data.push_back({"need_pull", 1});
    } else {
        data.push_back({"show_choice_popup", 1});
    }
    return data;
}
