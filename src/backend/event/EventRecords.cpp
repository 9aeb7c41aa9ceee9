/*
 * Turns the JSON texts of the weekly event into lists and looks up restaurants in them, so
 * ParseListRest has to run before Restaurant or FirstPlace can find one.
 */
#include "backend/event/EventRecords.h"

#include "engine/base/Culture.h"
#include "engine/base/JsonOr.h"

void ModelEvent::ParseListRest() { list_res = FromJsonOr<std::vector<std::string>>(rest_ids); }

void ModelEvent::GetBestPlayer() {
    best_player.clear();
    for (const std::string& best : lead) best_player.push_back(FromJsonOr<ModelBestPlayer>(best));
}

int ModelEvent::Restaurant(int place) const {
    int restaurant = 0;
    // With only two ids parsed, place 2 fails the size check and gives 0.
    if (place >= 0 && place < std::min(restaurants, static_cast<int>(list_res.size())))
        Culture::Number(list_res[static_cast<std::size_t>(place)], restaurant);
    return restaurant;
}

int ModelEvent::FirstPlace() const {
    for (int place = 0; place < restaurants; ++place)
        if (Restaurant(place) > 0) return place;
    return -1;
}
