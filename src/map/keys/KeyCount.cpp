#include "map/keys/KeyCount.h"

#include "data/stores/DataManager.h"
#include "map/rules/LevelKeys.h"

ENGINE_COMPONENT(KeyCount);

static int Held(int restaurant) {
    const int flying = APIItemMapSupport::LastLvPlay() ? 1 : 0;
    return DataManager::Instance()->GetRestaurantKeys(restaurant) - flying;
}

std::string KeyCount::Of(int restaurant, int needed) {
    return std::to_string(Held(restaurant)) + "/" + std::to_string(needed);
}

void KeyCount::Show(int restaurant, int needed) {
    txtNumKey->SetText(Of(restaurant, needed));
    const float held = static_cast<float>(Held(restaurant));
    processBar->fill = needed > 0 ? Clamp01(held / static_cast<float>(needed)) : needed == 0 && held > 0 ? 1.0f : 0.0f;
}
