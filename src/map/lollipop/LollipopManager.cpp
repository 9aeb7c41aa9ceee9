/*
 * Keeps the map's lollipop button up to date. A currency event rereads the number of lollipops,
 * while a repeating call rereads the time left; OnUpdateData does both at once for the popup.
 */
#include "map/lollipop/LollipopManager.h"

#include "data/stores/DataManager.h"
#include "data/stores/DataManagerEvent.h"
#include "framework/core/MonoExtensions.h"
#include "framework/time/DurationTexts.h"
#include "map/lollipop/APILollipopSupport.h"

ENGINE_COMPONENT(LollipopManager);

void LollipopManager::OnCreate() {
    Singleton::OnCreate();
    // The event's arguments are ignored: whichever currency changed, the number is read afresh.
    DataManagerEvent::onCurrencyChange->Add(this, [this](DATA_CURRENCY, int) { OnUpdateNumLollipop(); });
}

void LollipopManager::OnEnable() {
    OnUpdateNumLollipop();
    MonoExtensions::Every(this, 1, &LollipopManager::OnCountDownTime);
}

void LollipopManager::OnUpdateData() {
    OnUpdateNumLollipop();
    OnCountDownTime();
}

void LollipopManager::OnUpdateNumLollipop() {
    const int number = DataManager::GetDataModel().currency.GetBooster(BOOST_TYPE::LOLLIPOP);
    txtNumLolliPop->SetText(std::to_string(number));
    count->SetActive(number > 0);  // beside "Collect" a 0 would read as nothing to collect
}

void LollipopManager::OnCountDownTime() {
    // This call also deletes the saved start time once the batch is ready.
    const int left = APILollipopSupport::SecondsLeft();
    if (left > 0)
        txtTime->SetText(CountDownTimeUtil::GetTimeString(left));
    else
        txtTime->SetTerm("Collect");
}
