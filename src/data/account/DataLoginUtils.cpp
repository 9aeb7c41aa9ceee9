/*
 * Names the player and the device to the backend and builds the two JSON texts sent along. The id
 * falls back on the device's own when no social account is signed in, and that one is stored at
 * first use so that it stays the same.
 */
#include "data/account/DataLoginUtils.h"

#include "data/account/TypedText.h"
#include "data/stores/DataManager.h"
#include "data/tables/APIItemMapSupport.h"
#include "engine/base/Text.h"
#include "engine/crypto/Crypto.h"
#include "engine/input/Device.h"

namespace DataLoginUtils {

std::string GetDeviceID() {
    if (SyncDeviceId().empty()) {
        const std::string id = Device::Id();
        // What some platforms answer for every device.
        constexpr std::string_view useless[] = {"", "Default", "=", "AndroidDefault"};
        // Only exact matches count as useless. For those a random id is made, since many devices
        // would otherwise share one account name.
        if (std::ranges::find(useless, id) == std::end(useless))
            SetSyncDeviceId(id);
        else
            CreateNewDeviceID();
    }
    return SyncDeviceId();
}

// Replaces a stored id too, so the next GetDeviceID answers with the new one.
void CreateNewDeviceID() { SetSyncDeviceId(Device::Platform() + UuidV4()); }

std::string GetUserName() {
    // The stored type starts as -1, NONE, which takes the default branch just as DEVICE does.
    switch (static_cast<LOGIN_TYPE>(SyncLoginType())) {
        case LOGIN_TYPE::FACEBOOK:
            return DataManager::GetDataModel().social.fbId();
        case LOGIN_TYPE::GOOGLE:
            return DataManager::GetDataModel().social.googleId();
        case LOGIN_TYPE::APPLE:
            return SyncAppleId();
        default:
            return GetDeviceID();
    }
}

std::string ClientDataToJson() {
    return ToText(JsonValue::Object{
        {"language", Device::Language()},
        {"os", Device::Os()},
        {"onesignal_token", GetOneSignalToken()},
        {"onesignal_user_id", GetOneSignalUserId()},
        {"device_name", GameUtils::RemoveEmoji(Device::MachineName())},
        {"app_version", Device::Version()},
        {"country", PlayerCountry()},
        {"city", PlayerCity()},
        {"time_zone", PlayerTimeZone()},
    });
}

std::string BasicDataToJson() {
    JsonValue::Object basic{{"pg", DataManager::GetDataModel().currency.Gems()}, {"last_time_sync", SyncLastTime()}};
    // One field for each restaurant in the id map: id 3 gives "coin_3".
    for (const int id : APIItemMapSupport::ListIdMap())
        basic.push_back({"coin_" + std::to_string(id), DataManager::Instance()->GetRestaurantCoins(id)});
    return ToText(basic);
}

}  // namespace DataLoginUtils
