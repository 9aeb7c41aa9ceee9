#pragma once

#include "framework/core/ExceptionMan.h"
#include "simulation/restaurant/LoadRestaurantManager.h"

/// For what makes no sense in the file of the restaurant's items.
inline Error ItemsError(const Korvane::Utilities::LogItems& items) {
    return GlobalKorvanes::ExceptionMan::GetException_File(LoadRestaurantManager::ItemsFilepath(), items);
}
