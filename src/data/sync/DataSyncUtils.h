#pragma once

#include <functional>
#include <string>

#include "engine/base/Json.h"
#include "engine/base/Static.h"
#include "engine/time/DateTime.h"

/// How the player's save reaches the server and comes back. The server holds it as the settings do: one JSON text for
/// each settings key of a save store.
namespace DataSyncUtils {

// The journal: what has changed in the save stores since the last push, by settings key.

/// `value` is asked when the push is made, so a record that is shared with its store travels in its latest state.
void AddChangedKey(const std::string& storageKey, const std::string& key, std::function<JsonValue()> value);
void AddDeletedKey(const std::string& storageKey, const std::string& key);
/// The value in the store is about to change: if the player wins, gets or spends something, the save is of now.
void NotePlayed(std::string_view storageKey, std::string_view key);
/// The same for what no whole number of the save tells.
void NotePlayed();
/// From now on `now` gives the server's time, by which saves are compared. What this device's clock has told before is
/// put right.
void TakeServerTime(std::function<DateTime()> now);
bool IsNeedSync();
/// After a full push without decorations all of them are noted for the next push of changes.
void ClearSyncDatas(bool withoutDecorations = false);

// Whether the server lacks something is also noted on the device, since the journal ends with the program.

void SetHasUnsent(bool has);
bool HasUnsent();
/// To be called at the start: what the last run couldn't send any more goes with the whole save.
void TakeUpUnsent();

/// The changes, for an ordinary push. Empty after an error, which is logged.
std::string ToJsonLite();
/// The whole save, after changes may have been lost. What takes the place of all that the server has needs the
/// decorations too.
std::string ToJson(bool withDecorations = false);

/// Replaces the save by that of the server, `all_data`. Says whether that was done: a text that can't be read changes
/// nothing, an empty one has nothing to tell.
bool SaveData(const std::string& jsonData);
/// Whether the text is a save with something in it.
bool IsSave(const std::string& jsonData);
/// Only does so in the settings: the stores go on with what they have.
bool SaveImportData(const std::string& jsonData);
/// Whether the sign-in screen has its third button. Nobody can sign in that way yet.
constexpr bool CanShowAppleLogin() { return false; }

/// How the last level ended belongs to the save that was there before.
void ResetGamePlayVars();
/// The newest restaurant of the save that the player has just chosen, to which the map goes; -1 for none.
inline Static<int> sycnResId{1};

/// Wipes the player's save and keeps what belongs to the device and the account.
void DeleteAllKeyWithIgnore();
/// To be called after the settings were rewritten below the save stores.
void ReloadGameDatas();

}  // namespace DataSyncUtils
