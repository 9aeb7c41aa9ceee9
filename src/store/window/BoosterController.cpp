/*
 * Fills the booster tab with a row for each entry of the booster table and keeps the prices
 * current. Opening the tab starts a routine that, every two seconds, begins a sale if one is
 * available and tells each row whether it is the one on sale. The row then works out its price and
 * keeps it in `boosterCost`, which the next tap pays. A locked row sells nothing and has the tab
 * show a speech bubble instead. The tab holds that single bubble, so one row at a time is
 * explained.
 */
#include "store/window/BoosterController.h"

#include "content/audio/AudioManager.h"
#include "data/config/GameConfigManager.h"
#include "data/stores/DataManager.h"
#include "data/stores/DataManagerEvent.h"
#include "engine/assets/Resources.h"
#include "engine/base/FirstWhere.h"
#include "engine/time/Tween.h"
#include "framework/core/MonoExtensions.h"
#include "framework/rules/Payment.h"
#include "framework/rules/Unlocks.h"
#include "framework/ui/GetWorldPos.h"
#include "map/tours/TutorialMapManager.h"
#include "simulation/restaurant/ConfigsManager.h"
#include "store/offers/BoosterSalesManager.h"
#include "store/window/StoreController.h"

ENGINE_COMPONENT(BoosterController);
ENGINE_COMPONENT(BoosterItem);

namespace {

/// The tours that teach how to buy a booster, and what they point at.
struct Tour {
    BOOST_TYPE booster;
    const char *key, *anchor;
};
constexpr Tour tours[] = {{BOOST_TYPE::MONEY_MAKER, "buy_double_coin", "btnBuyMoneyMaker"},
                          {BOOST_TYPE::TEFLON, "buy_teflon", "btnBuyTeflon"},
                          {BOOST_TYPE::FLASH_FRY, "buy_flashfry", "btnBuyFlashFry"}};

// True only while the booster's own tour is the current one and its saved value is not 1. A
// booster without an entry in `tours` is never free.
bool IsTaught(BOOST_TYPE booster) {
    const Tour* tour = FirstWhere(tours, &Tour::booster, booster);
    const TutorialModel* current = TutorialMapManager::Instance()->CurrentTut();
    return tour && current && current->key_tut == tour->key &&
           DataManager::GetDataModel().tutorial.GetInt(tour->key) != 1;
}

}  // namespace

// A row

void BoosterItem::Init(const BoosterItemCfg& booster, BoosterController& tab) {
    // `Type()` reads this copy, so it has to be set before the quantity and the price are asked
    // for below.
    boosterItemCfg = booster;
    boosterController = &tab;
    isLock = !GameUtils::IsBoostUnlocked(booster.type);
    txtName->SetTerm(booster.name);
    txtReward->SetText("x3");
    txtSales->SetTerm("IAP/sales_text",
                      {{"VAL", std::to_string(GameConfigManager::Instance()->tableStoreCommon.rotationalSales)}});
    imgIcon->sprite = Resources::FindSprite("commonAtlas/" + booster.img);
    if (const Tour* tour = FirstWhere(tours, &Tour::booster, booster.type))
        btnBuy->Owner().Get<GetWorldPos>()->ConfigureName = tour->anchor;
    DataManagerEvent::onCurrencyChange->Add(this, [this](DATA_CURRENCY, int) { UpdateQuantity(); });
    if (isLock) ShowLock();
    UpdateQuantity();
    // Gives the row its normal price at once, so that it has one before the tab's routine first
    // comes round.
    UpdateSales(false);
}

void BoosterItem::ShowLock() {
    imgIcon->sprite = StoreController::GetStoreSprite("lock_icon");
    imgBuy->sprite = *spriteBtnDis;
    txtPrice->outline = *outlineBtnDis;
    txtReward->Owner().SetActive(false);
}

void BoosterItem::UpdateQuantity() {
    const int owned = DataManager::GetDataModel().currency.GetBooster(Type());
    txtQuantity->SetTerm("Booster/YouHave", {{"NUM", std::to_string(owned)}});
}

void BoosterItem::UpdateSales(bool isOnSale) {
    // The tour outweighs the sale: a taught booster costs 0 even while it is on sale, and the gem
    // icon goes because no amount is shown.
    const bool isFree = IsTaught(Type());
    boosterCost = isFree ? 0 : BoosterSalesManager::GetPrice(boosterItemCfg, isOnSale);
    imgSale->SetActive(isOnSale && !isLock);
    imgGem->SetActive(!isFree);
    if (isFree)
        txtPrice->SetTerm("FREE");
    else
        txtPrice->SetText(std::to_string(boosterCost));
}

void BoosterItem::OnClickBuyBtn() {
    AudioManager::PlaySoundBtn();
    if (isLock) return TellWhereItUnlocks();
    // Pays the price that `UpdateSales` set last, which is also the one on the button. The
    // animation plays only if the purchase went through.
    if (GameUtils::BuyBoosters(Type(), boosterItemCfg.rewards, boosterCost, CURRENCY_CHANGE_LOCATION::SHOP)) PlayBuy();
}

void BoosterItem::PlayBuy() {
    // A copy of the icon rises, so the row keeps its own. The handler holds on to the copy and
    // destroys it when the move is done.
    const Ref<SceneObject> bought = imgIcon->Owner().Clone();
    MoveTo(bought, bought->AnchoredPosition() + Vec2{0, 50}, 1).Real().OnDone([bought] { bought->Destroy(); });
}

void BoosterItem::OnClickBtnNote() {
    AudioManager::PlaySoundBtn();
    if (isLock) return TellWhereItUnlocks();
    const int seconds = Gameplay::ConfigsManager::Instance().Main.RushHourBoostTime;
    boosterController->Tell(*this, boosterItemCfg.des, {{"TIME", std::to_string(seconds)}});
}

void BoosterItem::TellWhereItUnlocks() {
    const auto [term, params] = GameUtils::WhenBoosterUnlocks(Type());
    boosterController->Tell(*this, term, params);
}

// The tab

void BoosterController::Fill(const Ref<SceneObject>& list) {
    for (const BoosterItemCfg& booster : GameConfigManager::Instance()->tableBooster.datas)
        boosterItem->Make(list)->Get<BoosterItem>()->Init(booster, *this);
    MonoExtensions::InvokeSafe(
        *this, [] { TutorialMapManager::Instance()->ReCheckPositonForcus(); }, 0.5);
}

void BoosterController::UpdateSalesBooster() {
    // Both opening the tab and a tour's press come here; without the stop, each call would leave
    // one more routine running.
    Stop(salesRoutine);
    salesRoutine = MonoExtensions::Every(this, 2, &BoosterController::UpdateSalesBoosterItem);
}

void BoosterController::UpdateSalesBoosterItem() {
    // A sale has to begin before the booster is asked for, so that its row is marked in the same
    // round. With nothing on sale, `onSale` is empty and equals no type, which puts each row back
    // to its normal price.
    if (BoosterSalesManager::IsAvailable()) BoosterSalesManager::BeginSale();
    const std::optional<BOOST_TYPE> onSale = BoosterSalesManager::GetSaleBooster();
    for (const Ref<BoosterItem>& row : Owner().AllBelow<BoosterItem>()) row->UpdateSales(row->Type() == onSale);
}

// Goes through the same handler as a tap, so a locked row explains itself here too. The routine
// starts afresh afterwards, as the purchase can change what the tour makes free. Without a row for
// the booster nothing happens.
void BoosterController::Press(BOOST_TYPE booster) {
    const auto rows = Owner().AllBelow<BoosterItem>();
    const auto* row = FirstWhere(rows, [booster](const Ref<BoosterItem>& each) { return each->Type() == booster; });
    if (!row) return;
    (*row)->OnClickBuyBtn();
    UpdateSalesBooster();
}

void BoosterController::Tell(BoosterItem& row, const std::string& term, const Terms::Params& params) {
    // Has to be found out before the old bubble is cleared below. A second tap on the same row
    // only closes its bubble, while a tap on another row replaces it.
    const bool isAgain = bubble && bubble->Owner().IsShown() && told.Get() == &row;
    HideAllMsgBox();
    if (isAgain) return;
    bubble = MsgIndicatorController::CreateWithMulti(term, params, {}, {}, &row.Owner());
    if (!bubble) return;
    told = &row;
    bubble->SetRectTransform({0, 150});
    bubble->Owner().SetParent(Owner().Parent(), Keep::World);  // over the neighbours, too
    bubble->OnShow(4);
}

void BoosterController::HideAllMsgBox() {
    if (bubble) bubble->Dispose();
    // `told` may keep its old row, since `Tell` looks at it only while there is a bubble.
    bubble = {};
}
