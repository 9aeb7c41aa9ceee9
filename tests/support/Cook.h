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

    /// Until it ends.
    void PlayLevel();

private:
    /// Taps on what helps most. Nothing may be left to do.
    void TapOnce();
    bool Serve();
    bool Assemble();
    bool Prepare();

    std::vector<std::string> WantedDishes() const;
    /// Which dish each burger is going to be.
    std::map<const HierachyItemPart*, std::string> Plan() const;
    std::vector<HierachyItemPart*> Shown(const char* item, const std::string& state = "") const;
    bool HasRoom(const char* item) const;
    bool Tap(const char* item);
    bool Tap(HierachyItemPart& part);

    TestApp& app;
    const float pace;
};
