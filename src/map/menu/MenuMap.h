#pragma once

#include "engine/scene/Singleton.h"
#include "engine/time/Tween.h"
#include "framework/ui/ActionButton.h"
#include "map/menu/SpecialOffer.h"

/// The menu in the corner of the map: one button that folds out the others.
class MenuMap final : public Singleton<MenuMap> {
public:
    void OnStart() override;

private:
    void OnClickButtonMenu();
    void ShowListButton();
    void HideAllButton();

    ActionButton btnMenu{this, "btnMenu", &MenuMap::OnClickButtonMenu};
    Child<SceneObject> imgBgMenu{this, "imgBgMenu"};
    Child<SpecialOffer> offer{this, "offer"};
    bool isShowButton = false;
    Tween fold;                 // each fold ends the other
    std::vector<Tween> toCome;  // buttons that are still to appear
};
