/*
 * Runs a particle effect on one object. Play sets how many are still to be born; OnAnimate ages
 * and moves those that fly, drops the expired ones and bears new ones through Bear, and Draw
 * paints what is left. Ageing comes before births, so a new particle is first drawn at age 0,
 * where it was born.
 */
#include "draw/Particles.h"

#include "base/Random.h"
#include "base/Static.h"
#include "time/Clock.h"
#include "ui/Canvas.h"

namespace engine {

ENGINE_COMPONENT(Particles);

/// Their own, so that what is only looked at doesn't change the course of the game.
static Static<RandomSource> random{1u};

void ReadText(std::string_view text, Spread& out) {
    std::array<float, 2> ends;
    ReadNumbers(text, ends);
    out = {ends[0], ends[1]};
}

static float Pick(Spread spread) { return random->Range(spread.from, spread.to); }

void Particles::SetSorting(std::string toLayer, int toOrder) {
    auto canvas = Owner().Get<Canvas>();
    if (!canvas) canvas = Owner().Add<Canvas>();
    canvas->layer = std::move(toLayer);
    canvas->order = toOrder;
}

void Particles::OnCreate() {
    if (!layer->empty() || order != 0) SetSorting(layer, order);
}

void Particles::Play() {
    flying.clear();
    unborn = count;
    due = 0;
}

void Particles::Bear() {
    const Rect area = Owner().LocalRect();
    const float direction = Pick(angle) * 0.0174533f;
    // Life is at least 0.01 s, since Draw divides by it.
    flying.push_back({{area.x + random->Unit() * area.width, area.y + random->Unit() * area.height},
                      Vec2{std::cos(direction), std::sin(direction)} * Pick(speed),
                      0,
                      std::max(Pick(life), 0.01f),
                      Pick(size),
                      Pick(spin) * (random->Unit() < 0.5f ? -1.0f : 1.0f),
                      color});
}

void Particles::OnAnimate() {
    // The power of e makes the loss depend on the time gone by, not on the number of frames.
    const float seconds = Clock::Delta(), kept = std::exp(-drag * seconds);
    for (Particle& particle : flying) {
        particle.age += seconds;
        particle.speed *= kept;
        particle.speed.y -= gravity * seconds;
        particle.at += particle.speed * seconds;
    }
    std::erase_if(flying, [](const Particle& particle) { return particle.age >= particle.life; });
    if (loop && unborn == 0 && flying.empty()) unborn = count;
    // With rate 6 and a frame of 0.25 s, due becomes 1.5: one is born and 0.5 waits for the next
    // frame.
    due = rate > 0 ? due + rate * seconds : static_cast<float>(unborn);
    for (; due >= 1 && unborn > 0; --due) {
        Bear();
        // A loop with a rate doesn't use up unborn, so count then only has to be above 0.
        if (!loop || rate <= 0) --unborn;
    }
}

void Particles::Draw(Painter& painter) {
    if (!*sprite) return;
    const Vec2 picture = sprite.Get()->Size();
    for (const Particle& particle : flying) {
        // They grow as they appear, and fade in the end.
        const float share = particle.age / particle.life;
        // Width goes from 0.3 of size at birth to all of it after a tenth of the life; alpha falls
        // in the last third.
        const float width = particle.size * Clamp01(0.3f + share * 7);
        const Vec2 drawn{width, picture.x > 0 ? width * picture.y / picture.x : width};
        const float alpha = Clamp01((1 - share) * 3) * static_cast<float>(particle.color.a) / 255;
        const float turn = particle.spin * particle.age;
        painter.PushTransform(Matrix::Of(particle.at, turn, {1, std::cos(turn * 0.02f)}));
        painter.Draw(**sprite, {-drawn.x / 2, -drawn.y / 2, drawn.x, drawn.y}, particle.color.WithAlpha(alpha));
        painter.PopTransform();
    }
}

}  // namespace engine
