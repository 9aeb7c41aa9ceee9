/*
 * Carries out the two presses by which a popup gives something: a purchase and a claim. Both read
 * the rewards out of the popup's key-value texts, then pass on callbacks that hold the window and
 * test it before use, since it may be gone when the answer comes. A purchase goes to IAPManager,
 * at once if the product is inited, otherwise after it has been set up in time. A claim goes to
 * GiftClaims while the window is locked. A success is both told to the backend and tracked;
 * TellBought does this for a sale and needs no window, only the ids.
 */
#include "liveops/event_popups/EventPopupRewards.h"

#include "backend/client/APIOperations.h"
#include "backend/client/AskAndWait.h"
#include "engine/time/Tween.h"
#include "framework/analytics/GameAnalyticManager.h"
#include "framework/ui/GiftBox.h"
#include "framework/ui/Notices.h"
#include "framework/ui/TipText.h"
#include "framework/util/FloatUtils.h"
#include "liveops/event_popups/EventPopupController.h"
#include "liveops/event_popups/EventPopupManager.h"
#include "map/screen/MapController.h"
#include "social/gifts/GiftClaims.h"
#include "social/window/SocialTips.h"
#include "store/purchases/IAPManager.h"

namespace EventPopupRewards {

void SendEventPopupCallBack(int eventId, const std::string& jsonData) {
    Log::Info("SendEventPopupCallBack : " + jsonData);
    Ask(APIEventPopupCallback(jsonData, eventId), {});
}
/// The player has what the popup was for, and needn't see it again.
static void SendIgnoredUser(int eventId) { SendEventPopupCallBack(eventId, R"({"action":"ignored_users"})"); }

/// None when the text can't be read.
static std::optional<GameRewards> ReadRewards(const std::string& json, EVENT_BUTTON_ACTION action) {
    // Stays empty when parsing throws, so that callers can tell unreadable text from an empty
    // list: Buy refuses both, Claim only the first.
    std::optional<GameRewards> rewards;
    try {
        rewards = GameRewards{FromJson<std::vector<GameRewardItem>>(json)};
    } catch (const Error& error) {
        Log::Error("OnClickButton EVENT_BUTTON_ACTION." + std::string(NameOf(action)) + " : " + error.what());
    }
    return rewards;
}

// `told` is a copy, to which the two common fields are added; they replace fields of the same name
// from the caller.
static void ReportSuccess(int eventId, EVENT_BUTTON_ACTION action, AnalyticDatas told = {}) {
    told["event_id"] = eventId;
    told["btn_action"] = static_cast<int>(action);
    GameAnalyticManager::TrackEvent("evt_popup_btn_click_success", told);
}

void TellBought(int eventId, const std::string& productId) {
    SendIgnoredUser(eventId);
    ReportSuccess(eventId, EVENT_BUTTON_ACTION::BUY_IAP_SPECIAL_OFFER, {{"product_id", productId}});
}

static std::function<void()> Close(const Ref<EventPopupController>& window) {
    return [window] {
        if (window) window->OnHideBack(true);
    };
}

void Buy(const Ref<EventPopupController>& window, const std::vector<KeyValueObj>& offer) {
    const int id = window->Data()->id;
    const std::string product = ValueOf(offer, "bundle");
    const auto rewards = ReadRewards(ValueOf(offer, "reward"), EVENT_BUTTON_ACTION::BUY_IAP_SPECIAL_OFFER);
    // Refused before the store is asked, so that nobody pays for an offer without rewards.
    if (!rewards || rewards->config.empty()) return UIUtils::FailedToPurchase();
    float price = 0;
    // The outcome isn't tested: a price that can't be read doesn't stop the sale.
    FloatUtils::TryParseExact(ValueOf(offer, "price"), price);

    const Sale sale{
        .productId = product, .rewards = *rewards, .price = price, .seller = Seller::EventOffer, .sellerId = id};
    // Holds copies of the window and the sale, because it may run from the store's answer, after
    // Buy has returned.
    const auto buy = [window, sale] {
        const auto take = [window] {
            if (window) window->SetBought();
        };
        // The window may have gone when the store answers; the map is where the present belongs.
        IAPManager::Instance()->BuyProduct(
            sale, {.screen = Ref<Referable>(MapController::Instance()), .onBought = take, .onClaimed = Close(window)});
    };
    if (IAPManager::Instance()->IsProductInited(product)) return buy();

    // The player doesn't wait for ever, and isn't asked for money later, out of the blue.
    const auto isInTime = BeginWaiting({}, UIUtils::FailedToPurchase);
    if (!isInTime) return;
    // Both answers ask isInTime first, so a late one neither starts a purchase nor shows a
    // failure.
    IAPManager::Instance()->IntializeNewProduct(
        product,
        [isInTime, buy] {
            Log::Info("InitCustomProduct success CallBack");
            if (isInTime()) buy();
        },
        [isInTime](const std::string& reason) {
            Log::Info("InitCustomProduct failed CallBack : " + reason);
            if (isInTime()) UIUtils::FailedToPurchase();
        });
}

void Claim(const Ref<EventPopupController>& window, const Ref<SceneObject>& button,
           const std::vector<KeyValueObj>& present) {
    const auto rewards = ReadRewards(ValueOf(present, "reward"), EVENT_BUTTON_ACTION::CLAIM_REWARD);
    // Comes before the lock, so that unreadable rewards leave the window as it was.
    if (!rewards) return;
    const int id = window->Data()->id;
    const auto unlock = [window] {
        if (window) window->Unlock();
    };
    window->Lock();
    // The lock ends in one of three ways: `fail` unlocks, this delay unlocks when no answer has
    // come, and `take` leaves the window locked until onOpened closes it. The delay doesn't
    // withdraw the claim; an answer after it is still handled.
    Tween giveUp = Delay(window, GiftClaims::patience, unlock).Real();
    // Works with the copied id, so the success is reported even if the window is gone. `mutable`
    // lets it cancel its own copy of the tween.
    const auto take = [=]() mutable {
        giveUp.Cancel();
        SendIgnoredUser(id);
        ReportSuccess(id, EVENT_BUTTON_ACTION::CLAIM_REWARD);
    };
    const auto fail = [=](const APIFailure& failure) mutable {
        giveUp.Cancel();
        unlock();
        // The refusal has nowhere to show once the button is gone, whereas the unlocking above
        // tests the window for itself.
        if (button) TipText::Create(button, TipDirection::Up, SocialTips::WhyNot(failure));
    };
    GiftClaims::Claim({.source = GiftClaim::Source::Popup,
                       .id = id,
                       .code = ValueOf(present, "reward_code"),
                       .rewards = rewards->config},
                      {.onGiven = take, .onOpened = Close(window), .onFailed = fail});
}

}  // namespace EventPopupRewards
