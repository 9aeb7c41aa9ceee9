#pragma once

#include <functional>
#include <string>

#include "engine/base/Json.h"

/// How the player's save reaches the server and comes back.
namespace DataSyncUtils {

// The journal: what has changed in the save stores since the last push, by the settings key that holds it.

/// `value` is asked when the push is made, so a record that is shared with its store travels in its latest state.
void AddChangedKey(const std::string& storageKey, const std::string& key, std::function<JsonValue()> value);
void AddDeletedKey(const std::string& storageKey, const std::string& key);
bool IsNeedSync();
void ClearSyncDatas();

/// The journal as the server takes it; empty after an error, which is logged.
std::string ToJsonLite();

}  // namespace DataSyncUtils
