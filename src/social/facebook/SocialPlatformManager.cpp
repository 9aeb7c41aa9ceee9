/*
 * Starts the network session once at creation and binds the friend list to it: a change among the
 * friends drops only that list, while a logout also resets the stored friend data and drops the
 * collected friends.
 */
#include "social/facebook/SocialPlatformManager.h"

#include "data/account/DataLoginUtils.h"
#include "framework/core/EventManager.h"
#include "social/facebook/FacebookManager.h"
#include "social/friends/FriendList.h"

ENGINE_COMPONENT(SocialPlatformManager);

void SocialPlatformManager::OnCreate() {
    SingletonPersistent::OnCreate();
    FacebookManager::Init();
    const auto forgetFriends = [] { FriendList::Instance().Clear(); };
    FacebookManager::WhenFriendsChange(this, forgetFriends);
    EventManager::onLogoutEvent->Add(this, [forgetFriends] {
        DataLoginUtils::SetFBFriendData("");
        DataLoginUtils::SetFetchFBFriendData(0);
        FacebookManager::Instance().ClearFriendDatas();
        forgetFriends();
    });
}
