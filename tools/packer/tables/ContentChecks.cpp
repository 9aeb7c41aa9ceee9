/*
 * Checks the tables for the map, the news, the languages and the tours of the map. ContentChecks
 * pairs each function with the table it needs, and CheckDesign calls it only if that table could
 * be read. The functions share no state: each goes through its rows and reports under a name for
 * the row, so one run shows all faults instead of stopping at the first.
 */
#include <algorithm>

#include "packer/tables/TableCheck.h"

namespace packer {

namespace {

void CheckMap(Tables tables, const Report& report) {
    const auto& restaurants = tables.tableMap.listItemMap;
    if (restaurants.size() < 3) report("restaurants", "there must be three or more");
    // The test for an empty list protects restaurants[0], as too few restaurants are reported
    // without returning.
    if (!restaurants.empty() && restaurants[0].id_map != 1) report("restaurants", "the first one has the id 1");
    ExpectOneOfEach(restaurants, &ItemMapConfigure::id_map, "restaurant", report);
    for (const ItemMapConfigure& restaurant : restaurants) {
        const std::string entry = "restaurant " + Number(restaurant.id_map);
        report.Term(entry, "REST_NAME_" + Number(restaurant.id_map));
        if (restaurant.require_key <= 0) report(entry, "require_key must be above 0");
        // The first gate is compared with a default LevelStage, and so is the total below if there
        // are no gates.
        LevelStage before;
        for (const LevelStage& gate : restaurant.unlock_data) {
            // Both numbers must rise strictly. After a gate at level 5 for 3 keys, one at level 10
            // for 3 keys is reported, as 3 <= 3.
            if (gate.level <= before.level || gate.num_key <= before.num_key)
                report(entry, "the gate at level " + Number(gate.level) +
                                  " must come later and cost more than the one before");
            before = gate;
        }
        // Here before holds the last gate. With num_level 10 and require_key 8 it must be at level
        // 10 and ask for 8 keys.
        if (before.level != restaurant.num_level || before.num_key != restaurant.require_key)
            report(entry, "the last gate must be at level " + Number(restaurant.num_level) + " and ask for " +
                              Number(restaurant.require_key) + " keys");
    }
}

void CheckNews(Tables tables, const Report& report) {
    const TableWhatNew& news = tables.tableWhatNew;
    for (const auto& [entry, text] :
         {std::pair{"what_new", news.modelWhatNew}, {"coming_soon", news.modelComingSoon}}) {
        // Either message may be absent, and then nothing is expected of it.
        if (!text) continue;
        for (const std::string& term : {text->title, text->content, text->txt_button}) report.Term(entry, term);
        report.Picture(entry, event, text->img_name);
    }
}

void CheckLanguages(Tables tables, const Report& report) {
    for (const LanguageData& language : tables.tableLanguage.datas) {
        report.Term(language.name, language.display);
        if (!language.icon.empty()) report.Picture(language.name, "countryAtlas", language.icon);
        // The name of a language is also its file name: "en" needs texts/en.json.
        if (!tables.sources.contains("texts/" + language.name + ".json")) report(language.name, "it has no texts");
    }
}

void CheckTours(Tables tables, const Report& report) {
    // These may come while a level is chosen, but point at the map.
    for (const std::string key : {"tut_lose_heart", "buy_double_coin", "buy_teflon", "buy_flashfry", "unlock_rest"}) {
        // Finds the first tour with the key, so a second one with the same key is not looked at
        // here.
        const auto tour = std::ranges::find(tables.tableTutorialMap.datas, key, &TutorialModel::key_tut);
        if (tour == tables.tableTutorialMap.datas.end() || tour->location != LocationTutorial::Map)
            report(key, "it must be there, at the location Map");
    }
    for (const TutorialModel& tour : tables.tableTutorialMap.datas)
        for (const StepTutorialModel& step : tour.list_step) report.Term(tour.key_tut, step.key_multi);
}

}  // namespace

std::vector<TableCheck> ContentChecks() {
    return {
        {{"table_map"}, CheckMap},
        {{"table_what_new"}, CheckNews},
        {{"table_language"}, CheckLanguages},
        {{"table_tutorial_map"}, CheckTours},
    };
}

}  // namespace packer
