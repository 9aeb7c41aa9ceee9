/*
 * Checks which store writes reach the sync journal and how they are written there. The store of
 * the fixture is called "cr", and its integers appear as a JSON text of their own under "cr_i".
 */
#include <gtest/gtest.h>

#include "data/stores/DataManagerBase.h"
#include "support/TestApp.h"

namespace {

struct SyncJournalTest : testing::Test {
    TestApp app;
    DataManagerBase store{"cr"};
};

}  // namespace

TEST_F(SyncJournalTest, AKeyIsEitherChangedOrDeleted) {
    EXPECT_EQ(DataSyncUtils::ToJsonLite(), "{}");
    store.SetInt("pg", 10);
    store.Delete("pg");
    EXPECT_EQ(DataSyncUtils::ToJsonLite(), R"({"cr_i":"{\"ch\":{},\"del\":[\"pg\"]}"})");
    // Setting the key again moves it from "del" back to "ch".
    store.SetInt("pg", 11);
    EXPECT_EQ(DataSyncUtils::ToJsonLite(), R"({"cr_i":"{\"ch\":{\"pg\":11},\"del\":[]}"})");
    DataSyncUtils::ClearSyncDatas();
    EXPECT_FALSE(DataSyncUtils::IsNeedSync());
}

TEST_F(SyncJournalTest, WhatBelongsToTheDeviceOrTheAccountStaysHere) {
    store.SetString("country", "France");
    DataManagerBase("social").SetInt("avatarId", 1);
    DataManagerBase("daily_task").SetInt("td", 1);
    EXPECT_FALSE(DataSyncUtils::IsNeedSync());
}
