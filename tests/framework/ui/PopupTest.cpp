/*
 * Drives the popup manager of a whole game app with taps and time, and checks what is open, what
 * is seen and which callbacks were called. Open() shows a message box and lets it finish
 * appearing; answers and hiding then write words into one list, which Heard() hands over and
 * empties. Closing takes about a quarter of a second, so many tests tap, open or destroy something
 * within that time. The manager keys a popup by its name plus a suffix, and opening the same key
 * again reuses the object that is there.
 */
#include "framework/ui/UIPopWindows.h"

#include <gtest/gtest.h>

#include "content/pictures/Md5Utils.h"
#include "engine/assets/Paths.h"
#include "engine/assets/Resources.h"
#include "engine/base/Error.h"
#include "engine/draw/Screen.h"
#include "engine/scene/Template.h"
#include "engine/storage/Files.h"
#include "engine/time/Clock.h"
#include "engine/ui/Text.h"
#include "framework/analytics/GameAnalyticManager.h"
#include "framework/ui/LoadingController.h"
#include "framework/ui/MessageBoxData.h"
#include "framework/ui/UIConstants.h"
#include "liveops/event_popups/EventPopupData.h"
#include "map/screen/WorldMapUIController.h"
#include "support/GameApp.h"
#include "support/TestZip.h"

namespace {

using Lines = std::vector<std::string>;
constexpr const char* Box = UIConstants::UIMsgBox;

struct PopupTest : testing::Test {
    GameApp t;
    // Bound after the game app above has been made, as members are initialised in the order of
    // their declaration.
    PopupManager& popups = *PopupManager::Instance();
    Lines heard;

    auto Hear(const std::string& what) {
        // The word is copied into the callback, so a temporary such as "hidden" + suffix may be
        // passed.
        return [this, what] { heard.push_back(what); };
    }
    Lines Heard() { return std::exchange(heard, {}); }

    /// The popup that shows on top. Its object stays the same when it is opened again.
    Ref<UIPopWindows> Open(MessageBoxData data, const std::string& suffix = "") {
        // onLoaded writes into this local by reference, so it has to run before Open returns. If
        // nothing is loaded, the result is an empty reference.
        Ref<UIPopWindows> opened;
        popups.OpenPopupWindows(Box, {.args = std::move(data),
                                      .onLoaded = [&](const auto& popup) { opened = popup; },
                                      .onHideCallBack = Hear("hidden" + suffix),
                                      .suffix = suffix});
        // Long enough for the popup to finish opening, so that a test can tap it right away.
        t.Run(0.4);
        return opened;
    }
    void Frames(int count) {
        // 1/64 s has an exact binary form, so 16 frames add up to exactly 0.25 s without a
        // rounding error that could shift the frame in which a popup closes.
        for (int i = 0; i < count; ++i) t.app.Step(1.0 / 64);
    }
    /// Two taps, 0.1 s apart, as an impatient player does.
    void TapTwice(const char* name) {
        // The place is worked out once, before the first tap, so the second tap goes to the same
        // spot even if the button has shrunk or gone by then.
        const Vec2 at = t.Find(name)->Position() * Screen::UnitsPerWorldUnit;
        t.TapAt(at);
        t.Run(0.1);
        t.TapAt(at);
    }
};

}  // namespace

TEST_F(PopupTest, ClosesInRealTimeAndInOrder) {
    t.EnterScene("SceneMap");
    const auto map = Resources::Load<Template>("Prefabs/UI/Map/UICanvasMap")->Make()->Get<WorldMapUIController>();
    // Scaled time stands still from here on. A popup that closed by it would never go away.
    Clock::SetScale(0);

    const auto popup = Open({.message = "OK"});
    EXPECT_TRUE(map->IsHideCanvas());
    // This replaces the callback that Open() set, so it has to write "hidden" itself. By the time
    // it runs the popup no longer counts as active and the map shows its canvas again.
    popup->onHideCallBack = [&] {
        EXPECT_FALSE(popups.IsActivePopup(Box));
        EXPECT_TRUE(GameAnalyticManager::GetListPopupParams().ends_with("S2"));
        EXPECT_FALSE(map->IsHideCanvas());
        heard.push_back("hidden");
    };
    popup->OnHide(Hear("done"));
    // 16 frames are exactly 0.25 s, and the popup is still there with nothing told. The next frame
    // ends it, with the popup's own callback before the one given to OnHide.
    Frames(16);
    EXPECT_TRUE(popups.IsActivePopup(Box));
    EXPECT_EQ(Heard(), Lines());
    Frames(1);
    EXPECT_FALSE(popup);
    EXPECT_EQ(Heard(), (Lines{"hidden", "done"}));
}

TEST_F(PopupTest, OnePressGetsOneAnswer) {
    // A large button behind the popup catches taps that fall through. Its word is in none of the
    // expected lists, so even the second tap, which comes while the popup is closing, mustn't
    // reach it.
    const auto below = SceneObject::Make("below", popups.uiCanvas)->Add<Button>();
    below->Owner().SetSize({1900, 1000});
    below->Clicked.Add(Hear("below"));
    struct Case {
        MessageBoxData data;
        const char* tapped;
        Lines heard;
    };
    MessageBoxData all{.message = "OK", .yesText = "btn_yes", .noText = "btn_no"};
    all.chooseYes = Hear("yes");
    all.chooseNo = Hear("no");
    all.chooseClose = Hear("close");
    all.chooseOutside = Hear("outside");
    MessageBoxData broken{.message = "OK", .yesText = "btn_yes"};
    // An answer that throws doesn't keep the popup open: it still hides, and the error is logged
    // once although the button is tapped twice.
    broken.chooseYes = [] { throw Error("broken answer"); };
    for (const Case& c : {Case{all, "btnYes", {"yes", "hidden"}}, Case{all, "btnNo", {"no", "hidden"}},
                          Case{all, "btnClose", {"close", "hidden"}}, Case{broken, "btnYes", {"hidden"}}}) {
        Open(c.data);
        TapTwice(c.tapped);
        t.Run(0.3);
        EXPECT_EQ(Heard(), c.heard) << c.tapped;
        EXPECT_FALSE(popups.IsActivePopup(Box));
    }
    EXPECT_EQ(t.TakeErrors(), Lines{"broken answer"});

    Open(all);
    // Beside the box, but still on the popup. Two taps without any time between them also give one
    // answer.
    t.TapAt({900, 0});
    t.TapAt({900, 0});
    t.Run(0.3);
    EXPECT_EQ(Heard(), (Lines{"outside", "hidden"}));

    // With this set a tap beside the box neither closes the popup nor gives an answer; the list at
    // the end has no "outside" in it.
    all.hideOutSideBtn = true;
    const auto popup = Open(all);
    t.TapAt({900, 0});
    t.Run(0.3);
    EXPECT_TRUE(popups.IsActivePopup(Box));
    // Calling OnHide twice hides the popup once, yet both callbacks are kept and called in order.
    popup->OnHide(Hear("first"));
    popup->OnHide(Hear("second"));
    t.Run(0.3);
    EXPECT_EQ(Heard(), (Lines{"hidden", "first", "second"}));
}

TEST_F(PopupTest, TheSecondTapOfTwoClosesNothingElse) {
    const auto tapBeside = [this] {
        t.TapAt({900, 0});
        t.Run(0.1);
    };
    popups.OpenPopupWindows(Box, {.args = MessageBoxData{.message = "btn_yes"}, .suffix = "_1"});
    t.Run(0.1);
    tapBeside();
    t.Run(0.3);
    t.Tap(Open({.message = "btn_no"}, "_2")->Owner().Find("btnClose"));
    // Just past the quarter of a second that closing takes, so the next tap comes when the second
    // popup has gone and no longer catches it itself.
    t.Run(0.26);
    tapBeside();
    EXPECT_FALSE(popups.IsActivePopup(std::string(Box) + "_2"));
    t.Run(0.1);
    tapBeside();
    t.Run(0.3);
    EXPECT_TRUE(popups.IsNoActivePopup());
}

TEST_F(PopupTest, AnAnswerMayOpenTheSamePopupAgain) {
    // The first answer holds this by reference and opens it while the first popup is about to
    // close, so it has to live until that tap has been handled.
    MessageBoxData second{.message = "btn_no", .yesText = "OK", .chooseYes = Hear("second")};
    const auto popup = Open({.message = "btn_yes", .yesText = "OK", .chooseYes = [&] {
                                 popups.OpenPopupWindows(Box, {.args = second, .onHideCallBack = Hear("hidden 2")});
                             }});
    t.Tap("btnYes");
    t.Run(1);
    EXPECT_EQ(Heard(), Lines{"hidden"});  // of the first one
    // The same object now shows the new message, in the words of the player's language: btn_no has
    // become "No".
    EXPECT_EQ(popup->Owner().Find("txtMessage")->Get<Text>()->Get(), "No");
    // The first closing has left no shrunken size behind on the object that now shows the second
    // message.
    EXPECT_EQ(popup->Owner().Find("root")->Scale(), (Vec2{1, 1}));
    t.Tap("btnYes");
    t.Run(0.3);
    EXPECT_EQ(Heard(), (Lines{"second", "hidden 2"}));
    EXPECT_FALSE(popup);
}

TEST_F(PopupTest, OpenedAgainWhileItClosesItStays) {
    const auto popup = Open({.message = "OK", .yesText = "OK"});
    popup->OnHide(Hear("done"));
    t.Run(0.1);
    // Opening 0.1 s into the closing cancels it and keeps the object. The first use still ends
    // properly: its callbacks are told at once and don't wait for the second closing.
    EXPECT_EQ(Open({.message = "OK", .yesText = "btn_yes", .chooseYes = Hear("yes")}), popup);
    EXPECT_EQ(Heard(), (Lines{"hidden", "done"}));
    t.Tap("btnYes");
    t.Run(0.3);
    // "done" belonged to the first use and isn't told again.
    EXPECT_EQ(Heard(), (Lines{"yes", "hidden"}));
}

TEST_F(PopupTest, APopupThatItsOwnAnswerDestroysEndsThere) {
    // The answer destroys the popup from within its own tap. What would follow the answer, such as
    // hiding and its callback, mustn't run on the destroyed object, so nothing is heard.
    Open({.message = "OK", .yesText = "OK", .chooseYes = [&] { popups.ClearAllPopWindows(); }});
    t.Tap("btnYes");
    t.Run(0.5);
    EXPECT_EQ(Heard(), Lines());
    EXPECT_TRUE(popups.IsNoActivePopup());
}

TEST_F(PopupTest, ADestroyedPopupLeavesNothingBehind) {
    // Destroyed directly, without OnHide, so the manager has to notice by itself that this popup
    // is no longer active.
    Open({.message = "OK"})->Owner().Destroy();
    EXPECT_TRUE(popups.IsNoActivePopup());
    const auto popup = Open({.message = "OK"});
    // Opening an open popup doesn't count it twice: a single OnHide is enough to leave none
    // active.
    EXPECT_EQ(Open({.message = "btn_yes"}), popup);
    popup->OnHide();
    t.Run(0.3);
    EXPECT_TRUE(popups.IsNoActivePopup());
}

TEST_F(PopupTest, APooledOneIsHiddenAndWiredOnce) {
    const auto popup = Open({.message = "OK", .yesText = "OK", .chooseYes = Hear("yes")});
    // A pooled popup survives its hiding, and the next Open returns the same object. If each
    // opening wired the buttons anew, the second round would hear "yes" twice.
    popup->poolUI = true;
    for (int i = 0; i < 2; ++i) {
        t.Tap("btnYes");
        t.Run(0.3);
        EXPECT_EQ(Heard(), (Lines{"yes", "hidden"}));
        EXPECT_FALSE(popups.IsActivePopup(Box));
        EXPECT_EQ(Open({.message = "OK", .yesText = "OK", .chooseYes = Hear("yes")}), popup);
    }
}

TEST_F(PopupTest, TheLastOpenedLiesOnTopAndSuffixesTellThemApart) {
    const auto first = Open({.message = "btn_yes"}, "_1"), second = Open({.message = "btn_no"}, "_2");
    EXPECT_NE(first, second);
    EXPECT_GT(second->SortingOrder(), first->SortingOrder());
    // The first one was never closed; opening it again is enough to lift it above the second.
    Open({.message = "OK"}, "_1");
    EXPECT_GT(first->SortingOrder(), second->SortingOrder());
    // The shared counter holds the order of the popup that was lifted last.
    EXPECT_EQ(first->SortingOrder(), *PopupManager::popupOrderInLayer);
    second->OnHide();
    t.Run(0.3);
    EXPECT_TRUE(popups.IsActivePopup(std::string(Box) + "_1"));
}

TEST_F(PopupTest, OnlyTheOneOnTopIsSeen) {
    // A popup that is covered stays open but gets an alpha of 0 for its whole group.
    const auto seen = [](const Ref<UIPopWindows>& popup) { return *CanvasGroup::Of(popup->Owner()).alpha; };
    // A popup of the top layer stays above one that is opened later without that flag, so here the
    // newer one is the one that isn't seen.
    const auto first = Open({.message = "btn_yes", .uiTopLayer = true}, "_1");
    const auto second = Open({.message = "btn_no"}, "_2");
    EXPECT_EQ(seen(first), 1);
    EXPECT_EQ(seen(second), 0);
    first->OnHide();
    t.Run(0.3);
    EXPECT_EQ(seen(second), 1);
    const auto third = Open({.message = "OK"}, "_3");
    EXPECT_EQ(seen(second), 0);
    // Destroying a popup by its name uncovers the one below, just as hiding does.
    popups.DestroyUIPopup(third->PopupName());
    t.Run(0.3);
    EXPECT_EQ(seen(second), 1);
    const auto older = Open({.message = "btn_yes", .uiTopLayer = true}, "_4");
    // Between two popups of the top layer the newer one wins again.
    const auto newer = Open({.message = "btn_no", .uiTopLayer = true}, "_5");
    EXPECT_EQ(seen(older), 0);
    EXPECT_EQ(seen(newer), 1) << "it takes the taps";
}

TEST_F(PopupTest, AToastIsInNobodysWay) {
    const auto button = SceneObject::Make("below", popups.uiCanvas);
    popups.OpenPopupWindows(UIConstants::UIAlertDailyTask);
    // A toast counts as an active popup, but it doesn't cover the button. A message box on top of
    // it does, and then there are no longer only toasts.
    EXPECT_FALSE(popups.IsNoActivePopup());
    EXPECT_TRUE(popups.HasOnlyToasts());
    EXPECT_TRUE(popups.IsInFront(*button));
    Open({.message = "OK"});
    EXPECT_FALSE(popups.HasOnlyToasts() || popups.IsInFront(*button));
}

TEST_F(PopupTest, AnOfferComesWithAPopupOfItsOwn) {
    EventPopupData offer;
    offer.id = 7;
    offer.asset_url = "https://example.com/für-dich";
    const auto folder = Paths::Persistent() / "event_popup";
    Files::MakeFolder(folder);
    // The archive is looked up by the MD5 hash of its address, so it has to lie in this folder
    // before the popup is opened. Its index leads from "Summer" to Summer.xml, which in turn
    // includes the usual message box; that is why MessageBoxData fits as its argument.
    WriteZip(folder / Md5Utils::CreateMD5Hash(offer.asset_url),
             {{"index.json", R"({"assets": [{"name": "Summer", "kind": "template", "file": "Summer.xml"}]})"},
              {"Summer.xml", "<include layout='Map/UIMsgBox'/>"}});
    // The options hold a pointer to the offer, which therefore has to outlive both openings.
    const PopupOptions options{.args = MessageBoxData{.message = "OK"}, .suffix = "_7", .eventPopupData = &offer};
    popups.OpenPopupWindows("Summer", options);
    EXPECT_TRUE(popups.IsActivePopup("Summer_7"));
    popups.OpenPopupWindows("Winter", options);  // there is no such popup in it
    EXPECT_FALSE(popups.IsActivePopup("Winter_7"));
}

TEST_F(PopupTest, TheLoadingScreenCoversTheWayToAnotherScene) {
    t.EnterScene("SceneMap");
    popups.CreatLoadingScene("Blank", Hear("hidden"));
    EXPECT_TRUE(LoadingController::Instance());
    // Long enough for the whole way: the new scene is active, the callback has been called, and
    // the loading screen has removed itself.
    t.Run(2.2);
    EXPECT_EQ(Scenes::Active(), "Blank");
    EXPECT_EQ(Heard(), Lines{"hidden"});
    EXPECT_FALSE(LoadingController::Instance());
}

TEST_F(PopupTest, WhatCantBeOpenedIsLogged) {
    popups.OpenPopupWindows("Prefabs/UI/Map/Nothing");
    EXPECT_FALSE(popups.LoadInResources("Prefabs/UI/Common/Nothing"));
    // A message box needs its data. Without it an error is logged and the popup doesn't stay
    // registered, so the same box can be opened normally afterwards.
    popups.OpenPopupWindows(Box);
    EXPECT_TRUE(popups.IsNoActivePopup());
    EXPECT_EQ(t.TakeErrors().back(), "A message box was opened without a message");
    Open({.message = "OK"});
    EXPECT_TRUE(popups.IsActivePopup(Box));
}
