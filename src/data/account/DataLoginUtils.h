#pragma once

#include "data/stores/StoredValue.h"
#include "engine/storage/Settings.h"

enum class LOGIN_TYPE { NONE = -1, DEVICE, FACEBOOK, GOOGLE, APPLE };

/// Who the player is to the backend, and what the backend is told of the device. The values are plain settings: they
/// belong to this device and don't travel with the save.
namespace DataLoginUtils {

inline SettingsStore& Store() { return Settings::Player(); }

STORED(int, SyncUserId, "SyncUserId", .userProperty = "SERVER_USER_ID", .pushTag = true);  ///< 0: no account yet
STORED(std::string, SyncUserName, "SyncUserName");
STORED(std::string, SyncFullName, "SyncFullName", .first = "Me");  ///< shown to others
STORED(std::string, SyncDeviceId, "SyncDeviceId");
STORED(int, SyncLoginType, "SyncLoginType", .first = -1);     ///< a LOGIN_TYPE
STORED(std::string, SyncLastTime, "SyncLastTime");            ///< the server's time of the last push
STORED(int, SyncForceLastDeviceId, "SyncForceLastDeviceId");  ///< 1: the next push is forced, from this device
STORED(int, SyncAllDatas, "SyncAllDatas");                    ///< 1: the next push carries the whole save
STORED(std::string, SyncTakenSave, "SyncTakenSave");  ///< the time of a server's save that goes on here, until a push
STORED(std::string, LastPlayed, "LastPlayed");  ///< the time of this save: of its last change, or with which it came
STORED(std::string, LastPlayedHere, "LastPlayedHere");  ///< the same, if only this device's clock tells it
STORED(std::string, SyncFacebookId, "SyncFacebookId");
STORED(std::string, SyncFacebookName, "SyncFacebookName");
STORED(std::string, SyncAppleId, "SyncAppleId");
STORED(std::string, SyncAppleName, "SyncAppleName");
STORED(std::string, FBFriendData, "fb_friend_data");
STORED(int, FetchFBFriendData, "fetch_fb_friend_data");  ///< 1: the friend list has been fetched
STORED(std::string, PlayerCountry, "country", .first = "United States");
STORED(std::string, PlayerCountryCode, "countryCode");
STORED(std::string, PlayerCity, "player_city");
STORED(std::string, PlayerTimeZone, "player_time_zone");
STORED(std::string, ReferralCode, "player_referal_code");

inline std::string SyncAppleToken() { return ReadSecret(Store(), "SyncAppleToken"); }
inline void SetSyncAppleToken(std::string_view token) { Secrets::Set("SyncAppleToken", token); }

inline std::string GetOneSignalToken() { return Settings::GetString("onesignal_token"); }
inline std::string GetOneSignalUserId() { return Settings::GetString("onesignal_user_id"); }

/// The id of this installation, made at first use.
std::string GetDeviceID();
void CreateNewDeviceID();
/// What identifies the player to the backend: the id at the service that was signed in with, or that of the device.
std::string GetUserName();

/// The form fields `client_info` and `basic_info`.
std::string ClientDataToJson();
std::string BasicDataToJson();

}  // namespace DataLoginUtils
