#pragma once

#include <string_view>

namespace DataSyncUtils {

/// Settings that belong to the device or the account: they survive a wipe of the save and never travel with it.
inline constexpr std::string_view keptKeys[] = {
    "key_downloaded_i",
    "KeyTerm",
    "KeyVolumeMusic",
    "KeyVolumeSound",
    "PN_remote_api_config",
    "country",
    "countryCode",
    "social_s",
    "social_i",
    "SyncUserId",
    "SyncUserName",
    "SyncLoginType",
    "SyncDeviceId",
    "SyncLastTime",
    "SyncForceLastDeviceId",
    "SyncAllDatas",
    "onesignal_token",
    "onesignal_user_id",
    "fb_friends_count",
    "SyncFullName",
    "Levels",
    "migrate_data",
    "CustomerNew",
    "SyncAppleId",
    "SyncAppleToken",
    "SyncAppleName",
    "gift_claims",
    "ev_count_ses",
    "founds_team",
    "player_city",
    "player_time_zone",
    "player_referal_code",
    "fb_friend_data",
    "fetch_fb_friend_data",
};

bool IsKept(std::string_view key);

}  // namespace DataSyncUtils
