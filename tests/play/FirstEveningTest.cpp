/*
 * Plays twenty levels in a row as a new player signed in to a test backend, and records what comes
 * up on the map after each win. One round runs Win, Visit, Enter: Win needs a running level and
 * ends on the map, Visit answers whatever covers the map until it stays quiet, and Enter starts
 * the next level from there. WhatIsUp and Answer work as a pair, the one naming what the other
 * taps. The shared state is the game's own singletons and save, so each round builds on the one
 * before.
 */
#include "backend/account/APIServerManager.h"
#include "backend/client/APIConstants.h"
#include "data/stores/DataManager.h"
#include "engine/net/Reachability.h"
#include "engine/scene/Scenes.h"
#include "engine/storage/Files.h"
#include "framework/core/SceneName.h"
#include "framework/ui/GameRewardController.h"
#include "framework/ui/UIPopWindows.h"
#include "level_ui/focus/UIFocusHelper.h"
#include "level_ui/tutorial/TutorialManager.h"
#include "map/levels/LevelItem.h"
#include "map/screen/PopupChain.h"
#include "map/tours/TutorialMapManager.h"
#include "simulation/level/GameplayManager.h"
#include "simulation/progress/LevelKeys.h"
#include "support/Cook.h"
#include "support/InstalledGame.h"
#include "support/Lessons.h"
#include "support/Packs.h"
#include "support/Popups.h"
#include "support/TestBackend.h"

namespace {

constexpr int cooked = 3;  // levels; the others are won at once, since it is the map that counts

/// Listens to the lessons of a level before cooking on.
struct Pupil : Cook {
    explicit Pupil(TestApp& theApp) : Cook(theApp, 0.25f), game(theApp) {}
    // The check is made before each tap, so a lesson that begins in the middle of the level is
    // also followed before cooking goes on.
    bool TapOnce() override {
        if (TutorialManager::HasTutorial()) FollowLessons(game);
        return Cook::TapOnce();
    }
    TestApp& game;
};

/// A new player with the game's server, who answers whatever comes up on the map and goes on to the next level.
struct FirstEvening : testing::Test {
    InstalledGame app;
    // Declared after app, so it is built when the game exists and destroyed before the game goes.
    TestBackend backend{ServerContent::Read(TestApp::DefaultConfig().content).popups};

    FirstEvening() {
        // The address and the network state have to be set before DoLogin, or the login would not
        // go to the test backend.
        APIConstants::API_URL_CONFIG = backend.Url();
        Reachability::Force(NetworkState::Verified);
        APIServerManager::Instance()->DoLogin();
        app.Settle();
        InstallRestaurant(2);
    }
    // The body runs before the members are destroyed, so app still exists when its errors are
    // taken.
    ~FirstEvening() override { app.TakeErrors(); }  // there is no content to download

    /// With what the server answers meanwhile.
    void Pass(double seconds) {
        app.Run(seconds);
        app.Settle();
    }
    static int Passed() { return DataManager::Instance()->GetRestaurantLevels(1); }

    void Win() {
        // The count is read once and compared after each attempt. With 0 levels passed, level 1 is
        // retried until the win window opens or the count changes.
        for (const int before = Passed(); Passed() == before;) {
            if (before < cooked)
                Pupil(app).PlayLevel();
            else
                GameplayManager::Instance()->OnBreak(true, true);
            Pass(4);
            if (IsOpen(UIConstants::UIGameWin)) break;
            app.Photo("evening-lost.png");
            // After an attempt without a win window, only the lose window is accepted. The
            // assertion leaves Win alone, not the test that called it.
            ASSERT_TRUE(IsOpen(UIConstants::UIGameLose));
            app.Tap("btnRetry");
            app.AwaitLevel();
        }
        app.Tap("btnGreat");
        app.PlayUntil([] { return Scenes::Active() == SceneName::SCENE_MAP; });
    }

    static bool IsLesson() { return UIFocusHelper::Instance()->IsActiveFocus(); }
    static Ref<UIPopWindows> TopPopup() {
        Ref<UIPopWindows> top;
        // Keeps the popup that lies above the ones looked at so far; toasts are passed over. With
        // no popup the result is null.
        for (const auto& popup : Scenes::FindAll<UIPopWindows>())
            if (!popup->IsToast() && (!top || popup->IsAbove(*top))) top = popup;
        return top;
    }
    /// Whatever hides the map from the player, by its name.
    static std::string WhatIsUp() {
        // Lesson, present, popup: Answer asks in the same order, so that the name reported belongs
        // to what is tapped next.
        if (IsLesson()) return TutorialMapManager::Instance()->CurrentTut()->key_tut;
        if (Scenes::Find<GameRewardController>()) return "present";
        const Ref<UIPopWindows> popup = TopPopup();
        // Keeps what follows the last slash: "a/b/Gift" becomes "Gift". Without a slash, rfind
        // gives npos, and npos + 1 wraps to 0, which keeps the whole name.
        return popup ? popup->PopupName().substr(popup->PopupName().rfind('/') + 1) : "";
    }
    void Answer() {
        if (IsLesson()) {
            const Ref<SceneObject> hand = UIFocusHelper::Instance()->Owner().Find("hand");
            // The hand's position times 108 is the point to tap: a hand at (1, -2) means a tap at
            // (108, -216). A hidden hand points at nothing, so a fixed point is tapped instead.
            return app.TapAt(hand->IsShown() ? hand->Position() * 108 : Vec2{0, -400});
        }
        if (Scenes::Find<GameRewardController>()) return app.Tap("btnClaim");
        // Something must be up when Answer is called. With no lesson, present or popup, TopPopup()
        // is null here.
        const Ref<SceneObject> close = TopPopup()->Owner().Find("btnClose");
        app.Tap(close ? close : TopPopup()->Owner().Find("btnClaim"));
    }
    /// What came up, in order, until nothing more does. The key has landed before.
    std::string Visit(const std::string& photo) {
        bool isKeySeen = true;
        for (int frame = 0; frame < 300 && APIItemMapSupport::LastLvPlay(); ++frame) {
            // One frame with something over the map makes this false for good, even if it vanishes
            // before the key has landed.
            isKeySeen &= WhatIsUp().empty();
            app.Step();
        }
        EXPECT_TRUE(isKeySeen && !APIItemMapSupport::LastLvPlay());
        std::string seen;
        // Ends after three empty checks in a row. Anything found sets quiet to -1, which the loop
        // raises to 0, so the count starts afresh.
        for (int quiet = 0; quiet < 3; ++quiet) {
            // Time spent behind the loading window doesn't count as quiet: the seconds go on until
            // it has closed.
            do Pass(1);
            while (IsOpen(UIConstants::UILoadingTime));
            const std::string up = WhatIsUp();
            if (up.empty()) continue;
            quiet = -1;
            // What needs several answers in a row is listed and photographed once, but still
            // answered each time.
            if (!seen.ends_with(up)) {
                seen += (seen.empty() ? "" : ", ") + up;
                app.Photos(photo + "-" + up);
            }
            Answer();
        }
        app.Photos(photo);
        return seen;
    }
    void Enter() {
        app.Tap("btnPlay");
        Pass(1);
        // Lessons on the goal window are answered first, five taps at most, as they would
        // otherwise take the tap on its button.
        for (int tap = 0; tap < 5 && IsLesson(); ++tap) {
            Answer();
            Pass(1);
        }
        app.Photos("evening-goal");
        // Looked up inside the top popup, because the map has a button of the same name.
        app.Tap(TopPopup()->Owner().Find("btnPlay"));
        app.AwaitLevel();
    }
};

}  // namespace

TEST_F(FirstEvening, EachKeyIsSeenToLandAndEveryThirdReturnIsJustTheMap) {
    std::string list;
    for (int level = 1; level <= 20; ++level) {
        SCOPED_TRACE(level);
        // A failed assertion inside Win only returns from Win; this wrapper ends the test as well.
        ASSERT_NO_FATAL_FAILURE(Win());
        const std::string seen = Visit("evening-" + std::to_string(level));
        list += std::to_string(level) + ": " + seen + "\n";
        // Written anew after each level, so the list so far is there even if a later level fails.
        Files::WriteText("photos/evening.txt", list);
        // True for levels 1, 4, 7 and so on up to 19: after these, nothing may cover the map.
        if (level % 3 == 1) {
            EXPECT_EQ(seen, "");
        }
        if (level < 20) Enter();
    }
}
