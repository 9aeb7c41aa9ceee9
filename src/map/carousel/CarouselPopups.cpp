/*
 * Names the current restaurant in one popup and slides the panel of levels in and out in the
 * other, where all slides share one tween.
 */
#include "map/carousel/CarouselPopups.h"

#include "data/level/LevelState.h"

ENGINE_COMPONENT(PopupSelectLevel);
ENGINE_COMPONENT(PopupChooseLevel);

void PopupSelectLevel::UpdateUI() {
    txtNameRestaurant->SetTerm("REST_NAME_" + std::to_string(levelState->CurrentRestaurant));
}

Tween PopupChooseLevel::SlideTo(float y, double seconds) {
    slide.Cancel();
    return slide = MoveLocalTo(&Owner(), {0, y}, seconds).Real();
}

void PopupChooseLevel::ShowPopupChooseLevel() {
    Owner().SetActive(true);
    // Comes up in two steps: the cards are set for the current restaurant at height 100, before
    // the panel rises to 370.
    SlideTo(100, 0.8).OnDone([this] {
        levels->OnChangeRestaurant();
        SlideTo(370, 1);
    });
}

void PopupChooseLevel::HidePopupChooseLevel() { SlideTo(70, 1); }
