#include "content/download/SceneDownloadData.h"

#include "backend/network/InternetManager.h"
#include "engine/time/Tween.h"

ENGINE_COMPONENT(PopupRequireInternet);
ENGINE_COMPONENT(SceneDownloadData);

void PopupRequireInternet::OnStart() { btnRetry->Clicked.Set(this, &PopupRequireInternet::OnClickBtnReconnect); }

void PopupRequireInternet::OnClickBtnReconnect() {
    Owner().SetActive(false);
    Log::Info("ReconnectInternet");
    if (InternetManager::HasInternet())
        ++*reconnects;
    else
        Delay(this, 1, [this] { Owner().SetActive(true); }).Real();
}
