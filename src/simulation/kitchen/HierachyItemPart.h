#pragma once

#include <memory>
#include <string>
#include <vector>

#include "content/skeleton/SpineController.h"
#include "engine/time/Tween.h"
#include "simulation/kitchen/ImageCollection.h"
#include "simulation/kitchen/ItemRecords.h"

class HierachyItem;

/// One place at which a kitchen item can be: a patty on the grill, a cup under the tap. Its state is the animation that
/// it shows, or the state of its pictures; what that means, the item's records say.
class HierachyItemPart final : public Referable {
public:
    HierachyItemPart(Ref<SceneObject> object, HierachyItem& owner, int index);
    ~HierachyItemPart() override;

    const Ref<SceneObject> go_s;
    HierachyItem& item_s;
    const int SiblingIndex;
    /// None for pictures.
    std::unique_ptr<Korvane::SpineController> animation;
    std::unique_ptr<ImageCollection> ImageCollectionOf;

    bool IsActive() const { return go_s && go_s->IsActive(); }
    void SetActive(bool active, bool withEvents);

    /// Always from its beginning. Says whether it is another state than before.
    bool SetState(const std::string& animationName, bool loop, bool clearTrack = false);
    bool SetState(const PlaySpine& play) { return SetState(play.name, play.loop); }
    std::string AnimationName() const;
    bool IsAnimationComplete() const;

    // An empty name, a missing condition or an empty list asks for nothing.
    bool StateEquals(const std::string& name, bool isComplete = false) const;
    bool StateEquals(const SpineState& state) const { return StateEquals(state.name, state.isComplete); }
    bool StateEquals(const std::vector<SpineState>& states) const;
    bool UpgradeIndexEquals(int value) const;
    /// 0 asks for a part that stands still, 1 for one that moves.
    bool TimeScaleEquals(int value) const;

    void SetPoseAtPercent(float percent);
    void PauseAndSetPoseAtPercent(float percent);
    /// For a paused level: shows how it goes on from there, for a second.
    void UnPauseAndSetPoseAtPercentAndDelayToPause(float percent);

    /// It neither burns nor grows dark, as long as something protects it.
    void StayDone();
    bool StaysDone() const { return staysDone; }

    /// Notes a press. Says whether it makes a double tap with the one before: both meant what is here now. Good food
    /// asks for more, as it would be a loss.
    bool IsSecondPress();

    /// It burns a moment later, unless it is taken away or changes before.
    void DelayBurnt(const std::string& burntAnimationName);
    void CancelLeanDelayBurnt() { leanDelayBurnt.Cancel(); }

    void PlayClickEffect();
    /// False when it can't: it is hidden, or moves already.
    bool PlayLaunchEffect();
    /// Springs up like something new.
    void PlayEffectUnlockNew();
    void ApplyTransform(const RectTransformData& data) { data.ApplyToGo(go_s); }
    /// From where a dish flies to its customer.
    Vec2 ServeStartWorldPosition() const;

private:
    Tween leanDelayBurnt;
    bool staysDone = false;
    double lastClickTick = -1, burstBegan = -1;  // the last press, and the first of those that followed quickly
    double missedBefore = 0;                     // of real time, until the last press
    double changedAt = -1;                       // what is here came, or took its state
};
