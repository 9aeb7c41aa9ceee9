#pragma once

#include <string>

#include "engine/base/Json.h"

/// A save in a few words, so that the player can tell it from another one.
struct StorageData {
    std::string deviceName{};
    std::string lastTime{};  ///< when it was last played with, or reached the server
    int playerGem = 0;
    // The newest restaurant
    int resId = 1;
    std::string resName{};
    int levelId = 1;
    int coins = 0;
};

namespace DataSyncUtils {

StorageData GetLocalStorageData();
/// `allDatas` is the save that the server holds, `dataResponse` what it told along with it. What can't be read is left
/// out.
StorageData GetServerStorageData(const std::string& allDatas, const JsonValue& dataResponse = {});

}  // namespace DataSyncUtils
