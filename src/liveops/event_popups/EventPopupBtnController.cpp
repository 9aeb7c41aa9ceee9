/*
 * Turns an action and a list of named values into what a press on a popup's button does. The
 * method found for the action returns how the popup is to close: not yet, alone, or followed by
 * the map's next one. An offer's label can be a price, filled in when the store knows the product.
 * The popup must have been set by InitParent before a button is filled in or pressed.
 */
#include "liveops/event_popups/EventPopupBtnController.h"

#include "backend/client/AskAndWait.h"
#include "content/bundles/AssetBundleSupport.h"
#include "data/level/LevelState.h"
#include "framework/analytics/GameAnalyticManager.h"
#include "framework/core/MonoExtensions.h"
#include "framework/rules/Surroundings.h"
#include "framework/ui/Notices.h"
#include "framework/ui/PopupManager.h"
#include "framework/ui/Shortcuts.h"
#include "liveops/event_popups/EventPopupController.h"
#include "liveops/event_popups/EventPopupRewards.h"
#include "map/screen/MapController.h"
#include "store/purchases/IAPManager.h"
#include "store/window/StoreController.h"

ENGINE_COMPONENT(EventPopupBtnController);

static constexpr const char* priceMark = "[IAP_PRICE]";

void EventPopupBtnController::OnCreate() {
    // A price that the store didn't know yet.
    IAPManager::onIAPEvent->Add(this, [this] {
        // The event doesn't say which product it is about, so each button that shows a price looks
        // whether its own is known now.
        if (showsPrice && IAPManager::Instance()->IsProductInited(Value("bundle"))) ShowPrice();
    });
}

// The values and the action must be stored first: IsOffer reads the action, and ShowPrice finds
// its product in the values. The price mark is put on the label like any text and then replaced at
// once.
void EventPopupBtnController::Init(const std::vector<KeyValueObj>& values, const EventPopupCfg::Button& look) {
    actionDatas = values;
    action = look.action;
    picture->sprite = controller->GetSpriteBtn(look.color);
    txtButton->SetText(look.text);
    showsPrice = IsOffer() && look.text == priceMark;
    if (showsPrice) ShowPrice();
}

// Action and values are those of the popup's own layout here, and so is the label, which is left
// alone unless `btn_text` is the price mark of an offer.
void EventPopupBtnController::UpdateButtonText() {
    showsPrice = IsOffer() && Value("btn_text") == priceMark;
    if (showsPrice) ShowPrice();
}

// For a known product this sets the label and has the popup work out the price before the sale.
// Otherwise both are blanked and the product is registered with the store; the handler from
// OnCreate then calls this again.
void EventPopupBtnController::ShowPrice() {
    IAPManager& store = *IAPManager::Instance();
    const std::string product = Value("bundle");
    const bool isKnown = store.IsProductInited(product);
    txtButton->SetText(isKnown ? store.GetIAPData(product).price : "");
    if (isKnown) return controller->NeedCheckSalesPrice(store.GetIAPData(product));
    controller->SetEmptySalesPrice();
    if (!product.empty()) store.IntializeNewProduct(product);  // the price comes with `onIAPEvent`
}

// What a press does

EventPopupBtnController::Effect EventPopupBtnController::EffectOf(EVENT_BUTTON_ACTION action) {
    using Self = EventPopupBtnController;
    // An action without a case of its own just closes the popup, so a button can always be pressed
    // to get out.
    switch (action) {
        case EVENT_BUTTON_ACTION::OPEN_IAP_GEM:
            return &Self::OpenStore<STORE_TYPE::IAP>;
        case EVENT_BUTTON_ACTION::OPEN_IAP_BUNDLE:
            return &Self::OpenStore<STORE_TYPE::BUNDLE>;
        case EVENT_BUTTON_ACTION::OPEN_IAP_BOOST:
            return &Self::OpenStore<STORE_TYPE::BOOSTER>;
        case EVENT_BUTTON_ACTION::OPEN_WEB_URL:
            return &Self::OpenWebUrl;
        case EVENT_BUTTON_ACTION::BUY_IAP_SPECIAL_OFFER:
            return &Self::BuySpecialOffer;
        case EVENT_BUTTON_ACTION::CLAIM_REWARD:
            return &Self::ClaimReward;
        case EVENT_BUTTON_ACTION::CALL_API:
            return &Self::CallApi;
        case EVENT_BUTTON_ACTION::OPEN_POPUP:
            return &Self::OpenPopup;
        default:
            return &Self::JustClose;
    }
}

void EventPopupBtnController::OnClickButton() {
    const EventPopupPtr popup = controller->Data();
    // Taken before the action runs, as its id is still needed for tracking when the popup may
    // already be closing.
    if (!popup) return;
    const bool needsInternet = IsOffer() || action == EVENT_BUTTON_ACTION::CLAIM_REWARD;
    // The popup stays open for another try, and the press isn't tracked.
    if (needsInternet && !GameUtils::HasInternet()) return UIUtils::NoInternetNotice();
    const Closing closing = (this->*EffectOf(action))();
    if (closing != Closing::NotYet) controller->OnHideBack(closing == Closing::ThenNext);
    GameAnalyticManager::TrackEvent("evt_popup_btn_click",
                                    {{"event_id", popup->id}, {"btn_action", static_cast<int>(action.Get())}});
}

template <STORE_TYPE tab>
EventPopupBtnController::Closing EventPopupBtnController::OpenStore() {
    // With a store the popup closes alone, so that the map's next one doesn't come up over it.
    // Without one the map goes on as after a plain close.
    if (!UIUtils::HasStore()) return Closing::ThenNext;
    UIUtils::OpenStoreTab(levelState->CurrentRestaurant, tab);
    StoreController::openFromEventPopup = true;
    return Closing::Alone;
}

EventPopupBtnController::Closing EventPopupBtnController::OpenWebUrl() {
    const std::string url = Value("web_url");
    if (url.starts_with("https://") || url.starts_with("http://"))
        UIUtils::OpenAddress(url);
    else if (!url.empty())
        Log::Warning("An event popup may not open " + url);
    return Closing::ThenNext;
}

EventPopupBtnController::Closing EventPopupBtnController::OpenPopup() {
    const std::string path = Value("open_popup_name");
    // The path must lie under the screens' folder and may not climb out of it: "Prefabs/UI/Shop"
    // passes if there is such a screen, "Prefabs/UI/../Shop" doesn't.
    const bool isScreen = path.starts_with("Prefabs/UI/") && path.find("..") == std::string::npos;
    if (isScreen && AssetBundleSupport::HasScreen(path)) {
        // The map's next popup waits until this screen hides, hence `Alone`; `ThenNext` would ask
        // for it as soon as the event popup closes.
        PopupManager::Instance()->OpenPopupWindows(path, {.onHideCallBack = &MapController::ShowNext});
        return Closing::Alone;
    }
    if (!path.empty()) Log::Warning("An event popup may not open " + path);
    return Closing::ThenNext;
}

EventPopupBtnController::Closing EventPopupBtnController::CallApi() {
    if (!haveCallBack) return Closing::ThenNext;
    const std::string told = ValueOf(callback_data, "callback_data");
    Log::Info("_callBackData == null : " + ToJson(told.empty()));
    // A missing or empty value is sent as an empty JSON object. The popup closes without waiting
    // for an answer.
    EventPopupRewards::SendEventPopupCallBack(controller->Data()->id, told.empty() ? "{}" : told);
    return Closing::ThenNext;
}

// With no product there is nothing to buy, and the popup closes. Otherwise it stays open while the
// purchase runs, which gets the controller to work with.
EventPopupBtnController::Closing EventPopupBtnController::BuySpecialOffer() {
    if (Value("bundle").empty()) return Closing::ThenNext;
    EventPopupRewards::Buy(controller, actionDatas);
    return Closing::NotYet;
}

// As with an offer: no reward closes the popup, and a claim leaves it open.
EventPopupBtnController::Closing EventPopupBtnController::ClaimReward() {
    if (Value("reward").empty()) return Closing::ThenNext;
    EventPopupRewards::Claim(controller, &Owner(), actionDatas);
    return Closing::NotYet;
}
