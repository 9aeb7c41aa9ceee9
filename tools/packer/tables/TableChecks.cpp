/*
 * Checks the design tables for what the game relies on: counts, ranges, ids that refer to other
 * tables, and the texts and pictures that rows name. CheckTables builds one Design from the
 * sources and goes through the array of checks, running a function when the design knows all the
 * tables listed with it. Each run gets a Report for the first of those tables, through which the
 * function files its faults. The functions only read the design and share nothing else, so their
 * order affects just the order of the faults. CheckCodeNames comes last.
 */
#include "packer/tables/TableChecks.h"

#include <algorithm>
#include <set>

#include "engine/base/EnumNames.h"
#include "liveops/daily_tasks/DailyTaskCounters.h"
#include "packer/tables/CodeNames.h"
#include "packer/tables/Design.h"

namespace packer {

namespace {

using Tables = const Design&;

/// The atlases whose pictures tables name
constexpr const char *common = "commonAtlas", *store = "storeAtlas", *event = "iconEvent";

std::string Number(auto number) { return std::to_string(number); }

void CheckMap(Tables tables, const Report& report) {
    const auto& restaurants = tables.tableMap.listItemMap;
    if (restaurants.size() < 3) report("restaurants", "there must be three or more");
    if (!restaurants.empty() && restaurants[0].id_map != 1) report("restaurants", "the first one has the id 1");
    std::set<int> ids;
    for (const ItemMapConfigure& restaurant : restaurants) {
        const std::string entry = "restaurant " + Number(restaurant.id_map);
        if (!ids.insert(restaurant.id_map).second) report(entry, "it is there twice");
        if (restaurant.require_key <= 0) report(entry, "require_key must be above 0");
        // New for each restaurant, so its first gate is compared with a default LevelStage and not
        // with the last gate of the restaurant before.
        LevelStage before;
        for (const LevelStage& gate : restaurant.unlock_data) {
            // Level and keys must both rise. After a gate at level 10 for 5 keys, one at level 20
            // for 5 keys is a fault, and so is one at level 10 for 8.
            if (gate.level <= before.level || gate.num_key <= before.num_key)
                report(entry, "the gate at level " + Number(gate.level) +
                                  " must come later and cost more than the one before");
            before = gate;
        }
        // Here before is the last gate, or still the default when there are none. With num_level
        // 40 and require_key 30, only a last gate at level 40 for 30 keys passes, so the
        // restaurant's totals and its gates have to be changed together.
        if (before.level != restaurant.num_level || before.num_key != restaurant.require_key)
            report(entry, "the last gate must be at level " + Number(restaurant.num_level) + " and ask for " +
                              Number(restaurant.require_key) + " keys");
    }
}

/// One of them is drawn.
void CheckDraw(const GameRewards& rewards, const std::string& entry, const Report& report) {
    // The sum must be exactly 100, so a weight is a chance in percent: 50, 30 and 20 pass, 50 and
    // 30 don't. An empty list adds up to 0 and is a fault, too.
    int weight = 0;
    for (const GameRewardItem& reward : rewards.config) weight += reward.weight;
    if (weight != 100) report(entry, "the weights add up to " + Number(weight) + " instead of 100");
}

void CheckLuckyBox(Tables tables, const Report& report) { CheckDraw(tables.tableLucky.rewards, "rewards", report); }
void CheckStoreGift(Tables tables, const Report& report) {
    CheckDraw(tables.tableStoreCommon.dailyGiftRewards, "dailyGiftRewards", report);
}

// False for an empty list, so after a true result config[0] can be read.
bool BeginsWith(const GameRewards& rewards, REWARD_TYPE type) {
    return !rewards.config.empty() && rewards.config[0].type == type;
}

void CheckGlobal(Tables tables, const Report& report) {
    const TableGlobal& table = tables.tableGlobal;
    CheckDraw(table.reward_unlock_level, "reward_unlock_level", report);
    const auto& login = table.reward_tut_login;
    // The size is tested first because config[1] is read after it. Further rewards may follow
    // these two.
    if (login.config.size() < 2 || !BeginsWith(login, REWARD_TYPE::COIN) ||
        login.config[1].type != REWARD_TYPE::HAPPY_HOUR)
        report("reward_tut_login", "it must be coins, then a happy hour");
    if (std::ranges::find(table.reward_tut_rate.config, REWARD_TYPE::GEM, &GameRewardItem::type) ==
        table.reward_tut_rate.config.end())
        report("reward_tut_rate", "there must be gems");
    if (table.countLvRate.empty()) report("countLvRate", "nobody would be asked for a rating");
}

void CheckHappiness(Tables tables, const Report& report) {
    const auto& tasks = tables.tableHappiness.datas;
    // The rows are split by this count. Five tasks with one special leave four normal ones and
    // pass; five with two special ones leave three and fail. More normal ones are allowed.
    const auto special = std::ranges::count(tasks, HappinessType::Special, &HappinessData::type);
    if (std::ssize(tasks) - special < 4 || special != 1)
        report("tasks", "there must be four normal ones and a special one");
    for (const HappinessData& task : tasks) {
        const std::string entry = "task " + Number(task.id);
        // The text is found by id: task 3 needs Happiness/content_3, so a new row needs a new
        // term.
        report.Term(entry, "Happiness/content_" + Number(task.id));
        if (!BeginsWith(task.rewards, REWARD_TYPE::GEM)) report(entry, "its rewards must begin with gems");
    }
}

void CheckDailyBonus(Tables tables, const Report& report) {
    if (tables.tableDailyBonus.datas.size() != 7) report("days", "there must be seven");
    for (const DailyBonusData& day : tables.tableDailyBonus.datas)
        report.Picture("day " + Number(day.day), common, day.img);
}

void CheckAvatars(Tables tables, const Report& report) {
    for (const int id : {1, -1, -2})
        if (!tables.tableUserAvatar.GetUserAvatarData(id)) report("avatar " + Number(id), "it is missing");
    for (const UserAvatarData& avatar : tables.tableUserAvatar.config)
        report.Picture("avatar " + Number(avatar.id), "userAvatarAtlas", avatar.icon);
}

void CheckTeamAvatars(Tables tables, const Report& report) {
    for (const SocialAvatarData& avatar : tables.tableSocialAvatar.config)
        report.Picture("avatar " + Number(avatar.id), "socialAvatarAtlas", avatar.icon);
}

/// Only the first task of a counter moves on a day, so those of easier kinds exclude the others.
void CheckCounters(const std::vector<DailyModel>& tasks, const Report& report) {
    // Looks at each ordered pair of tasks. Only a pair from an easier kind to a harder one counts,
    // which leaves out a task with itself and two of the same kind. If a counter has the tasks 4
    // (easier) and 9, task 4 must name 9 in excludeItem, but 9 needn't name 4. Two tasks that
    // share two counters are reported once for each.
    for (const DailyTaskCounter& counter : DailyTaskCounters)
        for (const DailyModel& task : tasks)
            for (const DailyModel& other : tasks) {
                const auto counts = [&](int id) { return std::ranges::count(counter.tasks, id) > 0; };
                if (task.levelType < other.levelType && counts(task.idDaily) && counts(other.idDaily) &&
                    std::ranges::count(task.excludeItem, other.idDaily) == 0)
                    report("task " + Number(task.idDaily),
                           "excludeItem must name " + Number(other.idDaily) + ", which counts the same");
            }
}

void CheckDailyTasks(Tables tables, const Report& report) {
    // The kinds that have a task in restaurant 1 at unlockLevel 0, gathered in the loop and
    // compared with the names of the enum after it.
    std::set<LevelType> open;
    for (const DailyModel& task : tables.tableDailyTask.listModel) {
        const std::string entry = "task " + Number(task.idDaily);
        if (task.id_rest == 1 && task.unlockLevel == 0) open.insert(task.levelType);
        report.Term(entry, "DailyTask/title_" + Number(task.idDaily), {"GOAL"});
        if (task.rewards.empty()) report(entry, "there are no rewards");
        // Each set counts on its own: 1 or 2 rewards pass, 0 or 3 don't. A task without sets is
        // caught by the line above, as this loop has nothing to go through then.
        for (const GameRewards& set : task.rewards)
            if (set.config.empty() || set.config.size() > 2) report(entry, "a set of rewards has one or two of them");
    }
    // Can only be told once all tasks are seen. The entry is the name of the kind, because there
    // is no row to blame.
    for (const auto& [type, name] : engine::EnumNames<LevelType>())
        if (!open.contains(type)) report(std::string(name), "one task of each kind must be open from the start");
    CheckCounters(tables.tableDailyTask.listModel, report);
}

void CheckAchievements(Tables tables, const Report& report) {
    constexpr std::size_t stars = 3;  // have pictures
    const auto& all = tables.tableAchievement.datasFull;
    // The row must exist and not be hidden; the end is tested first because found->hide can't be
    // read there.
    for (const int id : {10, 11, 17}) {
        const auto found = std::ranges::find(all, id, &AchievementModel::idAchi);
        if (found == all.end() || found->hide) report("achievement " + Number(id), "it must be shown");
    }
    for (const AchievementModel& each : all) {
        const std::string entry = "achievement " + Number(each.idAchi);
        report.Term(entry, "Achievement/title_" + Number(each.idAchi));
        report.Term(entry, "Achievement/content_" + Number(each.idAchi), {"GOAL"});
        // Empty is tested first because the minimum of an empty range is undefined. One target of
        // 0 among others is enough for a fault.
        if (each.goal.empty() || std::ranges::min(each.goal) <= 0) report(entry, "all targets must be above 0");
        if (each.goal.size() != each.rewards.size()) report(entry, "there must be as many targets as rewards");
        if (each.goal.size() > stars) report(entry, "there are pictures for " + Number(stars) + " stars only");
        const auto& map = tables.tableMap.listItemMap;
        // An idRestaurant of 0 or less isn't looked up. This is what the check needs table_map
        // for.
        if (each.idRestaurant > 0 && std::ranges::find(map, each.idRestaurant, &ItemMapConfigure::id_map) == map.end())
            report(entry, "restaurant " + Number(each.idRestaurant) + " is not on the map");
    }
}

void CheckBoosters(Tables tables, const Report& report) {
    const auto& boosters = tables.tableBooster.datas;
    if (boosters.size() != 6) report("boosters", "there must be six");
    for (const BoosterItemCfg& booster : boosters) {
        if (booster.rewards != 3) report(booster.name, "a pack must hold three");
        report.Term(booster.name, booster.name);
        report.Term(booster.name, booster.des, {"TIME"});
        report.Picture(booster.name, common, booster.img);
    }
}

/// The platform must know what is sold.
void CheckProduct(Tables tables, const std::string& id, const std::string& entry, const Report& report) {
    std::vector<std::string> known;
    for (const IAPPack& product : tables.tableStore.iapPackCfg) known.push_back(product.id);
    report.OneOf(entry, known, id, "product in table_store.json called");
}

void CheckGems(Tables tables, const Report& report) {
    for (const IAPItemCfg& pack : tables.tableIAP.datas) {
        CheckProduct(tables, pack.productId, pack.name, report);
        report.Term(pack.name, pack.name);
        report.Picture(pack.name, store, pack.img);
        // The gems are read from the first reward, so that must be tested before. With an
        // oldGemValue of 100, 120 gems pass and 100 don't.
        if (!BeginsWith(pack.rewards, REWARD_TYPE::GEM))
            report(pack.name, "the rewards must begin with gems");
        else if (pack.oldGemValue <= 0 || pack.rewards.config[0].quantity <= pack.oldGemValue)
            report(pack.name, "there must be more gems than oldGemValue, and that must be above 0");
    }
}

void CheckBundles(Tables tables, const Report& report) {
    for (const BundleItemCfg& bundle : tables.tableBundle.datas) {
        report.Term(bundle.name, bundle.name);
        // Where the icon is looked for depends on the type, but the products' pictures below are
        // looked for in the store's atlas whatever the type.
        report.Picture(bundle.name, bundle.type == BUNDLE_TYPE::BUNDLE_SPECIAL ? common : store, bundle.imgIcon);
        const std::size_t needed = bundle.type == BUNDLE_TYPE::BUNDLE_SMALL ? 2 : 1;
        if (bundle.dataCfg.size() < needed) report(bundle.name, "it must have " + Number(needed) + " products");
        for (const IAPItemCfg& product : bundle.dataCfg) {
            CheckProduct(tables, product.productId, bundle.name, report);
            report.Picture(bundle.name, store, product.img);
        }
    }
}

void CheckStarterPacks(Tables tables, const Report& report) {
    for (const StarterPackItemCfg& pack : tables.tableStarterPack.listCfg) {
        const std::string entry = "pack " + Number(pack.id);
        CheckProduct(tables, pack.productId, entry, report);
        report.Term(entry, pack.name);
        for (const std::string& picture : {pack.resIcon, pack.dishIcon}) report.Picture(entry, store, picture);
        if (pack.type != StarterPackType::Failure) continue;
        // Whatever the level was lost by, one of them would have helped.
        using enum REWARD_TYPE;
        for (const REWARD_TYPE type : {GEM, MONEY_MAKER, TELFON, FLASH_FRY, HAPPY_HOUR, GROCERIES})
            if (std::ranges::find(pack.rewards.config, type, &GameRewardItem::type) == pack.rewards.config.end())
                report(entry, std::string(engine::NameOf(type)) + " is missing");
    }
}

void CheckStore(Tables tables, const Report& report) {
    const HeartCfg& hearts = tables.tableStore.heartCfg;
    if (hearts.durationRestore <= 0 || hearts.limitInfinity <= 0)
        report("heartCfg", "durationRestore and limitInfinity must be above 0");
}

void CheckTours(Tables tables, const Report& report) {
    // These may come while a level is chosen, but point at the map.
    for (const std::string key : {"tut_lose_heart", "buy_double_coin", "buy_teflon", "buy_flashfry", "unlock_rest"}) {
        const auto tour = std::ranges::find(tables.tableTutorialMap.datas, key, &TutorialModel::key_tut);
        // A missing tour and one at another location get the same message; the end is tested
        // first, as it has no location.
        if (tour == tables.tableTutorialMap.datas.end() || tour->location != LocationTutorial::Map)
            report(key, "it must be there, at the location Map");
    }
    for (const TutorialModel& tour : tables.tableTutorialMap.datas)
        for (const StepTutorialModel& step : tour.list_step) report.Term(tour.key_tut, step.key_multi);
}

void CheckTrophies(Tables tables, const Report& report) {
    for (const ModelTrophy& trophy : tables.tableTrophy.datas) {
        const std::string entry = "trophy " + Number(trophy.id);
        report.Term(entry, "Event/trophy_info_" + Number(trophy.id));
        for (const std::string& picture : {trophy.name_cup, trophy.name_shadow, trophy.name_bg})
            report.Picture(entry, event, picture);
    }
}

void CheckNews(Tables tables, const Report& report) {
    const TableWhatNew& news = tables.tableWhatNew;
    // The first pair spells out its type and the second takes it over, so both models must have
    // the same type.
    for (const auto& [entry, text] :
         {std::pair{"what_new", news.modelWhatNew}, {"coming_soon", news.modelComingSoon}}) {
        // Either model may be absent, and then has nothing to check.
        if (!text) continue;
        for (const std::string& term : {text->title, text->content, text->txt_button}) report.Term(entry, term);
        report.Picture(entry, event, text->img_name);
    }
}

void CheckLanguages(Tables tables, const Report& report) {
    for (const LanguageData& language : tables.tableLanguage.datas) {
        report.Term(language.name, language.display);
        if (!language.icon.empty()) report.Picture(language.name, "countryAtlas", language.icon);
        // The name is also the file name: a language called en needs texts/en.json among the
        // sources.
        if (!tables.sources.contains("texts/" + language.name + ".json")) report(language.name, "it has no texts");
    }
}

struct TableCheck {
    // Must not be empty: CheckTables reads tables[0], and all_of is true for an empty list.
    std::vector<std::string_view> tables;  ///< the first one has the faults
    void (*check)(Tables tables, const Report& report);
};

// A function must be listed with all the tables that it reads. CheckAchievements looks restaurants
// up on the map, so without table_map in its entry it would also run on a design that lacks the
// map and report restaurants that may be fine.
const TableCheck checks[]{
    {{"table_map"}, CheckMap},
    {{"table_lucky_box"}, CheckLuckyBox},
    {{"table_store_common"}, CheckStoreGift},
    {{"table_global"}, CheckGlobal},
    {{"table_happiness"}, CheckHappiness},
    {{"table_daily_bonus"}, CheckDailyBonus},
    {{"table_user_avatar"}, CheckAvatars},
    {{"table_social_avatar"}, CheckTeamAvatars},
    {{"table_daily_task"}, CheckDailyTasks},
    {{"table_achievement", "table_map"}, CheckAchievements},
    {{"table_booster"}, CheckBoosters},
    {{"table_iap", "table_store"}, CheckGems},
    {{"table_bundle", "table_store"}, CheckBundles},
    {{"table_starter_pack", "table_store"}, CheckStarterPacks},
    {{"table_store"}, CheckStore},
    {{"table_trophy"}, CheckTrophies},
    {{"table_what_new"}, CheckNews},
    {{"table_language"}, CheckLanguages},
    {{"table_tutorial_map"}, CheckTours},
};

}  // namespace

void CheckTables(const Sources& sources, Faults& faults) {
    const Design design(sources);
    // A check is left out when one of its tables isn't known, so a missing table doesn't cause
    // faults in others.
    for (const TableCheck& check : checks)
        if (std::ranges::all_of(check.tables, [&](std::string_view name) { return design.known.contains(name); }))
            check.check(design, Report(design, check.tables[0], faults));
    // Stands outside the array because CheckCodeNames takes the faults themselves and not a Report
    // for one table.
    if (design.known.contains("table_map")) CheckCodeNames(design, faults);
}

}  // namespace packer
