#pragma once

#include <map>
#include <string>
#include <vector>

#include "support/TestApp.h"

class HierachyItem;
class HierachyItemPart;

/// A player of the first restaurant who sees everything and taps at an even pace, on what the screen shows.
class Cook {
public:
    Cook(TestApp& theApp, float secondsForATap) : app(theApp), pace(secondsForATap) {}

    virtual ~Cook() = default;
    /// Until it ends.
    void PlayLevel();
    /// Taps on what helps most. False when nothing is left to do.
    virtual bool TapOnce() { return Serve() || Assemble() || Prepare(); }

protected:
    std::vector<std::string> WantedDishes() const;
    /// Whether it only lacks toppings.
    static bool CanBecome(const std::string& food, const std::string& dish);
    std::vector<HierachyItemPart*> Shown(const std::string& item, const std::string& state = "") const;
    bool HasRoom(const std::string& item) const;
    /// The first one in that state. Says whether there is one.
    bool Tap(const std::string& item, const std::string& state = "");
    bool Tap(HierachyItemPart& part);

private:
    bool Serve();
    bool Assemble();
    bool Prepare();
    /// Which dish each burger is going to be.
    std::map<const HierachyItemPart*, std::string> Plan() const;

    TestApp& app;
    const float pace;
};
