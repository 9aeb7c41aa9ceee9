/*
 * Switches drawing, taps and darkening of the level's scene and finds the layers of the restaurant
 * by name. Layer asks for the restaurant anew at each call, so its answer follows the one that is
 * built and is null without one. SetActiveBlackBlur makes its cover when first needed and then
 * reuses it.
 */
#include "simulation/level/GameplayHierachyManager.h"

#include "engine/assets/Resources.h"
#include "engine/time/Tween.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "simulation/restaurant/MorvikUtilities.h"

ENGINE_COMPONENT(GameplayHierachyManager);

using namespace MorvikUtilities;

void GameplayHierachyManager::SetIsVisible(bool on) { Owner().Get<Canvas>()->SetEnabled(on); }

void GameplayHierachyManager::SetCanTap(bool on) { CanvasGroup::Of(*screenScaler).locked = !on; }

Ref<SceneObject> GameplayHierachyManager::Layer(const char* name) const {
    const Ref<SceneObject> restaurant = Restaurant();
    return restaurant ? restaurant->Child(name) : nullptr;
}

Ref<SceneObject> GameplayHierachyManager::BackgroundItemFrontofCustomersTransfrom() const {
    return Layer(GO_NAME_BACKGROUND_ITEMS_FRONT_OF_CUSTOMERS);
}

Ref<SceneObject> GameplayHierachyManager::CustomersFather() const { return Layer(GO_NAME_CUSTOMERS_FATHER); }

void GameplayHierachyManager::SetActiveBlackBlur(bool on, Color light) {
    if (on && !blackBlur && BackgroundItemFrontofCustomersTransfrom()) {
        blackBlur = SceneObject::Make("BlackBlur", Restaurant());
        blackBlur->SetIndex(1);
        blackBlur->SetSizeDelta({3000, 3000});
        blackBlur->SetTaps(false);
        blackBlur->Add<Image>()->sprite = Resources::FindSprite("ui/white");
        // Starts inactive so that the test below takes it for hidden and makes it transparent
        // before the fade.
        blackBlur->SetActive(false);
    }
    if (!blackBlur) return;
    const Ref<Image> cover = blackBlur->Get<Image>();
    // A cover that is already showing keeps its colour, so a new light fades in from there without
    // a jump.
    if (!blackBlur->IsActive()) cover->color = light.WithAlpha(0);
    blackBlur->SetActive(on);
    // Stops a fade from an earlier call, which would otherwise work on the same colour as the new
    // one.
    Tweens::Cancel(blackBlur);
    if (on) ColorTo(cover, light, 0.6);
}
