/*
 * Fills the design tables from enciphered JSON files, downloaded or packaged. Init and Reload try
 * the download folder first and return to the packaged tables if one fails. Each table goes
 * through Load, which deciphers, parses and announces it; Init ends with one more event when all
 * tables have been gone through.
 */
#include "data/config/GameConfigManager.h"

#include "data/config/EncryptUtils.h"
#include "data/stores/DataManager.h"
#include "data/stores/DataManagerEvent.h"
#include "data/tables/APIItemMapSupport.h"
#include "data/tables/ConfigFile.h"
#include "engine/assets/Paths.h"
#include "engine/assets/Resources.h"
#include "engine/storage/Files.h"

ENGINE_COMPONENT(GameConfigManager);

static constexpr int firstDownloadedVersion = 202360001;

static std::filesystem::path DownloadFolder() { return Paths::Persistent() / "GameConfigure"; }

static std::string ReadFile(const std::string& name, const std::filesystem::path& folder) {
    // The test for an empty folder matters: without it, the bare file name would be looked up in
    // the working directory.
    if (const auto file = folder / (name + ".json"); !folder.empty() && Files::Exists(file))
        return Files::ReadText(file);
    const auto packaged = Resources::Load<std::string>("FileConfigs/" + name);
    if (!packaged) throw Error("The packaged content has no " + name);
    return *packaged;
}

static void LogFailure(const std::string& code, const std::exception& error) {
    Log::Error("@@@@ parse remote cfg error " + code + " " + error.what());
}

void GameConfigManager::Load(const ConfigFile& file, const std::filesystem::path& folder) {
    const std::string text = EncryptUtils::DecryptStringDefault(ReadFile(std::string(file.name), folder));
    // Which packs a player's device goes by explains most of what goes wrong with them.
    if (!folder.empty() && file.name == "table_bundle_gameplay") Log::Info("AssetBundleGamePlay " + text);
    // Whatever throws up to here leaves the event below unraised; the callers decide what takes
    // the table's place.
    file.read(ParseJson(text), *this, Lenient);
    if (file.name == "table_map") APIItemMapSupport::GetConfigureMap(tableMap.listItemMap);
    DataManagerEvent::onTableRead->Raise(file.name, *this);
}

void GameConfigManager::LoadPackaged(const ConfigFile& file) {
    // Catches for each file, so one damaged table doesn't keep the rest from loading.
    try {
        Load(file);
    } catch (const std::exception& error) {
        Log::Error("The packaged " + std::string(file.name) + " can't be used: " + error.what());
    }
}

void GameConfigManager::Init() {
    try {
        // Below this version the download folder isn't looked at, even if files lie there.
        if (DataManager::GetDataModel().downloadKey.GetInt("GameConfigure") < firstDownloadedVersion)
            return LoadLocalCfg();
        for (const ConfigFile& file : ConfigFile::All()) Load(file, DownloadFolder());
        DataManagerEvent::onTablesRead->Raise();
    } catch (const std::exception& error) {
        LogFailure("3333 :", error);
        // Starts over with all tables, also those already read, so downloaded and packaged ones
        // don't stay mixed after a failure.
        LoadLocalCfg();
    }
}

void GameConfigManager::LoadLocalCfg() {
    for (const ConfigFile& file : ConfigFile::All()) LoadPackaged(file);
    DataManagerEvent::onTablesRead->Raise();
}

void GameConfigManager::Reload(std::initializer_list<std::string_view> tables, const char* errorCode) {
    try {
        for (const std::string_view name : tables) Load(ConfigFile::Named(name), DownloadFolder());
    } catch (const std::exception& error) {
        LogFailure(errorCode, error);
        // The named tables go back together: if "table_bundle_ui" fails in GetTableMapLocal,
        // "table_map" is taken from the package again too. onTablesRead isn't raised here, only
        // onTableRead for each table.
        for (const std::string_view name : tables) LoadPackaged(ConfigFile::Named(name));
    }
}

// Catches nothing and raises no event: a missing or damaged file throws to the caller.
void GameConfigManager::GetTableIngredientMap() {
    const std::string text = ReadFile("table_ingredient_map", DownloadFolder());
    ListIngredient = FromJson<TableIngredientMap>(EncryptUtils::DecryptStringDefault(text));
}
