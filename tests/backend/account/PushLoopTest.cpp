/*
 * Drives a PushLoop step by step against the test server and checks when a push leaves, which form
 * it carries and how the answer changes the stored sync state. A test makes a change or sets a
 * sync flag, starts the loop, lets Push or Run step it, then looks at the server's requests and
 * the callbacks recorded in heard. The journal of changes and the sync flags lie outside the loop,
 * in DataSyncUtils and DataLoginUtils, so the fixture sets them before the loop runs. The last
 * test needs no loop: it starts three programs on one data folder.
 */
#include "backend/account/PushLoop.h"

#include <latch>

#include "backend/account/AccountTest.h"
#include "backend/account/ServerSave.h"
#include "framework/core/InternetManager.h"
#include "support/FullDisk.h"

namespace {

constexpr const char* accepted = R"({"status": 0, "data": {"last_time_sync": "noon"}})";

struct PushLoopTest : AccountTest {
    PushLoop loop;
    std::string heard;

    PushLoopTest() {
        SetSyncUserId(7);
        SetSyncLoginType(0);
        loop.onOtherDevice = [this](const ServerSave& theirs) { heard += "other device " + theirs.allDatas; };
        loop.onSignedOut = [this] { heard += "signed out"; };
        Answer({.body = accepted});
        // Tests begin with an empty journal; a change left in it would cause pushes that a test
        // hasn't asked for.
        DataSyncUtils::ClearSyncDatas();
    }
    // Hides the base's Answer with two arguments, which is why that one is called by its qualified
    // name.
    void Answer(const TestServer::Answer& answer) { AccountTest::Answer("user_sync_data", answer); }

    // Until throws after more than 60 seconds, so this is the longest stretch that can be asked
    // for.
    void Run(double seconds) {
        const double end = Clock::Real() + seconds;
        Until([this] { loop.Step(); }, [end] { return Clock::Real() >= end; });
    }
    /// Until a push has been answered. Says after how many seconds it left.
    double Push() {
        // The time is taken when the loop becomes busy, so the server's delay isn't part of it.
        // Step runs before the first check, so a push that is due at once gives about 0.
        const double waited = Until([this] { loop.Step(); }, [this] { return loop.IsBusy(); });
        app.Await([this] { return !loop.IsBusy(); });
        return waited;
    }
    /// What the last push carried.
    std::string Carried() const {
        // The force mark is looked for first, since a forced push counts as whole whatever else it
        // carries. "changes" only means that neither mark was found.
        const std::string form = LastForm();
        if (form.find("is_force_update=1") != form.npos) return "all, forced";
        return form.find("common_i") != form.npos ? "all" : "changes";
    }
};

}  // namespace

TEST_F(PushLoopTest, ChangesLeaveWithinSeconds) {
    loop.Start();
    // Ten quiet seconds show that an empty journal causes no request, so the one counted at the
    // end comes from the gems.
    Run(10);
    EXPECT_EQ(Asked(), 0u);
    save.currency.SetGems(3);
    EXPECT_LE(Push(), 3.1);
    EXPECT_EQ(Carried(), "changes");
    EXPECT_EQ(SyncLastTime(), "noon");
    Run(10);
    EXPECT_EQ(Asked(), 1u);
}

TEST_F(PushLoopTest, AfterAFailureTheWholeSaveFollowsAtTheNextTick) {
    // Three kinds of failure: an HTTP error, a 200 whose body isn't JSON, and a well-formed
    // refusal.
    const TestServer::Answer failures[] = {{.status = 500, .body = "oops"},
                                           {.body = "<html>Welcome to our hotel</html>"},
                                           {.body = R"({"status": 1, "msg": "not_understood", "data": {}})"}};
    loop.Start();
    for (const auto& failure : failures) {
        SCOPED_TRACE(failure.body);
        Answer(failure);
        save.currency.SetGems(save.currency.Gems() + 1);
        Push();
        // Each round ends by pushing until nothing is left to sync; otherwise a whole save could
        // still be due here.
        EXPECT_EQ(Carried(), "changes");
        Answer({.body = accepted});
        EXPECT_LE(Push(), 3.1);
        EXPECT_EQ(Carried(), "all");
        while (DataSyncUtils::IsNeedSync()) Push();
        app.TakeErrors();
    }
}

TEST_F(PushLoopTest, UnansweredPushesAreTriedAgainAtGrowingIntervals) {
    const auto internet = GameApp::Add<InternetManager>();
    Reachability::Force(NetworkState::Verified);
    Answer({.status = 502});
    save.currency.SetGems(3);
    loop.Start();
    Push();
    // The waits grow up to 14 seconds and stay there. Each is measured from the answer to the push
    // before, because Push returns only after that.
    for (const double wait : {5, 7, 10, 14, 14}) EXPECT_NEAR(Push(), wait, 0.1);
    Reachability::Force(NetworkState::Offline);
    const std::size_t asked = Asked();
    // 60 seconds are more than four of the longest waits, so a loop that went on trying while
    // offline would be noticed.
    Run(60);
    EXPECT_EQ(Asked(), asked);
    Reachability::Force(NetworkState::Verified);
    Answer({.body = accepted});
    EXPECT_LE(Push(), 14.1);
    EXPECT_EQ(Carried(), "all");
    // An accepted push ends the long waits: the next change leaves within about 3 seconds again,
    // not 14.
    save.currency.SetGems(4);
    EXPECT_LE(Push(), 3.1);
}

TEST_F(PushLoopTest, AStopEndsTheIntervals) {
    Answer({.status = 502});
    save.currency.SetGems(3);
    loop.Start();
    Push();
    Push();
    loop.Stop();
    const std::size_t asked = Asked();
    Run(30);
    EXPECT_EQ(Asked(), asked);
    loop.Start();
    // A new start sends what is still due at once, and the wait after it is the first of the
    // series, 5 seconds, although two pushes had failed before the stop.
    EXPECT_LE(Push(), 0.1);
    EXPECT_NEAR(Push(), 5, 0.1);
}

TEST_F(PushLoopTest, OnePushIsOnTheWayAtATime) {
    // The answer is held back during Run(10), so the timeout has to be longer than that, or the
    // push would end without it.
    APIConstants::DEFAULT_TIME_OUT = 60;
    // Holds the answer until count_down. A latch at zero stays open, so the handler answers the
    // second push without waiting.
    std::latch isLate(1);
    server.Handle("/apix/user_sync_data", [&isLate](const TestServer::Request&) {
        isLate.wait();
        return TestServer::Answer{.body = accepted};
    });
    SetSyncAllDatas(1);
    loop.Start();
    // The whole save is due, so this step already sends. The gems then change while that push is
    // on its way, and ten seconds give a second one time to leave if the loop allowed it.
    loop.Step();
    save.currency.SetGems(3);
    Run(10);
    SetSyncForceLastDeviceId(1);
    isLate.count_down();
    app.Await([this] { return !loop.IsBusy(); });
    EXPECT_EQ(Asked(), 1u);
    // The answer settles only what its push carried: the mark for the whole save is cleared, the
    // later one for forcing isn't.
    EXPECT_EQ(SyncAllDatas(), 0);
    EXPECT_EQ(SyncForceLastDeviceId(), 1) << "it was set after the push had left";
    Push();
    EXPECT_EQ(Carried(), "all, forced");
    EXPECT_NE(LastForm().find("basic_info="), std::string::npos);
}

TEST_F(PushLoopTest, AnAnswerAfterTheStopOnlyCountsAsAFailure) {
    for (const int status : {200, 500}) {
        SetSyncAllDatas(0);
        SetSyncForceLastDeviceId(1);
        // The delay keeps the answer back until Stop has been called.
        Answer({.status = status, .body = accepted, .delay = 0.05});
        loop.Start();
        loop.Step();
        loop.Stop();
        app.Await([this] { return !loop.IsBusy(); });
        EXPECT_EQ(SyncForceLastDeviceId(), 1);
        // Neither answer stores a sync time or clears the force mark. Only the failed one makes
        // the whole save due.
        EXPECT_EQ(SyncAllDatas(), status == 200 ? 0 : 1);
        EXPECT_EQ(SyncLastTime(), "");
        EXPECT_FALSE(loop.IsRunning());
    }
}

TEST_F(PushLoopTest, TheServerCanRefuseTheDevice) {
    const struct {
        const char* data;
        const char* heard;
    } cases[] = {
        {R"({"show_choice_popup": 1, "all_data": "{\"cr_i\":\"{}\"}"})", R"(other device {"cr_i":"{}"})"},
        {R"({"need_relogin": 1})", "signed out"},
        // There is nothing to choose, so it is tried again.
        {R"({"show_choice_popup": 1, "all_data": "{\"cr_i\":"})", ""},
        {R"({"show_choice_popup": 1})", ""},
    };
    // all_data is JSON text within JSON. In the third case it breaks off after the key and in the
    // fourth it is absent, so neither callback is called.
    for (const auto& [data, expected] : cases) {
        SCOPED_TRACE(data);
        heard.clear();
        Answer({.body = R"({"status": 1, "data": )" + std::string(data) + "}"});
        save.currency.SetGems(save.currency.Gems() + 1);
        loop.Start();
        Push();
        EXPECT_EQ(heard, expected);
        // The loop stops itself when it hands the matter to a callback, and otherwise runs on to
        // try again.
        EXPECT_EQ(loop.IsRunning(), heard.empty());
        EXPECT_EQ(SyncAllDatas(), 1);
        loop.Stop();
        app.TakeErrors();
    }
}

TEST_F(PushLoopTest, AServerThatTakesTheSignInButNoPushIsntAskedWithoutEnd) {
    loop.onSignedOut = [this] {
        heard += '.';
        loop.Start();
    };
    Answer({.body = R"({"status": 1, "data": {"need_relogin": 1}})"});
    SetSyncAllDatas(1);
    loop.Start();
    Push();
    EXPECT_LE(Push(), 0.1) << "after the first sign-in";
    for (const double wait : {5, 7, 10, 14, 14}) EXPECT_NEAR(Push(), wait, 0.1);
    // Seven pushes were refused, but the callback ran six times: at once after the first refusal,
    // then only when each wait was over, so the seventh is still to come. It comes before the
    // accepted push and makes seven; the refusal after that is told at once and makes eight.
    EXPECT_EQ(heard.size(), 6u);
    Answer({.body = accepted});
    Push();
    Answer({.body = R"({"status": 1, "data": {"need_relogin": 1}})"});
    save.currency.SetGems(4);
    Push();
    EXPECT_EQ(heard.size(), 8u) << "at once again";
}

TEST_F(PushLoopTest, WhatCantBeWrittenStaysInTheJournal) {
    // The function that gives the value throws, so no push can be built: the step leaves the loop
    // idle and the change still waiting.
    DataSyncUtils::AddChangedKey("cr_i", "pg", []() -> JsonValue { throw Error("broken"); });
    loop.Start();
    loop.Step();
    EXPECT_FALSE(loop.IsBusy());
    EXPECT_TRUE(DataSyncUtils::IsNeedSync());
    EXPECT_EQ(app.TakeErrors().size(), 2u);
    Push();
    EXPECT_EQ(Carried(), "all");
}

TEST_F(PushLoopTest, WhatTheEndOfTheProgramCouldTakeStaysHere) {
    loop.Start();
    {
        const FullDisk full;
        save.currency.SetGems(3);
        // Seven seconds cover two ticks of 3 seconds, yet nothing leaves while the disk is full.
        // SendRest then calls back before it returns, as no frame passes before heard is checked.
        Run(7);
        EXPECT_EQ(Asked(), 0u);
        loop.SendRest([this](bool hasArrived) { heard = hasArrived ? "all" : "not all"; });
        EXPECT_EQ(heard, "not all");
    }
    app.TakeErrors();
    Push();
    EXPECT_EQ(Carried(), "all");
}

TEST_F(PushLoopTest, TheRestCanBeSentAtOnce) {
    std::string arrived;
    const auto send = [&] {
        loop.SendRest([&](bool all) { arrived += all ? "all " : "not all "; });
        app.Await([&] { return !arrived.empty(); });
        // Emptying the record makes the next call wait for its own callback instead of finding the
        // old one.
        return std::exchange(arrived, "");
    };
    // With nothing to send, the callback reports success without a request.
    EXPECT_EQ(send(), "all ");
    EXPECT_EQ(Asked(), 0u);
    save.currency.SetGems(3);
    SetSyncAllDatas(1);
    EXPECT_EQ(send(), "all ");
    EXPECT_FALSE(DataSyncUtils::IsNeedSync());
    Answer({.status = 500});
    save.currency.SetGems(4);
    EXPECT_EQ(send(), "not all ");
    EXPECT_FALSE(loop.IsRunning());
}

TEST(UnsentChanges, AreSentByTheNextRun) {
    TestFolder folder;
    const auto start = [&](const auto& play) {
        AppConfig config = TestApp::DefaultConfig();
        config.data = folder / "data";
        TestApp app(config);
        // Turns the mark that an earlier run left into a whole save that is due, which the second
        // start sees as 1.
        DataSyncUtils::TakeUpUnsent();
        play();
    };
    start([] { DataManagerBase("cr").SetInt("pg", 10); });
    start([] {
        EXPECT_EQ(SyncAllDatas(), 1);
        // Both marks are cleared, as no push does it here; the third start shows that nothing is
        // taken up twice.
        SetSyncAllDatas(0);
        DataSyncUtils::SetHasUnsent(false);
    });
    start([] { EXPECT_EQ(SyncAllDatas(), 0); });
}
