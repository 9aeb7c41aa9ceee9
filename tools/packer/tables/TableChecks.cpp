#include "packer/tables/TableChecks.h"

#include <algorithm>
#include <functional>
#include <set>

#include "data/tables/ConfigFile.h"
#include "data/tables/ConfigTables.h"
#include "engine/base/EnumNames.h"
#include "packer/Faults.h"

namespace packer {

namespace {

using Fault = std::function<void(const std::string& entry, const std::string& what)>;
/// All tables, and what there is to read in the game.
struct Design : ConfigTables {
    std::map<std::string, std::string> texts;
};
using Tables = const Design&;

std::string Number(auto number) { return std::to_string(number); }

void CheckMap(Tables tables, const Fault& fault) {
    const auto& restaurants = tables.tableMap.listItemMap;
    if (restaurants.size() < 3) fault("restaurants", "there must be three or more");
    if (!restaurants.empty() && restaurants[0].id_map != 1) fault("restaurants", "the first one has the id 1");
    std::set<int> ids;
    for (const ItemMapConfigure& restaurant : restaurants) {
        const std::string entry = "restaurant " + Number(restaurant.id_map);
        if (!ids.insert(restaurant.id_map).second) fault(entry, "it is there twice");
        if (restaurant.require_key <= 0) fault(entry, "require_key must be above 0");
        LevelStage before;
        for (const LevelStage& gate : restaurant.unlock_data) {
            if (gate.level <= before.level || gate.num_key <= before.num_key)
                fault(entry,
                      "the gate at level " + Number(gate.level) + " must come later and cost more than the one before");
            before = gate;
        }
        if (before.level != restaurant.num_level || before.num_key != restaurant.require_key)
            fault(entry, "the last gate must be at level " + Number(restaurant.num_level) + " and ask for " +
                             Number(restaurant.require_key) + " keys");
    }
}

/// One of them is drawn.
void CheckDraw(const GameRewards& rewards, const std::string& entry, const Fault& fault) {
    int weight = 0;
    for (const GameRewardItem& reward : rewards.config) weight += reward.weight;
    if (weight != 100) fault(entry, "the weights add up to " + Number(weight) + " instead of 100");
}

void CheckLuckyBox(Tables tables, const Fault& fault) { CheckDraw(tables.tableLucky.rewards, "rewards", fault); }
void CheckStoreGift(Tables tables, const Fault& fault) {
    CheckDraw(tables.tableStoreCommon.dailyGiftRewards, "dailyGiftRewards", fault);
}

bool BeginsWith(const GameRewards& rewards, REWARD_TYPE type) {
    return !rewards.config.empty() && rewards.config[0].type == type;
}

void CheckGlobal(Tables tables, const Fault& fault) {
    const TableGlobal& table = tables.tableGlobal;
    CheckDraw(table.reward_unlock_level, "reward_unlock_level", fault);
    const auto& login = table.reward_tut_login;
    if (login.config.size() < 2 || !BeginsWith(login, REWARD_TYPE::COIN) ||
        login.config[1].type != REWARD_TYPE::HAPPY_HOUR)
        fault("reward_tut_login", "it must be coins, then a happy hour");
    if (std::ranges::find(table.reward_tut_rate.config, REWARD_TYPE::GEM, &GameRewardItem::type) ==
        table.reward_tut_rate.config.end())
        fault("reward_tut_rate", "there must be gems");
    if (table.countLvRate.empty()) fault("countLvRate", "nobody would be asked for a rating");
}

void CheckHappiness(Tables tables, const Fault& fault) {
    const auto& tasks = tables.tableHappiness.datas;
    const auto special = std::ranges::count(tasks, HappinessType::Special, &HappinessData::type);
    if (std::ssize(tasks) - special < 4 || special != 1)
        fault("tasks", "there must be four normal ones and a special one");
    for (const HappinessData& task : tasks)
        if (!BeginsWith(task.rewards, REWARD_TYPE::GEM))
            fault("task " + Number(task.id), "its rewards must begin with gems");
}

void CheckDailyBonus(Tables tables, const Fault& fault) {
    if (tables.tableDailyBonus.datas.size() != 7) fault("days", "there must be seven");
}

void CheckAvatars(Tables tables, const Fault& fault) {
    for (const int id : {1, -1, -2})
        if (!tables.tableUserAvatar.GetUserAvatarData(id)) fault("avatar " + Number(id), "it is missing");
}

void CheckDailyTasks(Tables tables, const Fault& fault) {
    std::set<LevelType> open;
    for (const DailyModel& task : tables.tableDailyTask.listModel) {
        const std::string entry = "task " + Number(task.idDaily);
        if (task.id_rest == 1 && task.unlockLevel == 0) open.insert(task.levelType);
        if (task.rewards.empty()) fault(entry, "there are no rewards");
        for (const GameRewards& set : task.rewards)
            if (set.config.empty() || set.config.size() > 2) fault(entry, "a set of rewards has one or two of them");
    }
    for (const auto& [type, name] : engine::EnumNames<LevelType>)
        if (!open.contains(type)) fault(std::string(name), "one task of each kind must be open from the start");
}

void CheckAchievements(Tables tables, const Fault& fault) {
    constexpr std::size_t stars = 3;  // have pictures
    const auto& all = tables.tableAchievement.datasFull;
    for (const int id : {10, 11, 17}) {
        const auto found = std::ranges::find(all, id, &AchievementModel::idAchi);
        if (found == all.end() || found->hide) fault("achievement " + Number(id), "it must be shown");
    }
    for (const AchievementModel& each : all) {
        const std::string entry = "achievement " + Number(each.idAchi);
        if (each.goal.empty() || std::ranges::min(each.goal) <= 0) fault(entry, "all targets must be above 0");
        if (each.goal.size() != each.rewards.size()) fault(entry, "there must be as many targets as rewards");
        if (each.goal.size() > stars) fault(entry, "there are pictures for " + Number(stars) + " stars only");
        const auto& map = tables.tableMap.listItemMap;
        if (each.idRestaurant > 0 && std::ranges::find(map, each.idRestaurant, &ItemMapConfigure::id_map) == map.end())
            fault(entry, "restaurant " + Number(each.idRestaurant) + " is not on the map");
    }
}

void CheckTerm(Tables tables, const std::string& term, const std::string& entry, const Fault& fault) {
    if (!term.empty() && !tables.texts.contains(term)) fault(entry, "there is no text for the term \"" + term + "\"");
}

void CheckBoosters(Tables tables, const Fault& fault) {
    const auto& boosters = tables.tableBooster.datas;
    if (boosters.size() != 6) fault("boosters", "there must be six");
    for (const BoosterItemCfg& booster : boosters) {
        if (booster.rewards != 3) fault(booster.name, "a pack must hold three");
        for (const std::string& term : {booster.name, booster.des}) CheckTerm(tables, term, booster.name, fault);
    }
}

/// The platform must know what is sold.
void CheckProduct(Tables tables, const std::string& id, const std::string& entry, const Fault& fault) {
    const auto& known = tables.tableStore.iapPackCfg;
    if (std::ranges::find(known, id, &IAPPack::id) == known.end())
        fault(entry, "table_store.json has no product \"" + id + "\"");
}

void CheckGems(Tables tables, const Fault& fault) {
    for (const IAPItemCfg& pack : tables.tableIAP.datas) {
        CheckProduct(tables, pack.productId, pack.name, fault);
        CheckTerm(tables, pack.name, pack.name, fault);
        if (!BeginsWith(pack.rewards, REWARD_TYPE::GEM))
            fault(pack.name, "the rewards must begin with gems");
        else if (pack.oldGemValue <= 0 || pack.rewards.config[0].quantity <= pack.oldGemValue)
            fault(pack.name, "there must be more gems than oldGemValue, and that must be above 0");
    }
}

void CheckBundles(Tables tables, const Fault& fault) {
    for (const BundleItemCfg& bundle : tables.tableBundle.datas) {
        CheckTerm(tables, bundle.name, bundle.name, fault);
        const std::size_t needed = bundle.type == BUNDLE_TYPE::BUNDLE_SMALL ? 2 : 1;
        if (bundle.dataCfg.size() < needed) fault(bundle.name, "it must have " + Number(needed) + " products");
        for (const IAPItemCfg& product : bundle.dataCfg) CheckProduct(tables, product.productId, bundle.name, fault);
    }
}

void CheckStarterPacks(Tables tables, const Fault& fault) {
    for (const StarterPackItemCfg& pack : tables.tableStarterPack.listCfg) {
        const std::string entry = "pack " + Number(pack.id);
        CheckProduct(tables, pack.productId, entry, fault);
        CheckTerm(tables, pack.name, entry, fault);
        if (pack.type != StarterPackType::Failure) continue;
        // Whatever the level was lost by, one of them would have helped.
        using enum REWARD_TYPE;
        for (const REWARD_TYPE type : {GEM, MONEY_MAKER, TELFON, FLASH_FRY, HAPPY_HOUR, GROCERIES})
            if (std::ranges::find(pack.rewards.config, type, &GameRewardItem::type) == pack.rewards.config.end())
                fault(entry, std::string(engine::NameOf(type)) + " is missing");
    }
}

void CheckStore(Tables tables, const Fault& fault) {
    const HeartCfg& hearts = tables.tableStore.heartCfg;
    if (hearts.durationRestore <= 0 || hearts.limitInfinity <= 0)
        fault("heartCfg", "durationRestore and limitInfinity must be above 0");
}

void CheckTours(Tables tables, const Fault& fault) {
    // These may come while a level is chosen, but point at the map.
    const std::set<std::string> onMap{"tut_lose_heart", "buy_double_coin", "buy_teflon", "buy_flashfry", "unlock_rest"};
    for (const TutorialModel& tour : tables.tableTutorialMap.datas) {
        if (onMap.contains(tour.key_tut) && tour.location != LocationTutorial::Map)
            fault(tour.key_tut, "its location must be Map");
        for (const StepTutorialModel& step : tour.list_step) CheckTerm(tables, step.key_multi, tour.key_tut, fault);
    }
}

struct TableCheck {
    std::vector<std::string_view> tables;  ///< the first one has the faults
    void (*check)(Tables tables, const Fault& fault);
};

const TableCheck checks[]{
    {{"table_map"}, CheckMap},
    {{"table_lucky_box"}, CheckLuckyBox},
    {{"table_store_common"}, CheckStoreGift},
    {{"table_global"}, CheckGlobal},
    {{"table_happiness"}, CheckHappiness},
    {{"table_daily_bonus"}, CheckDailyBonus},
    {{"table_user_avatar"}, CheckAvatars},
    {{"table_daily_task"}, CheckDailyTasks},
    {{"table_achievement", "table_map"}, CheckAchievements},
    {{"table_booster", "texts"}, CheckBoosters},
    {{"table_iap", "table_store", "texts"}, CheckGems},
    {{"table_bundle", "table_store", "texts"}, CheckBundles},
    {{"table_starter_pack", "table_store", "texts"}, CheckStarterPacks},
    {{"table_store"}, CheckStore},
    {{"table_tutorial_map", "texts"}, CheckTours},
};

}  // namespace

void CheckTables(const Sources& sources, Faults& faults) {
    Design tables;
    std::set<std::string_view> known;
    const auto read = [&](std::string_view name, const std::string& file, const auto& take) {
        const auto source = sources.find(file);
        if (source == sources.end() || known.contains(name)) return;
        try {
            take(engine::ParseJson(source->second));
            known.insert(name);
        } catch (const engine::Error&) {
            // It was reported when the source was read for its own sake.
        }
    };
    read("texts", "texts/en.json", [&](const auto& text) { engine::FromJson(text, tables.texts); });
    for (const TableCheck& check : checks)
        for (const std::string_view name : check.tables)
            read(name, "tables/" + std::string(name) + ".json",
                 [&](const auto& text) { ConfigFile::Named(name).read(text, tables, engine::Strict); });
    for (const TableCheck& check : checks) {
        if (!std::ranges::all_of(check.tables, [&](std::string_view name) { return known.contains(name); })) continue;
        const std::string file = "tables/" + std::string(check.tables[0]) + ".json";
        check.check(tables, [&](const std::string& entry, const std::string& what) { faults.Add(file, entry, what); });
    }
}

}  // namespace packer
