/*
 * Packs what no single restaurant owns: the general settings, the general lessons, lists of
 * customers and the build information. The first three go through AddSharedFile, which stamps them
 * with the release from "versions.json" and enciphers them. The build information is added as
 * plain text instead and names a version for each restaurant pack. Faults in the settings are
 * reported, but packing goes on after them.
 */
#include "packer/restaurants/SharedFiles.h"

#include "framework/core/BuildInfo.h"
#include "packer/Pack.h"
#include "packer/PackVersions.h"
#include "packer/restaurants/LessonCheck.h"
#include "packer/restaurants/Restaurant.h"
#include "packer/Source.h"
#include "packer/tables/TableSource.h"
#include "simulation/restaurant/GameplayConfigs.h"
#include "simulation/restaurant/MorvikUtilities.h"
#include "simulation/restaurant/ResourceFilesData.h"

namespace packer {

using engine::ToJson;

template <class Record>
static void AddSharedFile(const Source& source, const std::string& path, Record record, Pack& out) {
    // Set without asking whether the field exists, so a record that has none doesn't compile here.
    record.fileVersion = Versions::Read(source).Stamp();
    AddEnciphered("RuntimeData/Downloaded/" + path, ToJson(record), out);
}

/// There is no value that stands for these.
static void CheckWholeConfigs(const Configs& configs, const Source& source) {
    // A failed expectation is reported without leaving the function, so one run lists all wrong
    // entries.
    const auto expect = [&](bool isRight, const char* entry, const char* what) {
        if (!isRight) source.Fault(entry, what);
    };
    expect(!configs.DefaultSpecificScreenScaleData.empty(), "_DefaultSpecificScreenScaleData", "it is missing");
    const auto expectColor = [&](const char* entry, const ColorAsString& color) {
        // Only the success of the parsing counts; the colour itself is dropped and the text is
        // what gets packed.
        engine::Color any;
        expect(engine::Color::Parse(color.code, any), entry, "a colour like \"#FFC107\" is expected");
    };
    expectColor("_OrderPanelTimeBar_IdleColor", configs.OrderPanelTimeBar_IdleColor);
    expectColor("_OrderPanelTimeBar_RushHourBoostColor", configs.OrderPanelTimeBar_RushHourBoostColor);
    expectColor("_OrderPanelTimeBar_Sad", configs.OrderPanelTimeBar_Sad.value_2);
    expectColor("_OrderPanelTimeBar_Angry", configs.OrderPanelTimeBar_Angry.value_2);
    for (const FoodTimerColor& clock : configs.FoodTimerType)
        for (const ColorAsString& color : {clock.background, clock.fill}) expectColor("_FoodTimerType", color);
    expect(configs.TipBonuses.size() == 3, "_TipBonuses", "there must be three, for each mood");
    expect(!configs.RewardCombos.empty(), "_RewardCombos", "there must be one or more");
    expect(configs.FoodTimerType.size() == 3, "_FoodTimerType", "there must be three clocks");
    expect(configs.HeartsWhenQuitGameplay == 1, "_HeartsWhenQuitGameplay", "it must be 1, as much as is taken");
    expect(configs.DefaultCustomerMoveTime > 0, "_DefaultCustomerMoveTime", "it must be above 0");
    // As JSON the states can be walked by name. The animation given for each must exist in the
    // skeleton that customers use, and the fault names the state that lacks it.
    const engine::JsonValue rig = source.Json("skeletons/customer.json"),
                            states = ToJsonValue(configs.DefaultCustomerAnimationState);
    for (const auto& [state, animation] : states.Members())
        if (!rig["animations"][animation.Text()])
            source.Fault("_DefaultCustomerAnimationState",
                         state + ": customers have no animation \"" + animation.Text() + "\"");
    // The three lists share one entry name, so a fault doesn't tell which of them is empty.
    for (const auto* prices :
         {&configs.GemsToContinueWhenNMT, &configs.GemsToContinueWhenNMC, &configs.GemsToContinueWhenNSC})
        expect(!prices->empty(), "_GemsToContinue", "each way to go on needs a price");
}

void PackWholeConfigs(const Source& source, Pack& out) {
    auto configs = engine::FromJson<Configs>(source.Json(), engine::Strict);
    CheckWholeConfigs(configs, source);
    const engine::JsonValue customers = source.Json("customers.json");
    // Done after reading the settings and before packing them, because the names of the customers
    // come from their own source. Each name goes into exactly one of the two lists, in the order
    // of that source.
    for (const auto& [name, row] : customers.Members()) (row["male"] ? configs.males : configs.females).push_back(name);
    AddSharedFile(source, std::string("General/") + MorvikUtilities::WHOLE_CONFIGS_FILENAME, configs, out);
}

void PackGeneralLessons(const Source& source, Pack& out) {
    const TutorialData lessons = ReadLessons(source.Json());
    // No restaurant belongs to these lessons, hence the null pointer.
    CheckLessons(lessons, nullptr, source);
    AddSharedFile(source, "General/Tutorials", lessons, out);
}

void AddCustomersList(const Source& source, const std::vector<std::string>& names, Pack& out) {
    ResourceFilesDataList list;
    // Only the name is filled in; the other fields keep their defaults.
    for (const std::string& name : names) list.items.emplace_back().uniqueItemName = name;
    AddSharedFile(source, "Customer/" + std::string(MorvikUtilities::GAME_CUSTOMERS_RESOURCE_FILES_DATAS_FILENAME),
                  list, out);
}

// Reading is the whole check. The result is dropped and nothing is added to the pack.
void CheckVersions(const Source& source, Pack&) { Versions::Read(source); }

void AddBuildInfo(const Sources& sources, const std::vector<PackVersion>& packs, Pack& out) {
    const auto source = sources.find("versions.json");
    // Without a source for the versions no build information is added, and nothing is reported.
    if (source == sources.end()) return;
    const auto release = engine::FromJson<Versions>(source->second);
    BuildInfo::Record record{release.date, release.Stamp(), ""};
    // One line for each pack, with a line break only between them. With date D and release number
    // 7, a pack that comes with the game and another of version 3 give "Dv7" and "Dv3": the former
    // follows the release, the latter keeps its own number.
    for (const PackVersion& pack : packs)
        record.versionsRests += (record.versionsRests.empty() ? "" : "\n") +
                                release.Stamp(ComesWithGame(pack.restaurant) ? release.number : pack.version);
    const std::string path = "Gameplay/BuildInfo";
    out.Add(path, "text", path + ".json", ToJson(record));
}

}  // namespace packer
