/*
 * Keeps one place of an item: whether it shows, which animation or image it is in, and when that
 * last changed. SetActive and SetState note the time of a change, and IsSecondPress compares
 * presses with it, so that a tap meant for the old food doesn't hit the new. A collection of
 * images takes precedence over a skeleton wherever the state is set or read. Burning is a delayed
 * SetState, which applies if the part still shows what it did when the delay began.
 */
#include "simulation/kitchen/HierachyItemPart.h"

#include <algorithm>

#include "data/level/LevelState.h"
#include "devtools/debug/Hero.h"
#include "engine/base/Log.h"
#include "engine/time/Clock.h"
#include "framework/time/CallInterval.h"
#include "framework/ui/TapGuard.h"
#include "framework/util/Effects.h"
#include "level_ui/hud/UIManager.h"
#include "simulation/kitchen/HierachyItem.h"
#include "simulation/kitchen/ItemsError.h"
#include "simulation/level/GameplayHierachyManager.h"
#include "simulation/restaurant/ConfigsManager.h"

using namespace GlobalKorvanes;

HierachyItemPart::HierachyItemPart(Ref<SceneObject> object, HierachyItem& owner, int index)
    : go_s(std::move(object)), item_s(owner), SiblingIndex(index) {
    // An object without a skeleton leaves `animation` empty, which the methods below have to
    // check.
    if (const auto skeleton = go_s->Get<SkeletonView>())
        animation = std::make_unique<Korvane::SpineController>(skeleton, SPINE_TAG::GAMEPLAY);
}

// The delayed burning refers to this part and must not run after it is gone.
HierachyItemPart::~HierachyItemPart() { CancelLeanDelayBurnt(); }

// The records hear of it before the object changes, so they still see the old activity. A burning
// that was due is dropped, as it belonged to what was there before.
void HierachyItemPart::SetActive(bool active, bool withEvents) {
    if (withEvents) (active ? item_s.onBeforeActive : item_s.onBeforeInactive).Raise(*this);
    go_s->SetActive(active);
    CancelLeanDelayBurnt();
    changedAt = Clock::Real();
}

bool HierachyItemPart::IsSecondPress() {
    constexpr double quick = 0.5;
    const double now = Clock::Real(), before = std::exchange(lastClickTick, now);
    const double missed = Clock::RealWithSleep() - now;
    // Time that the app slept between the presses is added. Presses at 10.0 and 10.2 with 3
    // seconds of sleep between them are 3.2 apart and not quick. Both exchanges must happen at
    // each press, or the next one would measure from the wrong point.
    const bool isQuick = now - before + missed - std::exchange(missedBefore, missed) < quick;
    if (!isQuick) burstBegan = now;
    // Of taps in a frame that took long nobody knows how far apart they came.
    if (Clock::RealDelta() > 0.2f && item_s.IsGood(*this)) changedAt = now;
    // The earlier press must have met what the part shows now. With presses at 10.0, 10.3 and 10.6
    // and a change at 10.2, the second fails here. The third passes, but good food still refuses
    // it, since the burst began at 10.0.
    if (!isQuick || before <= changedAt) return false;
    // Who went on tapping while good food got ready wants to have it, and who taps on from a window in front of it
    // doesn't mean it. What is spoilt may go at once.
    return !item_s.IsGood(*this) || (burstBegan > changedAt && burstBegan - TapGuard::LastUncovered() >= quick);
}

bool HierachyItemPart::SetState(const std::string& animationName, bool loop, bool clearTrack) {
    if (Hero::LogChangeSpineState()) Log::Info(item_s.Name + ": " + AnimationName() + " => " + animationName);
    changedAt = Clock::Real();
    if (ImageCollectionOf) return ImageCollectionOf->Update(animationName);
    if (!animation) return false;
    staysDone = false;
    if (clearTrack) animation->ClearTrack();
    // PauseAndSetPoseAtPercent leaves the scale at 0, at which the new animation would stand
    // still.
    if (animation->SkeletonTimescale() == 0) animation->SetSkeletonTimescale(1);
    return loop ? animation->PlayLoop(animationName, true) : animation->Play(animationName, true);
}

std::string HierachyItemPart::AnimationName() const {
    if (ImageCollectionOf) return ImageCollectionOf->State();
    return animation ? animation->Current() : "";
}

bool HierachyItemPart::IsAnimationComplete() const { return animation && animation->IsComplete(); }

bool HierachyItemPart::StateEquals(const std::string& name, bool isComplete) const {
    if (name.empty()) return true;
    // Images have no course to finish, so they count as complete.
    return name == AnimationName() && (!isComplete || ImageCollectionOf || IsAnimationComplete());
}

bool HierachyItemPart::StateEquals(const std::vector<SpineState>& states) const {
    return states.empty() ||
           std::ranges::any_of(states, [this](const SpineState& state) { return StateEquals(state); });
}

bool HierachyItemPart::UpgradeIndexEquals(int value) const { return value < 0 || value == item_s.UpgradeIndex; }

bool HierachyItemPart::TimeScaleEquals(int value) const {
    // An exact comparison, meant for whole scales such as 0 for a halted skeleton. A part without
    // an animation fits negative values alone.
    return value < 0 || (animation && animation->SkeletonTimescale() == static_cast<float>(value));
}

void HierachyItemPart::SetPoseAtPercent(float percent) {
    // Percent becomes a share: 25 gives 0.25, and 150 is held at 1.
    if (animation) animation->SetPoseAtPercent(std::clamp(percent / 100, 0.0f, 1.0f));
}

void HierachyItemPart::PauseAndSetPoseAtPercent(float percent) {
    SetPoseAtPercent(percent);
    if (animation) animation->SetSkeletonTimescale(0);
}

void HierachyItemPart::UnPauseAndSetPoseAtPercentAndDelayToPause(float percent) {
    if (!animation) return;
    animation->Resume();
    SetPoseAtPercent(percent);
    Delay(this, 1, [this] {
        // Asked when the second is over, since the level may have resumed meanwhile.
        if (levelState->IsPausedOrStoppedAllMotions == BOOL_EXTRA::TRUE) animation->Pause();
    });
}

void HierachyItemPart::StayDone() {
    constexpr float beforeItDarkens = 0.5f;  // so much of their animations the skeletons show it at its best
    CancelLeanDelayBurnt();
    if (animation) animation->RepeatUpTo(beforeItDarkens);
    staysDone = true;
}

// A caller has to cancel the earlier delay first. The animation's name is taken now and compared
// later, so food that was served or replaced in between doesn't burn.
void HierachyItemPart::DelayBurnt(const std::string& burntAnimationName) {
    if (leanDelayBurnt.IsRunning()) throw ExceptionMan::GetException({"delay burnt must cancel lean before"});
    leanDelayBurnt = Delay(this, Gameplay::ConfigsManager::Instance().Main.foodBurntDelay,
                           [this, burntAnimationName, before = AnimationName()] {
                               if (IsActive() && AnimationName() == before) SetState(burntAnimationName, false);
                           })
                         .Tag(TWEEN_TAG::GAMEPLAY);
}

void HierachyItemPart::PlayClickEffect() {
    if (IsActive()) Korvane::Utilities::PressEffect(go_s, true, 80, 0.05f);
}

bool HierachyItemPart::PlayLaunchEffect() {
    // The target is 1.4 times the present scale; started during another tween, it would build on a
    // size that is only passing.
    if (!IsActive() || Tweens::IsTweening(go_s)) return false;
    ScaleTo(go_s, go_s->Scale() * 1.4f, 0.1).Ease(Ease::PingPong).PingPong(1);
    return true;
}

void HierachyItemPart::PlayEffectUnlockNew() {
    if (const auto hud = UIManager::Instance()) hud->ShowUnlockEffect(ServeStartWorldPosition());
    if (!Tweens::IsTweening(go_s)) Korvane::Utilities::ActiveAnimation(go_s, true, {}, {}, 1);
}

Vec2 HierachyItemPart::ServeStartWorldPosition() const {
    const auto& real = item_s.container_s.realPositionData;
    if (!real) return go_s->Position();
    // The list needs an entry for each part up to this one. An entry is an offset from the object:
    // 10 at a screen scale of 0.5 moves the point by 5.
    if (SiblingIndex >= std::ssize(real->realPositions))
        throw ItemsError({"Not found real position of item", item_s.Name, "Index", SiblingIndex});
    const Vec2 scale = GameplayHierachyManager::Instance()->screenScaler->Scale();
    return go_s->Position() + Vec2(real->realPositions[static_cast<std::size_t>(SiblingIndex)]) * scale;
}
