/*
 * Checks that lists are written under "v" in an object and read back wrapped or bare, even after a
 * space.
 */
#include "data/config/JsonHelper.h"

#include <gtest/gtest.h>

using namespace JsonHelper;

TEST(JsonHelper, ReadsListsBareAndWrapped) {
    const std::vector<int> days{1, 2};
    EXPECT_EQ(ToArrayJson(days), R"({"v":[1,2]})");
    for (const char* json : {"[1,2]", " [1,2]", R"({"v":[1,2]})"}) EXPECT_EQ(FromArrayJson<int>(json), days) << json;
    // An object without "v" gives an empty list.
    EXPECT_TRUE(FromListJson<int>("{}").empty());
}
