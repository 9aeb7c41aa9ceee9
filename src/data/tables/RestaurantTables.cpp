/*
 * Reads a restaurant's upgrade and decoration tables on demand and answers row lookups from them.
 * A question goes through Find, which returns the table already read or else reads, decrypts and
 * parses its file; the getters then search the rows. The rows handed out lie in the maps of the
 * table objects, so they last only as long as their entry there.
 */
#include "data/tables/RestaurantTables.h"

#include "data/config/EncryptUtils.h"
#include "data/stores/DataManager.h"
#include "engine/assets/Resources.h"
#include "engine/base/FirstWhere.h"
#include "engine/base/Records.h"
#include "engine/storage/Files.h"

static std::string ReadFile(int restaurant, const std::string& name) {
    const auto packaged = Resources::Load<std::string>("RuntimeData/Downloaded/Restaurant/Restaurant_" +
                                                       std::to_string(restaurant) + "/" + name);
    // No function may have been set, and calling an empty one would throw, so it is tested first.
    const auto& packOf = *packOfRestaurant;
    const std::filesystem::path pack = packOf ? packOf(restaurant) : "";
    // Without a pack folder the path would be a bare file name, looked up in the working
    // directory; the test for an empty folder prevents that. A pack lacking this file falls back
    // to the packaged text.
    if (const auto file = pack / (name + ".json"); !pack.empty() && Files::Exists(file)) return Files::ReadText(file);
    return packaged ? *packaged : "";
}

template <class Table>
static const Table* Find(std::map<int, Table>& read, int restaurant, const char* name) {
    // A std::map doesn't move its elements when others are added, so this pointer survives the
    // loading of further restaurants.
    if (const auto found = read.find(restaurant); found != read.end()) return &found->second;
    try {
        const std::string text = EncryptUtils::DecryptStringDefault(ReadFile(restaurant, name));
        // The text is parsed before anything is stored, so a failure leaves no entry behind.
        return &read.emplace(restaurant, FromJson<Table>(text)).first->second;
    } catch (const std::exception&) {
        return nullptr;  // many restaurants have no such file
    }
}

const UpgradeCfg* TableUpgrade::GetUpgradeCfg(int resId) { return Find(allDatas, resId, "upgrade_config"); }

const std::vector<UpgradeData>& TableUpgrade::GetAllUpgradeDataByResId(int restaurantId) {
    // Static because a reference to it is returned and must outlive the call.
    static const std::vector<UpgradeData> none;
    const UpgradeCfg* found = GetUpgradeCfg(restaurantId);
    return found ? found->datas : none;
}

const UpgradeData* TableUpgrade::GetUpgradeDataById(int restaurantId, int itemId, int level) {
    return FirstWhere(GetAllUpgradeDataByResId(restaurantId),
                      [&](const UpgradeData& row) { return row.id == itemId && row.level == level; });
}

const UpgradeData* TableUpgrade::GetUpgradeDataByConfigName(int restaurantId, const std::string& configName,
                                                            int level) {
    return FirstWhere(GetAllUpgradeDataByResId(restaurantId),
                      [&](const UpgradeData& row) { return row.configName == configName && row.level == level; });
}

const UpgradeData* TableUpgrade::GetCurrentUpgradeDataByConfigName(int restaurantId, const std::string& configName) {
    // The first row with this name only supplies the item's id; the player's level then picks the
    // row. If that row has id 3 and the player's level is 2, the answer is the row with id 3 and
    // level 2, or null if there is none.
    const UpgradeData* first = FirstWhere(GetAllUpgradeDataByResId(restaurantId), &UpgradeData::configName, configName);
    if (!first) return nullptr;
    const int level = DataManager::Instance()->GetItemUpgradeData(restaurantId, first->id);
    return GetUpgradeDataById(restaurantId, first->id, level);
}

const std::vector<DecorateData>& TableDecorate::GetDecorResDatasCfg(int resId) {
    static const std::vector<DecorateData> none;
    const std::vector<DecorateData>* found = Find(allDatas, resId, "decorate_config");
    return found ? *found : none;
}

const DecorateData* TableDecorate::GetDecorateDataById(int resId, int itemId, int level) {
    return FirstWhere(GetDecorResDatasCfg(resId),
                      [&](const DecorateData& row) { return row.id == itemId && row.level == level; });
}
