/*
 * Plays a skeleton's animations by name and gives each its speed and end from optional tables. The
 * calls that play at once go through Set, which decides whether anything starts; OnStarted, hooked
 * to the skeleton, then applies the tables to the new entry. Each controller joins a shared static
 * list when it is made, through which FreezeAll reaches all those of a tag. Questions about the
 * current entry answer false or -1 when there is none.
 */
#include "content/skeleton/SpineController.h"

#include "engine/base/Error.h"
#include "engine/base/Log.h"
#include "engine/base/Static.h"
#include "framework/util/Objects.h"

namespace Korvane {

static Static<std::vector<Ref<SpineController>>> controllers;  // in the order in which they were made

SpineController::SpineController(Ref<SkeletonView> skeletonView, SPINE_TAG group)
    : skeleton(std::move(skeletonView)), tag(group) {
    // Tests the member, since the parameter has been moved from. The throw comes before the
    // controller joins the list.
    if (!skeleton) throw Error("SpineControllerSkeleton is null!");
    skeleton->Started.Add(this, &SpineController::OnStarted);
    controllers->push_back(this);
}

void SpineController::FreezeAll(SPINE_TAG tag, bool frozen) {
    // Controllers and skeletons that are gone must be dropped first, because the loop below uses
    // both without a check.
    std::erase_if(*controllers, [](const Ref<SpineController>& each) { return !each || !each->skeleton; });
    for (const Ref<SpineController>& each : *controllers)
        if (each->HasTag(tag)) each->skeleton->frozen = frozen;
}

void SpineController::Remove() { std::erase(*controllers, this); }

SpineController::Entry* SpineController::Set(std::string_view name, bool loop, bool resetIfCurrent) {
    if (!skeleton->GetSkeleton()) {
        Log::Error("Cant play cus the go maybe not active in Hierachy! " + Go().Name());
        return nullptr;
    }
    // Null tells the callers that nothing was started, so they attach no action and report no
    // change.
    if (name == Current() && !resetIfCurrent) return nullptr;
    return &skeleton->Set(name, loop);
}

bool SpineController::Start(std::string_view name, bool loop, bool resetIfCurrent) {
    // Has to be asked before Set, which changes what is current. If "walk" plays and is made to
    // begin anew, it restarts, yet the result is false.
    const bool isOther = name != Current();
    return Set(name, loop, resetIfCurrent) && isOther;
}

void SpineController::PlayWithCompleteAction(std::string_view name, EntryAction done, bool resetIfCurrent) {
    // When Set starts nothing, `done` is dropped and won't be called, so nothing may depend on it
    // in that case.
    if (Entry* entry = Set(name, false, resetIfCurrent)) entry->Completed.Add(this, std::move(done));
}

void SpineController::PlayLoopWithCompleteAction(std::string_view name, EntryAction done, bool resetIfCurrent) {
    if (Entry* entry = Set(name, true, resetIfCurrent)) entry->Completed.Add(this, std::move(done));
}

void SpineController::Queue(std::string_view name, bool loop) {
    // Only the entry right after the current one is compared. Queuing the same animation
    // repeatedly while it waits there adds no copies.
    if (Entry* next = skeleton->Next(); next && next->name == name)
        next->loop = loop;
    else
        skeleton->Add(name, loop);
}

void SpineController::ClearTrack() {
    if (skeleton->GetSkeleton())
        skeleton->Clear();
    else
        Log::Error("Skeleton.AnimationState is null, so cant clear track of spine: " + Go().Name());
}

void SpineController::AddCompleteActionCurrentTrack(EntryAction action) {
    if (Entry* entry = skeleton->Current()) entry->Completed.Add(this, std::move(action));
}

bool SpineController::IsComplete() const {
    const Entry* entry = skeleton->Current();
    return entry && entry->completions > 0;
}

float SpineController::CurrentTimescale() const {
    const Entry* entry = skeleton->Current();
    return entry ? entry->timeScale : -1;
}

float SpineController::CurrentAnimationPercent() const {
    const Entry* entry = skeleton->Current();
    // The test of the end avoids a division by zero. An entry at 0.5 of 2 seconds gives 0.25.
    return entry && entry->end > 0 ? entry->time / entry->end : -1;
}

void SpineController::SetPoseAtPercent(float percent) {
    if (Entry* entry = skeleton->Current()) entry->time = entry->end * std::clamp(percent, 0.0f, 1.0f);
}

void SpineController::RepeatUpTo(float share) {
    Entry* entry = skeleton->Current();
    // An entry that loops already is left alone, which also keeps a second call from shortening it
    // again.
    if (!entry || entry->loop) return;
    // A share of 0.25 turns an end of 2 seconds into 0.5. An entry that stood at 1.2 is then past
    // its end and goes back to 0.
    entry->end *= share;
    entry->loop = true;
    if (entry->time > entry->end) entry->time = 0;
}

void SpineController::SetToFirstFrameAndTrackTimeScaleZero(bool hold) {
    Entry* entry = skeleton->Current();
    if (!entry) return;
    if (hold) entry->time = 0;
    entry->timeScale = hold ? 0 : 1;
}

void SpineController::ChangeSkin(std::string_view name) {
    if (skeleton->GetSkeleton())
        skeleton->SetSkin(name);
    else
        Log::Error("Cant change skin due to skeleton_s.Skeleton == null, at: " + Go().Name());
}

float SpineController::Duration(std::string_view animation) const {
    // The table comes first. An animation that it lacks counts with its own length, and an unknown
    // one with 0.
    if (timescales)
        if (const auto found = timescales->find(animation); found != timescales->end()) return found->second.Duration();
    const auto found = Animations().find(animation);
    return found == Animations().end() ? 0 : found->second.length;
}

std::shared_ptr<SpineController::Timescales> SpineController::GetDefaultTimescaleDurations() const {
    if (!skeleton->GetSkeleton()) {
        Log::Error("Korvane.SpineController GetDefaultTimescaleDurations - skeleton_s.SkeletonData null at go: " +
                   Utilities::RootNameGo(&Go()));
        return nullptr;
    }
    auto table = std::make_shared<Timescales>();
    // Each entry is made from the animation's own length alone; callers can change the table
    // before they set it.
    for (const auto& [name, motion] : Animations()) table->emplace(name, motion.length);
    return table;
}

void SpineController::UpdateTimescaleInstant() {
    Entry* entry = skeleton->Current();
    if (!entry || !timescales) return;
    if (const auto found = timescales->find(entry->name); found != timescales->end())
        entry->timeScale = found->second.Timescale();
}

void SpineController::OnStarted(Entry& entry) {
    // Works on the current entry, not on the parameter, so it relies on the new entry being
    // current by the time Started is raised.
    UpdateTimescaleInstant();
    if (!endTimes) return;
    if (const auto found = endTimes->find(entry.name); found != endTimes->end()) entry.end = found->second;
}

void SpineController::SetAnimationEndData(std::shared_ptr<EndTimes> table) {
    if (!table && !endTimes) Log::Warning("You have not register the event AnimationEndData yet!");
    if (table && endTimes) Log::Warning("You're trying to register the event AnimationEndData twice!");
    // Only a first table is completed; one that replaces another is taken as it stands. emplace
    // keeps the ends that the caller has set. This has to come before the move, after which the
    // member only gives read access.
    if (table && !endTimes)
        for (const auto& [name, motion] : Animations()) table->emplace(name, motion.end);
    endTimes = std::move(table);
}

}  // namespace Korvane
