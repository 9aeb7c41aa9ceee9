/*
 * Drives a scrolling list that keeps row objects just for the indices near the view, and checks
 * which rows it asks for and where they lie. The fixture keeps two records: Asked() hands over and
 * empties the indices that the callback was called with, while Rows() reads names and upper edges
 * from the scene itself. A count and a callback come first, through Init(). With rows of 100 in a
 * view of 300, an expected string such as "1:-30 2:70" follows by hand from the distance scrolled.
 */
#include "ui/LoopList.h"

#include <gtest/gtest.h>

#include "scene/Template.h"
#include "support/TestApp.h"
#include "time/Tween.h"
#include "ui/Button.h"
#include "ui/Canvas.h"

using namespace engine;

namespace {

// The template behind NewRow("row"): one bare object, which the callback in Init() names and
// sizes.
struct RowTemplate : Template {
    RowTemplate() : Template("row") {}
    std::vector<std::unique_ptr<SceneObject>> Build() const override {
        std::vector<std::unique_ptr<SceneObject>> roots;
        roots.push_back(std::make_unique<SceneObject>("row"));
        return roots;
    }
};

/// A list in a view of 300 units, with rows of 100 that are named after their index and note when they are asked for.
struct LoopListTest : testing::Test {
    TestApp t;
    Ref<SceneObject> view = SceneObject::Make("view", SceneObject::Make("canvas"));
    Ref<LoopList> list;
    std::string asked;
    // Read whenever the callback runs, so a test fills these two before Init(): heights other than
    // 100, and indices that get no row.
    std::map<int, float> heights;
    std::set<int> missing;

    LoopListTest() {
        view->Parent()->Add<Canvas>();
        view->SetSize({300, 300});
        const auto content = SceneObject::Make("content", view);
        // Stretched over the view, so that a row's local position counts from the middle of the
        // view. Rows() relies on this.
        content->SetAnchors({0, 0}, {1, 1});
        content->SetSizeDelta({});
        view->Add<Items>()->Add("row", std::make_shared<RowTemplate>());
        list = view->Add<LoopList>();
    }
    void Init(int count) {
        list->Init(count, [this](LoopList& rows, int index) -> Ref<SceneObject> {
            // Noted before the check for a missing row, so an index that yields an empty reference
            // still counts as asked for.
            asked += std::to_string(index) + " ";
            if (missing.contains(index)) return {};
            const auto row = rows.NewRow("row");
            row->SetName(std::to_string(index));
            const auto height = heights.find(index);
            row->SetSize({100, height == heights.end() ? 100 : height->second});
            return row;
        });
    }
    std::string Asked() { return std::exchange(asked, {}); }
    /// The rows that exist and are active, from top to bottom, with their upper edges.
    std::string Rows() const {
        // Keyed by the negated height of a row's middle, so the map sorts from top to bottom, and
        // += keeps both names if two rows share a place. The view's top is at 150: a row of 100
        // with its middle at 80 begins at 150 - 80 - 50 = 20.
        std::map<float, std::string> rows;
        for (const auto& row : list->content->Children())
            if (row->IsActive())
                rows[-row->LocalPosition().y] +=
                    row->Name() + ":" + std::to_string(std::lround(150 - row->LocalPosition().y - row->Size().y / 2));
        std::string all;
        for (const auto& [at, text] : rows) all += text + " ";
        return all;
    }
};

}  // namespace

TEST_F(LoopListTest, OnlyTheRowsInViewExist) {
    Init(10000);
    EXPECT_EQ(Asked(), "0 1 2 ");
    EXPECT_EQ(Rows(), "0:0 1:100 2:200 ");
    t.Press({0, 0});
    // The first 21 units start the drag and do not scroll. At 71 the list has moved by 50, at 151
    // by 130, which puts row 1 at 100 - 130 = -30.
    t.Move({0, 21});
    t.Move({0, 71});
    EXPECT_EQ(Rows(), "0:-50 1:50 2:150 3:250 ");
    t.Move({0, 171});
    t.Move({0, 151});
    // The finger rests before it lets go, so that no fling carries the rows on.
    t.Run(0.3);
    t.Release();
    EXPECT_EQ(Rows(), "1:-30 2:70 3:170 4:270 ");
    EXPECT_EQ(Asked(), "3 4 ");
    EXPECT_EQ(list->content->ChildCount(), 4);
    EXPECT_FALSE(list->Row(0));
    // Counted from the view's top left corner with y upwards: 100 is (300 - 100) / 2, and -170 is
    // the lower edge of a row that begins at 70.
    EXPECT_EQ(list->RowRect(2), (Rect{100, -170, 100, 100}));

    // Sixty drags of 280 units cover at most 16800, or 168 rows, so getting past row 300 takes the
    // glide after each release as well.
    for (int i = 0; i < 60; ++i) {
        t.Drag({0, -140}, {0, 140}, 0.08);
        t.Run(0.2);
    }
    EXPECT_GT(list->NearestToCentre(), 300);
    EXPECT_LE(list->content->ChildCount(), 6);
}

TEST_F(LoopListTest, RowsAreAskedForTowardsTheSideScrolledTo) {
    Init(100);
    list->ScrollTo(50);
    Asked();
    EXPECT_EQ(Rows(), "50:0 51:100 52:200 ");
    // The last row cannot lie at the top, so the list fills upwards from its end and asks for 99
    // first.
    list->ScrollTo(99);
    EXPECT_EQ(Asked(), "99 98 97 ");
    EXPECT_EQ(Rows(), "97:0 98:100 99:200 ");
    EXPECT_EQ(list->Position(), 0);
    // Row 50 begins 30 below the top. The rows under it come first, then 49 fills the strip above,
    // at 30 - 100 = -70.
    list->ScrollTo(50, 30);
    EXPECT_EQ(Asked(), "50 51 52 49 ");
    EXPECT_EQ(Rows(), "49:-70 50:30 51:130 52:230 ");
    list->SetPosition(0);
    EXPECT_EQ(Rows(), "97:0 98:100 99:200 ");
    list->SetPosition(1);
    EXPECT_EQ(Rows(), "0:0 1:100 2:200 ");
}

TEST_F(LoopListTest, EachRowCountsAsShownBeforeTheNextIsAskedFor) {
    std::string seen;
    // The callback looks up its predecessor while the list is still filling: row 0 when asked for
    // 1, row 1 when asked for 2.
    list->Init(3, [&](LoopList& rows, int index) {
        if (index > 0) seen += rows.Row(index - 1)->Name();
        const auto row = rows.NewRow("row");
        row->SetName(std::to_string(index));
        return row;
    });
    EXPECT_EQ(seen, "01");
}

TEST_F(LoopListTest, AnIndexWithoutARowTakesNoRoom) {
    missing = {0, 2, 3, 9};
    Init(10);
    EXPECT_EQ(Rows(), "1:0 4:100 5:200 ");
    // Index 9 has no row, so the way to it ends with row 8 at the lower edge.
    list->ScrollTo(9);
    EXPECT_EQ(Rows(), "6:0 7:100 8:200 ");
    list->SetPosition(1);
    EXPECT_EQ(Rows(), "1:0 4:100 5:200 ");
}

TEST_F(LoopListTest, ANewCountKeepsThePositionUnlessToldOtherwise) {
    Init(20);
    list->ScrollTo(5, -40);
    Asked();
    list->SetCount(30);
    EXPECT_EQ(Asked(), "5 6 7 8 ");
    EXPECT_EQ(Rows(), "5:-40 6:60 7:160 8:260 ");
    // Of 7 rows, 5 and 6 would end at -40 + 200 = 160 and leave the rest of the view blank, so the
    // list slides until row 6 ends at 300.
    list->SetCount(7);
    EXPECT_EQ(Rows(), "4:0 5:100 6:200 ");
    list->SetCount(2);
    EXPECT_EQ(Rows(), "0:0 1:100 ");
    list->SetCount(0);
    EXPECT_EQ(Rows(), "");
    list->SetCount(20);
    list->ScrollTo(5);
    list->SetCount(20, true);
    EXPECT_EQ(Rows(), "0:0 1:100 2:200 ");
}

TEST_F(LoopListTest, PulledOutOfViewItStillComesBackWithNewRows) {
    Init(20);
    t.Press({0, 140});
    for (int y = 100; y >= -700; y -= 40) t.Move({0, static_cast<float>(y)});
    // The rows are asked for anew while the finger still holds the list beyond its start. The
    // release must bring row 0 back to the top all the same.
    list->Refresh();
    t.Release();
    t.Run(2);
    EXPECT_EQ(Rows(), "0:0 1:100 2:200 ");
}

TEST_F(LoopListTest, ARecycledRowKeepsItsStateAndItsTweens) {
    Init(20);
    const auto second = list->Row(1);
    ScaleTo(second, 2, 0.5);
    Asked();
    list->Refresh();
    EXPECT_EQ(Asked(), "0 1 2 ");
    // The same index gets the same object back, or the running tween would go on in a row that
    // shows something else.
    EXPECT_EQ(list->Row(1), second);
    t.Run(0.6);
    EXPECT_EQ(second->Scale().x, 2);
    list->ScrollTo(10);
    EXPECT_EQ(list->content->ChildCount(), 3);
}

TEST_F(LoopListTest, WorksWhileItIsHidden) {
    view->SetActive(false);
    Init(20);
    list->ScrollTo(10);
    // The rows are listed although the view is hidden, so IsActive() here answers for the row
    // itself and not for its parents.
    EXPECT_EQ(Rows(), "10:0 11:100 12:200 ");
    list->SetCount(11);
    view->SetActive(true);
    t.Run(0.1);
    EXPECT_EQ(Rows(), "8:0 9:100 10:200 ");
}

TEST_F(LoopListTest, RowsMayDifferAndChangeInHeight) {
    heights = {{0, 40}, {1, 250}, {4, 0}};
    list->gap = 10;
    Init(5);
    EXPECT_EQ(Rows(), "0:0 1:50 ");
    // Row 3 ends at 300 and row 2 at 190, with the gap of 10 between them. Row 1 begins at 90 - 10
    // - 250 = -170.
    list->ScrollTo(4);
    EXPECT_EQ(Rows(), "1:-170 2:90 3:200 ");  // a row of no height brings no gap
    list->ScrollTo(0);
    list->Row(0)->SetSize({100, 60});
    // A new size counts once the list is told: row 1 moves from 50 to 60 + 10 = 70.
    list->RowResized(0);
    EXPECT_EQ(Rows(), "0:0 1:70 ");
    list->Row(1)->SetSize({100, 20});
    list->RowResized(1);
    EXPECT_EQ(Rows(), "0:0 1:70 2:100 3:210 ");
}

TEST_F(LoopListTest, ItSnapsToTheRowInTheMiddle) {
    Init(20);
    list->snap = LoopList::Snap::Centre;
    t.Press({0, 0});
    t.Move({0, 21});
    t.Move({0, 91});
    // The list has moved by 70, so the view's middle lies at 220, inside row 2. Centring that row
    // takes a move of 100 in all.
    t.Run(0.3);
    t.Release();
    t.Run(1);
    EXPECT_EQ(Rows(), "1:0 2:100 3:200 ");
    EXPECT_EQ(list->NearestToCentre(), 2);
    EXPECT_EQ(list->FromCentre(3), 100);
    // Row 10 does not exist yet; its distance is still known as (10 - 2) * 100.
    EXPECT_EQ(list->FromCentre(10), 800);
    list->SnapTo(5);
    t.Run(1);
    EXPECT_EQ(Rows(), "4:0 5:100 6:200 ");
    list->SnapTo(0);  // as far as the end allows
    t.Run(1);
    EXPECT_EQ(Rows(), "0:0 1:100 2:200 ");
    const auto card = list->Row(2)->Add<Button>();
    card->Clicked.Add([&] { list->SnapTo(2); });
    t.Tap(&card->Owner());
    t.Run(1);
    EXPECT_EQ(Rows(), "1:0 2:100 3:200 ");
    list->ScrollTo(7, 30);
    // Ends the movement at once, without a frame in between. With row 7 at 30, row 8 is the
    // nearest to the middle and goes to 100.
    list->FinishSnap();
    EXPECT_EQ(Rows(), "7:0 8:100 9:200 ");
    list->SnapTo(15);
    list->FinishSnap();
    EXPECT_EQ(Rows(), "14:0 15:100 16:200 ");
}
