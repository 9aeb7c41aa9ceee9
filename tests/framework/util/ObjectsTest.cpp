/*
 * Checks the helpers that walk, describe, place and empty a tree of scene objects, and those that
 * join values to a log text. Most of the object tests share the tree from MakeTree, whose child
 * order decides the expected results.
 */
#include "framework/util/Objects.h"

#include <gtest/gtest.h>

#include "framework/util/LogText.h"
#include "support/TestApp.h"

using namespace Korvane::Utilities;

namespace {

// Has nothing of its own; it is there because a routine needs a component to run on.
struct Runner : Component {};

/// root > (a > (a1, a2), b > b1, c)
Ref<SceneObject> MakeTree() {
    const auto root = SceneObject::Make("root");
    const auto a = SceneObject::Make("a", root), b = SceneObject::Make("b", root);
    for (const char* name : {"a1", "a2"}) SceneObject::Make(name, a);
    SceneObject::Make("b1", b);
    SceneObject::Make("c", root);
    return root;
}

}  // namespace

TEST(Objects, AreTraversedParentsFirstUntilOneIsRefused) {
    TestApp app;
    const auto root = MakeTree();
    std::string visited;
    const auto until = [&visited](std::string_view last) {
        // Makes a visitor that notes each name and refuses the one given, which ends the walk. No
        // object has an empty name, so "" lets it run to the end.
        visited.clear();
        return [&visited, last](const Ref<SceneObject>& object) {
            visited += object->Name() + " ";
            return object->Name() != last;
        };
    };
    EXPECT_FALSE(TraverseDFS(root, until("b")));
    EXPECT_EQ(visited, "root a a1 a2 b ");
    EXPECT_TRUE(TraverseDFS(root, until("")));
    EXPECT_EQ(visited, "root a a1 a2 b b1 c ");
}

TEST(Objects, TellWhereTheyAre) {
    TestApp app;
    const auto root = MakeTree();
    EXPECT_EQ(RootNameGo(root->Find("b1")), "b1 < b < root < ");
    EXPECT_EQ(RootNameGo({}), "");
    EXPECT_EQ(LastChild(root)->Name(), "c");
    EXPECT_FALSE(LastChild(root->Find("c")));
    // A child of that name is there already, so it is returned and no second one is made.
    EXPECT_EQ(CreateRectTransformGo("a", root), root->Child(0));
    const auto made = CreateRectTransformGo("d", root);
    EXPECT_EQ(made, LastChild(root));
    EXPECT_FALSE(CreateRectTransformGo("d", {}));
    EXPECT_EQ(app.TakeErrors().size(), 1u);
}

TEST(Objects, ChangeOneCoordinateAlone) {
    TestApp app;
    const auto parent = SceneObject::Make("parent"), object = SceneObject::Make("object", parent);
    // A moved and scaled parent makes local and world coordinates differ, so mixing them up would
    // show.
    parent->SetPosition({1, 2});
    parent->SetScale({2, 4});
    object->SetLocalPosition({10, 20});
    SetPos_X(object, 30, true);
    EXPECT_EQ(object->LocalPosition(), (Vec2{30, 20}));
    const float height = object->Position().y;
    SetPos_X(object, 3, false);
    EXPECT_FLOAT_EQ(object->Position().x, 3);
    EXPECT_FLOAT_EQ(object->Position().y, height);
    SetWorldScaleByParent(object);
    // The scale undoes the parent's: 1 / 2 and 1 / 4.
    EXPECT_EQ(object->Scale(), (Vec2{0.5f, 0.25f}));
    ResetRectTransform(object);
    EXPECT_EQ(object->Position(), parent->Position());
}

TEST(Objects, LoseTheirChildrenOneAFrame) {
    TestApp app;
    const auto root = MakeTree();
    SceneObject::Make("runner")->Add<Runner>()->Run(DestroyAllChilds_CRT(root));
    // The routine starts at once, so one of the three children is gone before any frame has run.
    EXPECT_EQ(root->ChildCount(), 2);
    app.Run(0.1);
    EXPECT_EQ(root->ChildCount(), 0);
}

TEST(LogText, JoinsItemsWithAndWithoutTheLastSeparator) {
    EXPECT_EQ(CreateLogContent({"a", nullptr, 3}), "a |  | 3");
    EXPECT_EQ(CreateLogContent({}), "");
    // Here null is written out, while CreateLogContent leaves its place empty. With false as the
    // second argument each item ends in a line break instead of a bar.
    EXPECT_EQ(CreateLogContent_List({"a", nullptr, 0.5f}), "a | null | 0.5 | ");
    EXPECT_EQ(CreateLogContent_List({"a", 1}, false), "a\n1\n");
}
