#pragma once

namespace packer {

class Faults;
struct ContentPlaces;

/// Draws into that folder, where the content goes too, what there is to be looked at: pictures, figures, kitchens.
void DrawSheets(const ContentPlaces& out, Faults& faults);

}  // namespace packer
