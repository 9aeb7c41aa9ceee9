#pragma once

#include <functional>
#include <map>
#include <optional>

#include "engine/base/Json.h"
#include "engine/base/Static.h"

/// The trophies that the player has won in the weekly events.
namespace APIUserTrophyManager {

/// By restaurant: how many there are of each, as "t1", "t2" and so on. Whoever makes them out of date sets none.
inline Static<std::optional<std::map<int, JsonValue>>> dicPlayerTrophy{std::map<int, JsonValue>()};

void GetPlayerTrophy(std::function<void()> onloaded = {}, std::function<void()> onfail = {});
/// An empty object without any.
JsonValue GetTrophyByRest(int idRest);

}  // namespace APIUserTrophyManager
