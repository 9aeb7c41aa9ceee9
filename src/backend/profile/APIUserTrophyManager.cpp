/*
 * Asks the backend for the player's trophies, keeps them in dicPlayerTrophy by restaurant, and
 * answers lookups from there without asking again.
 */
#include "backend/profile/APIUserTrophyManager.h"

#include "backend/client/APIOperations.h"
#include "backend/client/Ask.h"

using Korvane::Utilities::SafeCall;

void APIUserTrophyManager::GetPlayerTrophy(std::function<void()> onloaded, std::function<void()> onfail) {
    const auto take = [onloaded](const std::vector<JsonValue>& restaurants) {
        // Built aside and moved in whole, so a failed request leaves the former map; of two
        // entries with one rest_id, emplace keeps the first.
        std::map<int, JsonValue> trophies;
        for (const JsonValue& restaurant : restaurants) trophies.emplace(restaurant["rest_id"].Int(), restaurant);
        dicPlayerTrophy = std::move(trophies);
        SafeCall(onloaded);
    };
    Ask(APIUserTrophyGet(), take, [onfail](const APIFailure&) { SafeCall(onfail); });
}

JsonValue APIUserTrophyManager::GetTrophyByRest(int idRest) {
    const auto& trophies = dicPlayerTrophy.Get();
    return trophies && trophies->contains(idRest) ? trophies->at(idRest) : JsonValue::Object();
}
