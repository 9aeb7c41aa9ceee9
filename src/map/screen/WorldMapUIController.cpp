#include "map/screen/WorldMapUIController.h"

#include "engine/draw/Screen.h"
#include "engine/time/Tween.h"

ENGINE_COMPONENT(WorldMapUIController);

void WorldMapUIController::HideCanvas() {
    isHideCanvas = true;
    Slide({-500, 0}, {500, 0}, {0, -500}, Ease::InOutBack);
}

void WorldMapUIController::ShowCanvas() {
    isHideCanvas = false;
    const bool hasNotch = Screen::SafeArea().Size().x < static_cast<float>(Screen::Width());
    const float inset = hasNotch ? 50.0f : 0.0f;
    Slide({inset, 0}, {-inset, 0}, {0, 0}, Ease::OutBack);
}

void WorldMapUIController::Slide(Vec2 left, Vec2 right, Vec2 bottom, Ease ease) {
    const auto move = [ease](const Ref<SceneObject>& panel, Vec2 to) {
        if (panel) MoveTo(panel, to, 0.5).Ease(ease).Real();
    };
    move(panelLeft, left);
    move(panelRight, right);
    move(panelBot, bottom);
}
