/*
 * Plays the team chat against the test backend, from typing a line to what the server and the team
 * mates make of it. Messages reach the list in two ways: Hear raises the event in the app
 * directly, while Chat::Post and LetAskFor go through the server's state and need a wait. The
 * fixture empties the list first, so the row counts in the tests start at zero. Own lines, help
 * requests and rewards depend on the socket, and several tests cut it to see what becomes of text
 * that was on its way.
 */
#include "social/chat/ChatController.h"

#include "engine/time/DateTimeUtils.h"
#include "framework/core/EventManager.h"
#include "framework/time/TimeUtils.h"
#include "social/SocialTest.h"

namespace {

/// In the chat of a team of the server's people.
struct ChatTest : SocialTest {
    // The order matters: the chat needs a team, and the history must have arrived before it is
    // cleared, or it would come in later and spoil the counts.
    ChatTest() {
        JoinPanPals();
        Open(SOCIAL_TAB::CHAT);
        app.Await([this] { return List().Count() > 0; });  // what the server's people have said
        // An empty list takes the place of the rows shown.
        EventManager::RaiseGetChatCurrentMsgEvent({});
    }

    LoopList& List() const { return *app.Find("scrollMsg")->Get<LoopList>(); }
    // May be null, for an empty list or a message that has no row, so waiting tests check it
    // before they look inside.
    Ref<SceneObject> LastRow() const { return List().Row(List().Count() - 1); }
    Ref<Button> Send() const { return app.Find("chatCtrl/btnChat")->Get<Button>(); }

    void Say(const std::string& line) {
        app.Find("inputChat")->Get<InputField>()->SetText(line);
        app.Tap("chatCtrl/btnChat");
        app.Play(1);
    }
    /// Comes from a team mate, as if the server had sent it.
    static MessageData Message(MESSAGE_TYPE type, const std::string& text = "") {
        // Goes on counting across tests, so the first message gets 100001 and no two calls share
        // an id. To send the same request twice, a test has to reuse the message itself.
        static int last = 100000;
        MessageData message;
        message.request_type = type;
        message.request_id = ++last;
        message.user_id = 533;
        message.fullname = "Ada";
        message.msg = text;
        // An hour ahead of the server's time, so the message doesn't run out during a test.
        message.time_expired = DateTimeUtils::ToStringFormatExact(TimeUtils::StableServerTime() + 3600);
        return message;
    }
    // Skips the server and the socket, which also lets a test pass in content that the server
    // might not send.
    void Hear(const MessageData& message) {
        EventManager::RaiseNewMsgRecieveEvent(message);
        app.Play(0.3);
    }
};

}  // namespace

TEST_F(ChatTest, TheOwnLineComesBackAndBlocksTheButton) {
    Hear(Message(MESSAGE_TYPE::CHAT, "Hello!"));
    EXPECT_TRUE(Send()->interactable) << "only one's own line does";
    Say("Hello, Ada!");
    // The mate's line and the player's own, once it has come back.
    app.Await([this] { return List().Count() == 2; });
    EXPECT_EQ(TextOf(LastRow()->Find("txtMsg")), "Hello, Ada!");
    EXPECT_FALSE(Send()->interactable);
    app.Photo("chat-line.png");
    const std::string age = TextOf(LastRow()->Find("txtTime"));

    // While the button is blocked, the Return key must not get round it: the count stays at 2 and
    // the text remains in the field.
    Write("inputChat", "And again");
    app.Key(Key::Return);
    app.Play(1);
    EXPECT_EQ(List().Count(), 2);
    EXPECT_EQ(app.Find("inputChat")->Get<InputField>()->Get(), "And again");
    app.Play(5);
    EXPECT_TRUE(Send()->interactable);
    EXPECT_NE(TextOf(LastRow()->Find("txtTime")), age) << "it grows older while it is read";
    // The text kept from before is still there, so Return alone sends it now as the third line.
    app.Tap("inputChat");
    app.Key(Key::Return);
    app.Await([this] { return List().Count() == 3; });
}

TEST_F(ChatTest, WhatWasSaidWhileTheConnectionWasDownComesLater) {
    // Closed before the post, so the line can't come over the open socket and has to be fetched
    // after the new connection.
    GameSocketManager::Instance()->CloseSocket();
    backend.Rules().Change(
        [](ServerState& state) { Chat::Post(state, {.team = 1, .account = 533, .text = "Are you there?"}); });
    GameSocketManager::Instance()->InitSocket();
    app.Await([this] { return LastRow() && TextOf(LastRow()->Find("txtMsg")) == "Are you there?"; });
}

TEST_F(ChatTest, WhatWentIntoADeadConnectionIsThereToBeSentAgain) {
    const auto field = [this] { return app.Find("inputChat")->Get<InputField>(); };
    Say("Hello!");
    app.Await([this] { return List().Count() == 1; });
    // Outlasts the block that the first line has put on the button; otherwise the next line would
    // be refused.
    app.Play(6);
    int lists = 0;
    // A new chat list is the sign that the app has connected again, so the waits below count these
    // events.
    EventManager::onGetChatCurrentMsgEvent->Add([&lists](const std::vector<MessageData>&) { ++lists; });
    // In the first round the player stays in the team and gets the lost lines back in front of
    // what is in the field. In the second the team has changed, and lines meant for the old one
    // must not turn up there.
    for (const bool isElsewhere : {false, true}) {
        backend.KillSockets();
        // Two lines can follow each other at once here, as a line that doesn't come back doesn't
        // block the button.
        Say("Hello!");
        Say("Anybody?");
        Write("inputChat", "Well");
        EXPECT_EQ(field()->Get(), "Well");
        if (isElsewhere) {
            backend.Rules().Change(
                [me = DataLoginUtils::SyncUserId()](ServerState& state) { Teams::Join(state, me, 2); });
            SocialManager::Instance()->LoadTeamDatas({}, true);
        }
        // Reset after the team was loaded, since a list that came before the reconnection would
        // end the wait too early.
        lists = 0;
        app.Run(50);  // until it is noticed
        app.Await([&] { return lists > 0; });
        EXPECT_EQ(field()->Get(), isElsewhere ? "Well" : "Hello! Anybody? Well");
        app.Photo(isElsewhere ? "chat-elsewhere.png" : "chat-lost.png");
    }
    Say("Here I am");
    app.Await([this] { return LastRow() && TextOf(LastRow()->Find("txtMsg")) == "Here I am"; });
    lists = 0;
    // Connects once more after a line that did arrive, to show that it isn't taken for a lost one.
    GameSocketManager::Instance()->InitSocket();
    app.Await([&] { return lists > 0; });
    EXPECT_EQ(field()->Get(), "") << "it has arrived";
}

TEST_F(ChatTest, ALineHasFewerThan300Units) {
    std::string emoji;
    // The burger takes two UTF-16 units, so 149 of them make 298. One more gives 300 and is
    // refused, while an added letter gives 299 and goes through.
    for (int i = 0; i < 149; ++i) emoji += "🍔";
    Say(emoji + "🍔");
    EXPECT_EQ(List().Count(), 0);
    Say("");
    EXPECT_EQ(List().Count(), 0);
    Say(emoji + "a");
    app.Await([this] { return List().Count() == 1; });
}

TEST_F(ChatTest, WithoutAConnectionTheLineStays) {
    Tap("btnAskBoost");
    // The choice of booster is opened while the connection still stands, so that the loss is met
    // at the moment of sending.
    GameSocketManager::Instance()->CloseSocket();
    app.Play(0.5);
    app.Tap("btnChoose");
    Tap("btnSend");
    ASSERT_TRUE(IsOpen(UIConstants::UIMsgBox)) << "nobody hears of the booster";
    Tap("btnYes");
    Say("Is anybody there?");
    EXPECT_EQ(app.Find("inputChat")->Get<InputField>()->Get(), "Is anybody there?");
}

TEST_F(ChatTest, ShowsWhatItUnderstands) {
    Hear(Message(MESSAGE_TYPE::CHAT, "One"));
    // An unknown type keeps its place in the list but gets no row. The join request below isn't
    // counted at all, which makes 3 of the four messages.
    Hear(Message(static_cast<MESSAGE_TYPE>(12)));
    Hear(Message(MESSAGE_TYPE::REQUEST_JOIN));
    Hear(Message(MESSAGE_TYPE::CHAT, "<size=200>Big"));
    EXPECT_EQ(List().Count(), 3) << "who asks to join is told to the owner alone";
    EXPECT_FALSE(List().Row(1));
    EXPECT_EQ(TextOf(LastRow()->Find("txtMsg")), "<size=200>Big");

    MessageData request = Message(MESSAGE_TYPE::HEART);
    // Not a list, so it must count as no helper, even though the number beside it says 1.
    request.accepted_users = JsonValue("oops");
    request.accepted_number = 1;
    Hear(request);
    EXPECT_TRUE(LastRow()->Find("btnHelp")->IsShown()) << "nobody has helped yet";
    request.accepted_users = JsonValue(JsonValue::List{DataLoginUtils::SyncUserId()});
    // The id is unchanged, so the row is updated in place: now the player is among the helpers and
    // the button goes.
    Hear(request);
    EXPECT_EQ(List().Count(), 4) << "it is the same request";
    EXPECT_FALSE(LastRow()->Find("btnHelp")->IsShown());

    request = Message(MESSAGE_TYPE::BOOST);
    // No booster has this number: the row must do without icon and help button instead of failing.
    request.object_type = 99;
    Hear(request);
    EXPECT_FALSE(LastRow()->Find("btnHelp")->IsShown());
    EXPECT_FALSE(LastRow()->Find("imgIcon")->Get<Image>()->sprite.Get());
    // Takes away the booster request just heard, which leaves the four from before.
    EventManager::RaiseTeamHasRemoveEvent({request.request_id, 7});
    EXPECT_EQ(List().Count(), 4);
}

TEST_F(ChatTest, HelpingEarnsCoins) {
    const int coins = save.Restaurant(1).Coins();
    LetAskFor(MESSAGE_TYPE::HEART);
    app.Await([this] { return List().Count() == 1; });
    app.Tap("btnHelp");
    EXPECT_FALSE(app.Find("btnHelp")->Get<Button>()->interactable) << "a second tap must not ask again";
    app.Await([this] { return IsShown("imgCoin"); });
    app.Run(0.3);
    app.Photo("chat-reward.png");
    EXPECT_EQ(save.Restaurant(1).Coins(), coins + 100);
    app.Play(1.5);
    EXPECT_FALSE(IsShown("imgCoin"));
    // Who has helped can't help again, though the request still needs two more.
    EXPECT_FALSE(IsShown("btnHelp"));
    EXPECT_EQ(TextOf("txtHelpsRecieved"), "1/3");
}

TEST_F(ChatTest, AHelpThatFailsCostsNothing) {
    const int coins = save.Restaurant(1).Coins();
    // Empties the stock, whatever the save begins with, so that the first tap meets the message.
    save.currency.MinusBooster(BOOST_TYPE::TEFLON, save.currency.GetBooster(BOOST_TYPE::TEFLON));
    LetAskFor(MESSAGE_TYPE::BOOST, static_cast<int>(BOOST_TYPE::TEFLON));
    app.Await([this] { return List().Count() == 1; });
    app.Tap("btnHelp");
    app.Play(1);
    EXPECT_EQ(TextOf("txtMessage"), "You have none of these yourself. Get some in the store?");
    Tap("UIMsgBox/btnClose");

    save.currency.AddBooster(BOOST_TYPE::TEFLON, 2);
    // Somebody else was faster, and the news of that is still on its way.
    backend.Rules().Change([](ServerState& state) {
        // The highest id is the request that LetAskFor has just made; the row makes account 519 a
        // helper.
        state.db.Do("INSERT INTO helps SELECT MAX(id), 519, ?1 FROM messages", {state.Time()});
    });
    app.Tap("btnHelp");
    app.Await([this] { return IsShown("txtTip"); });
    EXPECT_EQ(TextOf("txtTip"), "Others were faster. There is enough help now.");
    app.Photo("chat-refused.png");
    // A refusal pays no coins and leaves both boosters in place.
    EXPECT_EQ(save.Restaurant(1).Coins(), coins);
    EXPECT_EQ(save.currency.GetBooster(BOOST_TYPE::TEFLON), 2);
}

TEST_F(ChatTest, OneBoosterHelpsOneTeamMate) {
    save.currency.SetBooster(BOOST_TYPE::TEFLON, 1);
    for (const int mate : {533, 519}) LetAskFor(MESSAGE_TYPE::BOOST, static_cast<int>(BOOST_TYPE::TEFLON), mate);
    app.Await([this] { return List().Count() == 2; });
    app.Play(0.5);
    const auto first = List().Row(0)->Find("btnHelp"), second = List().Row(1)->Find("btnHelp");
    // The second tap comes before the first help is settled. The single booster must count as
    // taken already, or it would be promised to both mates.
    app.Tap(first);
    app.Tap(second);
    app.Play(1);
    EXPECT_EQ(TextOf("txtMessage"), "You have none of these yourself. Get some in the store?");
    Tap("UIMsgBox/btnClose");
    app.Await([this] { return save.currency.GetBooster(BOOST_TYPE::TEFLON) == 0; });
    // With a new booster the second request can still be helped, so the earlier refusal must not
    // have closed it.
    save.currency.SetBooster(BOOST_TYPE::TEFLON, 1);
    app.Tap(second);
    app.Await([this] { return save.currency.GetBooster(BOOST_TYPE::TEFLON) == 0; });
}

TEST_F(ChatTest, WhoAsksMustWaitToAskAgain) {
    Tap("btnAskHeart");
    app.Await([this] { return !app.Find("btnAskHeart")->Get<Button>()->interactable; });
    app.Play(1);
    // Nearly four hours remain, as the app has played on for a moment since the request.
    EXPECT_EQ(TextOf("btnAskHeart/label"), "03h:59m");
    Tap("btnAskBoost");
    app.Photo("chat-boosters.png");
    app.Tap("btnSend");
    app.Play(0.5);
    EXPECT_TRUE(IsOpen(UIConstants::UIChooseBoost)) << "nothing was chosen";
    app.Tap("btnChoose");
    Tap("btnSend");  // while it is still being said
    // One row for the heart and one for the booster; the second tap on send must not add a third.
    app.Await([this] { return List().Count() == 2 && !app.Find("btnAskBoost")->Get<Button>()->interactable; });
    app.Photo("chat-asked.png");
    // Lets the server's people act step by step until three have helped. The limit of 30 makes a
    // failure end in the check below.
    for (int second = 0; second < 30 && TextOf("txtHelpsRecieved") != "3/3"; ++second) {
        backend.Rules().Step(true);
        app.Play(0.5);
    }
    EXPECT_EQ(TextOf("txtHelpsRecieved"), "3/3");
}

TEST_F(ChatTest, BadWordsGoWhileThePlayerTypes) {
    Write("inputChat", "What an asshole");
    app.Play(2);
    EXPECT_EQ(app.Find("inputChat")->Get<InputField>()->Get(), "What an asshole") << "the word may go on";
    // The space ends the word, and now it can be replaced.
    app.Type(" ");
    app.Play(0.3);
    EXPECT_EQ(app.Find("inputChat")->Get<InputField>()->Get(), "What an *** ");
    // The filter gets time to look at the text again with the caret at the start. If it moved the
    // caret, the new words would land elsewhere.
    app.Key(Key::Home);
    app.Play(2);
    app.Type("So? ");
    EXPECT_EQ(app.Find("inputChat")->Get<InputField>()->Get(), "So? What an *** ") << "the caret stays";
}

TEST_F(ChatTest, TheOwnerLetsPeopleIn) {
    const int me = DataLoginUtils::SyncUserId();
    backend.Rules().Change(
        [me](ServerState& state) { state.db.Do("UPDATE teams SET owner = ?1, type = 1 WHERE id = 1", {me}); });
    SocialManager::Instance()->LoadTeamDatas({}, true);
    // The app has to know of the new owner before the request is posted, because it shows join
    // requests to the owner alone.
    app.Await([me] { return SocialManager::GetMyTeamData()->owner_id == me; });
    backend.Rules().Change(
        [](ServerState& state) { Chat::Post(state, {.team = 1, .account = 530, .kind = MESSAGE_TYPE::REQUEST_JOIN}); });
    app.Await([this] { return IsShown("btnAccept"); });
    app.Play(1);
    app.Photo("chat-join.png");
    Tap("btnAccept");
    app.Await([this] {
        // Both may be missing for a moment while the list changes, so the wait goes on instead of
        // reading a null.
        const auto text = LastRow() ? LastRow()->Find("txtMsg") : nullptr;
        return !IsShown("btnAccept") && text && TextOf(text).find("has joined the team.") != std::string::npos;
    });
}
