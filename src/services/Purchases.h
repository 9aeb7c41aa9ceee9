#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/base/Decimal.h"
#include "services/Answers.h"
#include "services/Service.h"

namespace services {

enum class ProductKind { Consumable, NonConsumable, Subscription };

/// What the game wants to sell.
struct ProductRequest {
    std::string id;
    ProductKind kind = ProductKind::Consumable;
};

/// How the platform's store offers it to this player.
struct Product {
    std::string id{}, storeId{};
    bool available = false;
    engine::Decimal price{};
    std::string currency{};  ///< ISO 4217
    std::string title{};
};

/// Something that the player has paid for.
struct Purchase {
    std::string number{};  ///< its own, whatever else is bought
    std::string productId{};
};

enum class PurchaseFailure {
    PurchasingUnavailable,
    ExistingPurchasePending,
    ProductUnavailable,
    SignatureInvalid,
    UserCancelled,
    PaymentDeclined,
    DuplicateTransaction,
    Unknown
};

/// What the store reports. All of it is optional.
struct PurchaseListener {
    std::function<void()> started = [] {};
    /// It may be started again.
    std::function<void(PurchaseFailure, const std::string& error)> startFailed = [](auto, const auto&) {};
    /// Comes again at each start until the purchase is acknowledged.
    std::function<void(const Purchase&)> bought = [](const auto&) {};
    std::function<void(const std::string& id, PurchaseFailure)> failed = [](const auto&, auto) {};
    /// It sells it: from here on the player can pay. What was deferred before has come to nothing.
    std::function<void(const std::string& id)> asking = [](const auto&) {};
    /// Somebody else has to approve it; it is bought, or not, some other day.
    std::function<void(const std::string& id)> deferred = [](const auto&) {};
};

/// Sells products through the platform's store.
class Purchases : public Service<Purchases> {
public:
    virtual void Start(std::vector<ProductRequest> products, PurchaseListener listener) = 0;
    /// Those the store knows, in the order of asking; none before it has started.
    virtual const std::vector<Product>& Products() const = 0;
    /// Asks the store for one more consumable.
    virtual void FetchMore(std::string id, Done done) = 0;

    /// The store's own window asks the player; the listener hears how it ended.
    virtual void Buy(std::string id) = 0;
    /// The game has given what was bought.
    virtual void Acknowledge(std::string number) = 0;

    static std::unique_ptr<Purchases> StandIn();
};

}  // namespace services
