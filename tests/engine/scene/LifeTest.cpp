/*
 * Pins down when component hooks run and what is still reachable while objects come and go.
 * Recorder writes a line per hook into `heard`, and the tests compare these lines after single
 * frames, so the exact order is the contract. Creation and enabling happen at once for visible
 * objects, starting and updating wait for a frame, and destruction is carried out in a later step.
 * The same rules are then followed through popups and scene changes.
 */
#include <gtest/gtest.h>

#include "base/Error.h"
#include "scene/App.h"
#include "scene/Binding.h"
#include "scene/Scenes.h"
#include "scene/Template.h"

using namespace engine;

namespace {

std::vector<std::string> heard;

/// Writes every hook down, under the name of its object.
struct Recorder : Component {
    std::function<void()> onCreate, onStart, onUpdate, onDestroy;

    // The line is written before the callback runs, so whatever the callback causes appears after
    // it.
    void Say(const char* hook, const std::function<void()>& then = {}) {
        heard.push_back(Owner().Name() + " " + hook);
        if (then) then();
    }
    void OnCreate() override { Say("create", onCreate); }
    void OnEnable() override { Say("enable"); }
    void OnStart() override { Say("start", onStart); }
    void OnFixedUpdate() override { Say("fixed"); }
    void OnUpdate() override { Say("update", onUpdate); }
    void OnLateUpdate() override { Say("late"); }
    void OnDisable() override { Say("disable"); }
    void OnDestroy() override { Say("destroy", onDestroy); }
};

// A missing "part" makes planting fail; a missing "extra" just leaves its pointer empty.
struct Needy : Component {
    Child<Recorder> part{this, "part"};
    Child<Recorder> extra{this, "extra", Optional};
};

struct TwoRoots : Template {
    TwoRoots() : Template("Town") {}
    std::vector<std::unique_ptr<SceneObject>> Build() const override {
        std::vector<std::unique_ptr<SceneObject>> roots;
        for (const char* root : {"one", "two"}) {
            roots.push_back(std::make_unique<SceneObject>(root));
            roots.back()->Attach(ComponentType::Of<Recorder>());
        }
        return roots;
    }
};

struct LifeTest : testing::Test {
    App app;
    using Lines = std::vector<std::string>;

    // The list outlives a test, so lines left by an earlier one have to go before the first
    // expectation.
    LifeTest() { heard.clear(); }
    // Hands the lines over and leaves the list empty, so an expectation sees just what happened
    // since the last Take().
    Lines Take() { return std::exchange(heard, {}); }
    Ref<Recorder> Make(const char* name, const Ref<SceneObject>& parent = {}) {
        return SceneObject::Make(name, parent)->Add<Recorder>();
    }
};

}  // namespace

TEST_F(LifeTest, HooksFollowTheFrame) {
    const auto a = Make("a");
    EXPECT_EQ(Take(), (Lines{"a create", "a enable"}));
    app.Step(0.02);
    EXPECT_EQ(Take(), (Lines{"a start", "a update", "a late"}));
    app.Step(0.04);
    EXPECT_EQ(Take(), (Lines{"a fixed", "a fixed", "a update", "a late"}));
    // At the pace above, two fixed steps in 0.04 seconds, 3.4 seconds would bring 170. A long
    // frame is held to ten, so one hitch does not cause a flood of catching up.
    app.Step(3.4);
    EXPECT_EQ(std::ranges::count(Take(), "a fixed"), 10);
    a->Owner().SetActive(false);
    app.Step(0.02);
    EXPECT_EQ(Take(), (Lines{"a disable"}));
    a->Owner().SetActive(true);
    app.Step(0.01);
    // Showing it again enables it but neither creates nor starts it a second time.
    EXPECT_EQ(Take(), (Lines{"a enable", "a update", "a late"}));
    a->Owner().Destroy();
    // The reference turns empty as soon as Destroy is called, though the hooks run in the next
    // step.
    EXPECT_FALSE(a);
    EXPECT_EQ(Take(), Lines{});
    app.Step(0.01);
    EXPECT_EQ(Take(), (Lines{"a disable", "a destroy"}));
}

TEST_F(LifeTest, WhatIsMadeDuringUpdatesIsStartedBeforeDrawingAndUpdatedInTheNextFrame) {
    const auto a = Make("a");
    a->onUpdate = [&] {
        a->onUpdate = nullptr;
        Make("b");
    };
    app.Step(0.001);
    // An object made in the middle of the updates misses this frame's update and late update, but
    // is started at the frame's end, so it is ready when it is first seen.
    EXPECT_EQ(Take(),
              (Lines{"a create", "a enable", "a start", "a update", "b create", "b enable", "a late", "b start"}));
    app.Step(0.001);
    EXPECT_EQ(Take(), (Lines{"a update", "b update", "a late", "b late"}));
}

TEST_F(LifeTest, AHiddenBranchIsCreatedWhenItIsFirstShown) {
    const auto parent = SceneObject::Make("parent");
    parent->SetActive(false);
    const auto a = Make("a", parent);
    Make("b", a.Get() ? &a->Owner() : nullptr);
    EXPECT_EQ(Take(), Lines{});
    parent->SetActive(true);
    // The whole branch is created before any of it is enabled, so "a" can count on "b" in its
    // OnEnable.
    EXPECT_EQ(Take(), (Lines{"a create", "b create", "a enable", "b enable"}));
}

TEST_F(LifeTest, DestroyedInOnCreateItGetsNothingButOnDestroy) {
    struct Doomed : Recorder {
        void OnCreate() override {
            Recorder::OnCreate();
            Owner().Destroy();
        }
    };
    SceneObject::Make("a")->Add<Doomed>();
    app.Step(0.001);
    // It was not enabled yet, so there is no "disable" to match.
    EXPECT_EQ(Take(), (Lines{"a create", "a destroy"}));
}

TEST_F(LifeTest, APopupReachesItsPartsAfterItsOwnDestruction) {
    // The tree is put together unplanted, so that "part" is already there when Needy looks for it.
    auto tree = std::make_unique<SceneObject>("popup");
    tree->Attach(ComponentType::Of<Needy>());
    tree->Own(std::make_unique<SceneObject>("part")).Attach(ComponentType::Of<Recorder>());
    const auto popup = World::Current().Plant(std::move(tree), nullptr, "Popup");
    // A plain reference, since a Ref would be empty after Destroy. It holds until the next step
    // frees the component.
    Needy& needy = *popup->Get<Needy>();
    EXPECT_FALSE(needy.extra);
    popup->Destroy();
    ASSERT_TRUE(needy.part);
    EXPECT_EQ(needy.part->Owner().Name(), "part");
    // The same object seen both ways: a PartPtr still reaches a part awaiting destruction, a Ref
    // made from it is already empty.
    EXPECT_FALSE(Ref<Recorder>(needy.part));
    // `needy` is gone after the step, so its pointer is copied out first. The copy then reads as
    // empty and throws when used, instead of leading to freed memory.
    const PartPtr<Recorder> kept = needy.part;
    app.Step(0.001);
    EXPECT_FALSE(kept);
    EXPECT_THROW(kept->Owner(), Error);
}

TEST_F(LifeTest, AMissingChildIsAnErrorThatNamesLayoutComponentAndChild) {
    auto tree = std::make_unique<SceneObject>("popup");
    tree->Attach(ComponentType::Of<Needy>());
    try {
        World::Current().Plant(std::move(tree), nullptr, "Map/UIMsgBox");
        FAIL();
    } catch (const Error& error) {
        const std::string text = error.what();
        for (const char* part : {"Map/UIMsgBox", "Needy", "\"part\""}) EXPECT_NE(text.find(part), text.npos) << text;
    }
    // A tree that failed to bind must not stay behind half planted.
    EXPECT_FALSE(Scenes::FindObject("popup"));
}

TEST_F(LifeTest, ASceneChangeKeepsPersistentRootsAndMakesTheNewOnesTogether) {
    Scenes::SetSource([](const std::string& name) { return name == "Town" ? std::make_shared<TwoRoots>() : nullptr; });
    Make("old");
    const auto kept = Make("kept");
    kept->Owner().SetPersistent();
    std::string loaded;
    Scenes::Loaded->Add([&](const std::string& name) { loaded = name; });
    Take();
    SceneLoad load = Scenes::LoadHeld("Town");
    // Held loading goes from 0 to 0.9 in one step and waits there until Allow() is called.
    EXPECT_EQ(load.Progress(), 0);
    app.Step(0.001);
    EXPECT_EQ(load.Progress(), 0.9f);
    Take();
    load.Allow();
    // Allow() just gives leave; the exchange takes place within the next step.
    EXPECT_NE(Scenes::Active(), "Town");
    app.Step(0.001);
    // The old scene still gets its full frame before it is destroyed. Both new roots are created
    // before either is enabled, so they can find each other, and "kept" hears nothing of the
    // change.
    EXPECT_EQ(Take(), (Lines{"old update", "kept update", "old late", "kept late", "old disable", "old destroy",
                             "one create", "two create", "one enable", "two enable"}));
    EXPECT_EQ(loaded, "Town");
    EXPECT_TRUE(kept);
    app.Step(0.001);
    EXPECT_EQ(Take(), (Lines{"one start", "two start", "kept update", "one update", "two update", "kept late",
                             "one late", "two late"}));
}
