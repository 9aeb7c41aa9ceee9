#include "packer/restaurants/LevelMaker.h"

#include <algorithm>
#include <cmath>
#include <numeric>

#include "engine/base/Records.h"
#include "packer/restaurants/Kitchen.h"
#include "packer/restaurants/OrderShapes.h"
#include "simulation/level/GoalTypes.h"

namespace packer {

static int Round(float value) { return static_cast<int>(std::lround(value)); }

void EndlessNumbers::Fields(engine::FieldList& f) {
    f("rows", rows)("arrivals", arrivals)("patience", patience)("burning", burning)("goal", goal);
}

void LevelNumbers::Fields(engine::FieldList& f) {
    f("levels", levels)("stages", stages)("harder", harder)("customers", customers)("dishes", dishes);
    f("toppings", toppings)("tapSeconds", tapSeconds)("slack", slack)("goalShare", goalShare)("goals", goals);
    f("except", except)("endless", endless);
}

/// What a play deals.
struct LevelMaker::Orders {
    int customers = 0, dishes = 0, coins = 0;
    MenuDataRow menu;
    int Holds(int code) const;
};

float LevelMaker::Hardness(Play play) const {
    return static_cast<float>(play.level - 1) / static_cast<float>(std::max(numbers.levels - 1, 1)) +
           0.45f * static_cast<float>(play.stage - 1) + numbers.harder;
}

bool LevelMaker::IsOpen(const std::string& line, Play play) const {
    const UpgradeLine* found = upgrades.Find(line);
    return !found || found->opens <= play.level;
}

bool LevelMaker::IsOpen(const Dish& dish, Play play) const {
    return std::ranges::all_of(dish.ingredients, [&](const std::string& line) { return IsOpen(line, play); });
}

/// The part of a whole that falls to the n-th of so many, such that all get their share as evenly as can be.
static int ShareOf(int whole, int n, int all) { return whole * (n + 1) / all - whole * n / all; }

/// How many of each form, with as many toppings as belong to the play. The newest come first.
std::vector<int> LevelMaker::DealForms(std::size_t item, int count, Play play) const {
    const std::vector<Dish>& forms = kitchen.menu[item].forms;
    std::vector<std::vector<std::size_t>> byToppings;
    for (std::size_t i = forms.size(); i-- > 0;) {
        if (!IsOpen(forms[i], play)) continue;
        const auto toppings = static_cast<std::size_t>(forms[i].toppings);
        byToppings.resize(std::max(byToppings.size(), toppings + 1));
        byToppings[toppings].push_back(i);
    }
    std::vector<int> dealt(forms.size());
    // Who comes here for the first time learns the plain dish.
    const float each = play == Play{1, 1} ? 0 : numbers.toppings[0] + numbers.toppings[1] * Hardness(play);
    const int toppings = Round(static_cast<float>(count) * each);
    std::vector<std::size_t> next(byToppings.size());
    for (int i = 0; i < count; ++i) {
        // Where all would be alike, some have one more and some one less.
        constexpr int waves[]{0, 1, 0, -1};
        const int wave = toppings < count ? 0 : waves[i % 4], most = static_cast<int>(byToppings.size()) - 1;
        const int wanted = std::clamp(std::min(ShareOf(toppings, i, count), most) + wave, 0, most);
        const auto has = static_cast<std::size_t>(wanted);
        ++dealt[byToppings[has][next[has]++ % byToppings[has].size()]];
    }
    return dealt;
}

/// How many dishes of each entry of the menu: more than half are the main one, the others share the rest.
std::vector<int> LevelMaker::DealItems(int dishes, Play play) const {
    constexpr float mainShare = 0.6f;
    std::vector<std::size_t> open;  // the newest first, and at last the main one
    for (std::size_t i = kitchen.menu.size(); i-- > 0;) {
        const MenuItem& item = kitchen.menu[i];
        if (IsOpen(item.cookedBy, play) &&
            std::ranges::any_of(item.forms, [&](const Dish& form) { return IsOpen(form, play); }))
            open.push_back(i);
    }
    std::vector<int> dealt(kitchen.menu.size());
    const int others = static_cast<int>(open.size()) - 1;
    const int main = others > 0 ? Round(mainShare * static_cast<float>(dishes)) : dishes;
    dealt[open.back()] = main;
    for (int i = 0; i < others; ++i) dealt[open[static_cast<std::size_t>(i)]] = ShareOf(dishes - main, i, others);
    return dealt;
}

/// How many orders have each shape. The next dish is always the one of which most is left to give.
static std::vector<int> DealShapes(const std::vector<int>& items, int dishes, int customers) {
    const std::vector<OrderShape> shapes = OrderShapes(items.size());
    std::vector<int> dealt(shapes.size()), left = items;
    const auto share = [&](std::size_t item) {
        return items[item] ? static_cast<float>(left[item]) / static_cast<float>(items[item]) : 0;
    };
    for (int customer = 0; customer < customers; ++customer) {
        OrderShape order;
        for (int i = ShareOf(dishes, customer, customers); i > 0; --i) {
            std::size_t most = 0;
            for (std::size_t item = 1; item < items.size(); ++item)
                if (share(item) > share(most)) most = item;
            --left[most];
            order.push_back(most);
        }
        std::ranges::sort(order);
        ++dealt[static_cast<std::size_t>(std::ranges::find(shapes, order) - shapes.begin())];
    }
    return dealt;
}

/// Of one dish, with the upgrades that the player has by then.
int LevelMaker::PriceOf(const Dish& dish, Play play) const {
    int price = 0;
    for (const std::string& line : dish.ingredients)
        if (const UpgradeLine* found = upgrades.Find(line))
            price += UpgradeLine::At(found->coins, upgrades.RankAt(line, play));
    return price;
}

LevelMaker::Orders LevelMaker::Deal(Play play) const {
    const auto& [first, perLevel, perStage] = numbers.customers;
    Orders orders;
    orders.customers =
        Round(first + perLevel * static_cast<float>(play.level) + perStage * static_cast<float>(play.stage - 1));
    const auto [dishes, perHardness, atMost] = numbers.dishes;
    const float each =
        play == Play{1, 1} ? 1 : std::clamp(std::min(dishes + perHardness * Hardness(play), atMost), 1.0f, 3.0f);
    orders.dishes = Round(static_cast<float>(orders.customers) * each);

    const std::vector<int> items = DealItems(orders.dishes, play);
    for (std::size_t item = 0; item < items.size(); ++item) {
        const std::vector<int> forms = DealForms(item, items[item], play);
        for (std::size_t form = 0; form < forms.size(); ++form)
            orders.coins += forms[form] * PriceOf(kitchen.menu[item].forms[form], play);
        orders.menu.itemsDatas.push_back({forms});
    }
    orders.menu.idsListDatas = DealShapes(items, orders.dishes, orders.customers);
    return orders;
}

/// For one order: what the slowest of the player and the machines needs.
float LevelMaker::SecondsOfWork(const Orders& orders, Play play) const {
    float taps = 0, slowest = 0;
    for (std::size_t item = 0; item < kitchen.menu.size(); ++item) {
        const MenuItem& menu = kitchen.menu[item];
        int count = 0;
        for (std::size_t form = 0; form < menu.forms.size(); ++form) {
            const int dealt = orders.menu.itemsDatas[item].items[form];
            count += dealt;
            taps += static_cast<float>(dealt) * (menu.taps + static_cast<float>(menu.forms[form].toppings));
        }
        if (const UpgradeLine* machine = upgrades.Find(menu.cookedBy)) {
            const int rank = upgrades.RankAt(menu.cookedBy, play);
            const int seconds = count * menu.rounds * UpgradeLine::At(machine->cook, rank);
            slowest = std::max(
                slowest, static_cast<float>(seconds) / static_cast<float>(UpgradeLine::At(machine->slots, rank, 1)));
        }
    }
    return std::max(taps * numbers.tapSeconds, slowest) / static_cast<float>(orders.customers);
}

LevelMaker::Slowest LevelMaker::SlowestDish(Play play) const {
    const Orders orders = Deal(play);
    Slowest slowest;
    for (std::size_t i = 0; i < kitchen.menu.size(); ++i) {
        const MenuItem& item = kitchen.menu[i];
        if (std::ranges::max(orders.menu.itemsDatas[i].items) == 0) continue;
        const UpgradeLine* machine = upgrades.Find(item.cookedBy);
        const int cooking = machine ? UpgradeLine::At(machine->cook, upgrades.RankAt(item.cookedBy, play)) : 0;
        const float seconds = item.taps * numbers.tapSeconds + static_cast<float>(item.rounds * cooking);
        if (seconds > slowest.seconds) slowest = {item.name, seconds};
    }
    return slowest;
}

int LevelMaker::Coins(Play play) const { return Deal(play).coins; }

int LevelMaker::Orders::Holds(int code) const {
    if (GameUtils::IsLevelCoin(code)) return coins;
    return GameUtils::IsLevelDish(code) ? dishes : customers;
}

int LevelMaker::Holds(Play play, int code) const { return Deal(play).Holds(code); }

/// Coins come in fives.
static int PartOf(int whole, float share, float atMost, int step) {
    const float steps = static_cast<float>(whole) / static_cast<float>(step);
    return std::max(std::min(Round(steps * share), static_cast<int>(steps * atMost)), 1) * step;
}

/// How goals differ, so that one is about as hard to reach as another.
struct GoalMeasure {
    float share;     ///< that much more of what the orders hold
    float patience;  ///< so many times as long do guests wait
};
static GoalMeasure MeasureOf(int code) {
    // Tips come on top of the prices. Who waited too long is served, but not happy.
    GoalMeasure goal = GameUtils::IsLevelCoin(code)   ? GoalMeasure{0.06f, 1}
                       : GameUtils::IsLevelDish(code) ? GoalMeasure{0, 1}
                       : GameUtils::IsLevelLike(code) ? GoalMeasure{-0.28f, 1.8f}
                                                      : GoalMeasure{-0.05f, 1.4f};
    if (GameUtils::IsLevelNoCustomerLeave(code)) goal.patience = 1.8f;
    if (GameUtils::IsLevelTimer(code)) goal.share -= 0.05f;
    return goal;
}

DataRow LevelMaker::Make(Play play) const {
    const float d = Hardness(play);
    const Orders orders = Deal(play);
    const float seconds =
        SecondsOfWork(orders, play) * std::max(numbers.slack[0] - numbers.slack[1] * d, numbers.slack[2]);
    const int inBlock = (play.level - 1) % 5;  // blocks end at a gate
    const int code =
        numbers.goals.at(static_cast<std::size_t>(play.stage - 1)).at(static_cast<std::size_t>(play.level - 1));

    GameplayDataRow row;
    row.isFinish = code;
    row.hardLevel = inBlock == 4 && (play.stage == 3 || play.level >= 10);
    const GoalMeasure goal = MeasureOf(code);
    const float share = std::min(numbers.goalShare[0] + numbers.goalShare[1] * d, numbers.goalShare[2]) + goal.share;
    row.winScore = PartOf(orders.Holds(code), share, 0.95f, GameUtils::IsLevelCoin(code) ? 5 : 1);
    // A second more than the player needs, on average
    row.timeInitMin = std::max(static_cast<int>(seconds), 1);
    row.timeInitMax = std::max(Round(2 * (seconds + 1)) - row.timeInitMin, row.timeInitMin);
    // Long enough for all customers, however slowly they come, and for a player who falls behind a little
    const float coming = static_cast<float>(orders.customers) * (seconds + 2);
    row.timeLevel = std::max(Round((1.14f * coming + 2 * seconds) / 5) * 5, 45);
    row.timeCusWait = Round(std::max(4 * seconds, 40 - 10 * d) * goal.patience);
    row.timeBar = 100;
    // Three of five keys come with the first stage, the last of them at the gate, which they open.
    const bool isEarly = inBlock == 1 || inBlock == 2 || inBlock == 4;
    row.isKey = play.stage == (isEarly ? 1 : 2);
    row.convertCoinRatio = Round(static_cast<float>(orders.coins) /
                                 static_cast<float>(GameUtils::IsLevelDish(code) ? orders.dishes : orders.customers));

    const auto other = numbers.except.find(play.Name());
    if (other != numbers.except.end()) engine::FromJson(other->second, row, engine::Strict);
    return {orders.menu, row};
}

DataFile LevelMaker::MakeAll() const {
    DataFile file;
    for (int level = 1; level <= numbers.levels; ++level) {
        LevelData& stages = file.levels.emplace_back();
        for (int stage = 1; stage <= numbers.stages; ++stage) stages.classes.push_back(Make({stage, level}));
    }
    return file;
}

DataFileEndless LevelMaker::MakeEndless() const {
    const EndlessNumbers& endless = numbers.endless;
    DataFileEndless file;
    for (int row = 1; row <= endless.rows; ++row) {
        const float way = static_cast<float>(row - 1) / static_cast<float>(std::max(endless.rows - 1, 1));
        const auto between = [way](const std::array<float, 2>& ends) {
            return Round(std::lerp(ends[0], ends[1], way));
        };
        const auto n = static_cast<float>(row);
        file.rows.push_back({{.Level = row,
                              .TimeInitCus = between(endless.arrivals),
                              .TimeBar = between(endless.patience),
                              .TimeBurn = between(endless.burning),
                              .Goal = Round(endless.goal[0] * n + endless.goal[1] * n * n)}});
    }
    return file;
}

int LevelMaker::Earned(const GameplayDataRow& row) {
    return GameUtils::IsLevelCoin(row.isFinish) ? row.winScore : row.winScore * row.convertCoinRatio;
}

}  // namespace packer
