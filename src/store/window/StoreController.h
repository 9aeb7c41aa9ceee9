#pragma once

#include "engine/base/Static.h"
#include "framework/ui/UIPopWindows.h"
#include "store/window/StoreArgs.h"

/// The store, which has a tab for gems, bundles and boosters each.
class StoreController final : public UIPopWindows {
public:
    static Ref<StoreController> Instance() { return instance.Get(); }

    void OpenStoreTab(STORE_TYPE tab) { currentTab = tab; }
    STORE_TYPE CurrentTab() const { return currentTab; }

    void OnCreate() override;
    void OnShow() override;

private:
    inline static Static<Ref<StoreController>> instance;

    STORE_TYPE currentTab = STORE_TYPE::IAP;
};
