/*
 * Sums up two saves in the same form so that they can be set side by side. The local one comes
 * from the stores in memory; the server's is picked out of its JSON texts and leaves the stores
 * unchanged.
 */
#include "data/sync/StorageData.h"

#include <algorithm>

#include "data/account/DataLoginUtils.h"
#include "data/stores/DataManager.h"
#include "data/tables/APIItemMapSupport.h"
#include "engine/base/JsonOr.h"
#include "engine/input/Device.h"

namespace DataSyncUtils {

StorageData GetLocalStorageData() {
    DataModel& model = DataManager::GetDataModel();
    DataRestaurant& newest = DataManager::Instance()->GetNewestResData();
    const std::string played = DataLoginUtils::LastPlayed();
    // Without a note of the last play the time of the last sync stands in. A level below 1 is
    // given as 1, here and for the server's save.
    return {.deviceName = Device::MachineName(),
            .lastTime = played.empty() ? DataLoginUtils::SyncLastTime() : played,
            .playerGem = model.currency.Gems(),
            .resId = newest.Id,
            .resName = APIItemMapSupport::GetRestaurantName(newest.Id),
            .levelId = std::max(newest.Levels(), 1),
            .coins = newest.Coins()};
}

/// 0 when it can't be read.
static int Number(const JsonValue& from, std::string_view name) {
    try {
        return from[name].Int();
    } catch (const std::exception&) {
        return 0;
    }
}

StorageData GetServerStorageData(const std::string& allDatas, const JsonValue& dataResponse) {
    const JsonValue save = FromJsonOr<JsonValue>(allDatas);
    StorageData data;
    const JsonValue& currency = save["cr_i"];
    // Without a currency store the gems of this device are shown. If the store is there but "pg"
    // can't be read, it is 0.
    data.playerGem =
        currency ? Number(FromJsonOr<JsonValue>(currency.Text()), "pg") : DataManager::GetDataModel().currency.Gems();

    // The last restaurant that passes wins, so the order of the list decides which is the newest.
    // With 1, 2, 3 in the list and 3 locked, 2 overwrites what 1 had set. The first restaurant
    // counts even with "unlock" at 0. If none passes, the defaults stay: restaurant 1, level 1, no
    // coins.
    for (const int id : APIItemMapSupport::ListIdMap()) {
        const JsonValue restaurant = FromJsonOr<JsonValue>(save["res" + std::to_string(id) + "_i"].Text());
        if (!restaurant || (Number(restaurant, "unlock") == 0 && !APIItemMapSupport::IsFirstRest(id))) continue;
        data.resId = id;
        data.levelId = std::max(Number(restaurant, "lvl"), 1);
        data.coins = Number(restaurant, "pc");
    }
    data.resName = APIItemMapSupport::GetRestaurantName(data.resId);
    // "other_info" is itself a text with JSON in it and needs a parse of its own.
    data.deviceName = FromJsonOr<JsonValue>(dataResponse["other_info"].Text())["device_name"].Text();
    data.lastTime = dataResponse["last_time_sync"].Text();
    return data;
}

}  // namespace DataSyncUtils
