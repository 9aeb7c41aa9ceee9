/*
 * Runs all checks of the design tables. CheckDesign reads the sources into one Design, compares
 * the translations, then goes through the lists of checks, and last come the names in the code and
 * the server. CheckDraw and BeginsWith are helpers that the checks of other tables use too.
 */
#include "packer/tables/DesignCheck.h"

#include <algorithm>

#include "packer/tables/CodeNames.h"
#include "packer/tables/ServerCheck.h"
#include "packer/tables/TableCheck.h"

namespace packer {

// Weights are percentages: 50, 30 and 20 pass, while 50 and 40 are reported as 90. An empty draw
// adds up to 0 and is reported as well.
void CheckDraw(const GameRewards& rewards, const std::string& entry, const Report& report) {
    int weight = 0;
    for (const GameRewardItem& reward : rewards.config) weight += reward.weight;
    if (weight != 100) report(entry, "the weights add up to " + Number(weight) + " instead of 100");
}

bool BeginsWith(const GameRewards& rewards, REWARD_TYPE type) {
    return !rewards.config.empty() && rewards.config[0].type == type;
}

static void CheckGlobal(Tables tables, const Report& report) {
    const TableGlobal& table = tables.tableGlobal;
    CheckDraw(table.reward_unlock_level, "reward_unlock_level", report);
    const auto& login = table.reward_tut_login;
    // The size is tested first, so that config[1] exists when it is read.
    if (login.config.size() < 2 || !BeginsWith(login, REWARD_TYPE::COIN) ||
        login.config[1].type != REWARD_TYPE::HAPPY_HOUR)
        report("reward_tut_login", "it must be coins, then a happy hour");
    if (std::ranges::find(table.reward_tut_rate.config, REWARD_TYPE::GEM, &GameRewardItem::type) ==
        table.reward_tut_rate.config.end())
        report("reward_tut_rate", "there must be gems");
    if (table.countLvRate.empty()) report("countLvRate", "nobody would be asked for a rating");
}

static std::vector<TableCheck> GlobalChecks() { return {{{"table_global"}, CheckGlobal}}; }

/// Whatever can't be read was reported before.
static void CheckTranslations(const Design& design, Faults& faults) {
    for (const auto& [file, text] : design.sources)
        if (design.texts && file.starts_with("texts/") && file != "texts/en.json") {
            // The try is inside the loop, so a broken translation doesn't keep the others from
            // being checked.
            try {
                design.texts->CheckTranslation(engine::ParseJson(text), file, faults);
            } catch (const engine::Error&) {
            }
        }
}

void CheckDesign(const Sources& sources, Faults& faults) {
    const Design design(sources);
    CheckTranslations(design, faults);
    // A check runs only if all its tables were read. Its faults are filed under tables[0], so each
    // must name at least one table, with the one it is about first.
    for (const auto& checks : {GlobalChecks(), ContentChecks(), GoalChecks(), SocialChecks(), StoreChecks()})
        for (const TableCheck& check : checks)
            if (std::ranges::all_of(check.tables, [&](std::string_view name) { return design.known.contains(name); }))
                check.check(design, Report(design, check.tables[0], faults));
    // The restaurants that these names are built from come from table_map.
    if (design.known.contains("table_map")) CheckCodeNames(design, faults);
    if (sources.contains("server/settings.json")) CheckServer(design, faults);
}

}  // namespace packer
