#pragma once

#include "engine/scene/Singleton.h"

/// Shares a picture of the screen, with the player's code for friends who want to join.
class NativeShareUtils final : public SingletonPersistent<NativeShareUtils> {
public:
    /// Nothing while a picture is on its way to the share sheet.
    void ShareBtnPress();

    void OnCreate() override;

private:
    Routine Share();

    /// What only the picture shows.
    Child<SceneObject> CanvasShareObj{this, "CanvasShareObj"};
    bool isProcessing = false;
};
