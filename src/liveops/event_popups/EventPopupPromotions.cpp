/*
 * Brings the server's promotions into the game's store tables and fetches the bundles of popups
 * that come whole. `CheckIfPromoteInAppCfg` first reads the texts of the entire list and only then
 * changes the tables, so a single gem list and a single bundle table take effect. The downloads
 * are merely started here; whoever needs a file takes it later.
 */
#include "liveops/event_popups/EventPopupPromotions.h"

#include "data/config/GameConfigManager.h"
#include "engine/base/FirstWhere.h"
#include "engine/base/Log.h"
#include "engine/base/Records.h"
#include "liveops/event_popups/EventPopupFile.h"
#include "store/purchases/IAPManager.h"

namespace EventPopupPromotions {

/// Reads the text over what is there; one that makes no sense leaves that alone.
template <class T>
static void Read(const std::string& json, std::optional<T>& promoted, const char* complaint) {
    if (json.empty()) return;
    try {
        // Replaces the earlier value as a whole. If two popups each bring a readable gem list,
        // only the later one counts; the lists aren't merged.
        promoted = FromJson<T>(json);
    } catch (const Error& error) {
        Log::Error(complaint + std::string(error.what()));
    }
}

// Fills only the promotion fields of the row and leaves its other fields alone. The promoted
// product is first made known to the `IAPManager`.
static void Promote(IAPItemCfg& row, const IAPItemCfg& promoted) {
    IAPManager::Instance()->IntializeNewProduct(promoted.productId);
    row.promoteId = promoted.productId;
    row.promoteRewards = promoted.rewards;
    row.promoteOldGemValue = promoted.oldGemValue;
    row.promoteExpriedAt = promoted.promoteExpriedAt;
}

static void PromoteGems(const std::vector<IAPItemCfg>& gems) {
    Log::Info("Found promote iapcfg");
    // Rows are matched by id, and one without a match stays as it is. If an id occurs twice among
    // the promoted, the later entry wins.
    for (IAPItemCfg& row : GameConfigManager::Instance()->tableIAP.datas)
        for (const IAPItemCfg& promoted : gems)
            if (promoted.id == row.id) Promote(row, promoted);
}

static void PromoteBundles(const TableBundle& bundles) {
    Log::Info("Found promote bundlecfg");
    Log::Info("json : " + ToJson(bundles));
    for (BundleItemCfg& row : GameConfigManager::Instance()->tableBundle.datas)
        for (const BundleItemCfg& promoted : bundles.datas)
            if (promoted.id == row.id && !promoted.dataCfg.empty() && !row.dataCfg.empty())
                Promote(row.dataCfg.front(), promoted.dataCfg.front());
}

void CheckIfPromoteInAppCfg(const std::vector<EventPopupPtr>& popups) {
    std::optional<std::vector<IAPItemCfg>> gems;
    std::optional<TableBundle> bundles;
    for (const EventPopupPtr& popup : popups) {
        const EventPopupCondition* condition = popup->ParseCondition();
        // The product of an offer is registered for each popup that names one, even without any
        // promotion text.
        if (condition && !condition->iapKey.empty()) IAPManager::Instance()->IntializeNewProduct(condition->iapKey);
        Read(popup->promote_iap_cfg, gems, "CheckIfPromoteInAppCfg 1 :");
        Read(popup->promote_bundle_cfg, bundles, "CheckIfPromoteInAppCfg 2 :");
    }
    if (gems) PromoteGems(*gems);
    if (bundles) PromoteBundles(*bundles);
}

void CheckDownloadEventPopup(const std::vector<EventPopupPtr>& popups) {
    for (const EventPopupPtr& popup : popups) {
        // Popups on the game's own screens need no bundle of their own.
        if (popup->template_type != 0 || popup->asset_url.empty()) continue;
        const EventPopupFile file(popup->asset_url);
        if (file.Exists())
            Log::Info("File.Exists : " + file.Path().string());
        else
            file.Fetch("event_popup_" + std::to_string(popup->id));
    }
}

}  // namespace EventPopupPromotions
