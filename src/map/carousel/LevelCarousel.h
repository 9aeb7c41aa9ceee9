#pragma once

#include "engine/ui/LoopList.h"
#include "framework/ui/ActionButton.h"

/// Cards side by side, of which the one in the middle is the largest: the levels of the current restaurant, or the
/// stages of the level that was chosen last.
class LevelCarousel final : public Component {
public:
    enum class Entries { Levels, Stages };
    /// On which card it opens.
    enum class Opening { First, Reached, Recommended };

    Field<Entries> entries{this, "entries"};
    Field<Opening> opening{this, "opening"};
    Field<float> smallestScale{this, "smallestScale", 0.6f};
    /// The cards follow a circle of this radius; 0: a straight line.
    Field<float> arcRadius{this, "arcRadius"};

    void OnStart() override;
    void OnLateUpdate() override;
    /// Another restaurant is the current one.
    void OnChangeRestaurant();
    void ScrollToIndex(int entry);

private:
    Ref<SceneObject> OnGetItemByIndex(LoopList& cards, int index) const;
    int Count() const;
    void Turn(int cards);

    Child<LoopList> mLoopListView{this, "mLoopListView"};
    ActionButton btnPrevious{this, "btnPrevious", [this] { Turn(-1); }};
    ActionButton btnNext{this, "btnNext", [this] { Turn(1); }};
};
