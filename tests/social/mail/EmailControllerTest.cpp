/*
 * Plays the mailbox against a test server: mails are handed to the server, the popup fetches them,
 * and taps on rows and buttons lead to requests whose count is checked along with the save.
 * Mailbox holds the shared steps and is laid over two bases, a game with hand-picked services and
 * a player on the map. A server's answer has to be set before the step that asks for it. The last
 * tests start the game several times on one device folder, to show that a claim which was noted
 * but not finished is made good once.
 */
#include "social/mail/EmailController.h"

#include "backend/account/APIServerManager.h"
#include "backend/client/APIHandler.h"
#include "backend/socket/MessageData.h"
#include "data/tables/APIItemMapSupport.h"
#include "engine/scene/Scenes.h"
#include "engine/storage/Settings.h"
#include "engine/time/Clock.h"
#include "engine/time/DateTimeUtils.h"
#include "framework/core/EventManager.h"
#include "framework/core/InternetManager.h"
#include "framework/core/SceneName.h"
#include "framework/ui/GameRewardController.h"
#include "framework/ui/GiftBox.h"
#include "social/mail/EmailManager.h"
#include "social/mail/GiftMail.h"
#include "social/mail/MailTest.h"
#include "support/FullDisk.h"
#include "support/Popups.h"

namespace {

const EmailData news{
    .id = 1, .title = "News", .content = "Hello!", .time_send = "2024/03/07 11:00:00", .sent_by = "Panderly"};
// Claimed once, this takes the gems from 5 to 15 and adds 2 keys to restaurant 1.
const EmailData present{.id = 2,
                        .title = "Your prizes of the week, and a little more",
                        .content = "Take it!",
                        .time_send = "2024/03/07 11:30:00",
                        .sent_by = "Panderly",
                        .email_type = EMAIL_TYPE::GIFT,
                        .gift = R"([{"type": 1, "quantity": 10}, {"type": 0, "quantity": 0, "resId": 1, "key": 2}])"};
// Its quantities replace what the player has instead of adding to it: 5 gems become 100, not 105.
// The entry with 0 gets no place in the list of items.
const EmailData repair{.id = 3,
                       .title = "Sorry!",
                       .content = "We have put your kitchen right.",
                       .email_type = EMAIL_TYPE::FORCESET,
                       .gift = R"({"reward": [{"type": 1, "quantity": 100}, {"type": 3, "quantity": 0}]})"};

// The base is a template parameter, so its members have to be named through using or this-> before
// the steps here can reach them.
template <class Base>
struct Mailbox : Base {
    using Base::app, Base::AwaitAsked, Base::server;

    Mailbox() { this->save.currency.SetGems(5); }
    // Opening the popup is what asks for the list, so the mails go to the server first. The wait
    // looks for a request beyond those already counted, so a second Open in one test waits for its
    // own.
    void Open(const std::vector<EmailData>& mails) {
        this->Send(mails);
        AwaitAsked("email_user_get", [] { PopupManager::Instance()->OpenPopupWindows(UIConstants::UIEmailBox); });
        app.Run(0.5);
    }
    void Tap(const char* name) {
        app.Tap(name);
        app.Settle();
        app.Run(0.5);
    }
    // Rows are counted from 0, in the order in which the shown mails were sent.
    void TapRow(std::size_t index) {
        app.Tap(app.Find("scrollEmail")->template AllBelow<EmailItem>().at(index)->Owner().Child("btnChoose"));
        app.Settle();
    }
    // The search starts at the detail pane, so an object of the same name elsewhere in the popup
    // doesn't count.
    bool Shows(const char* name) { return app.Find("detail")->Find(name)->IsShown(); }
    std::string Text(const char* name) { return app.Find("detail")->Find(name)->template Get<engine::Text>()->Get(); }
    static std::size_t GiftBoxes() { return Scenes::FindAll<GameRewardController>().size(); }
};

struct EmailControllerTest : Mailbox<MailTest<GameApp>> {
    EmailControllerTest() {
        app.EnterScene(SceneName::SCENE_MAP);
        app.Add<APIHandler>();
        app.Add<APIServerManager>();
        app.Add<InternetManager>();
        APIItemMapSupport::GetConfigureMap({{.id_map = 1}});
    }
};
// Brings EnterMap along, for tests in which the map itself has to react, with badges or with
// forced data.
struct MailboxOnMapTest : Mailbox<MapMailTest> {};

}  // namespace

TEST_F(EmailControllerTest, EachKindHasItsPane) {
    // This fourth mail must not appear: four are sent, and three rows are expected below.
    EmailData hidden = repair;
    hidden.email_type = EMAIL_TYPE::FORCESET_NO_CONFIRM;
    Open({present, news, repair, hidden});
    // A gift can be claimed at once, plain news has no button, and forced data show their items
    // but ask for a confirmation instead of a claim.
    const struct {
        std::size_t row;
        bool gift, claim, confirm;
    } panes[]{{0, true, true, false}, {1, false, false, false}, {2, true, false, true}};
    for (const auto& each : panes) {
        TapRow(each.row);
        EXPECT_EQ(Shows("giftObject"), each.gift) << each.row;
        EXPECT_EQ(Shows("btnClaim"), each.claim) << each.row;
        EXPECT_EQ(Shows("btnConfirm"), each.confirm) << each.row;
    }
    app.Photos("mail");
    EXPECT_EQ(app.Find("scrollEmail")->AllBelow<EmailItem>().size(), 3u);
    EXPECT_EQ(app.Find("scrollItems/content")->ChildCount(), 1) << "a value of 0 is set but not shown";
    // The loop has opened row 0 before. The count is taken after it, so that only a repeated
    // report would change it.
    const std::size_t reads = server.Asked("email_user_read");
    TapRow(0);
    EXPECT_EQ(server.Asked("email_user_read"), reads) << "the server knows";
}

TEST_F(EmailControllerTest, WithoutMailItSaysSo) {
    Open({});
    EXPECT_TRUE(Shows("txtNoMsg"));
    // An empty mailbox can be told in two ways, by an empty list with status 0 or by status 1, and
    // both must look the same to the player.
    Answer("email_user_get", "{}", 1);
    AwaitAsked("email_user_get", [] { PopupManager::Instance()->OpenPopupWindows(UIConstants::UIEmailBox); });
    EXPECT_TRUE(Shows("txtNoMsg"));
}

TEST_F(EmailControllerTest, WithoutAnAnswerNobodyKnows) {
    // Popups are cleared first, so each kind of failure meets a newly opened mailbox and not the
    // texts of the one before. A failed request must not be shown as an empty mailbox.
    const auto open = [this] {
        PopupManager::Instance()->ClearAllPopWindows();
        PopupManager::Instance()->OpenPopupWindows(UIConstants::UIEmailBox);
        app.Settle();
        app.Run(0.5);
        EXPECT_FALSE(Shows("txtNoMsg"));
        EXPECT_TRUE(Shows("noInternetMsg"));
    };
    server.On("/apix/email_user_get", {.status = 502});
    open();
    Reachability::Force(NetworkState::Offline);
    open();
    app.Photo("mail-offline.png");
}

TEST_F(EmailControllerTest, APresentIsGivenOnce) {
    const int keys = save.Restaurant(1).TotalKeys();
    Open({present});
    app.Tap("btnClaim");
    // Stops as soon as the gift box is there and runs no further, so the next check catches
    // whether the settings were written by the time the player sees the gift.
    app.Await([] { return GiftBoxes() > 0; });
    EXPECT_TRUE(Settings::Player().IsWritten()) << "the server doesn't give it again";
    EXPECT_EQ(save.currency.Gems(), 15);
    EXPECT_EQ(save.Restaurant(1).TotalKeys(), keys + 2);
    EXPECT_EQ(GiftBoxes(), 1u);
    EXPECT_EQ(Text("btnClaim/label"), "Claimed");
    // The answer to an earlier press may come later.
    app.Find("answers/btnClaim")->Get<Button>()->Clicked.Raise();
    app.Settle();
    EXPECT_EQ(save.currency.Gems(), 15);
    EXPECT_EQ(GiftBoxes(), 1u);
}

TEST_F(EmailControllerTest, LivesWaitUntilOneIsMissing) {
    EmailData lives = present, mixed = present;
    // Type 10 gives lives. At 5 lives this letter is refused before the server is asked; at 3 it
    // is accepted, and 3 + 2 = 5.
    lives.gift = R"([{"type": 10, "quantity": 2}])";
    // Gems beside the lives make this letter claimable even at 5 lives, as there is something to
    // gain: 5 + 10 = 15 gems.
    mixed.id = 9, mixed.gift = R"([{"type": 10, "quantity": 2}, {"type": 1, "quantity": 10}])";
    save.currency.SetHeart(5);
    Open({lives, mixed});
    Tap("btnClaim");
    EXPECT_EQ(app.Find("txtTip")->Get<engine::Text>()->Get(), "You have all the lives you can hold.");
    app.Photo("mail-lives.png");
    EXPECT_EQ(server.Asked("email_user_claim_gift"), 0u);
    save.currency.SetHeart(3);
    Tap("btnClaim");
    EXPECT_EQ(save.currency.Heart(), 5);
    UIUtils::ClearAllGiftBox();
    TapRow(1);
    Tap("btnClaim");
    EXPECT_EQ(save.currency.Gems(), 15);
}

TEST_F(EmailControllerTest, APresentCountsWhenTheMailboxHasGone) {
    Open({present});
    // Both steps run before the waiting begins, so the popup has gone when the answer arrives. The
    // present has to reach the save without it.
    AwaitAsked("email_user_claim_gift", [&] {
        app.Tap("btnClaim");
        PopupManager::Instance()->ClearAllPopWindows();
    });
    EXPECT_EQ(save.currency.Gems(), 15);
    EXPECT_EQ(GiftBoxes(), 1u);
}

TEST_F(EmailControllerTest, ALetterThatWasClaimedOnTheOtherPhoneIsGone) {
    server.On("/apix/email_user_claim_gift", {.body = R"({"status": 1, "msg": "Server/NoSuchMail"})"});
    Open({present, news});
    AwaitAsked("email_user_claim_gift", [&] { app.Tap("btnClaim"); });
    app.Run(0.5);
    EXPECT_EQ(app.Find("txtMessage")->Get<engine::Text>()->Get(), "This letter is no longer there.");
    app.Photo("mail-gone.png");
    // The new list must be in place before the message is confirmed, because btnYes makes the
    // mailbox fetch its mails again. One row is left, and the gems stay at 5.
    Send({news});
    AwaitAsked("email_user_get", [&] { app.Tap("btnYes"); });
    EXPECT_EQ(app.Find("scrollEmail")->AllBelow<EmailItem>().size(), 1u);
    EXPECT_EQ(save.currency.Gems(), 5);
}

TEST_F(EmailControllerTest, APresentThatCantBeWrittenDownIsNotClaimed) {
    Open({present});
    {
        // Writing fails only while this object lives, that is, up to the closing brace. A claim
        // has to be noted on the device before the server hears of it, so no request may go out in
        // here, and the same letter can be claimed afterwards.
        const FullDisk disk;
        app.Tap("btnClaim");
        app.Settle();
        app.Run(0.5);
    }
    EXPECT_TRUE(IsOpen(UIConstants::UIMsgBox));
    EXPECT_EQ(server.Asked("email_user_claim_gift"), 0u);
    app.Tap("btnYes");
    app.Run(0.5);
    AwaitAsked("email_user_claim_gift", [&] { app.Tap("btnClaim"); });
    EXPECT_EQ(save.currency.Gems(), 15);
    app.TakeErrors();
}

TEST_F(EmailControllerTest, APresentWithADeadlineCountsDown) {
    EmailData brief = present, unreadable = present;
    // With 90 seconds left the text begins with "01m:". Only these four characters are compared,
    // as the seconds run on during the test.
    brief.expire_time = DateTimeUtils::ToStringFormatExact(Clock::UtcNow() + 90);
    // A deadline that can't be read counts as passed, whereas a letter without one, like the
    // second, has no countdown and stays open.
    unreadable.id = 9, unreadable.expire_time = "soon";
    Open({brief, present, unreadable});
    EXPECT_EQ(Text("expriedObj/value").substr(0, 4), "01m:");
    TapRow(1);
    EXPECT_FALSE(Shows("expriedObj"));
    TapRow(2);
    EXPECT_EQ(Text("btnClaim/label"), "Too late");
    TapRow(0);
    // 91 seconds outlast the 90 of the deadline while the letter is on screen, so the pane has to
    // change by itself, without a new tap on the row.
    app.Run(91);
    EXPECT_FALSE(Shows("expriedObj"));
    EXPECT_EQ(Text("btnClaim/label"), "Too late");
    EXPECT_FALSE(app.Find("answers/btnClaim")->Get<Button>()->interactable);
}

TEST_F(MailboxOnMapTest, ALetterIsDoneWhenItsGiftIsClaimed) {
    // Three letters show the three rules: news is done when it is opened, a present with gems only
    // when it is claimed, and a letter with nothing but lives already when it is opened.
    EmailData life = present;
    life.id = 9, life.gift = R"([{"type": 10, "quantity": 1}])";
    Open({present, news, life});
    // Looks the row up again at each call, so no row is kept from before a tap.
    const auto isDone = [this](std::size_t row) {
        return app.Find("scrollEmail")->AllBelow<EmailItem>().at(row)->Owner().Find("imgRead")->IsShown();
    };
    EXPECT_FALSE(isDone(1));
    TapRow(1);
    EXPECT_TRUE(isDone(1));
    EXPECT_FALSE(isDone(0)) << "the map tells of it, too";
    TapRow(2);
    EXPECT_TRUE(isDone(2)) << "it may have to lie there until a life is missing";
    app.Photos("mail-unclaimed");
    TapRow(0);
    AwaitAsked("email_user_claim_gift", [&] { app.Tap("btnClaim"); });
    app.Run(0.5);
    EXPECT_TRUE(isDone(0));
}

TEST_F(MailboxOnMapTest, ForcedDataAskFirst) {
    Open({repair});
    Tap("btnConfirm");
    // Saying no sends nothing and leaves the letter as it was, so btnConfirm can be pressed again.
    Tap("btnNo");
    EXPECT_EQ(server.Asked("email_user_claim_force_set"), 0u);
    Tap("btnConfirm");
    AwaitAsked("email_user_claim_force_set", [&] { app.Tap("btnYes"); });
    app.Run(3);
    app.Settle();
    EXPECT_EQ(save.currency.Gems(), 100);
    EXPECT_EQ(server.Asked("email_user_claim_force_set_success"), 2u)
        << "once when they are set, and once more as the mail is still there";
    EXPECT_TRUE(PopupManager::Instance()->IsNoActivePopup());
    // The server still lists the mail, but this player has it already, so it can't be confirmed a
    // second time.
    Open({repair});
    EXPECT_FALSE(Shows("btnConfirm"));
}

TEST_F(EmailControllerTest, ForcedDataThatCantBeReadAreNotClaimed) {
    EmailData broken = repair;
    // The text breaks off inside the array. It has to be read before the claim is sent, or the
    // server would count as claimed what could not be applied.
    broken.gift = R"({"reward":[)";
    Open({broken});
    Tap("btnConfirm");
    EXPECT_TRUE(IsOpen(UIConstants::UIMsgBox));
    Tap("btnYes");
    EXPECT_EQ(server.Asked("email_user_claim_force_set"), 0u);
    EXPECT_FALSE(app.TakeErrors().empty());
}

TEST_F(MailboxOnMapTest, TheMapTellsOfUnreadMail) {
    // The list of mails is empty, so the badge can only come from the answer to
    // email_user_check_has_mail, which the fixture sets to 1.
    Send({});
    EnterMap();
    // Two buttons carry the badge. Each call also checks that they agree, and returns what both
    // show.
    const auto badge = [&] {
        const bool isShown = app.Find("btnDecorate")->Child("badge")->IsShown();
        EXPECT_EQ(app.Find("btnMenu")->Child("badge")->IsShown(), isShown);
        return isShown;
    };
    EXPECT_TRUE(badge());
    // Only the message about a heart makes the game ask for mail again; the other two must cost no
    // request.
    const struct {
        MESSAGE_TYPE type;
        std::size_t asks;
    } messages[]{{MESSAGE_TYPE::CHAT, 0}, {MESSAGE_TYPE::HEART, 1}, {MESSAGE_TYPE::MEMBER_LEFT, 0}};
    for (const auto& [type, asks] : messages) {
        const std::size_t before = server.Asked("email_user_check_has_mail");
        MessageData message;
        message.request_type = type;
        EventManager::RaiseNewMsgRecieveEvent(message);
        app.Settle();
        EXPECT_EQ(server.Asked("email_user_check_has_mail"), before + asks) << static_cast<int>(type);
    }
    const auto reconnect = [&] {
        EventManager::RaiseTeamSocketEvent();
        app.Settle();
        return badge();
    };
    // A failed check keeps the badge as it was. Status 1 is a real answer and takes it away, and
    // has_email 1 brings it back.
    server.On("/apix/email_user_check_has_mail", {.status = 502});
    EXPECT_TRUE(reconnect()) << "nobody has said that there is none";
    Answer("email_user_check_has_mail", "{}", 1);
    EXPECT_FALSE(reconnect());
    Answer("email_user_check_has_mail", R"({"has_email": 1})");
    EXPECT_TRUE(reconnect()) << "it came while the line was down";
}

TEST(AClaimedPresent, ThatAnEarlierVersionHasNotedComesOnce) {
    const TestFolder device;
    TestServer server;
    server.On("/apix/email_user_claim_gift", {.body = R"({"status": 0, "data": {}})"});
    // One round is one start of the program. The first finds 0 gems and leaves the note behind,
    // the second makes the claim and reaches 10, and the third must stay at 10 with no further
    // request.
    for (const int gems : {0, 10, 10}) {
        NextStart app(device, server);
        app.PlayUntil([] { return Scenes::Active() == SceneName::SCENE_MAP; });
        app.Play(1);
        EXPECT_EQ(DataManager::GetDataModel().currency.Gems(), gems);
        // The note is the whole mail as JSON under this key. The next start finds it only while
        // key and format stay as they are here.
        if (gems == 0) Settings::SetString("email_claim", ToJson(present));
        app.TakeErrors();
    }
    EXPECT_EQ(server.Asked("email_user_claim_gift"), 1u);
}

TEST(AClaimedPresent, ComesWheneverTheProgramEnds) {
    const TestFolder device;
    TestServer server;
    // The delay of 60 keeps the first answer back until that run of the program is over. The claim
    // is then sent again at the second start, which makes two requests but one present.
    TestServer::Answer given{.body = R"({"status": 0, "data": {}})", .delay = 60};
    for (const int gems : {0, 10, 10}) {
        server.On("/apix/email_user_claim_gift", given);
        NextStart app(device, server);
        app.PlayUntil([] { return Scenes::Active() == SceneName::SCENE_MAP; });
        app.Play(1);
        EXPECT_EQ(DataManager::GetDataModel().currency.Gems(), gems);
        if (gems == 0) {
            GiftClaims::Claim(GiftMail::ClaimOf(present),
                              {.onGiven = [] { ADD_FAILURE() << "the program ends before"; }});
            // The run may end only once the server has the request; otherwise the first of the two
            // would be missing.
            app.Await([&] { return server.Asked("email_user_claim_gift") == 1; });
        }
        // Takes effect in the next round, when the answer is handed to the server again.
        given.delay = 0;
        app.TakeErrors();
    }
    EXPECT_EQ(server.Asked("email_user_claim_gift"), 2u);
}
