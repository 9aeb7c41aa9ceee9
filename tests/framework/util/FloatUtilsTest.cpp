/*
 * Checks that floats are written and read with a decimal point even under a German culture, which
 * uses a comma.
 */
#include "framework/util/FloatUtils.h"

#include <gtest/gtest.h>

#include "engine/base/Culture.h"
#include "support/TestApp.h"

TEST(FloatUtils, WritesAndReadsTheSameInEveryLanguage) {
    TestApp app;
    Culture::Set("de-DE");
    // Neither large nor small numbers may turn to exponents.
    const std::pair<float, const char*> written[]{
        {1.5f, "1.5"},          {0.1f, "0.1"},      {-3, "-3"},           {0, "0"},
        {12345678, "12345678"}, {100000, "100000"}, {0.00001f, "0.00001"}};
    for (const auto& [number, text] : written) EXPECT_EQ(FloatUtils::GetExactFormat(number), text);

    // Brackets and a minus at the end both make a number negative, and commas only group digits.
    const std::pair<const char*, float> read[]{{" -2.5 ", -2.5f},    {"(2.5)", -2.5f}, {"2.5-", -2.5f}, {"+1e3", 1000},
                                               {"1,234.5", 1234.5f}, {"7+", 7},        {"¤7", 7}};
    float number = 0;
    for (const auto& [text, value] : read) {
        EXPECT_TRUE(FloatUtils::TryParseExact(text, number)) << text;
        EXPECT_EQ(number, value) << text;
    }
    for (const char* text : {"", "abc", "1.5x", "1 5", "--1", "1e99", "nan"}) {
        EXPECT_FALSE(FloatUtils::TryParseExact(text, number)) << text;
        // A failed read sets the number to 0, so the 7 read last above doesn't linger.
        EXPECT_EQ(number, 0) << text;
    }
}
