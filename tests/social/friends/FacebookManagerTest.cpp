/*
 * Signs in through the scripted dialog and asks twice for the friends: both callers must be told,
 * and the count must cover both pages.
 */
#include "social/facebook/FacebookManager.h"

#include "services/StandInDialog.h"
#include "support/GameApp.h"

TEST(FacebookManagerTest, CollectsTheFriendsOnceForAllWhoAsk) {
    GameApp app;
    FacebookManager::Init();
    services::StandInDialog::Script({"Sign in"});
    FacebookManager::OnSignIn([](const services::SocialReply&) {});
    app.Run(1);
    int told = 0;
    for (int i = 0; i < 2; ++i) FacebookManager::Instance().GetAllFBFriend([&] { ++told; });
    app.Run(2);
    EXPECT_EQ(told, 2);
    EXPECT_EQ(FacebookManager::GetFBFriendCount(), 30) << "of two pages";
}
