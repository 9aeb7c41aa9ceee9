/*
 * Shows a long list with only the rows in view, asking a provider for each. Positions count from
 * the beginning of the view, and the indices from "from" up to but without "to" have been asked
 * for. Fill widens that range until the view is covered and drops rows that left it, which wait in
 * spare until NewRow hands them out again. StartAt begins anew at one index, while Shift moves the
 * shown rows and then fills. Sizes of rows out of view are estimates from the average pitch.
 */
#include "ui/LoopList.h"

#include <algorithm>
#include <cmath>

#include "base/Error.h"
#include "base/FirstWhere.h"
#include "base/Log.h"
#include "scene/Template.h"

namespace engine {

ENGINE_COMPONENT(LoopList);

constexpr float hair = 0.01f;  // too thin a strip of a row to be seen; sums of sizes are not exact

void LoopList::Init(int rowCount, Provider rowProvider) {
    // Must be set before SetCount, which already asks for rows.
    provider = std::move(rowProvider);
    SetCount(rowCount, true);
}

void LoopList::SetCount(int rowCount, bool toStart) {
    count = std::max(rowCount, 0);
    snapIndex = -1;
    if (toStart || shown.empty()) return ScrollTo(0);
    // A copy, since StartAt empties shown. If 40 was first and only 10 rows remain, it starts at
    // 9, in the same place.
    const Shown first = shown.front();
    StartAt(std::min(first.index, std::max(count - 1, 0)), first.at);
    if (!IsHeld()) KeepWithinEnds();
}

void LoopList::ScrollTo(int index, float offset) {
    snapIndex = -1;
    StartAt(std::clamp(index, 0, std::max(count - 1, 0)), offset);
    KeepWithinEnds();
    Moved.Raise();
}

/// Lets all rows go and asks for those in view again.
void LoopList::StartAt(int index, float at) {
    while (!shown.empty()) Drop(shown.end() - 1);  // so that the first one is taken up first
    from = to = index;
    start = at;
    Fill();
}

// With 100 before the view and -30 after it, the rows move by -30; with only 10 before it, by -10,
// so that a short list rests at its beginning. Before() at -20 means a hole there and gives 20.
void LoopList::KeepWithinEnds() {
    // The first step may show that there is less before the view than it seemed.
    for (int round = 0; round < 3; ++round) Shift(std::max(-Before(), std::min(0.0f, After())));
}

Ref<SceneObject> LoopList::NewRow(std::string_view item) {
    // Searched from the back, so the row let go last is used first. After StartAt the first row
    // thus comes back for the first index.
    const auto found = std::find_if(spare.rbegin(), spare.rend(),
                                    [&](const RowObject& row) { return row.object && row.item == item; });
    if (found != spare.rend()) {
        taken.push_back(std::move(*found));
        // The base of the next reverse iterator points at the very element that was found.
        spare.erase(std::next(found).base());
        taken.back().object->SetActive(true);
    } else {
        const Template* itemTemplate = Part<Template>::Below(Owner(), std::string(item));
        if (!itemTemplate) throw Error("The list \"" + Owner().Name() + "\" has no item \"" + std::string(item) + "\"");
        taken.push_back({itemTemplate->Make(content), std::string(item)});
    }
    return taken.back().object;
}

bool LoopList::Ask(int index, Shown& row) {
    Fenced([&] { row.object = provider(*this, index); });
    // Rows that the provider took but did not return go back to spare.
    for (RowObject& each : std::exchange(taken, {})) {
        if (each.object == row.object)
            row.item = each.item;
        else
            spare.push_back(std::move(each));
    }
    if (!row.object) return false;
    row.index = index;
    row.size = Along(row.object->Size());
    return true;
}

void LoopList::AskNext() {
    Shown row;
    // The index counts as asked even when it has no row, otherwise Fill would ask for it forever.
    if (!Ask(to++, row)) return;
    row.at = shown.empty() ? start : shown.back().End() + GapBefore(row);
    shown.push_back(std::move(row));
}

void LoopList::AskPrevious() {
    Shown row;
    if (!Ask(--from, row)) return;
    // The gap belongs to the row behind: with that at 100, a gap of 8 and a size of 50, the new
    // one begins at 42.
    row.at = (shown.empty() ? start : shown.front().at - GapBefore(shown.front())) - row.size;
    shown.insert(shown.begin(), std::move(row));
}

void LoopList::Drop(std::vector<Shown>::iterator row) {
    // Keeps only the object and its item. The range from "from" to "to" is left to the caller.
    if (row->object) spare.push_back(std::move(*row));
    shown.erase(row);
}

/// Asks for rows until the view is covered, and lets go of those that left it.
void LoopList::Fill() {
    if (!provider) return;
    filledLength = ViewLength();
    const auto dropBefore = [&] {
        // One row is always kept, as the others are placed from it. The first goes once the second
        // reaches the beginning of the view.
        while (shown.size() > 1 && shown[1].at <= hair) {
            Drop(shown.begin());
            from = shown.front().index;
        }
    };
    const auto dropAfter = [&] {
        while (shown.size() > 1 && shown[shown.size() - 2].End() >= filledLength - hair) {
            Drop(shown.end() - 1);
            to = shown.back().index + 1;
        }
    };
    dropBefore();
    dropAfter();
    while (to < count && (shown.empty() || shown.back().End() < filledLength - hair)) {
        AskNext();
        // Dropped within the loop, so that the next row can reuse what has just left.
        dropBefore();
    }
    while (from > 0 && (shown.empty() || shown.front().at > hair)) {
        AskPrevious();
        dropAfter();
    }
    // Those that found no use at once are hidden; the others never noticed.
    for (const RowObject& row : std::vector<RowObject>(spare))
        if (row.object) row.object->SetActive(false);
    Place();
}

void LoopList::Place() {
    const Rect view = content->LocalRect();
    for (const Shown& row : shown) {
        if (!row.object) continue;
        const Rect own = row.object->LocalRect();
        const Vec2 now = row.object->LocalPosition();
        // Upright, y grows upwards while "at" grows downwards, so the upper edge of the row is
        // set.
        row.object->SetLocalPosition(IsVertical() ? Vec2{now.x, view.Max().y - row.at - own.Max().y}
                                                  : Vec2{view.x + row.at - own.x, now.y});
    }
}

float LoopList::Pitch() const {
    if (shown.empty()) return 0;
    // Three rows of 50 with gaps of 10 span 170; one more gap makes 180, and so 60 for each.
    return (shown.back().End() - shown.front().at + gap) / static_cast<float>(shown.size());
}

float LoopList::Before() const { return static_cast<float>(from) * Pitch() - (shown.empty() ? 0 : shown.front().at); }

float LoopList::Length() const {
    // With a pitch of 60, rows 10 to 18 shown from -20 to 510 and 20 in all, this is 620 + 510 +
    // 60 = 1190.
    return Before() + (shown.empty() ? 0 : shown.back().End()) + static_cast<float>(count - to) * Pitch();
}

void LoopList::Shift(float by) {
    if (by == 0 || shown.empty()) return;
    if (std::abs(by) > 5 * ViewLength() && Pitch() > 0) {  // too far to pass all rows on the way
        // From a first row at -20 with a pitch of 60, a shift of 6000 skips 100 rows; the new
        // first row begins exactly at the view's beginning.
        const float rows = std::trunc((by - shown.front().at) / Pitch());
        return StartAt(std::clamp(shown.front().index + static_cast<int>(rows), 0, count - 1), 0);
    }
    for (Shown& row : shown) row.at -= by;
    Fill();
}

const LoopList::Shown* LoopList::Find(int index) const { return FirstWhere(shown, &Shown::index, index); }

Ref<SceneObject> LoopList::Row(int index) const {
    const Shown* row = Find(index);
    return row ? row->object : nullptr;
}

Rect LoopList::RowRect(int index) const {
    const Shown* row = Find(index);
    if (!row || !row->object) return {};
    const Rect view = Owner().LocalRect(), own = row->object->LocalRect();
    const Vec2 at = content->LocalPosition() + row->object->LocalPosition() + own.Min() - Vec2{view.x, view.Max().y};
    return {at.x, at.y, own.width, own.height};
}

void LoopList::RowResized(int index) {
    const auto row = std::ranges::find(shown, index, &Shown::index);
    if (row == shown.end() || !row->object) return;
    row->size = Along(row->object->Size());
    // The first row keeps its place, and those after it move.
    for (std::size_t i = 1; i < shown.size(); ++i) shown[i].at = shown[i - 1].End() + GapBefore(shown[i]);
    Fill();
}

float LoopList::FromCentre(int index) const {
    // A row of 50 at 100 in a view of 400 gives -75. For rows out of view, the nearer end of those
    // shown is measured and the rest estimated.
    if (const Shown* row = Find(index)) return row->at + (row->size - ViewLength()) / 2;
    if (shown.empty()) return 0;
    const int known = index < shown.front().index ? shown.front().index : shown.back().index;
    return FromCentre(known) + static_cast<float>(index - known) * Pitch();
}

int LoopList::IndexAt(float fromCentre) const {
    if (shown.empty()) return -1;
    const auto distance = [&](const Shown& row) { return std::abs(FromCentre(row.index) - fromCentre); };
    const int nearest = std::ranges::min_element(shown, {}, distance)->index;
    if (nearest != shown.front().index && nearest != shown.back().index) return nearest;
    // Past the rows shown, it goes on by the pitch: 250 beyond row 8 at 60 each is 4.17, so row
    // 12.
    const float beyond = Pitch() > 0 ? (fromCentre - FromCentre(nearest)) / Pitch() : 0;
    return std::clamp(nearest + static_cast<int>(std::lround(beyond)), 0, count - 1);
}

void LoopList::FinishSnap() {
    if (snapIndex < 0) snapIndex = NearestToCentre();
    // Brings the row into view first, so that its distance is measured rather than estimated.
    if (!Find(snapIndex)) StartAt(std::max(snapIndex, 0), ViewLength() / 2);
    Settle();
}

std::optional<float> LoopList::Goal() const { return snapIndex < 0 ? std::optional<float>() : FromCentre(snapIndex); }

void LoopList::ChooseGoal(float glide) { snapIndex = snap == Snap::Centre ? IndexAt(glide) : -1; }

bool LoopList::OnTouch() {
    snapIndex = -1;
    return ScrollView::OnTouch();
}

void LoopList::OnUpdate() {
    // The view has changed its length since the last Fill.
    if (provider && ViewLength() != filledLength) {
        Fill();
        KeepWithinEnds();
    }
    ScrollView::OnUpdate();
}

}  // namespace engine
