/*
 * Lays windows over a running level, alone and in pairs, and checks frame by frame that the level
 * stands still while something covers it and runs otherwise. A table gives each window a name and
 * a way to open it; BusyLevel opens them, steps the app, answers them and counts the frames in
 * which cover and motion disagree. AnswerAll reads and clears that count, so a round has to end
 * with it. The rounds of a test share one app, and Begin sets the level up anew for them. The last
 * test looks at the time before a level has started and therefore does without BusyLevel.
 */
#include <gtest/gtest.h>

#include "app/SaveChoice.h"
#include "backend/account/ServerSave.h"
#include "data/stores/DataManager.h"
#include "engine/base/Records.h"
#include "engine/scene/Scenes.h"
#include "framework/core/MonoManager.h"
#include "framework/ui/Notices.h"
#include "framework/ui/Shortcuts.h"
#include "framework/ui/UIPopWindows.h"
#include "level_ui/hud/UIManager.h"
#include "map/goal/EnterLevel.h"
#include "simulation/level/GameplayManager.h"
#include "simulation/level/TutorialSwitches.h"
#include "support/FullDisk.h"
#include "support/InstalledGame.h"
#include "support/Lessons.h"
#include "support/Popups.h"

namespace {

// Declared ahead, because a Window's opener takes a BusyLevel and BusyLevel::Begin takes a Window.
struct BusyLevel;

/// Something that can come over a level.
struct Window {
    const char* name;
    std::function<void(BusyLevel& app)> open;
};

/// What becomes of the first of two windows when the second one comes.
enum class First { GoesLast, GoesFirst, GoesAlready };

/// A level over which windows come and go. In each frame it has to stand still under them, and to run without them.
struct BusyLevel : InstalledGame {
    BusyLevel() : InstalledGame(1920, false) {
        SkipLessons();
        GoToMap();
        DataManager::Instance()->SetRestaurantLevels(1, 18);
        DataManager::GetDataModel().currency.SetGems(1'000'000);
        EnterLevel(1, 12, 2);
        AwaitLevel();
    }
    ~BusyLevel() { TakeErrors(); }  // of the full disk

    /// The level anew, with the window over it.
    void Begin(const Window& window, bool isClosing) {
        GameplayManager::Instance()->OnSetupLevel(true, true);
        Watch(0.1);
        window.open(*this);
        Watch(0.4);
        if (!isClosing) return;
        // Starts the closing and lets one frame of 0.05 pass, so that what follows meets a window
        // on its way out.
        Answer(true);
        Watch(0.05);
    }

    /// The oldest first.
    static std::vector<Ref<UIPopWindows>> Windows() {
        auto all = Scenes::FindAll<UIPopWindows>();
        // A toast doesn't stop the level and needs no answer, so it is not among the windows.
        std::erase_if(all, [](const auto& each) { return each->IsToast(); });
        return all;
    }
    // The recipes and a lesson are not found as windows, so the menu object and the pause switch
    // are asked as well.
    static bool IsCovered() {
        return !Windows().empty() || Scenes::FindObject("MenuEmpty") || tutorialSwitches->PauseGame;
    }
    void Watch(double seconds) {
        constexpr double frame = 0.05;
        // The cover may change in the middle of a step, so a frame is judged when it was the same
        // before and after. Covered and running is a fault, and so is uncovered and standing; a
        // frame in which a window came or went is passed over. The body sets isCovered before the
        // loop header copies it.
        for (bool wasCovered = IsCovered(), isCovered; seconds > 0; seconds -= frame, wasCovered = isCovered) {
            app.Step(frame);
            isCovered = IsCovered();
            const bool runs = level.IsPausedOrStoppedAllMotions == BOOL_EXTRA::FALSE;
            if (wasCovered == isCovered && runs == isCovered) ++faults;
        }
    }

    /// The oldest or the newest, in the way that lets the level go on.
    void Answer(bool oldest) {
        const auto all = Windows();
        // The recipes and the lesson have no place in the order of windows. They are ended
        // together with the oldest one, or when no window is left, else AnswerAll would not come
        // to an end.
        if (oldest || all.empty()) {
            UIManager::Instance()->ChangeMenuState(false);
            tutorialSwitches->PauseGame = false;
        }
        const Ref<UIPopWindows> window = all.empty() ? nullptr : oldest ? all.front() : all.back();
        // A window that is already hiding gets no second click; the caller just waits for it.
        if (!window || window->IsHiding()) return;
        // The first of these that is shown gets the click, so the order matters: what resumes or
        // continues the level comes before plain closing.
        for (const char* button : {"btnResume", "btnDeal", "localDataItemUI/btnChoose", "btnYes", "btnClose"})
            if (const auto found = window->Owner().Find(button); found && found->IsShown())
                return found->Get<Button>()->Clicked.Raise();
    }
    void AnswerAll(bool oldestFirst) {
        for (int answers = 0; IsCovered(); ++answers) {
            // Turns a window that can't be answered into an error instead of an endless loop.
            if (answers == 20) throw Error("A window stays");
            Answer(oldestFirst);
            Watch(0.3);
        }
        // A little time without cover, in which the level has to be running again.
        Watch(0.1);
        EXPECT_TRUE(level.LevelStarted);
        // Clears the count as well, so the faults of one round are not reported in the next.
        EXPECT_EQ(std::exchange(faults, 0), 0);
    }

    int faults = 0;
};

// The text in all_data is JSON whose values are JSON texts themselves, which is why the quotes are
// escaped up to three deep.
const ServerSave theirSave = FromJson<ServerSave>(
    R"({"all_data": "{\"cr_i\":\"{\\\"pg\\\":25}\",\"res1_i\":\"{\\\"unlock\\\":1,\\\"lvl\\\":12,\\\"pc\\\":340}\"}",
        "other_info": {"device_name": "Ann's phone"}, "last_time_sync": "2024/03/06 18:00:00"})");

// The request is captured by value, because the table of windows keeps the function after the
// argument is gone.
std::function<void(BusyLevel&)> OfLevel(const LevelPopupRequest& request) {
    return [request](BusyLevel&) { GameplayManager::Instance()->OnActivePopup(request); };
}

void FillDisk(BusyLevel& app) {
    const FullDisk full;
    DataCurrency& player = DataManager::GetDataModel().currency;
    // Gives the save something new to write while full exists. The two seconds after it let the
    // write fail before the function ends.
    player.SetGems(player.Gems() + 1);
    app.Watch(2);
}

using Type = GAMEPLAY_POPUP_TYPE;
// Both tests go through this table by themselves, so a new row is tried in all combinations. The
// toast is the exception that has to leave the level running.
const Window windows[]{
    {"pause", OfLevel({Type::PAUSE, true})},
    {"more time", OfLevel({Type::WARNING, true, MODE_GAMEPLAY::TIME})},
    {"more guests", OfLevel({Type::WARNING, true, MODE_GAMEPLAY::RUSH_HOUR})},
    {"second chance", OfLevel({Type::WARNING, true, MODE_GAMEPLAY::NO_TRASH})},
    {"lost life", OfLevel({Type::LOST_HEART})},
    {"booster shop", OfLevel({.type = Type::BUY_BOOSTER_IN_PLAY, .boost = BOOST_TYPE::LOLLIPOP})},
    {"booster shop of the pause", OfLevel({.type = Type::BUY_BOOSTER_IN_PAUSE, .boost = BOOST_TYPE::TEFLON})},
    {"quit question", [](BusyLevel& app) { app.Key(Key::Escape); }},
    {"full disk", FillDisk},
    {"other device", [](BusyLevel&) { SaveChoice::TellOfOtherDevice(theirSave, 7); }},
    {"two saves", [](BusyLevel&) { SaveChoice::Ask(theirSave, 7, [] {}); }},
    {"too few gems", [](BusyLevel&) { UIUtils::VisitShopNotice(); }},
    {"store", [](BusyLevel&) { UIUtils::OpenStoreTab(1, STORE_TYPE::IAP); }},
    {"recipes", [](BusyLevel&) { UIManager::Instance()->ChangeMenuState(true); }},
    {"lesson", [](BusyLevel&) { tutorialSwitches->PauseGame = true; }},
    {"toast", [](BusyLevel&) { PopupManager::Instance()->OpenPopupWindows(UIConstants::UIAlertDailyTask); }},
};

}  // namespace

// 16 windows in both places and 3 orders make 768 rounds in one app.
TEST(Pauses, HoldTheLevelAsLongAsAnythingLiesOverIt) {
    BusyLevel app;
    for (const Window& first : windows)
        for (const Window& second : windows)
            for (const First goes : {First::GoesLast, First::GoesFirst, First::GoesAlready}) {
                // The number is the order: "pause, store, 1" is GoesFirst.
                SCOPED_TRACE(std::string(first.name) + ", " + second.name + ", " +
                             std::to_string(static_cast<int>(goes)));
                // GoesAlready sends the first window away before the second opens. The other two
                // differ in the answers: oldest first for GoesFirst, newest first for GoesLast.
                app.Begin(first, goes == First::GoesAlready);
                second.open(app);
                app.Watch(0.4);
                app.AnswerAll(goes == First::GoesFirst);
            }
}

TEST(Pauses, AwaitWhoLeavesTheProgram) {
    BusyLevel app;
    for (const Window& window : windows)
        for (const bool isClosing : {false, true}) {
            SCOPED_TRACE(std::string(window.name) + (isClosing ? " closes" : ""));
            app.Begin(window, isClosing);
            // Stands for the player leaving the program, and false further down for the return.
            Korvane::MonoManager::DoOnPause->Raise(true);
            app.Watch(3);
            // Holds for the toast and for closing windows too, so leaving has to bring a cover of
            // its own that waits for the player.
            EXPECT_TRUE(app.IsCovered());
            Korvane::MonoManager::DoOnPause->Raise(false);
            app.AnswerAll(false);
        }
}

TEST(Pauses, AwaitWhoLeftWhileTheLevelWasLoading) {
    InstalledGame app(1920, false);
    SkipLessons();
    app.GoToMap();
    DataManager::Instance()->SetRestaurantLevels(1, 18);
    EnterLevel(1, 12, 2);
    app.Run(0.2);
    // Makes sure that the player leaves during loading and not afterwards.
    EXPECT_FALSE(app.level.LevelStarted);
    // The focus doesn't come back in this test, so the level has to start under the pause window
    // and stay there.
    Input::Feed({.kind = InputEvent::Kind::Focused, .on = false});
    app.AwaitLevel();
    app.Run(3);
    EXPECT_EQ(app.level.IsPausedOrStoppedAllMotions, BOOL_EXTRA::TRUE);
    EXPECT_TRUE(Scenes::FindObject("UIPauseGame"));
}
