/*
 * Describes what each kind of seller sells, gives the goods and reports the outcome to analytics.
 * A Sale is built from a table row by Of, or found again by product id with InTables when
 * IAPManager has no note of it. IAPManager calls HandOver while it writes the player's save, and
 * ReportResult once the purchase has succeeded or failed. What differs between sellers lies in one
 * table, read through RowOf.
 */
#include "store/purchases/Sale.h"

#include "data/config/GameConfigManager.h"
#include "engine/base/FirstWhere.h"
#include "engine/storage/Settings.h"
#include "framework/analytics/GameAnalyticManager.h"
#include "framework/rules/HeartController.h"
#include "framework/rules/Rewards.h"
#include "liveops/event_popups/EventPopupManager.h"
#include "store/offers/StarterPackManager.h"

namespace Sales {

using services::PurchaseFailure;

namespace {

/// The store adds some time of free lives to whatever it sells.
void AddFreeLives(const Sale&) {
    // The time is the same for every product, whatever its price, so the sale itself isn't looked
    // at.
    HeartController::AddTimeSecondsInfinity(GameConfigManager::Instance()->tableStoreCommon.infinityIAP);
}
void MarkPackBought(const Sale& sale) { StarterPackManager::SetBuyStarterPack(sale.sellerId); }
/// The mark lies on the device, apart from the goods, and is written first: those come at the next start if the program
/// ends in between.
void MarkOfferBought(const Sale& sale) {
    EventPopupManager::SetEventIdBuy(sale.sellerId);
    Fenced([] { Settings::Device().Write(); });
}

// How one seller's sales are booked and reported. The two locations are handed on separately, and
// a row fills one of them. alsoGive is null where nothing comes on top of the rewards.
struct SellerRow {
    EVENT_NAME reason;
    std::optional<CURRENCY_CHANGE_LOCATION> location, changeLocation;
    std::optional<IN_APP_POPUP> popup;  ///< none for a seller that reports by itself
    void (*alsoGive)(const Sale&);
};

const SellerRow& RowOf(Seller seller) {
    using enum EVENT_NAME;
    using At = CURRENCY_CHANGE_LOCATION;
    using Popup = IN_APP_POPUP;
    // The value of the Seller is the index here, so the rows have to keep the order of that enum,
    // and a new seller needs its row at the same position.
    static constexpr SellerRow rows[] = {
        {BUY_WHISKS_PACKS, At::SHOP, {}, Popup::SHOP, AddFreeLives},
        {BUY_BUNDLE_PACKS, At::SHOP, {}, Popup::SHOP, AddFreeLives},
        {BUY_STARTER_PACK_BEGINNER, At::IAP_STARTER_PACK, {}, Popup::STARTER_PACK_BEGINNER, MarkPackBought},
        {BUY_STARTER_PACK_FAILURE, At::IAP_STARTER_PACK, {}, Popup::STARTER_PACK_FAILURE, nullptr},
        {EVENT_POPUP_BUY_SPECIAL_OFFER, {}, At::MAP, {}, MarkOfferBought},
    };
    return rows[static_cast<std::size_t>(seller)];
}

// Reads the popup without a check, so it may be called only for sellers that have one; Report and
// ReportResult test that first.
AnalyticDatas Told(const Sale& sale) {
    return {{"show_type", std::string(NameOf(sale.showType))},
            {"show_name", std::string(NameOf(*RowOf(sale.seller).popup))},
            {"show_product", sale.productId}};
}

/// The store tells why the platform has refused, and nothing when all went well.
std::string ResultOf(IN_APP_POPUP popup, std::optional<PurchaseFailure> failure) {
    // A cancelled purchase shows the difference: for the shop the result is the platform's own
    // reason, UserCancelled, for a starter pack it is USER_CANCEL. Other failures of a starter
    // pack all become BUY_FAILED.
    if (popup == IN_APP_POPUP::SHOP) return failure ? std::string(NameOf(*failure)) : "";
    if (!failure) return std::string(NameOf(IN_APP_BUY_RESULT::BUY_SUCCESSED));
    return std::string(NameOf(*failure == PurchaseFailure::UserCancelled ? IN_APP_BUY_RESULT::USER_CANCEL
                                                                         : IN_APP_BUY_RESULT::BUY_FAILED));
}

}  // namespace

Sale Of(const IAPItemCfg& item, Seller seller) {
    return {.productId = item.productId, .rewards = item.rewards, .price = item.price, .seller = seller};
}

Sale Of(const StarterPackItemCfg& pack) {
    return {.productId = pack.productId,
            .rewards = pack.rewards,
            .price = pack.price,
            .seller = pack.type == StarterPackType::Beginner ? Seller::BeginnerPack : Seller::FailurePack,
            .sellerId = pack.resId};
}

static void TakeUpPromotions(std::vector<IAPItemCfg>& offers) {
    for (IAPItemCfg& offer : offers) {
        // An available promotion replaces the id and the rewards within the loaded table, so
        // whoever reads the row afterwards sells the promotion. The price stays that of the row.
        if (!offer.IsPromoteAvailable()) continue;
        offer.productId = offer.promoteId;
        offer.rewards = offer.promoteRewards;
    }
}

void TakeUpPromotions() {
    GameConfigManager& tables = *GameConfigManager::Instance();
    TakeUpPromotions(tables.tableIAP.datas);
    for (BundleItemCfg& bundle : tables.tableBundle.datas) TakeUpPromotions(bundle.dataCfg);
}

// Finds a sale by its product id alone, among gem packs, then bundles, then starter packs; the
// first match wins. Event offers aren't searched, so for their products the result can be empty.
std::optional<Sale> InTables(const std::string& productId) {
    const GameConfigManager& tables = *GameConfigManager::Instance();
    const auto among = [&](const std::vector<IAPItemCfg>& items, Seller seller) -> std::optional<Sale> {
        for (const IAPItemCfg& item : items) {
            if (item.productId == productId) return Of(item, seller);
            // A promotion can be paid for although its row doesn't carry it now. For a row "a"
            // with the promotion "b", asking for "b" gives the promotion's rewards at the row's
            // price.
            if (item.promoteId == productId) return Sale{productId, item.promoteRewards, item.price, seller};
        }
        return {};
    };
    if (const auto gems = among(tables.tableIAP.datas, Seller::GemPack)) return gems;
    for (const BundleItemCfg& row : tables.tableBundle.datas)
        if (const auto bundle = among(row.dataCfg, Seller::Bundle)) return bundle;
    const auto* pack = FirstWhere(tables.tableStarterPack.listCfg, &StarterPackItemCfg::productId, productId);
    return pack ? std::optional(Of(*pack)) : std::nullopt;
}

// Gives the goods without reporting the sale, because IAPManager::BringAgain calls it a second
// time for a save that lacks the purchase. Whatever alsoGive does is repeated then too.
void HandOver(const Sale& sale) {
    const SellerRow& row = RowOf(sale.seller);
    // A seller without a popup compares as false here, so its product id isn't noted as detail.
    const bool isStore = row.popup == IN_APP_POPUP::SHOP;
    GameUtils::SaveGameRewards(sale.rewards, false,
                               {.reason = row.reason,
                                .location = row.location,
                                .detail = isStore ? sale.productId : "",
                                .changeLocation = row.changeLocation},
                               CURRENCY_CHANGE_TYPE::PURCHASE);
    if (row.alsoGive) row.alsoGive(sale);
}

void Report(IN_APP_EVENT event, const Sale& sale) {
    if (RowOf(sale.seller).popup) GameAnalyticManager::TrackEvent(std::string(NameOf(event)), Told(sale));
}

void ReportResult(const Sale& sale, std::optional<PurchaseFailure> failure) {
    const auto popup = RowOf(sale.seller).popup;
    // Sellers without a popup send no analytics from here: a success is passed on to the listeners
    // of onOfferBought, a failure ends silently.
    if (!popup && !failure) onOfferBought->Raise(sale.sellerId, sale.productId);
    if (!popup) return;
    IN_APP_EVENT event = failure ? IN_APP_EVENT::IAP_BUY_RESULT_FAIL : IN_APP_EVENT::IAP_BUY_RESULT_SUCCESS;
    // This pack sends the same event for success and failure; only buy_result tells them apart.
    if (sale.seller == Seller::FailurePack) event = IN_APP_EVENT::IAP_CLICK_BUY;
    AnalyticDatas datas = Told(sale);
    // ResultOf is empty for a successful shop sale, and the field is then left out altogether.
    if (const std::string result = ResultOf(*popup, failure); !result.empty()) datas["buy_result"] = result;
    GameAnalyticManager::TrackEvent(std::string(NameOf(event)), datas);
}

}  // namespace Sales
