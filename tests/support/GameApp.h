#pragma once

#include "framework/ui/PopupManager.h"
#include "support/TestApp.h"

/// The game with the managers that every popup needs, in an empty scene.
class GameApp : public TestApp {
public:
    explicit GameApp(AppConfig config = DefaultConfig());

    /// An empty scene of that name.
    void EnterScene(const std::string& name);

    /// Puts a manager on a root object of its own.
    template <class T>
    static Ref<T> Add() {
        return SceneObject::Make(TypeName<T>())->template Add<T>();
    }
};
