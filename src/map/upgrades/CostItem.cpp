/*
 * Fills one price display, showing only the currencies that are asked for.
 */
#include "map/upgrades/CostItem.h"

#include "level_ui/goal/LevelLooks.h"

ENGINE_COMPONENT(CostItem);

void CostItem::Show(int coins, int gems, int resId) {
    // With 0 coins and 0 gems the coin's text says "Free" without a picture; with 0 coins and 5
    // gems only the gems are seen.
    const bool isFree = coins <= 0 && gems <= 0;
    imgCoin->sprite = CoinPicture(resId);
    imgCoin->Owner().SetActive(coins > 0);
    txtCoin->Owner().SetActive(coins > 0 || isFree);
    imgGem->Owner().SetActive(gems > 0);
    txtGem->Owner().SetActive(gems > 0);
    if (isFree)
        txtCoin->SetTerm("Free");
    else
        txtCoin->SetText(std::to_string(coins));
    txtGem->SetText(std::to_string(gems));
}
