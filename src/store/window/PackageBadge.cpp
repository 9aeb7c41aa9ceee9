/*
 * Shows the badge for an offer of a special kind and hides it for `NONE`; whatever is neither that
 * nor `BEST_VALUE` counts as most popular.
 */
#include "store/window/PackageBadge.h"

#include "store/window/StoreController.h"

ENGINE_COMPONENT(PackageBadge);

void PackageBadge::Show(STORE_PACKAGE_TYPE kind) {
    Owner().SetActive(kind != STORE_PACKAGE_TYPE::NONE);
    if (kind == STORE_PACKAGE_TYPE::NONE) return;
    const bool isBest = kind == STORE_PACKAGE_TYPE::BEST_VALUE;
    txtPackType->SetTerm(isBest ? "IAP/BestValue" : "IAP/MostPopular");
    imgPackType->sprite = StoreController::GetStoreSprite(isBest ? "best_value" : "most_popular");
}
