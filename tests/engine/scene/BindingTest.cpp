/*
 * Checks how text from a layout becomes typed component members, and how members that point to
 * children find them. Fields register with their component under a name; ReadMember looks the name
 * up and lets the field's type decide how the text is read. Child members are resolved when a tree
 * is planted or a component is added, so their tests build the tree first. Cloning has to carry
 * the values over and bind the copy to its own objects.
 */
#include "scene/Binding.h"

#include <gtest/gtest.h>

#include "scene/App.h"
#include "scene/JsonField.h"
#include "scene/Template.h"
#include "scene/World.h"

using namespace engine;

namespace {

// The gap before 7 makes sure that a name leads to the enumerator's value and not to its place in
// the list.
enum class Side { Left, Right, Centre = 7 };

struct Price {
    std::string item;
    int coins = 0;
    // Gives the JSON reader the keys of one price and the members they fill; a key not named here
    // is refused.
    void Fields(FieldList& f) { f("item", item)("coins", coins); }
};

struct Sample : Component {
    Field<std::vector<Price>> prices{this, "prices"};
    Field<int> count{this, "count", 3};
    Field<bool> on{this, "on"};
    Field<std::string> title{this, "title"};
    Field<Vec2> offset{this, "offset"};
    Field<Color> tint{this, "tint"};
    Field<Side> side{this, "side"};
};

struct States : Component {
    Field<std::string> start{this, "start"};
    FreeAttributes others{this};
};

struct Row final : Template {
    Row() : Template("row") {}
    std::vector<std::unique_ptr<SceneObject>> Build() const override {
        std::vector<std::unique_ptr<SceneObject>> roots;
        roots.push_back(std::make_unique<SceneObject>("row"));
        return roots;
    }
};

// Binds to an item called "row" registered in an Items component somewhere below, not to a child
// object of that name.
struct WithRows : Component {
    Child<Template> row{this, "row"};
};

struct BindingTest : testing::Test {
    App app;
};

}  // namespace

TEST_F(BindingTest, MembersAreReadByNameAndCopied) {
    const auto sample = SceneObject::Make("a")->Add<Sample>();
    // The field's type settles the meaning: "yes" turns a bool on, while "no" in a string field
    // stays the word "no". Enumerators are matched without regard to case, as "centre" shows.
    for (const auto& [name, text] : std::map<std::string, std::string>{{"count", "12"},
                                                                       {"on", "yes"},
                                                                       {"title", "no"},
                                                                       {"offset", "4 -2.5"},
                                                                       {"tint", "#FFE27A"},
                                                                       {"side", "centre"},
                                                                       {"prices", R"([{"item": "gem", "coins": 5}])"}})
        EXPECT_TRUE(ReadMember(*sample, name, text)) << name;
    // Member names do heed case, and an unknown one is reported by false instead of an exception.
    EXPECT_FALSE(ReadMember(*sample, "Count", "1"));
    const auto copy = sample->Owner().Clone()->Get<Sample>();
    EXPECT_EQ(copy->count, 12);
    EXPECT_TRUE(copy->on);
    EXPECT_EQ(copy->title.Get(), "no");
    EXPECT_EQ(copy->offset.Get(), (Vec2{4, -2.5f}));
    EXPECT_EQ(copy->tint->Hex(), "#FFE27A");
    EXPECT_EQ(copy->side.Get(), Side::Centre);
    EXPECT_EQ(copy->prices->at(0).coins, 5);
}

TEST_F(BindingTest, WhatMakesNoSenseIsRefusedWithTheNearestName) {
    const auto sample = SceneObject::Make("a")->Add<Sample>();
    // Pairs in a vector, since "count" and "offset" occur more than once and a map would keep one
    // of each. The text must be used up to its end ("12px", "1 2 3"), fit the type (1e99 is no
    // int) and be finite; a bool takes "yes" but not "true", and "coin" is no key of Price.
    for (const auto& [name, text] : std::vector<std::pair<std::string, std::string>>{{"count", "12px"},
                                                                                     {"count", ""},
                                                                                     {"count", "1e99"},
                                                                                     {"offset", "nan"},
                                                                                     {"on", "true"},
                                                                                     {"offset", "1 2 3"},
                                                                                     {"tint", "red"},
                                                                                     {"side", "top"},
                                                                                     {"prices", "[{\"coin\": 5}]"}})
        EXPECT_THROW(ReadMember(*sample, name, text), Error) << name << " " << text;
    try {
        ReadMember(*sample, "side", "rigth");
        FAIL();
    } catch (const Error& error) {
        EXPECT_STREQ(error.what(), "\"rigth\" is unknown; did you mean \"Right\"?");
    }
}

TEST_F(BindingTest, FreeAttributesTakeTheRest) {
    const auto states = SceneObject::Make("a")->Add<States>();
    // No field is called "hide", so the pair lands in `others`; "start" has a field of its own and
    // must not turn up there as well.
    ReadMember(*states, "hide", "pop-out");
    ReadMember(*states, "start", "pop-in");
    EXPECT_EQ(states->start.Get(), "pop-in");
    EXPECT_EQ(std::vector(states->others.begin(), states->others.end()),
              (std::vector<std::pair<std::string, std::string>>{{"hide", "pop-out"}}));
}

TEST_F(BindingTest, AnItemBelowIsFoundAndMadeAgainAndAgain) {
    auto list = std::make_unique<SceneObject>("list");
    list->Attach(ComponentType::Of<WithRows>());
    auto& inner = list->Own(std::make_unique<SceneObject>("inner"));
    // The item is registered one level below the component that asks for it, so the search has to
    // go down the tree.
    static_cast<Items&>(inner.Attach(ComponentType::Of<Items>())).Add("row", std::make_shared<Row>());
    const auto planted = World::Current().Plant(std::move(list), nullptr, "List");
    // Both trees exist before the first row is made, so the clone starts with "inner" alone. Two
    // rows on top of it give 3 children in either tree, which also shows that the clone's rows do
    // not end up in the original.
    for (const auto& tree : {planted, planted->Clone()}) {
        tree->Get<WithRows>()->row->Make(tree);
        tree->Get<WithRows>()->row->Make(tree);
        EXPECT_EQ(tree->ChildCount(), 3);
    }
    // There is no "row" to find here, and a required child that is missing is an error already
    // when the component is added.
    EXPECT_THROW(SceneObject::Make("empty")->Add<WithRows>(), Error);
}
