/*
 * Walks the trees of objects and lists what lies under a canvas, sorted from back to front. On the
 * way down each object takes over its parent's layer, order, fade, clip and taps, and its own
 * components change them for itself and its children. The list is cleared and filled again on each
 * call, so its memory can be reused.
 */
#include "draw/DrawOrder.h"

#include <algorithm>
#include <tuple>

#include "draw/Screen.h"
#include "scene/App.h"
#include "scene/World.h"
#include "ui/Button.h"
#include "ui/Canvas.h"

namespace engine {

static Rect Bounds(const SceneObject& object) {
    const auto corners = object.Corners();
    Vec2 min = corners[0], max = corners[0];
    for (const Vec2 corner : corners) {
        min = {std::min(min.x, corner.x), std::min(min.y, corner.y)};
        max = {std::max(max.x, corner.x), std::max(max.y, corner.y)};
    }
    return Rect::Between(min, max);
}

/// Unknown layers lie at the back.
static int LayerIndex(const std::string& name) {
    const auto& layers = App::Config().layers;
    const auto found = std::find(layers.begin(), layers.end(), name);
    // The first layer and an unknown one both give 0.
    return found == layers.end() ? 0 : static_cast<int>(found - layers.begin());
}

/// Cheaper than a cast, for classes that nobody derives from.
template <class T>
static const T* As(const Component& component) {
    return &component.Type() == &ComponentType::Of<T>() ? static_cast<const T*>(&component) : nullptr;
}

/// `at` is how it is for the object's parent.
static void Collect(SceneObject& object, DrawnObject at, std::vector<DrawnObject>& out) {
    // Leaving here, or at a disabled canvas below, drops the children too.
    if (!object.IsShown()) return;
    at.object = &object;
    for (const auto& component : object.Components()) {
        if (const auto* canvas = As<Canvas>(*component)) {
            if (!canvas->IsEnabled()) return;
            // An empty name keeps the layer of the parent.
            if (!canvas->layer->empty()) at.layer = LayerIndex(canvas->layer);
            if (canvas->IsSorted()) at.order = canvas->order;
            at.taps = at.taps && canvas->taps;
        } else if (const auto* group = As<CanvasGroup>(*component); group && group->IsEnabled()) {
            // Fades multiply: a group at 0.5 inside another at 0.5 gives 0.25.
            at.alpha *= Clamp01(group->alpha);
            at.taps = at.taps && group->taps;
        } else if (const auto* button = As<Button>(*component)) {
            button->Feel(at);
        }
    }
    // Counts the objects listed so far, so a parent comes before its children and no two listed
    // objects share a place.
    at.place = static_cast<int>(out.size());
    if (object.IsUnderCanvas()) out.push_back(at);
    // Comes after the object is listed, so it clips its children but not itself.
    if (object.Clips()) at.clip = at.clip.Overlap(Bounds(object));
    for (const auto& child : object.OwnChildren()) Collect(*child, at, out);
}

/// A stable sort would need new memory in each frame.
static void Sort(std::vector<DrawnObject>& out) {
    const auto isBehind = [](const DrawnObject& a, const DrawnObject& b) {
        // The unique place settles ties, so an unstable sort still gives one definite order.
        return std::tie(a.layer, a.order, a.place) < std::tie(b.layer, b.order, b.place);
    };
    if (!std::is_sorted(out.begin(), out.end(), isBehind)) std::sort(out.begin(), out.end(), isBehind);
}

void CollectDrawn(std::vector<DrawnObject>& out) {
    out.clear();
    const Vec2 screen{static_cast<float>(Screen::Width()), static_cast<float>(Screen::Height())};
    const DrawnObject start{.clip = Rect::Between(Screen::ToWorld({}), Screen::ToWorld(screen))};
    for (const auto& root : World::Current().Roots()) Collect(*root, start, out);
    Sort(out);
}

void CollectDrawn(std::vector<DrawnObject>& out, SceneObject& root) {
    out.clear();
    constexpr float far = 1e6f;
    // No screen limits this tree, so the clip is a square reaching a million units each way from
    // the origin.
    Collect(root, {.clip = {-far, -far, 2 * far, 2 * far}}, out);
    Sort(out);
}

}  // namespace engine
