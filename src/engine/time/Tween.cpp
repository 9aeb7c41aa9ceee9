/*
 * Moves values and delayed calls along with the clock. One shared list owns the runs, and a Tween
 * is a weak handle whose setters reach its run through With while that isn't over. Tweens::Step
 * gives each run the time since the last step, in game or real time, and then drops those that are
 * over. Functions such as ScaleTo wrap reading and writing a value into a step function. The set
 * of paused tags stands beside the list and decides how a run that takes a tag begins.
 */
#include "time/Tween.h"

#include <algorithm>
#include <cmath>

#include "base/Log.h"
#include "base/Static.h"
#include "scene/SceneObject.h"
#include "time/Clock.h"
#include "ui/Canvas.h"
#include "ui/Image.h"

namespace engine {

struct Tween::Run {
    // Only compared, never followed; life tells whether the owner is still there.
    const Referable* owner = nullptr;
    LifePtr life;  // the owner's, if there is one
    std::function<void(float)> step;
    std::function<void()> onStep, onDone;
    std::optional<PauseTag> tag;
    double duration = 0;
    double time = 0;  // below 0 while it waits
    int rounds = 1;
    engine::Ease ease = engine::Ease::Linear;
    bool returns = false, real = false, paused = false;
    bool seen = false, begun = false, over = false;

    // Cancelling just sets a flag and an owner may go at any moment, so a run can be over while it
    // is still in the list.
    bool IsOver() const { return over || (life && !life.Is(Life::State::Live)); }
    void Advance(double seconds);
};

namespace {
struct State {
    std::vector<std::shared_ptr<Tween::Run>> runs;
    PausedTags paused;
    double game = 0, real = 0;  // when the last step was
};
}  // namespace

static Static<State> tweens;

void Tween::Run::Advance(double seconds) {
    if (paused || IsOver()) return;
    // The first turn adds no time, so a tween begins at its start value however long the last
    // frame took.
    if (std::exchange(seen, true)) time += seconds;
    if (!begun) {
        if (time < 0) return;
        begun = true;
        // What went beyond the wait is dropped: from -0.01 a step of 0.03 leads to 0, not to 0.02,
        // and the start value is still shown.
        time = 0;
    }
    // A duration that isn't above 0 ends at its first step, even with Forever.
    const bool last = !(duration > 0) || (rounds != Forever && time >= duration * rounds);
    // The last share is set outright, because the remainder below would fall back to 0 at the end
    // of a round. A tween that returns ends where it began.
    float share = returns ? 0 : 1;
    if (!last) {
        const double round = std::floor(time / duration);
        share = static_cast<float>(time / duration - round);
        // Odd rounds run backwards: with a duration of 2, time 2.5 is round 1 with a share of
        // 0.25, which becomes 0.75.
        if (returns && std::fmod(round, 2) == 1) share = 1 - share;
    }
    // Each of these calls may cancel it or destroy its owner.
    if (step) Fenced([&] { step(Eased(ease, share)); });
    if (onStep && !IsOver()) Fenced(onStep);
    if (!last || IsOver()) return;
    // Set before the call, so that onDone already finds the tween over and can't change it through
    // a handle.
    over = true;
    if (onDone) Fenced(onDone);
}

Tween::Tween(double seconds, std::function<void(float)> step) {
    const auto own = std::make_shared<Run>();
    own->duration = seconds;
    own->step = std::move(step);
    tweens->runs.push_back(own);
    run = own;
}

Tween::Tween(const Ref<Referable>& owner, double seconds, std::function<void(float)> step) {
    // Without an owner nothing starts: the handle stays empty, the setters chained to it do
    // nothing, and OnDone is never called.
    if (!owner) return;
    *this = Tween(seconds, std::move(step));
    With([&](Run& own) { own.owner = owner.Get(), own.life = owner->GetLife(); });
}

template <class Change>
Tween& Tween::With(Change change) {
    // The lock keeps the run alive during the change.
    if (const auto held = run.lock(); held && !held->IsOver()) change(*held);
    return *this;
}

Tween& Tween::Ease(engine::Ease ease) {
    return With([&](Run& own) { own.ease = ease; });
}
Tween& Tween::Real() {
    return With([](Run& own) { own.real = true; });
}
Tween& Tween::Wait(double seconds) {
    // A time below 0 is the wait itself; begun is reset so that Advance checks for it again.
    return With([&](Run& own) { own.time = -seconds, own.begun = false; });
}
Tween& Tween::Loop(int times) {
    return With([&](Run& own) { own.rounds = times, own.returns = false; });
}
Tween& Tween::PingPong(int times) {
    // There and back are two rounds, so 3 times make 6. Forever must stay -1: doubled, it would
    // count as a number of rounds already passed.
    return With([&](Run& own) { own.rounds = times == Forever ? Forever : 2 * times, own.returns = true; });
}
Tween& Tween::Tag(PauseTag tag) {
    // This sets the flag either way, so a Pause() before it is undone when the tag isn't paused.
    return With([&](Run& own) { own.tag = tag, own.paused = tweens->paused.Has(tag); });
}
Tween& Tween::OnStep(std::function<void()> call) {
    return With([&](Run& own) { own.onStep = std::move(call); });
}
Tween& Tween::OnDone(std::function<void()> call) {
    return With([&](Run& own) { own.onDone = std::move(call); });
}
void Tween::Pause() {
    With([](Run& own) { own.paused = true; });
}
void Tween::Resume() {
    With([](Run& own) { own.paused = false; });
}
void Tween::Cancel() {
    With([](Run& own) { own.over = true; });
}

bool Tween::IsRunning() const {
    const auto held = run.lock();
    return held && !held->IsOver();
}

/// Brings a value of the object from what it is at the first step to `to`.
template <class T, class Get, class Set>
static Tween Change(const Ref<SceneObject>& object, T to, double seconds, Get get, Set set) {
    // The plain pointer relies on Advance, which calls no step once the owner's life has ended.
    // The start value stays empty until the first step, so a tween that waits picks up changes
    // made meanwhile.
    return {object, seconds, [=, target = object.Get(), from = std::optional<T>()](float share) mutable {
                if (!from) from = std::invoke(get, target);
                // Not "from + way": the end value must come out exactly.
                std::invoke(set, target, *from * (1 - share) + to * share);
            }};
}

Tween ScaleTo(const Ref<SceneObject>& object, Vec2 scale, double seconds) {
    return Change(object, scale, seconds, &SceneObject::Scale,
                  [](SceneObject* target, Vec2 value) { target->SetScale(value); });
}
Tween ScaleTo(const Ref<SceneObject>& object, float scale, double seconds) {
    return ScaleTo(object, Vec2{scale, scale}, seconds);
}
Tween RotateTo(const Ref<SceneObject>& object, float degrees, double seconds) {
    return Change(object, degrees, seconds, &SceneObject::Rotation, &SceneObject::SetRotation);
}
Tween MoveTo(const Ref<SceneObject>& object, Vec2 anchoredPosition, double seconds) {
    return Change(object, anchoredPosition, seconds, &SceneObject::AnchoredPosition, &SceneObject::SetAnchoredPosition);
}
Tween MoveLocalTo(const Ref<SceneObject>& object, Vec2 localPosition, double seconds) {
    return Change(object, localPosition, seconds, &SceneObject::LocalPosition, &SceneObject::SetLocalPosition);
}
Tween MoveWorldTo(const Ref<SceneObject>& object, Vec2 position, double seconds) {
    return Change(object, position, seconds, &SceneObject::Position, &SceneObject::SetPosition);
}
Tween WidthTo(const Ref<SceneObject>& object, float width, double seconds) {
    return Change(
        object, width, seconds, [](SceneObject* target) { return target->Size().x; },
        [](SceneObject* target, float value) {
            target->SetSize({value, target->Size().y});
        });
}
Tween AlphaTo(const Ref<SceneObject>& object, float alpha, double seconds) {
    return Change(
        object, alpha, seconds, [](SceneObject* target) { return CanvasGroup::Of(*target).alpha.Get(); },
        [](SceneObject* target, float value) { CanvasGroup::Of(*target).alpha = value; });
}

Tween FillTo(const Ref<Image>& image, float fill, double seconds) {
    // The object owns the tween, but both calls test the image itself, since the object's life
    // doesn't speak for it.
    return Change(
        image ? &image->Owner() : nullptr, fill, seconds,
        [image](SceneObject*) { return image ? image->fill.Get() : 0; },
        [image](SceneObject*, float value) {
            if (image) image->fill = value;
        });
}

/// A Catmull-Rom curve; each piece between two points takes the same time.
static Vec2 OnCurve(const std::vector<Vec2>& points, float share) {
    const int last = static_cast<int>(points.size()) - 1;
    // Counts in pieces: with 5 points a share of 0.625 gives 2.5, the middle of piece 2.
    const float along = share * static_cast<float>(last);
    // A share of 1 belongs to the last piece with t = 1, not to a piece beyond it. Eases that
    // overshoot carry t outside 0 to 1 there.
    const int piece = std::clamp(static_cast<int>(std::floor(along)), 0, std::max(last - 1, 0));
    const float t = along - static_cast<float>(piece);
    // The end points stand in for neighbours that don't exist.
    const auto point = [&](int index) { return points[static_cast<std::size_t>(std::clamp(index, 0, last))]; };
    const Vec2 a = point(piece - 1), b = point(piece), c = point(piece + 1), d = point(piece + 2);
    // Reaches the point exactly, without the rounding of the sum below.
    if (t == 1) return c;
    return b + (c - a) * (t / 2) + (a * 2 - b * 5 + c * 4 - d) * (t * t / 2) + ((b - c) * 3 + d - a) * (t * t * t / 2);
}

Tween Path(const Ref<SceneObject>& object, std::vector<Vec2> points, double seconds) {
    // OnCurve needs a point: with none, last would be -1 and the bounds of clamp the wrong way
    // round.
    if (points.empty()) return {};
    return {object, seconds, [target = object.Get(), points = std::move(points)](float share) {
                target->SetPosition(OnCurve(points, share));
            }};
}

Tween Value(const Ref<Referable>& owner, float from, float to, double seconds, std::function<void(float)> step) {
    return {owner, seconds, [from, to, step = std::move(step)](float share) { step(from * (1 - share) + to * share); }};
}

// Advance skips an empty step, so only the end of the duration matters.
Tween Delay(double seconds, std::function<void()> call) { return Tween(seconds, {}).OnDone(std::move(call)); }

Tween Delay(const Ref<Referable>& owner, double seconds, std::function<void()> call) {
    return Tween(owner, seconds, {}).OnDone(std::move(call));
}

namespace Tweens {

template <class Call>
static void Each(PauseTag tag, Call call) {
    // A run without a tag matches none, since an empty optional equals no value.
    for (const auto& run : tweens->runs)
        if (run->tag == tag) call(*run);
}

void PauseAll(PauseTag tag) {
    tweens->paused.Add(tag);
    Each(tag, [](Tween::Run& run) { run.paused = true; });
}

void ResumeAll(PauseTag tag) {
    tweens->paused.Remove(tag);
    // Runs paused singly by Pause() go on too, as there is just one flag.
    Each(tag, [](Tween::Run& run) { run.paused = false; });
}

void AddPausingTag(PauseTag tag, bool isAdd) {
    if (isAdd)
        tweens->paused.Add(tag);
    else
        tweens->paused.Remove(tag);
}

void CancelAll(PauseTag tag) {
    // This empties the set alone; runs of other tags that are paused already stay so.
    tweens->paused.Clear();
    Each(tag, [](Tween::Run& run) { run.over = true; });
}

bool IsTweening(const Ref<Referable>& owner) {
    return owner && std::ranges::any_of(tweens->runs,
                                        [&](const auto& run) { return run->owner == owner.Get() && !run->IsOver(); });
}

void Cancel(const Ref<Referable>& owner) {
    if (!owner) return;
    for (const auto& run : tweens->runs)
        if (run->owner == owner.Get()) run->over = true;
}

void Step() {
    // At the first call these count from 0 and may be large, which no run notices because its
    // first turn adds no time.
    const double game = Clock::Game() - tweens->game, real = Clock::Real() - tweens->real;
    tweens->game = Clock::Game();
    tweens->real = Clock::Real();
    // What a step starts has its first turn in the next frame.
    const std::size_t begun = tweens->runs.size();
    for (std::size_t i = 0; i < begun; ++i) {
        // A step may start tweens and so move the list's elements; the run stays in place, as the
        // list holds only pointers.
        Tween::Run& run = *tweens->runs[i];
        run.Advance(run.real ? real : game);
    }
    // Removal waits until after the loop, so that the indices hold while callbacks cancel runs.
    std::erase_if(tweens->runs, [](const auto& run) { return run->IsOver(); });
}

}  // namespace Tweens

}  // namespace engine
