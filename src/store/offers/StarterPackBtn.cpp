/*
 * Writes the time left of the current restaurant's starter pack on the button, once a second while
 * it is enabled. In the last second and after the end, the text stays as it was.
 */
#include "store/offers/StarterPackBtn.h"

#include "data/level/LevelState.h"
#include "engine/time/Clock.h"
#include "framework/core/MonoExtensions.h"
#include "framework/time/DurationTexts.h"
#include "store/offers/StarterPackManager.h"

ENGINE_COMPONENT(StarterPackBtn);

void StarterPackBtn::OnEnable() { MonoExtensions::Every(this, 1, &StarterPackBtn::CountDown); }

void StarterPackBtn::CountDown() {
    const auto left =
        static_cast<std::int64_t>(StarterPackManager::GetCounDown(levelState->CurrentRestaurant) - Clock::Now());
    if (left < 1) return;
    // 7200 seconds show hours and minutes, 90 minutes and seconds, 45 only seconds.
    const char* format = left >= 3600 ? "%hhh%mmm" : left >= 60 ? "%mmm%sss" : "%sss";
    txtCountDown->SetText(GameUtils::GetTimeString(format, left));
}
