/*
 * Checks the level screen: icons, goal bar, banners, combo marks, praise and flying coins.
 * SetUpLevel brings the screen to a new level, calls on the UIManager then change it, and Run lets
 * its animations play before the tests look at the scene objects by name. Several tests set up a
 * second level on the same screen, because what the last one left must not show in the next.
 */
#include "level_ui/hud/UIManager.h"

#include "engine/skeleton/SkeletonView.h"
#include "engine/time/Tween.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/time/CallInterval.h"
#include "support/LevelApp.h"

struct HudTest : testing::Test {
    LevelApp app;
    UIManager& hud = app.hud;

    /// The names of those that are shown.
    std::string Shown(const std::string& parent) const {
        // Names the pictures and not the objects, in the order of the children, so the expected
        // texts depend on that order.
        std::string names;
        for (const auto& child : app.Find(parent)->Children())
            if (child->IsActive()) names += child->Get<Image>()->sprite.Get()->name + " ";
        return names;
    }
};

TEST_F(HudTest, ShowsWhatMustNotHappenAndWhatDid) {
    app.SetUpLevel({.isFinish = 18, .timeLevel = 60, .winScore = 100});
    EXPECT_EQ(Shown("gameplayIcons"), "noCusLeave noBurnt ");
    // Only the icon of the rule that was broken gets its mark; the first icon stays without.
    hud.SetGameplayIconFail(PREVIOUS_GAMEPLAY_STATE::BURNT);
    EXPECT_FALSE(app.Find("gameplayIcons")->Child(0)->Child(0)->IsActive());
    EXPECT_TRUE(app.Find("gameplayIcons")->Child(1)->Child(0)->IsActive());
    app.Photo("level-screen.png");
    app.SetUpLevel({.isFinish = 8, .winScore = 100});
    EXPECT_EQ(Shown("gameplayIcons"), "noBurnt ");
    EXPECT_FALSE(app.Find("gameplayIcons")->Child(0)->Child(0)->IsActive());
}

TEST_F(HudTest, TheGoalLooksLikeWhatTheRestaurantIsKnownFor) {
    struct Case {
        int isFinish, restaurant;
        const char* picture;
    };
    // The first three pictures carry the number of the restaurant, while "like" is the same
    // picture whatever the number.
    for (const Case& each : {Case{21, 1, "dish1"}, {22, 3, "dish3"}, {1, 2, "coin2"}, {33, 2, "like"}}) {
        app.Write(each.restaurant, "GameplayConfigs", "{}");
        levelState->CurrentRestaurant = each.restaurant;
        app.SetUpLevel({.isFinish = each.isFinish, .winScore = 10});
        EXPECT_EQ(hud.ProcessBarSprite()->name, each.picture);
    }
}

TEST_F(HudTest, ANewTryCountsToItsOwnGoal) {
    levelState->LevelStarted = true;
    hud.SetProcessBarText(60);
    app.Run(0.1);
    // The text tells the number aimed at, not the one the running animation has reached.
    EXPECT_EQ(hud.ProcessBarText(), "60/100");  // though the counter is still on its way
    // Comes while the count to 60 is still under way. If that went on, it would write over the new
    // level's numbers, which is why the label itself is read again later.
    app.SetUpLevel({.isFinish = 1, .winScore = 80});
    EXPECT_EQ(hud.ProcessBarText(), "0/80");
    hud.SetProcessBarText(5);
    app.Run(0.3);
    EXPECT_EQ(app.Find("goalBar/label")->Get<Text>()->Get(), "5/80");

    levelState->IsEndless = true;
    app.SetUpLevel({});
    hud.SetProcessBarText(60);
    EXPECT_EQ(hud.ProcessBarText(), "60") << "there is no goal";
}

TEST_F(HudTest, EachReachedGoalIsCelebratedAndTurnsTheAlarmIntoAnEvening) {
    const auto isShown = [this](const char* name) { return app.Find("UI Canvas")->Find(name)->IsShown(); };
    // The second round shows that a goal can be celebrated again after the first has been.
    for (int level = 0; level < 2; ++level) {
        SCOPED_TRACE(level);
        app.SetUpLevel({.isFinish = 4, .timeLevel = 60, .winScore = 10});
        levelState->LevelStarted = true;
        hud.SetProcessBarText(9);
        hud.ActiveCloseBanner(true);
        app.Run(0.5);
        EXPECT_FALSE(isShown("reached"));
        EXPECT_TRUE(isShown("hurry"));
        // One more than the 9 before meets the goal of 10, and the calm banner takes over from the
        // hurried one.
        hud.SetProcessBarText(10);
        app.Run(0.5);
        EXPECT_TRUE(isShown("reached"));
        EXPECT_TRUE(isShown("calm"));
        EXPECT_FALSE(isShown("hurry"));
        levelState->LevelStarted = false;
    }
}

TEST_F(HudTest, ACombosMarksComeFromTheThirdDishOn) {
    const auto marks = [this] {
        int count = 0;
        for (const auto& mark : app.Find("UI Canvas")->Find("listCombo")->Children()) count += mark->IsActive();
        return count;
    };
    // The marks are one fewer than the index and never more than three: index 2 gives 1, index 4
    // gives 3, and so does 7.
    for (const auto& [index, expected] : {std::pair{0, 0}, {1, 0}, {2, 1}, {4, 3}, {7, 3}}) {
        hud.SetComboIndex(index);
        EXPECT_EQ(marks(), expected) << index;
    }
    // An emptied bar ends the combo and takes its marks away.
    hud.SetComboFill(0);
    EXPECT_EQ(marks(), 0);

    hud.SetComboIndex(4);
    app.SetUpLevel({.isFinish = 1, .winScore = 100});  // the last one was left in a combo
    EXPECT_EQ(marks(), 0);
    EXPECT_FALSE(app.Find("UI Canvas")->Find("comboSubBgGo")->IsActive());
}

TEST_F(HudTest, APauseHoldsTheTipAndNotThePraise) {
    int paid = 0;
    hud.ShowBubbleTextAndCoinEffect(
        {0, 0}, [&paid] { ++paid; }, true);
    app.Run(0.5);
    EXPECT_TRUE(app.Find("praise/yummy"));
    // Stops only what carries this tag. The praise runs out during the pause, whereas the payment
    // waits for the rest of its way.
    Tweens::PauseAll(TWEEN_TAG::GAMEPLAY);
    app.Run(5);
    // Find throws for a name it can't find, so the praise has been removed and not just hidden.
    EXPECT_THROW(app.Find("praise/yummy"), Error);
    EXPECT_EQ(paid, 0);
    Tweens::ResumeAll(TWEEN_TAG::GAMEPLAY);
    app.Run(0.6);
    EXPECT_EQ(paid, 1);
}

TEST_F(HudTest, ALongerComboBringsMoreAndMakesRoomAgain) {
    const auto isShown = [this] { return app.Find("effects")->Find("combo")->Child(0)->IsActive(); };
    hud.PlayEffectComboOnBubble(-1, {0, 0});
    EXPECT_FALSE(isShown());
    // The index counts from a combo of three, so 0 plays "3-combo". There is nothing above five,
    // so 3 plays the same as 2.
    for (const auto& [index, animation] : {std::pair{0, "3-combo"}, {1, "4-combo"}, {2, "5-combo"}, {3, "5-combo"}}) {
        hud.PlayEffectComboOnBubble(index, {0, 0});
        EXPECT_EQ(app.Find("combo/combo")->Get<SkeletonView>()->Current()->name, animation);
        app.Run(1.5);
        // The effect hides itself when it is over; the next round needs it free again.
        EXPECT_FALSE(isShown());
    }
}

TEST_F(HudTest, CoinsBeyondThoseThatCanFlyStayOnTheCounter) {
    const auto shown = [this](const char* kind) {
        int count = 0;
        for (const auto& each : app.Find("effects")->Find(kind)->Children()) count += each->IsActive();
        return count;
    };
    // As many coins can fly as there are objects for it. The loop starts one more, so that one
    // finds none left.
    const int flying = app.Find("effects")->Find("coinUp")->ChildCount();
    for (int i = 0; i <= flying; ++i)
        hud.ShowBubbleTextAndCoinEffect(
            {0, 0}, [] {}, true);
    EXPECT_EQ(shown("coin"), flying + 1);
    app.Run(1.2);
    EXPECT_EQ(shown("coinUp"), flying);
    EXPECT_EQ(shown("coin"), 0);
    // Coins still on their way are put away at once, without waiting for them to arrive.
    hud.OnLevelCompleted();
    EXPECT_EQ(shown("coinUp"), 0);
}
