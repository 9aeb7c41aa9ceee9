/*
 * Measures a box's active children, settles the size of the box, then gives each child its size
 * and place. The order counts: a first pass adds up the content, TakeRoom may resize the box to
 * it, and only then can Put place the children in the room that is left. ArrangeLine takes its two
 * axes as members of Vec2, so that one body serves rows and columns. Offsets run right and down
 * from the padded corner.
 */
#include "ui/Box.h"

#include <algorithm>
#include <cmath>

namespace engine {

ENGINE_COMPONENT(HBox);
ENGINE_COMPONENT(VBox);
ENGINE_COMPONENT(Grid);

static bool IsStretched(const SceneObject& object, float Vec2::*side) {
    return object.AnchorMin().*side != object.AnchorMax().*side;
}

std::vector<SceneObject*> Box::Items() const {
    std::vector<SceneObject*> items;
    for (const auto& child : Owner().OwnChildren())
        if (child->IsActive()) items.push_back(child.get());
    return items;
}

Vec2 Box::TakeRoom(Vec2 content) const {
    const Vec2 pads{padding->left + padding->right, padding->top + padding->bottom};
    Vec2 size = Owner().Size();
    if (fit->width) size.x = content.x + pads.x;
    if (fit->height) size.y = content.y + pads.y;
    Owner().SetSize(size);
    return size - pads;
}

void Box::Put(SceneObject& child, Vec2 at, Vec2 size) const {
    const Rect box = Owner().LocalRect();
    // The lower left corner, as y goes up here while `at` counts downwards. The object's position
    // is that of its pivot, hence the share of the size added below.
    const Vec2 corner{box.x + padding->left + at.x, box.Max().y - padding->top - at.y - size.y};
    child.SetSize(size);
    child.SetLocalPosition(corner + size * child.Pivot());
}

void Box::ArrangeLine(float Vec2::*along, float Vec2::*across) const {
    const std::vector<SceneObject*> items = Items();
    Vec2 content;
    int springs = 0;
    for (const SceneObject* item : items) {
        const Vec2 size = item->SizeDelta();
        if (IsStretched(*item, along))
            ++springs;
        else
            content.*along += size.*along;
        if (!IsStretched(*item, across)) content.*across = std::max(content.*across, size.*across);
    }
    if (!items.empty()) content.*along += gap * static_cast<float>(items.size() - 1);

    const Vec2 room = TakeRoom(content);
    const Vec2 before{align->x, 1 - align->y};  // how much of the free room lies left of and above the content
    // With 500 of room, gaps of 10 and children of 100, 150 and one stretched, the content is 270,
    // and the stretched one gets the 230 that are free. A box that fits its content along the line
    // has nothing free for it.
    const float free = room.*along - content.*along;
    Vec2 at;
    if (springs == 0) at.*along = free * before.*along;
    for (SceneObject* item : items) {
        Vec2 size = item->SizeDelta();
        if (IsStretched(*item, along)) size.*along = std::max(free, 0.0f) / static_cast<float>(springs);
        if (IsStretched(*item, across)) size.*across = room.*across;
        at.*across = (room.*across - size.*across) * before.*across;
        Put(*item, at, size);
        at.*along += size.*along + gap;
    }
}

void Grid::SetLines(int count) {
    (rows > 0 ? rows : columns) = count;
    World::Current().AskForArrange(*this);
}

void Grid::Arrange() {
    const std::vector<SceneObject*> items = Items();
    const int count = static_cast<int>(items.size());
    Vec2 cell;
    for (const SceneObject* item : items) {
        if (!IsStretched(*item, &Vec2::x)) cell.x = std::max(cell.x, item->SizeDelta().x);
        if (!IsStretched(*item, &Vec2::y)) cell.y = std::max(cell.y, item->SizeDelta().y);
    }
    const Vec2 pitch = cell + Vec2{gap, gap};
    int perLine = columns;
    // Rounded up: 7 children in 3 rows make 3 per line, and the last line holds 1.
    if (rows > 0) perLine = (count + rows - 1) / rows;
    if (perLine <= 0) {
        const float width = Owner().Size().x - padding->left - padding->right;
        // n cells take n * pitch - gap, hence the gap added to the width: cells of 100 with a gap
        // of 10 go 3 times into 320, as 330 / 110. A width that follows the content sets no bound,
        // so all go into one line.
        perLine = fit->width || pitch.x <= 0 ? count : static_cast<int>((width + gap) / pitch.x);
    }
    // A box narrower than one cell comes out as 0 above, and perLine is a divisor below.
    perLine = std::clamp(perLine, 1, std::max(count, 1));
    const auto extent = [&](int across, int down) {
        return pitch * Vec2{static_cast<float>(across), static_cast<float>(down)} - Vec2{gap, gap};
    };
    const Vec2 content = count > 0 ? extent(perLine, (count + perLine - 1) / perLine) : Vec2();
    const Vec2 room = TakeRoom(content);
    for (int i = 0; i < count; ++i) {
        // A last line that isn't full is aligned by its own width.
        const int line = i / perLine, inLine = std::min(perLine, count - line * perLine);
        const Vec2 before{(room.x - extent(inLine, 1).x) * align->x, (room.y - content.y) * (1 - align->y)};
        const Vec2 corner = before + pitch * Vec2{static_cast<float>(i % perLine), static_cast<float>(line)};
        SceneObject& item = *items[static_cast<std::size_t>(i)];
        Vec2 size = item.SizeDelta();
        if (IsStretched(item, &Vec2::x)) size.x = cell.x;
        if (IsStretched(item, &Vec2::y)) size.y = cell.y;
        Put(item, corner + (cell - size) / 2, size);
    }
}

}  // namespace engine
