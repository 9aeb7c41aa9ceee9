/*
 * Checks what the store sells: boosters, gem packs, bundles and starter packs, with their prices,
 * texts and pictures. StoreChecks returns the functions with the tables that they read, the first
 * of which gets the faults. Checks that need a further table stand apart, so that each entry names
 * just what it uses. They share no state but read the same tables: products lead to table_store
 * through CheckProduct, and savings to the smallest gem pack through CheckOldGems.
 */
#include <algorithm>
#include <cmath>

#include "engine/base/EnumNames.h"
#include "engine/base/FirstWhere.h"
#include "packer/tables/TableCheck.h"

namespace packer {

namespace {

void CheckStoreCommon(Tables tables, const Report& report) {
    const TableStoreCommon& table = tables.tableStoreCommon;
    CheckDraw(table.dailyGiftRewards, "dailyGiftRewards", report);
    if (table.rotationalTime <= 0) report("rotationalTime", "a sale must last some time");
    if (table.infinityIAP <= 0) report("infinityIAP", "it must be above 0: the store says that lives are free now");
    // Both ends are allowed: 1 and 99 pass, 0 and 100 don't.
    if (table.rotationalSales < 1 || table.rotationalSales > 99) report("rotationalSales", "it must be from 1 to 99");
}

void CheckBoosters(Tables tables, const Report& report) {
    const auto& boosters = tables.tableBooster.datas;
    if (boosters.size() != 6) report("boosters", "there must be six");
    ExpectOneOfEach(boosters, &BoosterItemCfg::id, "booster", report);
    for (const BoosterItemCfg& booster : boosters) {
        if (booster.rewards != 3) report(booster.name, "a pack must hold three");
        if (std::min(booster.costX1, booster.costX3) <= 0)
            report(booster.name, "costX1 and costX3 must be above 0, or it would be free");
        // With costX1 at 10, a costX3 of 30 passes and 31 is a fault.
        if (booster.costX3 > 3 * booster.costX1) report(booster.name, "costX3: three single ones would cost less");
        report.Term(booster.name, booster.name);
        report.Term(booster.name, booster.des, {"TIME"});
        report.Picture(booster.name, common, booster.img);
    }
}

/// The platform must know what is sold.
void CheckProduct(Tables tables, const std::string& id, const std::string& entry, const Report& report) {
    // Only ids in table_store count as known, so a product has to be added there as well as to the
    // table that offers it.
    std::vector<std::string> known;
    for (const IAPPack& product : tables.tableStore.iapPackCfg) known.push_back(product.id);
    report.OneOf(entry, known, id, "product in table_store.json called");
}

/// What the store says to be saved is saved against the smallest gem pack.
void CheckOldGems(Tables tables, const IAPItemCfg& product, const std::string& entry, const Report& report) {
    const auto& packs = tables.tableIAP.datas;
    // For equal prices this is the first such pack; for an empty table it is the end, which the
    // next line tests before anything is read from it.
    const auto smallest = std::ranges::min_element(packs, {}, &IAPItemCfg::price);
    // Without a price above 0 to divide by, or a reward to count, there is no rate, so nothing is
    // compared.
    if (smallest == packs.end() || smallest->price <= 0 || smallest->rewards.config.empty()) return;
    // If the smallest pack gives 100 gems for 2, a product at 10 is worth 100 / 2 * 10 = 500, and
    // oldGemValue may be off by 500 / 50 = 10, so 490 to 510 pass.
    const float gems = static_cast<float>(smallest->rewards.config[0].quantity) / smallest->price * product.price;
    if (std::abs(static_cast<float>(product.oldGemValue) - gems) > gems / 50)
        report(entry, "oldGemValue must be about " + Number(std::lround(gems)) +
                          ", which the same money buys in the smallest pack");
}

void CheckGems(Tables tables, const Report& report) {
    ExpectOneOfEach(tables.tableIAP.datas, &IAPItemCfg::id, "pack", report);
    for (const IAPItemCfg& pack : tables.tableIAP.datas) {
        CheckProduct(tables, pack.productId, pack.name, report);
        report.Term(pack.name, pack.name);
        report.Picture(pack.name, store, pack.img);
        // BeginsWith is false for an empty list, so the branch below may read config[0]. Equality
        // passes there because the smallest pack is measured against itself: if it holds 100 gems,
        // its oldGemValue is about 100, too.
        if (!BeginsWith(pack.rewards, REWARD_TYPE::GEM))
            report(pack.name, "the rewards must begin with gems");
        else if (pack.rewards.config[0].quantity < pack.oldGemValue)
            report(pack.name, "there must be at least as many gems as oldGemValue");
        CheckOldGems(tables, pack, pack.name, report);
    }
}

void CheckBundles(Tables tables, const Report& report) {
    if (!engine::FirstWhere(tables.tableBundle.datas, &BundleItemCfg::type, BUNDLE_TYPE::BUNDLE_SMALL))
        report("bundles", "there must be a small one, which holds the free gift");
    ExpectOneOfEach(tables.tableBundle.datas, &BundleItemCfg::id, "bundle", report);
    for (const BundleItemCfg& bundle : tables.tableBundle.datas) {
        report.Term(bundle.name, bundle.name);
        report.Picture(bundle.name, store, bundle.imgIcon);
        const std::size_t needed = bundle.type == BUNDLE_TYPE::BUNDLE_SMALL ? 2 : 1;
        if (bundle.dataCfg.size() < needed) report(bundle.name, "it must have " + Number(needed) + " products");
        for (const IAPItemCfg& product : bundle.dataCfg) {
            CheckProduct(tables, product.productId, bundle.name, report);
            report.Picture(bundle.name, store, product.img);
        }
    }
}

// Apart from CheckBundles because it needs table_iap, whose smallest pack sets the rate.
void CheckOldGemsOfBundles(Tables tables, const Report& report) {
    for (const BundleItemCfg& bundle : tables.tableBundle.datas)
        for (const IAPItemCfg& product : bundle.dataCfg) CheckOldGems(tables, product, bundle.name, report);
}

void CheckStarterPacks(Tables tables, const Report& report) {
    ExpectOneOfEach(tables.tableStarterPack.listCfg, &StarterPackItemCfg::id, "pack", report);
    for (const StarterPackItemCfg& pack : tables.tableStarterPack.listCfg) {
        const std::string entry = "pack " + Number(pack.id);
        CheckProduct(tables, pack.productId, entry, report);
        report.Term(entry, pack.name);
        for (const std::string& picture : {pack.resIcon, pack.dishIcon}) report.Picture(entry, store, picture);
        // Only a pack of the type Failure has to hold the rewards below.
        if (pack.type != StarterPackType::Failure) continue;
        // Whatever the level was lost by, one of them would have helped.
        using enum REWARD_TYPE;
        for (const REWARD_TYPE type : {GEM, MONEY_MAKER, TELFON, FLASH_FRY, HAPPY_HOUR, GROCERIES})
            if (std::ranges::find(pack.rewards.config, type, &GameRewardItem::type) == pack.rewards.config.end())
                report(entry, std::string(engine::NameOf(type)) + " is missing");
    }
}

/// Each offer that the map makes has something to sell.
void CheckStarterOffers(Tables tables, const Report& report) {
    // Ends at the first pack that has both the restaurant and the type; without one it reports.
    const auto need = [&](int restaurant, StarterPackType type) {
        for (const StarterPackItemCfg& pack : tables.tableStarterPack.listCfg)
            if (pack.resId == restaurant && pack.type == type) return;
        report("restaurant " + Number(restaurant),
               "a pack of the type " + std::string(engine::NameOf(type)) + " is missing");
    };
    need(tables.tableGlobal.showStarterPack.RestID, StarterPackType::Beginner);
    const auto& restaurants = tables.tableMap.listItemMap;
    // Starts at 1, so the first restaurant on the map needs no Failure pack; with fewer than two
    // restaurants nothing is asked.
    for (std::size_t i = 1; i < restaurants.size(); ++i) need(restaurants[i].id_map, StarterPackType::Failure);
}

/// A payment that comes late brings what the tables sell as that product.
void CheckSoldOnce(Tables tables, const Report& report) {
    // A multiset keeps repeated ids, so its count is the number of offers.
    std::multiset<std::string> sold;
    for (const IAPItemCfg& pack : tables.tableIAP.datas) sold.insert(pack.productId);
    for (const BundleItemCfg& bundle : tables.tableBundle.datas)
        for (const IAPItemCfg& product : bundle.dataCfg) sold.insert(product.productId);
    for (const StarterPackItemCfg& pack : tables.tableStarterPack.listCfg) sold.insert(pack.productId);
    // Goes by the products of table_store, not by the offers. An id in a gem pack and in a bundle
    // counts 2 and is a fault; 0 or 1 passes.
    for (const IAPPack& product : tables.tableStore.iapPackCfg)
        if (const std::size_t times = sold.count(product.id); times > 1)
            report(product.id, Number(times) + " offers sell it, but each needs a product of its own");
}

void CheckStore(Tables tables, const Report& report) {
    const HeartCfg& hearts = tables.tableStore.heartCfg;
    if (hearts.durationRestore <= 0 || hearts.limitInfinity <= 0)
        report("heartCfg", "durationRestore and limitInfinity must be above 0");
}

}  // namespace

std::vector<TableCheck> StoreChecks() {
    // For CheckSoldOnce table_store comes first, because the entries it reports are that table's
    // product ids.
    return {
        {{"table_store_common"}, CheckStoreCommon},
        {{"table_booster"}, CheckBoosters},
        {{"table_iap", "table_store"}, CheckGems},
        {{"table_bundle", "table_store"}, CheckBundles},
        {{"table_bundle", "table_iap"}, CheckOldGemsOfBundles},
        {{"table_starter_pack", "table_store"}, CheckStarterPacks},
        {{"table_starter_pack", "table_global", "table_map"}, CheckStarterOffers},
        {{"table_store", "table_iap", "table_bundle", "table_starter_pack"}, CheckSoldOnce},
        {{"table_store"}, CheckStore},
    };
}

}  // namespace packer
