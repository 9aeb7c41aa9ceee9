#pragma once

#include "level_ui/popups/BoosterCard.h"

/// A card on which the player picks a booster for the next level. With none left it leads to the shop.
class UsingPrePlayBoost final : public Component {
public:
    bool isUseBoost() const { return card->IsPicked(); }
    /// Picks it or puts it back, whatever there is in stock.
    void OnSetEventBoost();
    /// The one that helps most in the level has a mark, once it is unlocked.
    void SetRecommended(BOOST_TYPE booster);
    /// The driver uses it in the level that begins now.
    void UseInNextLevel() const;

    void OnCreate() override;

private:
    void OnPressed();

    Child<BoosterCard> card{this, "."};
    Child<Animator> recommended{this, "recommended", Optional};
};
