/*
 * Plays a skeleton's animations and draws the resulting pose. Set replaces what plays, Add queues
 * behind it, and OnAnimate moves the time on, reports completions and begins the next entry; Draw
 * then reads the motion and time left by that. Event handlers may call back into the view at any
 * point, so replaced entries are retired instead of freed, and the code compares with `current`
 * after raising an event.
 */
#include "skeleton/SkeletonView.h"

#include <algorithm>

#include "base/Error.h"
#include "base/Log.h"
#include "time/Clock.h"

namespace engine {

ENGINE_COMPONENT(SkeletonView);

// Applies the skin and animation from the fields only where none has been chosen by a call before.
void SkeletonView::OnCreate() {
    if (!sprites && !skin->empty()) SetSkin(skin.Get());
    if (!current && !play->empty()) Set(play.Get(), loops);
}

void SkeletonView::SetSkeleton(SkeletonPtr to) {
    Clear();
    SetupPose();
    // Points into the old skeleton, which the assignment below may free.
    sprites = nullptr;
    skin = "";
    skeleton = std::move(to);
}

void SkeletonView::SetSkin(std::string_view name) {
    if (!*skeleton) throw Error("\"" + Owner().Name() + "\" has no skeleton to dress");
    // The lookup throws for an unknown name before anything is changed, so the old skin stays on.
    sprites = &(*skeleton)->SkinNamed(name);
    skin = std::string(name);
}

const Skeleton::ByName<Motion>& SkeletonView::Animations() const {
    static const Skeleton::ByName<Motion> none;
    return *skeleton ? (*skeleton)->animations : none;
}

SkeletonView::PlayingPtr SkeletonView::Make(std::string_view animation, bool loop, float delay) const {
    if (!*skeleton)
        throw Error("\"" + Owner().Name() + "\" has no skeleton to play \"" + std::string(animation) + "\"");
    const Motion& motion = (*skeleton)->AnimationNamed(animation);
    auto entry = std::make_unique<Playing>();
    entry->name = animation;
    entry->loop = loop;
    entry->end = motion.end;
    // A plain pointer into the skeleton, so an entry must not be played after the skeleton is
    // gone.
    entry->motion = &motion;
    entry->delay = delay;
    return entry;
}

SkeletonView::Entry& SkeletonView::Set(std::string_view animation, bool loop) {
    // Made before Clear, so an unknown name throws while the old animation goes on undisturbed.
    PlayingPtr entry = Make(animation, loop, 0);
    Entry& set = *entry;
    Clear();
    Begin(std::move(entry));
    return set;
}

SkeletonView::Entry& SkeletonView::Add(std::string_view animation, bool loop, float delay) {
    queue.push_back(Make(animation, loop, delay));
    return *queue.back();
}

void SkeletonView::Clear() {
    for (PlayingPtr& entry : queue) Retire(std::move(entry));
    queue.clear();
    // Lets an entry that is added after this begin, since the queue waits for this flag.
    ended = true;
    if (!current) return;
    // The last pose is remembered, and Draw goes on showing it while nothing plays.
    leftMotion = current->motion;
    leftTime = current->time;
    Retire(std::move(current));
}

/// Keeps it to the end of the frame, since its events may be running and the game may still read it.
void SkeletonView::Retire(PlayingPtr entry) {
    // Entries of an earlier frame are freed only when another one is retired, not at the frame's
    // end.
    if (retiredIn != Clock::Frame()) retired.clear();
    retiredIn = Clock::Frame();
    retired.push_back(std::move(entry));
}

void SkeletonView::Begin(PlayingPtr entry) {
    if (current) Retire(std::move(current));
    current = std::move(entry);
    // Keeps OnAnimate from advancing the entry in the frame it began, so it is first shown at its
    // start.
    current->begunIn = Clock::Frame();
    ended = false;
    // Comes last, when the state is complete, because a handler may already set another animation.
    Fenced([this, &begun = *current] { Started.Raise(begun); });
}

bool SkeletonView::Runs() const { return !frozen && timeScale > 0 && IsAwake() && !IsDestroyed(); }

void SkeletonView::OnAnimate() {
    if (!Runs()) return;
    const float seconds = Clock::Delta() * timeScale;
    // A queued delay counts from the frame after the end, so the frame that finishes the animation
    // doesn't shorten it.
    const bool hadEnded = ended;
    if (current) {
        Playing& entry = *current;
        if (entry.begunIn != Clock::Frame()) entry.time += seconds * entry.timeScale;
        // Any handler may replace it, or freeze, hide or destroy the view.
        while (&entry == current.get() && Runs() && entry.time >= entry.end && (entry.loop || entry.completions == 0)) {
            Complete();
            // A loop of no length would never get below its end, so it completes once a frame.
            if (ended || !(entry.end > 0)) break;
        }
        if (!entry.loop) entry.time = std::min(entry.time, entry.end);
    }
    if (queue.empty() || !ended || !Runs()) return;
    if (hadEnded) queue.front()->delay -= seconds;
    if (queue.front()->delay > 0) return;
    // Taken out of the queue before it begins, since a handler of Started may change the queue.
    PlayingPtr next = std::move(queue.front());
    queue.erase(queue.begin());
    Begin(std::move(next));
}

void SkeletonView::Complete() {
    Playing& entry = *current;
    ++entry.completions;
    // A loop keeps the time beyond its end, so that its rhythm doesn't drift with the frame rate.
    entry.time = entry.loop ? entry.time - entry.end : entry.end;
    Fenced([&] { entry.Completed.Raise(entry); });
    if (&entry == current.get() && !IsDestroyed()) Fenced([&] { Completed.Raise(entry); });
    // A loop also ends here when something is queued. Asking after the events lets a handler's Add
    // count at once.
    if (&entry == current.get()) ended = !entry.loop || !queue.empty();
}

void SkeletonView::Draw(Painter& painter) {
    if (!*skeleton) return;
    const Skeleton& figure = **skeleton;
    const Motion* motion = current ? current->motion : leftMotion;
    const float time = current ? current->time : leftTime;
    const Place whole{Matrix(), static_cast<float>(color->a) / 255};
    places.resize(figure.parts.size());
    // Parents come first, so the place a part builds on is already from this frame.
    for (const std::size_t index : figure.parentsFirst) {
        const Skeleton::Part& part = figure.parts[index];
        const Pose pose = motion ? motion->parts[index].At(time) : Pose();
        const Place& parent = index == 0 ? whole : places[part.parent];
        // A hidden part gets alpha 0, which multiplies down and hides what hangs on it. A picture
        // from the animation goes before the part's own.
        places[index] = {
            parent.matrix * Matrix::Of(part.at + pose.offset, part.rotate + pose.rotation, part.scale * pose.scale),
            pose.shown ? parent.alpha * part.alpha * pose.alpha : 0, pose.picture >= 0 ? pose.picture : part.sprite};
    }
    const Skeleton::Skin& skinned = sprites ? *sprites : figure.SkinNamed("");
    // A second pass, because drawing follows the order of the parts and not that of their parents.
    for (std::size_t i = 0; i < places.size(); ++i) {
        const Place& place = places[i];
        const Sprite* sprite = place.sprite < 0 ? nullptr : skinned[static_cast<std::size_t>(place.sprite)].get();
        if (!sprite || !(place.alpha > 0)) continue;
        // The pivot is a fraction of the size and lands on the origin: 40 by 60 with a pivot of
        // 0.5, 0 puts the corner at -20, 0.
        const Vec2 size = sprite->Size(), corner = -(figure.parts[i].pivot.value_or(sprite->pivot) * size);
        painter.PushTransform(place.matrix);
        painter.Draw(*sprite, {corner.x, corner.y, size.x, size.y}, color->WithAlpha(place.alpha));
        painter.PopTransform();
    }
}

}  // namespace engine
