/*
 * Signs in against the test server and records in heard the order in which SignIn calls its
 * callbacks. The stored login type picks the operation: 0 asks by device, 1 by cloud account. A
 * reply may first hand over the server's save or ask the player to choose; only then is the
 * account stored and onSignedIn called. After a failure Step starts the next attempt, at growing
 * intervals, so tests call Begin once and then step.
 */
#include "backend/account/SignIn.h"

#include "backend/account/AccountTest.h"
#include "backend/account/APILoginResult.h"
#include "framework/core/EventManager.h"
#include "framework/time/TimeUtils.h"

namespace {

constexpr const char* device = "user_login_by_device_id";
constexpr const char* cloud = "user_login_by_cloud_username";

struct SignInTest : AccountTest {
    SignIn signIn;
    std::string heard;
    std::function<void()> settle;

    SignInTest() {
        SetSyncDeviceId("phone");
        signIn.takeServersSave = [this](const APILoginResult& reply) {
            // Records the user id stored at this moment: "take 0" shows that the save is taken
            // before the account is stored.
            heard += "take " + std::to_string(SyncUserId()) + ";";
            return DataSyncUtils::SaveData(reply.allDatas);
        };
        signIn.askWhichSave = [this](const APILoginResult&, SignIn::Action onChosen) {
            heard += "choose;";
            // Kept instead of called, so that a test decides when the player has chosen.
            settle = std::move(onChosen);
        };
        signIn.onSignedIn = [this](const APILoginResult& reply, bool isCloud) {
            heard += (isCloud ? "cloud " : "device ") + std::to_string(reply.userId) + ";";
        };
        // A null reply stands for a failed sign-in. "event;" is in no expected record, so raising
        // the event on success as well would break these tests.
        EventManager::onAfterLoginEvent->Add(
            &signIn, [this](const APILoginResult* reply, bool) { heard += reply ? "event;" : "failed;"; });
    }
    void Answer(const char* operation, const std::string& data, int status = 0) {
        AccountTest::Answer(operation,
                            {.body = R"({"status": )" + std::to_string(status) + R"(, "data": )" + data + "}"});
    }
    /// Until the next attempt. Says after how many seconds it comes.
    double NextAttempt() {
        // Unlike Begin, this keeps what has been heard and starts nothing itself: the attempt has
        // to come from Step.
        const double waited = Until([this] { signIn.Step(); }, [this] { return signIn.IsBusy(); });
        app.Await([this] { return !signIn.IsBusy(); });
        return waited;
    }
    void Begin() {
        heard.clear();
        signIn.Begin();
        app.Await([this] { return !signIn.IsBusy(); });
    }
};

}  // namespace

TEST_F(SignInTest, ANewPlayerGetsAnAccountForTheDevice) {
    Answer(device, R"({"user_id": 7, "fullname": "Chef 7", "need_force_push": 1, "need_pull": 1, "avatar_id": 3,
                       "ref_code": "SOUP", "server_time": "2024/03/08 10:00:00"})");
    Begin();
    EXPECT_TRUE(LastForm().starts_with("device_id=phone&username=phone&user_id=0&client_info="));
    // need_pull is set too, but need_force_push wins: no save is taken, and the player's own
    // becomes due as a whole.
    EXPECT_EQ(heard, "device 7;");
    EXPECT_EQ(SyncUserId(), 7);
    EXPECT_EQ(SyncLoginType(), 0);
    EXPECT_EQ(SyncFullName(), "Chef 7");
    EXPECT_EQ(ReferralCode(), "SOUP");
    EXPECT_EQ(save.social.avatarId(), 3);
    EXPECT_EQ(SyncAllDatas(), 1);
    EXPECT_EQ(TimeUtils::StableServerTime().Day(), 8);

    // A time that can't be read leaves the clock as the reply before had set it.
    Answer(device, R"({"user_id": 7, "server_time": "soon"})");
    Begin();
    EXPECT_EQ(TimeUtils::StableServerTime().Day(), 8);
}

TEST_F(SignInTest, TheServersSaveComesBeforeTheAccount) {
    save.currency.SetGems(10);
    Answer(device,
           R"({"user_id": 7, "ref_code": "SOUP", "need_pull": 1, "all_data": "{\"cr_i\":\"{\\\"pg\\\":3}\"}"})");
    Begin();
    EXPECT_EQ(heard, "take 0;device 7;");
    // The reply's "pg" is the number of gems, so 10 becomes 3. The referral code from the same
    // reply has to survive the taking of the save.
    EXPECT_EQ(save.currency.Gems(), 3);
    EXPECT_EQ(ReferralCode(), "SOUP");
    app.TakeErrors();
}

TEST_F(SignInTest, WithoutAGoodSaveNothingIsStoredAndItIsTriedAgain) {
    // In turn: a save that breaks off, an empty one, a list instead of an object, a choice without
    // a save, and no user id.
    const char* replies[] = {
        R"({"user_id": 7, "need_pull": 1, "all_data": "{\"cr_i\":\"{\\\"pg\\\":3}\", \"res1"})",
        R"({"user_id": 7, "need_pull": 1, "all_data": ""})",
        R"({"user_id": 7, "show_choice_popup": 1, "all_data": "[]"})",
        R"({"user_id": 7, "show_choice_popup": 1})",
        R"({"need_force_push": 1})",
    };
    save.currency.SetGems(10);
    for (const char* reply : replies) {
        SCOPED_TRACE(reply);
        Answer(device, reply);
        Begin();
        // The replies are refused before takeServersSave or askWhichSave is called, so not even a
        // "take" is recorded.
        EXPECT_EQ(heard, "");
        EXPECT_EQ(SyncUserId(), 0);
        EXPECT_EQ(SyncAllDatas(), 0);
        EXPECT_EQ(save.currency.Gems(), 10);
        app.TakeErrors();
    }
    Answer(device, R"({"user_id": 7})");
    // No Begin here: the attempt follows by itself from the last bad reply.
    NextAttempt();
    EXPECT_EQ(heard, "device 7;");
}

TEST_F(SignInTest, ThePlayerChoosesBeforeTheAccountIsStored) {
    Answer(device, R"({"user_id": 7, "show_choice_popup": 1, "all_data": "{\"cr_i\":\"{}\"}"})");
    Begin();
    EXPECT_EQ(heard, "choose;");
    EXPECT_EQ(SyncUserId(), 0);
    settle();
    EXPECT_EQ(SyncUserId(), 7);
}

TEST_F(SignInTest, UnansweredAttemptsAreRepeatedAtGrowingIntervals) {
    AccountTest::Answer(device, {.status = 500});
    Begin();
    for (const double wait : {5, 7, 10, 14, 14}) EXPECT_NEAR(NextAttempt(), wait, 0.1);
    Answer(device, "{}", 1);  // an answer, though a bad one
    // This attempt gets the bad answer, which still ends the series of waits: the next one is 5
    // seconds again instead of 14.
    NextAttempt();
    EXPECT_NEAR(NextAttempt(), 5, 0.1);
    signIn.Cancel();
    const std::size_t asked = Asked();
    for (int frame = 0; frame < 1200; ++frame) {
        app.Step();
        signIn.Step();
    }
    EXPECT_EQ(Asked(), asked);
}

TEST_F(SignInTest, ARefusedDeviceGetsANewId) {
    SetSyncUserId(9);
    Answer(device, R"({"need_create_new_device": 1})", 1);
    signIn.Begin();
    // The second request comes without a call to Step, so a refused device asks again at once.
    app.Await([this] { return Asked() == 2 && !signIn.IsBusy(); });
    EXPECT_NE(SyncDeviceId(), "phone");
    // Only the last 36 characters are looked for, as the form may write those before them in
    // encoded form.
    const std::string number = SyncDeviceId().substr(SyncDeviceId().size() - 36);
    EXPECT_NE(LastForm().find(number), std::string::npos);
}

TEST_F(SignInTest, ASocialAccountSignsInWithItsProof) {
    SetSyncLoginType(1);
    SetSyncUserId(9);
    save.social.SetfbId("1000");
    save.social.SetfbName("Pat");
    save.social.SetfbToken("proof");
    Answer(cloud, R"({"relogin_cloud_as_new": 1})", 1);
    signIn.Begin();
    // The second request is all that is awaited, because the server would give the same refusal to
    // that one too. It carries user_id=0 although 9 was stored.
    app.Await([this] { return Asked() == 2; });
    EXPECT_TRUE(LastForm().starts_with(
        "device_id=phone&login_type=1&username=1000&fullname=Pat&token=proof&avatar_url=&user_id=0&client_info="));

    Answer(cloud, R"({"user_id": 8, "is_first_login_cloud": 1, "avatar_id": 5})");
    Begin();
    EXPECT_EQ(heard, "cloud 8;");
    EXPECT_EQ(SyncLoginType(), 1);
    // At the first cloud sign-in the avatar 5 from the reply isn't taken over.
    EXPECT_EQ(save.social.avatarId(), -1);

    AccountTest::Answer(cloud, {.status = 500});
    Begin();
    // A failed cloud sign-in is announced through the event, whereas the bad replies to a device
    // above leave the record empty.
    EXPECT_EQ(heard, "failed;");
}

TEST_F(SignInTest, ALateReplyDoesntChangeTheAccount) {
    // The delay lets the cloud reply overtake this one, which then finds another sign-in begun and
    // is dropped.
    AccountTest::Answer(device, {.body = R"({"status": 0, "data": {"user_id": 7}})", .delay = 0.1});
    Answer(cloud, R"({"user_id": 8})");
    signIn.Begin();
    SetSyncLoginType(1);
    signIn.Begin();
    app.Await([this] { return Asked() == 2 && !signIn.IsBusy(); });
    EXPECT_EQ(heard, "cloud 8;");
    EXPECT_EQ(SyncUserId(), 8);

    heard.clear();
    SetSyncLoginType(0);
    signIn.Begin();
    // Here no second Begin follows. The change of login type alone makes the reply on its way
    // outdated, so the user stays 8.
    SetSyncLoginType(1);
    app.Await([this] { return !signIn.IsBusy(); });
    EXPECT_EQ(heard, "");
    EXPECT_EQ(SyncUserId(), 8);
}
