#pragma once

#include <filesystem>
#include <functional>
#include <map>
#include <string>
#include <vector>

#include "engine/base/Static.h"

// What each restaurant brings along in its pack. A table is read when it is first asked for and then counts for the
// whole run, unless it is forgotten. Without a file that can be read there is none, and the next question looks again.

/// The folder of a restaurant's pack, where these files are looked for first; empty when the packaged ones count.
inline Static<std::function<std::filesystem::path(int restaurant)>> packOfRestaurant;

enum class UpgradeTab { Ingredient, Machine };

/// A kitchen item or ingredient at one level.
struct UpgradeData {
    int id = 0;
    std::string name;
    std::string configName;  ///< the part of the kitchen that gets better
    int level = 0;
    int burnTime = 0, cookTime = 0;  ///< seconds
    int capacity = 0;
    int costCoin = 0, costGem = 0;  ///< of reaching this level
    int foodPrice = 0;              ///< what it adds to each dish
    std::vector<int> targetIds;     ///< other items that come to the same level with it
    std::string image;
    int recommend = 0;  ///< the lowest comes first; 0 is never recommended
    int unlockAt = 0;   ///< the restaurant's level from which on it is there
    int row = 0, col = 0;
    int hide = 0;
    UpgradeTab tab = UpgradeTab::Ingredient;
    float iconWidth = 0, iconHeight = 0, iconPosX = 0, iconPosY = 0;

    void Fields(auto& f) {
        f("id", id)("name", name)("configName", configName)("level", level)("burnTime", burnTime);
        f("capacity", capacity)("cookTime", cookTime)("costCoin", costCoin)("costGem", costGem);
        f("foodPrice", foodPrice)("targetIds", targetIds)("image", image)("recommend", recommend);
        f("unlockAt", unlockAt)("row", row)("col", col)("hide", hide)("tab", tab);
        f("iconWidth", iconWidth)("iconHeight", iconHeight)("iconPosX", iconPosX)("iconPosY", iconPosY);
    }
};

struct UpgradeCfg {
    int exchangeRate = 10;  ///< coins that a gem stands for
    int paddingTop = 20;
    std::vector<UpgradeData> datas;

    void Fields(auto& f) { f("exchangeRate", exchangeRate)("paddingTop", paddingTop)("datas", datas); }
};

/// What can be improved. Answers none, or an empty list, when there is nothing.
class TableUpgrade {
public:
    /// It is read anew next time. Nobody may still hold rows of it.
    void Forget(int restaurantId) { allDatas.erase(restaurantId); }

    const UpgradeCfg* GetUpgradeCfg(int resId);
    const std::vector<UpgradeData>& GetAllUpgradeDataByResId(int restaurantId);

    const UpgradeData* GetUpgradeDataById(int restaurantId, int itemId, int level);
    const UpgradeData* GetUpgradeDataByConfigName(int restaurantId, const std::string& configName, int level);
    /// The row at which the player is.
    const UpgradeData* GetCurrentUpgradeDataByConfigName(int restaurantId, const std::string& configName);

private:
    std::map<int, UpgradeCfg> allDatas;
};

/// A decoration at one level.
struct DecorateData {
    int id = 0;
    std::string image, name;
    int level = 0;
    float iconWidth = 0, iconHeight = 0, iconPosX = 0, iconPosY = 0;
    int costGem = 0, costCoin = 0;
    int costTime = 0, percentCoin = 0, percentGem = 0, percentCoinAll = 0, percentGemAll = 0;  ///< read by nobody
    int row = 0;

    void Fields(auto& f) {
        f("id", id)("image", image)("name", name)("level", level);
        f("iconWidth", iconWidth)("iconHeight", iconHeight)("iconPosX", iconPosX)("iconPosY", iconPosY);
        f("costGem", costGem)("costCoin", costCoin)("costTime", costTime)("percentCoin", percentCoin);
        f("percentGem", percentGem)("percentCoinAll", percentCoinAll)("percentGemAll", percentGemAll)("row", row);
    }
};

/// What a restaurant can be decorated with.
class TableDecorate {
public:
    const std::vector<DecorateData>& GetDecorResDatasCfg(int resId);
    const DecorateData* GetDecorateDataById(int resId, int itemId, int level);

private:
    std::map<int, std::vector<DecorateData>> allDatas;
};
