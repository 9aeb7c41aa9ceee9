#pragma once

#include <string>
#include <vector>

#include "support/TestApp.h"

class HierachyItem;
class HierachyItemPart;

/// The seconds from one tap to the next.
struct Pace {
    Pace(float always) : least(always), most(always) {}
    Pace(float from, float to, float ofTaps) : least(from), most(to), hesitations(ofTaps) {}
    float Next() const;

    float least, most;
    float hesitations = 0;  ///< after this share of the taps it takes longer to see what to do next
};
/// As people play who know the game.
inline const Pace HumanPace{0.8f, 1.2f, 0.1f};

/// A player of the first restaurant who sees everything and taps on what the screen shows.
class Cook {
public:
    Cook(TestApp& theApp, Pace thePace) : app(theApp), pace(thePace) {}

    virtual ~Cook() = default;
    /// Until it ends.
    void PlayLevel();
    /// Taps on what helps most. False when nothing is left to do.
    virtual bool TapOnce() { return Serve() || Assemble() || Prepare(); }

protected:
    std::vector<std::string> WantedDishes() const;
    /// Whether it only lacks toppings.
    static bool CanBecome(const std::string& food, const std::string& dish);
    /// Puts on the item what an order still lacks. As in the game the first one that takes it gets it, so that one must
    /// be of use then.
    bool Complete(const std::string& item, const std::vector<std::string>& ingredients);
    /// Whether what looks like that can get the ingredient.
    virtual bool Takes(const std::string& food, const std::string& ingredient) const;
    std::vector<HierachyItemPart*> Shown(const std::string& item, const std::string& state = "") const;
    bool HasRoom(const std::string& item) const;
    /// The first one in that state. Says whether there is one.
    bool Tap(const std::string& item, const std::string& state = "");
    bool Tap(HierachyItemPart& part);

private:
    bool Serve();
    bool Assemble();
    bool Prepare();

    TestApp& app;
    const Pace pace;
};
