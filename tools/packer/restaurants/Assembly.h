#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/base/Geometry.h"

namespace engine {
class FieldList;
}

namespace packer {

struct Kitchen;
struct KitchenItem;

/// Food that taps build up: it begins with one ingredient, becomes a dish with the next one, if there is one, and may
/// get others on top, each once. A last piece closes every dish. Its states are called after what is in them,
/// "bun+beef+cheese".
struct Assembly {
    struct Piece {
        Vec2 at, size;  ///< on the item
        void Fields(engine::FieldList& f);
    };
    struct State {
        std::string name;
        std::vector<std::string> ingredients;
    };

    std::string from, then, close;
    std::vector<std::string> any;
    std::map<std::string, Piece> pieces;  ///< where each picture lies

    void Fields(engine::FieldList& f);

    /// The first one may be no dish yet.
    std::vector<State> States() const;
    bool IsDish(const State& state) const { return then.empty() || state.name != from; }
    int Toppings(const State& state) const {
        return static_cast<int>(state.ingredients.size()) - (then.empty() ? 1 : 2);
    }
    /// Whoever orders it can have it in each of its states.
    void Serve(KitchenItem& item) const;
    /// Each state shows its ingredients, and what closes it.
    void Draw(KitchenItem& item) const;
    /// Taps on the first ingredient make the item appear, taps on others put them onto it. How the one comes to it that
    /// makes it a dish is the kitchen's own affair.
    void Connect(Kitchen& kitchen, const std::string& item) const;
};

}  // namespace packer
