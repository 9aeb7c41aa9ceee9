/*
 * Checks that colours are read from hex digits and that small records keep their field names on
 * the way from JSON and back.
 */
#include "framework/util/ValueRecords.h"

#include <gtest/gtest.h>

#include "engine/base/Error.h"

TEST(HexToColor, ReadsSixOrEightDigitsWithOrWithoutAMark) {
    // The pairs are red, green, blue and alpha: 92 is 9 * 16 + 2 = 146. Six digits get an alpha of
    // 255, and so do eleven, of which only the first six count.
    const std::pair<const char*, Color> cases[] = {{"#FF920080", {255, 146, 0, 128}},
                                                   {"0xFF920080", {255, 146, 0, 128}},
                                                   {"00ff00", {0, 255, 0, 255}},
                                                   {"00FF0012345", {0, 255, 0, 255}}};
    for (const auto& [text, color] : cases) EXPECT_EQ(Utilities::HexToColor(text), color) << text;
    for (const char* text : {"", "#FF920", "orange"}) EXPECT_THROW(Utilities::HexToColor(text), Error) << text;
}

TEST(ValueRecords, AreReadByTheNamesOfTheirFields) {
    const auto bar =
        FromJson<std::vector<FloatColor32AsString>>(R"([{"value_1": 0.5, "value_2": {"code": "#FF8000"}}])");
    EXPECT_EQ(bar.at(0).value_1, 0.5f);
    EXPECT_EQ(bar[0].value_2.Value(), (Color{255, 128, 0, 255}));
    // The colour goes back as the text it came from, not as four numbers.
    const std::string text = R"({"value_1":0.5,"value_2":{"code":"#FF8000"}})";
    EXPECT_EQ(ToJson(bar[0]), text);
    EXPECT_EQ(ToJson(FromJson<StringFloat>(R"({"s": "burn", "f": 0.1})")), R"({"s":"burn","f":0.1})");
}
