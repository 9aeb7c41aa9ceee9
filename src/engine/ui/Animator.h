#pragma once

#include <cstdint>
#include <memory>
#include <string_view>
#include <utility>
#include <vector>

#include "draw/Sprite.h"
#include "scene/Binding.h"

namespace engine {

struct Motion;

/// Moves its object and those below it by shared motions. The layout names its states and their motions:
/// `<Animator start="pop-in" hide="pop-out"/>`.
///
/// Whenever it is shown, it begins the state "start", and afterwards loops "idle" if it has one. It writes to its
/// objects only while a motion runs; in between they belong to everybody else.
class Animator final : public Component {
public:
    enum class Time { Real, Game };
    Field<Time> clock{this, "clock", Time::Real};

    Animator();
    ~Animator() override;

    /// Plays the state once from its beginning; the last pose stays.
    void Play(std::string_view state) { Begin(state, false); }
    void Trigger(std::string_view state) { Play(state); }
    /// Loops the state while it is on, then returns to "start".
    void SetBool(std::string_view state, bool on);
    /// Leaves everything as it stands.
    void Stop() { playing = false; }
    bool IsPlaying() const { return playing; }

    void OnCreate() override;
    void OnEnable() override;
    void OnAnimate() override;

private:
    struct Target;

    /// None for a state that the layout doesn't name.
    std::shared_ptr<const Motion> MotionOf(std::string_view state) const;
    void Begin(std::string_view state, bool loop);
    void Show();

    FreeAttributes attributes{this};
    std::vector<std::pair<std::string, std::shared_ptr<const Motion>>> states;
    std::vector<Target> targets;

    std::string current;
    std::shared_ptr<const Motion> motion;
    std::vector<SpritePtr> pictures;  // of the motion
    float time = 0;
    std::int64_t begunIn = 0;
    bool playing = false, looping = false;
};

}  // namespace engine
