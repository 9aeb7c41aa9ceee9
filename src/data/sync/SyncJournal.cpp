/*
 * Collects in memory which keys of the save stores were changed or deleted, and makes the text of
 * an ordinary push from that. Each note also sets a mark in the device's settings; if the program
 * ends before the push, the next start finds the mark and asks for the whole save to be sent. The
 * time of the last play is kept here too, by the server's clock once that is known.
 */
#include "data/account/DataLoginUtils.h"
#include "data/stores/DataManager.h"
#include "data/sync/DataSyncUtils.h"
#include "data/sync/KeepList.h"
#include "data/tables/APIItemMapSupport.h"
#include "engine/base/Log.h"
#include "engine/base/Static.h"
#include "engine/time/Clock.h"
#include "engine/time/DateTimeUtils.h"

namespace {

/// A key is either changed or deleted, never both.
struct Entry {
    // Once made, either part stays in the push even when it has run empty: a key "12" that is
    // changed and then deleted gives an empty "ch" and a "del" with "12".
    std::optional<std::map<std::string, std::function<JsonValue()>>> changed;
    std::optional<std::vector<std::string>> deleted;

    std::string ToJson() const {
        JsonValue entry;
        if (changed) {
            JsonValue::Object values;
            // The values are asked for only here. If one of them throws, the fence in ToJsonLite
            // gives up the whole text.
            for (const auto& [key, value] : *changed) values.push_back({key, value()});
            entry.Set("ch", std::move(values));
        }
        if (deleted) entry.Set("del", JsonValue::List(deleted->begin(), deleted->end()));
        return ToText(entry);
    }
};

Static<std::map<std::string, Entry>> journal;

/// Daily tasks and requests to friends stay on the device; unlike the kept keys they go with a wipe.
constexpr std::string_view neverSent[] = {"daily_task_s", "daily_task_i", "daily_task_data", "daily_task_f",
                                          "app_request_data"};

bool IsSent(std::string_view storageKey, std::string_view key) {
    // A kept name bars a whole store as well as a single key within one.
    return !DataSyncUtils::IsKept(storageKey) && !DataSyncUtils::IsKept(key) &&
           std::ranges::find(neverSent, storageKey) == std::end(neverSent);
}

}  // namespace

namespace DataSyncUtils {

static constexpr const char* unsentKey = "has_unsent_changes";
static Static<bool> isTakenUp;

bool HasUnsent() { return Settings::Device().GetInt(unsentKey) == 1; }

void TakeUpUnsent() {
    // Only the first call of a run may act on the mark. Later the mark may come from this run,
    // whose changes are still in the journal.
    if (std::exchange(*isTakenUp, true) || !HasUnsent()) return;
    DataLoginUtils::SetSyncAllDatas(1);
}

void SetHasUnsent(bool has) {
    TakeUpUnsent();  // before the note is written anew
    if (has)
        Settings::Device().SetInt(unsentKey, 1);
    else
        Settings::Device().Delete(unsentKey);
}

bool IsKept(std::string_view key) { return std::ranges::find(keptKeys, key) != std::end(keptKeys); }

void AddChangedKey(const std::string& storageKey, const std::string& key, std::function<JsonValue()> value) {
    if (!IsSent(storageKey, key)) return;
    Entry& entry = journal.Get()[storageKey];
    if (!entry.changed) entry.changed.emplace();
    (*entry.changed)[key] = std::move(value);
    SetHasUnsent(true);
    // Otherwise a key that was deleted and then set again would stand under both "ch" and "del".
    if (entry.deleted) std::erase(*entry.deleted, key);
}

void AddDeletedKey(const std::string& storageKey, const std::string& key) {
    if (!IsSent(storageKey, key)) return;
    Entry& entry = journal.Get()[storageKey];
    if (!entry.deleted) entry.deleted.emplace();
    // The list is a plain vector, so a key that is deleted twice has to be kept from standing in
    // it twice.
    if (std::ranges::find(*entry.deleted, key) == entry.deleted->end()) entry.deleted->push_back(key);
    if (entry.changed) entry.changed->erase(key);
    SetHasUnsent(true);
}

void NotePlayed(std::string_view storageKey, std::string_view key) {
    // "cr_i" and "res3_i" count; "res3_s" and "upgr_res3" don't.
    const bool isOwned = storageKey == "cr_i" || (storageKey.starts_with("res") && storageKey.ends_with("_i"));
    if (isOwned && key != "ht") NotePlayed();  // lives come back by themselves
}

static Static<std::function<DateTime()>> serverTime;  // none before the first sign-in

void NotePlayed() {
    const std::string time = DateTimeUtils::ToStringFormatExact(*serverTime ? (*serverTime)() : Clock::UtcNow());
    DataLoginUtils::SetLastPlayed(time);
    // The second note marks a time that this device's own clock told, so that TakeServerTime can
    // find and correct it. A time from the server needs no correction and leaves it empty.
    DataLoginUtils::SetLastPlayedHere(*serverTime ? "" : time);
}

void TakeServerTime(std::function<DateTime()> now) {
    const std::string last = DataLoginUtils::LastPlayed();
    DateTime played;
    // Equal notes mean that the time came from this device's clock. If that shows 10:00 when the
    // server has 10:05, a play at 09:50 becomes 09:55.
    if (last == DataLoginUtils::LastPlayedHere() && DateTimeUtils::TryParseExact(last, played))
        DataLoginUtils::SetLastPlayed(DateTimeUtils::ToStringFormatExact(played + (now() - Clock::UtcNow())));
    // Emptied so that a second call doesn't shift the same time again.
    DataLoginUtils::SetLastPlayedHere("");
    // Moved last, because `now` is still called above.
    serverTime = std::move(now);
}

bool IsNeedSync() { return !journal->empty(); }

void ClearSyncDatas(bool withoutDecorations) {
    // With the flag, entries for decorations stay: NoteAll below notes only what exists, so
    // deletions would be lost. It also sets the unsent mark again if there is something to note.
    // Without the flag the journal is emptied and the mark is left as it is.
    std::erase_if(*journal,
                  [&](const auto& entry) { return !withoutDecorations || !entry.first.starts_with("decor_res"); });
    if (!withoutDecorations) return;
    for (const int id : APIItemMapSupport::ListIdMap())
        DataManager::GetDataModel().Restaurant(id).dataDecorate.NoteAll();
}

std::string ToJsonLite() {
    std::string text;
    Fenced([&] {
        JsonValue::Object entries;
        // An entry goes in as a text that holds JSON, not as a nested object.
        for (const auto& [storageKey, entry] : *journal) entries.push_back({storageKey, entry.ToJson()});
        text = ToText(entries);
    });
    return text;
}

}  // namespace DataSyncUtils
