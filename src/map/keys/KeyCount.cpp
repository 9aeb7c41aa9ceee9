/*
 * Writes the keys held against those needed. Held and Of leave out a key that is still flying,
 * while Show takes the stored number.
 */
#include "map/keys/KeyCount.h"

#include "data/stores/DataManager.h"
#include "simulation/progress/LevelKeys.h"

ENGINE_COMPONENT(KeyCount);

static std::string Written(int held, int needed) { return std::to_string(held) + "/" + std::to_string(needed); }

int KeyCount::Held(int restaurant) {
    // The store already counts the flying key: with 5 stored, Held gives 4.
    const int flying = APIItemMapSupport::LastLvPlay() ? 1 : 0;
    return DataManager::Instance()->GetRestaurantKeys(restaurant) - flying;
}

std::string KeyCount::Of(int restaurant, int needed) { return Written(Held(restaurant), needed); }

void KeyCount::Show(int restaurant, int needed) {
    const int held = DataManager::Instance()->GetRestaurantKeys(restaurant);
    txtNumKey->SetText(Written(held, needed));
    // Nothing is divided by zero: when no key is needed, a single one fills the bar.
    if (needed > 0)
        processBar->fill = Clamp01(static_cast<float>(held) / static_cast<float>(needed));
    else
        processBar->fill = needed == 0 && held > 0 ? 1.0f : 0.0f;
}
