#include <benchmark/benchmark.h>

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
        SceneObject::Make("image", canvas)->Add<Image>()->sprite = std::make_shared<Sprite>(sprite);
    }
    for (auto _ : state) app.Step(Frame);
    state.counters["draw calls"] = Drawing::Calls();
    state.SetLabel("1 draw call");
}

/// Rows of a list as the game has them: 4 objects each.
std::string ScreenOf200() {
    std::string rows;
    for (int i = 0; i < 49; ++i) rows += R"(<image style="row"><text text="Fox"/><button style="go"/></image>)";
    return "<canvas layer='UIManager' order='3'><vbox name='rows' gap='12'>" + rows + "</vbox></canvas>";
}

void OpenScreen(benchmark::State& state) {
    App app;
    const Styles styles(R"(<styles><style name="row" size="800 120" taps="yes"/>
        <style name="go" anchor="right" size="200 96" text="Go"/></styles>)",
                        "styles.xml");
    const auto layout = Layout::Read("Screen", Markup::Parse(ScreenOf200(), "Screen.xml"), {styles, {}});
    for (auto _ : state) {
        const auto screen = layout->Make();
        app.Step(Frame);
        state.PauseTiming();
        screen->Destroy();
        app.Step(Frame);
        state.ResumeTiming();
    }
    state.SetLabel("under 2 ms");
}

BENCHMARK(OneAtlas)->Name("a frame with 300 sprites of one atlas")->Unit(benchmark::kMicrosecond);
BENCHMARK(OpenScreen)->Name("opening a screen of 200 objects, to its first frame")->Unit(benchmark::kMicrosecond);

}  // namespace
