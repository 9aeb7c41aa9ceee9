#include <gtest/gtest.h>

#include "engine/storage/Files.h"
#include "packer/Content.h"
#include "packer/Faults.h"
#include "support/TestFolder.h"

using namespace packer;
namespace Files = engine::Files;
namespace fs = std::filesystem;

namespace {

/// The game's own kitchens and tables, to be broken.
struct BrokenSources : testing::Test {
    TestFolder folder;
    const fs::path sources = fs::read_symlink("/proc/self/exe").parent_path() / "../../assets";
    const ContentPlaces places{folder / "assets", FindModules(), folder / "content"};

    BrokenSources() {
        for (const char* part : {"customers.json", "restaurants", "skeletons/customer.json", "sounds/effects.json",
                                 "tables", "texts", "ui/motions.json", "versions.json"}) {
            Files::MakeFolder((places.sources / part).parent_path());
            fs::copy(sources / part, places.sources / part, fs::copy_options::recursive);
        }
        Files::WriteText(places.sources / "ui/styles.xml", "<styles/>");
    }

    void Replace(const std::string& file, const std::string& from, const std::string& to) {
        std::string text = Files::ReadText(places.sources / file);
        const std::size_t at = text.find(from);
        ASSERT_NE(at, text.npos) << from;
        Files::WriteText(places.sources / file, text.replace(at, from.size(), to));
    }
    std::string Check() {
        Faults faults;
        BuildContent(places, faults);
        std::string all;
        for (const std::string& fault : faults.All()) all += fault + "\n";
        return all;
    }
};

}  // namespace

TEST_F(BrokenSources, AreRefusedAllInOneRun) {
    ASSERT_EQ(Check(), "");
    const auto made = fs::last_write_time(places.content / "index.json");
    struct Case {
        const char *file, *from, *to, *fault;
    };
    const Case cases[]{
        {"restaurants/1-grill/kitchen.json", "\"thisItemState\": \"cooked\"", "\"thisItemState\": \"coocked\"",
         "kitchen.json: patty: there is no state of \"patty\" called \"coocked\"; did you mean \"cooked\"?"},
        {"restaurants/1-grill/pictures.json", "\"set\": \"1f", "\"set\": \"1e",
         "pictures.json: wall: the set has no picture \"1e"},
        {"texts/en.json", "\"Tutorial/grill_bun\"", "\"Tutorial/grill_bn\"",
         "tutorials.json: grill_bun: there is no text for the term \"Tutorial/grill_bun\""},
        {"tables/table_map.json", "[[5, 3]", "[[5, 9]",
         "table_map.json: restaurant 1, level 5: 9 keys are asked for, but only 6 can be won"},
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
    };
    for (const Case& each : cases) Replace(each.file, each.from, each.to);
    const std::string faults = Check();
    for (const Case& each : cases) EXPECT_NE(faults.find(each.fault), faults.npos) << each.fault << " in\n" << faults;
    EXPECT_EQ(fs::last_write_time(places.content / "index.json"), made);
}
