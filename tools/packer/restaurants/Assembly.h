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
    struct Layer {
        std::string picture;
        Piece place;
        bool isSecond = false;
    };

    std::string from, then, close;
    std::vector<std::string> orThen;  ///< what can come second instead, when it melts
    int most = 1;                     ///< how many of those can be in it, all different
    float rise = 0;                   ///< each of them lifts the next one, and what is on top, by so much
    std::vector<std::string> any;
    std::map<std::string, Piece> pieces;  ///< where each picture lies
    /// From the second ingredient on it melts, and each further one cools it again. It is a skeleton then, whose
    /// animations `AddMeltingStates` makes.
    bool melts = false;

    void Fields(engine::FieldList& f);

    /// The first one may be no dish yet.
    std::vector<State> States() const;
    bool IsDish(const State& state) const { return then.empty() || state.name != from; }
    int Toppings(const State& state) const {
        return static_cast<int>(state.ingredients.size()) - (then.empty() ? 1 : 2);
    }
    /// From behind to the front.
    std::vector<Layer> Layers(const State& state) const;
    /// Whoever orders it can have it in each of its states.
    void Serve(KitchenItem& item) const;
    /// Two taps throw it away, which is a pity unless it has melted.
    void ThrowAway(KitchenItem& item) const;
    /// Each state shows its ingredients, and what closes it.
    void Draw(KitchenItem& item) const;
    /// Taps on the first ingredient make the item appear, taps on others put them onto it. How the one comes to it that
    /// makes it a dish is the kitchen's own affair, unless there is a choice.
    void Connect(Kitchen& kitchen, const std::string& item) const;

private:
    std::vector<std::string> Seconds() const;
    void Collect(KitchenItem& item) const;
    void Melt(KitchenItem& item) const;
};

}  // namespace packer
