#pragma once

#include "engine/ui/LoopList.h"

/// How the list of restaurants appears.
namespace NavigationEffector {

/// The cards in view pop up one after the other. Those that come later are there at once.
void RunShowItemsEffect(const LoopList& cards);

}  // namespace NavigationEffector
