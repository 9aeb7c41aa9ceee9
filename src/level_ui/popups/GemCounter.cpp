/*
 * Writes the number of gems at the start and again after a change of whichever currency.
 */
#include "level_ui/popups/GemCounter.h"

#include "data/stores/DataManagerEvent.h"
#include "simulation/bridge/APIManager.h"

ENGINE_COMPONENT(GemCounter);

void GemCounter::OnCreate() {
    DataManagerEvent::onCurrencyChange->Add(this, [this](DATA_CURRENCY, int) { Show(); });
    Show();
}

void GemCounter::Show() { value->SetText(std::to_string(APIManager::Gems())); }
