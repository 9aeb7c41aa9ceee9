/*
 * Plays the phones of players against the game's own server rules and checks which save,
 * purchases, gifts and scores remain when answers get lost, phones take turns or somebody logs
 * out. Phones holds the rules and the server, while a Start is one run of the game on a folder, so
 * a second Start with the same names is a restart. TwoPhones goes on from there to the question
 * which of two saves to keep, with a scripted phone as the rival. Serve and LoseAnswers exchange
 * the handler of an operation to break the line or mend it. The runs of the game share their
 * managers, so one has to end before the next begins.
 */
#include <gtest/gtest.h>

#include "backend/account/APIServerManager.h"
#include "backend/client/APIConstants.h"
#include "backend/event/APIEventManager.h"
#include "backend/scores/APIHighScoreManager.h"
#include "data/account/DataLoginUtils.h"
#include "data/config/GameConfigManager.h"
#include "data/level/LevelState.h"
#include "data/stores/DataManager.h"
#include "data/sync/StorageData.h"
#include "engine/net/Reachability.h"
#include "engine/scene/Scenes.h"
#include "engine/storage/Files.h"
#include "engine/time/Clock.h"
#include "framework/core/SceneName.h"
#include "framework/rules/Surroundings.h"
#include "framework/ui/GameRewardController.h"
#include "framework/ui/GiftBox.h"
#include "framework/ui/PopupManager.h"
#include "framework/ui/Shortcuts.h"
#include "level_ui/focus/UIFocusHelper.h"
#include "map/goal/EnterLevel.h"
#include "server/BackendServer.h"
#include "server/rules/Backend.h"
#include "server/rules/Mailbox.h"
#include "server/rules/Operation.h"
#include "services/StandInDialog.h"
#include "services/StandInFiles.h"
#include "simulation/level/GameplayManager.h"
#include "social/facebook/FacebookManager.h"
#include "social/gifts/GiftClaims.h"
#include "store/offers/StoreGiftManager.h"
#include "store/purchases/IAPManager.h"
#include "support/Cook.h"
#include "support/Lessons.h"
#include "support/Phone.h"
#include "support/Popups.h"
#include "support/TestServer.h"

namespace {

/// The game's own server, which outlives the phones of its players.
struct Phones : testing::Test {
    // Members go in reverse order: the server ends before the rules that its handlers use, and the
    // folder with everybody's files goes last.
    const TestFolder folder;
    // Drives the clock of the rules. Each question for the time moves it on by 0.01 seconds from
    // noon, so 100 questions make a second, and a test can let time pass by adding to it.
    std::atomic<int> asked = 0;
    Backend rules{folder / "state", ServerContent::Read(TestApp::DefaultConfig().content),
                  [this] { return DateTime(2024, 3, 7, 12) + ++asked * 0.01; }};
    TestServer server;

    Phones() {
        for (const Operation& operation : Operation::All()) Serve(operation.name);
    }
    // Takes the place of the operation's earlier handler, so the same call breaks the line and
    // mends it. When isLost is set, the rules don't hear of the request at all, unlike in
    // LoseAnswers.
    void Serve(std::string_view operation, bool isLost = false) {
        server.Handle(std::string(backendPath) + "/" + std::string(operation),
                      [this, isLost](const TestServer::Request& request) {
                          return isLost ? TestServer::Answer{.status = 502} : AnswerOperation(rules, request);
                      });
    }
    /// To who plays, with 10 gems
    GiftClaim Letter() {
        const std::vector<GameRewardItem> gems{{.type = REWARD_TYPE::GEM, .quantity = 10}};
        GiftClaim claim{.source = GiftClaim::Source::Letter, .rewards = gems};
        // The letter goes to whoever is signed in at this moment, so the phone must have its
        // account already.
        rules.Change([&, user = DataLoginUtils::SyncUserId()](ServerState& state) {
            Mailbox::Send(state, user, {.kind = Mailbox::Kind::Gift, .gift = ToJsonValue(gems)});
            // Read inside the change that sent the letter, so that the id is that of this letter.
            claim.id = static_cast<int>(state.db.LastId());
        });
        return claim;
    }
    /// The server does what is asked, and nobody hears of it.
    void LoseAnswers(std::string_view operation) {
        server.Handle(std::string(backendPath) + "/" + std::string(operation),
                      [this](const TestServer::Request& request) {
                          // The rules have done their work by now, and the phone is told of a
                          // failure all the same. A repeated request therefore meets a server that
                          // knows the first one.
                          AnswerOperation(rules, request);
                          return TestServer::Answer{.status = 502};
                      });
    }
};

/// A start of the game on one of them, by somebody who needs no lessons. Its files lie in a folder of its name.
struct Start : TestApp {
    // Device and folder are given apart, so a test can start a known device with other files: a
    // copy of them, or none.
    static AppConfig Config(const Phones& phones, const std::string& device, const std::string& files) {
        AppConfig config = DefaultConfig();
        config.id = device;
        config.data = phones.folder / files;
        return config;
    }
    Start(const Phones& phones, const std::string& device, const std::string& files)
        : TestApp(Config(phones, device, files)) {
        // Must be set before the scene loads, as the start already talks to the server.
        APIConstants::API_URL_CONFIG = phones.server.Url(backendPath);
        Reachability::Force(NetworkState::Verified);
        Scenes::Load(SceneName::SCENE_DOWNLOAD_DATA);
        Step();
        SkipLessons();
    }
    ~Start() { TakeErrors(); }  // no content to download

    // Waits for the windows that the map brings up by itself and clears them away. A test that
    // wants to see one of those waits for it with PlayUntil instead.
    void UntilMap() {
        PlayUntil([] { return Scenes::Active() == SceneName::SCENE_MAP; });
        Play(3);
        PopupManager::Instance()->ClearAllPopWindows();
        PopupManager::Instance()->TellIfSceneIsFree();
    }
    void Enter(int level) {
        EnterLevel(1, level, 1);
        PlayUntil([] { return levelState->LevelStarted; });
    }
    // Ends under the win window; the way back to the map is left to the caller.
    void WinLevel(int level) {
        Enter(level);
        Cook(*this, 0.5f).PlayLevel();
        Run(4);
        ASSERT_TRUE(IsOpen(UIConstants::UIGameWin));
    }
    void SignIn() {
        // The answer has to lie ready before the sign-in opens the dialog.
        services::StandInDialog::Script({"Sign in"});
        APIServerManager::Instance()->LoginByFacebook();
        Play(3);
    }
};

/// By the clock of a phone that is two days ahead.
const DateTime wrongTime(2024, 3, 9, 12);

int Levels() { return DataManager::Instance()->GetRestaurantLevels(1); }
int Coins() { return DataManager::Instance()->GetRestaurantCoins(1); }
int Gems() { return DataManager::GetDataModel().currency.Gems(); }
/// The player reads that another phone has taken over.
bool IsTakenOver() { return IsOpen(std::string(UIConstants::UIMsgBox) + "OtherDevice"); }

// Levels and gems are set before the sign-in and get 4 seconds to be saved, so that the sign-in
// finds a kitchen on the phone to compare with the server's.
void Prepare(Start& phone, int levels, int gems) {
    phone.UntilMap();
    DataManager::Instance()->SetRestaurantLevels(1, levels);
    DataManager::GetDataModel().currency.SetGems(gems);
    phone.Play(4);
    phone.SignIn();
}

/// The first phone of a player goes on while the second one shows the choice between their kitchens.
struct TwoPhones : Phones {
    // The operation with which a phone hands in its save. Breaking it keeps the server from
    // hearing what the phone has done.
    static constexpr const char* push = "user_sync_data";
    // Not a running game but a scripted client that pushes what a test tells it to.
    std::optional<Phone> first;
    std::optional<Start> second;

    TwoPhones() {
        // Here the game plays the first phone for a while, to leave the server a real save with 12
        // levels and 30 gems.
        second.emplace(*this, "first", "first");
        Prepare(*second, 12, 30);
        second->Play(6);
        // Device and user are read while that game still runs. With them the scripted phone
        // carries on as the same device and player.
        first.emplace(rules, DataLoginUtils::GetDeviceID());
        first->user = DataLoginUtils::SyncUserId();
        second.reset();
        second.emplace(*this, "second", "second");
        // The same player signs in with 3 levels and 5 gems, which differ from the server's 12 and
        // 30, so the game has to ask.
        Prepare(*second, 3, 5);
        second->PlayUntil([] { return IsOpen(UIConstants::UIChooseData); });
        second->Play(1);
    }
    /// A pack in the store and a level, and says whether the server takes them.
    bool BringFromFirst(int levels, int gems) const {
        // For 13 and 130 the value of res1_i is the text {"ch":{"lvl":13}} and that of cr_i is
        // {"ch":{"pg":130}}.
        const std::string payload = R"({"res1_i": "{\"ch\":{\"lvl\":)" + std::to_string(levels) +
                                    R"(}}", "cr_i": "{\"ch\":{\"pg\":)" + std::to_string(gems) + "}}\"}";
        // Status 0 means that the server has taken it.
        return first->Push(payload)["status"] == JsonValue(0);
    }
    // Decides for the server's save. Needs the choice on the screen.
    void TakeOnline() {
        second->Tap("serverDataItemUI/btnChoose");
        second->Play(1);
    }
    // The pack adds 60 gems, which explains the sums in the tests: 5 become 65, 30 become 90 and
    // 130 become 190.
    void Buy(const char* answer = "Buy") {
        services::StandInDialog::Script({answer});
        IAPManager::Instance()->BuyProduct({.productId = "com.vqz.panderly.whiskpack1",
                                            .rewards = {{{.type = REWARD_TYPE::GEM, .quantity = 60}}},
                                            .price = 1},
                                           {});
    }
    void TakeGoods() {
        // Exactly one reward may be waiting, so a pack that is given twice at once ends the wait
        // in a failure.
        second->PlayUntil([] { return Scenes::FindAll<GameRewardController>().size() == 1; });
        second->Play(3);
        second->Tap("UIGameReward/rectContent/btnClaim");
    }
    /// Then the other phone goes on, and the player has to choose.
    void BuyWithoutServer() {
        TakeOnline();
        // Time for the choice to reach the server before the line breaks.
        second->Play(6);
        Serve(push, true);
        Buy();
        TakeGoods();
        // 30 + 60, so far known to this phone alone.
        EXPECT_EQ(Gems(), 90);
        // The other phone hands in 13 levels and 130 gems and takes over. Once the line is mended,
        // the save with the pack and the server's save stand against each other.
        first->Push(R"({"res1_i": {"ch": "{\"lvl\":13,\"unlock\":1}"}, "cr_i": {"ch": "{\"pg\":130}"}})", true);
        Serve(push);
        second->PlayUntil(IsTakenOver);
        second->Play(1);
        second->Tap("btnYes");
        second->Play(1);
    }
    // Looks at the running game first and then at the server, after 8 seconds in which the two can
    // come together.
    void ExpectOnBoth(int levels, int gems) {
        second->Play(8);
        EXPECT_EQ(Scenes::Active(), SceneName::SCENE_MAP);
        EXPECT_FALSE(IsTakenOver() || IsOpen(UIConstants::UIChooseData));
        EXPECT_EQ(Levels(), levels);
        EXPECT_EQ(Gems(), gems);
        // No choice is still on its way to the server.
        EXPECT_FALSE(APIServerManager::Instance()->MayTakeSave());
        EXPECT_FALSE(DataLoginUtils::ReferralCode().empty()) << "nobody can be invited";
        EXPECT_TRUE(FacebookManager::AreFriendsKnown());
        // An empty push is a way to read what the server holds. The result is parsed twice, since
        // the values in all_data are JSON texts themselves.
        const JsonValue held = ParseJson(first->Push("{}")["data"]["all_data"].Text());
        EXPECT_EQ(ParseJson(held["cr_i"].Text())["pg"], JsonValue(gems));
        EXPECT_EQ(ParseJson(held["res1_i"].Text())["lvl"], JsonValue(levels));
    }
};

}  // namespace

TEST_F(TwoPhones, TheOneThatIsTakenBringsWhatCameMeanwhile) {
    // The question on the second phone was asked when the server had 12 levels and 30 gems. What
    // counts is the save at the time of the answer.
    EXPECT_TRUE(BringFromFirst(13, 130));
    TakeOnline();
    ExpectOnBoth(13, 130);
}

TEST_F(TwoPhones, AChoiceInALevelBringsTheNewestToo) {
    TakeOnline();
    second->Play(6);
    second->Enter(12);
    const std::string whole = R"({"res1_i": {"ch": "{\"lvl\":13,\"unlock\":1}"}, "cr_i": {"ch": "{\"pg\":130}"}})";
    first->Push(whole, true);  // its player wants that one
    // A change gives the phone something to send, and by that it learns that the other one has
    // taken over.
    DataManager::GetDataModel().currency.SetGems(31);
    second->PlayUntil(IsTakenOver);
    second->Play(1);
    second->Tap("btnYes");
    second->Play(1);
    // Comes while the choice is open for the second time, so the 13 and 130 from before are out of
    // date as well.
    EXPECT_TRUE(BringFromFirst(14, 140));
    TakeOnline();
    ExpectOnBoth(14, 140);
}

TEST_F(TwoPhones, WhatIsPaidForDuringTheChoiceComesWhenItIsSettled) {
    // The phone can't report its choice, so the goods have to wait although the player has
    // answered.
    Serve(push, true);
    Buy();
    TakeOnline();
    second->Play(6);
    EXPECT_EQ(Gems(), 30) << "another save may still take the place of this one";
    EXPECT_TRUE(BringFromFirst(13, 130));
    Serve(push);
    // The save is settled now, and the pack goes on top of it: 130 + 60 = 190.
    TakeGoods();
    ExpectOnBoth(13, 190);
}

struct Choosing {
    const char* button;
    bool endsBefore;  // and the next start asks
    // What the player has in the end, with the pack.
    int levels, gems;
};
// GoogleTest finds this by its name and uses it to print the parameter of a failed case.
void PrintTo(const Choosing& choosing, std::ostream* to) {
    *to << choosing.button << (choosing.endsBefore ? " at the next start" : "");
}

/// The second phone has shown the map all the time, while levels were won on the first one.
struct BuysOnTheOther : TwoPhones, testing::WithParamInterface<Choosing> {};
// Each row is the chosen kitchen plus 60 gems: the phone's 30 make 90, the server's 130 make 190,
// and the 5 from before the sign-in make 65.
INSTANTIATE_TEST_SUITE_P(, BuysOnTheOther,
                         testing::Values(Choosing{"localDataItemUI/btnChoose", false, 12, 90},
                                         Choosing{"localDataItemUI/btnChoose", true, 12, 90},
                                         Choosing{"serverDataItemUI/btnChoose", false, 13, 190},
                                         Choosing{"serverDataItemUI/btnChoose", true, 13, 190},
                                         Choosing{"btnNo", false, 3, 65}));  // logs out, to what the phone had before

TEST_P(BuysOnTheOther, AndHasItInTheSaveThatStays) {
    const auto& [button, endsBefore, levels, gems] = GetParam();
    TakeOnline();
    second->Play(6);
    // Takes over without the second phone knowing, so the purchase is made in a save that may have
    // to go.
    first->Push(R"({"res1_i": {"ch": "{\"lvl\":13,\"unlock\":1}"}, "cr_i": {"ch": "{\"pg\":130}"}})", true);
    Buy();
    second->PlayUntil(IsTakenOver);
    // The pack is paid for but held back until the player has chosen.
    EXPECT_EQ(Gems(), 30);
    second->Play(1);
    if (endsBefore) {
        // Ends the game with the notice unanswered. The next start goes straight to the choice, so
        // there is no btnYes to tap.
        second.reset();
        second.emplace(*this, "second", "second");
        second->PlayUntil([] { return IsOpen(UIConstants::UIChooseData); });
        second->Play(1);
    } else if (std::string_view(button) != "btnNo") {
        second->Tap("btnYes");
        second->Play(1);
    }
    second->Tap(button);
    TakeGoods();
    second->Play(8);
    EXPECT_EQ(Levels(), levels);
    EXPECT_EQ(Gems(), gems);
    // The store has nothing left to deliver, so the pack can't come a second time.
    EXPECT_EQ(services::StandInFiles::Read("purchases").Items().size(), 0u);
}

TEST_F(TwoPhones, WhatIsBoughtWithoutTheServerOutlivesThatSave) {
    BuyWithoutServer();
    // This save takes the place of the one that had the pack, so the goods are handed out again:
    // 130 + 60 = 190.
    TakeOnline();
    TakeGoods();
    ExpectOnBoth(13, 190);
    // A restart has to leave it at that, without another 60.
    second.reset();
    second.emplace(*this, "second", "second");
    second->UntilMap();
    ExpectOnBoth(13, 190);
}

TEST_F(TwoPhones, WhoHasPaidHearsOnceWhyItTakesSoLong) {
    const auto isTold = [] { return IsOpen(std::string(UIConstants::UIMsgBox) + "HeldUp"); };
    Serve(push, true);
    Buy();
    // Long enough for the notice to come if nothing stood in its way.
    second->Play(7);
    EXPECT_FALSE(isTold()) << "there is a question to answer";
    TakeOnline();
    second->Play(3);
    second->Enter(12);
    second->Play(7);
    EXPECT_FALSE(isTold()) << "the guests don't wait";
    // From here on the notice may come although a level is open.
    GameplayManager::Instance()->OnSync(false);
    second->PlayUntil(isTold);
    second->Play(1);
    second->Photos("purchase-held-up");
    second->Tap("btnYes");
    // The same wait again shows that the notice is not repeated by itself.
    second->Play(7);
    EXPECT_FALSE(isTold());
    // Asking for the pack while it is held up brings the notice at once but no second purchase:
    // the store keeps one entry, and the gems end at 30 + 60 = 90.
    Buy();
    EXPECT_TRUE(isTold());
    EXPECT_EQ(services::StandInFiles::Read("purchases").Items().size(), 1u);
    Serve(push);
    TakeGoods();
    EXPECT_FALSE(isTold());
    ExpectOnBoth(12, 90);
}

namespace {

/// Afterwards the player takes one of two saves.
struct Paid {
    // Whether the pack is bought with the player's account or on a new phone before the sign-in.
    bool isSignedIn;
    const char* button;
    bool logsOut;  // before the server hears of the choice, and somebody else plays on this phone
    int gems;
};

struct Packs : TwoPhones, testing::WithParamInterface<Paid> {
    // Gives a phone an account without the player's doing. The tests break it to keep the phone
    // without one.
    static constexpr const char* signInByDevice = "user_login_by_device_id";
    // Serves as device and as folder. BuyBeforeSignIn changes it, and StartAnew then stays with
    // the new phone.
    const char* phone = "second";

    void StartAnew() {
        second.reset();
        second.emplace(*this, phone, phone);
        second->UntilMap();
    }
    void BuyBeforeSignIn() {
        // Nothing answers, so the new phone starts without an account and the pack goes into a
        // save that no one else knows.
        for (const Operation& operation : Operation::All()) Serve(operation.name, true);
        phone = "third";
        StartAnew();
        Buy();
        TakeGoods();
        EXPECT_EQ(Gems(), 60);
        // Everything works again except the sign-in by device. The phone therefore gets no account
        // of its own before the player signs in.
        for (const Operation& operation : Operation::All()) Serve(operation.name, operation.name == signInByDevice);
        second->SignIn();
    }
    void LogOutAndIn() {
        // Remembered to tell the account in between from that of the one who has paid.
        const int player = DataLoginUtils::SyncUserId();
        APIServerManager::Instance()->LogOutNow();
        Serve(signInByDevice);
        Serve(push);
        // The id is 0 until the sign-in by device has brought the other account.
        second->PlayUntil([] { return DataLoginUtils::SyncUserId() != 0; });
        second->Play(10);
        EXPECT_NE(DataLoginUtils::SyncUserId(), player);
        // The pack stays with its buyer; the other account must not get its 60 gems.
        EXPECT_LT(Gems(), 60);
        second->SignIn();
        // Whether the question comes depends on what the two saves hold, and either is fine here.
        if (IsOpen(UIConstants::UIChooseData)) TakeOnline();
        EXPECT_EQ(DataLoginUtils::SyncUserId(), player);
    }
};

}  // namespace

// Without a sign-in the server has 30 gems, so the pack makes 90; after BuyWithoutServer it has
// 130, which makes 190. In the third row the choice of the phone's save doesn't reach the server
// before the logout, so the next sign-in meets the 30 again.
INSTANTIATE_TEST_SUITE_P(, Packs,
                         testing::Values(Paid{false, "serverDataItemUI/btnChoose", false, 90},
                                         Paid{false, "serverDataItemUI/btnChoose", true, 90},
                                         Paid{false, "localDataItemUI/btnChoose", true, 90},
                                         Paid{true, "serverDataItemUI/btnChoose", true, 190}));

TEST_P(Packs, BelongToWhoHasPaidWhicheverSaveStays) {
    const auto& [isSignedIn, button, logsOut, gems] = GetParam();
    isSignedIn ? BuyWithoutServer() : BuyBeforeSignIn();
    second->PlayUntil([] { return IsOpen(UIConstants::UIChooseData); });
    second->Play(1);
    // With a logout the choice must stay unheard, so the line is broken just before the tap.
    Serve(push, logsOut);
    second->Tap(button);
    second->Play(8);
    if (logsOut) LogOutAndIn();
    // The first round checks the running game and the second one a restart: the pack may neither
    // vanish nor come twice.
    for (int start = 0; start < 2; ++start) {
        second->Play(10);
        EXPECT_EQ(Gems(), gems);
        StartAnew();
    }
}

TEST_F(TwoPhones, ALetterIsClaimedForTheSaveThatStays) {
    TakeOnline();
    second->Play(6);
    first->Push(R"({"res1_i": {"ch": "{\"lvl\":13,\"unlock\":1}"}, "cr_i": {"ch": "{\"pg\":130}"}})", true);
    // The phone doesn't know yet that the other one has taken over, so the claim falls between two
    // saves.
    GiftClaims::Claim(Letter(), {});
    second->PlayUntil(IsTakenOver);
    second->Play(1);
    EXPECT_EQ(server.Asked("email_user_claim_gift"), 0u) << "the player may log out";
    second->Tap("btnYes");
    second->Play(1);
    TakeOnline();
    // 130 from the server's save and 10 from the letter.
    ExpectOnBoth(13, 140);
}

TEST_F(TwoPhones, AChoiceOutlivesTheGame) {
    // The server misses the choice, so it is still open when the game ends.
    Serve(push, true);
    TakeOnline();
    EXPECT_TRUE(APIServerManager::Instance()->MayTakeSave());
    second.reset();
    EXPECT_TRUE(BringFromFirst(14, 140));
    Serve(push);
    second.emplace(*this, "second", "second");
    // The wrong clock must not make this phone's save look newer than the 14 levels on the server.
    Clock::SetUtcNow(wrongTime);
    second->UntilMap();
    ExpectOnBoth(14, 140);
}

TEST_F(TwoPhones, AfterALostAnswerToTheChoiceTheNextSignInBringsOffersToo) {
    constexpr const char* offers = "event_popup_get";
    Serve(push, true);
    TakeOnline();
    second->Play(3);
    second.reset();
    // A whole start without the server, in which the unreported choice has to survive.
    for (const Operation& operation : Operation::All()) Serve(operation.name, true);
    second.emplace(*this, "second", "second");
    second->UntilMap();
    // All but the push work again. The sign-in has to get as far as the offers although the choice
    // still can't be reported.
    for (const Operation& operation : Operation::All()) Serve(operation.name, operation.name == push);
    // Earlier sign-ins have asked for offers too, so the wait is for one more than before.
    const std::size_t before = server.Asked(offers);
    second->PlayUntil([&] { return server.Asked(offers) > before; });
    Serve(push);
    second->Play(10);
    ExpectOnBoth(12, 30);
}

TEST_F(TwoPhones, TheQuestionAboutTheOtherOneOutlivesLaterNotices) {
    TakeOnline();
    second->Play(6);
    // Gives the phone something to send, so that it hears of the other one.
    DataManager::GetDataModel().currency.SetBooster(BOOST_TYPE::TEFLON, 31);
    first->Push(R"({"res1_i": {"ch": "{\"lvl\":13,\"unlock\":1}"}, "cr_i": {"ch": "{\"pg\":130}"}})", true);
    second->PlayUntil(IsTakenOver);
    Buy("Close");  // in the store's own window, which was open already
    second->Play(1);
    EXPECT_TRUE(IsOpen(UIConstants::UIMsgBox));
    second->Tap("btnYes");
    second->Play(1);
    TakeOnline();
    ExpectOnBoth(13, 130);
}

TEST_F(TwoPhones, WhoHasPlayedSinceTheChoiceIsAskedAgain) {
    Serve(push, true);
    TakeOnline();
    second->Play(6);
    DataCurrency& currency = DataManager::GetDataModel().currency;
    // Played on after the choice was made but before the server heard of it. Taking the server's
    // save without a question would lose this booster.
    currency.SetBooster(BOOST_TYPE::TEFLON, 31);
    EXPECT_TRUE(BringFromFirst(13, 130));
    Serve(push);
    second->PlayUntil(IsTakenOver);
    // Nothing has been replaced before the player answers.
    EXPECT_EQ(currency.GetBooster(BOOST_TYPE::TEFLON), 31);
    second->Play(1);
    second->Tap("btnYes");
    second->Play(1);
    second->Tap("localDataItemUI/btnChoose");
    // The phone's save wins over the 13 levels and 130 gems of the other phone, which ExpectOnBoth
    // checks on the server as well.
    ExpectOnBoth(12, 30);
    EXPECT_EQ(currency.GetBooster(BOOST_TYPE::TEFLON), 31);
}

namespace {

/// On a phone with 5 gems: each present brings 10 more.
struct Presents : Phones {
    std::optional<Start> phone;
    std::vector<GiftClaim> letters;

    Presents() {
        Begin();
        DataManager::GetDataModel().currency.SetGems(5);
        DataManager::Instance()->SetRestaurantLevels(1, 3);
        phone->Play(6);
        // Letters go to the account that is signed in, so they are written once the phone has one.
        for (int i = 0; i < 2; ++i) letters.push_back(Letter());
    }
    // Restarts the game on the same files. The old run has to end before the new one is made.
    void Begin() {
        phone.reset();
        phone.emplace(*this, "one", "one");
        phone->UntilMap();
        phone->Play(6);
    }
    void Claim(const GiftClaim& claim) {
        GiftClaims::Claim(claim, {});
        phone->Play(2);
    }
    static std::size_t Boxes() { return Scenes::FindAll<GameRewardController>().size(); }
    /// The one that has come by itself, while a lesson wants the player.
    void OpenBox() {
        phone->PlayUntil([] { return Boxes() == 1; });
        // Held to see later that the box is gone and not just hidden.
        const Ref<GameRewardController> box = Scenes::FindAll<GameRewardController>().front();
        phone->Play(2);
        // The lesson has the focus, and the box must still take the taps.
        EXPECT_TRUE(UIFocusHelper::Instance()->IsActiveFocus());
        phone->TapAt({0, -130});
        phone->Play(2);
        phone->Tap("UIGameReward/rectContent/btnClaim");
        phone->Play(1);
        EXPECT_FALSE(box);
    }
    void ExpectForGood(int gems) {
        EXPECT_EQ(Gems(), gems);
        // Two more starts, as a gift that was noted badly could come again or be missing at the
        // next one.
        for (int start = 0; start < 2; ++start) {
            Begin();
            EXPECT_EQ(Gems(), gems);
        }
        // The list of open claims is empty, so nothing is left to be repeated.
        EXPECT_EQ(Settings::GetString("gift_claims"), "[]") << "the server has a save with them";
    }
    static constexpr const char *claiming = "email_user_claim_gift", *push = "user_sync_data";
};

}  // namespace

TEST_F(Presents, ComeThoughTheAnswerGetsLost) {
    // The server marks both letters as claimed, and the phone gets nothing for them.
    LoseAnswers(claiming);
    for (const GiftClaim& letter : letters) Claim(letter);
    EXPECT_EQ(Gems(), 5);
    Serve(claiming);
    // Asking again brings the gift that the lost answer had held back, 5 + 10 = 15. A third time
    // adds nothing.
    Claim(letters[0]);
    EXPECT_EQ(Gems(), 15);
    Claim(letters[0]);
    EXPECT_EQ(Gems(), 15);
    // The second letter was not asked for again by hand. Its claim was kept and is repeated at the
    // start, which makes 25.
    Begin();
    ExpectForGood(25);
}

TEST_F(Presents, ComeThoughTheServerWasAway) {
    Serve(claiming, true);
    for (const GiftClaim& letter : letters) Claim(letter);
    // A start while the server is still away must keep the two claims without paying them out.
    Begin();
    EXPECT_EQ(Gems(), 5);
    Serve(claiming);
    Begin();
    // Nobody taps the letters again; their boxes come one after the other.
    for (int box = 0; box < 2; ++box) OpenBox();
    ExpectForGood(25);
}

TEST_F(Presents, ComeAgainWhenTheSaveGoesThatHadThem) {
    // The server knows of the claim but doesn't get the save that has the 10 gems.
    Serve(push, true);
    Claim(letters[0]);
    EXPECT_EQ(Gems(), 15);
    Serve(push);
    APIServerManager::Instance()->LogOutNow();
    // First comes the server's save with 5, then the gift is added to it anew.
    phone->PlayUntil([] { return Gems() == 5; });
    phone->PlayUntil([] { return Gems() == 15; });
    phone->Play(6);
    ExpectForGood(15);
}

TEST_F(Presents, StayClaimedOnTheirMap) {
    Claim(letters[0]);
    phone.reset();
    // Not done with Begin, because the network has to be gone before the map is reached.
    phone.emplace(*this, "one", "one");
    Reachability::Force(NetworkState::Offline);
    phone->UntilMap();
    UIUtils::CreateGiftBox({});  // keeps the notes waiting
    Reachability::Force(NetworkState::Verified);
    Claim(letters[1]);
    phone->PlayUntil([] { return Gems() == 25; });
    phone->Play(6);
    UIUtils::ClearAllGiftBox();
    phone->Play(1);
    // The letter was paid out above, so claiming it again has to leave the 25 as they are: 5 and
    // twice 10.
    Claim(letters[1]);
    ExpectForGood(25);
}

TEST_F(Presents, OfCodesAndPopupsComeToo) {
    const auto lollipops = [] { return DataManager::GetDataModel().currency.GetBooster(BOOST_TYPE::LOLLIPOP); };
    const int before = lollipops();
    // Somebody else has to sign in to have a code that this player can use.
    Phone friendly(rules, "friend");
    const std::string code = friendly.SignIn()["data"]["ref_code"].Text();
    // Both kinds of present are taken on the server, while the phone hears of neither.
    for (const char* operation : {"user_ref_claim", "event_popup_claim"}) LoseAnswers(operation);
    Claim({.source = GiftClaim::Source::FriendsCode, .code = code});
    Claim({.source = GiftClaim::Source::Popup,
           .id = 2,
           .code = "SECOND_BREAKFAST",
           .rewards = {{.type = REWARD_TYPE::GEM, .quantity = 10}}});
    EXPECT_EQ(Gems(), 5);
    for (const char* operation : {"user_ref_claim", "event_popup_claim"}) Serve(operation);
    Begin();
    for (int box = 0; box < 2; ++box) OpenBox();
    // The popup brings the 10 gems and the code a lollipop, so 5 become 15.
    ExpectForGood(15);
    EXPECT_EQ(lollipops(), before + 1);
}

TEST_F(Presents, ForTheFirstSignInComeOnce) {
    constexpr const char* signIn = "user_login_by_cloud_username";
    // The server signs the player in and the phone doesn't learn of it, so the present for it is
    // still due.
    LoseAnswers(signIn);
    phone->SignIn();
    EXPECT_EQ(Boxes(), 0u);
    DataManager::GetDataModel().currency.SetGems(6);
    Serve(signIn);
    // From now on the server doesn't get the save that tells of the opened box.
    Serve(push, true);
    phone.reset();
    phone.emplace(*this, "one", "one");
    // Used in place of UntilMap, which would clear the windows away.
    phone->PlayUntil([] { return Boxes() == 1; });
    EXPECT_TRUE(GameUtils::IsOnMap()) << "and not over the start";
    OpenBox();
    Begin();
    // The phone has to remember by itself that the present was given.
    EXPECT_EQ(Boxes(), 0u) << "the server doesn't know yet that it was given";
    Serve(push);
    Begin();
    EXPECT_EQ(Boxes(), 0u);
}

TEST_F(Phones, ALostOneTakesNothingWithIt) {
    int coins = 0;
    {
        Start phone(*this, "old", "old");
        phone.UntilMap();
        phone.WinLevel(1);
        phone.Tap("btnGreat");
        phone.UntilMap();
        phone.Enter(2);
        // Cooked by hand instead of with WinLevel, which would let 4 more seconds pass: the copy
        // is made in the frame in which the win window is first seen.
        Cook(phone, 0.5f).PlayLevel();
        while (!IsOpen(UIConstants::UIGameWin)) phone.Step();
        coins = Coins();
        Files::Copy(folder / "old", folder / "killed");  // its files as they are when it ends at that moment
    }
    {
        // The same device goes on with the copied files, so the win must have been saved before
        // its window appeared.
        Start phone(*this, "old", "killed");
        phone.UntilMap();
        EXPECT_EQ(Levels(), 2);
        EXPECT_EQ(Coins(), coins);
        // Time to hand the save in, since the next start depends on the server.
        phone.Play(10);
    }
    // The folder is empty, so levels and coins can come from the server alone, by the id of the
    // device.
    Start phone(*this, "old", "fresh");
    phone.UntilMap();
    phone.Photo("phones-new.png");
    EXPECT_EQ(Levels(), 2);
    EXPECT_EQ(Coins(), coins);
}

TEST_F(Phones, KeepTheGiftOfTheStoreThoughNobodyOpensItsBox) {
    {
        Start phone(*this, "one", "one");
        phone.UntilMap();
        DataManager::Instance()->SetRestaurantLevels(1, 12);
        DataManager::GetDataModel().currency.SetGems(5);
        // One possible reward makes the draw certain.
        GameConfigManager::Instance()->tableStoreCommon.dailyGiftRewards = {
            {{.type = REWARD_TYPE::GEM, .quantity = 10, .weight = 100}}};
        StoreGiftManager::IncreaseLevelWin();
        StoreGiftManager::IncreaseLevelWin();
        UIUtils::OpenStoreTab(1, STORE_TYPE::BUNDLE);
        phone.Play(1);
        phone.Tap("btnGift");
        phone.Play(2);
        // The gift has been tapped and its box is still closed. A start from this copy must have
        // the 10 gems on top of the 5.
        Files::Copy(folder / "one", folder / "killed");
    }
    Start phone(*this, "one", "killed");
    phone.UntilMap();
    EXPECT_EQ(Gems(), 15);
    EXPECT_FALSE(StoreGiftManager::HasReward()) << "it is taken";
}

TEST_F(Phones, AClockThatIsAheadMakesNoKitchenNewer) {
    {
        Start phone(*this, "first", "first");
        // Leaves a kitchen on the server, or the sign-in below would have nothing to choose from.
        Prepare(phone, 12, 30);
        phone.Play(6);
    }
    // The text also serves as device and folder, so both cases begin on a phone of their own.
    for (const std::string when : {"after the sign-in", "before the sign-in"}) {
        SCOPED_TRACE(when);
        std::optional<Start> phone;
        const auto start = [&](bool isServerThere) {
            for (const Operation& operation : Operation::All()) Serve(operation.name, !isServerThere);
            phone.reset();
            phone.emplace(*this, when, when);
            // Set anew for each start, so the whole run until the map goes by the wrong clock.
            Clock::SetUtcNow(wrongTime);
            phone->UntilMap();
        };
        start(when.starts_with("after"));
        DataManager::GetDataModel().currency.SetGems(5);
        phone->Play(4);
        // The phone has played without the server up to here and gets to it with this start.
        if (when.starts_with("before")) start(true);
        phone->SignIn();
        phone->PlayUntil([] { return IsOpen(UIConstants::UIChooseData); });
        // The save bears the server's day, the 7th, although the phone's clock says the 9th.
        EXPECT_TRUE(DataSyncUtils::GetLocalStorageData().lastTime.starts_with("2024/03/07"));
    }
}

TEST_F(Phones, WhoLogsOutFindsEverythingAgain) {
    Start phone(*this, "one", "one");
    phone.UntilMap();
    DataManager::Instance()->SetRestaurantLevels(1, 12);
    phone.SignIn();
    EXPECT_EQ(Scenes::FindAll<GameRewardController>().size(), 1u) << "no screen has asked for the sign-in";
    const int user = DataLoginUtils::SyncUserId();
    APIServerManager::Instance()->DoLogOut();
    // Accounts are numbered upwards, so a greater id is a new one that the phone got after the
    // logout.
    phone.PlayUntil([=] { return DataLoginUtils::SyncUserId() > user; });
    EXPECT_EQ(Levels(), 0);
    phone.UntilMap();
    phone.SignIn();
    phone.UntilMap();
    // The sign-in leads back to the old account, and its 12 levels come from the server.
    EXPECT_EQ(DataLoginUtils::SyncUserId(), user);
    EXPECT_EQ(Levels(), 12);
}

TEST_F(Phones, TwoOfOnePlayerTakeTurns) {
    {
        Start phone(*this, "first", "first");
        phone.UntilMap();
        DataManager::Instance()->SetRestaurantLevels(1, 12);
        DataManager::GetDataModel().currency.SetGems(30);
        phone.Play(4);
        phone.SignIn();
        phone.Play(6);
    }
    {
        Start phone(*this, "second", "second");
        phone.UntilMap();
        DataManager::Instance()->SetRestaurantLevels(1, 3);
        DataManager::GetDataModel().currency.SetGems(5);
        phone.Play(4);
        phone.SignIn();
        phone.Photos("phones-choice");
        ASSERT_TRUE(IsOpen(UIConstants::UIChooseData));
        phone.Tap("serverDataItemUI/btnChoose");
        phone.Play(6);
        EXPECT_EQ(Levels(), 12);
        EXPECT_EQ(DataManager::GetDataModel().currency.Gems(), 30);
    }
    {
        Start phone(*this, "first", "first");
        // The second phone has the save now, so the first one has to ask at its start although it
        // was first.
        phone.PlayUntil([] { return IsOpen(UIConstants::UIChooseData); });
        phone.Play(1);
        phone.Tap("localDataItemUI/btnChoose");
        phone.UntilMap();
        phone.Enter(12);
        // Meanwhile the other one goes on.
        rules.Change([](ServerState& state) { state.db.Do("UPDATE accounts SET writer = 'second'"); });
        // Sending this change shows the phone that it is no longer the one that writes.
        DataManager::GetDataModel().currency.SetGems(44);
        phone.Play(4);
        phone.Photos("phones-told");
        ASSERT_TRUE(IsTakenOver());
        EXPECT_EQ(levelState->IsPausedOrStoppedAllMotions, BOOL_EXTRA::TRUE);
        phone.Tap("btnYes");
        phone.Play(1);
        phone.Tap("localDataItemUI/btnChoose");
        phone.Play(4);
        // The level that stood still under the notice goes on after the choice.
        EXPECT_EQ(levelState->IsPausedOrStoppedAllMotions, BOOL_EXTRA::FALSE);
    }
    Start phone(*this, "second", "second");
    phone.PlayUntil([] { return IsOpen(UIConstants::UIChooseData); });
    phone.Play(1);
    phone.Tap("serverDataItemUI/btnChoose");
    phone.Play(4);
    // The 44 of the first phone, which kept its own save, have reached this one through the
    // server.
    EXPECT_EQ(DataManager::GetDataModel().currency.Gems(), 44);
}

namespace {

// The first and third are the single ones, and CountOnceForWhoEarnedThem waits for those two by
// index.
constexpr const char* scoreOperations[]{"event_user_send_score", "event_user_send_score_multi", "highscore_level_add",
                                        "highscore_level_add_multi"};

// One run brings 300 and one level 700, which make the 1000 that the tests expect.
void Earn() {
    APIEventManager::BeginRun();
    APIEventManager::HighScoreSend(1, 300);
    APIHighScoreManager::HighScoreSend({.resId = 1, .levelStage = 1, .levelId = 2, .coinEarn = 700});
}

/// What players have on the boards, as "account:coins ".
std::string Counted(Backend& rules) {
    // UNION ALL keeps rows that are equal, so two runs with the same score both count. Accounts
    // with a skill are left out. A player 7 with one Earn gives "7:1000 ", including the space at
    // the end.
    std::string all;
    rules.Change([&](ServerState& state) {
        for (const JsonValue& row : state.db.Rows(R"(
                 SELECT account, SUM(score) AS coins FROM (SELECT account, score FROM event_runs
                     UNION ALL SELECT account, score FROM level_scores) JOIN accounts ON accounts.id = account
                 WHERE skill IS NULL GROUP BY account)"))
            all += row["account"].Text() + ":" + row["coins"].Text() + " ";
    });
    return all;
}

struct BadLine {
    const char* name;
    bool isAnswerLost;  // otherwise the server never hears of it
    // Runs while the line is bad; after runs when it is mended.
    void (*meanwhile)(Phones& phones, std::optional<Start>& phone);
    void (*after)(Phones& phones, std::optional<Start>& phone);
};
void Wait(Phones& phones, std::optional<Start>& phone) {
    // 7000 steps of 0.01 seconds move the server's clock on by 70 seconds, while the phone plays
    // for 11.
    phone->Play(11);
    phones.asked += 7000;  // more than a minute
}
void End(Phones&, std::optional<Start>& phone) { phone.reset(); }
// Serves for the first start as well as for the one after End.
void Begin(Phones& phones, std::optional<Start>& phone) {
    phone.emplace(phones, "one", "one");
    phone->UntilMap();
}
void PlayOn(Phones&, std::optional<Start>& phone) { phone->Play(1); }
void LogOut(Phones&, std::optional<Start>&) { APIServerManager::Instance()->DoLogOut(); }
void LogOutAtOnce(Phones&, std::optional<Start>&) { APIServerManager::Instance()->LogOutNow(); }

struct Scores : Phones, testing::WithParamInterface<BadLine> {
    /// What is sent over it fails after a moment, in which the player goes on.
    void Spoil(const std::string& operation) {
        server.Handle(backendPath + ("/" + operation), [this](const TestServer::Request& request) {
            // If just the answer gets lost, the score is counted already, and sending it again
            // must not count it twice.
            if (GetParam().isAnswerLost) AnswerOperation(rules, request);
            // The delay leaves the request under way when the test goes on to meanwhile.
            return TestServer::Answer{.status = 502, .delay = 0.3};
        });
    }
};
// The cases differ in what has to carry the scores over the outage: the running game, its files,
// or the logout. With LogOut the line is mended first, so the scores can still go out; with
// LogOutAtOnce they have reached the server and just the answers are missing.
INSTANTIATE_TEST_SUITE_P(, Scores,
                         testing::Values(BadLine{"ForAMinute", true, Wait, PlayOn},
                                         BadLine{"UntilTheNextStart", false, End, Begin},
                                         BadLine{"WhoseAnswersGetLostUntilTheNextStart", true, End, Begin},
                                         BadLine{"UntilTheLogOut", false, PlayOn, LogOut},
                                         BadLine{"BeyondTheLogOut", true, LogOutAtOnce, PlayOn}),
                         [](const auto& line) { return line.param.name; });

}  // namespace

TEST_P(Scores, CountOnceForWhoEarnedThem) {
    std::optional<Start> phone;
    Begin(*this, phone);
    phone->SignIn();
    const int user = DataLoginUtils::SyncUserId();
    // Spoiled after the sign-in, so that the account is there and the scores have an owner.
    for (const char* operation : scoreOperations) Spoil(operation);
    Earn();
    // Both have reached the server before anything else happens; otherwise End or a logout could
    // come before the sending.
    phone->Await([this] { return server.Asked(scoreOperations[0]) == 1 && server.Asked(scoreOperations[2]) == 1; });
    GetParam().meanwhile(*this, phone);
    for (const char* operation : scoreOperations) Serve(operation);
    GetParam().after(*this, phone);
    phone->Play(12);
    // One entry with 1000 means that nothing was lost, doubled or given to another account.
    EXPECT_EQ(Counted(rules), std::to_string(user) + ":1000 ");
}

/// Where the scores go of who plays on the second phone.
TEST_F(TwoPhones, ScoresGoWithTheirKitchen) {
    Earn();
    second->Play(1);
    EXPECT_EQ(Counted(rules), "") << "nobody is signed in yet";
    // The scores were earned in this phone's kitchen and go with it to the account they share.
    second->Tap("localDataItemUI/btnChoose");
    second->Play(6);
    EXPECT_EQ(Counted(rules), std::to_string(first->user) + ":1000 ");
}

TEST_F(TwoPhones, ScoresOfThePlayerWhoTakesTheOtherKitchenCount) {
    TakeOnline();
    second->Play(6);
    // Nothing of the first Earn reaches the server before the other phone takes over.
    for (const char* operation : scoreOperations) Serve(operation, true);
    Earn();
    second->Play(1);
    first->Push(R"({"res1_i": {"ch": "{\"lvl\":13,\"unlock\":1}"}, "cr_i": {"ch": "{\"pg\":130}"}})", true);
    for (const char* operation : scoreOperations) Serve(operation);
    DataManager::GetDataModel().currency.SetGems(31);
    second->PlayUntil(IsTakenOver);
    second->Play(1);
    second->Tap("btnYes");
    second->Play(1);
    TakeOnline();
    second->Play(6);
    // The kitchen was exchanged, but the player is the same, so the scores are still theirs.
    EXPECT_EQ(Counted(rules), std::to_string(first->user) + ":1000 ");
    Earn();
    second->Play(1);
    // The new run adds its 300. The 700 of the level are no better than before and are not added
    // again.
    EXPECT_EQ(Counted(rules), std::to_string(first->user) + ":1300 ") << "another run that brings as much";
}
