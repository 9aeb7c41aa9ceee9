/*
 * Compares what happens to the instance of each kind of singleton when a second one appears, when
 * its object is destroyed and when a new app starts. The persistent kind keeps the first, the
 * scene's kind follows the latest, and the plain kind is made on demand. Tests create their own
 * TestApp, as instances must not carry over.
 */
#include "framework/core/SingletonPersistentStatic.h"

#include <gtest/gtest.h>

#include "support/TestApp.h"

namespace {

struct Manager : SingletonPersistent<Manager> {};
struct Screen1 : Singleton<Screen1> {};
struct Hub : Korvane::SingletonPersistentStatic<Hub> {
    static void Need() { CheckInit(); }
};
struct Counter : SingletonTiny<Counter> {
    int value = 0;
};

template <class T>
Ref<T> Make(const char* name, const Ref<SceneObject>& parent = {}) {
    return SceneObject::Make(name, parent)->Add<T>();
}

}  // namespace

TEST(Singleton, TheFirstPersistentOneStaysAndOthersAreRefused) {
    TestApp app;
    const auto first = Make<Manager>("first");
    const auto second = Make<Manager>("second");
    EXPECT_EQ(Manager::Instance(), first);
    // The newcomer is already gone when Add returns, and the error names the class and both
    // objects.
    EXPECT_FALSE(second);
    const auto errors = app.TakeErrors();
    ASSERT_EQ(errors.size(), 1u);
    for (const char* part : {"Manager", "go: second", "Origin go: first"})
        EXPECT_NE(errors[0].find(part), std::string::npos);
    first->Owner().Destroy();
    // The place is free at once, without a step, so a third can take it.
    EXPECT_FALSE(Manager::IsInstanced());
    const auto third = Make<Manager>("third");
    EXPECT_EQ(Manager::Instance(), third);
}

TEST(Singleton, ThatOfASceneIsTheLastOne) {
    TestApp app;
    const auto first = Make<Screen1>("first");
    const auto second = Make<Screen1>("second");
    EXPECT_EQ(Screen1::Instance(), second);
    // Destroying the one that was replaced must not clear the entry of its successor.
    first->Owner().Destroy();
    EXPECT_EQ(Screen1::Instance(), second);
    second->Owner().Destroy();
    EXPECT_FALSE(Screen1::Instance());
}

TEST(Singleton, StaticOperationsSayWhenTheirManagerIsMissing) {
    TestApp app;
    EXPECT_THROW(Hub::Need(), std::exception);
    Make<Hub>("hub");
    Hub::Need();
}

TEST(Singleton, APlainOneIsMadeOnceInEachRun) {
    for (int run = 0; run < 2; ++run) {
        TestApp app;
        // The first use in a run has to find 0, although the run before left a 1 behind.
        EXPECT_EQ(Counter::Instance().value++, 0);
        EXPECT_EQ(Counter::Instance().value, 1);
    }
}
