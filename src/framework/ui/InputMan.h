#pragma once

#include <functional>
#include <map>

#include "engine/input/Input.h"
#include "framework/core/SingletonPersistentStatic.h"

namespace Korvane {

/// Tells everybody when a key goes down, or the pointer.
class InputMan final : public SingletonPersistentStatic<InputMan> {
public:
    /// Comes before the other one.
    inline static Static<Event<>> DoOnKeyDown_Escape;
    inline static Static<Event<>> DoOnAnyKeyDown;

    void OnUpdate() override;
};

/// Gives keys something to do on its screen, when they go up. Nothing happens while the player's input is blocked.
class InputController final : public Component {
public:
    /// Throws without an action.
    Event<>::Id RegisterOnKeyUpAction(Key key, std::function<void()> act);
    void UnregisterOnKeyUpAction(Key key, Event<>::Id action);

    void OnUpdate() override;

private:
    std::map<Key, Event<>> onKeyUpActions;
};

}  // namespace Korvane
