/*
 * Covers a restaurant with its curtain and draws it aside again; SetStatusMapNormal restores the
 * places, opacity and padlock that RunEffectUnlock changes, so the effect can be repeated.
 */
#include "map/scenery/EffectUnlockRestaurant.h"

#include "engine/time/Tween.h"

ENGINE_COMPONENT(EffectUnlockRestaurant);

void EffectUnlockRestaurant::SetStatusMapNormal() {
    Owner().SetActive(true);
    cloudLeft->SetLocalPosition({-533, 298});
    cloudRight->SetLocalPosition({533, 298});
    grassLeft->SetLocalPosition({-397, -326});
    grassRight->SetLocalPosition({400, -326});
    spineLock->Owner().SetActive(true);
    spineLock->Set("Lock_Idle", true);
    for (const auto& part : {&imgBg, &cloudLeft, &cloudRight, &grassLeft, &grassRight}) AlphaTo(*part, 1, 0.1).Real();
}

void EffectUnlockRestaurant::RunEffectUnlock(bool isUnlock) {
    const auto move = [this](const Ref<SceneObject>& object, Vec2 to) {
        MoveLocalTo(object, to, timeRunEffect).Ease(Ease::InQuad).Real();
        // With a time of 2 s the fade starts at 1.33 s and lasts 0.67 s, so it ends together with
        // the move.
        AlphaTo(object, 0, timeRunEffect / 3).Wait(timeRunEffect * 2 / 3).Real();
    };
    move(cloudLeft, {-965, 570});
    move(cloudRight, {965, 570});
    move(grassLeft, {-1007, -545});
    move(grassRight, {1007, -545});
    if (isUnlock)
        spineLock->Set("Lock_Unlock", false);
    else
        spineLock->Owner().SetActive(false);
    // Lasts as long as the moves, so none of them is cut off when the whole object is switched
    // off.
    AlphaTo(imgBg, 0, timeRunEffect).Real().OnDone([this] { Owner().SetActive(false); });
}
