/*
 * Notes, when a save has been chosen, how far that save reaches and how far play is possible here,
 * and keeps both until they are reset.
 */
#include "map/navigation/SupportListener.h"

#include "content/packs/RestaurantUnlock.h"
#include "data/sync/DataSyncUtils.h"
#include "data/tables/APIItemMapSupport.h"
#include "framework/core/EventManager.h"

ENGINE_COMPONENT(SupportListener);

void SupportListener::OnEnable() {
    EventManager::onAfterChooseDataEvent->Add(this, &SupportListener::OnAfterChooseDataEvent);
}

void SupportListener::OnAfterChooseDataEvent() {
    IsChooseData = true;
    idRestSync = DataSyncUtils::sycnResId;
    indexRestSync = APIItemMapSupport::GetIndexResById(idRestSync);
    idRestCanPlay = APIItemMapSupport::GetLastRestCanPlayNow();
    // Without a playable restaurant there is nothing to compare, so the flag and ids set above are
    // dropped again.
    if (idRestCanPlay == -1) return ResetCacheChooseData();
    indexRestCanPlay = APIItemMapSupport::GetIndexResById(idRestCanPlay);
}

void SupportListener::ResetCacheChooseData() {
    IsChooseData = false;
    idRestSync = indexRestSync = idRestCanPlay = indexRestCanPlay = 0;
    DataSyncUtils::sycnResId = -1;
}
