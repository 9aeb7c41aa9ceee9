#include "backend/event/EventRecords.h"

#include "data/stores/DataUtils.h"
#include "engine/base/Culture.h"
#include "engine/base/Records.h"

/// An empty record for an empty text, and for one that makes no sense.
template <class T>
static T ReadPart(const std::string& json) {
    try {
        if (!json.empty()) return FromJson<T>(json);
    } catch (const Error& error) {
        DataUtils::LogException("ModelEvent", error);
    }
    return {};
}

void ModelEvent::ParseListRest() { list_res = ReadPart<std::vector<std::string>>(rest_ids); }

void ModelEvent::GetBestPlayer() {
    best_player.clear();
    for (const std::string& best : lead) best_player.push_back(ReadPart<ModelBestPlayer>(best));
}

int ModelEvent::Restaurant(int place) const {
    int restaurant = 0;
    if (place >= 0 && place < std::min(restaurants, static_cast<int>(list_res.size())))
        Culture::Number(list_res[static_cast<std::size_t>(place)], restaurant);
    return restaurant;
}

int ModelEvent::FirstPlace() const {
    for (int place = 0; place < restaurants; ++place)
        if (Restaurant(place) > 0) return place;
    return -1;
}
