/*
 * Checks the pool, which hands out idle items and copies busy ones when none is idle, and the
 * stack that drops its oldest element when full. A pool without a way to copy gives an empty item
 * instead.
 */
#include "framework/util/Pool.h"

#include <gtest/gtest.h>

#include "engine/ui/Image.h"
#include "framework/util/LimitedStack.h"
#include "support/TestApp.h"

using Korvane::Pool;

TEST(Pool, HandsOutWhatIsIdleInTheOrderItCameBack) {
    Pool<std::string> pool({"a", "b"});
    EXPECT_EQ(pool.Pick(), "a");
    EXPECT_EQ(pool.Pick(), "b");
    EXPECT_FALSE(pool.IsAvailable());
    EXPECT_EQ(pool.Pick(), "");
    pool.Return("b");
    // Only "a" is still out, so it queues up behind the "b" that came back before.
    pool.ReturnAll();
    for (const char* item : {"b", "a"}) EXPECT_EQ(pool.Pick(), item);
    EXPECT_THROW(Pool<std::string>({}), Error);
}

TEST(Pool, GrowsFromTheFirstBusyItemOrFromEachInTurn) {
    const auto clone = [](const std::string& like) { return like + "'"; };
    // Takes the pool by value, so every count starts from a fresh one.
    const auto pick = [](Pool<std::string> pool, int times) {
        std::string all;
        for (int i = 0; i < times; ++i) all += pool.Pick();
        return all;
    };
    EXPECT_EQ(pick({{"a", "b", "c"}, clone}, 5), "abca'a'");
    // After a', b' and c' the turn comes back to "a"; the copies themselves aren't copied.
    EXPECT_EQ(pick({{"a", "b", "c"}, clone, false}, 7), "abca'b'c'a'");
    EXPECT_EQ(pick({{"a", "b"}, clone, true, 2}, 4), "aba'b'");
}

TEST(Pool, CopiesComponentsHiddenInTheSamePlace) {
    TestApp app;
    const auto parent = SceneObject::Make("effects");
    const auto coin = SceneObject::Make("coin", parent)->Add<Image>();
    coin->Owner().SetPosition({2, 1});
    Pool<Ref<Image>> pool(true, {coin});
    EXPECT_EQ(pool.Pick(), coin);
    const Ref<Image> copy = pool.Pick();
    ASSERT_TRUE(copy);
    EXPECT_NE(copy, coin);
    EXPECT_EQ(copy->Owner().Parent(), parent);
    // The copy comes hidden, so whoever picks it has to show it.
    EXPECT_FALSE(copy->Owner().IsActive());
    EXPECT_EQ(copy->Owner().Position(), (Vec2{2, 1}));
}

TEST(LimitedStack, ForgetsItsOldestElementWhenFull) {
    LimitedStack<std::string> stack(3);
    for (const char* item : {"a", "b"}) stack.Push(item);
    // An index within the capacity but beyond the count gives an empty element. Only one outside
    // of the capacity throws.
    EXPECT_EQ(stack[2], "");
    for (const char* item : {"c", "d"}) stack.Push(item);
    EXPECT_EQ(stack.Count(), 3);
    // Index 0 is the oldest element, while iteration starts with the newest.
    EXPECT_EQ(stack[0] + stack[2], "bd");
    std::string newestFirst;
    for (const std::string& item : stack) newestFirst += item;
    EXPECT_EQ(newestFirst, "dcb");
    EXPECT_FALSE(stack.Contains("a"));
    EXPECT_EQ(stack.Pop(), "d");
    EXPECT_EQ(stack.Peek(), "c");
    EXPECT_THROW(stack[3], Error);
    EXPECT_THROW(stack[-1], Error);
    stack.Clear();
    EXPECT_THROW(stack.Pop(), Error);
    EXPECT_THROW(LimitedStack<int>(0), Error);
}
