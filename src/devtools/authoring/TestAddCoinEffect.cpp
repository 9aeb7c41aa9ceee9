#include "devtools/authoring/TestAddCoinEffect.h"

#include "engine/base/Log.h"
#include "engine/scene/Scenes.h"
#include "level_ui/rewards/RewardEffectController.h"

ENGINE_COMPONENT(TestAddCoinEffect);

void TestAddCoinEffect::OnClickTestEffect() {
    const Ref<SceneObject> to =
        target->empty() ? RewardEffectController::GetTargetPos(REWARD_TYPE::COIN) : Scenes::FindObject(*target);
    if (!to) return Log::Error("TestAddCoinEffect: there is nothing to fly to");
    RewardEffectController::Create({.type = rewardType, .quantity = 10, .resId = RestID}, {}, Owner().Position(),
                                   to->Position(), deltaP, scaleFrom, scaleTo);
}
