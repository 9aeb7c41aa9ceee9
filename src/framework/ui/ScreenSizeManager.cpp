/*
 * Compares the screen size with the last one seen on each update and raises `OnChanged` with the
 * new ratio when it differs. The stored size starts at 0 by 0, so the first update counts as a
 * change.
 */
#include "framework/ui/ScreenSizeManager.h"

#include "engine/base/Round.h"
#include "engine/draw/Screen.h"

namespace Korvane {

ENGINE_COMPONENT(ScreenSizeManager);

double ScreenSizeManager::Ratio() { return Round(static_cast<double>(Screen::Width()) / Screen::Height(), 2); }

void ScreenSizeManager::OnUpdate() {
    if (currentWeight == Screen::Width() && currentHeight == Screen::Height()) return;
    currentWeight = Screen::Width();
    currentHeight = Screen::Height();
    OnChanged->Raise(Ratio());
    if (!destroyAfterFirstChange) return;
    Dispose();
    Owner().Remove(*this);
}

}  // namespace Korvane
