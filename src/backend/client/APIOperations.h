#pragma once

#include <map>
#include <string>
#include <vector>

#include "backend/client/APIOperation.h"

struct APIHighScoreAddMultiResult;
struct APIHighScoreGetMeResult;
struct APITesterDeviceResult;
struct DataItemEvent;
struct MemberData;
template <class T>
struct APIText;

// What the backend can be asked. The records of the replies stand with those who use them.

/// The name of the platform, and the version of the game.
inline constexpr APIOperation<APITesterDeviceResult, std::string, std::string> APITesterDevice{"utc", APIAsker::Device,
                                                                                               "os", "version"};

// Scores

inline constexpr APIOperation<void, int, int, int, int> APIHighScoreAdd{
    "highscore_level_add", APIAsker::LoginName, "rest_id", "tier", "level", "score"};
inline constexpr APIOperation<APIHighScoreAddMultiResult, std::string> APIHighScoreAddMulti{
    "highscore_level_add_multi", APIAsker::LoginName, "scores"};
/// The player's own best score of a level stage.
inline constexpr APIOperation<APIHighScoreGetMeResult, int, int, int> APIHighScoreGetMe{
    "highscore_level_get_me", APIAsker::LoginName, "rest_id", "tier", "level"};

// People

inline constexpr APIOperation<std::map<int, APIText<MemberData>>, std::vector<int>> APIUserInfoGetList{
    "user_info_get_list", APIAsker::StoredName, "user_ids"};

// The weekly event

inline constexpr APIOperation<std::vector<DataItemEvent>, int, int, int> APIGetHighScoreGlobalEvent{
    "event_rank_get_global_best_score", APIAsker::LoginName, "rest_id", "event_id", "page"};
inline constexpr APIOperation<void, int, int, int> APIHighScoreEventAdd{"event_user_send_score", APIAsker::LoginName,
                                                                        "rest_id", "event_id", "score"};
