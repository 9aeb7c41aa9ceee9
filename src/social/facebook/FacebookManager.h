#pragma once

#include <functional>
#include <string>
#include <vector>

#include "framework/core/Singleton.h"
#include "services/SocialSignIn.h"

struct FBFriendData {
    std::string id, name;

    void Fields(auto& f) { f("id", id)("name", name); }
};

/// The player's account at the social network: session, profile and friends.
class FacebookManager final : public Korvane::SingletonTiny<FacebookManager> {
public:
    using Action = std::function<void()>;

    /// Where the network's pictures are.
    inline static Static<std::string> GraphUrl;
    static std::string ProfilePictureUrl(const std::string& id);

    /// To be called when the game starts.
    static void Init();
    static bool IsLoggedIn();
    static std::string AccessToken();
    static void OnSignIn(services::SocialDone done);
    static void OnSignOut();
    /// The profile, as {"id", "name"}, or an error text.
    static void OnGetFBInfo(std::function<void(const JsonValue& profile, const std::string& error)> done);

    /// Collects the friends, and calls back once; who comes while it is under way joins.
    void GetAllFBFriend(Action done);
    /// Also drops what is being collected, with those who wait for it.
    void ClearFriendDatas();
    /// After the last collection, also that of an earlier run.
    static int GetFBFriendCount();
    /// Their ids as a list; empty without friends.
    std::string FBFriendListToJson() const;

private:
    void GetPage(const std::string& cursor);
    void TakePage(const JsonValue& page);
    void EndWalk();

    std::vector<FBFriendData> fbFriendDatas;
    std::vector<Action> waiting;  // for the walk that is under way
    int walk = 0;
};
