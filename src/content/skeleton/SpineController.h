#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "content/skeleton/SpineTimescaleDuration.h"
#include "engine/scene/SceneObject.h"
#include "engine/skeleton/SkeletonView.h"

/// Which skeletons stand still together.
enum class SPINE_TAG { GAMEPLAY, NONE };

namespace Korvane {

/// Plays the animations of a skeleton on the screen by name, each at its own speed and up to its own end if tables say
/// so. `PauseAll(SPINE_TAG::GAMEPLAY)` stops every skeleton of a level at once.
class SpineController : public Referable {
public:
    using Entry = SkeletonView::Entry;
    using EntryAction = std::function<void(Entry&)>;
    /// By animation. Tables are shared, so that all skeletons of a kitchen item follow one.
    using Timescales = std::map<std::string, SpineTimescaleDuration, std::less<>>;
    using EndTimes = std::map<std::string, float, std::less<>>;

    SpineController(Ref<SkeletonView> skeleton, SPINE_TAG tag);

    static void PauseAll(SPINE_TAG tag) { FreezeAll(tag, true); }
    static void ResumeAll(SPINE_TAG tag) { FreezeAll(tag, false); }
    /// From now on it is no longer paused with the others.
    void Remove();
    bool HasTag(SPINE_TAG other) const { return tag == other; }

    void Pause() { skeleton->frozen = true; }
    void Resume() { skeleton->frozen = false; }
    bool IsPausing() const { return skeleton->frozen; }

    /// Unless the animation is the current one and isn't to begin anew. Says whether it is another than before.
    bool Play(std::string_view name, bool resetIfCurrent = false) { return Start(name, false, resetIfCurrent); }
    bool PlayLoop(std::string_view name, bool resetIfCurrent = false) { return Start(name, true, resetIfCurrent); }
    /// The action runs at the end, that of a loop at each one.
    void PlayWithCompleteAction(std::string_view name, EntryAction done, bool resetIfCurrent = false);
    void PlayLoopWithCompleteAction(std::string_view name, EntryAction done, bool resetIfCurrent = false);
    /// Plays it after the current one. If it waits already, it only takes over whether to loop.
    void Add(std::string_view name) { Queue(name, false); }
    void AddLoop(std::string_view name) { Queue(name, true); }
    void ClearTrack();

    /// For every animation from now on.
    void AddStartAction(EntryAction action) { skeleton->Started.Add(this, std::move(action)); }
    void AddCompleteAction(EntryAction action) { skeleton->Completed.Add(this, std::move(action)); }
    void AddCompleteActionCurrentTrack(EntryAction action);

    /// The names of what plays and of what comes next; empty if nothing does.
    std::string Current() const { return NameOf(skeleton->Current()); }
    std::string Next() const { return NameOf(skeleton->Next()); }
    /// Whether the current animation has reached its end at least once.
    bool IsComplete() const;
    /// -1 when nothing plays.
    float CurrentTimescale() const;
    /// From 0 to 1; -1 when nothing plays, or something without a length.
    float CurrentAnimationPercent() const;
    void SetPoseAtPercent(float percent);
    /// From now on the current animation only plays up to this share of it, again and again.
    void RepeatUpTo(float share);
    /// Holds the current animation at its beginning, or lets it go on.
    void SetToFirstFrameAndTrackTimeScaleZero(bool hold);

    void ChangeSkin(std::string_view name);
    void SetSetupPose() { skeleton->SetupPose(); }
    float SkeletonTimescale() const { return skeleton->timeScale; }
    void SetSkeletonTimescale(float to) { skeleton->timeScale = to; }
    float Alpha() const { return static_cast<float>(skeleton->color->a) / 255; }
    void SetAlpha(float to) { skeleton->color = skeleton->color->WithAlpha(to); }
    SceneObject& Go() const { return skeleton->Owner(); }

    const auto& Animations() const { return skeleton->Animations(); }
    bool NameIsNotExist(std::string_view name) const { return !Animations().contains(name); }
    /// In seconds, at the speed that the table gives.
    float Duration(std::string_view animation) const;

    /// Every animation at its own speed: a table to start from. None, with an error, when there is no skeleton.
    std::shared_ptr<Timescales> GetDefaultTimescaleDurations() const;
    /// How fast each animation plays that starts from now on. What the table lacks plays at its own speed.
    void SetTimescaleOnStartData(std::shared_ptr<const Timescales> table) { timescales = std::move(table); }
    /// Brings a change of the table to the animation that plays already.
    void UpdateTimescaleInstant();
    /// Up to where each animation plays that starts from now on. Those that the table lacks are added to it.
    void SetAnimationEndData(std::shared_ptr<EndTimes> table);

private:
    static void FreezeAll(SPINE_TAG tag, bool frozen);
    static std::string NameOf(const Entry* entry) { return entry ? entry->name : std::string(); }

    /// None when it isn't to play.
    Entry* Set(std::string_view name, bool loop, bool resetIfCurrent);
    bool Start(std::string_view name, bool loop, bool resetIfCurrent);
    void Queue(std::string_view name, bool loop);
    void OnStarted(Entry& entry);

    Ref<SkeletonView> skeleton;
    SPINE_TAG tag;
    std::shared_ptr<const Timescales> timescales;
    std::shared_ptr<const EndTimes> endTimes;
};

}  // namespace Korvane
