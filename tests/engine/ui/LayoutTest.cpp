/*
 * Turns layout markup into scene objects and checks places, styles, components and the wording of
 * errors. Read parses a text, takes its includes from the fixture's map and its styles from the
 * sheet, and gives a Layout, from which Make builds the objects. Fault runs both steps and hands
 * back the error's text. The small components exist to be filled from attributes. One test damages
 * working texts at random to see that a failure is an Error naming its source.
 */
#include "ui/Layout.h"

#include <gtest/gtest.h>

#include <random>

#include "scene/App.h"
#include "scene/Scenes.h"
#include "ui/Canvas.h"
#include "ui/Markup.h"
#include "ui/Styles.h"
#include "ui/Text.h"

using namespace engine;

namespace {

struct LayoutNote : Component {
    Field<std::string> says{this, "says"};
    Field<int> count{this, "count"};
};
ENGINE_COMPONENT(LayoutNote);

struct LayoutStates : Component {
    Field<std::string> start{this, "start"};
    // Takes the attributes that no field claims: of start and hide, hide lands here.
    FreeAttributes others{this};
};
ENGINE_COMPONENT(LayoutStates);

struct LayoutNeedy : Component {
    // The name is the default path to the child, and an attribute of the same name replaces it. A
    // missing note is an error, a missing row is not.
    Child<LayoutNote> note{this, "note"};
    Child<Template> row{this, "row", Optional};
};
ENGINE_COMPONENT(LayoutNeedy);

// The order in the sheet does not matter: tall builds on plain, which comes after it. A style can
// bring child nodes, as price does, and can set attributes on children by a dotted name, as
// big-price does for icon.
const char* const sheet = R"(<styles>
  <style name="tall" like="plain" height="300"/>
  <style name="plain" size="40 50"/>
  <style name="wide" width="200"/>
  <style name="price" size="220 72"> <node name="icon" size="64 64"/> <node name="value"><LayoutNote says="0"/></node> </style>
  <style name="big-price" like="price" icon.size="96 96"> <node name="extra"/> </style>
  <style name="noted"> <LayoutNote says="style" count="1"/> </style>
  <style name="inner" child.width="7"/>
</styles>)";

struct LayoutTest : testing::Test {
    // The window size is fixed because a root canvas takes its size from it.
    App app{[] {
        AppConfig config;
        config.width = 1920, config.height = 1080;
        return config;
    }()};
    Styles styles{sheet, "styles.xml"};
    // Part can be included, Bad has a mismatched end tag, Loop is nothing but an include of
    // itself, and Nest includes itself one node deeper.
    std::map<std::string, std::string> others{
        {"Part", "<node name='part' size='10 20' style='wide'><node name='in'/></node>"},
        {"Bad", "<node>\n</nod>"},
        {"Loop", "<include layout='Loop'/>"},
        {"Nest", "<node><include layout='Nest'/></node>"}};

    std::shared_ptr<const Layout> Read(const std::string& xml) {
        const auto include = [this](const std::string& name) {
            // This text names no place; the file and line of the include are put in front of it,
            // as the Nobody case shows.
            if (!others.contains(name)) throw Error("there is no layout \"" + name + "\"");
            return Markup::Parse(others[name], name + ".xml");
        };
        return Layout::Read("Prefabs/UI/Test", Markup::Parse(xml, "Test.xml"), {styles, include});
    }
    std::string Fault(const std::string& xml) {
        try {
            // Reading and making both happen here, so faults of either step come back.
            Read(xml)->Make();
        } catch (const Error& error) {
            return error.what();
        }
        return "";
    }
};

}  // namespace

TEST_F(LayoutTest, PlacesFollowAnchorsSizesAndMargins) {
    struct Case {
        const char* attributes;
        Rect expected;  // in a parent of 400 x 200, from its lower left corner
    };
    // An anchor names a point of the parent and, unless pivot is given, the same point of the
    // node: top right at -12 -12 gives x = 400 - 12 - 100 = 288 and y = 200 - 12 - 50 = 138.
    // Margins run left, top, right, bottom and count along stretched axes, so 40 60 30 10 leaves
    // 400 - 70 = 330 by 200 - 70 = 130. An axis without a size fills the parent, even if the
    // anchor is a single point.
    const Case cases[]{
        {"size='100 50'", {150, 75, 100, 50}},
        {"size='100 50' at='10 -5'", {160, 70, 100, 50}},
        {"size='100 50' anchor='top right' at='-12 -12'", {288, 138, 100, 50}},
        {"size='100 50' anchor='right top' at='-12 -12'", {288, 138, 100, 50}},
        {"size='100 50' anchor='left'", {0, 75, 100, 50}},
        {"width='100' height='50' anchor='bottom' at='0 48'", {150, 48, 100, 50}},
        {"size='30' anchor='bottom left' pivot='0.5 0.5'", {-15, -15, 30, 30}},
        {"height='50' anchor='wide top' margin='20'", {20, 150, 360, 50}},
        {"anchor='fill' margin='40 60 30 10'", {40, 10, 330, 130}},
        {"anchor='fill' margin='40 60 30 10' pivot='0 1'", {40, 10, 330, 130}},
        {"anchor='0 0 0.5 1'", {0, 0, 200, 200}},
        {"anchor='0.25 0.5 0.25 0.5' size='20 10'", {95, 95, 20, 10}},
        {"", {0, 0, 400, 200}},
        {"width='100'", {150, 0, 100, 200}},
        {"anchor='bottom left' height='10'", {0, 0, 400, 10}},
        {"style='plain' anchor='bottom left'", {0, 0, 40, 50}},
    };
    for (const Case& each : cases) {
        const auto canvas =
            Read(std::string("<canvas><node size='400 200'><node name='it' ") + each.attributes + "/></node></canvas>")
                ->Make();
        const auto it = canvas->Find("it");
        const Rect rect = it->LocalRect();
        // Local positions count from the parent's middle, so half of 400 x 200 is added to count
        // from its lower left corner.
        const Vec2 corner = it->LocalPosition() + rect.Min() + Vec2{200, 100};
        EXPECT_NEAR(corner.x, each.expected.x, 1e-3) << each.attributes;
        EXPECT_NEAR(corner.y, each.expected.y, 1e-3) << each.attributes;
        EXPECT_NEAR(rect.width, each.expected.width, 1e-3) << each.attributes;
        EXPECT_NEAR(rect.height, each.expected.height, 1e-3) << each.attributes;
    }
}

TEST_F(LayoutTest, StylesBuildOnEachOtherAndTheElementWins) {
    struct Case {
        const char* xml;
        const char* path;
        Vec2 size;
    };
    // A later style wins over an earlier one, and the element's own attributes over both. The base
    // named by like comes first, so tall keeps plain's width of 40 and sets its own height. Giving
    // icon the style tall changes nothing, because price already gives it a size of its own. In
    // the inner cases the child has no height and fills the parent's 1.
    const Case cases[]{
        {"<node style='plain'/>", "", {40, 50}},
        {"<node style='tall'/>", "", {40, 300}},
        {"<node style='tall plain'/>", "", {40, 50}},
        {"<node style='plain wide'/>", "", {200, 50}},
        {"<node style='wide plain'/>", "", {40, 50}},
        {"<node style='tall' height='9'/>", "", {40, 9}},
        {"<node style='tall' size='8 9'/>", "", {8, 9}},
        {"<node style='price'/>", "icon", {64, 64}},
        {"<node style='big-price'/>", "icon", {96, 96}},
        {"<node style='big-price' icon.size='5'/>", "icon", {5, 5}},
        {"<node style='price' icon.style='tall'/>", "icon", {64, 64}},
        {"<node size='1' style='inner'><node name='child'/></node>", "child", {7, 1}},
        {"<node size='1' style='inner'><node name='child' width='2'/></node>", "child", {2, 1}},
        {"<include layout='Part'/>", "in", {10, 20}},
        {"<include layout='Part' width='3' in.height='4'/>", "in", {3, 4}},
    };
    for (const Case& each : cases) {
        const auto root = Read(each.xml)->Make();
        const auto it = *each.path ? root->Find(each.path) : root;
        ASSERT_TRUE(it) << each.xml;
        EXPECT_EQ(it->Size(), each.size) << each.xml;
    }
    const auto order = Read("<node style='big-price'><node name='own'/></node>")->Make();
    std::string names;
    for (const auto& child : order->Children()) names += child->Name() + " ";
    // The nodes of the base style come first, then those of the style itself, then the element's
    // own.
    EXPECT_EQ(names, "icon value extra own ");
    const auto noted = Read("<node style='noted'><LayoutNote says='own'/></node>")->Make();
    // The element's LayoutNote is merged into the style's instead of being added beside it: says
    // is replaced, count stays 1.
    EXPECT_EQ(noted->AllBelow<LayoutNote>().size(), 1u);
    EXPECT_EQ(noted->Get<LayoutNote>()->says.Get(), "own");
    EXPECT_EQ(noted->Get<LayoutNote>()->count, 1);
}

TEST_F(LayoutTest, ComponentsTakeFieldsPathsAndItems) {
    // The path deep/label is needed because the other label carries no LayoutNote, and it reaches
    // into deep although that is inactive. The field element takes a text with quotes and braces
    // as it stands.
    const auto root = Read(R"(<canvas layer="UIManager">
      <LayoutNeedy note="deep/label"/>
      <LayoutStates start="pop-in" hide="pop-out"/>
      <node name="label"/>
      <node name="deep" active="no"> <node name="label"><LayoutNote><field name="says">{"a": [1, 2]}</field></LayoutNote></node> </node>
      <node alpha="0.5" taps="no"> <item name="row" size="10"><node name="cell"/></item> </node>
    </canvas>)")
                          ->Make();
    EXPECT_EQ(root->Name(), "Test");
    EXPECT_EQ(root->Get<Canvas>()->layer.Get(), "UIManager");
    EXPECT_EQ(root->Size(), (Vec2{1920, 1080}));
    LayoutNeedy& needy = *root->Get<LayoutNeedy>();
    EXPECT_EQ(needy.note->says.Get(), "{\"a\": [1, 2]}");
    EXPECT_EQ(root->Get<LayoutStates>()->others.begin()->second, "pop-out");
    EXPECT_FALSE(root->Find("deep")->IsActive());
    EXPECT_EQ(root->GetBelow<CanvasGroup>()->alpha, 0.5f);
    EXPECT_FALSE(root->GetBelow<CanvasGroup>()->taps);
    // An item is a template: it is not in the tree until Make puts one there.
    EXPECT_FALSE(root->Find("row"));
    EXPECT_TRUE(needy.row->Make(root)->Find("cell"));
    EXPECT_TRUE(root->Find("row"));
}

TEST_F(LayoutTest, ASceneHasSeveralRoots) {
    Scenes::SetSource(
        [&](const std::string&) { return Read("<scene><node name='one'/><canvas name='two'/></scene>"); });
    app.LoadScene("Town");
    EXPECT_TRUE(Scenes::FindObject("one"));
    EXPECT_TRUE(Scenes::FindObject("two"));
}

TEST_F(LayoutTest, FaultsNameFileLineAndTheNearestName) {
    // An element left open is reported where it begins, a stray end tag where it stands. The tag
    // inside a comment and the '>' inside an attribute must not disturb that search. Faults in an
    // included layout carry that layout's file name. The last case shows that reading goes on
    // after a first fault and reports both.
    const std::pair<const char*, const char*> cases[]{
        {"<node>\n<nodde/></node>", "Test.xml:2: there is no element <nodde>; did you mean \"node\"?"},
        {"<node hieght='3'/>", "Test.xml:1: there is no attribute \"hieght\" here; did you mean \"height\"?"},
        {"<node height='3px'/>", "Test.xml:1: \"3px\" is no number"},
        {"<node anchor='topp'/>", "Test.xml:1: \"topp\" is unknown; did you mean \"top\"?"},
        {"<node style='prise'/>", "Test.xml:1: there is no style \"prise\"; did you mean \"price\"?"},
        {"<node>\n\n<LayoutNot/></node>",
         "Test.xml:3: there is no component <LayoutNot>; did you mean \"LayoutNote\"?"},
        {"<node><LayoutNote say='1'/></node>", "Test.xml:1: LayoutNote has no field \"say\"; did you mean \"says\"?"},
        {"<node><LayoutNote count='x'/></node>", "Test.xml:1: \"x\" is no number"},
        {"<node icon.size='3'/>", "Test.xml:1: there is no part \"icon\" below, for \"icon.size\""},
        {"<node><item/></node>", "Test.xml:1: an item needs a name"},
        {"<node>text</node>", "Test.xml:1: no text may stand between the tags"},
        {"<node size='1' size='2'/>", "Test.xml:1: \"size\" is given twice"},
        {"<node>\n<a></node>", "Test.xml:2: <a> has no end"},
        {"<node><a>\n<!-- <b> --><c d='>'/></a>\n</b></node>", "Test.xml:3: </b> ends no element"},
        {"<node/><node/>", "Test.xml: there must be one top element"},
        {"", "Test.xml:1: No document element found"},
        {"<node><include layout='Nobody'/></node>", "Test.xml:1: there is no layout \"Nobody\""},
        {"<node><include layout='Bad'/></node>", "Bad.xml:2: </nod> ends no element; did you mean \"node\"?"},
        {"<node><include layout='Loop'/></node>", "Loop.xml:1: the layout includes itself"},
        {"<node a='1'>\n<node b='2'/></node>",
         "Test.xml:1: there is no attribute \"a\" here\nTest.xml:2: there is no attribute \"b\" "
         "here"},
    };
    for (const auto& [xml, expected] : cases) EXPECT_EQ(Fault(xml), expected) << xml;
    const std::string missing = Fault("<node><LayoutNeedy note='far'/></node>");
    for (const char* part : {"Prefabs/UI/Test: ", "LayoutNeedy on \"Test\" needs \"far\"", "LayoutNote"})
        EXPECT_NE(missing.find(part), missing.npos) << missing;
    // Nest does not get the message that Loop gets, for its include stands inside a node; the
    // limit on the number of objects ends it.
    EXPECT_NE(Fault("<node><include layout='Nest'/></node>").find("Nest.xml:1: too many objects"), std::string::npos);
    try {
        // Two styles that build on each other leave neither to be resolved first, so the circle is
        // reported as a missing base.
        Styles("<styles>\n<style name='a' like='b'/>\n<style name='b' like='a'/>\n<node/></styles>", "s.xml");
        FAIL();
    } catch (const Error& error) {
        EXPECT_NE(std::string(error.what()).find("s.xml:2: there is no style \"b\" to build on"), std::string::npos);
    }
}

/// Changes a text in one or two places: letters, pieces left out, doubled or moved.
static std::string Damage(std::string text, std::mt19937& random) {
    const auto upTo = [&](std::size_t most) { return random() % (most + 1); };
    // One or two changes are made; an emptied text ends the loop, as size() - 1 would wrap round.
    for (std::size_t changes = 1 + upTo(1); changes > 0 && !text.empty(); --changes) {
        // A length of up to 21 may reach past the end, where substr and erase stop by themselves.
        const std::size_t at = upTo(text.size() - 1), length = 1 + upTo(20);
        const std::string piece = text.substr(at, length);
        switch (upTo(3)) {
            case 0:
                text[at] = static_cast<char>(upTo(255));
                break;
            case 1:
                text.erase(at, length);
                break;
            case 2:
                text.insert(at, piece);
                break;
            case 3:
                text.insert(upTo(text.size()), piece);
                break;
        }
    }
    return text;
}

TEST_F(LayoutTest, ADamagedLayoutIsAnErrorThatNamesItOrAnObject) {
    const std::string whole = R"(<canvas layer="UIManager" order="3">
  <LayoutNeedy note="root/price/value"/> <LayoutNote says="a" count="12"><field name="says">b</field></LayoutNote>
  <node name="root" style="big-price" anchor="top right" at="-12 -12" icon.size="3 4" alpha="0.5">
    <include name="price" layout="Part" in.height="4"> <node name="value"><LayoutNote/></node> </include>
    <item name="row" anchor="fill" margin="1 2 3 4"/>
  </node>
</canvas>)";
    ASSERT_EQ(Fault(whole), "");
    const std::string wholeSheet = sheet;
    // The fixed seed gives the same damage in each run, so a failure can be repeated.
    std::mt19937 random(1);
    int made = 0;
    for (int i = 0; i < 10000; ++i) {
        std::string damaged = Damage(i % 4 ? whole : wholeSheet, random), fault;
        try {
            // The fixture's member is replaced because Read takes the styles from there. If the
            // constructor throws, the former styles stay and Read is not reached.
            styles = Styles(i % 4 ? wholeSheet : damaged, "styles.xml");
            Read(i % 4 ? damaged : whole)->Make();
        } catch (const Error& error) {
            fault = error.what();
        }
        if (fault.empty()) {
            ++made;
            // What could be made must also get through a frame; clearing keeps objects from piling
            // up over the rounds.
            app.Step(0.01);
            World::Current().Clear();
        } else {
            ASSERT_TRUE(fault.find("Test") != fault.npos || fault.find("Part") != fault.npos ||
                        fault.find("styles.xml") != fault.npos)
                << damaged << "\n"
                << fault;
        }
    }
    // If nearly every text failed, or nearly none, the rounds would prove little.
    EXPECT_GT(made, 100);
    EXPECT_LT(made, 9000);
}

TEST_F(LayoutTest, WhatStandsInAScrollViewIsItsContentOneBesideTheOther) {
    struct Case {
        const char* direction;
        Vec2 size, first, second;
    };
    // Along the direction the content is 100 + 10 + 100 = 210 long, and across it keeps the size
    // of the view. The children stand 55 either side of the middle, the first above or on the
    // left.
    for (const Case& c :
         {Case{"vertical", {400, 210}, {0, 55}, {0, -55}}, Case{"horizontal", {210, 200}, {-55, 0}, {55, 0}}}) {
        const auto scroll = Read(std::string("<scroll size='400 200' gap='10' direction='") + c.direction +
                                 "'><node name='a' size='100'/><node name='b' size='100'/></scroll>")
                                ->Make();
        const auto content = scroll->Child("content");
        EXPECT_EQ(content->Size(), c.size) << c.direction;
        EXPECT_EQ(content->Child("a")->LocalPosition() - content->LocalRect().Center(), c.first) << c.direction;
        EXPECT_EQ(content->Child("b")->LocalPosition() - content->LocalRect().Center(), c.second) << c.direction;
    }
}

TEST_F(LayoutTest, TapsAreStoppedByOneObjectOrLetThroughByAWholeGroup) {
    // Without the attribute the object leaves the matter open. A yes is kept on the object, while
    // a no goes to a CanvasGroup, or on a canvas to the canvas itself.
    EXPECT_EQ(Read("<node/>")->Make()->Taps(), std::nullopt);
    EXPECT_EQ(Read("<node taps='yes'/>")->Make()->Taps(), true);
    EXPECT_FALSE(Read("<node taps='no'/>")->Make()->Get<CanvasGroup>()->taps);
    EXPECT_FALSE(Read("<canvas taps='no'/>")->Make()->Get<Canvas>()->taps);
}

TEST_F(LayoutTest, AnInputHasItsTwoTexts) {
    const auto input = Read("<input size='400 100' placeholder='type_name' label.align='right'/>")->Make();
    // The label is 56 narrower than the field and just as high, and label.align reaches it by the
    // dotted name.
    EXPECT_EQ(input->Find("label")->Size(), (Vec2{344, 100}));
    EXPECT_EQ(input->Find("label")->Get<Text>()->align->x, 1);
    EXPECT_EQ(input->Find("placeholder")->Get<Text>()->Get(), "type_name");
}
