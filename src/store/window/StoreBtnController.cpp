/*
 * Looks every two seconds whether a booster sale is available, and shows the gift or hides gift
 * and note to match. The first sale seen also lets the note slide out and back.
 */
#include "store/window/StoreBtnController.h"

#include "engine/time/Tween.h"
#include "framework/core/MonoExtensions.h"
#include "store/offers/BoosterSalesManager.h"

ENGINE_COMPONENT(StoreBtnController);

void StoreBtnController::OnEnable() {
    HideNote();
    MonoExtensions::Every(this, 2, &StoreBtnController::Refresh);
}

void StoreBtnController::Refresh() {
    if (!BoosterSalesManager::IsAvailable()) return HideNote();
    txtNote->SetTerm("ShopNote_Sale");
    imgGift->SetActive(true);
    // The flag is cleared as it is read, so later rounds do not start the slide again.
    if (std::exchange(playAnimation, false)) Run(PlayAnimation());
}

Routine StoreBtnController::PlayAnimation() {
    const auto slideTo = [this](float x) { return MoveTo(rectSlider, {x, 0}, 1).Real(); };
    rectSlider->SetAnchoredPosition({slideDefaultPosX, 0});
    rectSlider->SetActive(true);
    Tween slide = slideTo(slidePosX);
    co_await slide;
    co_await RealSeconds(2);
    slide = slideTo(slideDefaultPosX);
    co_await slide;
    const Vec2 from = imgGift->Position();
    // Placed directly under the button, the gift stays visible when the slider is switched off.
    // New parent, anchors and pivot could shift it, so its old position is put back before it
    // moves on.
    imgGift->SetParent(&Owner());
    imgGift->SetAnchors({0.5f, 1}, {0.5f, 1});
    imgGift->SetPivot({0.5f, 0.5f});
    imgGift->SetPosition(from);
    slide = MoveTo(imgGift, {58, -33}, 1).Real();
    rectSlider->SetActive(false);
}

void StoreBtnController::HideNote() {
    rectSlider->SetActive(false);
    imgGift->SetActive(false);
}
