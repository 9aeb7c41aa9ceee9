#pragma once

#include "framework/core/Singleton.h"
#include "framework/ui/UIPopWindows.h"
#include "store/window/StoreArgs.h"

/// The store, which has a tab for gems, bundles and boosters each.
class StoreController final : public Singleton<StoreController, UIPopWindows> {
public:
    void OpenStoreTab(STORE_TYPE tab) { currentTab = tab; }
    STORE_TYPE CurrentTab() const { return currentTab; }

    void OnShow() override;

private:
    STORE_TYPE currentTab = STORE_TYPE::IAP;
};
