#include "store/window/StoreController.h"

#include "content/audio/AudioManager.h"
#include "content/bundles/AssetBundleSupport.h"
#include "engine/assets/Resources.h"
#include "engine/base/Records.h"
#include "engine/draw/Screen.h"
#include "engine/input/Input.h"
#include "framework/core/MonoExtensions.h"
#include "framework/rules/Surroundings.h"
#include "framework/ui/Notices.h"
#include "framework/ui/UIConstants.h"
#include "framework/ui/UITopbarManager.h"
#include "liveops/achievements/AchievementManager.h"
#include "map/navigation/GoHide.h"
#include "map/screen/MapController.h"
#include "store/analytics/GameAnalyticManager.h"
#include "store/offers/BoosterSalesManager.h"
#include "store/purchases/IAPManager.h"
#include "store/window/BoosterController.h"
#include "store/window/IAPController.h"

ENGINE_COMPONENT(StoreController);
ENGINE_COMPONENT(StoreBtn);

using Korvane::Direction;
using Korvane::Swipe;

namespace {

struct TabRow {
    const char* position;  ///< for the analytics
    void (*playTap)();
    double leaving;  ///< seconds until all its offers have gone
};
const TabRow& RowOf(STORE_TYPE tab) {
    static constexpr TabRow rows[] = {{"TA", AudioManager::PlaySoundTapGems, 0.4},
                                      {"TC", AudioManager::PlaySoundTapBundles, 0.5},
                                      {"TB", AudioManager::PlaySoundTapBoosters, 0.56}};
    return rows[static_cast<std::size_t>(tab)];
}

}  // namespace

void StoreBtn::Select(bool on) {
    imgLight->sprite = on ? *spriteSelected : *spriteDeselect;
    txtTab->color = on ? Color{255, 255, 255, 255} : Color{0x3E, 0x49, 0x57, 255};
    txtTab->outline = on ? *outlineSelected : Edge();
    btnTab->Owner().SetTaps(!on);
}

void StoreController::OnCreate() {
    Singleton::OnCreate();
    for (const auto& button : storeBtn)
        button->btnTab->Clicked.Add(this, [this, tab = *button->type] {
            RowOf(tab).playTap();
            OpenStoreTab(tab);
        });
    swipeArea->BeginDrag.Add(this, [this] { swipeFrom = Input::Pointer(); });
    swipeArea->EndDrag.Add(this, [this] { MoveBySwipeGesture(Swipe::GetDirection(swipeFrom, Input::Pointer(), 0)); });
    Screen::Resized->Add(this, &StoreController::Fit);
}

void StoreController::OnShow() {
    UIPopWindows::OnShow();
    Fit();
    const StoreArgs* store = Args<StoreArgs>();
    OpenStoreTab(store ? store->storeTab : STORE_TYPE::IAP);
    ShowTopbar();
    MonoExtensions::Every(this, 2, [this] { redPointBoost->SetActive(BoosterSalesManager::IsAvailable()); });
    Sales::Report(IN_APP_EVENT::IAP_POPUP_SHOW, {});
}

void StoreController::Fit() {
    constexpr float widest = 1810, margin = 44;
    const float scale = Screen::CanvasSize().y / Screen::FullCanvas.y;  // of the frame
    root->SetSize({std::min(Screen::CanvasSize().x / scale - 2 * margin, widest), root->Size().y});
    for (const Ref<StoreTab>& tab : Owner().AllBelow<StoreTab>()) tab->Fit();
}

void StoreController::ExportJson() const {
    std::vector<StoreItemCfg> rows;
    for (const Ref<IAPItem>& row : iapController->AllBelow<IAPItem>()) {
        rows.push_back(row->Place());
        rows.back().id = static_cast<int>(rows.size()) - 1;
    }
    Log::Error(ToJson(rows));
}

void StoreController::LoadJsonCfg() {
    const auto text = Resources::Load<std::string>("FileConfigs/store_config");
    if (text && !text->empty()) tableStore = FromJson<TableStore>(*text);
}

// Tabs

void StoreController::Init() {
    iapController->Get<StoreTab>()->Init();
    boosterController->Get<StoreTab>()->Init();
}

void StoreController::OpenStoreTab(STORE_TYPE tab) {
    const std::pair<STORE_TYPE, Ref<SceneObject>> pages[] = {{STORE_TYPE::IAP, iapController},
                                                             {STORE_TYPE::BUNDLE, bundleController},
                                                             {STORE_TYPE::BOOSTER, boosterController}};
    for (const auto& [opened, page] : pages) {
        const auto offers = page->Get<StoreTab>();
        opened == tab ? offers->Show() : offers->Hide();
    }
    for (const auto& button : storeBtn) button->Select(button->type == tab);
    currentTab = tab;
    GameAnalyticManager::TrackPosition(RowOf(tab).position);
}

void StoreController::MoveBySwipeGesture(Direction direction) {
    if (direction == Direction::Left && currentTab != STORE_TYPE::BOOSTER)
        OpenStoreTab(static_cast<STORE_TYPE>(static_cast<int>(currentTab) + 1));
    if (direction == Direction::Right && currentTab != STORE_TYPE::IAP)
        OpenStoreTab(static_cast<STORE_TYPE>(static_cast<int>(currentTab) - 1));
}

// Buying

void StoreController::BuyProduct(const Sale& sale) {
    if (!GameUtils::HasInternet()) return UIUtils::NoInternetNotice();
    IAPManager::Instance()->BuyProduct(sale, {.screen = this, .onBought = [this] { buyIAP = true; }});
}

SpritePtr StoreController::GetStoreSprite(const std::string& name) {
    return Resources::FindSprite("storeAtlas/" + name);
}

void StoreController::BuyBoostTutorial(BOOST_TYPE booster) {
    boosterController->Get<BoosterController>()->Press(booster);
}

// Closing

void StoreController::OnClickBtnClose() {
    Lock();  // the offers take their time to go, and none may be bought meanwhile
    MapSupporter::GoHide::GoAll("open_shop", false, 0.5);
    for (const Ref<StoreTab>& tab : Owner().AllBelow<StoreTab>()) tab->Dispose();
    MonoExtensions::InvokeSafe(
        *this, [this] { UIPopWindows::OnClickBtnClose(); }, RowOf(currentTab).leaving);
    LeaveTopbar();
    const bool fromEvent = std::exchange(*openFromEventPopup, false) && GameUtils::InSceneMap();
    const auto goOn = fromEvent ? MapController::ShowNext : buyIAP ? ShowFreeLives : nullptr;
    if (goOn)
        onHideCallBack = [goOn, done = onHideCallBack] {
            if (done) done();
            goOn();
        };
}

/// Every purchase has brought some time of free lives.
void StoreController::ShowFreeLives() {
    const auto next = [] {
        AchievementManager::SortListAchievement();
        MapController::ShowNext();
    };
    if (!AssetBundleSupport::HasScreen(UIConstants::UIInfinity)) return next();
    PopupManager::Instance()->OpenPopupWindows(UIConstants::UIInfinity, {.onHideCallBack = next});
}

// The bar above, which shows what the player has

void StoreController::ShowTopbar() {
    UITopbarManager& bar = *UITopbarManager::Instance();
    bar.ShowTopbarMap(1);
    bar.ShowTopBarShop();
    bar.SetLayerTopbarMap(PopupManager::popupOrderInLayer + 1);
}

void StoreController::LeaveTopbar() {
    UITopbarManager& bar = *UITopbarManager::Instance();
    bar.HideTopBarShop();
    if (PopupManager::Instance()->IsActivePopup(UIConstants::UIUpgrade))
        bar.ShowTopBarUpgrade();
    else if (GameUtils::InSceneMap())
        bar.SetLayerTopbarMap(1);
    else
        bar.HideTopbarMap();
}
