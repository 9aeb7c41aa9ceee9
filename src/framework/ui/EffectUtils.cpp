/*
 * Plays short scaling motions and launches the flight of a collected reward.
 */
#include "framework/ui/EffectUtils.h"

#include "engine/time/Tween.h"
#include "framework/ui/PopupManager.h"

namespace EffectUtils {

static Tween Pop(const Ref<SceneObject>& object, double seconds) {
    ScaleTo(object, 1.2f, seconds);
    ScaleTo(object, 0.9f, seconds).Wait(seconds);
    return ScaleTo(object, 1, 0.1).Wait(2 * seconds);
}

void ScaleSimple(const Ref<SceneObject>& objScale, std::function<void()> onComplete) {
    Pop(objScale, 0.2).OnDone(std::move(onComplete));
}

void ScaleSimpleDelayTime(const Ref<SceneObject>& objScale, double timeDelay) {
    Delay(objScale, timeDelay, [objScale] { Pop(objScale, 0.15); }).Real();
}

void CreatOneItemCollect(const Ref<SceneObject>& creatPositon, OneItemReward::Flight flight) {
    const auto reward = PopupManager::Instance()->LoadInResources("Prefabs/UI/Common/OneItemReward");
    if (!reward) return;
    reward->Child("objMove")->SetPosition(creatPositon->Position());
    reward->Get<OneItemReward>()->SetupToFly(std::move(flight));
}

}  // namespace EffectUtils
