/*
 * Covers the JSON value from parsing through lookup and editing to writing. Most tests parse a
 * short text and compare either the value written back or the exact words of an error. Reading by
 * name or index never fails on absent data and gives a Missing value instead; only a typed read
 * such as Int() or Items() may then complain, and it names the source line if there is one.
 */
#include "base/Json.h"

#include <gtest/gtest.h>

#include <limits>

#include "base/Error.h"

using namespace engine;

// Returns a text without "line " when nothing is thrown, so a search for a place in the message
// also fails if the call succeeded.
static std::string ErrorOf(const std::function<void()>& call) {
    try {
        call();
    } catch (const Error& error) {
        return error.what();
    }
    return "no error";
}

TEST(Json, KeepsOrderAndTellsMissingFromNull) {
    const JsonValue value = ParseJson(R"({"z": 1, "a": null, "list": [1, 2.5, "x", {"deep": true}]})");
    EXPECT_EQ(ToText(value), R"({"z":1,"a":null,"list":[1,2.5,"x",{"deep":true}]})");
    EXPECT_TRUE(value["a"].Is(JsonValue::Kind::Null));
    EXPECT_TRUE(value["b"].Is(JsonValue::Kind::Missing));
    // Lookups on a missing value give missing again, so a long path needs no checks on the way.
    EXPECT_TRUE(value["b"]["c"][3]["d"].Is(JsonValue::Kind::Missing));
    EXPECT_TRUE(value["b"].Items().empty());
    EXPECT_TRUE(value["list"][3]["deep"].Bool());
    EXPECT_EQ(value["list"].Items().size(), 4u);
    EXPECT_EQ(value["list"][4].Text(), "");
}

TEST(Json, GivesAnyValueAsText) {
    const std::pair<const char*, const char*> cases[] = {
        {R"("a\"b")", "a\"b"},
        {"null", ""},
        {"true", "true"},
        {"12", "12"},
        {"0.1", "0.1"},
        {"-1e3", "-1000"},
        {"[1, {}]", "[1,{}]"},
        {R"({"a": "b"})", R"({"a":"b"})"},
        {"9223372036854775807", "9223372036854775807"},
    };
    for (const auto& [text, expected] : cases) EXPECT_EQ(ParseJson(text).Text(), expected) << text;
}

TEST(Json, WritesTextsThatReadBackTheSame) {
    // The length 11 is given because the text begins with a zero byte, at which a plain C string
    // would end.
    const std::string text = std::string("\0\x1f\x7f\"\\/\n\t\b\f\r", 11) + "Crème 🍰 日本";
    EXPECT_EQ(ParseJson(ToText(text)).Text(), text);
    EXPECT_EQ(ToText("\x01\n"), R"("\u0001\n")");
    // A float is written with the fewest digits that identify it as a float; widened to double it
    // would show 0.10000000149011612.
    EXPECT_EQ(ToText(0.1f), "0.1");
    EXPECT_EQ(JsonValue(std::numeric_limits<std::uint64_t>::max()).Number(), 18446744073709551615.0);
    // JSON has no way to write infinity.
    EXPECT_EQ(ToText(std::numeric_limits<double>::infinity()), "null");
    EXPECT_EQ(ToText(ParseJson(R"({"a":[1,{}],"b":[]})"), Indented),
              "{\n  \"a\": [\n    1,\n    {}\n  ],\n  \"b\": []\n}");
}

TEST(Json, SkipsCommentsAndLetsTheLastOfRepeatedMembersCount) {
    const JsonValue value = ParseJson(R"(
        // what a pack costs
        {"price": 1, "name": "a", /* once more */ "price": 2, "price": 3})");
    // The last "price" wins in its place as well as its value, so it now stands after "name".
    EXPECT_EQ(ToText(value), R"({"name":"a","price":3})");
}

TEST(Json, KnowsTheLineOfEachValue) {
    const JsonValue value = ParseJson("{\n\"a\": 1\n,\"b\":\n[\n2,\n\"x\"\n], \"c\": 3\n}");
    EXPECT_EQ(value.Line(), 1);
    EXPECT_EQ(value["a"].Line(), 2);
    EXPECT_EQ(value["b"].Line(), 4);
    EXPECT_EQ(value["b"][0].Line(), 5);
    EXPECT_EQ(value["b"][1].Line(), 6);
    EXPECT_EQ(value["c"].Line(), 7);
    EXPECT_EQ(ParseJson("\n\n7").Line(), 3);
    // Zero marks a value that was made in code, and messages then leave the line out.
    EXPECT_EQ(JsonValue(7).Line(), 0);
}

TEST(Json, ErrorsSayWhatWasExpectedAndWhere) {
    const JsonValue value = ParseJson("{\n\"a\": 1.5, \"b\": \"x\", \"big\": 3000000000}");
    EXPECT_EQ(ErrorOf([&] { value["a"].Int(); }), "a whole number is expected, not 1.5 (line 2)");
    EXPECT_EQ(ErrorOf([&] { value["b"].Number(); }), "a number is expected, not \"x\" (line 2)");
    EXPECT_EQ(ErrorOf([&] { value["c"].Bool(); }), "true or false is expected, not nothing");
    EXPECT_EQ(ErrorOf([&] { value["a"].Items(); }), "a list is expected, not 1.5 (line 2)");
    // The number is whole but above 2147483647, so it needs Int64().
    EXPECT_THROW(value["big"].Int(), Error);
    EXPECT_EQ(value["big"].Int64(), 3000000000);
}

TEST(Json, RefusesBrokenText) {
    // Nesting this deep must end in an ordinary error and not exhaust the stack.
    const std::string deep(100000, '[');
    for (const char* text :
         {"", " ", "{", "[1,]", "{\"a\" 1}", "nul", "1 2", "\"\xff\"", "1e999", "{'a': 1}", deep.c_str()}) {
        EXPECT_NE(ErrorOf([&] { ParseJson(text); }).find("line "), std::string::npos) << text;
    }
    EXPECT_EQ(ErrorOf([] { ParseJson("{\n  \"a\": x}"); }).substr(0, 34), "parse error at line 2, column 8: s");
}

TEST(Json, IsEditedInPlace) {
    JsonValue value = JsonValue::Object{{"name", "grill"}, {"levels", JsonValue::List{1, 2}}};
    value.Set("name", "oven");
    value.Set("open", true);
    value.Find("levels")->Append(2.5);
    // Items() of a changeable value gives references, so the doubling reaches the stored list: 1,
    // 2, 2.5 become 2, 4, 5.
    for (JsonValue& level : value.Find("levels")->Items()) level = level.Number() * 2;
    // The copy shares nothing with the original; the edits below leave value as it was.
    JsonValue copy = value;
    copy.Remove("open");
    copy.Find("levels")->Append(nullptr);
    EXPECT_EQ(ToText(value), R"({"name":"oven","levels":[2,4,5],"open":true})");
    EXPECT_EQ(ToText(copy), R"({"name":"oven","levels":[2,4,5,null]})");
    // Assigns a part of the value to the value itself, so the part must survive the loss of its
    // parent.
    copy = copy["levels"];
    EXPECT_EQ(ToText(copy), "[2,4,5,null]");
    EXPECT_EQ(value.Find("none"), nullptr);
    EXPECT_EQ(ErrorOf([&] { value.Append(1); }).substr(0, 22), "a list is expected, no");
}
