/*
 * Runs the store window: which tab is open, how a purchase starts and what follows when the window
 * closes. A static table ties each tab type to its page, sound, analytics name and closing time;
 * taps and swipes both look there and end in `OpenStoreTab`, which sets `currentTab`. The offers
 * in the tabs call `BuyProduct`, and a successful purchase sets `buyIAP`. Closing locks the
 * window, sends the offers away, and uses that flag to choose what comes next.
 */
#include "store/window/StoreController.h"

#include "content/audio/AudioManager.h"
#include "content/bundles/AssetBundleSupport.h"
#include "engine/assets/Resources.h"
#include "engine/base/FirstWhere.h"
#include "engine/base/Records.h"
#include "engine/draw/Screen.h"
#include "engine/input/Input.h"
#include "framework/analytics/GameAnalyticManager.h"
#include "framework/core/MonoExtensions.h"
#include "framework/rules/Surroundings.h"
#include "framework/ui/Notices.h"
#include "framework/ui/UIConstants.h"
#include "framework/ui/UITopbarManager.h"
#include "liveops/achievements/AchievementManager.h"
#include "map/navigation/GoHide.h"
#include "map/screen/MapController.h"
#include "store/offers/BoosterSalesManager.h"
#include "store/purchases/IAPManager.h"
#include "store/window/BoosterController.h"
#include "store/window/IAPController.h"

ENGINE_COMPONENT(StoreController);
ENGINE_COMPONENT(StoreBtn);

using Korvane::Direction;
using Korvane::Swipe;

/// What the code has to know of a tab. The layout has its page and its button.
struct StoreController::Tab {
    STORE_TYPE type;
    Child<StoreTab> StoreController::*page;
    const char* position;  ///< for the analytics
    void (*playTap)();
    double leaving;  ///< seconds until all its offers have gone

    static const Tab all[];  ///< from left to right
    static const Tab& Of(STORE_TYPE type);
};

// A swipe steps through these rows in their order, so moving a row changes which tab lies beside
// which.
const StoreController::Tab StoreController::Tab::all[] = {
    {STORE_TYPE::IAP, &StoreController::iapController, "TA", AudioManager::PlaySoundTapGems, 0.4},
    {STORE_TYPE::BUNDLE, &StoreController::bundleController, "TC", AudioManager::PlaySoundTapBundles, 0.5},
    {STORE_TYPE::BOOSTER, &StoreController::boosterController, "TB", AudioManager::PlaySoundTapBoosters, 0.56},
};

const StoreController::Tab& StoreController::Tab::Of(STORE_TYPE type) {
    if (const Tab* tab = FirstWhere(all, &Tab::type, type)) return *tab;
    throw Error("the store has no tab " + std::string(NameOf(type)));
}

void StoreBtn::Select(bool on) {
    imgLight->sprite = on ? *spriteSelected : *spriteDeselect;
    txtTab->color = on ? Color{255, 255, 255, 255} : Color{0x3E, 0x49, 0x57, 255};
    txtTab->outline = on ? *outlineSelected : Edge();
    // The button of the open tab takes no taps, so it cannot open its tab a second time.
    btnTab->Owner().SetTaps(!on);
}

void StoreController::OnCreate() {
    Singleton::OnCreate();
    // The handler takes its own copy of the tab type, as the loop variable is gone by the time of
    // a tap.
    for (const auto& button : storeBtn)
        button->btnTab->Clicked.Add(this, [this, tab = *button->type] {
            Tab::Of(tab).playTap();
            OpenStoreTab(tab);
        });
    swipeArea->EndDrag.Add(this, [this] {
        // Worked out anew at each drag, because the pixels per unit can change when the screen is
        // resized.
        const float least = swipeArea->distance * Screen::PixelsPerUnit();
        MoveBySwipeGesture(Swipe::GetDirection(Input::LastPress().at, Input::Pointer(), least));
    });
    Screen::Resized->Add(this, &StoreController::Fit);
}

void StoreController::OnShow() {
    UIPopWindows::OnShow();
    Fit();
    const StoreArgs* store = Args<StoreArgs>();
    // Opened without arguments, the store starts with the gem packs.
    OpenStoreTab(store ? store->storeTab : STORE_TYPE::IAP);
    ShowTopbar();
    // A sale can become available while the window is open, so the red point is checked again
    // every two seconds.
    MonoExtensions::Every(this, 2, [this] { redPointBoost->SetActive(BoosterSalesManager::IsAvailable()); });
    Sales::Report(IN_APP_EVENT::IAP_POPUP_SHOW, {});
}

void StoreController::Fit() {
    constexpr float widest = 1810, margin = 44;
    const float scale = Screen::CanvasSize().y / Screen::FullCanvas.y;  // of the frame
    // Dividing by the scale turns the canvas width into the units of the frame. At scale 1, a
    // canvas 1700 wide gives 1700 - 88 = 1612; from 1898 on, the limit of 1810 holds.
    root->SetSize({std::min(Screen::CanvasSize().x / scale - 2 * margin, widest), root->Size().y});
    for (const Ref<StoreTab>& tab : Owner().AllBelow<StoreTab>()) tab->Fit();
}

void StoreController::ExportJson() const {
    std::vector<StoreItemCfg> rows;
    for (const Ref<IAPItem>& row : iapController->Owner().AllBelow<IAPItem>()) {
        rows.push_back(row->Place());
        // The ids count from 0 in the order of the rows, so the third row gets 2.
        rows.back().id = static_cast<int>(rows.size()) - 1;
    }
    Log::Error(ToJson(rows));
}

void StoreController::LoadJsonCfg() {
    const auto text = Resources::Load<std::string>("FileConfigs/store_config");
    // A missing or empty file leaves `tableStore` as it was.
    if (text && !text->empty()) tableStore = FromJson<TableStore>(*text);
}

// Tabs

void StoreController::Init() {
    iapController->Init();
    boosterController->Init();
}

void StoreController::OpenStoreTab(STORE_TYPE tab) {
    // Looked up first, so that an unknown type throws before any page or button has changed.
    const Tab& opened = Tab::Of(tab);
    for (const Tab& each : Tab::all) {
        StoreTab& offers = *(this->*each.page);
        &each == &opened ? offers.Show() : offers.Hide();
    }
    for (const auto& button : storeBtn) button->Select(button->type == tab);
    currentTab = tab;
    GameAnalyticManager::TrackPosition(opened.position);
}

void StoreController::MoveBySwipeGesture(Direction direction) {
    // The pointer walks the table itself: a swipe to the left on the gem packs opens the bundles,
    // one to the right goes back. The tests against both ends keep it inside the table, so the
    // outermost tabs ignore a swipe outwards.
    const Tab* tab = &Tab::Of(currentTab);
    if (direction == Direction::Left && tab != std::end(Tab::all) - 1) OpenStoreTab(tab[1].type);
    if (direction == Direction::Right && tab != Tab::all) OpenStoreTab(tab[-1].type);
}

// Buying

void StoreController::BuyProduct(const Sale& sale) {
    // Without internet the IAP manager is not asked at all; the player only gets a notice.
    if (!GameUtils::HasInternet()) return UIUtils::NoInternetNotice();
    // A purchase only sets the flag, and closing acts on it. Several purchases in one visit
    // therefore lead to a single screen of free lives.
    IAPManager::Instance()->BuyProduct(sale, {.screen = this, .onBought = [this] { buyIAP = true; }});
}

SpritePtr StoreController::GetStoreSprite(const std::string& name) {
    return Resources::FindSprite("storeAtlas/" + name);
}

void StoreController::BuyBoostTutorial(BOOST_TYPE booster) {
    // The page is held as a plain `StoreTab`, so the booster tab is fetched from the same object
    // to reach `Press`.
    boosterController->Owner().Get<BoosterController>()->Press(booster);
}

// Closing

void StoreController::OnClickBtnClose() {
    Lock();  // the offers take their time to go, and none may be bought meanwhile
    MapSupporter::GoHide::GoAll("open_shop", false, 0.5);
    for (const Ref<StoreTab>& tab : Owner().AllBelow<StoreTab>()) tab->Dispose();
    // The window itself closes only after the open tab's time, 0.56 seconds with the boosters. All
    // that follows here runs at once, so `onHideCallBack` is in place before that close.
    MonoExtensions::InvokeSafe(
        *this, [this] { UIPopWindows::OnClickBtnClose(); }, Tab::Of(currentTab).leaving);
    LeaveTopbar();
    // The exchange stands first so that the mark is cleared outside the map scene too and cannot
    // affect a later closing.
    const bool fromEvent = std::exchange(*openFromEventPopup, false) && GameUtils::InSceneMap();
    // Coming from an event popup wins over a purchase: the map goes straight on, without the
    // screen of free lives. With neither, the callback stays as it was.
    const auto goOn = fromEvent ? MapController::ShowNext : buyIAP ? ShowFreeLives : nullptr;
    // A callback set by whoever opened the store is kept and runs before the new step.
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
    // Without that screen at hand, the map goes on as if the player had just closed it.
    if (!AssetBundleSupport::HasScreen(UIConstants::UIInfinity)) return next();
    PopupManager::Instance()->OpenPopupWindows(UIConstants::UIInfinity, {.onHideCallBack = next});
}

// The bar above, which shows what the player has

void StoreController::ShowTopbar() {
    UITopbarManager& bar = *UITopbarManager::Instance();
    bar.ShowTopbarMap(1);
    bar.ShowTopBarShop();
    bar.BringToFront();
}

void StoreController::LeaveTopbar() {
    UITopbarManager& bar = *UITopbarManager::Instance();
    bar.HideTopBarShop();
    // The upgrade popup, if active, still needs the bar in front. Otherwise the bar returns to its
    // layer on the map, and in other scenes it is hidden.
    if (PopupManager::Instance()->IsActivePopup(UIConstants::UIUpgrade))
        bar.BringToFront();
    else if (GameUtils::InSceneMap())
        bar.SetLayerTopbarMap(1);
    else
        bar.HideTopbarMap();
}
