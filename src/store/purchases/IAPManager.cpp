#include "store/purchases/IAPManager.h"

#include "backend/account/APIServerManager.h"
#include "data/account/DataLoginUtils.h"
#include "data/config/GameConfigManager.h"
#include "data/stores/DataManager.h"
#include "data/sync/DataSyncUtils.h"
#include "engine/base/FirstWhere.h"
#include "engine/base/JsonOr.h"
#include "engine/scene/Scenes.h"
#include "engine/storage/Settings.h"
#include "engine/time/Clock.h"
#include "framework/analytics/GameAnalyticManager.h"
#include "framework/core/SceneName.h"
#include "framework/ui/GiftBox.h"
#include "framework/ui/LoadIndicator.h"
#include "framework/ui/Notices.h"
#include "framework/ui/UIPopWindows.h"
#include "liveops/achievements/AchievementManager.h"
#include "store/purchases/PriceTexts.h"

ENGINE_COMPONENT(IAPManager);

using services::Product;
using services::Purchase;
using services::PurchaseFailure;
using services::Purchases;

namespace {

/// For a store table that names no products.
constexpr const char* builtInProducts[] = {
    "whiskpack1",   "whiskpack2",          "whiskpack3",         "whiskpack4",           "whiskpack5",
    "whiskpack6",   "bundlesmall1",        "bundlesmall2",       "bundlebig1",           "bundlebig2",
    "starterpack1", "stpackdonutbeginner", "stpackdonutfailure", "stpackburgerbeginner", "stpackburgerfailure",
};

std::vector<services::ProductRequest> ProductsForSale() {
    std::vector<services::ProductRequest> products;
    for (const IAPPack& pack : GameConfigManager::Instance()->tableStore.iapPackCfg)
        products.push_back({pack.id, static_cast<services::ProductKind>(pack.type)});
    if (products.empty())
        for (const char* name : builtInProducts) products.push_back({std::string("com.vqz.panderly.") + name});
    return products;
}

// What the device remembers of each product: the last sale, which stays, since a double tap can have paid twice; and
// one that was deferred, until its goods come or the store sells the product anew.

std::string SaleKey(const std::string& productId) { return "iap_sale_" + productId; }
std::string DeferredKey(const std::string& productId) { return "iap_deferred_" + productId; }

std::optional<Sale> ReadSale(const std::string& key) {
    return FromJsonOr<std::optional<Sale>>(Settings::Device().GetString(key));
}

void KeepDeferred(const std::string& productId) {
    Settings::Device().SetString(DeferredKey(productId), Settings::Device().GetString(SaleKey(productId)));
    Fenced(Settings::Flush);
}

void ForgetDeferred(const std::string& productId) {
    if (!Settings::Device().Has(DeferredKey(productId))) return;
    Settings::Device().Delete(DeferredKey(productId));
    Fenced(Settings::Flush);
}

// What the player's save remembers of a purchase, so that it is never handed over twice. It lies with the goods: a save
// from the server has both or neither.

std::string PurchaseKey(const std::string& number) { return "iap_done_" + number; }
bool IsHandedOver(const std::string& number) {
    return DataManager::GetDataModel().store.intValues.Find(PurchaseKey(number));
}

void Count(const Sale& sale) {
    DataCurrency& currency = DataManager::GetDataModel().currency;
    currency.SetBuyInAppCount(currency.BuyInAppCount() + 1);
    currency.SetTotalMoneySpent(currency.TotalMoneySpent() + sale.price);
    AchievementManager::PurcharseEvent();
}

/// What was given is noted on the device until the server has a save with it: an older one could take its place.
struct GivenSale {
    std::string number{};  ///< of the purchase
    int account = 0;       ///< 0: there was none yet
    Sale sale{};

    void Fields(auto& f) { f("number", number)("account", account)("sale", sale); }
    bool IsOwn() const { return account == DataLoginUtils::SyncUserId(); }
};
constexpr const char* givenKey = "iap_given";

std::vector<GivenSale> GivenSales() {
    return FromJsonOr<std::vector<GivenSale>>(Settings::Device().GetString(givenKey));
}

void Give(const std::string& number, const Sale& sale) {
    std::vector<GivenSale> given = GivenSales();
    if (!FirstWhere(given, &GivenSale::number, number)) given.push_back({number, DataLoginUtils::SyncUserId(), sale});
    Settings::Device().SetString(givenKey, ToJson(given));
    Settings::Together([&] {
        DataManager::GetDataModel().store.SetInt(PurchaseKey(number), 1);
        Sales::HandOver(sale);
        Count(sale);
    });
}

/// What was bought while there was no account belongs to the first one, whoever plays here afterwards.
void NoteForAccount() {
    std::vector<GivenSale> given = GivenSales();
    for (GivenSale& sale : given)
        if (sale.account == 0) sale.account = DataLoginUtils::SyncUserId();
    Settings::Device().SetString(givenKey, ToJson(given));
}

void ForgetSent() {
    std::vector<GivenSale> given = GivenSales();
    std::erase_if(given, [](const GivenSale& sale) { return sale.IsOwn() && IsHandedOver(sale.number); });
    Settings::Device().SetString(givenKey, ToJson(given));
}

}  // namespace

void IAPManager::OnCreate() {
    SingletonPersistent::OnCreate();
    Scenes::Loaded->Add(this, [this](const std::string& scene) {
        if (scene != SceneName::SCENE_MAP || !APIServerManager::Instance()) return;
        Stop(bringingAgain);
        Run(bringingAgain, BringAgain());
    });
}

// Prices

void IAPManager::InitProductPrice() {
    if (IsInitialized()) return;
    Purchases::Instance().Start(
        ProductsForSale(),
        {.started =
             [this] {
                 hasStarted = true;
                 TakePrices();
             },
         .startFailed =
             [this](PurchaseFailure reason, const std::string& error) {
                 Log::Warning("[IAPManager] InitializationFailureReason error " + std::string(NameOf(reason)) +
                              " message " + error);
                 wasOutOfReach = true;
             },
         .bought = [this](const Purchase& purchase) { Run(HandOver(purchase)); },
         .failed = [this](const std::string& id, PurchaseFailure reason) { OnPurchaseFailed(id, reason); },
         .asking = ForgetDeferred,
         .deferred =
             [](const std::string& id) {
                 KeepDeferred(id);
                 UIUtils::HideLoadIndicator();
             }});
}

void IAPManager::RetryInitIAP() {
    if (std::exchange(wasOutOfReach, false)) return InitProductPrice();
    if (hasStarted && !isTaking && takenInFrame != Clock::Frame()) TakePrices();
}

void IAPManager::TakePrices() {
    isTaking = true;  // who hears of the prices asks for them at once
    takenInFrame = Clock::Frame();
    prices.clear();
    for (const Product& product : Purchases::Instance().Products()) TakePrice(product);
    for (const std::string& id : std::exchange(listProductNeedInit, {})) IntializeNewProduct(id);
    Fenced([] { onIAPEvent->Raise(); });
    isTaking = false;
}

void IAPManager::TakePrice(const Product& product) {
    if (product.available)
        prices[product.id] = {product.id, product.price, product.currency,
                              IAPUtils::GetPriceText(product.price, product.currency)};
}

void IAPManager::IntializeNewProduct(const std::string& productId, std::function<void()> onSuccess,
                                     std::function<void(const std::string& error)> onFailed) {
    if (IsProductInited(productId)) return;
    if (!hasStarted) {
        if (!std::ranges::count(listProductNeedInit, productId)) listProductNeedInit.push_back(productId);
        return RetryInitIAP();
    }
    Purchases::Instance().FetchMore(productId, [=, this](const std::string& error) {
        if (!error.empty()) {
            if (onFailed) onFailed(error);
            return;
        }
        for (const Product& product : Purchases::Instance().Products())
            if (product.storeId == productId) TakePrice(product);
        onIAPEvent->Raise();
        if (onSuccess) onSuccess();
    });
}

IAPData IAPManager::GetIAPData(const std::string& productId) {
    if (prices.empty()) RetryInitIAP();
    const auto found = prices.find(productId);
    return found == prices.end() ? IAPData{.productId = productId} : found->second;
}

// Buying

void IAPManager::BuyProduct(const Sale& sale, SellerCalls calls) {
    const std::string& id = sale.productId;
    if (id.empty()) return;
    if (!hasStarted) {
        UIUtils::FailedToPurchase();
        return RetryInitIAP();
    }
    Ongoing& bought = ongoing[id];
    bought = {std::move(calls), Settings::Device().GetString(SaleKey(id))};
    if (waiting.contains(id)) return TellIfHeldUp(id);  // it is paid for, and comes to this screen now
    Settings::Device().SetString(SaleKey(id), ToJson(sale));
    if (!Fenced(Settings::Flush)) return UIUtils::FailedToPurchase();
    if (!IsProductInited(id)) {
        UIUtils::FailedToPurchase();
        return OnPurchaseFailed(id, PurchaseFailure::ProductUnavailable);
    }
    UIUtils::ShowLoadIndicator(5);
    Purchases::Instance().Buy(id);
}

void IAPManager::OnPurchaseFailed(const std::string& productId, PurchaseFailure reason) {
    UIUtils::HideLoadIndicator();
    if (reason == PurchaseFailure::UserCancelled) UIUtils::FailedToPurchase();
    const auto failed = ongoing.find(productId);
    if (failed == ongoing.end()) return;
    if (const auto sale = ReadSale(SaleKey(productId))) Sales::ReportResult(*sale, reason);
    const Ongoing sold = failed->second;
    // What the player has paid for before is still to come.
    if (reason == PurchaseFailure::ExistingPurchasePending && !sold.earlierSale.empty())
        Settings::Device().SetString(SaleKey(productId), sold.earlierSale);
    if (sold.calls.screen && sold.calls.onFailed) sold.calls.onFailed(reason);
}

/// The screen that sells it is still there.
bool IAPManager::IsAwaited(const std::string& productId) const {
    const auto sold = ongoing.find(productId);
    return sold != ongoing.end() && sold->second.calls.screen;
}

/// The screen that sells it takes it at once; without one the player gets it on the map. In any case not while a save
/// from the server may take the place of this one, and wipe it.
bool IAPManager::CanHandOver(const std::string& productId) const {
    const auto account = APIServerManager::Instance();
    if (account && account->MayTakeSave()) return false;
    return IsAwaited(productId) || UIUtils::HasRoomForGiftBox();
}

/// Only the server's answer is missing.
static bool IsHeldUp() {
    const auto account = APIServerManager::Instance();
    return account && account->AwaitsAnswer();
}

/// Nothing else on the screen shows it.
void IAPManager::TellIfHeldUp(const std::string& productId) {
    if (!IsHeldUp()) return;
    ongoing.at(productId).isTold = true;
    UIUtils::ShowMsgBox({.title = "Notice!", .message = "purchase_held_up_msg", .yesText = "OK", .uiTopLayer = true},
                        {.onLoaded = [this](const auto& notice) { heldUpNotice = notice; }, .suffix = "HeldUp"});
}

/// Who has just bought it hears of it when that takes long.
Routine IAPManager::WaitForPlace(std::string productId) {
    constexpr double patience = 5;
    double since = Clock::Real();
    while (!CanHandOver(productId)) {
        const auto sold = ongoing.find(productId);
        const bool isUntold = sold != ongoing.end() && !sold->second.isTold;
        if (!isUntold || !IsHeldUp() || !UIUtils::HasRoomForGiftBox()) since = Clock::Real();
        if (Clock::Real() - since >= patience) TellIfHeldUp(productId);
        co_await NextFrame();
    }
}

/// Another device may have played since. Then the player has to choose, and the goods go into the save that stays.
Routine IAPManager::AskForNewerSave(std::string productId) {
    const auto account = APIServerManager::Instance();
    if (!account) co_return;
    const bool isAwaited = IsAwaited(productId);
    if (isAwaited) UIUtils::ShowLoadIndicator(5);
    co_await account->Push();
    if (isAwaited) UIUtils::HideLoadIndicator();
}

Routine IAPManager::HandOver(Purchase purchase) {
    const std::string& id = purchase.productId;
    std::optional<Sale> sale = ReadSale(DeferredKey(id));
    if (!sale) sale = ReadSale(SaleKey(id));
    if (ongoing.contains(id)) UIUtils::HideLoadIndicator();
    const auto place = waiting.insert(id);
    do {
        co_await WaitForPlace(id);
        co_await AskForNewerSave(id);
    } while (!CanHandOver(id));
    waiting.erase(place);

    const bool isNew = !IsHandedOver(purchase.number);
    if (isNew) {
        if (!sale) sale = Sales::InTables(id);
        if (!sale) {
            Log::Error("[IAPManager] Nobody knows what was sold as " + id);
            co_return;
        }
        Give(purchase.number, *sale);
    }
    // Otherwise the next start asks again whether the save has it.
    if (Fenced(Settings::Flush)) Purchases::Instance().Acknowledge(purchase.number);
    if (!isNew) co_return;
    ForgetDeferred(id);
    Present(*sale);
}

/// What was paid for while the server was away isn't in its save. Who takes that one gets it anew.
Routine IAPManager::BringAgain() {
    const auto hasAccount = [] { return DataLoginUtils::SyncUserId() != 0; };
    co_await Until(hasAccount);
    NoteForAccount();
    co_await Until(APIServerManager::HasRoomForPresent);
    if (std::ranges::none_of(GivenSales(), &GivenSale::IsOwn)) co_return;
    co_await APIServerManager::Instance()->Push();
    co_await Until(APIServerManager::HasRoomForPresent);  // after a choice the save may be another one
    if (!DataSyncUtils::HasUnsent()) ForgetSent();
    for (const GivenSale& given : GivenSales()) {
        co_await Until(APIServerManager::HasRoomForPresent);
        if (!given.IsOwn() || IsHandedOver(given.number)) continue;
        Give(given.number, given.sale);
        Fenced(Settings::Flush);
        UIUtils::CreateGiftBox(given.sale.rewards, {.autoPlay = true, .topLayerOrder = true});
    }
}

void IAPManager::Present(const Sale& sale) {
    if (heldUpNotice) heldUpNotice->OnHide();
    const auto sold = ongoing.extract(sale.productId);
    const SellerCalls calls = sold ? sold.mapped().calls : SellerCalls();
    const auto onClaimed = [calls] {
        if (calls.screen && calls.onClaimed) calls.onClaimed();
    };
    UIUtils::CreateGiftBox(sale.rewards, {.onClaimCb = onClaimed, .autoPlay = true, .topLayerOrder = !calls.screen});
    if (calls.screen && calls.onBought) calls.onBought();
    Sales::ReportResult(sale);
    const auto& products = Purchases::Instance().Products();
    if (const Product* product = FirstWhere(products, &Product::id, sale.productId))
        GameAnalyticManager::FBPurchase(*product);
}
