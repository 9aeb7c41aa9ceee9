/*
 * Pairs the name of each design file with one function that reads its table from JSON and one that
 * writes it back. The member pointers are template arguments, so the lambdas capture nothing and
 * can become the plain function pointers of ConfigFile. A caller picks an entry through All or
 * Named, and its read fills a new table before moving it into ConfigTables.
 */
#include "data/tables/ConfigFile.h"

#include "data/tables/ConfigTables.h"
#include "engine/base/Nearest.h"

namespace {

// The choice has to be made at compile time, since a null Field can't be applied to a table. The
// result keeps the constness of the argument, so the same helper serves read, which fills a table,
// and write, which gets a const one.
template <auto Field>
auto& Contents(auto& table) {
    if constexpr (std::is_null_pointer_v<decltype(Field)>)
        return table;
    else
        return table.*Field;
}

/// The file holds the fields of the table or, when one is named here, only what that one holds.
template <auto Table, auto Field = nullptr>
constexpr ConfigFile File(std::string_view name) {
    return {.name = name,
            .read =
                [](const JsonValue& from, ConfigTables& to, JsonReading how) {
                    // Parsing goes into a local table, so an exception on the way leaves the old
                    // one untouched.
                    std::decay_t<decltype(to.*Table)> table;
                    FromJson(from, Contents<Field>(table), how);
                    // Only tables that have such a method get the call, as TableAchievement does,
                    // whose second list isn't read from the file. It must come before the move.
                    if constexpr (requires { table.Loaded(); }) table.Loaded();
                    to.*Table = std::move(table);
                },
            .write = [](const ConfigTables& from) { return ToJsonValue(Contents<Field>(from.*Table)); }};
}

using T = ConfigTables;
// All hands the entries out in this order. A file's name need not match its member:
// "table_lucky_box" fills tableLucky.
constexpr ConfigFile files[]{
    File<&T::tableMap, &TableMap::listItemMap>("table_map"),
    File<&T::tableBundleGameplay, &TableBundleGamePlay::data>("table_bundle_gameplay"),
    File<&T::tableAudio, &TableAudio::data>("table_audio"),
    File<&T::tableBundleUI, &TableBundleUI::data>("table_bundle_ui"),
    File<&T::tableLollipop, &TableLollipop::data>("table_lollipop"),
    File<&T::tableStore>("table_store"),
    File<&T::tableDailyBonus, &TableDailyBonus::datas>("table_daily_bonus"),
    File<&T::tableHappiness, &TableHappiness::datas>("table_happiness"),
    File<&T::tableStarterPack>("table_starter_pack"),
    File<&T::tableBooster>("table_booster"),
    File<&T::tableBundle>("table_bundle"),
    File<&T::tableStoreCommon>("table_store_common"),
    File<&T::tableIAP>("table_iap"),
    File<&T::tableSocialAvatar, &TableSocialAvatar::config>("table_social_avatar"),
    File<&T::tableAchievement, &TableAchievement::datasFull>("table_achievement"),
    File<&T::tableDailyTask>("table_daily_task"),
    File<&T::tableTutorialMap, &TableTutorialMap::datas>("table_tutorial_map"),
    File<&T::tableUserAvatar, &TableUserAvatar::config>("table_user_avatar"),
    File<&T::tableSocial>("table_social"),
    File<&T::tableGlobal>("table_global"),
    File<&T::tableTrophy, &TableTrophy::datas>("table_trophy"),
    File<&T::tableLucky>("table_lucky_box"),
    File<&T::tableWhatNew>("table_what_new"),
    File<&T::tableLanguage>("table_language"),
};

}  // namespace

std::span<const ConfigFile> ConfigFile::All() { return files; }

const ConfigFile& ConfigFile::Named(std::string_view name) {
    // The names are gathered in the order of the entries, so the index that FindName returns fits
    // both lists.
    std::vector<std::string_view> names;
    for (const ConfigFile& file : files) names.push_back(file.name);
    return files[FindName(name, names)];
}
