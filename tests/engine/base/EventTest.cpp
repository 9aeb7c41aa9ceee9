/*
 * Pins down who hears an event when handlers come and go. A listener writes the values it hears to
 * a list that outlives it, so order and absence can be read afterwards.
 */
#include "base/Event.h"

#include <gtest/gtest.h>

#include "base/Error.h"

using namespace engine;

namespace {

struct Listener : Referable {
    std::vector<int>* heard;
    explicit Listener(std::vector<int>& list) : heard(&list) {}
    void Hear(int value) { heard->push_back(value); }
    void HearMore(int value) { heard->push_back(value * 10); }
};

}  // namespace

TEST(Event, CallsWhoWasThereInTheOrderOfAdding) {
    std::vector<int> heard;
    Listener listener(heard);
    Event<int> event;
    event.Add(&listener, &Listener::Hear);
    // Adds a handler during the raise. The newcomer must wait for the next one, so the first raise
    // gives 1, 1 without a 10.
    event.Add([&](int) { event.Add(&listener, &Listener::HearMore); });
    event.Add(&listener, &Listener::Hear);
    event.Raise(1);
    EXPECT_EQ(heard, (std::vector{1, 1}));
    // Takes away one of the two equal registrations, so 2 is heard once, followed by 20 from the
    // handler added earlier. Removing an unknown number does nothing.
    event.Remove(&listener, &Listener::Hear);
    event.Remove(12345);
    heard.clear();
    event.Raise(2);
    EXPECT_EQ(heard, (std::vector{2, 20}));
}

TEST(Event, DropsHandlersOfDestroyedOwners) {
    std::vector<int> heard;
    Event<int> event;
    {
        Listener listener(heard);
        event.Add(&listener, &Listener::Hear);
        event.Add(&listener, [&](int value) { heard.push_back(value); });
        EXPECT_FALSE(event.Empty());
    }
    EXPECT_TRUE(event.Empty());
    event.Raise(1);
    EXPECT_TRUE(heard.empty());
}

TEST(Event, AnErrorStopsTheRestAndReachesTheRaiser) {
    Event<> event;
    int calls = 0;
    event.Add([&] { ++calls; });
    event.Add([] { throw Error("no"); });
    event.Add([&] { ++calls; });
    EXPECT_THROW(event.Raise(), Error);
    EXPECT_EQ(calls, 1);
}
