/*
 * Checks message boxes, the platform's dialog, the waiting sign, tips and speech bubbles as the
 * player meets them. Each action given to a notice writes a word into a shared list, so the tests
 * see which actions were called and in what order. Taps and lookups go through the app and throw
 * when the target is covered or not shown, which several tests use as proof.
 */
#include "framework/ui/Notices.h"

#include <gtest/gtest.h>

#include "engine/draw/Screen.h"
#include "engine/time/Clock.h"
#include "engine/ui/Image.h"
#include "framework/ui/LoadIndicator.h"
#include "framework/ui/MsgIndicatorController.h"
#include "framework/ui/TipText.h"
#include "services/StandInDialog.h"
#include "support/GameApp.h"
#include "support/Popups.h"

namespace {

using Lines = std::vector<std::string>;

struct NoticesTest : testing::Test {
    GameApp t;
    Lines heard;

    auto Hear(const std::string& what) {
        return [this, what] { heard.push_back(what); };
    }
    // Hands over the words and clears the list, so each check starts fresh.
    Lines Heard() { return std::exchange(heard, {}); }
    std::string Shown(const char* name) const { return t.Find(name)->Get<Text>()->Get(); }
};

}  // namespace

TEST_F(NoticesTest, ALaterNoticeTakesThePlaceOfTheFirst) {
    // Its action must be lost together with it: after the tap only the second one is heard.
    UIUtils::NoInternetNotice(Hear("first"), true);
    t.Run(0.5);
    UIUtils::UnexpectErrorNotice(Hear("second"));
    t.Run(0.5);
    EXPECT_EQ(Shown("txtMessage"), "Oops, something boiled over. Please try again.");
    t.Tap("btnYes");
    t.Run(0.5);
    EXPECT_EQ(Heard(), Lines{"second"});
    EXPECT_TRUE(PopupManager::Instance()->IsNoActivePopup());
}

TEST_F(NoticesTest, AfterAFailureTheWayBackIsTheSameHoweverItsNoticeIsClosed) {
    // Closing counts as agreeing here, so the player can't get stuck by picking the other button.
    for (const char* button : {"btnYes", "btnClose"}) {
        UIUtils::UnexpectErrorNotice(Hear("back"));
        t.Run(0.5);
        t.Tap(button);
        t.Run(0.5);
        EXPECT_EQ(Heard(), Lines{"back"}) << button;
    }
}

TEST_F(NoticesTest, ABoxOfTheTopLayerStaysAboveLaterPopups) {
    // The suffix keeps this box apart from the next, which would otherwise take its place.
    UIUtils::ShowMsgBox({.message = "OK", .yesText = "OK", .uiTopLayer = true}, {.suffix = "_top"});
    UIUtils::ShowMsgBox({.message = "OK", .yesText = "OK"});
    t.Run(0.5);
    // The later box is child 1 but lies under the top layer, so its button can't be reached. Child
    // 0, opened first, can be tapped.
    EXPECT_THROW(t.Tap(PopupManager::Instance()->uiCanvas->Child(1)->Find("btnYes")), Error);
    t.Tap(PopupManager::Instance()->uiCanvas->Child(0)->Find("btnYes"));
}

TEST_F(NoticesTest, ABoxThatIsShownAgainKeepsNothingOfItsLastMessage) {
    const auto yes = [&] { return t.Find("btnYes"); };
    const auto picture = [&]() -> SpritePtr { return yes()->Get<Image>()->sprite; };
    UIUtils::ShowMsgBox({.message = "OK", .yesText = "OK", .noText = "btn_no"});
    t.Step();
    const auto box = yes()->Parent();
    // The button's normal picture, kept to see that the red one is taken back later.
    const SpritePtr own = picture();
    MessageBoxData other{.title = "Notice!", .message = "OK", .yesText = "OK", .noText = "btn_no"};
    other.colorBtnLeft = ColorType::Red;
    // Reversing swaps the buttons, which moves btnYes from index 0 to 1. All of these settings
    // must be gone when the next plain message is shown.
    other.revertBtn = other.hideCloseBtn = other.hideOutSideBtn = true;
    other.chooseClose = Hear("close");
    UIUtils::ShowMsgBox(other);
    t.Step();
    EXPECT_NE(picture(), own);
    EXPECT_EQ(yes()->Index(), 1);
    EXPECT_THROW(t.Find("btnClose"), Error);

    UIUtils::ShowMsgBox({.message = "OK", .yesText = "OK"});
    t.Run(0.5);
    EXPECT_EQ(picture(), own);
    EXPECT_EQ(yes()->Index(), 0);
    EXPECT_THROW(t.Find("btnNo"), Error);
    EXPECT_THROW(t.Find("txtTitle"), Error);
    t.Tap("btnClose");
    t.Run(0.5);
    // The close action of the message before must not be called by this box.
    EXPECT_EQ(Heard(), Lines());
    EXPECT_FALSE(box);
}

TEST_F(NoticesTest, ThePlatformsOwnBoxCallsTheActionOfItsButton) {
    // Answers two dialogs in turn, the first with the positive button, the second with the
    // negative. That one has no action, so a single word is heard.
    services::StandInDialog::Script({"Hide", "OK"});
    for (int i = 0; i < 2; ++i)
        UIUtils::NativePopup({.positiveBtn = "Hide", .negativeBtn = "OK", .onPositiveBtn = Hear("hide")});
    t.Run(0.1);
    EXPECT_EQ(Heard(), Lines{"hide"});
}

TEST_F(NoticesTest, TheWaitingSignTakesAllTapsUntilItsTimeIsOver) {
    // With game time stopped, both the box and the sign must run on real time.
    Clock::SetScale(0);
    UIUtils::ShowMsgBox({.message = "OK", .yesText = "OK"});
    t.Run(0.5);
    UIUtils::ShowLoadIndicator(1, Hear("over"));
    t.Run(0.9);
    EXPECT_THROW(t.Tap("btnYes"), Error);
    t.Run(0.5);
    EXPECT_EQ(Heard(), Lines{"over"});
    t.Tap("btnYes");

    UIUtils::ShowLoadIndicator(1, Hear("over"));
    // Hiding early drops the sign's own action: just the one given here is called, even after the
    // time would have been over.
    UIUtils::HideLoadIndicator(Hear("hidden"));
    t.Run(2);
    EXPECT_EQ(Heard(), Lines{"hidden"});
    UIUtils::ShowLoadIndicator(0.2, Hear("first"));
    // A second request extends the sign, which is still open at 0.9 s. Both actions are called, in
    // the order of the requests.
    UIUtils::ShowLoadIndicator(1, Hear("second"));
    t.Run(0.9);
    EXPECT_TRUE(IsOpen(UIConstants::UILoadingTime));
    t.Run(0.2);
    EXPECT_EQ(Heard(), (Lines{"first", "second"}));
}

TEST_F(NoticesTest, ATipFloatsAwayAboveAllPopups) {
    UIUtils::ShowMsgBox({.message = "OK"});
    TipText::Create({}, TipDirection::Up, "btn_yes", Hear("gone"));
    const auto tip = t.Find("UITips");
    // One above the highest order in use by popups, so no popup covers the tip.
    EXPECT_EQ(tip->Get<Canvas>()->order, *PopupManager::popupOrderInLayer + 1);
    t.Run(0.9);
    // After 0.9 s the tip has risen by about 50 units. It is gone a second later and then calls
    // its action.
    EXPECT_NEAR(t.Find("tip")->LocalPosition().y, 50, 2);
    t.Run(1);
    EXPECT_FALSE(tip);
    EXPECT_EQ(Heard(), Lines{"gone"});
}

TEST_F(NoticesTest, NoTipLeavesTheScreen) {
    const auto corner = SceneObject::Make("corner", PopupManager::Instance()->uiCanvas);
    for (const int width : {1440, 1920, 2400}) {
        t.Resize(width, 1080);
        const Vec2 edge = Screen::CanvasSize() / 2;
        // The upper right and the lower left corner together touch all four edges.
        for (const Vec2 side : {Vec2{1, 1}, {-1, -1}}) {
            corner->SetLocalPosition(edge * side);
            TipText::Create(corner, TipDirection::Up, "no_network_connection_msg");
            const auto tip = t.Find("tip");
            for (int tenth = 0; tenth < 17; ++tenth) {
                t.Run(0.1);
                for (const Vec2 at : tip->Corners()) {
                    // Corners are in world units, the edge in canvas units, hence the factor.
                    EXPECT_LT(std::abs(at.x) * Screen::UnitsPerWorldUnit, edge.x);
                    EXPECT_LT(std::abs(at.y) * Screen::UnitsPerWorldUnit, edge.y);
                }
            }
            // Together with the 1.7 s above this outlasts the tip, so the next lookup finds the
            // new one.
            t.Run(0.2);
        }
    }
}

TEST_F(NoticesTest, ASpeechBubbleStaysAsLongAsItWasLastTold) {
    const auto bubble =
        MsgIndicatorController::Create("btn_yes", Hear("tapped"), Hear("hidden"), PopupManager::Instance()->uiCanvas);
    // Create shows the text as given, while InitMulti below translates it, so the same key then
    // reads Yes.
    EXPECT_EQ(Shown("txtMsg"), "btn_yes");
    bubble->OnShow(3);
    t.Run(2);
    bubble->InitMulti("btn_yes", {}, Hear("tapped"), Hear("hidden"));
    EXPECT_EQ(Shown("txtMsg"), "Yes");
    // The time starts over: called at 2 s, the bubble stays until 5 s and not until 3 s. It can
    // still be tapped at 4 s, and the tap doesn't hide it.
    bubble->OnShow(3);
    t.Run(2);
    t.Tap("btnClick");
    EXPECT_EQ(Heard(), Lines{"tapped"});
    t.Run(1.1);
    EXPECT_EQ(Heard(), Lines{"hidden"});
    // The bubble is switched off, not destroyed, so the same object can be shown again.
    EXPECT_FALSE(bubble->Owner().IsActive());
    bubble->OnShow(1);
    EXPECT_TRUE(bubble->Owner().IsActive());
}
