/*
 * Checks invitations, sharing and the collecting of friends. Most tests use TestNetwork, whose
 * fields decide how the social network behaves and record what was sent to it; one signs in
 * through the scripted dialog instead. The app has to exist before the manager is used.
 */
#include "social/facebook/FacebookManager.h"

#include "data/config/GameConfigManager.h"
#include "services/StandInDialog.h"
#include "social/TestNetwork.h"
#include "support/GameApp.h"

TEST(FacebookManager, InvitesAllFriendsOnceThePlayerIsSignedIn) {
    GameApp app;
    TestNetwork& network = TestNetwork::Use();
    network.friends = {"1", "2"};
    network.isSignedIn = network.agrees = false;
    FacebookManager::Invite();
    // The refused sign-in must leave nothing behind, so the second call sends exactly one
    // invitation.
    EXPECT_TRUE(network.sent.empty()) << "the player doesn't want to sign in";
    network.agrees = true;
    FacebookManager::Invite();
    ASSERT_EQ(network.sent.size(), 1u);
    EXPECT_EQ(network.sent[0].to, network.friends);
    EXPECT_EQ(network.sent[0].data, "") << "it is no request of the game";
}

TEST(FacebookManager, SharesWhereTheGameCanBeHad) {
    GameApp app;
    TestNetwork& network = TestNetwork::Use();
    GameConfigManager::Instance()->LoadLocalCfg();
    bool isShared = false;
    FacebookManager::ShareLink([&](const services::SocialReply& reply) { isShared = !reply.cancelled; });
    ASSERT_EQ(network.shared.size(), 1u);
    EXPECT_TRUE(isShared);
    EXPECT_TRUE(network.shared[0].address.starts_with("http")) << network.shared[0].address;
}

TEST(FacebookManager, CollectsTheFriendsOnceForAllWhoAsk) {
    GameApp app;
    FacebookManager::Init();
    services::StandInDialog::Script({"Sign in"});
    FacebookManager::OnSignIn([](const services::SocialReply&) {});
    app.Run(1);
    int told = 0;
    // The second caller asks while the first collection may still be running; both must be told.
    for (int i = 0; i < 2; ++i) FacebookManager::Instance().GetAllFBFriend([&] { ++told; });
    app.Run(2);
    EXPECT_EQ(told, 2);
    EXPECT_EQ(FacebookManager::GetFBFriendCount(), 30) << "of two pages";
}

TEST(FacebookManager, FriendsWhoseListGotLostAreNotTakenForNone) {
    GameApp app;
    TestNetwork& network = TestNetwork::Use();
    network.friends = {"1", "2"};
    int told = 0;
    const auto ask = [&] { FacebookManager::Instance().GetAllFBFriend([&] { ++told; }); };
    network.losesFriends = true;
    ask();
    // A lost list calls nobody back, so it can't pass for an empty one. The next call must ask
    // again and report both friends.
    EXPECT_EQ(told, 0);
    network.losesFriends = false;
    ask();
    EXPECT_EQ(told, 1);
    EXPECT_EQ(FacebookManager::GetFBFriendCount(), 2);
}
