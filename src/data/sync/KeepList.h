#pragma once

#include <string_view>

namespace DataSyncUtils {

enum class DATA_TYPE { INT, FLOAT, STRING };

struct KeptKey {
    std::string_view key;
    DATA_TYPE type;
};

/// What belongs to the device or the account: it survives a wipe of the save and never travels with it.
inline constexpr KeptKey keptKeys[] = {
    {"key_downloaded_i", DATA_TYPE::STRING},
    {"KeyTerm", DATA_TYPE::INT},
    {"PN_remote_api_config", DATA_TYPE::STRING},
    {"country", DATA_TYPE::STRING},
    {"countryCode", DATA_TYPE::STRING},
    {"social_s", DATA_TYPE::STRING},
    {"social_i", DATA_TYPE::STRING},
    {"SyncUserId", DATA_TYPE::INT},
    {"SyncUserName", DATA_TYPE::STRING},
    {"SyncLoginType", DATA_TYPE::INT},
    {"SyncDeviceId", DATA_TYPE::STRING},
    {"SyncLastTime", DATA_TYPE::STRING},
    {"SyncForceLastDeviceId", DATA_TYPE::INT},
    {"SyncAllDatas", DATA_TYPE::INT},
    {"onesignal_token", DATA_TYPE::STRING},
    {"onesignal_user_id", DATA_TYPE::STRING},
    {"fb_friends_count", DATA_TYPE::INT},
    {"SyncFullName", DATA_TYPE::STRING},
    {"Levels", DATA_TYPE::INT},
    {"migrate_data", DATA_TYPE::STRING},
    {"CustomerNew", DATA_TYPE::STRING},
    {"SyncAppleId", DATA_TYPE::STRING},
    {"SyncAppleToken", DATA_TYPE::STRING},
    {"SyncAppleName", DATA_TYPE::STRING},
};

bool IsKept(std::string_view key);

}  // namespace DataSyncUtils
