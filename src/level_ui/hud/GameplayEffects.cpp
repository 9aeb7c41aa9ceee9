/*
 * Shows short effects out of pools, one for each child of "effects" and found by that child's
 * name. Pick takes a free object and places it; Show and Play also have HideAfter give it back
 * when its time is up; the other methods move, fade or dress what these return. OnCreate has to
 * fill the pools before anything is shown, and MoveCoinsToRestaurant sets the place that ShowCoin
 * reads.
 */
#include "level_ui/hud/GameplayEffects.h"

#include <algorithm>

#include "data/level/LevelState.h"
#include "engine/scene/Template.h"
#include "engine/ui/Canvas.h"
#include "framework/time/CallInterval.h"
#include "framework/util/Effects.h"
#include "level_ui/goal/LevelLooks.h"
#include "simulation/bridge/APIManager.h"
#include "simulation/level/GameplayHierachyManager.h"
#include "simulation/restaurant/ConfigsManager.h"

ENGINE_COMPONENT(GameplayEffects);

using ObjectPool = Korvane::Pool<Ref<SceneObject>>;

void GameplayEffects::OnCreate() {
    Singleton::OnCreate();
    for (const Ref<SceneObject>& kind : effects->Children()) {
        const Ref<Items> items = kind->Get<Items>();
        // Captures by value, since the pool keeps this function and calls it long after the loop
        // has ended.
        const auto make = [items, kind](const std::string& name) {
            const Ref<SceneObject> made = items->Named(name)->Make(kind);
            made->SetActive(false);
            return made;
        };
        // One of each item is made in advance, hidden, so that the first use needs no new object.
        std::vector<Ref<SceneObject>> first;
        for (const auto& [name, item] : items->All()) first.push_back(make(name));
        // There are never more coins in the air than the layout has. Of several others each comes in turn.
        if (kind == Ref<SceneObject>(coinsUp))
            pools.emplace(kind->Name(), first);
        else
            pools.emplace(kind->Name(),
                          ObjectPool(
                              first, [make](const Ref<SceneObject>& like) { return make(like->Name()); }, false));
    }
}

// `kind` must be the name of a node below "effects". The result can be empty for "coinUp", whose
// pool doesn't grow, so its callers have to check.
Ref<SceneObject> GameplayEffects::Pick(std::string_view kind, Vec2 at) {
    const Ref<SceneObject> effect = pools.find(kind)->second.Pick();
    if (!effect) return {};
    effect->SetPosition(at);
    effect->SetActive(true);
    return effect;
}

void GameplayEffects::HideAfter(double seconds, std::string_view kind, const Ref<SceneObject>& effect) {
    // Holding a reference to the pool is fine: a std::map doesn't move its entries, and they are
    // put in once, in OnCreate.
    Delay(this, seconds, [&pool = pools.find(kind)->second, effect] {
        effect->SetActive(false);
        pool.Return(effect);
    });
}

Ref<SceneObject> GameplayEffects::Show(std::string_view kind, Vec2 at, double seconds) {
    const Ref<SceneObject> effect = Pick(kind, at);
    if (effect) HideAfter(seconds, kind, effect);
    return effect;
}

// Plays once, without a loop, and takes the end of the animation as the time to show it.
Ref<SkeletonView> GameplayEffects::Play(std::string_view kind, Vec2 at, std::string_view animation) {
    const Ref<SceneObject> effect = Pick(kind, at);
    const auto skeleton = effect->Get<SkeletonView>();
    HideAfter(skeleton->Set(animation, false).end, kind, effect);
    return skeleton;
}

void GameplayEffects::ShowBubbleTextAndCoinEffect(Vec2 bubble, std::function<void()> onDone, bool playCoinUp) {
    // Not before the order closes, which it would cover on a low screen.
    const double closing = Gameplay::ConfigsManager::Instance().Main.BubbleEffect_TimeDelayBeforeClose;
    Delay(this, closing, [this, bubble] { ShowPraise(bubble); });
    if (!onDone) return;
    // Unlike the effects, the action isn't tied to this object but tagged as part of the gameplay,
    // because the level depends on it.
    Delay(1, std::move(onDone)).Tag(TWEEN_TAG::GAMEPLAY);
    ShowCoin(bubble);
    if (playCoinUp) Delay(this, 1, [this, bubble] { ShowCoinUp(bubble); });
}

void GameplayEffects::ShowPraise(Vec2 bubble) {
    // It rises above the order, beside the heart over the guest's head, and stays below the goal.
    const float top = goalBar->Owner().Corners().front().y - 0.35f;
    const float restaurant = GameplayHierachyManager::Instance()->screenScaler->Scale().y;
    // With the order at y = 1, a scale of 1 and `top` at 2.9, the end is 2.9 instead of 3.2, and
    // the praise starts at 2.6.
    const Vec2 end{bubble.x, std::min(bubble.y + 2.2f * restaurant, top)};
    const Ref<SceneObject> praise = Show("praise", end - Vec2{0, 0.3f}, 1);
    // The object is used again, and its last showing faded it to 0.
    CanvasGroup::Of(*praise).alpha = 1;
    MoveWorldTo(praise, end, 1);
    AlphaTo(praise, 0, 1).Ease(Ease::InQuad);
}

void GameplayEffects::ShowCoin(Vec2 bubble) {
    const Ref<SkeletonView> coin = Play("coin", bubble + Vec2{coinPlace.offsetX, 0}, "coin");
    // Just x comes from the order. The height is replaced by the counter's, in local units, so
    // this must follow Play, which sets a world position.
    Utilities::SetPos_Y(&coin->Owner(), coinPlace.y, true);
    // A restaurant may be newer than the coins that this program knows.
    const std::string skin = "skin" + std::to_string(levelState->CurrentRestaurant);
    if (coin->GetSkeleton()->skins.contains(skin)) coin->SetSkin(skin);
    APIManager::PlaySound(TypeAudio::Coin_Table);
}

void GameplayEffects::ShowCoinUp(Vec2 bubble) {
    const Ref<SceneObject> coin = Show("coinUp", bubble - Vec2{0, 1}, 1.5);
    if (!coin) return;
    APIManager::PlaySound(TypeAudio::Coin_Topbar);
    MoveWorldTo(coin, goalBar->icon->Owner().Position(), 0.5).OnDone([this] { goalBar->Bump(); });
}

void GameplayEffects::FlyBooster(const Ref<SceneObject>& button, const SpritePtr& picture, Vec2 bubble) {
    constexpr double seconds = 0.3;  // before the order closes
    // Shown exactly as long as it flies, so it vanishes on arrival.
    const Ref<SceneObject> flying = Show("booster", button->Position(), seconds);
    flying->Get<Image>()->sprite = picture;
    MoveWorldTo(flying, bubble, seconds);
}

void GameplayEffects::ShowServeFoodEffect(Vec2 from, Vec2 to) { MoveWorldTo(Show("dish", from, 1), to, 0.25); }

void GameplayEffects::PlayEffectComboOnBubble(int index, Vec2 at) {
    // Index 0 plays "3-combo", 1 plays "4-combo", and from 2 on it is "5-combo". Below 0 there is
    // no combo and nothing plays.
    if (index >= 0) Play("combo", at, std::to_string(3 + std::min(index, 2)) + "-combo");
}

void GameplayEffects::PlayBoostPressEffect(const Ref<SceneObject>& button) {
    Utilities::PressEffect(button, true, 80, 0.05f);
    Show("glow", button->Position(), 1);
}

void GameplayEffects::MoveCoinsToRestaurant() {
    const auto& places = *bubbleCoinDownEffectConfigs;
    const auto own = std::ranges::find(places, levelState->CurrentRestaurant, &BubbleCoinDownEffectConfig::rest);
    // The fallback needs at least one entry in the list; at(0) throws when there is none.
    coinPlace = own == places.end() ? places.at(0) : *own;

    const Ref<SceneObject> front = GameplayHierachyManager::Instance()->BackgroundItemFrontofCustomersTransfrom();
    if (!front) return;
    coins->SetParent(front->Parent());
    coins->SetScale(1);
    // One place after the front item among the same siblings, so that the coins are drawn over it.
    coins->SetIndex(front->Index() + 1);
}

void GameplayEffects::TakeCoinsBack() { coins->SetParent(effects); }

void GameplayEffects::HideCoinsOnTheirWay() {
    // Just hides them. HideAfter still gives each back to the pool when its time is up, so they
    // must not be returned here too.
    for (const Ref<SceneObject>& coin : coinsUp->Children()) coin->SetActive(false);
}

void GameplayEffects::SetGoalPicture(const SpritePtr& picture) {
    // Setting the picture once is enough, since all coins of this kind were made in OnCreate and
    // no more are added.
    for (const Ref<SceneObject>& coin : coinsUp->Children()) coin->Get<Image>()->sprite = picture;
}
