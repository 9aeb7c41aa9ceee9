/*
 * Measures two costs of the user interface: a frame with many images on one texture, and a screen
 * from its layout to its first frame. The layout is generated as markup and read once; each
 * iteration then makes the screen, steps the app and destroys the screen with the clock stopped.
 */
#include <benchmark/benchmark.h>

#include <filesystem>

#include "engine/assets/Resources.h"
#include "engine/draw/Drawing.h"
#include "engine/draw/Sprite.h"
#include "engine/draw/Texture.h"
#include "engine/scene/App.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Styles.h"

using namespace engine;

namespace {

constexpr double Frame = 1.0 / 60;

void OneAtlas(benchmark::State& state) {
    App app;
    const auto canvas = SceneObject::Make("canvas");
    canvas->SetCanvas();
    const std::shared_ptr<const Texture> page = Texture::Solid({});
    for (int i = 0; i < 300; ++i) {
        Sprite sprite;
        sprite.texture = page;
        sprite.rect = {0, 0, 1, 1};
        // Each image has a sprite of its own, so the shared page is what can bring them into one
        // draw call.
        SceneObject::Make("image", canvas)->Add<Image>()->sprite = std::make_shared<Sprite>(sprite);
    }
    for (auto _ : state) app.Step(Frame);
    state.counters["draw calls"] = Drawing::Calls();
    state.SetLabel("1 draw call");
}

/// A table of rows with a picture, a text and a button, in the looks of the game.
std::string ScreenOf(int objects) {
    std::string rows;
    // Reckons with four objects to a row. Starting at 1 leaves a row's worth for the canvas and
    // the box: 200 objects give 49 rows, 2000 give 499.
    for (int i = 1; i < objects / 4; ++i) {
        rows += R"(<image sprite="ui/card" size="900 130"><text style="body" text="Fox"/>)"
                R"(<button style="green" anchor="right" size="200 100" text="Go"/></image>)";
    }
    return R"(<canvas layer="UIManager" order="3"><vbox gap="12">)" + rows + "</vbox></canvas>";
}

template <int Objects>
void OpenScreen(benchmark::State& state) {
    AppConfig config;
    // Found from the program's own place, so the working directory does not matter.
    config.content = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "content";
    App app(config);
    const auto layout = Layout::Read("Table", Markup::Parse(ScreenOf(Objects), "Table.xml"), {Resources::Styles(), {}});
    for (auto _ : state) {
        const auto screen = layout->Make();
        app.Step(Frame);
        state.PauseTiming();
        screen->Destroy();
        // This step belongs to the old screen and is taken with the clock stopped, so that its
        // removal does not burden the next opening.
        app.Step(Frame);
        state.ResumeTiming();
    }
    // The aim grows with the screen: 2 ms for 200 objects, 20 ms for 2000.
    state.SetLabel("under " + std::to_string(Objects / 100) + " ms");
}

BENCHMARK(OneAtlas)->Name("a frame with 300 sprites of one atlas")->Unit(benchmark::kMicrosecond);
BENCHMARK(OpenScreen<200>)->Name("opening a screen of 200 objects, to its first frame")->Unit(benchmark::kMicrosecond);
BENCHMARK(OpenScreen<2000>)->Name("the same of 2000 objects")->Unit(benchmark::kMicrosecond);

}  // namespace
