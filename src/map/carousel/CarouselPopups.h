#pragma once

#include "engine/time/Tween.h"
#include "engine/ui/Text.h"
#include "framework/ui/UIPopWindows.h"
#include "map/carousel/LevelCarousel.h"

/// The levels of the current restaurant side by side, or the stages of one that is won.
class PopupSelectLevel final : public UIPopWindows {
protected:
    void UpdateUI() override;

private:
    Child<Text> txtNameRestaurant{this, "txtNameRestaurant"};
};

/// A panel with the same levels that slides up over the map, and away again.
class PopupChooseLevel final : public Component {
public:
    void ShowPopupChooseLevel();
    void HidePopupChooseLevel();

private:
    Tween SlideTo(float y, double seconds);

    Child<LevelCarousel> levels{this, "levels"};
    Tween slide;  // each ends the other
};
