/*
 * Creates the top bar when it is first asked for and passes requests on to it. Loading answers
 * through a callback, so `topBarMap` may still be empty; most calls then do nothing, but
 * `isVisible` is remembered and applied once the bar arrives.
 */
#include "framework/ui/UITopbarManager.h"

#include "content/bundles/AssetBundleLoader.h"
#include "engine/draw/Screen.h"
#include "engine/scene/Template.h"
#include "engine/ui/Canvas.h"
#include "framework/rules/Surroundings.h"
#include "framework/ui/PopupManager.h"
#include "framework/ui/UIConstants.h"

ENGINE_COMPONENT(UITopbarManager);

void UITopbarManager::OnCreate() {
    SingletonPersistent::OnCreate();
    Screen::Resized->Add(this, [this] {
        if (topBarMap) topBarMap->Arrange();
        // Has to follow Arrange, which sets the full scale and would make a bar hidden by scale 0
        // visible again.
        ApplyScale();
    });
}

void UITopbarManager::CreatTopbarMap() {
    AssetBundleLoader::Instance()->LoadUIBundle(UIConstants::UITopbarMap, [this](const auto& screen) {
        if (!screen) return;
        topBarMap = screen->Make(uiCanvas)->template Get<TopbarMap>();
        topBarMap->Arrange();
        ApplyScale();
    });
}

void UITopbarManager::ApplyScale() {
    if (topBarMap) topBarMap->Owner().SetScale(isVisible ? TopbarMap::GetTopBarScale() : 0);
}

void UITopbarManager::ShowTopbarMap(float scaleSize) {
    // Only zero matters: 0.5 shows the bar in the same size as 1.
    isVisible = scaleSize != 0;
    if (topBarMap)
        topBarMap->Owner().SetActive(true);
    else
        CreatTopbarMap();
    ApplyScale();
}

void UITopbarManager::HideTopbarMap() {
    if (topBarMap) topBarMap->Owner().SetActive(false);
}

void UITopbarManager::ShowTopBarShop() {
    if (topBarMap) topBarMap->ShowTopBarShop();
}

void UITopbarManager::HideTopBarShop() {
    if (topBarMap) topBarMap->HideTopBarShop();
}

void UITopbarManager::ShowTopBarUpgrade(int restaurant) {
    if (!topBarMap) return;
    // During play the bar may be inactive, so it is switched on here, and HideTopBarUpgrade
    // switches it off again there.
    topBarMap->Owner().SetActive(true);
    topBarMap->ShowTopBarUpgrade(restaurant);
    BringToFront();
}

void UITopbarManager::HideTopBarUpgrade() {
    if (!topBarMap) return;
    topBarMap->HideTopBarUpgrade();
    if (GameUtils::InSceneGamePlay()) HideTopbarMap();
}

void UITopbarManager::SetLayerTopbarMap(int layer) {
    if (topBarMap) topBarMap->OnSetLayerTopbar(layer);
}

void UITopbarManager::BringToFront() { SetLayerTopbarMap(PopupManager::IncreasePopupOrder(1)); }

// Without a bar nothing can be locked, so the answer is yes.
bool UITopbarManager::canTouchTopBar() const { return !topBarMap || !CanvasGroup::Of(topBarMap->Owner()).locked; }

void UITopbarManager::SetcanTouchTopBar(bool to) {
    if (topBarMap) CanvasGroup::Of(topBarMap->Owner()).locked = !to;
}
