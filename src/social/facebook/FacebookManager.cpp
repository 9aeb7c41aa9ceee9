/*
 * Carries the game's dealings with Facebook: sign-in, friends, requests between players, sharing
 * and invitations. Replies arrive in callbacks, and `Read` turns a failed or cancelled one into a
 * missing value. Friends come page by page in a walk: callers queue in `waiting`, the first one
 * starts it, and each page asks for the next until `EndWalk` calls them back. The number in `walk`
 * rises whenever a walk ends, which tells late replies from current ones.
 */
#include "social/facebook/FacebookManager.h"

#include "backend/account/APILoginResult.h"
#include "data/account/DataLoginUtils.h"
#include "data/config/BuildSettings.h"
#include "data/config/GameConfigManager.h"
#include "data/stores/DataManager.h"
#include "engine/assets/Paths.h"
#include "engine/base/Log.h"
#include "engine/base/Records.h"
#include "engine/base/Text.h"
#include "framework/core/EventManager.h"

using services::SocialReply;
using services::SocialSignIn;

// With this many no further page is asked for. The check comes after a whole page has been added,
// so the list can end above it: 490 and a page of 25 make 515.
static constexpr std::size_t enoughFriends = 500;
static constexpr const char* countKey = "fb_friends_count";

std::string FacebookManager::ProfilePictureUrl(const std::string& id) {
    return *GraphUrl + "/" + id + "/picture?type=square&height=256&width=256";
}

void FacebookManager::Init() { SocialSignIn::Instance().Start(); }
bool FacebookManager::IsLoggedIn() { return SocialSignIn::Instance().IsSignedIn(); }
// Goes by the login type of the game's account, whereas `IsLoggedIn` asks the sign-in service for
// its session.
bool FacebookManager::IsConnected() {
    return DataLoginUtils::SyncLoginType() == static_cast<int>(LOGIN_TYPE::FACEBOOK);
}
std::string FacebookManager::AccessToken() { return SocialSignIn::Instance().Token(); }
void FacebookManager::OnSignIn(services::SocialDone done) {
    SocialSignIn::Instance().SignIn({"public_profile", "user_friends"}, std::move(done));
}
void FacebookManager::OnSignOut() { SocialSignIn::Instance().SignOut(); }

/// Missing when there is no good one.
static JsonValue Read(const SocialReply& reply) {
    return reply.error.empty() && !reply.cancelled ? FromJsonOr<JsonValue>(reply.text) : JsonValue();
}

// `done` must be ready for a missing value, which can come without an error text when the player
// has cancelled or the reply can't be read.
void FacebookManager::OnGetFBInfo(std::function<void(const JsonValue&, const std::string&)> done) {
    SocialSignIn::Instance().Graph(
        "me?fields=name,id,picture.height(256), friends", SocialSignIn::Method::Get,
        [done = std::move(done)](const SocialReply& reply) { done(Read(reply), reply.error); });
}

void FacebookManager::GetAllFBFriend(Action done) {
    waiting.push_back(std::move(done));
    // Whoever asks while a walk is under way shares its result. A second walk beside it would add
    // the same friends twice.
    if (waiting.size() == 1) OnGetFBFriend("");
}

void FacebookManager::OnGetFBFriend(const std::string& cursor) {
    SocialSignIn::Instance().Graph("me/friends?field=email,id,name&after=" + cursor, SocialSignIn::Method::Get,
                                   [this, number = walk](const SocialReply& reply) {
                                       // `number` is the walk in which the page was asked for. If
                                       // that has ended since, the reply is ignored, so it can't
                                       // refill a list that was cleared meanwhile.
                                       if (number != walk) return;
                                       // Otherwise the player would have no friends until he signs in anew.
                                       reply.error.empty() ? TakePage(Read(reply)) : ClearFriendDatas();
                                   });
}

void FacebookManager::TakePage(const JsonValue& page) {
    std::vector<FBFriendData> friends;
    std::string next;
    // A page without readable friends leaves the list empty, which ends the walk just as the last
    // page does.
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
        OnGetFBFriend(next);
}

void FacebookManager::EndWalk() {
    ++walk;
    // The queue is emptied before the first call. A callback that asks for friends again thus
    // starts a new walk and doesn't alter the list being gone through.
    for (const Action& done : std::exchange(waiting, {})) Fenced(done);
}

// Also ends a walk under way: its reply no longer matches the number, and those who waited are let
// go without a call.
void FacebookManager::ClearFriendDatas() {
    ++walk;
    waiting.clear();
    fbFriendDatas.clear();
    Settings::SetInt(countKey, 0);
}

void FacebookManager::WhenFriendsChange(Component* screen, const Action& reload) {
    EventManager::onAfterLoginEvent->Add(screen, [reload](const APILoginResult* reply, bool loginCloud) {
        // When `showChoicePopup` is 1 the player still has to choose his data, so the reload is
        // left to the event after that choice.
        if (reply && loginCloud && reply->showChoicePopup != 1) reload();
    });
    EventManager::onAfterChooseDataEvent->Add(screen, reload);
    onFriendsSent->Add(screen, reload);
}

// Read from the settings, so the number is there even before this session has loaded a friend.
int FacebookManager::GetFBFriendCount() { return Settings::GetInt(countKey); }
bool FacebookManager::AreFriendsKnown() { return DataLoginUtils::FetchFBFriendData() == 1; }

// Gives the ids alone, and an empty text rather than an empty JSON list when there are no friends.
std::string FacebookManager::FBFriendListToJson() const {
    if (fbFriendDatas.empty()) return "";
    std::vector<std::string> ids;
    for (const FBFriendData& each : fbFriendDatas) ids.push_back(each.id);
    return ToJson(ids);
}

// Requests

void FacebookManager::GetAppRequestsData(std::function<void(const std::optional<Requests>&)> done) {
    SocialSignIn::Instance().Graph("/me/apprequests?limit=1000", SocialSignIn::Method::Get,
                                   [done = std::move(done)](const SocialReply& reply) {
                                       std::optional<Requests> requests;
                                       const JsonValue read = Read(reply);
                                       // `requests` stays absent when the reply holds no list, so
                                       // `done` can tell a failure from a list with nothing in it.
                                       if (read["data"]) Fenced([&] { requests = FromJson<Requests>(read["data"]); });
                                       done(requests);
                                   });
}

// A request must both be addressed to the player's own Facebook id and carry the type in its
// attached text.
FacebookManager::Requests FacebookManager::ForMe(const Requests& all, std::string_view type) {
    const std::string me = DataManager::GetDataModel().social.fbId();
    Requests mine;
    std::ranges::copy_if(all, std::back_inserter(mine),
                         [&](const FBAppRequestData& each) { return each.to.id == me && each.IsType(type); });
    return mine;
}

// `type` is kept as a view until the reply comes, so its text must live that long, as the
// constants in `FBAppRequestType` do. An absent list counts as no request.
static void HasRequest(std::string_view type, std::function<void(bool)> done) {
    FacebookManager::GetAppRequestsData(
        [type, done = std::move(done)](const std::optional<FacebookManager::Requests>& all) {
            done(all && std::ranges::any_of(*all, [type](const FBAppRequestData& each) { return each.IsType(type); }));
        });
}

void FacebookManager::HasAskHeartRequest(std::function<void(bool)> done) {
    HasRequest(FBAppRequestType::askLives, std::move(done));
}
void FacebookManager::HasSendHeartRequest(std::function<void(bool)> done) {
    HasRequest(FBAppRequestType::sendLives, std::move(done));
}

void FacebookManager::DeleteAppRequest(const std::string& id, std::function<void(bool)> done) {
    // With an empty id nothing is sent and `done` isn't called.
    if (id.empty()) return;
    SocialSignIn::Instance().Graph(id, SocialSignIn::Method::Delete,
                                   [done = std::move(done)](const SocialReply& reply) {
                                       // Only a plain true counts; a failed reply has no such
                                       // field and gives false.
                                       const bool isGone = Read(reply)["success"] == JsonValue(true);
                                       if (done) done(isGone);
                                       // Raised after `done`, and only if the request is really
                                       // gone, so listeners don't reload for nothing.
                                       if (isGone) onRequestsChanged->Raise();
                                   });
}

void FacebookManager::SendAppRequest(const char* type, const std::string& title, const std::string& message,
                                     std::vector<std::string> friendIds,
                                     std::function<void(const std::vector<std::string>&)> done) {
    // Travels with the request as text, from which `TryParseRequestInfo` later reads the type and
    // the sender.
    const FBAppRequestInfo info{.type = type, .userId = DataLoginUtils::SyncUserId()};
    SocialSignIn::Instance().RequestDialog(
        {.title = title, .message = message, .to = std::move(friendIds), .data = ToJson(info)},
        [done = std::move(done)](const SocialReply& reply) {
            // The recipients come as one text with commas: "12,34" gives two ids. When it is
            // empty, after a cancelled dialog for instance, `done` isn't called.
            const std::string to = Read(reply)["to"].Text();
            const auto recipients = Split(to, ',');
            if (!to.empty()) done({recipients.begin(), recipients.end()});
        });
}

// Telling others of the game

void FacebookManager::ShareLink(services::SocialDone done) {
    SocialSignIn::Instance().ShareLink({.address = GameConfigManager::Instance()->tableGlobal.link_app_android,
                                        .title = "Panderly",
                                        .description = "Let's Play Panderly",
                                        .picture = BuildSettings::Get().sharePicture},
                                       std::move(done));
}

void FacebookManager::Invite() { IsLoggedIn() ? GetInvitableFriend() : LoginThenInvite(); }

void FacebookManager::LoginThenInvite() {
    SocialSignIn::Instance().SignIn({"public_profile", "email", "user_friends"}, [](const SocialReply& reply) {
        // A reply without an error may still come from a player who backed out, so the session is
        // checked as well.
        if (reply.error.empty() && IsLoggedIn()) GetInvitableFriend();
    });
}

void FacebookManager::GetInvitableFriend() {
    SocialSignIn::Instance().Graph("/me/invitable_friends", SocialSignIn::Method::Get, GetInvitableFriendsCallback);
}

void FacebookManager::GetInvitableFriendsCallback(const SocialReply& reply) {
    services::SocialRequest invitation{.title = "Invite Friends", .message = "Come and cook with me!"};
    const JsonValue friends = Read(reply);
    // The ids from the reply become the recipients of the dialog that opens next.
    for (const JsonValue& each : friends["data"].Items()) invitation.to.push_back(getDataValueForKey(each, "id"));
    SocialSignIn::Instance().RequestDialog(invitation, AppInviteCallback);
}

void FacebookManager::AppInviteCallback(const SocialReply& reply) {
    // A cancelled or failed invitation passes without a word.
    if (!reply.cancelled && reply.error.empty()) Log::Info("AppInviteCallback: " + reply.text);
}

std::string FacebookManager::GetSavePath() { return (Paths::Persistent() / "user_datas").string(); }

std::string FacebookManager::getDataValueForKey(const JsonValue& dictionary, const std::string& key) {
    return dictionary[key].Text();
}
