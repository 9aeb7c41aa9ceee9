#pragma once

#include <cstdint>
#include <memory>
#include <string_view>
#include <vector>

#include "base/Event.h"
#include "draw/Painter.h"
#include "scene/Binding.h"
#include "skeleton/Skeleton.h"

namespace engine {

/// Shows a skeleton and plays its animations, one at a time, with others waiting behind it.
///
/// A hidden or frozen view, or one with the time scale 0, stands still and raises nothing of itself; everything can be
/// set on it all the same.
class SkeletonView final : public Component, public Drawable {
public:
    /// One play of an animation.
    struct Entry {
        std::string name;
        bool loop;
        float time = 0;
        float timeScale = 1;
        float end = 0;        ///< the time at which it completes
        int completions = 0;  ///< at most one, unless it loops
        Event<Entry&> Completed{};
    };

    Field<bool> frozen{this, "frozen"};
    Field<float> timeScale{this, "timeScale", 1.0f};
    Field<Color> color{this, "color"};

    /// Raised when an entry begins, inside the call that sets it, and whenever one completes, after its own event.
    Event<Entry&> Started, Completed;

    const SkeletonPtr& GetSkeleton() const { return skeleton.Get(); }
    /// Nothing plays then, and the pictures are the skeleton's own.
    void SetSkeleton(SkeletonPtr to);
    void SetSkin(std::string_view name);
    /// Drops the pose that a cleared animation has left.
    void SetupPose() { leftMotion = nullptr; }
    /// By name; each has a length.
    const Skeleton::ByName<Motion>& Animations() const;

    /// None when there is none. A replaced entry can be read to the end of the frame.
    Entry* Current() const { return current.get(); }
    Entry* Next() const { return queue.empty() ? nullptr : queue.front().get(); }
    /// Plays it at once from its beginning, also when it plays already; nothing waits behind it any more.
    Entry& Set(std::string_view animation, bool loop);
    /// Begins so many seconds after the current one, or its current loop, has ended.
    Entry& Add(std::string_view animation, bool loop, float delay = 0);
    void Clear();

    void OnCreate() override;
    void OnAnimate() override;
    void Draw(Painter& painter) override;

private:
    struct Playing : Entry {
        const Motion* motion;
        float delay;
        std::int64_t begunIn = 0;
    };
    using PlayingPtr = std::unique_ptr<Playing>;
    /// Where and how a part is drawn.
    struct Place {
        Matrix matrix;
        float alpha = 1;
        int sprite = -1;
    };

    bool Runs() const;
    PlayingPtr Make(std::string_view animation, bool loop, float delay) const;
    void Begin(PlayingPtr entry);
    void Complete();
    void Retire(PlayingPtr entry);

    Field<SkeletonPtr> skeleton{this, "skeleton"};
    Field<std::string> skin{this, "skin"}, play{this, "play"};
    Field<bool> loops{this, "loop", true};
    const Skeleton::Skin* sprites = nullptr;  // of the skin, if one is set

    PlayingPtr current;
    std::vector<PlayingPtr> queue;
    bool ended = true;  // nothing plays any more, or its loop has come round: the next may begin
    std::vector<PlayingPtr> retired;
    std::int64_t retiredIn = 0;

    const Motion* leftMotion = nullptr;  // what a cleared animation has left
    float leftTime = 0;
    std::vector<Place> places;  // of the last drawing; kept for its memory
};

}  // namespace engine
