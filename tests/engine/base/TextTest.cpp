/*
 * Covers text handling and the reading and writing of numbers for players. The first half checks
 * lengths, conversions and patterns on UTF-8, including broken bytes, which are replaced or
 * counted but never raise an error. The culture tests need an app, because the default culture
 * comes from its configuration.
 */
#include "base/Text.h"

#include <gtest/gtest.h>

#include "base/Culture.h"
#include "base/Error.h"
#include "base/Json.h"
#include "scene/App.h"

using namespace engine;

TEST(Text, CountsWhatPlayersSeeInUtf16Units) {
    // The cake takes four bytes in UTF-8 but two units in UTF-16, and a broken byte counts as one.
    const std::pair<const char*, std::size_t> cases[] = {{"", 0},     {"abc", 3}, {"Crème", 5},
                                                         {"日本", 2}, {"🍰", 2},   {"a\xff", 2}};
    for (const auto& [text, length] : cases) EXPECT_EQ(Utf16Length(text), length) << text;
}

TEST(Text, TurnsIntoCodePointsAndBack) {
    EXPECT_EQ(ToCodePoints("aé🍰"), U"aé🍰");
    EXPECT_EQ(ToUtf8(U"aé🍰"), "aé🍰");
    // The cut-off sequence costs one replacement and leaves the "z" intact. The last three bytes
    // encode a surrogate, which UTF-8 forbids, so each of them is replaced.
    EXPECT_EQ(ToCodePoints("a\xc3z\xed\xa0\x80"), U"a\ufffdz\ufffd\ufffd\ufffd");
    EXPECT_EQ(ToUtf8(std::u32string{0xd800, 'a'}), "\ufffda");
    EXPECT_EQ(ToText("a\xff"), "\"a\ufffd\"");  // JSON for others must be valid
}

TEST(Text, ReplacesByUnicodeCategory) {
    // The joiner U+200D falls under C and the cake under So, while U+FE0F is a mark and stays
    // behind.
    EXPECT_EQ(Replace("Ann🍰\u200d é1️⃣", R"([\p{C}\p{So}\u20E3])", ""), "Ann é1\ufe0f");
    EXPECT_EQ(Replace("a-b", "(\\w)-(\\w)", "$2+$1"), "b+a");
    EXPECT_THROW(Replace("a", "(", ""), Error);
}

TEST(Text, IsTrimmedAndSplit) {
    EXPECT_EQ(Trim(" \t\n a b\u3000\r\n"), "a b");
    EXPECT_EQ(Trim("  "), "");
    EXPECT_EQ(Split("a,,b,", ','), (std::vector<std::string_view>{"a", "", "b", ""}));
    // An empty text still gives one piece, so the result has one piece more than there are
    // separators.
    EXPECT_EQ(Split("", ','), std::vector<std::string_view>{""});
}

TEST(Culture, WritesNumbersByPattern) {
    struct Case {
        double value;
        const char *pattern, *english, *german;
    };
    // A comma between digits asks for grouping, and zeros set the least number of digits: 5 with
    // "0,0" gives 05. Here the half in 0.125 goes up to 0.13. The pattern is the same for both
    // cultures; only the output differs.
    const Case cases[] = {
        {1234.5, "#,##0.00", "1,234.50", "1.234,50"},
        {0.125, "#,##0.00", "0.13", "0,13"},
        {5, "0,0", "05", "05"},
        {12000, "0,0", "12,000", "12.000"},
        {1234567, "##,#", "1,234,567", "1.234.567"},
        {-7, "0000", "-0007", "-0007"},
        {0.256, "0%", "26%", "26%"},
    };
    App app;
    for (const Case& c : cases) {
        EXPECT_EQ(Culture::Format(c.value, c.pattern), c.english) << c.pattern;
        EXPECT_EQ(Culture::Format(c.value, c.pattern, "de-DE"), c.german) << c.pattern;
    }
}

TEST(Culture, ReadsWhatPlayersType) {
    AppConfig config;
    config.culture = "de-DE";
    App german(config);
    double number = -77;
    EXPECT_TRUE(Culture::Number(" 1.234,5 ", number));
    EXPECT_EQ(number, 1234.5);
    // In German the dot separates groups, and a group of one digit is not accepted as one and a
    // half.
    EXPECT_FALSE(Culture::Number("1.5", number));

    // Made while the German app still lives; from here on the newer app's culture counts.
    App english;
    const std::pair<const char*, double> good[] = {
        {"1,234.5", 1234.5}, {" +3 ", 3}, {"-0.5", -0.5}, {"2e3", 2000}, {"7", 7}};
    for (const auto& [text, value] : good) {
        EXPECT_TRUE(Culture::Number(text, number)) << text;
        EXPECT_EQ(number, value) << text;
    }
    number = 1;
    for (const char* text : {"", " ", "abc", "12a", "1.2.3", "+-3", "1e999", "NaN", "0x10"})
        EXPECT_FALSE(Culture::Number(text, number)) << text;
    // A failed reading leaves the caller's number untouched.
    EXPECT_EQ(number, 1);

    int whole = 1;
    // Whole numbers are read more strictly: "1,234" is refused here, though the same grouping is
    // fine for a double.
    for (const char* text : {"1.5", "3000000000", "x", "1,234"}) EXPECT_FALSE(Culture::Number(text, whole)) << text;
    EXPECT_EQ(whole, 1);
    EXPECT_TRUE(Culture::Number("-1000", whole));
    EXPECT_EQ(whole, -1000);
}
