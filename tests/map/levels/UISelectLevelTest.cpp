/*
 * Plays through the level board on the map: what each level shows, what a tap on it does, and how
 * a newly won key arrives. Stages and keys are mostly put into the save before the map is entered,
 * so that the board is built from them. Coming home with a key sets a flag that outlives the
 * change of scene; while the key flies, the board counts one key less than the save and news is
 * held back. The flag falls when the key lands or the map is left.
 */
#include "map/levels/UISelectLevel.h"

#include "data/level/LevelState.h"
#include "engine/scene/Scenes.h"
#include "framework/ui/GameRewardController.h"
#include "liveops/event_popups/EventPopupManager.h"
#include "liveops/event_popups/EventPopupUtils.h"
#include "map/screen/MapTest.h"
#include "simulation/level/GameplayDataManager.h"
#include "simulation/progress/LevelKeys.h"
#include "support/Popups.h"

/// A restaurant of 20 levels, with gates behind the levels 5, 10 and 15 that want 3, 6 and 9 keys.
struct UISelectLevelTest : MapTest {
    // Scrolls first so that the level's row is in view, and passes over hidden items even if their
    // number fits. Comes back empty when no shown item has the level, so the helpers below need a
    // level that is on the board.
    Ref<LevelItem> Item(int level) {
        UISelectLevel::Instance()->ScrollToLevel(level);
        for (const auto& item : app.Find("scrollLevel")->AllBelow<LevelItem>())
            if (item->Owner().IsShown() && item->Level() == level) return item;
        return {};
    }
    void EnterWithLevels(const std::vector<int>& withKey) {
        Enter();
        Open(1, withKey);
        Gameplay::GameplayDataManager::Instance().Dispose(-1);
    }
    /// Out of a level that was won with one.
    void ComeWithKey() {
        app.app.LoadScene("Blank");
        app.Run(0.1);
        // Noted between the two scenes, so that the map finds it when it loads. No time passes
        // after the load; the caller decides how far the flight gets.
        APIItemMapSupport::CacheLastLevelPlay();
        app.app.LoadScene("SceneMap");
    }
    void TapLevel(int level) {
        app.Tap(Item(level)->Owner().Child("btnLevel"));
        app.Run(0.6);
    }
    bool Shows(int level, const char* part) { return Item(level)->Owner().Find(part)->IsShown(); }
    std::string Counter(int level) { return Item(level)->Owner().Find("groupKeyRequire/value")->Get<Text>()->Get(); }
};

TEST_F(UISelectLevelTest, EachLevelShowsWhatBarsTheWay) {
    SetStages(first, {1, 1});
    first.SetTotalKeys(2);
    Enter();
    // Two levels are won, so 3 is next, and 4 and 5 are locked. Level 6 lies behind the first gate
    // and is there as a teaser. With 2 of its 3 keys that gate stays shut, so the board ends
    // there.
    const std::pair<int, const char*> looks[]{{1, "passed"}, {2, "passed"}, {3, "next"},
                                              {4, "locked"}, {5, "locked"}, {6, "beyond"}};
    for (const auto& [level, look] : looks) EXPECT_TRUE(Shows(level, look)) << level;
    EXPECT_FALSE(Item(7)) << "it would have a row to itself";
    EXPECT_TRUE(Shows(5, "groupKeyRequire"));
    EXPECT_EQ(Counter(5), "2/3");
    EXPECT_FALSE(Shows(5, "btnGiftBox")) << "the first restaurant has no presents";
}

TEST_F(UISelectLevelTest, TheBoardEndsBelowItsLevelsOrWithTheScreen) {
    Enter();
    const LoopList& list = *app.Find("scrollLevel")->Get<LoopList>();
    EXPECT_NEAR(list.Length(), list.Owner().Size().y, 1);
    app.Find("CanvasMap")->Find("btnLollipop")->SetActive(true);
    app.Step();
    EXPECT_NEAR(list.Length(), list.Owner().Size().y, 1) << "the first button has come below it";
    // 12 keys are more than the 9 of the last gate, so all gates open and the levels no longer
    // fit: the list outgrows its frame, and a delta of 0 takes nothing off the panel's height.
    first.SetTotalKeys(12);
    UISelectLevel::Instance()->OnMapChange();
    EXPECT_GT(list.Length(), list.Owner().Size().y);
    EXPECT_EQ(UISelectLevel::Instance()->Panel->SizeDelta().y, 0);
}

TEST_F(UISelectLevelTest, ATapOpensTheGoalOrTellsWhyNot) {
    SetStages(first, {1, 1});
    EnterWithLevels({});
    // Level 3 is next and can be played, 4 waits for the one before it. Level 5 is locked as well,
    // but it stands at the gate, so the missing keys are named instead.
    const std::pair<int, const char*> popups[]{
        {3, UIConstants::UILevelGoal}, {4, UIConstants::UILevelLock}, {5, UIConstants::UIRequireKeyLevel}};
    for (const auto& [level, popup] : popups) {
        TapLevel(level);
        EXPECT_TRUE(IsOpen(popup)) << level;
        // Each round must start with an empty screen, or the popup of the last tap would still be
        // there to answer for this one.
        PopupManager::Instance()->ClearAllPopWindows();
        PopupManager::Instance()->TellIfSceneIsFree();
        app.Run(1);
    }
    TapLevel(6);
    EXPECT_TRUE(PopupManager::Instance()->IsNoActivePopup()) << "a teaser says nothing";
}

TEST_F(UISelectLevelTest, TheKeyPopupLeadsToALevelWithAKey) {
    // Level 2 has no stage won and is the one given a key, so btnFind has to lead there.
    SetStages(first, {1, 0, 1});
    EnterWithLevels({2});
    TapLevel(5);
    app.Photo("keys-level.png");
    app.Tap("btnFind");
    app.Run(1);
    EXPECT_FALSE(IsOpen(UIConstants::UIRequireKeyLevel));
    ASSERT_TRUE(IsOpen(UIConstants::UILevelGoal));
    EXPECT_TRUE(app.Find("txtNameRestaurant")->Get<Text>()->Get().find("2") != std::string::npos);
}

TEST_F(UISelectLevelTest, AKeyComesHome) {
    SetStages(first, {1, 1, 1, 1});
    // 3 keys open the gate at 5, so the counter to watch is the one at 10, which wants 6. The
    // flying key is already among the 3 in the save, so the board shows 2/6 until it lands.
    first.SetTotalKeys(3);
    levelState->CurrentLevel = 4;
    Enter();
    ComeWithKey();
    app.Run(0.5);
    EXPECT_EQ(Counter(10), "2/6");
    TapLevel(1);
    EXPECT_TRUE(PopupManager::Instance()->IsNoActivePopup()) << "the key is in the air";
    PopupManager::Instance()->OpenPopupWindows(UIConstants::UIRequireKeyLevel);
    EXPECT_EQ(app.Find("txtNumKey")->Get<Text>()->Get(), "3/6") << "which doesn't matter here";
    PopupManager::Instance()->ClearAllPopWindows();
    // Adds up to about 3.1 seconds since the map was loaded (0.5, 0.6 in TapLevel and 2), with the
    // flight still on. One second later the key has landed.
    app.Run(2);
    EXPECT_TRUE(APIItemMapSupport::LastLvPlay());
    app.Run(1);
    EXPECT_FALSE(APIItemMapSupport::LastLvPlay());
    EXPECT_EQ(Counter(10), "3/6");

    ComeWithKey();
    app.Run(1);
    app.app.LoadScene("Blank");
    app.Run(0.1);
    EXPECT_FALSE(APIItemMapSupport::LastLvPlay()) << "who leaves meanwhile sees no key next time";
}

TEST_F(UISelectLevelTest, AKeyInTheAirKeepsNobodyWaiting) {
    Open(2);
    SetStages(first, {1, 1, 1, 1});
    first.SetTotalKeys(3);
    EnterWithLevels({2, 3});
    levelState->CurrentRestaurant = 1;
    const auto isFlying = [] { return bool(Scenes::FindObject("CollectKey")); };
    const auto news = [](int id) { return EventPopupUtils::GetPopupNameByTemplate(1) + "_" + std::to_string(id); };

    ComeWithKey();
    app.Run(1.5);
    ASSERT_TRUE(isFlying());
    // One tap both ends the flight and opens the goal; the player needn't wait for the key to
    // land.
    app.Tap("btnPlay");
    app.Run(0.6);
    EXPECT_FALSE(isFlying());
    EXPECT_TRUE(IsOpen(UIConstants::UILevelGoal));

    PopupManager::Instance()->ClearAllPopWindows();
    // Two pieces of news, so that one is left for the last part: 5 comes up when the button ends
    // the flight, 6 after the swipe.
    EventPopupManager::Instance().Take({{.id = 5, .template_type = 1}, {.id = 6, .template_type = 1}});
    ComeWithKey();
    app.Run(1.5);
    EXPECT_FALSE(IsOpen(news(5)));
    app.Tap("btnPlay");
    app.Run(0.6);
    EXPECT_TRUE(IsOpen(news(5))) << "it comes before the level";
    EXPECT_FALSE(IsOpen(UIConstants::UILevelGoal));

    PopupManager::Instance()->ClearAllPopWindows();
    ComeWithKey();
    app.Run(1.5);
    // A swipe to the left, which turns the map to restaurant 2.
    app.Drag({500, 200}, {350, 200}, 0.2);
    app.Run(2);
    EXPECT_EQ(levelState->CurrentRestaurant, 2);
    EXPECT_FALSE(isFlying()) << "it belongs to the other restaurant";
    EXPECT_TRUE(IsOpen(news(6)));
}

TEST_F(UISelectLevelTest, AGateGivesItsPresentOnce) {
    Open(2);
    SetStages(second, {1, 1, 1, 1});
    // One key short of the 3 that the first gate wants, so a tap on the box must not give a
    // present yet.
    second.SetTotalKeys(2);
    Enter();
    ASSERT_EQ(levelState->CurrentRestaurant, 2);
    const auto tapBox = [&] { app.Tap(Item(5)->Owner().Find("btnGiftBox")); };
    const auto gifts = [&] { return Scenes::FindAll<GameRewardController>().size(); };
    tapBox();
    app.Run(0.2);
    EXPECT_EQ(gifts(), 0u);
    app.Find("msg_bubble_indicator");

    second.SetTotalKeys(3);
    app.Run(3);
    const auto box = Item(5)->Owner().Find("btnGiftBox")->Get<Button>();
    // A single entry leaves the draw no choice, so the 8 gems are certain.
    config.tableGlobal.reward_unlock_level = {{{.type = REWARD_TYPE::GEM, .quantity = 8, .weight = 100}}};
    const int gems = save.currency.Gems();
    // Raised twice with no time in between, like a very quick double tap. The second click has to
    // find the present already given.
    box->Clicked.Raise();
    box->Clicked.Raise();
    app.Run(0.9);
    EXPECT_EQ(gifts(), 1u);
    // The save is paid at once, while the bar on the screen still shows the amount from before.
    EXPECT_EQ(save.currency.Gems(), gems + 8);
    EXPECT_EQ(app.Find("gemBar/value")->Get<Text>()->Get(), std::to_string(gems)) << "it is still closed";
    EXPECT_FALSE(Shows(5, "btnGiftBox"));
    // Loading the map again builds the board anew, so the box stays away just if the present was
    // remembered beyond the scene.
    app.app.LoadScene("SceneMap");
    app.Run(1);
    EXPECT_FALSE(Shows(5, "btnGiftBox"));
}
