/*
 * Draws the card of one restaurant and turns its buttons into unlocking, downloading or a jump on
 * the map. InitData ties the card to a restaurant and to the three notices of its pack. Progress
 * notices move just the bar, while the end or failure of a download redraws the card through
 * InitUI, which asks for the current state anew.
 */
#include "map/navigation/NaviItem.h"

#include "content/download/AssetBundleDefine.h"
#include "content/download/DownloadDefine.h"
#include "data/level/LevelState.h"
#include "data/tables/APIItemMapSupport.h"
#include "engine/time/Tween.h"
#include "framework/core/NotificationCenter.h"
#include "framework/ui/GetWorldPos.h"
#include "map/navigation/RestaurantOpening.h"
#include "map/navigation/RestaurantPicture.h"
#include "map/navigation/UINavigation.h"
#include "map/pager/WorldMapController.h"

ENGINE_COMPONENT(NaviItem);

using namespace APIItemMapSupport;

void NaviItem::InitData(int index) {
    // `indexRest` counts from 1, so its initial 0 stands for no restaurant and index 0 still gets
    // through the first time.
    if (indexRest == index + 1) return;
    // Must come before `currentNameBundle` changes, since the names of the notices to remove are
    // built from the old one.
    Listen(false);
    indexRest = index + 1;
    idRest = GetIdRestaurantByIndex(index);
    currentNameBundle = AssetBundleDefine::KeyOfRestaurant(idRest);
    Listen(true);
    InitUI();
}

/// The download belongs to nobody, so every card that shows the restaurant hears of it.
void NaviItem::Listen(bool on) {
    NotificationCenter& center = NotificationCenter::DefaultCenter();
    if (!on) {
        for (const char* notice : {"navi", "complete_navi", "error_navi"})
            if (!currentNameBundle.empty()) center.RemoveObserver(this, notice + currentNameBundle);
        return;
    }
    center.AddObserver(this, "navi" + currentNameBundle, [this](const NotificationCenter::Arguments& args) {
        OnDownloadProgress(static_cast<float>(args.at(0).Number()));
    });
    center.AddObserver(this, "complete_navi" + currentNameBundle, [this] { InitUI(); });
    // InitUI reads the download list, which the failure handler in RestaurantOpening::Download
    // clears; the delay of 0 keeps the redraw out of the notice itself.
    center.AddObserver(this, "error_navi" + currentNameBundle, [this] { Delay(this, 0, [this] { InitUI(); }); });
}

void NaviItem::InitUI() {
    txtRestName->SetTerm("REST_NAME_" + std::to_string(idRest));
    const bool isNext =
        idRest == GetRestUnlockByIdRest(levelState->CurrentRestaurant) && RestaurantOpening::CanPlay(idRest);
    btnMain->Owner().Get<GetWorldPos>()->ConfigureName = isNext ? "btnUnlockRest" : "";  // where a tour leads on
    RestaurantPicture::Show(iconRest, idRest);
    OnSetupButton();
    SetLayoutItem();
    CheckShowStarProgress();
}

void NaviItem::OnSetupButton() {
    const bool isOnItsWay = DownloadDefine::CheckHasDownloadCurrentRes(idRest);
    const auto step = isOnItsWay ? RestaurantOpening::Step::None : RestaurantOpening::NextStep(idRest);
    btnUnlock->Owner().SetActive(step == RestaurantOpening::Step::Unlock);
    btnDownload->Owner().SetActive(step == RestaurantOpening::Step::Download);
    // The bar goes back to 0 only when the group appears or disappears, so a redraw in the middle
    // of a download leaves the percentage alone.
    if (isOnItsWay != groupDownloading->IsActive()) OnDownloadProgress(0);
    groupDownloading->SetActive(isOnItsWay);
}

void NaviItem::SetLayoutItem() {
    const bool isOpen = RestaurantOpening::CanPlay(idRest), isCurrent = idRest == levelState->CurrentRestaurant;
    root->SetScale(isCurrent ? scaleChoose : 1.0f);
    // The current restaurant gets its border even if it can't be played; the padlock below depends
    // on that alone.
    imgBorder->sprite = isCurrent ? *borChoose : isOpen ? *borNormal : *borLock;
    iconLocked->SetActive(!isOpen);
}

void NaviItem::CheckShowStarProgress() {
    const int earned = GetTotalStarEarn(idRest), all = GetTotalStar(idRest);
    const bool isOpen = RestaurantOpening::CanPlay(idRest);
    groupStar->SetActive(isOpen && earned != all);
    iconCompleted->SetActive(isOpen && earned == all);
    txtPercentStar->SetText(std::to_string(earned) + "/" + std::to_string(all));
    // 30 of 60 stars fill half the bar, and a total of 0 leaves it empty instead of dividing by
    // zero.
    processStar->fill = all > 0 ? static_cast<float>(earned) / static_cast<float>(all) : 0;
}

void NaviItem::OnDownloadProgress(float percent) {
    // `percent` runs from 0 to 100. The cast cuts the decimals: 45.9 reads "45%" while the bar
    // stands at 0.459.
    txtPercentDown->SetText(std::to_string(static_cast<int>(percent)) + "%");
    processDownload->fill = percent / 100;
}

void NaviItem::OnClickUnlockRestaurant() {
    RestaurantOpening::Unlock(idRest);
    // The call above may unlock, start a download or just show a notice; the redraw picks up
    // whichever state results.
    InitUI();
}

void NaviItem::OnClickDownloadRestaurant() {
    RestaurantOpening::Download(idRest);
    InitUI();
}

void NaviItem::OnClickBtnNavi() {
    if (DownloadDefine::CheckHasDownloadCurrentRes(idRest)) return;
    // Here the card acts like its unlock button, even when the download button is the one on view.
    if (!RestaurantOpening::CanPlay(idRest)) return OnClickUnlockRestaurant();
    if (const auto map = WorldMapController::Instance()) map->SrollToPageWorldMap(idRest, true);
    if (const auto popup = UINavigation::Instance()) popup->ClosePopup();
}
