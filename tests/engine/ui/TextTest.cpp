/*
 * Checks the size, line breaks, markup, outline and glyph pages of drawn text with real fonts. The
 * content folder is filled first, the app starts on it, and each test then changes one text on a
 * canvas. Sizes are read from the layout, while colours and breadths are counted in a captured
 * picture. Without the installed fonts the fixture is still built, and SetUp() skips the test.
 */
#include "ui/Text.h"

#include <gtest/gtest.h>

#include "draw/Screen.h"
#include "draw/Texture.h"
#include "storage/Files.h"
#include "support/TestApp.h"
#include "ui/Canvas.h"

using namespace engine;

namespace {

/// The installed fonts, looked for from the folder of the build upwards.
std::filesystem::path Fonts() {
    std::filesystem::path folder = std::filesystem::current_path();
    // Ends at the root folder, which has no relative part. The path returned then need not exist,
    // so callers check it.
    while (!std::filesystem::exists(folder / "node_modules") && folder.has_relative_path())
        folder = folder.parent_path();
    return folder / "node_modules/@expo-google-fonts/baloo-2";
}

struct Content {
    TestFolder folder;
    Content() {
        // The folder then stays empty, as SetUp() can only skip after the fixture has been built.
        if (!std::filesystem::exists(Fonts())) return;
        Files::Copy(Fonts() / "800ExtraBold/Baloo2_800ExtraBold.ttf", folder / "bold.ttf");
        Files::Copy(Fonts() / "600SemiBold/Baloo2_600SemiBold.ttf", folder / "body.ttf");
        Files::WriteText(folder / "bold.json", R"(["bold.ttf"])");
        Files::WriteText(folder / "body.json", R"(["body.ttf", "bold.ttf"])");
        Files::WriteText(folder / "en.json", R"({"hello": "Hello {[NAME]}", "bye": "Bye {[NAME]}"})");
        Files::WriteText(folder / "de.json", R"({"hello": "Hallo {[NAME]}"})");
        Files::WriteText(folder / "index.json", R"({"assets": [
            {"name": "fonts/bold", "kind": "font", "file": "bold.json"},
            {"name": "fonts/body", "kind": "font", "file": "body.json"},
            {"name": "texts/en", "kind": "text", "file": "en.json"},
            {"name": "texts/de", "kind": "text", "file": "de.json"}]})");
    }
    AppConfig Config() const {
        AppConfig config = TestApp::DefaultConfig();
        config.content = folder.path;
        return config;
    }
};

struct TextTest : testing::Test {
    // Declared before the app, which reads the folder when it starts. Members are destroyed in
    // reverse, so the folder also outlasts the app.
    Content content;
    TestApp app{content.Config()};
    Ref<SceneObject> canvas = SceneObject::Make("canvas");
    Ref<Text> text;

    TextTest() {
        canvas->Add<Canvas>();
        text = SceneObject::Make("text", canvas)->Add<Text>();
        text->fontSize = 50;
    }
    void SetUp() override {
        if (!std::filesystem::exists(Fonts())) GTEST_SKIP() << "\"npm ci\" brings the fonts";
    }
    /// How many pixels have that colour.
    int Drawn(Color color) const {
        // Counts exact matches, so pixels blended at the edge of a letter belong to no colour.
        const auto picture = Screen::Capture();
        return static_cast<int>(std::ranges::count(picture->Pixels(), color));
    }
    /// From the first column with that colour to the last one.
    int Breadth(Color color) const {
        const auto picture = Screen::Capture();
        // Starting values that the first match replaces. Without a match the result is minus the
        // width of the picture.
        int first = picture->Width(), last = 0;
        for (int i = 0; const Color& pixel : picture->Pixels())
            if (const int column = i++ % picture->Width(); pixel == color)
                first = std::min(first, column), last = std::max(last, column);
        return last - first;
    }
};

}  // namespace

TEST_F(TextTest, TheSizeIsRightAsSoonAsTheTextIsSet) {
    text->fit = Fit{true, true};
    text->SetText("Play");
    const Vec2 size = text->Owner().Size();
    EXPECT_NEAR(size.x, text->PreferredWidth(), 0.01);
    EXPECT_NEAR(size.x, 104, 8);
    // A line is 1.2 times the font size high: 50 * 1.2 = 60, and 120 for two lines.
    EXPECT_FLOAT_EQ(size.y, 60);
    text->SetText("Play\nagain");
    EXPECT_FLOAT_EQ(text->Owner().Size().y, 120);
    // Fewer pixels on the screen must not change the size in units.
    Screen::SetSize(640, 360);
    text->SetText("Play");
    EXPECT_EQ(text->Owner().Size(), size);
}

TEST_F(TextTest, LinesBreakAtBlanksAndLongWordsInside) {
    text->Owner().SetSize({200, 100});
    const auto lines = [&](const char* words) {
        text->SetText(words);
        // The number of lines, at 60 units each.
        return std::lround(text->PreferredHeight() / 60);
    };
    EXPECT_EQ(lines(""), 1);
    EXPECT_EQ(lines("one"), 1);
    EXPECT_EQ(lines("one two three"), 2);
    // Blanks at a break take no line of their own, however many there are.
    EXPECT_EQ(lines("one two     three"), 2);
    EXPECT_EQ(lines("onetwothree"), 2);
    text->wrap = false;
    EXPECT_EQ(lines("one two three"), 1);
}

TEST_F(TextTest, AWidthThatFollowsTheTextHasALimitAndEvenLines) {
    text->fit = Fit{true, true};
    text->maxWidth = 600.0f;
    text->SetText("one");
    EXPECT_FLOAT_EQ(text->Owner().Size().x, text->PreferredWidth());
    text->SetText("one two three four five six seven");
    const Vec2 size = text->Owner().Size();
    EXPECT_FLOAT_EQ(size.y, 120);
    // The preferred width is that of the whole text in one line. A width between 0.5 and 0.6 of it
    // means that two lines share the text almost evenly, instead of the first filling the 600
    // allowed.
    EXPECT_GT(size.x, text->PreferredWidth() / 2);
    EXPECT_LT(size.x, text->PreferredWidth() * 0.6f);
}

TEST_F(TextTest, LinesInTheMiddleAreEvenAndBreakNoWord) {
    text->Owner().SetSize({700, 300});
    // The breadth in the middle divided by that of the same words set to the left, where the first
    // line takes all the words it can. Well below 1 means that the lines were evened out.
    const auto shareOfLeftOne = [&](const char* words) {
        const auto breadth = [&](Align align) {
            text->align = align;
            text->SetText(words);
            return static_cast<double>(Breadth({}));
        };
        return breadth({}) / breadth({0, 0.5f});
    };
    for (const bool fits : {false, true}) {
        text->bestFit = fits;
        EXPECT_LT(shareOfLeftOne("Your first lollipop is ready, take it"), 0.7);
        // The long word alone sets the breadth, so evening out cannot make the text much narrower
        // without breaking it.
        EXPECT_NEAR(shareOfLeftOne("Internationalisation of a big pie"), 1, 0.3);
    }
    text->SetText("Internationalisation a b");
    EXPECT_GT(Breadth({}), 450);
}

TEST_F(TextTest, BestFitTakesTheLargestSizeThatFits) {
    text->SetText("one two three");
    text->bestFit = true;
    text->Owner().SetSize({1000, 100});
    // The font size of 50 is the upper limit: the box has room for more, but the line stays at 60.
    EXPECT_FLOAT_EQ(text->PreferredHeight(), 60);
    text->Owner().SetSize({200, 60});
    // At full size the words need two lines, 120 in a box of 60, so the size has to drop.
    const float height = text->PreferredHeight();
    EXPECT_GT(height, 30);
    EXPECT_LE(height, 60);
    text->Owner().SetSize({5, 5});
    // The size stops at 12 even where that does not fit, which gives a line of 14.4.
    EXPECT_GE(text->PreferredHeight(), 12 * 1.2f);
}

TEST_F(TextTest, ATermFollowsTheLanguageAndKeepsItsParameters) {
    text->SetTerm("hello", {{"NAME", "Fox"}});
    EXPECT_EQ(text->Get(), "Hello Fox");
    Terms::SetLanguage("de");
    EXPECT_EQ(text->Get(), "Hallo Fox");
    // Given without parameters, the new term keeps NAME from the last one. The German file lacks
    // it, so the English text is filled in.
    text->SetTerm("bye");
    EXPECT_EQ(text->Get(), "Bye Fox");
    EXPECT_EQ(text->Owner().Clone()->Get<Text>()->Get(), "Bye Fox");
    text->SetTerm("unknown_term");
    EXPECT_EQ(text->Get(), "unknown_term");
    // A plain text ends the tie to the term: nothing is filled in, and a change of language leaves
    // it alone.
    text->SetText("{[NAME]}");
    Terms::SetLanguage("en");
    EXPECT_EQ(text->Get(), "{[NAME]}");
}

TEST_F(TextTest, MarkupCountsOnlyWhereItIsSwitchedOn) {
    const Color red{255, 0, 0, 255};
    text->Owner().SetSize({900, 100});
    text->SetText("<color=#FF0000>I</color> < size = 20 >1 < 2</size>");
    EXPECT_EQ(Drawn(red), 0);
    const float asWritten = text->PreferredWidth();
    text->markup = true;
    EXPECT_GT(Drawn(red), 50);
    // Below a quarter of the width only if both kinds of tag are gone, also the one written with
    // blanks, and the size of 20 counts.
    EXPECT_LT(text->PreferredWidth(), asWritten / 4);
}

TEST_F(TextTest, TheOutlineLiesAroundTheLetters) {
    const Color red{255, 0, 0, 255};
    text->SetText("l");
    const int letter = Drawn({});
    text->outline = Edge{8, red};
    // The outline must not cover the letter, so the number of its own pixels stays nearly the
    // same.
    EXPECT_NEAR(Drawn({}), letter, 2);
    const int edge = Drawn(red);
    EXPECT_GT(edge, 250);  // about 90 units along the letter, 4 outside
    EXPECT_LT(edge, 450);
}

TEST_F(TextTest, NoPartOfATextThatPlayersWriteBreaksIt) {
    text->bestFit = true;
    // Broken bytes, empty lines, blanks and tags that do not match. Nothing is compared: the test
    // passes if setting and drawing them raises no error.
    for (const char* words : {"\xff\xfe\x80", "\n\n\n", " ", "\xe2\x88\x9e \xf0\x9f\x8d\x94 \xe4\xbd\xa0\xe5\xa5\xbd",
                              "<b><b></size></b><color=>"}) {
        text->SetText(words);
        // Markup is on for the first, third and fifth text. The broken tags come fifth, so a text
        // added before them would have them drawn as plain letters.
        text->markup = !text->markup;
        Screen::Capture(0.1f);
    }
}

TEST_F(TextTest, LettersOfSizesThatAreGoneTakeNoRoom) {
    // Weak pointers, so that the test itself keeps no page alive.
    std::vector<std::weak_ptr<const Texture>> pages;
    for (int size = 0; size < 1000; ++size) {
        // Sizes from 200 to nearly 325 in steps of an eighth, so no letter comes twice in the same
        // size and each needs new room.
        const auto& page = Font::Bold()->Draw('A' + size % 26, 200 + static_cast<float>(size) / 8).page;
        if (pages.empty() || pages.back().lock() != page) pages.push_back(page);
    }
    // First makes sure that far more pages were begun than may be kept; otherwise the limit below
    // would prove nothing.
    EXPECT_GT(pages.size(), GlyphPages::Most * 2);
    const auto living = std::ranges::count_if(pages, [](const auto& page) { return !page.expired(); });
    EXPECT_LE(living, GlyphPages::Most + 1);
}
