#pragma once

#include "support/Cook.h"

/// The same player in the second restaurant, where pancakes want to be turned and an oven to be planned.
class Barista : public Cook {
public:
    using Cook::Cook;

private:
    bool TapOnce() override {
        return Serve() || Turn() || Complete("stack", {"honey", "butter", "berries"}) || Bake() ||
               Tap("coffee", "empty") || Pour();
    }
    bool Serve();
    bool Turn();
    bool Bake();
    bool Pour();

    /// How many more are ordered than lie behind the glass.
    std::ptrdiff_t Lacking(const std::string& bake) const;
};
