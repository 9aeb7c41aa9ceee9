#pragma once

#include <functional>
#include <map>
#include <set>
#include <string>
#include <vector>

#include "engine/base/Decimal.h"
#include "engine/base/Event.h"
#include "engine/scene/Singleton.h"
#include "store/purchases/Sale.h"

class UIPopWindows;

/// What the platform's store asks this player for a product.
struct IAPData {
    std::string productId{};
    Decimal localizedPrice{};
    std::string isoCurrencyCode{};  ///< ISO 4217
    std::string price{};            ///< for the screen, "$4.99"; empty when the store doesn't have the product
};

/// What the screen that sells wants to hear. Nothing is called once `screen` is gone; the player gets the goods anyway.
struct SellerCalls {
    Ref<Referable> screen{};
    std::function<void()> onBought{};   ///< the player has it, and its gift box is open
    std::function<void()> onClaimed{};  ///< the gift box was emptied and is gone
    std::function<void(services::PurchaseFailure)> onFailed{};
};

/// Sells for real money, for every screen that does:
///
///     const Sale sale{.productId = row.productId, .rewards = row.rewards, .price = row.price,
///                     .seller = Seller::BeginnerPack, .sellerId = row.resId};
///     IAPManager::Instance()->BuyProduct(sale, {.screen = this, .onClaimed = [this] { OnClickBtnClose(); }});
///
/// What is sold is written down before the player pays. Rewards, counters and the number of the purchase reach the
/// player's save together, and only then the platform's store hears that it is done: whenever the program ends in
/// between, the next start brings what was paid for, once. Before that the server is asked whether another device has
/// played since: the goods lie in the save that stays. If it doesn't answer, they come again should its save win. All
/// sellers' gift boxes open here.
class IAPManager final : public SingletonPersistent<IAPManager> {
public:
    void OnCreate() override;

    /// Prices have come or changed: what shows one asks `GetIAPData` again.
    inline static Static<Event<>> onIAPEvent;

    /// Asks the store what things cost, and takes up purchases that an earlier run couldn't hand over.
    void InitProductPrice();
    bool IsInitialized() const { return hasStarted; }

    /// Its price is known.
    bool IsProductInited(const std::string& productId) const { return prices.contains(productId); }
    /// Asks the store for a product that the tables don't name. Nothing is called if its price is known already, nor if
    /// the store hasn't started yet; then it follows later, with `onIAPEvent`.
    void IntializeNewProduct(const std::string& productId, std::function<void()> onSuccess = {},
                             std::function<void(const std::string& error)> onFailed = {});
    /// With an empty price for what the store doesn't have.
    IAPData GetIAPData(const std::string& productId);

    /// The store's own window asks the player, who hears from here if it comes to nothing. Ask for internet first.
    void BuyProduct(const Sale& sale, SellerCalls calls = {});

private:
    /// For a store that was out of reach, or had nothing to sell.
    void RetryInitIAP();
    void TakePrices();
    void TakePrice(const services::Product& product);

    Routine HandOver(services::Purchase purchase);
    Routine AskForNewerSave(std::string productId);
    bool CanHandOver(const std::string& productId) const;
    bool IsAwaited(const std::string& productId) const;
    Routine WaitForPlace(std::string productId);
    void TellIfHeldUp(const std::string& productId);
    Routine BringAgain();
    void Present(const Sale& sale);
    void OnPurchaseFailed(const std::string& productId, services::PurchaseFailure reason);

    bool hasStarted = false;  // the store answers
    bool wasOutOfReach = false;
    bool isTaking = false;
    std::int64_t takenInFrame = -1;
    std::map<std::string, IAPData> prices;
    std::vector<std::string> listProductNeedInit;  // asked for before the store had started

    struct Ongoing {
        SellerCalls calls;
        std::string earlierSale;  // that the device remembered before
        bool isTold = false;      // that the server keeps the player waiting for it
    };
    std::map<std::string, Ongoing> ongoing;  // by product
    RoutineHandle bringingAgain;
    std::multiset<std::string> waiting;  // products that are paid for and can't be handed over yet
    Ref<UIPopWindows> heldUpNotice;
};
