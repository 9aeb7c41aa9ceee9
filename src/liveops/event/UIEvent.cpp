/*
 * Shows the restaurants of the event as cards, keeps one of them chosen and starts a run there.
 * The choice is a place in a copy of the event taken on opening, and becomes a restaurant only
 * when play is pressed. A clock renews the remaining time each second.
 */
#include "liveops/event/UIEvent.h"

#include "backend/event/APIEventManager.h"
#include "content/audio/AudioManager.h"
#include "content/packs/AssetBundleGamePlay.h"
#include "data/stores/DataManager.h"
#include "data/tables/APIItemMapSupport.h"
#include "framework/core/MonoExtensions.h"
#include "framework/time/DurationTexts.h"
#include "framework/ui/Notices.h"
#include "framework/ui/UIConstants.h"
#include "liveops/event/EventControler.h"

ENGINE_COMPONENT(UIEvent);

void UIEvent::InitUIData() {
    APIEventManager::isPlayEvent = false;  // news led here before the map could, which needn't do it again
    event = APIEventManager::eventModel->value_or(ModelEvent());
    for (int place = 0; place < listRestaurant.Count(); ++place) {
        listRestaurant[place]->InitUI(event, place);
        listRestaurant[place]->btnRes->Clicked.Set(this, [this, place] { OnClickButtonRes(place); });
    }
    Choose(event.FirstPlace());
    // UpdateUI can come here again, so the former clock is stopped first; otherwise two would
    // tick.
    Stop(clock);
    clock = MonoExtensions::Every(this, 1, &UIEvent::OnCountTime);
}

void UIEvent::OnClickButtonRes(int indexRes) {
    Choose(indexRes);
    AudioManager::PlaySoundBtn();
}

// Every card is told its state, so the former choice is cleared too. A place that no card has
// leaves none chosen.
void UIEvent::Choose(int place) {
    indexResChoose = place;
    for (int i = 0; i < listRestaurant.Count(); ++i)
        i == place ? listRestaurant[i]->OnSetButtonChoose() : listRestaurant[i]->OnSetButtonNormal();
}

void UIEvent::OnCountTime() {
    const int left = APIEventManager::GetTimeRemainingEvent();
    txtTime->SetText(left > 0 ? CountDownTimeUtil::GetTimeEvent(left) : "0 Day");
}

void UIEvent::OnClickButtonLeader() { EventControler::OpenLeaderBoard(); }

void UIEvent::OnClickButtonPlay() {
    const int restaurant = event.Restaurant(indexResChoose);
    // A restaurant of 0 means that the chosen place has none. The shared event is tested as well,
    // since it can be gone while the copy is still shown.
    if (restaurant == 0 || !*APIEventManager::eventModel) return UIUtils::UnexpectErrorNotice();
    if (!EventControler::CanStartRun()) return;
    const auto refuse = [](const char* why) { UIUtils::ShowMsg("title_collect_key", why, "OK"); };
    if (DataManager::GetDataModel().Restaurant(restaurant).UnlockState() != 1)
        return refuse("unlock_res_to_join_event");
    if (!APIItemMapSupport::IsFirstRest(restaurant) && !AssetBundleGamePlay::CheckHasBundleGamePlay(restaurant))
        return refuse("download_res_to_join_event");
    // Each check above returns early, so the restaurant is recorded only for a run that may go on.
    EventControler::currentRestPlay = restaurant;
    APIEventManager::CheckLastTimeEvent();
    CloseAfter([] { PopupManager::Instance()->OpenPopupWindows(UIConstants::UILevelGoalEvent); });
}
