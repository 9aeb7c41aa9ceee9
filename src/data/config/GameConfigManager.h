#pragma once

#include <filesystem>
#include <initializer_list>
#include <string_view>

#include "data/tables/ConfigTables.h"
#include "data/tables/RestaurantTables.h"
#include "data/tables/TableAds.h"
#include "data/tables/TableIngredientMap.h"
#include "engine/scene/Singleton.h"

struct ConfigFile;

/// Holds the design tables of the game: `GameConfigManager::Instance()->tableStore.heartCfg.durationRestore`. Each is
/// packaged, and a newer one may have been downloaded.
class GameConfigManager final : public SingletonPersistent<GameConfigManager>, public ConfigTables {
public:
    TableUpgrade tableUpgrade;
    TableDecorate tableDecorate;
    TableAds adsConfig;
    TableIngredientMap ListIngredient;

    /// Loads the downloaded tables, or all packaged ones if anything is wrong with those. A damaged packaged one is
    /// left out, with an error in the log.
    void Init();
    void LoadLocalCfg();
    /// Loads only the table of restaurant packs.
    void GetPathDownloadRestaurant() { Reload({"table_bundle_gameplay"}, "1111:"); }
    /// Loads only the restaurants of the map and the catalogue of bundles.
    void GetTableMapLocal() { Reload({"table_map", "table_bundle_ui"}, "2222 :"); }
    /// Loads only the languages to choose from.
    void GetTableLanguageLocal() { Reload({"table_language"}, "4444 :"); }

    /// Loads the one that the start leaves out.
    void GetTableIngredientMap();

private:
    /// Without a downloaded file, or without a folder, the packaged one is taken.
    void Load(const ConfigFile& file, const std::filesystem::path& folder = {});
    void LoadPackaged(const ConfigFile& file);
    /// `errorCode` stands in the log when the packaged ones have to do.
    void Reload(std::initializer_list<std::string_view> tables, const char* errorCode);
};
