#pragma once

#include <optional>
#include <string>
#include <vector>

#include "framework/ui/RectTransformData.h"
#include "simulation/restaurant/GameplayFile.h"

/// A customer who visits a restaurant, and the place where the seat of that number is.
struct CustomerItemData {
    std::string name;
    std::optional<Korvane::RectTransformData> transform;
    void Fields(auto& f) { f("name", name)("transform", transform); }
};

/// The file "Customers" of a restaurant.
struct CustomerItemDataInRest : GameplayFileBase {
    std::vector<CustomerItemData> customerItemDataList_s;
    int validPositionCount = 0;  ///< how many seats there are
    void Fields(auto& f) {
        GameplayFileBase::Fields(f);
        f("customerItemDataList_s", customerItemDataList_s)("validPositionCount", validPositionCount);
    }
};
