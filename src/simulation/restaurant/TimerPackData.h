#pragma once

#include <string>
#include <vector>

#include "framework/ui/RectTransformData.h"
#include "simulation/restaurant/GameplayFile.h"

/// Where the cooking clocks of a kitchen item stand, by its positions. The place of each is how far the item lies from
/// its clock, in world units.
struct TimerPackData {
    std::string name;
    std::vector<Korvane::RectTransformData> rects;
    void Fields(auto& f) { f("name", name)("rects", rects); }
};

/// The file "Timer" of a restaurant.
struct TimerPackDataList : GameplayFileBase {
    std::vector<TimerPackData> list;
    void Fields(auto& f) {
        GameplayFileBase::Fields(f);
        f("list", list);
    }
};
