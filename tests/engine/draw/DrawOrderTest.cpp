/*
 * Builds small trees of canvases and objects and checks what CollectDrawn lists for them. Names
 * joins the one-letter names of the listed objects, so that a whole drawing order is compared as
 * one string, while Drawn gives the entries themselves for a look at clip, alpha and taps. No
 * picture is rendered.
 */
#include "draw/DrawOrder.h"

#include <gtest/gtest.h>

#include "scene/App.h"
#include "ui/Canvas.h"

using namespace engine;

namespace {

struct DrawOrderTest : testing::Test {
    App app;

    Ref<Canvas> MakeCanvas(const char* name, const Ref<SceneObject>& parent, const char* layer, int order) {
        const auto canvas = SceneObject::Make(name, parent)->Add<Canvas>();
        canvas->layer = std::string(layer);
        canvas->order = order;
        return canvas;
    }
    static std::vector<DrawnObject> Drawn() {
        std::vector<DrawnObject> drawn;
        CollectDrawn(drawn);
        return drawn;
    }
    static std::string Names() {
        std::string names;
        for (const DrawnObject& each : Drawn()) names += each.object->Name();
        return names;
    }
};

}  // namespace

TEST_F(DrawOrderTest, LayerThenOrderThenPlaceInTheTree) {
    const auto top = MakeCanvas("a", {}, "UITop", 0);
    const auto low = MakeCanvas("b", {}, "", 0);
    SceneObject::Make("c", &low->Owner());
    MakeCanvas("d", &low->Owner(), "", 0);  // drawn in place
    const auto raised = MakeCanvas("e", &low->Owner(), "", 2);
    SceneObject::Make("f", &raised->Owner());
    SceneObject::Make("g", &low->Owner());
    MakeCanvas("h", &top->Owner(), "Default", 1);
    SceneObject::Make("x");  // under no canvas
    // b comes first with c, d and g in tree order, for d shares its layer and order. Then come h
    // (1) and e with f (2), and the layer UITop last although a was made first. The empty layer
    // ranks like Default.
    EXPECT_EQ(Names(), "bcdghefa");
    // A disabled canvas takes f with it instead of leaving it to b; switching off the object of a
    // removes h too.
    raised->SetEnabled(false);
    top->Owner().SetActive(false);
    EXPECT_EQ(Names(), "bcdg");
}

TEST_F(DrawOrderTest, WhatIsBelowInheritsClipAlphaAndTaps) {
    const auto canvas = MakeCanvas("canvas", {}, "", 0);
    const auto view = SceneObject::Make("view", &canvas->Owner());
    view->SetSize({216, 216});
    view->SetClips(true);
    const auto group = view->Add<CanvasGroup>();
    group->alpha = 0.5f;
    const auto inner = SceneObject::Make("inner", view);
    inner->SetLocalPosition({108, 0});
    inner->SetClips(true);
    inner->Add<CanvasGroup>()->alpha = 0.5f;
    SceneObject::Make("leaf", inner);

    auto drawn = Drawn();
    ASSERT_EQ(drawn.size(), 4u);
    EXPECT_EQ(drawn[1].clip, drawn[0].clip);  // it cuts off what is below it, not itself
    EXPECT_EQ(drawn[2].clip, (Rect{-1, -1, 2, 2}));
    // inner reaches from 58 to 158 and view ends at 108, so 50 units are left, given in units of
    // 108.
    EXPECT_FLOAT_EQ(drawn[3].clip.width, 50 / 108.0f);
    EXPECT_FLOAT_EQ(drawn[3].alpha, 0.25f);
    EXPECT_TRUE(drawn[3].taps);
    group->taps = false;
    // NaN must end as 0 here, not spread into the product of the alphas.
    group->alpha = std::nanf("");
    drawn = Drawn();
    EXPECT_FALSE(drawn[3].taps);
    EXPECT_EQ(drawn[3].alpha, 0);
}
