#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "engine/scene/Singleton.h"
#include "services/SocialSignIn.h"
#include "social/facebook/FBAppRequestData.h"

struct FBFriendData {
    std::string id, name;

    void Fields(auto& f) { f("id", id)("name", name); }
};

/// The player's account at the social network: session, profile and friends.
class FacebookManager final : public SingletonTiny<FacebookManager> {
public:
    using Action = std::function<void()>;

    /// Where the network's pictures are.
    inline static Static<std::string> GraphUrl;
    static std::string ProfilePictureUrl(const std::string& id);

    /// To be called when the game starts.
    static void Init();
    static bool IsLoggedIn();
    /// Whether the player's account in the game is that of the network; the session there may have ended.
    static bool IsConnected();
    static std::string AccessToken();
    static void OnSignIn(services::SocialDone done);
    static void OnSignOut();
    /// The profile, as {"id", "name"}, or an error text.
    static void OnGetFBInfo(std::function<void(const JsonValue& profile, const std::string& error)> done);

    /// Collects the friends, and calls back once; who comes while it is under way joins.
    void GetAllFBFriend(Action done);
    /// Also drops what is being collected, with those who wait for it.
    void ClearFriendDatas();
    /// The backend knows the friends now, and can tell who of them plays.
    inline static Static<Event<>> onFriendsSent;
    /// Calls `reload` whenever what a screen has asked about friends is out of date: after a sign-in, after the choice
    /// between two saves, and when the backend has heard of the friends.
    static void WhenFriendsChange(Component* screen, const Action& reload);

    /// After the last collection, also that of an earlier run.
    static int GetFBFriendCount();
    /// After a sign-in they are still to be collected.
    static bool AreFriendsKnown();
    /// Their ids as a list; empty without friends.
    std::string FBFriendListToJson() const;

    // Requests, which friends send each other
    using Requests = std::vector<FBAppRequestData>;
    /// All that wait for the player; none when they can't be read.
    static void GetAppRequestsData(std::function<void(const std::optional<Requests>&)> done);
    /// Those of a type that are addressed to the player.
    static Requests ForMe(const Requests& all, std::string_view type);
    static void HasAskHeartRequest(std::function<void(bool)> done);
    static void HasSendHeartRequest(std::function<void(bool)> done);
    /// `done` hears whether it is gone.
    static void DeleteAppRequest(const std::string& id, std::function<void(bool)> done = {});
    /// The player may still say no in the network's dialog; otherwise `done` gets the ids of the friends to whom it
    /// went.
    static void SendAppRequest(const char* type, const std::string& title, const std::string& message,
                               std::vector<std::string> friendIds,
                               std::function<void(const std::vector<std::string>&)> done);
    /// One was deleted.
    inline static Static<Event<>> onRequestsChanged;

    // Telling others of the game
    static void ShareLink(services::SocialDone done);
    /// Signs the player in if need be, and writes to all friends who don't play yet.
    static void Invite();

    /// Where what friends have written would be kept.
    static std::string GetSavePath();
    /// Empty when there is none.
    static std::string getDataValueForKey(const JsonValue& dictionary, const std::string& key);

private:
    // The steps of `Invite`
    static void LoginThenInvite();
    static void GetInvitableFriend();
    static void GetInvitableFriendsCallback(const services::SocialReply& reply);
    static void AppInviteCallback(const services::SocialReply& reply);

    void OnGetFBFriend(const std::string& cursor);
    void TakePage(const JsonValue& page);
    void EndWalk();

    std::vector<FBFriendData> fbFriendDatas;
    std::vector<Action> waiting;  // for the walk that is under way
    int walk = 0;
};
