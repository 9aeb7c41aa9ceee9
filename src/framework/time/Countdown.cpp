/*
 * Runs each countdown as a routine on its runner and takes the value from a stopwatch instead of
 * counting the waits. Start checks its arguments, settles the pause state from the tag, resets the
 * clock and then launches Count. Live countdowns are kept in a shared list, through which the
 * static functions reach the running ones by tag. A second shared set holds the paused tags, so a
 * countdown that takes such a tag later is paused as well.
 */
#include "framework/time/Countdown.h"

#include "engine/base/Error.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/base/Round.h"
#include "engine/base/Static.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/PausedTags.h"

namespace Korvane {

static Static<std::vector<Countdown*>> countdowns;
static Static<PausedTags> pausingTags;

/// Calls it for each running countdown that carries the tag.
template <class Call>
static void Each(COUNTDOWN_TAG tag, Call call) {
    // The call must not create or destroy a countdown, as that would change the list during the
    // loop.
    for (Countdown* each : *countdowns)
        if (each->IsCountdowning() && each->Tag() == tag) call(*each);
}

Countdown::Countdown(Ref<Component> component) : runner(std::move(component)) {
    if (!runner) throw Error("Runner is null!");
    // The list holds plain pointers and owns nothing; the destructor takes this one out again.
    countdowns->push_back(this);
}

Countdown::~Countdown() {
    // The routine uses this object's fields, so it has to end before they go.
    Stop();
    std::erase(*countdowns, this);
}

std::string Countdown::Objection(int start, int end, int step, float interval, bool hasUpdate) const {
    const std::string invalid = "Params invalids - ";
    const std::string values = std::to_string(start) + " " + std::to_string(end) + " " + std::to_string(step);
    if (IsCountdowning()) return "You must stop previous coutdown to start the new one! " + runner->Owner().Name();
    // Has to precede the remainder below, which can't be taken by zero.
    if (step == 0) return invalid + "Step zero";
    // The steps must land exactly on the end: 10 to 0 by -3 leaves 1 and is refused. The 64 bits
    // keep the difference of two distant ints from overflowing.
    if ((std::int64_t(start) - end) % step != 0) return invalid + "Not % " + values;
    if (step < 0 && start <= end) return invalid + "Overload smaller " + values;
    if (step > 0 && start >= end) return invalid + "Overload bigger " + values;
    if (!hasUpdate) return invalid + "Update null";
    // Written as a negation so that NaN is refused too.
    if (!(interval > 0)) return invalid + "Interval " + JsonValue(interval).Text();
    if (!runner) return invalid + "Null";
    return "";
}

void Countdown::Start(COUNTDOWN_TAG newTag, int start, int end, int step, float interval,
                      std::function<void(int)> onUpdate, std::function<void()> onFinish) {
    if (const std::string objection = Objection(start, end, step, interval, bool(onUpdate)); !objection.empty()) {
        Log::Error(objection);
        return;
    }
    startValue = start;
    // Sets `paused` from the tag before ResetCurrent, which starts the stopwatch only when not
    // paused. The routine comes last, because its first report happens inside Run and needs all of
    // this in place.
    SetTag(newTag);
    ResetCurrent();
    runner->Run(run, Count(end, step, interval, std::move(onUpdate), std::move(onFinish)));
}

Routine Countdown::Count(int end, int step, float interval, std::function<void(int)> onUpdate,
                         std::function<void()> onFinish) {
    // A copy in the routine itself, which can still be asked after a callback has destroyed the
    // countdown.
    const RoutineHandle own = run;
    do {
        if (paused) {
            co_await NextFrame();
            continue;
        }
        onUpdate(current);
        co_await Seconds(interval);
        // Rounding evens out waits that end a little early or late. From 60 by -1 each second,
        // 1.02 seconds of running give 59, and 3.1 after a long frame give 57.
        const float intervals = static_cast<float>(stopwatch.Seconds()) / interval;
        current = startValue + static_cast<int>(Round(intervals)) * step;
    } while (step > 0 ? current < end : current > end);
    while (paused) co_await NextFrame();
    // Reports the end itself, since a long frame can carry the computed value past it.
    onUpdate(end);
    // The last report may have stopped it, or destroyed it.
    if (onFinish && own.IsRunning()) onFinish();
}

void Countdown::Stop() {
    if (runner) runner->Stop(run);
}

void Countdown::Pause() {
    paused = true;
    // A wait under way goes on, but the stopwatch stands still, so the paused time doesn't enter
    // the next value.
    stopwatch.Stop();
}

void Countdown::Resume() {
    paused = false;
    stopwatch.Start();
}

void Countdown::ResetCurrent() {
    current = startValue;
    stopwatch.Reset();
    if (!paused) stopwatch.Start();
}

void Countdown::SetTag(COUNTDOWN_TAG to) {
    tag = to;
    // The tag decides alone: a countdown paused by its own Pause goes on here if the new tag isn't
    // paused. That holds for Start too.
    if (pausingTags->Has(tag))
        Pause();
    else
        Resume();
}

void Countdown::PauseAll(COUNTDOWN_TAG tag) {
    // Remembered beyond the countdowns that run now: one that is started with this tag later
    // begins paused.
    pausingTags->Add(tag);
    Each(tag, [](Countdown& each) { each.Pause(); });
}

void Countdown::ResumeAll(COUNTDOWN_TAG tag) {
    pausingTags->Remove(tag);
    Each(tag, [](Countdown& each) { each.Resume(); });
}

void Countdown::StopAll(COUNTDOWN_TAG tag) {
    pausingTags->Clear();
    for (Countdown* each : *countdowns)
        if (tag == COUNTDOWN_TAG::COUNTDOWN_TAG_COUNT || tag == each->Tag()) each->Stop();
}

void Countdown::AddPausingTag(COUNTDOWN_TAG pausetag, bool isAdd, COUNTDOWN_TAG recoverTagWhenRemovePausingTag) {
    // The set is updated before the countdowns are visited, because SetTag looks the tag up in it.
    const bool changes = isAdd ? pausingTags->Add(pausetag) : pausingTags->Remove(pausetag);
    if (!changes) return;
    const bool keepsTag = isAdd || recoverTagWhenRemovePausingTag == COUNTDOWN_TAG::NONE;
    // Letting go of CLOCK_TUTORIAL_PAUSE with GAMEPLAY as the other tag moves its countdowns to
    // GAMEPLAY, where they run unless that tag is paused.
    Each(pausetag, [&](Countdown& each) { each.SetTag(keepsTag ? pausetag : recoverTagWhenRemovePausingTag); });
}

}  // namespace Korvane
