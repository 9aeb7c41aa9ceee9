#include "services/Purchases.h"

#include "engine/base/FirstWhere.h"
#include "engine/base/Records.h"
#include "engine/crypto/Crypto.h"
#include "services/StandInDialog.h"
#include "services/StandInFiles.h"
#include "services/StandInSettings.h"

namespace services {

namespace {

/// What the shop has on its shelves, and what it takes for it.
struct Catalogue {
    struct Item {
        std::string id, title;
        engine::Decimal price;

        void Fields(engine::FieldList& f) { f("id", id)("title", title)("price", price); }
    };
    std::string currency = "USD";
    std::vector<Item> products;

    void Fields(engine::FieldList& f) { f("currency", currency)("products", products); }
};

/// What was paid for and not acknowledged yet, as the shop keeps it.
struct Receipt : Purchase {
    void Fields(engine::FieldList& f) { f("number", number)("productId", productId); }
};

/// Sells the products of a catalogue file, for nothing.
class LocalPurchases final : public Purchases {
public:
    void Start(std::vector<ProductRequest> wanted, PurchaseListener to) override {
        listener = std::move(to);
        AnswerAsServer([this, wanted = std::move(wanted)](const std::string& error) {
            if (!error.empty()) return listener.startFailed(PurchaseFailure::PurchasingUnavailable, error);
            catalogue = engine::FromJson<Catalogue>(StandInFiles::Read("products"));
            unacknowledged = engine::FromJson<std::vector<Receipt>>(StandInFiles::Read("purchases"));
            // Offer looks products up in the catalogue, so the catalogue has to be read before
            // this. The order of asking becomes the order of `products`.
            for (const ProductRequest& product : wanted) Offer(product.id);
            listener.started();
            // Each answer holds a copy of its receipt, because Acknowledge may take the original
            // out of the list.
            for (const Receipt& receipt : unacknowledged) Answer([this, receipt] { listener.bought(receipt); });
        });
    }

    const std::vector<Product>& Products() const override { return products; }

    void FetchMore(std::string id, Done done) override {
        AnswerAsServer([this, id = std::move(id), done = std::move(done)](std::string error) {
            // Offer adds the product even if the catalogue lacks it; it is then listed as
            // unavailable and the caller gets the error.
            if (error.empty() && !Offer(id).available) error = "The store has no product \"" + id + "\"";
            done(error);
        });
    }

    void Buy(std::string id) override {
        const Product* product = Find(id);
        if (!product || !product->available) return Fail(id, PurchaseFailure::ProductUnavailable);
        // A deferred purchase is in this list too, so it blocks a second one just as a paid one
        // does.
        if (engine::FirstWhere(unacknowledged, &Receipt::productId, id))
            return Fail(id, PurchaseFailure::ExistingPurchasePending);
        listener.asking(id);
        const StandInDialog dialog{
            .title = product->title,
            .text = "Buy it for " + product->currency + " " + engine::ToJson(product->price) + "?",
            .buttons = {"Buy", "Close"}};
        // Only the id is captured, not `product`: FetchMore may make the vector grow while the
        // dialog is open, and the pointer would then dangle.
        dialog.Ask([this, id](int button) {
            if (button != 0) return Fail(id, PurchaseFailure::UserCancelled);
            AnswerAsServer([this, id](const std::string& error) { Finish(id, error); });
        });
    }

    void Acknowledge(std::string number) override {
        std::erase_if(unacknowledged, [&](const Receipt& receipt) { return receipt.number == number; });
        Keep();
    }

private:
    const Product* Find(const std::string& id) const { return engine::FirstWhere(products, &Product::id, id); }

    // Gives the entry for an id and adds it on first sight, so no id is listed twice. The
    // reference holds only until the next product is added.
    Product& Offer(const std::string& id) {
        const auto known = std::ranges::find(products, id, &Product::id);
        if (known != products.end()) return *known;
        Product& product = products.emplace_back(Product{.id = id, .storeId = id});
        const auto item = std::ranges::find(catalogue.products, id, &Catalogue::Item::id);
        if (item == catalogue.products.end()) return product;
        product.available = true;
        product.price = item->price;
        product.currency = catalogue.currency;
        product.title = item->title;
        return product;
    }

    void Fail(const std::string& id, PurchaseFailure why) {
        Answer([this, id, why] { listener.failed(id, why); });
    }

    /// The player has agreed.
    void Finish(const std::string& id, const std::string& error) {
        const StandInSettings& settings = StandInSettings::Current();
        if (!error.empty()) return listener.failed(id, PurchaseFailure::PurchasingUnavailable);
        // Both failures return before a receipt exists, so the product can be bought again at
        // once.
        if (settings.purchaseFailure) return listener.failed(id, *settings.purchaseFailure);
        const Receipt receipt{{engine::UuidV4(), id}};
        unacknowledged.push_back(receipt);
        Keep();
        // The receipt is already kept here, so a deferred purchase is reported as bought at the
        // next successful Start.
        if (settings.purchaseDeferred) return listener.deferred(id);
        listener.bought(receipt);
    }

    void Keep() { StandInFiles::Write("purchases", engine::ToJsonValue(unacknowledged)); }

    PurchaseListener listener;
    Catalogue catalogue;
    std::vector<Product> products;
    std::vector<Receipt> unacknowledged;
};

}  // namespace

std::unique_ptr<Purchases> Purchases::StandIn() { return std::make_unique<LocalPurchases>(); }

}  // namespace services
