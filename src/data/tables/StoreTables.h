#pragma once

#include <string>
#include <vector>

#include "data/level/BoostType.h"
#include "data/tables/GameRewards.h"

// What the store sells, and how lives come back.

/// The rules of lives. Times are seconds.
struct HeartCfg {
    int hStart = 0, mStart = 0, sStart = 0;  ///< when the free hours of each day begin
    int durationInfinity = 0;                ///< how long they last
    int durationRestore = 0;                 ///< for one life to come back
    int costX1 = 0;                          ///< gems for one purchase
    int limitInfinity = 0;                   ///< the most unlimited time that can lie ahead
    int heartVideo = 1, heartBuyGem = 1;     ///< lives for a video and for a purchase

    void Fields(auto& f) {
        f("hStart", hStart)("sStart", sStart)("mStart", mStart)("durationInfinity", durationInfinity);
        f("durationRestore", durationRestore)("costX1", costX1)("limitInfinity", limitInfinity);
        f("heartVideo", heartVideo)("heartBuyGem", heartBuyGem);
    }
};

/// A product of the platform's store.
struct IAPPack {
    std::string id;
    int type = 0;  ///< a services::ProductKind

    void Fields(auto& f) { f("id", id)("type", type); }
};

struct TableStore {
    HeartCfg heartCfg;
    std::vector<IAPPack> iapPackCfg;

    void Fields(auto& f) { f("heartCfg", heartCfg)("iapPackCfg", iapPackCfg); }
};

struct TableStoreCommon {
    int rotationalSales = 0;       ///< per cent off the booster on sale
    int rotationalTime = 0;        ///< seconds until another one is on sale
    int infinityIAP = 0;           ///< seconds of unlimited lives with every purchase
    int infinityStarterPack = 0;   ///< read by nobody: a starter pack names its free lives among its rewards
    GameRewards dailyGiftRewards;  ///< one of them is drawn

    void Fields(auto& f) {
        f("rotationalSales", rotationalSales)("rotationalTime", rotationalTime)("infinityIAP", infinityIAP);
        f("infinityStarterPack", infinityStarterPack)("dailyGiftRewards", dailyGiftRewards);
    }
};

/// What all rows of the store have.
struct StoreItemCfg {
    std::string name;  ///< a term
    int id = 0;
    std::string img;
    float posX = 0, posY = 0, iconPosX = 0, iconPosY = 0, iconWidth = 0, iconHeight = 0;
    int sales = 0;
    std::string saleImg;

    void Fields(auto& f) {
        f("name", name)("id", id)("img", img)("posX", posX)("posY", posY)("iconPosX", iconPosX)("iconPosY", iconPosY);
        f("iconWidth", iconWidth)("iconHeight", iconHeight)("sales", sales)("saleImg", saleImg);
    }
};

struct BoosterItemCfg : StoreItemCfg {
    BOOST_TYPE type = BOOST_TYPE::MONEY_MAKER;
    std::string des;                ///< the term that describes it
    int costX1 = 90, costX3 = 180;  ///< gems for one, and for a pack of the store
    int unlockLvl = 0, unlockRes = 0;
    int rewards = 0;  ///< how many a pack holds

    void Fields(auto& f) {
        StoreItemCfg::Fields(f);
        f("type", type)("des", des)("costX1", costX1)("costX3", costX3);
        f("unlockLvl", unlockLvl)("unlockRes", unlockRes)("rewards", rewards);
    }
};

struct TableBooster {
    std::vector<BoosterItemCfg> datas;

    void Fields(auto& f) { f("datas", datas); }
    /// None when the store doesn't sell it.
    const BoosterItemCfg* GetBoosterItemCfg(BOOST_TYPE type) const;
};

/// The badge on an offer.
enum class STORE_PACKAGE_TYPE { NONE, MOST_POPULAR, BEST_VALUE };

/// Something sold for money. While a promotion runs, its values take the place of the usual ones.
struct IAPItemCfg : StoreItemCfg {
    int type = 0;
    std::string productId, promoteId;
    GameRewards rewards;
    int oldGemValue = 0;  ///< what so much money would buy at the first pack's rate
    STORE_PACKAGE_TYPE packageType = STORE_PACKAGE_TYPE::NONE;
    float price = 0;  ///< US dollars
    GameRewards promoteRewards;
    int promoteOldGemValue = 0;
    std::string promoteExpriedAt;

    bool IsPromoteAvailable() const;

    void Fields(auto& f) {
        StoreItemCfg::Fields(f);
        f("type", type)("productId", productId)("promoteId", promoteId)("rewards", rewards);
        f("oldGemValue", oldGemValue)("packageType", packageType)("price", price)("promoteRewards", promoteRewards);
        f("promoteOldGemValue", promoteOldGemValue)("promoteExpriedAt", promoteExpriedAt);
    }
};

struct TableIAP {
    std::vector<IAPItemCfg> datas;

    void Fields(auto& f) { f("datas", datas); }
};

enum class BUNDLE_TYPE { BUNDLE_SMALL, BUNDLE_SPECIAL, BUNDLE_BIG, BUNDLE_BIG_2, BUNDLE_BIG_3 };

/// Several kinds of rewards for one price.
struct BundleItemCfg {
    int id = 0;
    std::string name;
    BUNDLE_TYPE type = BUNDLE_TYPE::BUNDLE_SMALL;
    std::string imgIcon;
    STORE_PACKAGE_TYPE packageType = STORE_PACKAGE_TYPE::NONE;
    std::vector<IAPItemCfg> dataCfg;         ///< the first one is sold
    std::vector<IAPItemCfg> promoteDataCfg;  ///< read by nobody

    void Fields(auto& f) {
        f("id", id)("name", name)("type", type)("imgIcon", imgIcon)("packageType", packageType);
        f("dataCfg", dataCfg)("promoteDataCfg", promoteDataCfg);
    }
};

struct TableBundle {
    std::vector<BundleItemCfg> datas;

    void Fields(auto& f) { f("datas", datas); }
};

struct StarterPackIconCfg : StoreItemCfg {
    int type = 0;
    int quantity = 0;

    void Fields(auto& f) {
        StoreItemCfg::Fields(f);
        f("type", type)("quantity", quantity);
    }
};

/// For whom a starter pack is: a new player, or one who has just lost.
enum class StarterPackType { Beginner, Failure };

/// A restaurant's offer to its new players.
struct StarterPackItemCfg {
    int id = 0;
    std::string name;
    int resId = 0;
    StarterPackType type = StarterPackType::Beginner;
    std::string resIcon, dishIcon;
    float dishPosX = 0, dishPosY = 0;
    std::vector<StarterPackIconCfg> cfg;
    std::string productId;
    GameRewards rewards;
    float price = 0;

    void Fields(auto& f) {
        f("id", id)("name", name)("resId", resId)("type", type)("resIcon", resIcon)("dishIcon", dishIcon);
        f("dishPosX", dishPosX)("dishPosY", dishPosY)("cfg", cfg)("productId", productId);
        f("rewards", rewards)("price", price);
    }
};

struct TableStarterPack {
    std::vector<StarterPackItemCfg> listCfg;

    void Fields(auto& f) { f("listCfg", listCfg); }
};

// The same rows as a store that is laid out by its tables would keep them. The game has a layout instead.

struct IAPPackCfg {
    std::vector<IAPPack> iapPackCfg;

    void Fields(auto& f) { f("iapPackCfg", iapPackCfg); }
};

using StarterPackCfg = TableStarterPack;

struct StoreData {
    int id = 0;
    std::string package;
    int type = 0, costCoin = 0, costGem = 0;

    void Fields(auto& f) { f("id", id)("package", package)("type", type)("costCoin", costCoin)("costGem", costGem); }
};

struct StoresCfg {
    float contentWidth = 0, contentHeight = 0;

    void Fields(auto& f) { f("contentWidth", contentWidth)("contentHeight", contentHeight); }
};

struct BoosterCfg : StoresCfg {
    int salesRatio = 0, salesTime = 0;
    std::vector<BoosterItemCfg> listCfg;

    void Fields(auto& f) {
        StoresCfg::Fields(f);
        f("salesRatio", salesRatio)("salesTime", salesTime)("listCfg", listCfg);
    }
    /// None when the list doesn't have it.
    const BoosterItemCfg* GetBoosterItemCfg(BOOST_TYPE type) const;
};
