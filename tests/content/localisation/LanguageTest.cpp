/*
 * Checks how texts reach the screen: labels follow the chosen language, terms get their values
 * filled in, a text table is searched by id, and the fonts draw letters of many scripts. The
 * language fixture changes a copy of the game's content and can start the game again on the same
 * data, which shows what outlasts a restart. The remaining tests work on the default content.
 */
#include <gtest/gtest.h>

#include "data/config/GameConfigManager.h"
#include "data/sync/DataSyncUtils.h"
#include "engine/assets/Resources.h"
#include "engine/base/Error.h"
#include "engine/base/Text.h"
#include "engine/draw/Font.h"
#include "engine/storage/Files.h"
#include "engine/ui/Text.h"
#include "framework/text/I18nManager.h"
#include "framework/text/TextMan.h"
#include "framework/ui/UIConstants.h"
#include "support/GameApp.h"

namespace {

/// The game with a second language of two words.
struct LanguageTest : testing::Test {
    // Holds both the content and the data, and outlives the game because it is declared first.
    TestFolder folder;
    std::optional<GameApp> t;
    Ref<Text> label;

    // Works on a copy because the index is rewritten. The list of assets is copied, extended and
    // set back whole, and all this comes before Start, which loads the changed content.
    LanguageTest() {
        Files::Copy(GameApp::DefaultConfig().content, folder / "content");
        Files::WriteText(folder / "content/texts/xx.json", R"({"btn_yes": "Xes", "btn_no": ""})");
        const auto index = folder / "content/index.json";
        JsonValue changed = ParseJson(Files::ReadText(index));
        const auto old = changed["assets"].Items();
        JsonValue::List assets(old.begin(), old.end());
        assets.push_back(ParseJson(R"({"name": "texts/xx", "kind": "text", "file": "texts/xx.json"})"));
        changed.Set("assets", assets);
        Files::WriteText(index, ToText(changed));
        Start();
    }
    void Start() {
        t.reset();
        AppConfig config = GameApp::DefaultConfig();
        config.content = folder / "content";
        config.data = folder / "data";
        t.emplace(config);
        t->Step();
        // Set after each start, as a new game has its own tables. Two rows here give two rows in
        // the popup.
        GameConfigManager::Instance()->tableLanguage.datas = {{1, "en", "en_lang", ""}, {2, "xx", "btn_yes", ""}};
        // Made anew each time, since the old label went with the old game.
        label = SceneObject::Make("label")->Add<Text>();
        I18nExtension::SetTextI18n(*label, "btn_yes");
    }
    // One entry for each row, in the order shown: {true, false} means that the first language is
    // marked.
    std::vector<bool> Marks() const {
        std::vector<bool> marks;
        for (const auto& row : t->Find("languageParent")->Children()) marks.push_back(row->Find("imgMark")->IsActive());
        return marks;
    }
};

}  // namespace

TEST_F(LanguageTest, TheChoiceShowsAtOnceAndStays) {
    PopupManager::Instance()->OpenPopupWindows(UIConstants::UILanguage);
    t->Run(0.5);
    EXPECT_EQ(Marks(), (std::vector<bool>{true, false}));
    // Children count from 0, so this is the second row, "xx".
    t->Tap(t->Find("languageParent")->Child(1)->Find("btnChoose"));
    EXPECT_EQ(Marks(), (std::vector<bool>{false, true}));
    EXPECT_EQ(label->Get(), "Xes");
    EXPECT_EQ(I18nExtension::GetTextI18n("btn_no"), "btn_no") << "an empty text counts as none";
    t->Run(0.2);
    t->Photo("language.png");

    // Opened again it has its rows once.
    PopupManager::Instance()->OpenPopupWindows(UIConstants::UILanguage);
    t->Step();
    EXPECT_EQ(Marks().size(), 2u);

    // Clears the saved keys except those it is told to leave. The language has to be among these,
    // because the new game finds the choice in the same data folder.
    DataSyncUtils::DeleteAllKeyWithIgnore();
    t->TakeErrors();
    Start();
    EXPECT_EQ(label->Get(), "Xes");
}

// A value is put in by its name, so PERCENT = 10 gives "Loading 10%". An unknown term is shown as
// it stands and logged once.
TEST(I18nManagerTest, ALabelShowsWhatItIsGiven) {
    GameApp t;
    const Ref<Text> label = SceneObject::Make("label")->Add<Text>();
    I18nExtension::SetTextI18n(*label, "Loading_Percent", {{"PERCENT", "10"}});
    EXPECT_EQ(label->Get(), "Loading 10%");
    I18nExtension::SetTextI18n(*label, "no such term", {{"PERCENT", "10"}});
    EXPECT_EQ(label->Get(), "no such term");
    EXPECT_EQ(t.TakeErrors(), std::vector<std::string>{"Term not Existed : no such term"});
    I18nExtension::SetTextI18n(*label, "");
    EXPECT_EQ(label->Get(), "");
}

TEST(TextManTest, TextsAreFoundByTheirWholeId) {
    GameApp t;
    EXPECT_THROW(Korvane::TextMan::Get("a"), Error) << "without a table";
    const auto table = GameApp::Add<Korvane::TextMan>();
    ASSERT_TRUE(
        ReadMember(*table, "texts", R"([{"id": "a", "texts": ["one", "eins"]}, {"id": "b", "texts": ["two"]}])"));
    // The index picks from a row's texts: 1 gives "eins". "b" has a single text, so the index is
    // past its end and the call throws instead of falling back to "two".
    Korvane::TextMan::LangIndex = 1;
    EXPECT_EQ(Korvane::TextMan::Get("a"), "eins");
    EXPECT_THROW(Korvane::TextMan::Get("b"), Error);
    EXPECT_THROW(Korvane::TextMan::Get("c"), Error);
}

// A font without a letter draws a box in its place. 0xE000 is a code point for private use and
// serves as the sample of that box; a letter with the same size counts as lacking.
TEST(Letters, OfNamesAndChatsAreMoreThanEmptyBoxes) {
    const TestApp app;
    for (const char* name : {"bold", "medium"}) {
        const auto font = Resources::Load<Font>("fonts/" + std::string(name));
        const auto sizeOf = [&](char32_t letter) {
            const Glyph& glyph = font->Draw(letter, 100);
            return glyph.max - glyph.min;
        };
        for (const char32_t letter : ToCodePoints("éŁßЖяΩλあ漢🍔😀❤🎉🇩"))
            EXPECT_NE(sizeOf(letter), sizeOf(0xE000)) << name << " lacks " << ToUtf8(std::u32string(1, letter));
        EXPECT_EQ(font->Advance(0x1F3FD, 0), 0) << "a colour of skin is no letter of its own";
        EXPECT_GT(font->Advance(U'🇩', U'🇪'), 0.5f) << "nor do two letters melt into a flag";
    }
}
