#pragma once

#include <optional>
#include <string>

#include "data/analytics/AnalyticNames.h"
#include "data/tables/GameRewards.h"
#include "engine/base/Event.h"
#include "engine/base/Static.h"
#include "services/Purchases.h"

/// Who sells something for money. What else each of them gives, and what it reports, stands in the table in `Sale.cpp`.
enum class Seller { GemPack, Bundle, BeginnerPack, FailurePack, EventOffer };

/// Something that a player pays for, with all it takes to hand it over: also after the next start, when the screen that
/// sold it is long gone.
struct Sale {
    std::string productId{};
    GameRewards rewards{};
    float price = 0;  ///< US dollars
    Seller seller = Seller::GemPack;
    int sellerId = 0;  ///< the restaurant of a starter pack, the event of an event popup
    POPUP_SHOW_TYPE showType = POPUP_SHOW_TYPE::CLICK_OPEN;

    void Fields(auto& f) {
        f("productId", productId)("rewards", rewards)("price", price);
        f("seller", seller)("sellerId", sellerId)("showType", showType);
    }
};

struct IAPItemCfg;
struct StarterPackItemCfg;

namespace Sales {

Sale Of(const IAPItemCfg& item, Seller seller);
Sale Of(const StarterPackItemCfg& pack);
/// While a promotion runs, its row of the store's tables sells what is promoted. It goes on doing so until the tables
/// are loaded again.
void TakeUpPromotions();
/// What the design tables sell as that product.
std::optional<Sale> InTables(const std::string& productId);

/// The player gets all that the sale brings.
void HandOver(const Sale& sale);

/// Reports that the offer was shown or tapped.
void Report(IN_APP_EVENT event, const Sale& sale);
/// The player has paid for what the popup of that event has sold.
inline Static<Event<int, const std::string&>> onOfferBought;
/// Reports how the purchase has ended; without a failure the player has paid.
void ReportResult(const Sale& sale, std::optional<services::PurchaseFailure> failure = {});

}  // namespace Sales
