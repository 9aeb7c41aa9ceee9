#pragma once

enum class STORE_TYPE { IAP, BUNDLE, BOOSTER };

/// How the store opens.
struct StoreArgs {
    STORE_TYPE storeTab = STORE_TYPE::IAP;
    int mapId = 1;  ///< the restaurant whose goods it shows
};
