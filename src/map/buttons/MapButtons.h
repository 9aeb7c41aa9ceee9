#pragma once

#include <span>

#include "engine/scene/Component.h"

/// A button of the map or of its menu. It is hidden while the content has no popup of that name, and until its feature
/// is open.
struct MapButton {
    const char* name;             ///< in the layout
    const char* popup = nullptr;  ///< by its path; none for a button that opens none
    bool (*isOpen)() = nullptr;   ///< none: always
    bool (*hasNews)() = nullptr;  ///< whether its badge shows; none: whoever has news shows it
    void (*press)() = nullptr;    ///< none: opens the popup
    double refresh = 0;           ///< seconds after which the two questions are asked again
};

namespace MapButtons {

/// Those around the restaurant.
std::span<const MapButton> OfMap();

/// Makes the buttons of a screen do what they are for.
void Wire(Component& screen, std::span<const MapButton> buttons);
/// Asks again which of them show, and which carry a badge.
void Refresh(const Component& screen, std::span<const MapButton> buttons);

}  // namespace MapButtons
