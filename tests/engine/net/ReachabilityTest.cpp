/*
 * Runs the reachability check against a local test server and compares the states it reaches with
 * those it announces. The fixture's constructor subscribes to the change event before a test asks,
 * so `changes` holds the whole course from the first Pending on. Answers come over real sockets,
 * hence Await for results and Run for spans of time.
 */
#include "net/Reachability.h"

#include <gtest/gtest.h>

#include "support/TestApp.h"
#include "support/TestServer.h"

using namespace engine;

namespace {

struct ReachabilityTest : testing::Test {
    TestServer server;
    TestApp app;
    std::vector<NetworkState> changes;

    ReachabilityTest() {
        Reachability::Changed->Add([this](NetworkState state) { changes.push_back(state); });
    }
};

}  // namespace

TEST_F(ReachabilityTest, AsksEveryTenSecondsAndTellsChanges) {
    app.Run(1);
    EXPECT_EQ(Reachability::State(), NetworkState::Error);

    server.On("/here", {.status = 204});
    Reachability::Ask(server.Url("/here"));
    EXPECT_EQ(Reachability::State(), NetworkState::Pending);
    app.Await([] { return Reachability::State() == NetworkState::Verified; });

    // Nine seconds bring no second request, which leaves time to exchange the answer before the
    // tenth.
    app.Run(9);
    EXPECT_EQ(server.Requests().size(), 1u);
    server.On("/here", {.body = "<html>Sign in"});
    app.Run(1);
    app.Await([] { return Reachability::State() == NetworkState::Mismatch; });
    EXPECT_EQ(server.Requests().size(), 2u);

    // Nothing is expected to answer at port 1, and what that counts as depends on whether the
    // machine running the test has a network.
    const NetworkState silent = Reachability::HasNetwork() ? NetworkState::Error : NetworkState::Offline;
    Reachability::Ask("http://127.0.0.1:1/");
    app.Await([&] { return Reachability::State() == silent; });
    EXPECT_EQ(changes, (std::vector{NetworkState::Pending, NetworkState::Verified, NetworkState::Mismatch,
                                    NetworkState::Pending, silent}));
}

TEST_F(ReachabilityTest, AForcedStateReplacesWhatIsFoundOut) {
    server.On("/here", {.status = 204});
    Reachability::Ask(server.Url("/here"));
    app.Step();
    Reachability::Force(NetworkState::Offline);
    EXPECT_FALSE(Reachability::HasNetwork());
    // Thirty seconds would be enough for three more questions, yet the forced state holds and
    // `changes` gains nothing from them.
    app.Run(30);
    EXPECT_EQ(Reachability::State(), NetworkState::Offline);
    Reachability::Force(NetworkState::Verified);
    EXPECT_TRUE(Reachability::HasNetwork());
    EXPECT_EQ(changes, (std::vector{NetworkState::Pending, NetworkState::Offline, NetworkState::Verified}));
}
