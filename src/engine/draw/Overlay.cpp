/*
 * Draws developer tools anew in each frame and answers at once whether they were used. Frame lends
 * its DrawList to the handlers of Draw; outside of that the tools paint nothing. Areas come in
 * counted from the top and are turned to y up, as the pointer is. Filled areas are remembered
 * until the next Frame, so that Covers can be asked in between.
 */
#include "draw/Overlay.h"

#include "base/Log.h"
#include "draw/DrawList.h"
#include "draw/Screen.h"
#include "draw/Sprite.h"
#include "draw/TextBlock.h"
#include "draw/Texture.h"
#include "input/Input.h"

namespace engine::Overlay {

namespace {
struct State {
    DrawList* list = nullptr;  // while `Draw` is raised
    Color color;
    float size = 0;
    std::vector<Rect> covered;
    Vec2 pointer, pressed;  // in the last frame, and where it last went down
    SpritePtr white;
};
}  // namespace

static Static<State> state;
Static<Event<>> Draw;

/// From the upper left corner to the lower left one, or back.
static Rect Turned(Rect area) {
    return {area.x, static_cast<float>(Screen::Height()) - area.y - area.height, area.width, area.height};
}

static void DrawText(Rect area, std::string_view text, Vec2 align, float scrolled = 0) {
    if (!Font::Bold() || !state->list) return;
    const TextBlock block(text, {.font = Font::Bold(), .fontSize = state->size}, area.Size());
    // The room left above the text: an area of 60 with a text of 20 and align.y 0.5 leaves 20,
    // align.y 1 none.
    const float left = (area.height - block.Size().y) * (1 - align.y);
    block.Draw(*state->list, {area.x, area.Max().y - left + scrolled}, area.width, align.x, {state->color});
}

static void Fill(Rect area, Color color) {
    if (!state->list) return;
    state->list->Draw(*state->white, area, color);
    state->covered.push_back(area);
}

void SetText(Color color, float size) { state->color = color, state->size = size; }

void Label(Rect area, std::string_view text) { DrawText(Turned(area), text, {0, 1}); }

void Box(Rect area, std::string_view text, Color ground) {
    Fill(Turned(area), ground);
    DrawText(Turned(area), text, {0.5f, 1});
}

bool Button(Rect area, std::string_view text) {
    const Rect place = Turned(area);
    // A tap counts only if it began and ended here, so sliding off the button cancels it.
    const bool isUnder = place.Contains(state->pressed) && place.Contains(Input::Pointer());
    Fill(place, isUnder && Input::Held() ? Color{120, 120, 120, 255} : Color{70, 70, 70, 230});
    DrawText(place, text, {0.5f, 0.5f});
    return isUnder && Input::Released();
}

void ScrollView(Rect area, std::string_view text, float& position) {
    const Rect place = Turned(area);
    Fill(place, {0, 0, 0, 170});
    // Moving the pointer up by 40 pixels raises `position` by 40, and the text moves up with it.
    // It stops at 0 but has no limit at the end of the text.
    if (Input::Held() && place.Contains(state->pressed)) position += Input::Pointer().y - state->pointer.y;
    position = std::max(position, 0.0f);
    const auto pixel = [](float at) { return static_cast<int>(std::lround(at)); };
    if (!state->list) return;
    state->list->UsePixels({pixel(area.x), pixel(area.y), pixel(area.Max().x), pixel(area.Max().y)});
    DrawText(place, text, {0, 1}, position);
    state->list->UsePixels();
}

bool Covers(Vec2 pixels) {
    return std::ranges::any_of(state->covered, [pixels](const Rect& area) { return area.Contains(pixels); });
}

void Frame(DrawList& onto) {
    state->covered.clear();
    if (Draw->Empty()) return;
    if (!state->white) state->white = Sprite::Whole(Texture::Solid({}));
    // Both are set together, so that a new touch doesn't scroll by the way from where the last one
    // ended.
    if (Input::Pressed()) state->pressed = state->pointer = Input::Pointer();
    // Each frame starts from the same colour and size, whatever a handler set in the last one; a
    // screen 1000 high gives 25 pixels.
    SetText({}, 0.025f * static_cast<float>(Screen::Height()));
    onto.UsePixels();
    state->list = &onto;
    Fenced([] { Draw->Raise(); });
    state->list = nullptr;
    state->pointer = Input::Pointer();
}

}  // namespace engine::Overlay
