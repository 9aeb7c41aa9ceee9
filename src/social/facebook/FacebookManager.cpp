#include "social/facebook/FacebookManager.h"

#include "engine/base/Records.h"
#include "engine/storage/Settings.h"

using services::SocialReply;
using services::SocialSignIn;

static constexpr std::size_t enoughFriends = 500;
static constexpr const char* countKey = "fb_friends_count";

std::string FacebookManager::ProfilePictureUrl(const std::string& id) {
    return *GraphUrl + "/" + id + "/picture?type=square&height=256&width=256";
}

void FacebookManager::Init() { SocialSignIn::Instance().Start(); }
bool FacebookManager::IsLoggedIn() { return SocialSignIn::Instance().IsSignedIn(); }
std::string FacebookManager::AccessToken() { return SocialSignIn::Instance().Token(); }
void FacebookManager::OnSignIn(services::SocialDone done) {
    SocialSignIn::Instance().SignIn({"public_profile", "user_friends"}, std::move(done));
}
void FacebookManager::OnSignOut() { SocialSignIn::Instance().SignOut(); }

/// Missing when there is no good one.
static JsonValue Read(const SocialReply& reply) {
    JsonValue read;
    if (reply.error.empty() && !reply.cancelled) Fenced([&] { read = ParseJson(reply.text); });
    return read;
}

void FacebookManager::OnGetFBInfo(std::function<void(const JsonValue&, const std::string&)> done) {
    SocialSignIn::Instance().Graph(
        "me?fields=name,id,picture.height(256), friends", SocialSignIn::Method::Get,
        [done = std::move(done)](const SocialReply& reply) { done(Read(reply), reply.error); });
}

void FacebookManager::GetAllFBFriend(Action done) {
    waiting.push_back(std::move(done));
    if (waiting.size() == 1) GetPage("");
}

void FacebookManager::GetPage(const std::string& cursor) {
    SocialSignIn::Instance().Graph("me/friends?field=email,id,name&after=" + cursor, SocialSignIn::Method::Get,
                                   [this, number = walk](const SocialReply& reply) {
                                       if (number == walk) TakePage(Read(reply));
                                   });
}

void FacebookManager::TakePage(const JsonValue& page) {
    std::vector<FBFriendData> friends;
    std::string next;
    Fenced([&] {
        friends = FromJson<std::vector<FBFriendData>>(page["data"]);
        next = page["paging"]["cursors"]["after"].Text();
    });
    if (!friends.empty()) {
        fbFriendDatas.insert(fbFriendDatas.end(), friends.begin(), friends.end());
        Settings::SetInt(countKey, static_cast<int>(fbFriendDatas.size()));
    }
    if (friends.empty() || next.empty() || fbFriendDatas.size() >= enoughFriends)
        EndWalk();
    else
        GetPage(next);
}

void FacebookManager::EndWalk() {
    ++walk;
    for (const Action& done : std::exchange(waiting, {})) Fenced(done);
}

void FacebookManager::ClearFriendDatas() {
    ++walk;
    waiting.clear();
    fbFriendDatas.clear();
    Settings::SetInt(countKey, 0);
}

int FacebookManager::GetFBFriendCount() { return Settings::GetInt(countKey); }

std::string FacebookManager::FBFriendListToJson() const {
    if (fbFriendDatas.empty()) return "";
    std::vector<std::string> ids;
    for (const FBFriendData& each : fbFriendDatas) ids.push_back(each.id);
    return ToJson(ids);
}
