#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/JsonField.h"
#include "engine/scene/Singleton.h"
#include "engine/skeleton/SkeletonView.h"
#include "framework/util/Pool.h"
#include "level_ui/hud/GoalBar.h"

/// Where the coins lie that guests leave in a restaurant.
struct BubbleCoinDownEffectConfig {
    int rest = 0;
    float offsetX = 0;  ///< from the order, in world units
    float y = 0;        ///< of the counter, in canvas units of the restaurant
    void Fields(auto& f) { f("rest", rest)("offsetX", offsetX)("y", y); }
};

/// What appears over a level for a moment: praise, coins, check marks, dishes on their way. Each kind is a node below
/// "effects" with its items, which are made as they are needed and used again and again. They have no say in the level,
/// and go on while it is paused.
class GameplayEffects final : public Singleton<GameplayEffects> {
public:
    // At places of the world
    /// Praise when the order closes; with an action also a coin on the counter, which is paid one second after the
    /// call.
    void ShowBubbleTextAndCoinEffect(Vec2 bubble, std::function<void()> onDone, bool playCoinUp);
    /// A booster's picture flies from its button to the order.
    void FlyBooster(const Ref<SceneObject>& button, const SpritePtr& picture, Vec2 bubble);
    void ShowServeFoodEffect(Vec2 from, Vec2 to);
    void ShowUnlockEffect(Vec2 at) { Show("unlock", at, 2); }
    void ShowBubbleCheckEffect(Vec2 at) { Show("check", at, 3); }
    /// 0 for the first dish that makes a combo; from 2 on it looks the same.
    void PlayEffectComboOnBubble(int index, Vec2 at);
    void PlayBoostPressEffect(const Ref<SceneObject>& button);

    /// The coins lie among the things of the current restaurant, in front of its guests.
    void MoveCoinsToRestaurant();
    /// Before the restaurant goes.
    void TakeCoinsBack();
    void HideCoinsOnTheirWay();
    /// What flies up to the goal.
    void SetGoalPicture(const SpritePtr& picture);

    void OnCreate() override;

private:
    // None when all are busy and there can't be more
    Ref<SceneObject> Pick(std::string_view kind, Vec2 at);
    Ref<SceneObject> Show(std::string_view kind, Vec2 at, double seconds);
    /// For those that are skeletons: as long as the animation lasts.
    Ref<SkeletonView> Play(std::string_view kind, Vec2 at, std::string_view animation);
    void HideAfter(double seconds, std::string_view kind, const Ref<SceneObject>& effect);
    void ShowPraise(Vec2 bubble);
    void ShowCoin(Vec2 bubble);
    void ShowCoinUp(Vec2 bubble);

    Child<GoalBar> goalBar{this, "goalBar"};
    Child<SceneObject> effects{this, "effects"}, coins{this, "coin"}, coinsUp{this, "coinUp"};
    /// Restaurants that aren't listed have the first.
    Field<std::vector<BubbleCoinDownEffectConfig>> bubbleCoinDownEffectConfigs{this, "bubbleCoinDownEffectConfigs"};

    std::map<std::string, Korvane::Pool<Ref<SceneObject>>, std::less<>> pools;
    BubbleCoinDownEffectConfig coinPlace;
};
