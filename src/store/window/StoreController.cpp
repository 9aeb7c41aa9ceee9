#include "store/window/StoreController.h"

ENGINE_COMPONENT(StoreController);

void StoreController::OnShow() {
    UIPopWindows::OnShow();
    if (const auto* store = Args<StoreArgs>()) OpenStoreTab(store->storeTab);
}
