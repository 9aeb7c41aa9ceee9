/*
 * Runs the real packer program on a copy of the game's sources and looks at what it says and
 * writes. One test breaks many files at once and expects every fault from a single run, with the
 * earlier content left untouched. The other makes proper changes and expects two build folders to
 * end up with the same downloads and pack versions. Both work through Replace, which edits a
 * source as plain text, and Build, which starts the program inside the copy. The copy belongs to
 * the fixture, so the real sources stay as they are.
 */
#include <gtest/gtest.h>

#include <cstdio>

#include "engine/storage/Files.h"
#include "packer/Content.h"
#include "packer/PackVersions.h"
#include "support/TestFolder.h"

namespace Files = engine::Files;
namespace fs = std::filesystem;

namespace {

/// The game's own sources, to be broken, beside what was made of them.
struct BrokenSources : testing::Test {
    TestFolder folder;
    // The link names the running test program itself, which is a Linux matter. The packer and the
    // finished content are looked for beside it, and the sources two folders above, so the test
    // doesn't depend on the folder it is started from.
    const fs::path programs = fs::read_symlink("/proc/self/exe").parent_path();

    BrokenSources() {
        Files::Copy(programs / "../../assets", folder / "assets");
        // With the earlier results and their stamp in place, the program starts from a finished
        // build and not from nothing. The first test needs that content to see that a refused run
        // leaves it alone.
        for (const char* made : {"content", "content.stamp", "packs"}) Files::Copy(programs / made, folder / made);
        // The modules are linked and not copied, so a test must not write below this folder.
        fs::create_directory_symlink(packer::FindModules(), folder / "node_modules");
        // A small translation with placeholders, so that the cases below can misspell one of them
        // and drop the other.
        Files::WriteText(folder / "assets/texts/fr.json",
                         R"({"GamePlay/LEVEL_FORMAT": "{[LEVEL]} - {[TIER]}", "DailyTask/title_2": "{[GOAL]} !"})");
    }

    // Changes the first place where the text occurs, in the file as earlier calls left it. The
    // file isn't parsed, so the result may be broken JSON or XML, which some cases want.
    void Replace(const std::string& file, const std::string& from, const std::string& to) {
        std::string text = Files::ReadText(folder / "assets" / file);
        const std::size_t at = text.find(from);
        // When a source has changed and the text is gone, this names the text. It ends this
        // function alone: the test goes on with the file unchanged.
        ASSERT_NE(at, text.npos) << from;
        Files::WriteText(folder / "assets" / file, text.replace(at, from.size(), to));
    }

    /// What the program says, and whether it ended well.
    std::pair<std::string, bool> Build(const std::string& to = "content") {
        // The program works on the folder it is started in, hence the cd. Its error output is
        // joined to the normal one, as popen passes on just the latter.
        const std::string command =
            "cd '" + folder.path.string() + "' && '" + (programs / "packer").string() + "' build --out " + to + " 2>&1";
        FILE* const output = popen(command.c_str(), "r");
        std::string said;
        // The output is read to its end before pclose, or the program could be cut off while still
        // writing. The letter is an int because EOF has to differ from every byte.
        for (int letter = fgetc(output); letter != EOF; letter = fgetc(output)) said += static_cast<char>(letter);
        // pclose waits for the program and gives its exit status, where 0 means success.
        return {said, pclose(output) == 0};
    }
};

}  // namespace

TEST_F(BrokenSources, AreRefusedAllInOneRun) {
    // Taken before the build, to be compared after it.
    const auto made = fs::last_write_time(folder / "content/index.json");
    // In the source "file", "from" becomes "to", and the output must then contain "fault".
    struct Case {
        const char *file, *from, *to, *fault;
    };
    // All cases are applied before the one build, so they share the files and must not spoil each
    // other. A text to replace must still be there after the cases above it, and its first
    // occurrence must be the one meant. The three cases on "except" can follow one another because
    // each puts the text it looked for back in front. No replacement adds or removes a line break,
    // so the line numbers in the faults are those of the real files: dropping the line of "cola"
    // leaves an empty line. A fault may also appear in another file than the broken one.
    const Case cases[]{
        {"restaurants/1-grill/kitchen.json", "\"thisItemState\": \"cooked\"", "\"thisItemState\": \"coocked\"",
         "kitchen.json: patty: there is no state of \"patty\" called \"coocked\"; did you mean \"cooked\"?"},
        {"restaurants/1-grill/pictures.json", "\"set\": \"1f", "\"set\": \"1e",
         "pictures.json: wall: the set has no picture \"1e"},
        {"texts/en.json", "\"Tutorial/grill_bun\"", "\"Tutorial/grill_bn\"",
         "tutorials.json: grill_bun: there is no text for the term \"Tutorial/grill_bun\""},
        {"tables/table_map.json", "[[5, 3]", "[[5, 9]",
         "table_map.json: restaurant 1, level 5: 9 keys are asked for, but the first stages bring only 3"},
        {"tables/table_tutorial_map.json", "\"tut_social\", \"res_id\": 1, \"level_show\": 12",
         "\"tut_social\", \"res_id\": 1, \"level_show\": 20",
         "table_tutorial_map.json: tut_social: level_show: 20 is too late"},
        {"tables/table_lucky_box.json", "\"weight\": 25", "\"weight\": 15",
         "table_lucky_box.json: rewards: the weights add up to 90 instead of 100"},
        {"restaurants/1-grill/kitchen.json", "\"slotsBy\": \"grill\", \"timesBy\": \"grill\"", "\"slotBy\": \"grill\"",
         "kitchen.json: patty: there is no \"slotBy\" here; did you mean \"slotsBy\"?"},
        {"restaurants/1-grill/kitchen.json", "\"size\": [84, 92], \"touch\": [62, 110]", "\"size\": [84, 92]",
         "kitchen.json: fries: touch: "},
        {"restaurants/1-grill/kitchen.json", "[\"cook\", \"cooked\", false]", "[\"cook\", \"cooked\"]",
         "kitchen.json: patty: StateFlow: \"cooked\" must not loop"},
        {"restaurants/1-grill/levels.json", "\"timeCusWait\": 60", "\"winScore\": 90",
         "levels.json: level 1, stage 1: winScore: 90 is not between 1 and 68"},
        {"restaurants/1-grill/levels.json", "\"dishes\": [", "\"dishes\": [4",
         "levels.json: dishes: an order has one to three of them"},
        {"restaurants/1-grill/upgrades.json", "[\"cola\", 1, 12],", "",
         "upgrades.json: cola: nobody is told to buy its level 3"},
        {"tables/table_daily_task.json", "\"excludeItem\": [13, 22]", "\"excludeItem\": [22]",
         "table_daily_task.json: task 4: excludeItem must name 13, which counts the same"},
        {"tables/table_daily_task.json", "\"idDaily\": 27", "\"idDaily\": 99",
         "table_daily_task.json: task 99: nothing counts for a task of this id"},
        {"tables/table_daily_task.json", "\"reward_box\": [[\"GEM\", 25], [\"HEART\", 7200], [\"MONEY_MAKER\", 2]]",
         "\"reward_box\": []", "table_daily_task.json: reward_box: seven days of tasks must pay something"},
        {"tables/table_achievement.json", "{\"idAchi\": 18", "{\"idAchi\": 99",
         "table_achievement.json: achievement 99: nothing counts for this id; it needs another typeAchi"},
        {"server/popups.json", "\"template_type\": 3", "\"template_type\": 6",
         "popups.json: popup 1: there is no template 6"},
        {"server/popups.json", "\"show_limit_per_day\": 1, \"count_down_to\"",
         "\"show_limit_per_day\": -2, \"count_down_to\"",
         "popups.json: popup 3: show_limit_per_day: it must not be negative"},
        {"tables/table_iap.json", "\"oldGemValue\": 300", "\"oldGemValue\": 250",
         "table_iap.json: IAP/gems_2: oldGemValue must be about 302, which the same money buys in the smallest pack"},
        {"tables/table_booster.json", "\"teflon_booster\"", "\"teflon_boster\"",
         "Booster/teflon: there is no picture in \"commonAtlas\" called \"teflon_boster\"; did you mean "
         "\"teflon_booster\"?"},
        {"tables/table_booster.json", "\"costX1\": 10,", "\"costX1\": 0,",
         "table_booster.json: Booster/lollipop: costX1 and costX3 must be above 0, or it would be free"},
        {"tables/table_booster.json", "\"costX3\": 45", "\"costX3\": 55",
         "table_booster.json: Booster/money_maker: costX3: three single ones would cost less"},
        {"restaurants/2-cafe/upgrades.json", "\"cook\": [12, 10, 8]", "\"cook\": [12, 10, 11]",
         "upgrades.json: oven: cook: a level is worse than the one before"},
        {"restaurants/2-cafe/upgrades.json", "\"coins\": [7, 10, 14]", "\"coins\": [7, 10, 9]",
         "upgrades.json: coffee: coins: a level is worse than the one before"},
        {"restaurants/2-cafe/upgrades.json", "\"cook\": [5, 4, 3]", "\"cook\": [5, 4, 3], \"burn\": [5, 7, 9]",
         "upgrades.json: brewer: burn: nothing that it times has a ShowFoodTimer of the type COOKED"},
        {"restaurants/2-cafe/kitchen.json", ", [\"done\", \"burnt\"]", "",
         "kitchen.json: hotcake: StateFlow: \"done\" must lead to a state that AnimationMeaning calls burnt or trash"},
        {"tables/tutorials.json", "\"showBubbleID\": \"lost_heart\"", "\"pauseClock\": \"TRUE\"",
         "tutorials.json: level 2, stage 0: pauseClock: the clock runs by then"},
        {"restaurants/1-grill/tutorials.json", "[[\"cola\"]]", "[[\"cola\", \"cola\"]]",
         "tutorials.json: level 2, stage 1: overrideOrders: nobody there orders just that"},
        {"tables/tutorials.json", "\"pauseGame\": \"FALSE\", ", "",
         "tutorials.json: level 1, stage 0: pauseGame: no later step lets it go on"},
        {"tables/whole_configs.json", "[\"BurntFood\", 1]", "[\"BurntFood\", 9]",
         "tutorials.json: level 9, stage 0: the lesson of BurntFood in whole_configs.json is missing"},
        {"restaurants/3-icecream/upgrades.json", "\"vanilla\", \"opens\": 1", "\"vanilla\", \"opens\": 2",
         "upgrades.json: vanilla: opens: level 1 has nothing to cook, as \"icecream\" waits for this until level 2 "
         "(line 9)"},
        {"restaurants/1-grill/upgrades.json", "\"id\": 11,", "\"id\": 8,",
         "upgrades.json: id 8: it is there twice (lines 12 and 15)"},
        {"restaurants/1-grill/decorations.json", "\"id\": 2", "\"id\": 1",
         "decorations.json: Decorate/flowers: the id 1 is there twice"},
        {"tables/table_booster.json", "\"id\": 3", "\"id\": 2", "table_booster.json: booster 2: it is there twice"},
        {"tables/table_iap.json", "\"id\": 2", "\"id\": 1", "table_iap.json: pack 1: it is there twice"},
        {"tables/table_bundle.json", "\"id\": 3", "\"id\": 2", "table_bundle.json: bundle 2: it is there twice"},
        {"tables/table_daily_task.json", "\"idDaily\": 11,", "\"idDaily\": 10,",
         "table_daily_task.json: task 10: it is there twice"},
        {"server/letters.json", "\"help\":", "\"event\":", "letters.json: text: \"event\" is there twice (line 7)"},
        {"downloads.json",
         "\"BundleUI\":", "\"GameConfigure\":", "downloads.json: text: \"GameConfigure\" is there twice"},
        {"restaurants/2-cafe/kitchen.json", "\"itemName\": \"stack\"", "\"itemName\": \"door\"",
         "kitchen.json: stack: nothing makes it appear"},
        {"restaurants/1-grill/kitchen.json", "\"bun+beef\", \"hide", "\"bun\", \"hide",
         "kitchen.json: burger: nothing puts \"beef\" onto it: no item takes it from \"bun\" to \"bun+beef\""},
        {"restaurants/1-grill/kitchen.json", "\"serveItemName\": \"fries\"", "\"serveItemName\": \"cola\"",
         "kitchen.json: dishes: no item serves \"fries\""},
        {"texts/en.json", "\"REST_NAME_3\"", "\"REST_NAME_33\"",
         "table_map.json: restaurant 3: there is no text for the term \"REST_NAME_3\""},
        {"pictures/places.json", "\"small3\"", "\"smal3\"", "there is no picture in \"places\" called \"small3\""},
        {"pictures/common.json", "\"dish3\"", "\"dsh3\"", "there is no picture in \"commonAtlas\" called \"dish3\""},
        {"restaurants/2-cafe/pictures.json", "\"upgrade/oven#2\"", "\"upgrade/ovn#2\"",
         "upgrades.json: oven: there is no picture \"upgrade/oven#2\""},
        {"restaurants/1-grill/levels.json", "\"except\": {", "\"except\": { \"level 21, stage 1\": {},",
         "levels.json: except: there is no play called \"level 21, stage 1\""},
        {"restaurants/1-grill/levels.json", "\"except\": {",
         "\"except\": { \"level 2, stage 1\": {\"timeCusWait\": 4},",
         "levels.json: level 2, stage 1: timeCusWait: 4 seconds are too short for \"burger\", which takes 9"},
        {"restaurants/1-grill/levels.json", "\"except\": {", "\"except\": { \"level 3, stage 1\": {\"timeLevel\": 4},",
         "levels.json: level 3, stage 1: timeLevel: 4 seconds are too short"},
        {"texts/fr.json", "{[LEVEL", "{[LEVLE",
         "fr.json: GamePlay/LEVEL_FORMAT: {[LEVLE]} is not in the English text; did you mean \"LEVEL\"?"},
        {"texts/fr.json", "{[GOAL]}", "", "fr.json: DailyTask/title_2: {[GOAL]} of the English text is missing"},
        {"ui/Map/UIRate.xml", "<UIRate/>", "<UIRate>", "UIRate.xml: line 3: <UIRate> has no end"},
        {"ui/styles.xml", "name=\"body\"", "nme=\"body\"",
         "styles.xml: line 6: a style sheet holds only <style name=\"...\">"},
        {"sounds/effects.json", "\"Sound_Error\"", "\"Sound_Eror\"",
         "effects.json: sounds: there is no sound \"Sound_Error\"; did you mean \"Sound_Eror\"?"},
    };
    for (const Case& each : cases) Replace(each.file, each.from, each.to);
    const auto [faults, isWell] = Build();
    EXPECT_FALSE(isWell);
    // Each fault is looked for anywhere in the output, so their order is free and further faults
    // that follow from a change do no harm.
    for (const Case& each : cases) EXPECT_NE(faults.find(each.fault), faults.npos) << each.fault << " in\n" << faults;
    // A refused build must not have written the index again.
    EXPECT_EQ(fs::last_write_time(folder / "content/index.json"), made);
}

/// Those of the game, as they are.
struct SameSources : BrokenSources {
    /// What players fetch, by file.
    static std::map<std::string, std::string> Offered(const fs::path& downloads) {
        // The keys are paths relative to the downloads folder, so that two such folders can be
        // compared as maps, in names and in content.
        std::map<std::string, std::string> all;
        for (const fs::directory_entry& entry : fs::recursive_directory_iterator(downloads))
            if (entry.is_regular_file()) all[fs::relative(entry.path(), downloads)] = Files::ReadText(entry.path());
        return all;
    }
    // The versions are read from among the sources and not from a build folder. Every build folder
    // of this copy therefore shares them, and a build may raise them.
    std::vector<packer::PackVersion> Versions() const {
        return packer::PackVersion::Read({{packer::PackVersion::File, Files::ReadText(folder / "assets/packs.json")}});
    }
};

TEST_F(SameSources, GiveTheSameDownloadsInEachBuildFolder) {
    // The second build folder starts from the same finished content as the first, but sits out the
    // two builds that follow.
    for (const char* made : {"content", "content.stamp", "packs"})
        Files::Copy(programs / made, folder / "other" / made);
    const auto before = Versions();
    // The price goes from 600 to 610 and then to 620, with a build after each step. The second
    // pair relies on the first having put 610 into the file.
    for (const auto& [from, to] : {std::pair{"\"costCoin\": 600", "\"costCoin\": 610"}, {": 610", ": 620"}}) {
        Replace("restaurants/2-cafe/decorations.json", from, to);
        // A build without faults says nothing at all, so even a warning would fail here.
        ASSERT_EQ(Build(), std::pair(std::string(), true));
    }
    const auto after = Versions();
    // The change to the second restaurant must raise the version of the pack at index 1 and leave
    // the one after it as it was.
    EXPECT_GT(after.at(1).version, before.at(1).version);
    EXPECT_EQ(after.at(2), before.at(2));

    // This folder goes from 600 straight to 620 and knows nothing of the step between. It must
    // find the versions already raised and not raise them again.
    ASSERT_EQ(Build("other/content"), std::pair(std::string(), true));
    EXPECT_EQ(Versions(), after);
    // The downloads lie beside the content folder that was built. Comparing inside EXPECT_TRUE
    // keeps whole files out of the message when they differ.
    EXPECT_TRUE(Offered(folder / "other/downloads") == Offered(folder / "downloads"));
}
