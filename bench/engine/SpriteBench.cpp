/*
 * Compares the engine with bare SDL in drawing 5000 moving sprites. Both take their places from
 * PlaceOf and show a part of 32 by 32 from a picture of 64 by 64, so that the difference lies in
 * the way of drawing. Each iteration draws the same frame both ways. The engine's time is
 * reported, and the ratio of the two sums becomes a counter.
 */
#include <benchmark/benchmark.h>
#include <SDL.h>

#include <ctime>

#include "engine/draw/Screen.h"
#include "engine/draw/Sprite.h"
#include "engine/draw/Texture.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"
#include "Player.h"

using namespace engine;

namespace {

constexpr int Count = 5000, Width = 1280, Height = 720;
constexpr float Side = 32;

/// From the upper left corner.
Vec2 PlaceOf(int sprite, int frame) {
    // Sprite 100 in frame 3 has step 3703, which gives x = 3703 % 1280 = 1143 and y = 529. With
    // each frame a sprite goes one pixel to the right, and one down after seven, until it wraps at
    // the edge.
    const int step = sprite * 37 + frame;
    return {static_cast<float>(step % Width), static_cast<float>(step / 7 % Height)};
}

/// Sprites of one picture that all move, drawn by the library alone, as it does it by itself.
class RawLoop {
public:
    // The renderer is made from the window, so the window has to stay the first of the members:
    // they are initialised in the order of their declaration.
    RawLoop() : window(SDL_CreateWindow("", 0, 0, Width, Height, 0)), renderer(SDL_CreateRenderer(window, -1, 0)) {
        // All bits set is opaque white, whatever the order of the channels.
        const std::vector<std::uint32_t> white(64 * 64, ~0u);
        texture = SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, 64, 64);
        SDL_SetTextureBlendMode(texture, SDL_BLENDMODE_BLEND);
        // The last argument is the length of a row in bytes, four for each pixel.
        SDL_UpdateTexture(texture, nullptr, white.data(), 64 * 4);
    }
    ~RawLoop() {
        // Takes its textures with it, so the texture needs no call of its own. The window goes
        // last, as the renderer draws into it.
        SDL_DestroyRenderer(renderer);
        SDL_DestroyWindow(window);
    }
    // A copy would destroy the same window and renderer a second time.
    RawLoop(const RawLoop&) = delete;
    RawLoop& operator=(const RawLoop&) = delete;

    void Frame(int frame) {
        SDL_SetRenderDrawColor(renderer, 0, 0, 0, 255);
        SDL_RenderClear(renderer);
        const SDL_Rect part{8, 8, 32, 32};
        for (int i = 0; i < Count; ++i) {
            const Vec2 at = PlaceOf(i, frame);
            const SDL_FRect to{at.x, at.y, Side, Side};
            SDL_RenderCopyF(renderer, texture, &part, &to);
        }
        SDL_RenderPresent(renderer);
    }

private:
    SDL_Window* window;
    SDL_Renderer* renderer;
    SDL_Texture* texture;
};

/// The same as objects of a scene, in the game's window.
class Scene {
public:
    Scene() {
        const auto canvas = SceneObject::Make("canvas");
        canvas->SetCanvas();
        const auto sprite = std::make_shared<Sprite>();
        sprite->texture = std::make_shared<Texture>(64, 64, std::vector<Color>(64 * 64));
        sprite->rect = {8, 8, 32, 32};
        for (int i = 0; i < Count; ++i) {
            sprites.push_back(SceneObject::Make("image", canvas));
            sprites.back()->SetSize(Vec2{Side, Side} / Screen::PixelsPerUnit());
            sprites.back()->Add<Image>()->sprite = sprite;
        }
    }
    void Frame(App& app, int frame) {
        // PlaceOf counts pixels from the corner, the scene counts units from the middle. So half
        // the window is taken off first, which turns 0, 0 into -640, -360, and the rest is divided
        // into units.
        for (int i = 0; const auto& sprite : sprites)
            sprite->SetLocalPosition((PlaceOf(i++, frame) - Vec2{Width, Height} / 2) / Screen::PixelsPerUnit());
        app.Step(1.0 / 60);
    }

private:
    std::vector<Ref<SceneObject>> sprites;
};

void MovingSprites(benchmark::State& state) {
    if (!HasDisplay()) return state.SkipWithError("there is no display");
    AppConfig config;
    config.output = AppConfig::Output::Window;
    config.width = Width, config.height = Height;
    App app(config);
    Scene scene;
    RawLoop raw;
    // That of the processor for all threads, as the library may draw without a graphics card as well.
    const auto timeOf = [](const auto& work) {
        const std::clock_t before = std::clock();
        work();
        return static_cast<double>(std::clock() - before) / CLOCKS_PER_SEC;
    };
    double own = 0, least = 0;
    for (int frame = 0; auto _ : state) {
        // The number goes up here, and the raw loop below uses it as it is, so this has to come
        // first for both to draw the same frame.
        const double seconds = timeOf([&] { scene.Frame(app, ++frame); });
        state.SetIterationTime(seconds);
        own += seconds;
        least += timeOf([&] { raw.Frame(frame); });
    }
    // A ratio of sums, so that single slow frames weigh by their length: 0.9 s against 1.2 s give
    // 0.75.
    state.counters["of the time that the library takes alone"] = own / least;
    state.SetLabel("not more than the library alone");
}

BENCHMARK(MovingSprites)
    ->Name("processor time of a frame with 5000 moving sprites")
    ->Iterations(300)
    ->UseManualTime()
    ->Unit(benchmark::kMicrosecond);

}  // namespace
