/*
 * Follows the lessons of the kitchens tap by tap and checks that they can be read, that they hold
 * the game still where they should, and that they let go of it afterwards. Pupil::Enter prepares
 * the save and starts a level, AwaitLesson waits until the speech bubble shows, and Follow taps
 * the lesson through, calling Look at each step. A new game already stands in its first level, so
 * that one is followed without Enter. The tests after the first ones disturb a lesson with pauses,
 * extra taps, waiting or another lesson.
 */
#include <gtest/gtest.h>

#include "content/audio/AudioConstant.h"
#include "data/level/LevelState.h"
#include "data/stores/DataManager.h"
#include "engine/base/EnumNames.h"
#include "engine/draw/Screen.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "level_ui/focus/UIFocusHelper.h"
#include "level_ui/tutorial/TutorialManager.h"
#include "map/goal/EnterLevel.h"
#include "map/tours/TutorialMapManager.h"
#include "simulation/bridge/APIManager.h"
#include "simulation/customers/CustomersManager.h"
#include "simulation/customers/OrderFoodPanel.h"
#include "simulation/kitchen/RestaurantController.h"
#include "simulation/level/GameplayDataManager.h"
#include "simulation/level/GameplayPopupBaseController.h"
#include "support/InstalledGame.h"
#include "support/Lessons.h"
#include "support/Packs.h"

namespace {

/// What an object covers of the screen.
Rect AreaOf(const SceneObject& object) {
    // Corners 0 and 2 lie opposite each other, so they span the whole area. They are scaled from
    // world to canvas units, to be comparable with the canvas size and with the holes in the
    // cover.
    const auto corners = object.Corners();
    return Rect::Between(corners[0] * Screen::UnitsPerWorldUnit, corners[2] * Screen::UnitsPerWorldUnit);
}
bool Overlap(const Rect& a, const Rect& b) {
    // Areas that merely touch don't overlap: 0 to 10 and 10 to 20 share a width of 0. For the same
    // reason an area without size covers nothing.
    const Vec2 both = a.Overlap(b).Size();
    return both.x > 0 && both.y > 0;
}

/// A player whom the game teaches, on a screen of some width.
struct Pupil : InstalledGame {
    using InstalledGame::InstalledGame;

    bool drawsAtWindow = false;  ///< gives it another shape before each tap
    // Counts on over several calls of Follow, so a new lesson goes on in the row of shapes instead
    // of beginning with the first.
    std::size_t shapes = 0;

    /// As if all levels before had been won.
    void Enter(int restaurant, int number) {
        // Taken beforehand, so that the gift doesn't come up on the map.
        TakeDailyGift();
        TutorialMapManager::Instance()->ForceSaveTutorial(20, 1);  // the map's own tours
        GoToMap();
        // To enter level 7, six levels are counted as won, and each of them gets stage 1 below.
        DataManager::GetDataModel().Restaurant(restaurant).SetLevels(number - 1);
        for (int won = 1; won < number; ++won) DataManager::Instance()->SetLevelStage(restaurant, won, 1);
        EnterLevel(restaurant, number, 1);
        AwaitLevel();
    }

    std::string Clock() const { return Find("countdownText")->Get<Text>()->Get(); }

    /// Until somebody speaks.
    void AwaitLesson() {
        // At most 600 steps of half a second, five minutes of the game, so a lesson that never
        // comes fails instead of hanging the test.
        for (int half = 0; half < 600 && !TutorialManager::IsBubbleActive(); ++half) Run(0.5);
        Run(0.5);
        ASSERT_TRUE(TutorialManager::IsBubbleActive());
    }
    void Follow(const std::string& name) {
        int photos = 0;
        FollowLessons(*this, [&] {
            static constexpr std::pair<int, int> all[]{{1440, 1080}, {1920, 1200}, {2560, 1080}, {1920, 1080}};
            // Takes the four shapes in turn: the first step is seen at 1440 x 1080, the fourth at
            // 1920 x 1080, the fifth at 1440 x 1080 again.
            if (drawsAtWindow) std::apply([this](int w, int h) { Resize(w, h); }, all[shapes++ % std::size(all)]);
            // Lets the lesson take its place, in the new shape if there is one, before it is
            // photographed and measured.
            Run(0.3);
            Photo("lesson-" + name + "-" + std::to_string(++photos) + ".png");
            Look();
        });
        Run(0.5);
        // Neither a lesson nor its focus may be left behind, or it would hold up what the test
        // does next.
        EXPECT_FALSE(TutorialManager::HasTutorial() || UIFocusHelper::Instance()->IsActiveFocus()) << name;
    }
    /// The speaker is seen whole and covers nothing that she speaks of.
    void Look() {
        Rect speech = AreaOf(*Find("UI Tutorial/bubble"));
        // Widens the area to the left only: from x -200 and width 600 to x -330 and width 730,
        // with the right edge still at 400.
        speech.x -= 130, speech.width += 130;  // with her picture
        const Vec2 edge = Screen::CanvasSize() / 2;
        // The canvas has its origin in the middle. Cut to its edges, the speech stays the same
        // only if it lies wholly inside.
        EXPECT_EQ(speech.Overlap(Rect::Between(edge * -1, edge)), speech);

        const Material& cover = Find("cover")->Get<Image>()->material;
        for (const auto& [hole, name] : EnumNames<UIFocusType>()) {
            // The cover's material has a centre and a size for each focus type, found by the name
            // of the enum value. The size is half the hole's extent, hence centre minus and plus
            // size. A hole that isn't open has size 0 and overlaps nothing.
            const Vec2 center = cover.Vector("_Center" + std::string(name));
            const Vec2 size = cover.Vector("_Size" + std::string(name));
            EXPECT_FALSE(Overlap(speech, Rect::Between(center - size, center + size)));
        }
        if (level.IsPausedOrStoppedAllMotions != BOOL_EXTRA::FALSE) return;  // it is about something else
        // While the kitchen runs, a lesson needs a guest who has ordered: at() throws on an empty
        // list.
        const OrderFoodPanel* order = CustomersManager::Instance()->CurrentOrderedActiveBubbles().at(0);
        EXPECT_FALSE(Overlap(speech, AreaOf(order->Owner())));
    }
};

}  // namespace

TEST(Lessons, OfTheKitchensAreLearntByDoing) {
    Pupil app;
    app.Follow("1-1");
    EXPECT_EQ(app.level.ServedCusNumber, 1);
    // The other kitchens are installed only after the first lesson, before the first level that
    // needs them.
    InstallRestaurant(2);
    InstallRestaurant(3);
    for (const auto& [restaurant, level] : std::vector<std::pair<int, int>>{
             {1, 2}, {1, 3}, {1, 4}, {1, 5}, {1, 7}, {1, 13}, {2, 1}, {2, 2}, {2, 6}, {3, 1}, {3, 2}, {3, 6}}) {
        SCOPED_TRACE("restaurant " + std::to_string(restaurant) + ", level " + std::to_string(level));
        app.Enter(restaurant, level);
        EXPECT_TRUE(TutorialManager::HasTutorial());
        app.Follow(std::to_string(restaurant) + "-" + std::to_string(level));
        EXPECT_TRUE(APIManager::IsFinishedTutorial(restaurant, level, 1));
        EXPECT_EQ(app.level.IsPausedOrStoppedAllMotions, BOOL_EXTRA::FALSE);
    }
}

TEST(Lessons, FitOnOtherScreens) {
    for (const int width : {1440, 2400}) {
        // A new game for each width, as the lessons of the first level come only to a new player.
        Pupil app(width);
        app.Follow("1-1-" + std::to_string(width));
        app.Enter(1, 7);
        app.Follow("1-7-" + std::to_string(width));
    }
}

TEST(Lessons, FollowAWindowThatChangesItsShape) {
    Pupil app;
    app.drawsAtWindow = true;
    app.Follow("1-1-window");
    EXPECT_EQ(app.level.ServedCusNumber, 1);
    for (const int level : {2, 4, 5, 7}) {
        app.Enter(1, level);
        app.Follow("1-" + std::to_string(level) + "-window");
    }
}

TEST(Lessons, KeepFoodAsItIsWhileTheyPointAtIt) {
    Pupil app;
    // Looked up once, and used at each step of the lesson that runs in this same kitchen.
    const HierachyItemPart& patty = RestaurantController::Instance()->TryGetHierachyItem("patty")->GetPart(0);
    int looks = 0;
    FollowLessons(app, [&] {
        if (!patty.IsActive() || patty.AnimationName() != "cooked") return;
        for (int second = 0; second < 30; ++second) {
            app.Run(1);
            // The animation's time shows how long the patty has been cooked. It may not run on
            // during these 30 s, or the patty would go over to its next state.
            EXPECT_LE(patty.go_s->Get<SkeletonView>()->Current()->time, 4) << "it grows dark";
        }
        app.Photo("lesson-done.png");
        ++looks;
    });
    // Exactly one step finds the patty cooked. Without this check, the test would pass even if the
    // look above never took place.
    EXPECT_EQ(looks, 1);
}

TEST(Lessons, ComeWithWhatHappensForTheFirstTime) {
    Pupil app;
    FollowLessons(app);
    app.Run(1);
    const Ref<SceneObject> tray = RestaurantController::Instance()->TryGetHierachyItem("beef")->GetPart(0).go_s;
    // One tap on the beef and nothing after it: the wait that follows is long enough for the patty
    // to burn.
    app.Tap(tray->Child(tray->ChildCount() - 1));
    app.AwaitLesson();
    EXPECT_EQ(app.level.IsPausedOrStoppedAllMotions, BOOL_EXTRA::TRUE);
    app.Follow("burnt");
    EXPECT_EQ(app.level.IsPausedOrStoppedAllMotions, BOOL_EXTRA::FALSE);
    EXPECT_EQ(RestaurantController::Instance()->TryGetHierachyItem("patty")->ActiveCount(), 0);

    app.Tap("pauseButton");
    app.Run(0.6);
    // Wanting to leave brings the lesson about hearts, before the question whether to go is
    // answered.
    app.Tap("btnBack");
    app.AwaitLesson();
    app.Follow("heart");
    app.Tap("btnYes");  // and stays

    app.AwaitLesson();  // the guests have gone
    EXPECT_EQ(*AudioConstant::stateAudio, StateAudio::Normal) << "all sounds are back";
    EXPECT_FALSE(Overlap(AreaOf(*app.Find("UI Tutorial/bubble")), AreaOf(*app.Find("UINeedMoreCustomer/ribbon"))));
    // A hole of size 0 is none at all, so the cover takes all taps while she speaks over the
    // window.
    EXPECT_EQ(app.Find("cover")->Get<Image>()->material.Vector("_SizeRect1"), Vec2()) << "no tap gets through";
    app.Follow("go-on");
    app.Run(0.7);
    app.Tap("btnDeal");
    app.Run(1);
    EXPECT_EQ(app.level.IsPausedOrStoppedAllMotions, BOOL_EXTRA::FALSE);
}

TEST(Lessons, WaitForTheEndOfAPause) {
    Pupil app;
    app.Enter(1, 2);
    // Pauses as soon as the first order is there, before the lesson about it has begun to speak.
    app.PlayUntil([] { return !Scenes::FindAll<OrderFoodPanel>().empty(); });
    app.Tap("pauseButton");
    app.Run(1);
    app.Photo("lesson-pause.png");
    EXPECT_FALSE(TutorialManager::IsBubbleActive());
    app.Tap("UIPauseGame/btnClose");
    app.AwaitLesson();
    app.Follow("after-pause");
}

TEST(Lessons, AreNotUndoneByATapTooMany) {
    Pupil app;
    app.Enter(1, 4);
    app.AwaitLesson();
    EXPECT_EQ(app.Find("boostLollipop/count/value")->Get<Text>()->Get(), "1") << "it is a present";
    // Read before the first tap, since the hand goes away with the lesson.
    const Vec2 lollipop = UIFocusHelper::Instance()->Owner().Find("hand")->Position() * 108;
    // Four taps within 0.8 s. The first uses up the present; the others must not count as a wish
    // for more.
    for (int tap = 0; tap < 4; ++tap) {
        app.TapAt(lollipop);
        app.Run(0.2);
    }
    app.Run(0.5);
    EXPECT_FALSE(GameplayPopupBaseController::Instance()) << "it offers more of them";
    // The same tap after a rest is meant, and with no lollipop left it opens the offer.
    app.TapAt(lollipop);
    app.Run(0.5);
    EXPECT_TRUE(GameplayPopupBaseController::Instance());
}

TEST(Lessons, WaitForThePlayer) {
    Pupil app;
    app.Enter(1, 7);
    app.AwaitLesson();
    const std::string clock =
        std::to_string(Gameplay::GameplayDataManager::Instance().CurrentGameplayDataRow->timeLevel);
    // The clock still shows the full time of the level, and has to after two more minutes.
    EXPECT_EQ(app.Clock(), clock);
    app.Run(120);
    EXPECT_EQ(app.Clock(), clock);
    const auto orders = CustomersManager::Instance()->CurrentOrderedActiveBubbles();
    EXPECT_EQ(orders.size(), 4u) << "somebody has lost patience";

    // A tap outside the hole must not carry the lesson on.
    app.TapAt({-300, -400});  // beside what is meant
    app.Run(1);
    EXPECT_TRUE(TutorialManager::IsBubbleActive());

    // Left in the middle, it comes again.
    app.Enter(1, 7);
    app.AwaitLesson();
    app.Follow("again");
}

/// Another lesson takes the place of the one that hasn't begun to speak yet. What that had stopped goes on.
TEST(Lessons, LetGoOfTheClockWhenTheyMakeRoom) {
    Pupil app;
    app.Enter(1, 7);
    app.Tap("pauseButton");
    app.Run(0.6);
    // Going back brings the lesson about hearts while that of level 7 is still waiting to speak.
    app.Tap("btnBack");
    app.AwaitLesson();
    app.Follow("room");
    app.Tap("btnYes");
    app.Run(1);
    const std::string clock = app.Clock();
    app.Run(2);
    // The text has to change within 2 s. A stop left behind by the lesson that gave way would keep
    // it the same.
    EXPECT_NE(app.Clock(), clock);
}
