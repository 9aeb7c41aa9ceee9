/*
 * Tests how structs become JSON and come back through one Fields method that lists each member
 * with its name. Pack gathers the supported kinds of member, nested and optional ones included.
 * The same list serves both directions: writing follows its order, and reading changes only the
 * members for which the text has a value. Two modes matter: a lenient reading ignores unknown
 * members, while a strict one refuses them and accepts shorter forms for text written by hand.
 */
#include "base/Records.h"

#include <gtest/gtest.h>

#include <array>
#include <map>
#include <memory>
#include <optional>
#include <random>
#include <unordered_map>

using namespace engine;

namespace {

enum class Boost { Teflon, FlashFry, Lollipop };

struct Reward {
    // The defaults are neither zero nor the first enumerator, so a member that was left alone can
    // be told from one that was cleared.
    Boost type = Boost::Lollipop;
    int quantity = 1;
    void Fields(FieldList& f) { f("type", type)("quantity", quantity); }
    bool operator==(const Reward&) const = default;
};

struct Pack {
    std::string id = "none";
    float price = 0.1f;
    double exact = 0.1;
    bool open = true;
    std::int64_t time = 0;
    std::uint8_t small = 3;
    Reward main{Boost::FlashFry, 7};
    // Starts with two elements, which shows whether a list read from text replaces the old one or
    // adds to it.
    std::vector<Reward> rewards{{}, {}};
    std::array<int, 3> stars{1, 2, 3};
    std::map<int, std::string> names;
    std::map<std::string, std::vector<bool>> flags;
    std::unordered_map<Boost, float> factors;
    std::optional<int> limit;
    std::shared_ptr<Reward> extra;
    std::unique_ptr<Pack> inner;
    Vec2 at;
    Vec3 scale{1, 1, 1};
    Color tint;
    JsonValue rest;

    // Each call returns something callable again, which allows the chain. The order here is the
    // order of the written text.
    void Fields(FieldList& f) {
        f("id", id)("price", price)("exact", exact)("open", open)("time", time)("small", small)("main", main);
        f("rewards", rewards)("stars", stars)("names", names)("flags", flags)("factors", factors)("limit", limit);
        f("extra", extra)("inner", inner)("at", at)("scale", scale)("tint", tint)("rest", rest);
    }
};

}  // namespace

TEST(Records, AreWrittenCompactInTheOrderOfTheirFields) {
    // The empty limit, extra, inner and rest are left out, while empty lists and maps are written.
    // Enums are written as numbers, so FlashFry appears as 1.
    EXPECT_EQ(
        ToJson(Pack()),
        R"({"id":"none","price":0.1,"exact":0.1,"open":true,"time":0,"small":3,"main":{"type":1,"quantity":7},)"
        R"("rewards":[{"type":2,"quantity":1},{"type":2,"quantity":1}],"stars":[1,2,3],"names":{},"flags":{},)"
        R"("factors":{},"at":{"x":0,"y":0},"scale":{"x":1,"y":1,"z":1},"tint":{"r":255,"g":255,"b":255,"a":255}})");
    EXPECT_EQ(ToJson(Reward(), Indented), "{\n  \"type\": 2,\n  \"quantity\": 1\n}");
}

TEST(Records, ReadBackWhatTheyWrote) {
    // The values sit at the edges: the largest float, a 64-bit number (2^53 + 1) that a double
    // cannot hold, the largest byte, and the type 77, which has no enumerator and must survive.
    // Members are in the order of Fields, because the texts are compared whole.
    const std::string text =
        R"({"id":"a\"b","price":3.4028235e+38,"exact":0.30000000000000004,"open":false,"time":9007199254740993,)"
        R"("small":255,"main":{"type":0,"quantity":-1},"rewards":[{"type":77,"quantity":2}],"stars":[4,5,6],)"
        R"("names":{"-2":"b","10":"a"},"flags":{"x":[true,false],"y":[]},"factors":{"1":0.7},"limit":0,)"
        R"("extra":{"type":1,"quantity":1},"inner":{"id":"deep","price":1,"exact":1,"open":true,"time":0,"small":0,)"
        R"("main":{"type":0,"quantity":0},"rewards":[],"stars":[0,0,0],"names":{},"flags":{},"factors":{},)"
        R"("at":{"x":0,"y":0},"scale":{"x":0,"y":0,"z":0},"tint":{"r":0,"g":0,"b":0,"a":0}},)"
        R"("at":{"x":1.5,"y":-2},"scale":{"x":0.1,"y":0.2,"z":0.3},"tint":{"r":1,"g":2,"b":3,"a":4},)"
        R"("rest":{"z":[null,1],"a":null}})";
    EXPECT_EQ(ToJson(FromJson<Pack>(text, Strict)), text);
}

TEST(Records, KeepTheConstructorsValueForWhatIsMissingOrNull) {
    const std::string fresh = ToJson(Pack());
    // A null counts as missing at any depth shown here: in "stars" the first entry keeps its 1,
    // and the 2 equals the default.
    for (const char* text :
         {"{}", "null", R"({"unknown": 1})", R"({"id": null, "main": {"type": null}, "stars": [null, 2]})"})
        EXPECT_EQ(ToJson(FromJson<Pack>(text)), fresh) << text;

    Pack pack;
    // "main" keeps its type from Pack, while new list elements start from Reward's own defaults.
    // Enum names are read without regard to case, vectors and colours may be plain lists, and a
    // short list leaves the rest alone, so [9] changes red only.
    FromJson(R"({"main": {"quantity": 9}, "rewards": [null, {"type": "flashfry"}], "at": [3, 4], "tint": [9]})", pack);
    EXPECT_EQ(pack.main, (Reward{Boost::FlashFry, 9}));
    EXPECT_EQ(pack.rewards, (std::vector<Reward>{{}, {Boost::FlashFry, 1}}));
    EXPECT_EQ(pack.at, (Vec2{3, 4}));
    EXPECT_EQ(pack.tint, (Color{9, 255, 255, 255}));
}

TEST(Records, RefuseTheWrongKindAndNameTheMember) {
    // Each message starts with the path to the member, one name per level. Whole numbers are
    // judged by their spelling too: 1.0 is refused for "time". Keys of a map carry no line, so
    // that message has none.
    const std::pair<const char*, const char*> cases[] = {
        {R"({"id": 5})", "id: a text is expected, not 5 (line 1)"},
        {R"({"small": 256})", "small: a number that fits is expected, not 256 (line 1)"},
        {R"({"price": 1e39})", "price: a number that fits is expected, not 1e+39 (line 1)"},
        {R"({"time": 1.0})", "time: a whole number is expected, not 1.0 (line 1)"},
        {R"({"open": 1})", "open: true or false is expected, not 1 (line 1)"},
        {R"({"main": []})", "main: an object is expected, not [] (line 1)"},
        {R"({"stars": [1, 2, 3, 4]})", "stars: a list of 3 is expected, not [1,2,3,4] (line 1)"},
        {R"({"names": {"x": "y"}})", "names: a whole number is expected, not \"x\""},
        {"{\"rewards\": [{},\n{\"quantity\": \"9\"}]}",
         "rewards: quantity: a whole number is expected, not \"9\" (line 2)"},
        {R"({"main": {"type": "Teflom"}})", "main: type: \"Teflom\" is unknown; did you mean \"Teflon\"? (line 1)"},
    };
    for (const auto& [text, expected] : cases) {
        Pack pack;
        try {
            FromJson(text, pack);
            ADD_FAILURE() << text;
        } catch (const Error& error) {
            EXPECT_STREQ(error.what(), expected);
        }
    }

    Pack pack;
    // A failed reading is not rolled back. "id" comes before "price" in Fields, so it already has
    // its new value when the error arrives.
    EXPECT_THROW(FromJson(R"({"price": "x", "id": "read", "rewards": [{"quantity": 1}, 3]})", pack), Error);
    EXPECT_EQ(pack.id, "read");
    EXPECT_EQ(pack.rewards.size(), 2u);
}

TEST(Records, DamagedTextGivesAnErrorOrAValue) {
    const std::string texts[] = {
        R"({"id": "\u00e9\ud83c\udf70", "rewards": [{"type": "Teflon", "quantity": 2}], "names": {"1": "x"}, "limit": 1})",
        R"({"inner": {"inner": {"id": "é", "at": [1e3, -0.5]}}, /* why */ "extra": {}, "rest": [[[{"a": null}]]]})",
        ToJson(Pack()),
    };
    const std::string_view spares = "[]{}\",:\\/*-+.eE0919ntu \n\xc3\xff";
    // The standard fixes the numbers of this generator for a given seed.
    std::mt19937 random(1);  // the same texts in every run
    int read = 0, refused = 0;
    for (int round = 0; round < 10000; ++round) {
        std::string text = texts[random() % std::size(texts)];
        for (auto changes = random() % 4 + 1; changes > 0; --changes) {
            // Both places are picked before the change, and the remainder needs a text that is not
            // empty.
            const std::size_t at = random() % text.size(), other = random() % text.size();
            switch (random() % 4) {
                case 0:
                    text[at] = spares[random() % spares.size()];
                    break;
                case 1:
                    text.insert(at, 1, spares[random() % spares.size()]);
                    break;
                case 2:
                    text.erase(at, random() % 8 + 1);
                    break;
                case 3:
                    // substr makes a copy first, so the text can be inserted into itself.
                    text.insert(at, text.substr(other, random() % 40));
                    break;
            }
            // Erasing can remove the last characters; a space keeps the next remainder from
            // dividing by zero and is still no valid JSON.
            if (text.empty()) text = " ";
        }
        try {
            // Odd rounds read strictly and even ones leniently. An Error counts as a proper
            // refusal; another exception would leave the loop and fail the test.
            const Pack pack = FromJson<Pack>(text, round % 2 ? Strict : Lenient);
            // Whatever was accepted must be writable, and the result must pass even a strict
            // reading.
            EXPECT_NO_THROW(FromJson<Pack>(ToJson(pack), Strict)) << text;
            ++read;
        } catch (const Error&) {
            ++refused;
        }
    }
    // The lower limits make sure that the damage is neither so heavy nor so light that one of the
    // two outcomes goes untested.
    EXPECT_GT(read, 100);
    EXPECT_GT(refused, 1000);
}

TEST(Records, WrittenByHandMayBeShorter) {
    struct Rewards {
        std::vector<Reward> all;
        void Fields(FieldList& f) { f("all", all); }
    };
    // The outer list stands for the record's only member, and each inner list gives the members of
    // a Reward in the order of Fields. [2] sets just the type and leaves quantity at 1.
    for (const char* text : {R"({"all": [{"type": "Teflon", "quantity": 4}, {"type": 2}]})", R"([["Teflon", 4], [2]])"})
        EXPECT_EQ(FromJson<Rewards>(text, Strict).all, (std::vector<Reward>{{Boost::Teflon, 4}, {}})) << text;
    // A bare value stands for the first member, so the name alone makes one Teflon.
    EXPECT_EQ(FromJson<Rewards>(R"(["Teflon"])", Strict).all, (std::vector<Reward>{{Boost::Teflon, 1}}));
    // In turn: more values than members, an unknown name, a misspelt member, and a number where a
    // list belongs.
    for (const char* wrong : {R"([["Teflon", 4, 5]])", R"([["Teflom"]])", R"([{"quantty": 4}])", "4"})
        EXPECT_THROW(FromJson<Rewards>(wrong, Strict), Error) << wrong;
    // Without Strict a list is not accepted in place of the record.
    EXPECT_THROW(FromJson<Rewards>("[]"), Error);
}

TEST(Records, AStrictReadingKnowsAllMembers) {
    EXPECT_NO_THROW(FromJson<Pack>(R"({"rewards": [{"quantity": 1}], "at": [1, 2]})", Strict));
    try {
        FromJson<Pack>("{\"rewards\": [\n{\"quantty\": 1}]}", Strict);
        ADD_FAILURE();
    } catch (const Error& error) {
        // The message names the list but not the index of the element; the line leads to it.
        EXPECT_STREQ(error.what(), "rewards: \"quantty\" is unknown; did you mean \"quantity\"? (line 2)");
    }
}
