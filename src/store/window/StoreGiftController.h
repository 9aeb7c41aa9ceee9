#pragma once

#include "engine/ui/Animator.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/ui/ActionButton.h"

/// The free gift of the store. It lights up for those who have won two levels today.
class StoreGiftController final : public Component {
public:
    void OnEnable() override;

private:
    void UpdateStoreGift();
    void Claim();

    ActionButton btnClaim{this, "btnClaim", &StoreGiftController::Claim};
    Child<SceneObject> light{this, "light"};
    Child<Image> imgBox{this, "imgBox"};
    Child<Text> txtHow{this, "txtHow"};
    Child<Animator> animationBox{this, "imgBox"};
};
