/*
 * Makes a reward icon and flies it along a curve to its target, growing on the way. The long
 * Create stores the shape and the sizes in the shared settings and passes on to the short one,
 * which loads the prefab and starts the flight. The object destroys itself afterwards.
 */
#include "level_ui/rewards/RewardEffectController.h"

#include "engine/time/Tween.h"
#include "framework/rules/Rewards.h"
#include "framework/ui/PopupManager.h"
#include "framework/ui/TopbarMap.h"

ENGINE_COMPONENT(RewardEffectController);

// Each round moves every point towards its still unchanged neighbour and drops the last one, until
// one is left. Halfway through 0, 10, 10 the rounds give 5, 10 and then 7.5. An empty list throws
// at the end.
Vec2 OnCurve(std::vector<Vec2> points, float share) {
    for (; points.size() > 1; points.pop_back())
        for (std::size_t i = 0; i + 1 < points.size(); ++i) points[i] += (points[i + 1] - points[i]) * share;
    return points.at(0);
}

void RewardEffectController::Create(const GameRewardItem& gameRewardItem, std::function<void()> onEndAnimationCb,
                                    Vec2 startPos, Vec2 endPos, Vec2 p_deltaP1, float startScale, float endScale) {
    deltaP1 = p_deltaP1;
    scaleFrom = startScale;
    scaleTo = endScale;
    Create(gameRewardItem, std::move(onEndAnimationCb), startPos, endPos);
}

void RewardEffectController::Create(const GameRewardItem& gameRewardItem, std::function<void()> onEndAnimationCb,
                                    Vec2 startPos, Vec2 endPos) {
    const auto made = PopupManager::Instance()->LoadInResources("Prefabs/UI/Common/reward_effect");
    // Without the prefab there is no flight, and the end callback isn't called.
    if (!made) return;
    RewardEffectController& effect = *made->Get<RewardEffectController>();
    effect.canvas->order = PopupManager::popupOrderInLayer + 1;
    effect.reward->Show(GameUtils::GetGameRewardItemSpriteName(gameRewardItem),
                        "x" + std::to_string(gameRewardItem.quantity));
    effect.StartFly(startPos, endPos, std::move(onEndAnimationCb));
}

Ref<SceneObject> RewardEffectController::GetTargetPos(REWARD_TYPE type) {
    const auto bar = TopbarMap::Instance();
    if (!bar) return nullptr;
    switch (type) {
        case REWARD_TYPE::COIN:
            return &bar->iconCoin->Owner();
        case REWARD_TYPE::GEM:
            return &bar->iconGem->Owner();
        case REWARD_TYPE::HEART:
        case REWARD_TYPE::HEART_ONE:
            return bar->imgHeart;
        default:
            return nullptr;
    }
}

Vec2 RewardEffectController::ControlPoint(Vec2 from, Vec2 to) {
    // Distances have no sign, so the sign of deltaP1 alone sets the side of the swing. The minimum
    // keeps some swing on a straight way: from (0, 0) to (2, 0) with a delta of (1, 1) the point
    // is (2, 0.1).
    const auto way = [](float a, float b) { return std::max(std::abs(b - a), 0.1f); };
    return from + Vec2{way(from.x, to.x) * deltaP1->x, way(from.y, to.y) * deltaP1->y};
}

void RewardEffectController::StartFly(Vec2 from, Vec2 to, std::function<void()> onAnimationEnd) {
    const Ref<SceneObject> icon = &reward->Owner();
    icon->SetPosition(from);
    icon->SetScale(scaleFrom);
    ScaleTo(icon, scaleTo, 1);
    std::vector<Vec2> way;
    // The curve is handed over as five points, both ends included.
    for (const float share : {0.0f, 0.25f, 0.5f, 0.75f, 1.0f})
        way.push_back(OnCurve({from, ControlPoint(from, to), to}, share));
    // The callback runs on arrival, while the icon stays for another 0.2 seconds.
    Path(icon, std::move(way), 1).OnDone([this, onAnimationEnd = std::move(onAnimationEnd)] {
        Delay(this, 0.2, [this] { Owner().Destroy(); });
        if (onAnimationEnd) onAnimationEnd();
    });
}
