/*
 * Draws a cover with soft-edged holes and runs the action of a tap beside them. A Focus goes from
 * AddOneFocus, at once or by way of OpenLater, to Open, which hands its actions to the frame of
 * its type, and on to Place, which sets the frame and has Cut write centre and size into the
 * cover's material. That material is also the record of what is open: OpenHoles reads it back,
 * both for drawing and for deciding whether the cover must be cleared first. HideForcus undoes all
 * this and stops a wait that still runs.
 */
#include "level_ui/focus/UIFocusHelper.h"

#include <algorithm>

#include "content/audio/AudioManager.h"
#include "engine/base/EnumNames.h"
#include "engine/draw/Screen.h"
#include "framework/ui/TapGuard.h"

ENGINE_COMPONENT(UIFocusHelper);

static constexpr const char* MaskShader = "UI/Mask_Full";
static constexpr float MaxSize = 500;

// Goes by the order of the enum: round types have to stand before Rect1, rectangles from there on.
static bool IsRectangle(UIFocusType hole) { return hole >= UIFocusType::Rect1; }
// The parameters of the mask
static std::string CenterOf(UIFocusType hole) { return "_Center" + std::string(NameOf(hole)); }
static std::string SizeOf(UIFocusType hole) { return "_Size" + std::string(NameOf(hole)); }

/// How far a point lies outside a hole; inside below 0.
static float Distance(bool isRectangle, Vec2 size, Vec2 way) {
    // Sizes are half extents, measured from the centre. For a round hole of {100, 50}, a way of
    // {200, 0} is twice the radius, so it gives (2 - 1) * 50 = 50.
    const float smaller = std::min(size.x, size.y);
    if (!isRectangle) return (Vec2{way.x / size.x, way.y / size.y}.Length() - 1) * smaller;
    // Corners are rounded by 34, or less in a small hole. With size {100, 50} and way {110, 0},
    // `beyond` is {44, -16}, and 44 + 0 - 34 gives 10; the centre gives -50.
    const float corner = std::min(smaller, 34.0f);
    const Vec2 beyond{std::abs(way.x) - size.x + corner, std::abs(way.y) - size.y + corner};
    const Vec2 outside{std::max(beyond.x, 0.0f), std::max(beyond.y, 0.0f)};
    return outside.Length() + std::min(std::max(beyond.x, beyond.y), 0.0f) - corner;
}

struct Hole {
    bool isRectangle;
    Vec2 center, size;
};

static std::vector<Hole> OpenHoles(const Material& mask) {
    std::vector<Hole> open;
    for (const auto& [hole, name] : EnumNames<UIFocusType>())
        if (const Vec2 size = mask.Vector(SizeOf(hole)); size != Vec2())
            open.push_back({IsRectangle(hole), mask.Vector(CenterOf(hole)), size});
    return open;
}

/// All but the holes.
static Shaders::Alpha Cover(const Material& mask) {
    return [holes = OpenHoles(mask)](Vec2 point) {
        constexpr float edge = 8;
        float alpha = 1;
        for (const Hole& hole : holes)
            alpha = std::min(alpha, Distance(hole.isRectangle, hole.size, point - hole.center) / edge + 0.5f);
        // The edge is 8 wide: a distance of -4 gives 0, 0 gives one half, and 4 gives 1. Taking
        // the least over the holes lets them overlap without a seam.
        return std::clamp(alpha, 0.0f, 1.0f);
    };
}

void UIFocusHelper::OnCreate() {
    SingletonPersistent::OnCreate();
    Shaders::Register(MaskShader, Cover);
    coverImage->material.SetShader(MaskShader);
    btnBackground->Clicked.Add(this, &UIFocusHelper::OnClickBackground);
    HideForcus();
}

void UIFocusHelper::HideForcus() {
    // Comes first, or a hole that still waits would open on the hidden cover.
    Stop(opening);
    // This also runs when nothing is shown, so the guard hears of it just when a cover really
    // goes.
    if (rootNode->IsActive()) TapGuard::Uncovered();
    rootNode->SetActive(false);
    handImg->SetActive(false);
    for (const auto& [hole, name] : EnumNames<UIFocusType>()) Cut(hole, {}, {});
    for (const auto& frame : frames) {
        frame->Owner().SetActive(false);
        frame->onClick = frame->onDoubleClick = frame->onSkipAll = nullptr;
    }
    onClickBackground = nullptr;
}

void UIFocusHelper::SetFocusOne(const Focus& focus) {
    HideForcus();
    AddOneFocus(focus);
}

void UIFocusHelper::AddOneFocus(const Focus& focus) {
    const std::vector<Hole> open = OpenHoles(coverImage->material);
    if (IsRectangle(focus.type) && open.size() == 1 && open[0].isRectangle) HideForcus();
    rootNode->SetActive(true);
    // There is one `opening` for all holes, so a hole that still waits for its delay is dropped
    // here.
    Stop(opening);
    hasMoved = false;
    if (focus.delay > 0)
        Run(opening, OpenLater(focus));
    else
        Open(focus);
}

// Takes its focus by value, since the caller's may be gone when the wait ends.
Routine UIFocusHelper::OpenLater(Focus focus) {
    co_await RealSeconds(focus.delay);
    Open(focus);
}

void UIFocusHelper::Open(const Focus& focus) {
    // A hole without a background action leaves the earlier one in force, while the actions of its
    // own frame are replaced even by empty ones.
    if (focus.onClickBackground) onClickBackground = focus.onClickBackground;
    FocusActionHandle& frame = *frames[static_cast<int>(focus.type)];
    frame.onClick = focus.onClick;
    frame.onDoubleClick = focus.onDoubleClick;
    frame.onSkipAll = focus.onSkipAll;
    if (!hasMoved) Place(focus);
}

// When the hole still waits for its delay, the flag keeps Open from putting it back to its old
// place; Open then just sets the actions.
void UIFocusHelper::ChangeOldFocusPositionSize(const Focus& focus) {
    hasMoved = true;
    Place(focus);
}

void UIFocusHelper::Place(const Focus& focus) {
    SceneObject& frame = frames[static_cast<int>(focus.type)]->Owner();
    // The position is set in the world and then read back as a local one, which is what the mask
    // and the hand work with.
    frame.SetPosition(focus.center);
    // The frame covers the whole hole and a margin: half extents of {100, 50} give {250, 130}.
    frame.SetSize(focus.size * Vec2{2.2f, 2} + Vec2{30, 30});
    frame.SetActive(focus.isShowImage);
    Cut(focus.type, frame.LocalPosition(), focus.size);
    if (focus.handIndex != UIFocusHandAnim::NONE) PointAt(focus, frame.LocalPosition());
}

static float Limited(float size, const char* what) {
    if (size <= MaxSize) return size;
    Log::Error(std::string("Set size ") + what + " >500 : " + std::to_string(static_cast<int>(size)));
    return MaxSize;
}

void UIFocusHelper::Cut(UIFocusType hole, Vec2 center, Vec2 size) {
    const bool isRectangle = IsRectangle(hole);
    coverImage->material.SetVector(CenterOf(hole), center);
    coverImage->material.SetVector(SizeOf(hole), {Limited(size.x, isRectangle ? "size.x" : "dimX"),
                                                  Limited(size.y, isRectangle ? "size.y" : "dimY")});
}

Vec2 UIFocusHelper::WordToCanvasPos(const SceneObject& canvas, Vec2 screenPoint) {
    return Screen::ToLocal(screenPoint, canvas);
}

void UIFocusHelper::PointAt(const Focus& focus, Vec2 center) {
    const auto corner = focus.handDirection;
    const bool isLeft = corner == UIFocusHandDirection::BOTTOM_LEFT || corner == UIFocusHandDirection::TOP_LEFT;
    const bool isTop = corner == UIFocusHandDirection::TOP_LEFT || corner == UIFocusHandDirection::TOP_RIGHT;
    // Mirrors the hand and its offset together: BOTTOM_LEFT gives {-1, 1}, so it sits at {-75,
    // -135} from the centre; TOP_RIGHT gives {75, 135}.
    const Vec2 side{isLeft ? -1.0f : 1.0f, isTop ? -1.0f : 1.0f};
    handImg->SetLocalPosition(center);
    handImg->SetActive(true);
    skeletonHand->Owner().SetScale(side * 0.7f);
    skeletonHand->Owner().SetLocalPosition(side * Vec2{75, -135});
    skeletonHand->Set(focus.handIndex == UIFocusHandAnim::DOUBLE_CLICK ? "double click" : "one click", true);
}

/// A copy, since it may close the hole and with it the action.
void UIFocusHelper::OnClickBackground() {
    const auto action = onClickBackground;
    if (action) action();
    AudioManager::PlaySoundBtn();
}
