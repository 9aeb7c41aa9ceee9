#pragma once

#include <array>
#include <map>
#include <string>
#include <vector>

#include "engine/base/Json.h"
#include "packer/restaurants/Upgrades.h"
#include "simulation/level/DataFiles.h"

namespace packer {

struct Dish;
struct Kitchen;

/// From the first to the last step of the endless run
struct EndlessNumbers {
    int rows = 0;
    std::array<float, 2> arrivals{}, patience{}, burning{};  ///< seconds
    std::array<float, 2> goal{};                             ///< coins in all: a row + b row²
    void Fields(engine::FieldList& f);
};

/// What a designer edits instead of the levels. Most values grow with d, which counts how hard a play is: 0 at the
/// first level, 1 at the last one, and 0.45 more for each stage.
struct LevelNumbers {
    int levels = 0, stages = 0;
    float harder = 0;                                 ///< is added to d
    std::array<float, 3> customers{};                 ///< at first, more for each level, more for each stage
    std::array<float, 3> dishes{};                    ///< in an order: at first, more for d, at most
    std::array<float, 2> toppings{};                  ///< on the main dish: at first, more for d
    float tapSeconds = 0;                             ///< that a good player needs
    std::array<float, 3> slack{};                     ///< times as long may it take: at first, less for d, at least
    std::array<float, 3> goalShare{};                 ///< of what the orders hold: at first, more for d, at most
    std::vector<std::vector<int>> goals;              ///< their codes, by stage and level
    std::map<std::string, engine::JsonValue> except;  ///< "level 1, stage 1": what is otherwise there
    EndlessNumbers endless;

    /// The play that comes after it; its stage is one too many when that was the last.
    Play After(Play play) const {
        return play.level < levels ? Play{play.stage, play.level + 1} : Play{play.stage + 1, 1};
    }
    void Fields(engine::FieldList& f);
};

/// Works the levels of a restaurant out.
class LevelMaker {
public:
    LevelMaker(const LevelNumbers& theNumbers, const Kitchen& theKitchen, const Upgrades& theUpgrades)
        : numbers(theNumbers), kitchen(theKitchen), upgrades(theUpgrades) {}

    DataRow Make(Play play) const;
    DataFile MakeAll() const;
    DataFileEndless MakeEndless() const;
    /// The coins of a player who only just reaches the goal.
    static int Earned(const GameplayDataRow& row);
    /// Of all that is ordered, what takes longest from the first tap to the guest. Toppings don't count.
    struct Slowest {
        std::string dish;
        float seconds = 0;
    };
    Slowest SlowestDish(Play play) const;
    /// The price of all dishes.
    int Coins(Play play) const;
    /// What a goal of that code counts, in all orders: coins, dishes or customers.
    int Holds(Play play, int code) const;

private:
    struct Orders;
    float Hardness(Play play) const;
    Orders Deal(Play play) const;
    std::vector<int> DealItems(int dishes, Play play) const;
    std::vector<int> DealForms(std::size_t item, int count, Play play) const;
    int PriceOf(const Dish& dish, Play play) const;
    bool IsOpen(const std::string& line, Play play) const;
    bool IsOpen(const Dish& dish, Play play) const;
    float SecondsOfWork(const Orders& orders, Play play) const;

    const LevelNumbers& numbers;
    const Kitchen& kitchen;
    const Upgrades& upgrades;
};

}  // namespace packer
