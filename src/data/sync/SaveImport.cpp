/*
 * Takes over a save from the server. The whole text is read and checked first; only then are the
 * settings wiped and written anew, and after that the stores load from them. Reading throws on a
 * damaged store, and the fences of the callers turn that into a result of false with the old save
 * still in place.
 */
#include "data/level/LevelState.h"
#include "data/stores/DataManager.h"
#include "data/stores/DataManagerEvent.h"
#include "data/sync/DataSyncUtils.h"
#include "data/sync/KeepList.h"
#include "engine/base/Log.h"
#include "engine/storage/Settings.h"

namespace DataSyncUtils {

/// Upgrades come as [id, lvl, eff, effgp] or as records. They are kept as records, under their own id.
static std::string GetUpgradeNewDataJson(const std::string& rawJson) {
    std::map<int, ModelUpgradeData> records;
    const JsonValue upgrades = ParseJson(rawJson);
    for (const auto& [name, value] : upgrades.Members()) {
        // A null is skipped, as is a list of fewer than four numbers below; the other upgrades
        // still come through.
        if (!value) continue;
        const JsonValue row = ParseJson(value.Text());
        ModelUpgradeData record;
        if (!row.Is(JsonValue::Kind::List))
            record = FromJson<ModelUpgradeData>(row);
        else if (row.Items().size() >= 4)
            record = {row[0].Int(), row[1].Int(), row[2].Int(), row[3].Int()};
        else
            continue;
        // The name it came under isn't used: [12, 3, 1, 0] becomes id 12, lvl 3, eff 1, effgp 0
        // and lies under 12. Of two rows with the same id the later one stays.
        records[record.id] = record;
    }
    return ::ToJson(records);
}

/// In a store's place everything but an object would be read as a store with nothing in it.
static void CheckStore(const std::string& key, const std::string& text) {
    // What has another kind of name may be plain text, so it passes without being parsed.
    const bool isStore = key == "achi" || key.starts_with("upgr_res") || key.starts_with("decor_res") ||
                         key.ends_with("_i") || key.ends_with("_f") || key.ends_with("_s");
    if (!isStore) return;
    const JsonValue store = ParseJson(text);
    if (!store.Is(JsonValue::Kind::Object)) store.Refuse("the store " + key);
}

/// What the server's copy brings, by settings key. Throws when it is no save, or some store of it is damaged.
static std::vector<std::pair<std::string, std::string>> ReadSave(const std::string& jsonData) {
    std::vector<std::pair<std::string, std::string>> save;
    const JsonValue all = ParseJson(jsonData);
    if (!all.Is(JsonValue::Kind::Object)) all.Refuse("a save");
    for (const auto& [key, value] : all.Members()) {
        std::string text = value.Text();
        // A kept key from the server would overwrite what this device holds for itself, such as
        // its own "SyncUserId". A key with an empty text is simply missing after the import, since
        // the wipe comes before the writing.
        if (key.empty() || text.empty() || IsKept(key)) continue;
        CheckStore(key, text);
        if (key.starts_with("upgr_res")) text = GetUpgradeNewDataJson(text);
        save.emplace_back(key, std::move(text));
    }
    return save;
}

void DeleteAllKeyWithIgnore() {
    Settings::DeleteAll(keptKeys);
    // What was still unsent belonged to the save that has just been wiped.
    SetHasUnsent(false);
    Log::Error("delete all key");
}

bool IsSave(const std::string& jsonData) {
    bool isSave = false;
    // A text that makes ReadSave throw leaves the answer at false. So does one in which only kept
    // keys or empty texts are found.
    if (!jsonData.empty()) Fenced([&] { isSave = !ReadSave(jsonData).empty(); });
    return isSave;
}

bool SaveImportData(const std::string& jsonData) {
    return jsonData.empty() || Fenced([&] {
               // This has to stay ahead of the wipe: if it throws, the settings haven't been
               // touched.
               const auto save = ReadSave(jsonData);
               Settings::Together([&] {
                   DeleteAllKeyWithIgnore();
                   for (const auto& [key, text] : save) Settings::SetString(key, text);
               });
           });
}

void ResetGamePlayVars() {
    levelState->PreviousGameplayState = PREVIOUS_GAMEPLAY_STATE::COUNT;
    levelState->LastPlayModeIsEndless = BOOL_EXTRA::FALSE;
}

bool SaveData(const std::string& jsonData) {
    if (jsonData.empty()) return true;
    const bool taken = SaveImportData(jsonData);
    if (taken) ReloadGameDatas();
    // These steps also run when the text was refused; only an empty one returns before them.
    // Whether the save was replaced is told by the result, not by the event.
    ResetGamePlayVars();
    DataManagerEvent::onSaveTaken->Raise();
    return taken;
}

void ReloadGameDatas() {
    // No texts are passed, so the stores take what the settings hold now. Until this call they
    // would go on with the old values and could write them back.
    DataManager::GetDataModel().LoadAllDatas();
    DataManager::SetKeyUnlockRes1();
}

}  // namespace DataSyncUtils
