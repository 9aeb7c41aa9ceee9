/*
 * Hides the popup on a press, then either counts a reconnection, for which others wait, or brings
 * the popup back after a delay while there is no internet.
 */
#include "content/download/SceneDownloadData.h"

#include "engine/time/Tween.h"
#include "framework/core/InternetManager.h"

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
