#pragma once

#include "support/Cook.h"

/// The same player in the third restaurant, who has cones at hand but scoops only what is ordered.
class Scooper : public Cook {
public:
    using Cook::Cook;

private:
    bool TapOnce() override {
        return Tap("shaker", "ready") || Serve() || StartMachines() ||
               Complete("icecream", {"vanilla", "strawberry", "chocolate", "cherry"}) || TakeCone() || ThrowAway();
    }
    bool Takes(const std::string& food, const std::string& ingredient) const override;
    bool Serve();
    bool StartMachines();
    bool TakeCone();
    bool ThrowAway();
};
