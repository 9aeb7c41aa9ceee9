/*
 * Checks two ways of spreading news: the typed sign-in event and the center that posts notices by
 * name. Observers are known by the address of a Referable, and what their handlers say is gathered
 * in one text, so its order is the order of the calls. The center is a shared object, reached
 * through a reference.
 */
#include <gtest/gtest.h>

#include "engine/base/Log.h"
#include "framework/core/EventManager.h"
#include "framework/core/NotificationCenter.h"
#include "support/TestApp.h"

namespace {

struct EventHubs : testing::Test {
    TestApp app;
    NotificationCenter& center = NotificationCenter::DefaultCenter();
    Referable first, second;
    std::string heard;

    auto Note(const char* text) {
        return [this, text] { heard += text; };
    }
};

}  // namespace

TEST_F(EventHubs, AFailedSignInReachesAllWithoutAReply) {
    // Raising the event while this test has no listener yet must do no harm.
    EventManager::RaiseAfterLoginEvent(nullptr, true);
    for (Referable* each : {&first, &second})
        EventManager::onAfterLoginEvent->Add(each, [this](const APILoginResult* result, bool loginCloud) {
            // The condition is evaluated before the text is appended: a result that is present or
            // a false flag gives "wrong", so both listeners must get null and true.
            heard += result || !loginCloud ? "wrong" : "failed ";
        });
    EventManager::RaiseAfterLoginEvent(nullptr, true);
    EXPECT_EQ(heard, "failed failed ");
}

TEST_F(EventHubs, NoticesComeInTheOrderOfJoining) {
    center.AddObserver(&second, "notice", Note("second "));
    center.AddObserver(&first, "notice", Note("first "));
    // The same observer under the same name is not entered again, and the first handler stays.
    // Names differ by case, so the next line is a separate entry that this post does not reach.
    center.AddObserver(&first, "notice", Note("ignored "));
    center.AddObserver(&first, "Notice", Note("another name "));
    center.PostNotification("notice");
    EXPECT_EQ(heard, "second first ");
}

TEST_F(EventHubs, NoticesCarryValues) {
    center.AddObserver(&first, "navi7", [this](const auto& args) { heard += args.at(0).Text(); });
    // A handler without parameters may join a notice that carries values.
    center.AddObserver(&second, "navi7", Note(" per cent"));
    center.PostNotification("navi7", {62.5f});
    EXPECT_EQ(heard, "62.5 per cent");
}

TEST_F(EventHubs, ObserversLeaveOneNameAtATime) {
    std::vector<std::string> warnings;
    Log::Written->Add([&](const Log::Entry& entry) { warnings.push_back(entry.text); });
    center.AddObserver(&first, "a", Note("a"));
    center.AddObserver(&first, "b", Note("b"));
    center.RemoveObserver(&first, "a");
    center.PostNotification("a");
    center.PostNotification("b");
    EXPECT_EQ(heard, "b");
    EXPECT_TRUE(warnings.empty());
    // Leaving a second time changes nothing but writes a warning, whereas the first time was
    // silent.
    center.RemoveObserver(&first, "a");
    EXPECT_EQ(warnings, std::vector<std::string>{"No need to remove notification not exist"});
}

TEST_F(EventHubs, HandlersMayJoinLeaveAndDestroy) {
    auto doomed = std::make_unique<Referable>();
    // This handler changes the list while it is being walked through. It goes on using its
    // captures after it has left, so the center must keep it alive until it returns.
    center.AddObserver(&first, "notice", [&] {
        heard += "first ";
        center.RemoveObserver(&first, "notice");
        center.AddObserver(&second, "notice", Note("second "));
        doomed.reset();
    });
    center.AddObserver(doomed.get(), "notice", Note("destroyed "));
    center.PostNotification("notice");
    // An observer destroyed during the round is skipped, and one that joins during it waits for
    // the next post.
    EXPECT_EQ(heard, "first ");
    center.PostNotification("notice");
    EXPECT_EQ(heard, "first second ");
}
