/*
 * Plays motions by the name of a state on an object and its parts. OnCreate pairs states with
 * shared motions, Begin switches to one and finds the objects it moves, and OnAnimate carries the
 * time on; both then show the pose over each object's own look. Targets outlast a change of state,
 * so that what the new motion leaves alone goes back to its setup.
 */
#include "ui/Animator.h"

#include <algorithm>
#include <cmath>

#include "base/Log.h"
#include "time/Clock.h"
#include "time/Motion.h"
#include "ui/Canvas.h"
#include "ui/Image.h"

namespace engine {

ENGINE_COMPONENT(Animator);

namespace {

/// What motions change of an object.
struct Look {
    Vec2 at, scale;
    float rotation, alpha;
    bool active;
    SpritePtr picture;

    static Look Of(const SceneObject& object) {
        const auto group = object.Get<CanvasGroup>();
        const auto image = object.Get<Image>();
        return {object.AnchoredPosition(),      object.Scale(),    object.Rotation(),
                group ? group->alpha.Get() : 1, object.IsActive(), image ? image->sprite.Get() : nullptr};
    }
};

}  // namespace

struct Animator::Target {
    Ref<SceneObject> object;
    const Motion::Part* part = nullptr;  // none while the motion leaves it alone
    // Depends on object being declared first. Both start equal, so the first Show finds no change
    // from outside.
    Look setup = Look::Of(*object), written = setup;

    void Show(const Pose& pose, const std::vector<SpritePtr>& pictures) {
        if (!object) return;
        // What somebody else has changed meanwhile is how it is set up now.
        const Look now = Look::Of(*object);
        // Set up at 10 with an offset of 5, an object is written at 15. Finding 15 again keeps 10,
        // or offsets would pile up; finding 40 makes 40 the setup.
        const auto follow = [&](auto member) {
            if (now.*member != written.*member) setup.*member = now.*member;
        };
        follow(&Look::at);
        follow(&Look::scale);
        follow(&Look::rotation);
        follow(&Look::alpha);
        follow(&Look::active);
        follow(&Look::picture);
        written = {setup.at + pose.offset,
                   setup.scale * pose.scale,
                   setup.rotation + pose.rotation,
                   setup.alpha * pose.alpha,
                   setup.active && pose.shown,
                   pose.picture < 0 ? setup.picture : pictures[static_cast<std::size_t>(pose.picture)]};
        object->SetAnchoredPosition(written.at);
        object->SetScale(written.scale);
        object->SetRotation(written.rotation);
        if (written.alpha != now.alpha) CanvasGroup::Of(*object).alpha = written.alpha;
        if (written.picture != now.picture) object->Get<Image>()->sprite = written.picture;
        // Comes last because it may begin another state, and the other values are in place by
        // then.
        object->SetActive(written.active);
    }
};

Animator::Animator() = default;
// Stands here since destroying the targets needs the complete Target.
Animator::~Animator() = default;

void Animator::OnCreate() {
    for (const auto& [state, name] : attributes) {
        if (auto found = Motions::Named(name))
            states.emplace_back(state, std::move(found));
        else
            Log::Error("There is no motion \"" + name + "\" for the animator of \"" + Owner().Name() + "\"");
    }
}

void Animator::OnEnable() { Begin("start", false); }

void Animator::SetBool(std::string_view state, bool on) {
    // Only a loop of this very state counts as on, so repeating a call doesn't start it over, and
    // switching off a state that isn't playing does nothing.
    const bool isOn = playing && looping && current == state;
    if (on != isOn) Begin(on ? state : "start", on);
}

std::shared_ptr<const Motion> Animator::MotionOf(std::string_view state) const {
    const auto found = std::ranges::find(states, state, [](const auto& entry) { return entry.first; });
    return found == states.end() ? nullptr : found->second;
}

void Animator::Begin(std::string_view state, bool loop) {
    auto next = MotionOf(state);
    // Without a "start" the "idle" loops at once; with neither, nothing plays and nothing is
    // logged.
    if (!next && state == "start" && (next = MotionOf("idle"))) {
        state = "idle";
        loop = true;
    }
    if (!next && state != "start")
        Log::Error("The animator of \"" + Owner().Name() + "\" has no state \"" + std::string(state) + "\"");
    current = state;
    motion = std::move(next);
    time = 0;
    begunIn = Clock::Frame();
    playing = motion != nullptr;
    looping = loop;
    pictures.clear();
    // These point into the earlier motion; the parts found below set them anew.
    for (Target& target : targets) target.part = nullptr;
    if (motion) {
        // The capture adds the entry before the name is read, so the list keeps the indices that
        // poses use.
        for (const std::string& name : motion->pictures)
            Fenced([&, &sprite = pictures.emplace_back()] { ReadText(name, sprite); });
        for (const Motion::Part& part : motion->parts) {
            const auto object = Part<SceneObject>::Below(Owner(), part.name);
            if (!object) {
                Log::Error("\"" + Owner().Name() + "\" has no \"" + part.name + "\" for its animator to move");
                continue;
            }
            // An object that is known keeps its target: a new one would take the pose of the
            // moment for the setup.
            auto target = std::ranges::find(targets, Ref(object), &Target::object);
            if (target == targets.end()) target = targets.insert(target, Target{object});
            target->part = &part;
        }
    }
    Show();
}

void Animator::OnAnimate() {
    // Begin has already shown time 0 in its own frame.
    if (!playing || begunIn == Clock::Frame()) return;
    time += clock == Time::Game ? Clock::Delta() : Clock::RealDelta();
    if (time >= motion->length) {
        if (current == "start" && MotionOf("idle")) return Begin("idle", true);
        playing = looping;
        // With a length of 0.5, time 0.6 loops on at 0.1; without a loop the last pose stays. A
        // length of 0 is kept from fmod, which would give NaN.
        time = looping && motion->length > 0 ? std::fmod(time, motion->length) : motion->length;
    }
    Show();
}

/// Brings each object to its pose of this moment; those that the motion leaves alone stand as they were set up.
void Animator::Show() {
    // By index, since an object that appears or goes may begin another state.
    for (std::size_t i = 0; i < targets.size(); ++i)
        targets[i].Show(targets[i].part ? targets[i].part->At(time) : Pose(), pictures);
}

}  // namespace engine
