/*
 * Checks a store of records by id, which keeps them as one JSON object and notes the changed ids
 * for the server. The push is built from the records in memory, the settings from their last save.
 */
#include "data/stores/RecordStore.h"

#include <gtest/gtest.h>

#include "data/stores/StoredMapBodies.h"
#include "support/TestApp.h"

namespace {

struct Upgrade {
    int id = 0, lvl = 1;
    void Fields(auto& f) { f("id", id)("lvl", lvl); }
};

}  // namespace

TEST(RecordStore, ThePushCarriesARecordAsItIsThen) {
    TestApp app;
    RecordStore<Upgrade> upgrades("upgr_res3");
    const auto upgrade = upgrades.Get(12);
    EXPECT_EQ(upgrade->lvl, 1);
    EXPECT_FALSE(Settings::Has("upgr_res3"));

    upgrades.Save(upgrade);
    upgrades.Change(12, [](Upgrade& u) { ++u.lvl; });
    EXPECT_EQ(Settings::GetString("upgr_res3"), R"({"12":{"id":12,"lvl":2}})");
    // Changes the shared record without saving: the push shows 3, while a second store reading the
    // settings still finds 2.
    upgrades.Get(12)->lvl = 3;
    EXPECT_EQ(DataSyncUtils::ToJsonLite(), R"({"upgr_res3":"{\"ch\":{\"12\":{\"id\":12,\"lvl\":3}}}"})");

    EXPECT_EQ(RecordStore<Upgrade>("upgr_res3").Get(12)->lvl, 2);
    // The id moves from the changed ones to the deleted ones.
    upgrades.Delete(12);
    EXPECT_EQ(DataSyncUtils::ToJsonLite(), R"({"upgr_res3":"{\"ch\":{},\"del\":[\"12\"]}"})");
}

TEST(RecordStore, LeavesOutWhatCantBeRead) {
    TestApp app;
    // Only 1 and 5 can be read, and 5 gets the usual level for its missing field. Three are left
    // out, but just two are reported.
    Settings::SetString("records", R"({"1":{"id":1,"lvl":5},"x":{"id":2},"3":null,"4":[4],"5":{"id":5}})");
    RecordStore<Upgrade> records("records");
    EXPECT_EQ(records.All().size(), 2u);
    EXPECT_EQ(records.Get(1)->lvl, 5);
    EXPECT_EQ(app.TakeErrors().size(), 2u);
}
