#include <benchmark/benchmark.h>
#include <SDL.h>

#include <ctime>

#include "engine/draw/DrawList.h"
#include "engine/draw/DrawOrder.h"
#include "engine/draw/Screen.h"
#include "engine/draw/SdlRenderer.h"
#include "engine/draw/Sprite.h"
#include "engine/draw/Texture.h"
#include "engine/scene/App.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"
#include "Player.h"

using namespace engine;

namespace {

constexpr int Count = 5000, Width = 640, Height = 360;
constexpr float Side = 8;

Vec2 PlaceOf(int sprite, int frame) {
    const int step = sprite * 37 + frame;
    return {static_cast<float>(step % Width), static_cast<float>(step / 7 % Height)};
}

/// Sprites of one picture that all move, drawn by the library alone.
class RawLoop {
public:
    explicit RawLoop(SDL_Renderer* on) : renderer(on) {
        const std::vector<std::uint32_t> white(64 * 64, ~0u);
        texture = SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, 64, 64);
        SDL_SetTextureBlendMode(texture, SDL_BLENDMODE_BLEND);
        SDL_UpdateTexture(texture, nullptr, white.data(), 64 * 4);
    }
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
    SDL_Renderer* renderer;
    SDL_Texture* texture;
};

/// The same as objects of a scene.
class Scene {
public:
    explicit Scene(SDL_Renderer* on) : renderer(on) {
        const auto canvas = SceneObject::Make("canvas");
        canvas->SetCanvas();
        auto sprite = std::make_shared<Sprite>();
        sprite->texture = std::make_shared<Texture>(64, 64, std::vector<Color>(64 * 64));
        sprite->rect = {8, 8, 32, 32};
        for (int i = 0; i < Count; ++i) {
            sprites.push_back(SceneObject::Make("image", canvas));
            sprites.back()->SetSize(Vec2{Side, Side} / Screen::PixelsPerUnit());
            sprites.back()->Add<Image>()->sprite = sprite;
        }
    }
    void Frame(int frame) {
        const float scale = 1 / Screen::PixelsPerUnit();
        for (int i = 0; i < Count; ++i)
            sprites[static_cast<std::size_t>(i)]->SetLocalPosition((PlaceOf(i, frame) - Vec2{Width, Height} / 2) *
                                                                   scale);
        CollectDrawn(objects);
        const float unit = Screen::UnitsPerWorldUnit * Screen::PixelsPerUnit();
        list.Begin({Width, Height, {unit, 0, 0, -unit, Width / 2.0f, Height / 2.0f}, Screen::PixelsPerUnit()},
                   {0, 0, 0, 255}, renderer);
        list.Show(objects);
        list.End();
        renderer.Present();
    }

private:
    SdlRenderer renderer;
    DrawList list;
    std::vector<DrawnObject> objects;
    std::vector<Ref<SceneObject>> sprites;
};

/// Seconds of this thread.
double TimeOf(const auto& work) {
    const auto now = [] {
        timespec time{};
        clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
        return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) / 1e9;
    };
    const double before = now();
    work();
    return now() - before;
}

void MovingSprites(benchmark::State& state) {
    if (!HasDisplay()) return state.SkipWithError("there is no display");
    AppConfig config;
    config.width = Width, config.height = Height;
    const App app(config);
    SDL_InitSubSystem(SDL_INIT_VIDEO);
    SDL_Window* window = SDL_CreateWindow("", 0, 0, Width, Height, 0);
    {
        SDL_Renderer* renderer = SDL_CreateRenderer(window, -1, SDL_RENDERER_ACCELERATED);
        Scene scene(renderer);
        RawLoop raw(renderer);
        int frame = 0;
        double own = 0, least = 0;
        for (auto _ : state) {
            const double seconds = TimeOf([&] { scene.Frame(++frame); });
            state.SetIterationTime(seconds);
            own += seconds;
            least += TimeOf([&] { raw.Frame(frame); });
        }
        state.counters["times as long as the library alone (1 at most)"] = own / least;
    }
    SDL_DestroyWindow(window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

BENCHMARK(MovingSprites)
    ->Name("a frame with 5000 sprites that move, with a graphics card")
    ->Iterations(1000)
    ->UseManualTime()
    ->Unit(benchmark::kMicrosecond);

}  // namespace
