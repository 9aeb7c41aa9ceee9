#pragma once

#include <algorithm>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "ui/ScrollView.h"

namespace engine {

/// A list of any length, of which only the rows in view exist. Rows that leave it are filled anew for those that come.
///
/// `list->Init(names.size(), [this](LoopList& rows, int index) { auto row = rows.NewRow("name"); …; return row; });`
class LoopList final : public ScrollView {
public:
    /// Makes or fills the row of an index; an index for which it gives none takes no room.
    using Provider = std::function<Ref<SceneObject>(LoopList& list, int index)>;

    Field<float> gap{this, "gap"};
    enum class Snap { None, Centre };
    /// Comes to rest with a row in the middle of the view.
    Field<Snap> snap{this, "snap", Snap::None};

    void Init(int rowCount, Provider rowProvider);
    int Count() const { return count; }
    /// A row made from an `item` of the layout, or one that left the view and still is as it was then. For providers.
    Ref<SceneObject> NewRow(std::string_view item);

    /// Asks again for every row in view, at the same place.
    void SetCount(int rowCount, bool toStart = false);
    void Refresh() { SetCount(count); }
    /// The row begins so far behind the beginning of the view, as far as the ends allow.
    void ScrollTo(int index, float offset = 0);

    /// Absent when it is out of view.
    Ref<SceneObject> Row(int index) const;
    /// Counted from the upper left corner of the view; below it is negative.
    Rect RowRect(int index) const;
    /// A row in view has another size now.
    void RowResized(int index);

    /// The row that is nearest to the middle of the view; -1 when there is none.
    int NearestToCentre() const { return IndexAt(0); }
    /// How far the middle of the row is behind that of the view.
    float FromCentre(int index) const;
    /// Brings the row to the middle, as far as the ends allow.
    void SnapTo(int index) { snapIndex = std::clamp(index, 0, std::max(count - 1, 0)); }
    void FinishSnap();

    /// Of all rows and the gaps between them; those out of view count as large as the others.
    float Length() const override;

    void OnUpdate() override;
    bool OnTouch() override;

protected:
    float Before() const override;
    void Shift(float by) override;
    std::optional<float> Goal() const override;
    void ChooseGoal(float glide) override;

private:
    struct RowObject {
        Ref<SceneObject> object;
        std::string item;
    };
    struct Shown : RowObject {
        int index = 0;
        float at = 0, size = 0;  // from the beginning of the view

        float End() const { return at + size; }
    };

    const Shown* Find(int index) const;
    bool Ask(int index, Shown& row);
    void AskNext();
    void AskPrevious();
    void Fill();
    void StartAt(int index, float at);
    void KeepWithinEnds();
    void Place();
    void Drop(std::vector<Shown>::iterator row);
    /// From the beginning of one row to that of the next, on average.
    float Pitch() const;
    /// A row of no height, like a hidden one, brings no gap.
    float GapBefore(const Shown& row) const { return row.size > 0 ? gap : 0; }
    int IndexAt(float fromCentre) const;

    int count = 0;
    Provider provider;
    std::vector<Shown> shown;  // in the order of their indices
    int from = 0, to = 0;      // which indices were asked for, those without a row among them
    float start = 0;           // where the first one begins when none is shown
    std::vector<RowObject> spare, taken;
    int snapIndex = -1;
    float filledLength = 0;
};

}  // namespace engine
