#pragma once

#include "draw/Painter.h"
#include "draw/Sprite.h"
#include "scene/Binding.h"

namespace engine {

/// Each particle takes a value between these two: "300 500".
struct Spread {
    float from = 0, to = 0;
};
void ReadText(std::string_view text, Spread& out);

/// Many small pictures that fly from somewhere in the object's rectangle, fade and are gone: sparks, confetti, steam.
/// It begins anew whenever the object is shown.
class Particles final : public Component, public Drawable {
public:
    Field<SpritePtr> sprite{this, "sprite"};
    Field<int> count{this, "count", 20};
    /// How many are born in a second; all at once without it.
    Field<float> rate{this, "rate"};
    /// Goes on without end: at that rate, or with the next ones when the last have gone.
    Field<bool> loop{this, "loop", false};
    Field<Spread> life{this, "life", {1, 1}};  ///< seconds
    Field<Spread> speed{this, "speed"};        ///< canvas units a second
    Field<Spread> angle{this, "angle", {0, 360}};
    Field<Spread> size{this, "size", {40, 40}};  ///< width
    Field<float> gravity{this, "gravity"};       ///< canvas units a second, each second downwards
    Field<float> drag{this, "drag"};             ///< what the air takes of the speed in a second; 1 is about two thirds
    /// Degrees a second, either way. What turns tumbles as well, like paper.
    Field<Spread> spin{this, "spin"};
    Field<Color> color{this, "color"};
    /// Sorts it on its own, like a canvas.
    Field<std::string> layer{this, "layer"};
    Field<int> order{this, "order"};

    void Play();
    /// No more are born; those that fly go on.
    void Stop() { unborn = 0; }
    bool IsPlaying() const { return unborn > 0 || !flying.empty(); }
    /// For those born from now on.
    void SetColor(Color to) { color = to; }
    void SetSorting(std::string toLayer, int toOrder);

    void OnCreate() override;
    void OnEnable() override { Play(); }
    void OnAnimate() override;
    void Draw(Painter& painter) override;

private:
    struct Particle {
        Vec2 at, speed;
        float age, life, size, spin;
        Color color;
    };
    void Bear();

    std::vector<Particle> flying;
    int unborn = 0;
    float due = 0;  // how many are to be born, with the share of the next one
};

}  // namespace engine
