/*
 * Turns the scene into pictures, once a frame for the output and on demand for photographs. Begin
 * chooses the renderer that Frame paints on, so it has to come first; End lets go of it. Both
 * kinds of picture take the same path: CollectDrawn lists the objects, a View says where they
 * land, and a DrawList hands them to a renderer. Photographs have a list and a renderer of their
 * own, so they leave those of the running frame alone.
 */
#include "draw/Drawing.h"

#include "base/Error.h"
#include "base/Log.h"
#include "draw/DrawList.h"
#include "draw/DrawOrder.h"
#include "draw/Overlay.h"
#include "draw/Screen.h"
#include "draw/SoftwareRenderer.h"
#include "draw/Texture.h"
#include "draw/Window.h"
#include "scene/App.h"
#include "scene/SceneObject.h"

namespace engine {

namespace {

struct State {
    std::unique_ptr<Window> window;
    std::unique_ptr<Renderer> renderer;
    DrawList list;
    std::vector<DrawnObject> objects;
};

constexpr Color Black{0, 0, 0, 255}, Nothing{0, 0, 0, 0};

/// The whole screen, on a picture of another size, as far as one can be so large.
View ScreenView(float wanted) {
    const int longest = std::max(Screen::Width(), Screen::Height());
    // Both sides shrink alike when the longer one would pass MaxSide: at twice that length a
    // wanted 1 becomes 0.5.
    const float scale = std::min(wanted, static_cast<float>(Texture::MaxSide) / static_cast<float>(longest));
    const auto scaled = [scale](int pixels) {
        return std::max(static_cast<int>(std::lround(static_cast<float>(pixels) * scale)), 1);
    };
    const Vec2 corner = Screen::ToPixels({}), unit = Screen::ToPixels({1, 1}) - corner;
    const int height = scaled(Screen::Height());
    // Screen pixels count upwards, rows of the picture downwards. With scale 1, height 600,
    // corner.y 300 and unit.y 100, a world y of 1 lands at row 600 - 300 - 100 = 200.
    return {scaled(Screen::Width()),
            height,
            {unit.x * scale, 0, 0, -unit.y * scale, corner.x * scale, static_cast<float>(height) - corner.y * scale},
            Screen::PixelsPerUnit() * scale};
}

std::shared_ptr<Texture> Photograph(const std::vector<DrawnObject>& objects, const View& view, Color ground) {
    SoftwareRenderer renderer;
    DrawList list;
    list.Begin(view, ground, renderer);
    list.Show(objects);
    list.End();
    return renderer.Picture();
}

}  // namespace

static Static<State> state;

// On an Error the game goes on with a NullRenderer. A window whose renderer failed stays in the
// state until End.
static std::unique_ptr<Renderer> OpenWindow(const AppConfig& config) {
    try {
        state->window = std::make_unique<Window>(config.name, config.width, config.height, config.fullScreen);
        state->window->TakeSize();
        return state->window->MakeRenderer();
    } catch (const Error& error) {
        Log::Warning(error.what());
        return std::make_unique<NullRenderer>();
    }
}

void Drawing::Begin() {
    const AppConfig& config = App::Config();
    if (config.output == AppConfig::Output::Window)
        state->renderer = OpenWindow(config);
    else if (config.output == AppConfig::Output::Software)
        state->renderer = std::make_unique<SoftwareRenderer>();
    else
        state->renderer = std::make_unique<NullRenderer>();
}

void Drawing::End() {
    state->renderer.reset();  // before its window
    state = State();
}

void Drawing::Frame() {
    if (!App::Config().draws) return;
    CollectDrawn(state->objects);
    state->list.Begin(ScreenView(1), Black, *state->renderer, false);
    state->list.Show(state->objects);
    // After the scene, so that the tools lie on top of it; they are asked even in frames that are
    // not presented.
    Overlay::Frame(state->list);
    // Until all pictures are decoded the last one stays on the screen, and the game goes on behind it.
    if (state->list.End()) state->renderer->Present();
}

int Drawing::Calls() { return state->list.Calls(); }

std::shared_ptr<Texture> Screen::Capture(float scale) {
    std::vector<DrawnObject> objects;
    CollectDrawn(objects);
    return Photograph(objects, ScreenView(scale), Black);
}

// Null unless the current renderer is a SoftwareRenderer, and also when there is none.
std::shared_ptr<Texture> Screen::LastFrame() {
    const auto memory = dynamic_cast<SoftwareRenderer*>(state->renderer.get());
    return memory ? memory->Picture() : nullptr;
}

std::shared_ptr<Texture> Screen::Capture(SceneObject& object) {
    std::vector<DrawnObject> objects;
    CollectDrawn(objects, object);
    const Rect rect = object.LocalRect();
    const float density = PixelsPerUnit();
    const auto pixels = [density](float units) {
        return std::clamp(static_cast<int>(std::ceil(units * density)), 1, Texture::MaxSide);
    };
    // Puts the upper left corner of the rectangle at 0, 0: with density 2 and rect.x -50, the left
    // edge gives -100 + 100 = 0. The inverse below takes out the object's own place and turn
    // first.
    const Matrix toPicture{density, 0, 0, -density, -rect.x * density, rect.Max().y * density};
    return Photograph(
        objects, {pixels(rect.width), pixels(rect.height), toPicture * object.ToWorld().Inverse(), density}, Nothing);
}

}  // namespace engine
