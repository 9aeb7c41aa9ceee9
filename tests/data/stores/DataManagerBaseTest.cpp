/*
 * Checks the store that keeps whole numbers, fractions and texts as three JSON objects in the
 * settings, under its name with _i, _f and _s. Writes go to memory, to the settings and to the
 * list of changes waiting for the server. Loading replaces what is in memory, either from the
 * settings or from given texts.
 */
#include "data/stores/DataManagerBase.h"

#include <gtest/gtest.h>

#include "data/stores/DataManagerEvent.h"
#include "support/TestApp.h"

namespace {

struct DataManagerBaseTest : testing::Test {
    TestApp app;
    DataManagerBase store{"cr"};
};

}  // namespace

TEST_F(DataManagerBaseTest, OnlyAReadWithADefaultStoresIt) {
    EXPECT_EQ(store.GetInt("k"), 0);
    EXPECT_FALSE(Settings::Has("cr_i"));
    EXPECT_FALSE(DataSyncUtils::IsNeedSync());

    EXPECT_EQ(store.GetInt("k", 5), 5);
    // The first default has been stored as the value, so a later one no longer matters.
    EXPECT_EQ(store.GetInt("k", 6), 5);
    EXPECT_EQ(store.GetFloat("f", 0.1f), 0.1f);
    EXPECT_EQ(store.GetString("s", "a"), "a");
    EXPECT_EQ(Settings::GetString("cr_i"), R"({"k":5})");
    EXPECT_EQ(Settings::GetString("cr_f"), R"({"f":0.1})");
    EXPECT_EQ(Settings::GetString("cr_s"), R"({"s":"a"})");
    // Each group of changes is a JSON text inside the JSON, hence the escaped quotes.
    EXPECT_EQ(DataSyncUtils::ToJsonLite(),
              R"({"cr_f":"{\"ch\":{\"f\":0.1}}","cr_i":"{\"ch\":{\"k\":5}}","cr_s":"{\"ch\":{\"s\":\"a\"}}"})");
}

TEST_F(DataManagerBaseTest, AKeyMayStandForAValueOfEachType) {
    store.SetInt("k", 1);
    store.SetString("k", "one");
    store.SetInt("other", 2);
    // Removes the key from every type that has it; the fractions were never used, so no cr_f
    // appears.
    store.Delete("k");
    EXPECT_FALSE(store.HasKey("k"));
    EXPECT_EQ(Settings::GetString("cr_i"), R"({"other":2})");
    EXPECT_EQ(Settings::GetString("cr_s"), "{}");
    EXPECT_FALSE(Settings::Has("cr_f"));
}

TEST_F(DataManagerBaseTest, ReadsWhatItCanOfABadText) {
    // The text, the number expected for pg and the count of errors. A null member is passed over
    // silently, while one of the wrong type is reported and its neighbours are still read.
    const std::tuple<const char*, int, std::size_t> cases[] = {
        {"null", 0, 0},          {"{}", 0, 0},
        {R"({"pg":)", 0, 1},     {"[1]", 0, 1},
        {R"({"a":null})", 0, 0}, {R"({"a":"text","pg":7})", 7, 1},
    };
    for (const auto& [text, gems, errors] : cases) {
        Settings::SetString("cr_i", text);
        store.LoadAllDatas();
        EXPECT_EQ(store.GetInt("pg"), gems) << text;
        // Loading leaves a bad text as it is; the next write replaces it with what could be read.
        EXPECT_EQ(Settings::GetString("cr_i"), text);
        store.SetInt("pg", 10);
        EXPECT_EQ(Settings::GetString("cr_i"), R"({"pg":10})") << text;
        EXPECT_EQ(app.TakeErrors().size(), errors) << text;
    }
}

TEST_F(DataManagerBaseTest, IsEmptiedInTheSettingsOrOnlyInMemory) {
    store.SetInt("k", 1);
    // Given texts change the memory alone, so the settings still hold 1 and the next plain load
    // brings it back.
    store.LoadAllDatas("{}", "{}", "{}");
    EXPECT_EQ(store.GetInt("k"), 0);
    EXPECT_EQ(Settings::GetString("cr_i"), R"({"k":1})");
    store.LoadAllDatas();
    EXPECT_EQ(store.GetInt("k"), 1);
    // Drops the change from SetInt, so that the last check shows what DeleteAll itself adds:
    // nothing.
    DataSyncUtils::ClearSyncDatas();
    store.DeleteAll();
    EXPECT_EQ(store.GetInt("k"), 0);
    // The key stays with an empty text, or the default would be returned.
    EXPECT_EQ(Settings::GetString("cr_i", "absent"), "");
    EXPECT_FALSE(DataSyncUtils::IsNeedSync());
}
