/*
 * Shows a starter pack and sells it through IAPManager. OnShow finds the pack for the restaurant
 * it was opened with, asks the virtual Offered what this popup gives, and keeps both in the sale,
 * from which price, reward cells, purchase and reports are then served. After the purchase is
 * claimed, the virtual OnClaimed decides how the popup leaves. The two kinds of popup differ only
 * in their pack type and in these two methods.
 */
#include "store/offers/StarterPackController.h"

#include "content/bundles/AssetBundleSupport.h"
#include "data/level/LevelState.h"
#include "engine/assets/Resources.h"
#include "framework/rules/Rewards.h"
#include "framework/rules/Surroundings.h"
#include "framework/ui/Notices.h"
#include "framework/ui/RewardItem.h"
#include "framework/ui/TapGuard.h"
#include "framework/ui/UIConstants.h"
#include "framework/ui/UITools.h"
#include "store/offers/StarterPackManager.h"
#include "store/purchases/IAPManager.h"

ENGINE_COMPONENT(StarterPackController);
ENGINE_COMPONENT(StarterPackFailure);

// The price may arrive while the popup is open, so each purchase event writes it again.
void StarterPackPopup::OnCreate() { IAPManager::onIAPEvent->Add(this, &StarterPackPopup::UpdatePrice); }

void StarterPackPopup::OnShow() {
    const StarterPackArgs* asked = Args<StarterPackArgs>();
    const StarterPackItemCfg* pack = asked ? StarterPackManager::FindPack(asked->resId, type) : nullptr;
    GameRewards offered = pack ? Offered(*pack) : GameRewards();
    // Covers missing arguments, a missing pack and a pack with nothing to offer. It is made
    // invisible before it hides, and the base class's OnShow isn't run.
    if (offered.config.empty()) {
        CanvasGroup::Of(Owner()).alpha = 0;
        return OnHide();
    }
    UIPopWindows::OnShow();
    TapGuard::Interrupted();  // it may come where the player taps on Play
    sale = Sales::Of(*pack);
    // Has to follow Sales::Of, which fills the whole sale from the pack. The offered rewards may
    // be fewer than the pack's, and both the cells and the purchase go by them.
    sale.rewards = std::move(offered);
    sale.showType = asked->showType;
    Fill(*pack);
    Sales::Report(IN_APP_EVENT::IAP_POPUP_SHOW, sale);
}

void StarterPackPopup::Fill(const StarterPackItemCfg& pack) {
    UpdatePrice();
    txtTitle->SetTerm(pack.name);
    for (const auto& [image, picture] : {std::pair{resIcon.Get(), pack.resIcon}, {dishIcon.Get(), pack.dishIcon}}) {
        image->sprite = Resources::FindSprite("storeAtlas/" + picture);
        // The size comes from the sprite, so the sprite must be set first.
        image->SetNativeSize();
    }
    dishIcon->Owner().SetAnchoredPosition({pack.dishPosX, pack.dishPosY});
    UIUtils::Destroy(rewards);
    MakeRewardCells(sale.rewards, *rewardItem, rewards);
}

/// Until the store tells the price, the button says what the layout has it say.
void StarterPackPopup::UpdatePrice() {
    const std::string price = IAPManager::Instance()->GetIAPData(sale.productId).price;
    if (!price.empty()) txtPrice->SetText(price);
}

void StarterPackPopup::OnClickBtnBuy() {
    if (!GameUtils::HasInternet()) return UIUtils::NoInternetNotice();
    IAPManager::Instance()->BuyProduct(sale, {.screen = this, .onClaimed = [this] { OnClaimed(); }});
    // The click is reported for the beginner pack only, while the showing is reported for both.
    if (type == StarterPackType::Beginner) Sales::Report(IN_APP_EVENT::IAP_CLICK_BUY, sale);
}

/// Tells of the free lives, if there are some. Whatever is to follow this popup follows that one.
void StarterPackController::OnClaimed() {
    const GameRewardItem* lives = GameUtils::FindGameRewardItem(sale.rewards.config, REWARD_TYPE::HEART);
    // The popup about lives needs a positive quantity and a screen that is there; otherwise this
    // one just hides.
    if (!lives || lives->quantity <= 0 || !AssetBundleSupport::HasScreen(UIConstants::UIInfinity)) return OnHide();
    // The exchange empties the member, so the callback has one holder, the next popup, and isn't
    // left here to run as well.
    OnHide([next = std::exchange(onHideCallBack, {})] {
        PopupManager::Instance()->OpenPopupWindows(UIConstants::UIInfinity, {.onHideCallBack = next});
    });
}

// Picks the booster by how the last level was lost. The three goals that weren't reached share one
// booster, and any other state gets TELFON.
static REWARD_TYPE GetBoosterByGameState() {
    using enum PREVIOUS_GAMEPLAY_STATE;
    switch (levelState->PreviousGameplayState) {
        case TRASHED:
            return REWARD_TYPE::FLASH_FRY;
        case CUS_LEAVED:
            return REWARD_TYPE::HAPPY_HOUR;
        case NOT_ENOUGH_COINS:
            return REWARD_TYPE::MONEY_MAKER;
        case NOT_ENOUGH_CUS:
        case NOT_ENOUGH_LIKE:
        case NOT_ENOUGH_DISH:
            return REWARD_TYPE::GROCERIES;
        default:
            return REWARD_TYPE::TELFON;
    }
}

// Keeps at most two rewards of the pack, the booster first and then the gems. After CUS_LEAVED, a
// pack of gems, HAPPY_HOUR and GROCERIES offers HAPPY_HOUR and the gems. What the pack lacks is
// left out; if both are missing, the empty list makes OnShow close the popup.
GameRewards StarterPackFailure::Offered(const StarterPackItemCfg& pack) const {
    GameRewards offered;
    for (const REWARD_TYPE wanted : {GetBoosterByGameState(), REWARD_TYPE::GEM})
        if (const auto* reward = GameUtils::FindGameRewardItem(pack.rewards.config, wanted))
            offered.config.push_back(*reward);
    return offered;
}
