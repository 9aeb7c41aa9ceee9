/*
 * Polls the keys at each update and turns changes into events: presses go to events shared by
 * everybody, releases to the actions registered for that key.
 */
#include "framework/ui/InputMan.h"

#include "framework/core/ExceptionMan.h"

namespace Korvane {

ENGINE_COMPONENT(InputMan);
ENGINE_COMPONENT(InputController);

void InputMan::OnUpdate() {
    if (Input::KeyPressed(Key::Escape)) DoOnKeyDown_Escape->Raise();
    if (Input::AnyPressed()) DoOnAnyKeyDown->Raise();
}

Event<>::Id InputController::RegisterOnKeyUpAction(Key key, std::function<void()> act) {
    if (!act)
        throw GlobalKorvanes::ExceptionMan::GetException({"cant register act null for key: " + Input::NameOf(key)});
    // The Id belongs to this key's event, so unregistering needs the same key along with it.
    return onKeyUpActions[key].Add(std::move(act));
}

void InputController::UnregisterOnKeyUpAction(Key key, Event<>::Id action) { onKeyUpActions[key].Remove(action); }

void InputController::OnUpdate() {
    // A release during the block isn't kept for later.
    if (!Input::Ui()) return;
    for (auto& [key, actions] : onKeyUpActions)
        if (Input::KeyReleased(key)) actions.Raise();
}

}  // namespace Korvane
