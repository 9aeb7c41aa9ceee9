/*
 * Plays motions on a popup and its icon and checks how the poses combine with the objects' own
 * values: a scale multiplies, a position adds. The fixture ties the states start, hide and wait to
 * motions and leaves the popup hidden, so that showing it begins the start state. The tests then
 * step frames and switch states by Play, Trigger or SetBool.
 */
#include "ui/Animator.h"

#include <gtest/gtest.h>

#include "base/Log.h"
#include "scene/App.h"
#include "time/Clock.h"
#include "time/Motion.h"
#include "ui/Canvas.h"
#include "ui/Image.h"

using namespace engine;

namespace {

struct AnimatorTest : testing::Test {
    App app;
    Ref<SceneObject> popup = SceneObject::Make("popup"), icon = SceneObject::Make("icon", popup);
    Ref<Animator> animator;

    AnimatorTest() {
        Motions::Read(R"({"in": {"length": 0.0625, ".": {"scale": [[0, 0.5], [0.0625, 1]]}},
                          "out": {"length": 0.0625, ".": {"alpha": [[0, 1], [0.0625, 0]]}},
                          "blink": {"length": 0.03125, "icon": {"x": [[0, 0], [0.03125, 8]]}}})");
        // Hidden first, so that the states below are in place before showing the popup begins
        // start.
        popup->SetActive(false);
        popup->SetScale(2);
        icon->SetAnchoredPosition({5, 5});
        animator = popup->Add<Animator>();
        for (const auto& [state, motion] : {std::pair{"start", "in"}, {"hide", "out"}, {"wait", "blink"}})
            ReadMember(*animator, state, motion);
    }
    void Frames(int count) {
        for (int i = 0; i < count; ++i) app.Step(1.0 / 64);
    }
    float Scale() const { return popup->Scale().x; }
    float IconX() const { return icon->AnchoredPosition().x; }
};

}  // namespace

TEST_F(AnimatorTest, BeginsItsStartInsideTheCallThatShowsIt) {
    popup->SetActive(true);
    // The first pose is applied without a frame: 2 * 0.5 = 1. Halfway through its four frames it
    // is 2 * 0.75 = 1.5, although the clock's scale is 0.
    EXPECT_EQ(Scale(), 1);
    EXPECT_TRUE(animator->IsPlaying());
    Clock::SetScale(0);
    Frames(2);
    EXPECT_EQ(Scale(), 1.5f);
    Frames(2);
    EXPECT_EQ(Scale(), 2);
    EXPECT_FALSE(animator->IsPlaying());
}

TEST_F(AnimatorTest, TheLastPoseStaysUntilItIsShownAgain) {
    popup->SetActive(true);
    Frames(5);
    animator->Trigger("hide");
    // While alpha is still 1 there is no CanvasGroup; it comes with the fade.
    EXPECT_FALSE(popup->Get<CanvasGroup>());
    Frames(9);
    EXPECT_EQ(popup->Get<CanvasGroup>()->alpha, 0);
    popup->SetActive(false);
    popup->SetActive(true);
    EXPECT_EQ(popup->Get<CanvasGroup>()->alpha, 1);
    EXPECT_EQ(Scale(), 1);
}

TEST_F(AnimatorTest, ABoolLoopsItsStateThenReturnsToTheStart) {
    popup->SetActive(true);
    Frames(5);
    animator->SetBool("wait", true);
    std::vector<float> seen;
    for (int i = 0; i < 4; ++i) {
        Frames(1);
        // Setting the same value again must not restart the loop, or x would be seen at 5 each
        // time instead of alternating with 5 + 4 = 9.
        animator->SetBool("wait", true);
        seen.push_back(IconX());
    }
    EXPECT_EQ(seen, (std::vector<float>{9, 5, 9, 5}));
    animator->SetBool("wait", false);
    EXPECT_EQ(IconX(), 5);
    EXPECT_EQ(Scale(), 1);
}

TEST_F(AnimatorTest, IdlesAfterItsStart) {
    ReadMember(*animator, "idle", "blink");
    popup->SetActive(true);
    Frames(3);
    EXPECT_EQ(IconX(), 5);
    std::vector<float> seen;
    for (int i = 0; i < 4; ++i) {
        Frames(1);
        seen.push_back(IconX());
    }
    // The fourth frame ends start and begins idle at its first pose, so the swing to 9 shows one
    // frame later.
    EXPECT_EQ(seen, (std::vector<float>{5, 9, 5, 9}));
    animator->Play("hide");
    Frames(9);
    EXPECT_FALSE(animator->IsPlaying());
}

TEST_F(AnimatorTest, KeepsWhatOthersSet) {
    popup->SetActive(true);
    Frames(3);
    // A value set from outside while start still runs becomes the object's own value. Later poses
    // multiply the newest one, so 6 gives 6 * 0.5 = 3 at the end.
    popup->SetScale(4);
    Frames(5);
    EXPECT_EQ(Scale(), 4);
    popup->SetScale(6);
    Frames(5);
    EXPECT_EQ(Scale(), 6);
    animator->Play("start");
    EXPECT_EQ(Scale(), 3);
}

TEST_F(AnimatorTest, SwitchesPicturesAndVisibility) {
    FindAsset<Sprite> = [](std::string_view name) {
        const auto sprite = std::make_shared<Sprite>();
        sprite->name = name;
        return sprite;
    };
    Motions::Read(R"({"open": {"length": 1, ".": {"picture": [[0, "box/open"]]}, "icon": {"show": [[0, false]]}},
                      "still": {"length": 1}})");
    ReadMember(*animator, "start", "still");
    ReadMember(*animator, "open", "open");
    const auto image = popup->Add<Image>();
    ReadMember(*image, "sprite", "box/closed");
    popup->SetActive(true);
    animator->Play("open");
    EXPECT_EQ(image->sprite.Get()->name, "box/open");
    EXPECT_FALSE(icon->IsActive());
    // The still motion has no tracks, so it is leaving open that brings back the picture and the
    // icon.
    animator->Play("start");
    EXPECT_EQ(image->sprite.Get()->name, "box/closed");
    EXPECT_TRUE(icon->IsActive());
}

TEST_F(AnimatorTest, NamesWhatIsMissing) {
    std::string logged;
    Log::Written->Add([&](const Log::Entry& entry) { logged += entry.text; });
    ReadMember(*animator, "show", "pop");
    popup->SetActive(true);
    EXPECT_NE(logged.find("\"pop\""), logged.npos);
    animator->Play("jump");
    EXPECT_NE(logged.find("\"jump\""), logged.npos);
}
