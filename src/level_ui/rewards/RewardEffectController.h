#pragma once

#include <functional>

#include "data/tables/GameRewards.h"
#include "engine/base/Geometry.h"
#include "engine/ui/Canvas.h"
#include "framework/ui/RewardItem.h"

/// A reward that grows while it flies along a curve. Developers try out here how such a flight should look.
class RewardEffectController final : public Component {
public:
    /// How far the curve swings out, as a share of the way, and the size at its ends. They stay for later flights.
    inline static Static<Vec2> deltaP1;
    inline static Static<float> scaleFrom{0.2f}, scaleTo{1.1f};

    /// Places are in world units.
    static void Create(const GameRewardItem& gameRewardItem, std::function<void()> onEndAnimationCb, Vec2 startPos,
                       Vec2 endPos);
    static void Create(const GameRewardItem& gameRewardItem, std::function<void()> onEndAnimationCb, Vec2 startPos,
                       Vec2 endPos, Vec2 p_deltaP1, float startScale, float endScale);

    /// Where the top bar of the map counts such a reward; none for what it doesn't show.
    static Ref<SceneObject> GetTargetPos(REWARD_TYPE type);
    /// The second point of the curve.
    static Vec2 ControlPoint(Vec2 from, Vec2 to);

private:
    void StartFly(Vec2 from, Vec2 to, std::function<void()> onAnimationEnd);

    Child<Canvas> canvas{this, "."};
    Child<RewardItem> reward{this, "reward"};
};

/// The point at that share of the Bézier curve: a quadratic one with three points, a cubic one with four.
Vec2 OnCurve(std::vector<Vec2> points, float share);
