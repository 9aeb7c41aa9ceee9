#pragma once

#include <map>
#include <string>
#include <vector>

#include "backend/client/APIOperation.h"

namespace engine {
class JsonValue;
}

struct APIGetCountryResult;
struct APIHasMailResult;
struct APIHighScoreGetMeResult;
struct APIHighScoreGlobalResult;
struct APILoginResult;
struct APIPushDataResult;
struct APIReferalGetResult;
struct APITeamMeResult;
struct APITesterDeviceResult;
struct DataItemEvent;
struct EmailData;
struct EventPopupData;
struct GameRewardItem;
struct HighScoreObject;
struct MemberData;
struct ModelEvent;
struct ModelEventScoreMe;
struct ModelRewardEvent;
struct ModelScoreEvent;
struct TeamData;
template <class T>
struct APIText;
template <class Score>
struct AcceptedScores;

// What the backend can be asked. The records of the replies stand with those who use them.
//
//     Name                                 reply and types of the own fields
//                                          operation, who asks, names of the own fields

// The account

inline constexpr APIOperation<APILoginResult, std::string, int, std::string, std::string> APILoginByDevice{
    "user_login_by_device_id", APIAsker::Device, "username", "user_id", "client_info", "basic_info"};
/// To a social network, whose number comes first.
inline constexpr APIOperation<APILoginResult, int, std::string, std::string, std::string, std::string, int, std::string,
                              std::string>
    APILoginByCloud{"user_login_by_cloud_username",
                    APIAsker::Device,
                    "login_type",
                    "username",
                    "fullname",
                    "token",
                    "avatar_url",
                    "user_id",
                    "client_info",
                    "basic_info"};
/// The last three only come with a forced push, and the very last only after the player has taken another device's
/// save: the time of that one.
inline constexpr APIOperation<APIPushDataResult, std::string, std::string, int, std::optional<std::string>,
                              std::optional<std::string>, std::optional<std::string>>
    APIPushData{"user_sync_data",  APIAsker::LoginName, "data_sync",  "last_time_sync",
                "is_force_update", "client_info",       "basic_info", "taken_save"};
/// The name of the platform, and the version of the game.
inline constexpr APIOperation<APITesterDeviceResult, std::string, std::string> APITesterDevice{"utc", APIAsker::Device,
                                                                                               "os", "version"};
/// Where the player is.
inline constexpr APIOperation<APIGetCountryResult> APIGetCountry{"country", APIAsker::Nobody};

// The profile

/// A record in JSON, with `fullname`, `avatar_id` and `avatar_url`.
inline constexpr APIOperation<void, std::string> APIUserChangeProfile{"user_change_profile", APIAsker::LoginName,
                                                                      "new_profile"};
inline constexpr APIOperation<APIReferalGetResult> APIReferalGet{"user_ref_get", APIAsker::StoredName};
/// With the code of another player.
inline constexpr APIOperation<std::vector<GameRewardItem>, std::string> APIReferalClaim{
    "user_ref_claim", APIAsker::StoredName, "user_ref_id"};
/// For each restaurant `rest_id`, and how many there are of each trophy: `t1`, `t2` and so on.
inline constexpr APIOperation<std::vector<engine::JsonValue>> APIUserTrophyGet{"user_trophy_get", APIAsker::LoginName};

// Popups of the server

/// The name of the platform, and the version of the game.
inline constexpr APIOperation<std::vector<EventPopupData>, std::string, std::string> APIEventPopupGet{
    "event_popup_get", APIAsker::StoredName, "os", "version"};
inline constexpr APIOperation<void, std::string, int> APIEventPopupClaim{"event_popup_claim", APIAsker::StoredName,
                                                                         "reward_code", "event_id"};
inline constexpr APIOperation<void, std::string, int> APIEventPopupCallback{
    "event_popup_callback", APIAsker::StoredName, "callback_data", "event_id"};

// Scores of the levels

inline constexpr APIOperation<void, int, int, int, int> APIHighScoreAdd{
    "highscore_level_add", APIAsker::LoginName, "rest_id", "tier", "level", "score"};
inline constexpr APIOperation<AcceptedScores<HighScoreObject>, std::string> APIHighScoreAddMulti{
    "highscore_level_add_multi", APIAsker::LoginName, "scores"};
inline constexpr APIOperation<APIHighScoreGetMeResult, int, int, int> APIHighScoreGetMe{
    "highscore_level_get_me", APIAsker::LoginName, "rest_id", "tier", "level"};
inline constexpr APIOperation<std::vector<MemberData>, int, int, int> APIHighScoreGetFriend{
    "highscore_level_get_friend", APIAsker::LoginName, "rest_id", "tier", "level"};
inline constexpr APIOperation<std::vector<MemberData>, int, int, int> APIHighScoreGetTeam{
    "highscore_level_get_team", APIAsker::LoginName, "rest_id", "tier", "level"};
inline constexpr APIOperation<APIHighScoreGlobalResult, int, int, int> APIHighScoreGlobal{
    "highscore_level_get_global", APIAsker::LoginName, "rest_id", "level", "tier"};

// People

inline constexpr APIOperation<std::map<int, APIText<MemberData>>, std::vector<int>> APIUserInfoGetList{
    "user_info_get_list", APIAsker::StoredName, "user_ids"};
/// The ids of the friends, as texts.
inline constexpr APIOperation<std::vector<std::string>> APIFriendGetAll{"friend_get_all", APIAsker::StoredName};
/// With their ids at the network, as a list.
inline constexpr APIOperation<void, std::string> APIFriendFaceBookAdd{"friend_add_facebook_friends",
                                                                      APIAsker::StoredName, "friend_fb_ids"};

// Teams. Joining and leaving is confirmed with a 1.

/// The own team, or the one that the player asks to join.
inline constexpr APIOperation<APITeamMeResult> APITeamMe{"team_me", APIAsker::StoredName};
inline constexpr APIOperation<APITeamMeResult, int> APITeamGetInfo{"team_get_info", APIAsker::StoredName, "team_id"};
inline constexpr APIOperation<std::map<int, APIText<TeamData>>, std::vector<int>> APITeamInfoGetList{
    "team_info_get_list", APIAsker::StoredName, "team_ids"};
inline constexpr APIOperation<void, std::string, int, std::string, int, int> APICreateTeam{
    "team_create",      APIAsker::StoredName, "team_name",   "team_type",
    "team_description", "team_avatar_id",     "require_star"};
inline constexpr APIOperation<void, std::string, int, std::string, int, int, int> APITeamEdit{
    "team_edit",        APIAsker::StoredName, "team_name", "team_type",
    "team_description", "team_avatar_id",     "team_id",   "require_star"};
inline constexpr APIOperation<void, int, int> APITeamJoin{"team_join", APIAsker::StoredName, "team_id", "confirmed"};
inline constexpr APIOperation<void, int, int> APITeamLeave{"team_leave", APIAsker::StoredName, "team_id", "confirmed"};
inline constexpr APIOperation<void, int, int> APITeamCancel{"team_request_cancel", APIAsker::StoredName, "team_id",
                                                            "confirmed"};
/// Of the member who asks to join the own team.
inline constexpr APIOperation<void, int, int> APITeamRequestAccept{"team_request_accept", APIAsker::LoginName,
                                                                   "user_id_request", "team_id"};
inline constexpr APIOperation<void, int, int> APITeamRequestReject{"team_request_reject", APIAsker::LoginName,
                                                                   "user_id_request", "team_id"};
inline constexpr APIOperation<std::vector<TeamData>> APITeamOfferJoin{"team_offer_join", APIAsker::StoredName};
inline constexpr APIOperation<std::vector<TeamData>, std::string, int> APITeamSearch{
    "team_search", APIAsker::StoredName, "name", "page"};
/// The first page is asked for without a number.
inline constexpr APIOperation<std::vector<TeamData>, std::optional<int>> APITeamTopGlobal{"team_top_global",
                                                                                          APIAsker::StoredName, "page"};
inline constexpr APIOperation<std::vector<TeamData>, std::optional<int>, std::string> APITeamTopCountry{
    "team_top_country", APIAsker::StoredName, "page", "country"};

// Mails

inline constexpr APIOperation<std::vector<EmailData>> APIGetListEmail{"email_user_get", APIAsker::LoginName};
inline constexpr APIOperation<APIHasMailResult> APIHasMail{"email_user_check_has_mail", APIAsker::LoginName};
inline constexpr APIOperation<void, int> APIEmailRead{"email_user_read", APIAsker::LoginName, "email_id"};
inline constexpr APIOperation<void, int> APIUserClaimGift{"email_user_claim_gift", APIAsker::LoginName, "email_id"};
inline constexpr APIOperation<void, int> APIClaimForceSet{"email_user_claim_force_set", APIAsker::LoginName,
                                                          "email_id"};
inline constexpr APIOperation<void, int> APIClaimForceSetSuccess{"email_user_claim_force_set_success",
                                                                 APIAsker::LoginName, "email_id"};

// The weekly event

/// Without an id when there is none.
inline constexpr APIOperation<ModelEvent> APIGetEvent{"event_get_event_this_week", APIAsker::Device};
/// By restaurant.
inline constexpr APIOperation<std::map<std::string, APIText<ModelEventScoreMe>>, int> APIEventRankGetMe{
    "event_rank_get_me", APIAsker::LoginName, "event_id"};
inline constexpr APIOperation<std::vector<ModelRewardEvent>, int, int, int> APIEventGetReward{
    "event_get_reward", APIAsker::LoginName, "rest_id", "event_id", "rank_type"};
inline constexpr APIOperation<std::vector<DataItemEvent>, int, int, int> APIGetHighScoreGlobalEvent{
    "event_rank_get_global_best_score", APIAsker::LoginName, "rest_id", "event_id", "page"};
inline constexpr APIOperation<std::vector<DataItemEvent>, int, int, int> APIGetHighScoreTotalGlobalEvent{
    "event_rank_get_global_total_score", APIAsker::LoginName, "rest_id", "event_id", "page"};
inline constexpr APIOperation<std::vector<DataItemEvent>, int, int, int> APIGetHighScoreTeamEvent{
    "event_rank_get_team_total_score", APIAsker::LoginName, "rest_id", "event_id", "page"};
/// With the number of the run, by which the backend knows one that comes twice.
inline constexpr APIOperation<void, int, int, int, int> APIHighScoreEventAdd{
    "event_user_send_score", APIAsker::LoginName, "rest_id", "event_id", "score", "id_session"};
inline constexpr APIOperation<AcceptedScores<ModelScoreEvent>, std::string> APIHighScoreEventMultiAdd{
    "event_user_send_score_multi", APIAsker::LoginName, "scores"};
