/*
 * Keeps the coins, gems, boosters and hearts of the bar in step with the stored data, and switches
 * its parts between map, store and upgrades. `kitchen` decides whose coins are read, and `layout`
 * remembers the last arrangement so that it can be applied again when the screen changes. A
 * currency event goes through UpdateUIAnimation and lets the numbers count, while
 * UpdateCoinGemTopbar writes them at once; both end in Show. Hearts are also asked for on a timer.
 */
#include "framework/ui/TopbarMap.h"

#include "content/bundles/ResourceManager.h"
#include "data/level/LevelState.h"
#include "data/stores/DataManager.h"
#include "data/stores/DataManagerEvent.h"
#include "engine/ui/Canvas.h"
#include "framework/core/MonoExtensions.h"
#include "framework/rules/HeartController.h"
#include "framework/rules/Surroundings.h"
#include "framework/ui/EffectUtils.h"
#include "framework/ui/Shortcuts.h"
#include "framework/ui/UITools.h"
#include "framework/ui/UITopbarManager.h"

ENGINE_COMPONENT(TopbarMap);

/// Where the bar leaves room for the button that closes the screen below it.
static float Aside() { return GameUtils::IsScreenIpad() ? -280.0f : -250.0f; }

float TopbarMap::GetTopBarScale() { return GameUtils::IsScreenIpad() ? 0.75f : 0.9f; }
float TopbarMap::GetTopBarPos() { return GameUtils::IsScreenIpad() ? -120.0f : 0.0f; }

void TopbarMap::ShowTopBarShop() {
    UpdateCoinGemTopbar();  // nobody tells of boosters that were collected on the map
    Arrange({.boosters = true, .lives = false, .coins = false});
}
// `kitchen` is untouched by the store, so closing it restores what was below: with 0 the lives
// come back, with 3 only the coins are left, as ShowTopBarUpgrade had it.
void TopbarMap::HideTopBarShop() { Arrange({.boosters = false, .lives = kitchen == 0, .coins = true}); }

void TopbarMap::ShowTopBarUpgrade(int restaurant) {
    // The new number is stored before the refresh, which reads it. Going from 0 to 3 reloads coins
    // and icon; 3 again skips that.
    if (std::exchange(kitchen, restaurant) != restaurant) UpdateCoinGemTopbar();
    Arrange({.boosters = false, .lives = false, .coins = true});
}
void TopbarMap::HideTopBarUpgrade() {
    // Cleared first, because both the refresh and HideTopBarShop read it.
    kitchen = 0;
    UpdateCoinGemTopbar();
    HideTopBarShop();
    OnSetLayerTopbar(1);
}

void TopbarMap::OnSetLayerTopbar(int orderInlayer) {
    if (const Ref<Canvas> canvas = Owner().Get<Canvas>()) canvas->order = orderInlayer;
}

void TopbarMap::OnCreate() {
    Singleton::OnCreate();
    // Neither argument is used: coins and gems are both read again, and Show drops the one that
    // hasn't changed.
    DataManagerEvent::onCurrencyChange->Add(this, [this](DATA_CURRENCY, int) { UpdateUIAnimation(); });
}

void TopbarMap::OnClickBtnAddGem() {
    if (UITopbarManager::Instance()->canTouchTopBar())
        UIUtils::OpenStoreTab(levelState->CurrentRestaurant, STORE_TYPE::IAP);
}

void TopbarMap::OnEnable() {
    OnSetDataUI();
    btnAddGem->Owner().SetActive(UIUtils::HasStore());
    MonoExtensions::Every(this, 1, &TopbarMap::UpdateHearts);
}

void TopbarMap::OnSetDataUI() {
    UpdateCoinGemTopbar();
    UpdateHearts();
}

int TopbarMap::Restaurant() const { return kitchen != 0 ? kitchen : levelState->CurrentRestaurant; }
int TopbarMap::Coins() const { return DataManager::GetDataModel().Restaurant(Restaurant()).Coins(); }

void TopbarMap::UpdateCoinGemTopbar() {
    Show(txtCoin, coins, Coins(), false);
    Show(txtGem, gems, DataManager::GetDataModel().currency.Gems(), false);
    ResourceManager::LoadSpriteFromCommonAtlas("coin" + std::to_string(Restaurant()),
                                               [this](const SpritePtr& coin) { iconCoin->sprite = coin; });
    UpdateNumBoosters();
}

void TopbarMap::UpdateNumBoosters() {
    // The position of a text among its siblings is cast to BOOST_TYPE, so reordering them in the
    // layout would show wrong amounts.
    for (int i = 0; i < txtBoosters.Count(); ++i) {
        const int owned = DataManager::GetDataModel().currency.GetBooster(static_cast<BOOST_TYPE>(i));
        txtBoosters[i]->SetText(std::to_string(owned));
    }
}

void TopbarMap::Show(const Ref<Text>& text, Shown& shown, int value, bool counts) {
    if (counts && shown.value == value) return;
    // Must come before Cancel, while the count still runs. If 100 is counting to 200 and stands at
    // 150 when 300 arrives, the new count starts at 150; at rest it starts from the last value.
    // The text has to be a bare number for stoi.
    const int from = shown.counting.IsRunning() ? std::stoi(text->Get()) : shown.value;
    shown.counting.Cancel();
    if (counts)
        shown.counting = UIUtils::OnPlayCountAnimation(from, value, 1, text);
    else
        text->SetText(std::to_string(value));
    shown.value = value;
}

void TopbarMap::UpdateUIAnimation() {
    Show(txtCoin, coins, Coins(), true);
    Show(txtGem, gems, DataManager::GetDataModel().currency.Gems(), true);
    UpdateNumHeart();
    UpdateNumBoosters();
}

void TopbarMap::OnUpdateCoinGemTopbar() {
    UpdateCoinGemTopbar();
    UpdateNumHeart();
}

void TopbarMap::UpdateAnchor() {
    Owner().SetAnchors({0, 1}, {1, 1});
    Owner().SetPivot({0.5f, 1});
}

void TopbarMap::UpdateNumHeart() {
    txtNumHeart->SetText(std::to_string(std::max(HeartController::GetCurrentHeart(), 0)));
}

void TopbarMap::UpdateHearts() {
    const int next = HeartController::Refill();
    const int daily = HeartController::GetTimeRemainInfinityDaily();
    // The longer time counts: 300 and 120 give 300. Above 0 the unlimited group shows, otherwise
    // the normal one.
    const int infinite = std::max(daily, HeartController::GetTotalTimeRemainInfinity());
    groupHeartInfinity->SetActive(infinite > 0);
    groupHeartNormal->SetActive(infinite <= 0);
    HeartController::OnCountTimeHeart(*txtCountInfinity, infinite);
    if (HeartController::CheckMaxHeart())
        txtHeart->SetTerm("Heart_Full");
    else
        HeartController::OnCountTimeHeart(*txtHeart, next);
    UpdateNumHeart();
}

void TopbarMap::CollectGems(const Ref<SceneObject>& from, const GameRewardItem& reward,
                            std::function<void()> onArrived) {
    // Holds a Ref, since the bar may be gone when the reward lands. `onArrived` runs even then,
    // and before the numbers are read, so what it changes is shown too.
    const auto arrive = [bar = Ref(this), onArrived = std::move(onArrived)] {
        if (onArrived) onArrived();
        if (!bar) return;
        bar->ZoomGemTopbar();
        bar->UpdateUIAnimation();
    };
    EffectUtils::CreatOneItemCollect(
        from, {.rewardItem = reward, .endPoint = &iconGem->Owner(), .timeDuration = 1, .onHide = arrive});
}

void TopbarMap::ZoomGemTopbar() {
    const Ref<SceneObject> number = &txtGem->Owner();
    // A zoom during another is dropped, so that it doesn't start from a half-grown number.
    if (!Tweens::IsTweening(number)) ScaleTo(number, 1.2f, 0.2).Real().PingPong(1);
}

void TopbarMap::Arrange(Bars toShow) {
    layout = toShow;
    Arrange();
}

/// On the map the bars begin at the left edge; over a popup they end where its close button is.
void TopbarMap::Arrange() {
    // Anchors and pivot share one side: 0 pins the bars to the left edge, 1 to the right, from
    // where a negative Aside moves them inwards.
    const float side = layout.lives ? 0.0f : 1.0f;
    bars->SetAnchors({side, 1}, {side, 1});
    bars->SetPivot({side, 1});
    Owner().SetScale(GetTopBarScale());
    Owner().SetAnchoredPosition({layout.lives ? GetTopBarPos() : Aside(), 8.5f});
    allBoostBar->SetActive(layout.boosters);
    imgHeart->SetActive(layout.lives);
    coinBar->SetActive(layout.coins);
}
