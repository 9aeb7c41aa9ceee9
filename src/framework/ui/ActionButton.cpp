/*
 * Looks up the button at the stored path and attaches the action to it.
 */
#include "framework/ui/ActionButton.h"

void ActionButton::Resolve(const Component& owner) {
    Button* found = Part<Button>::Below(owner.Owner(), path);
    if (!found) ThrowMissingChild(owner, path, TypeName<Button>());
    static_cast<PartPtr<Button>&>(*this) = PartPtr<Button>(found);
    wire(*found);
}
