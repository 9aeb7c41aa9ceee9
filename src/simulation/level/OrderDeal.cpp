/*
 * Builds the lists of dishes that customers ask for. DealOrders lays out a shuffled pool for each
 * menu item that the row counts, then fills the order shapes from these pools, and throws when the
 * row asks for more than menu or pools can give. Its shuffles all use the passed random source, so
 * the same source state deals the same orders. DealEndlessOrders needs no row: it deals from one
 * pool of the whole menu and starts that over when it runs out.
 */
#include "simulation/level/OrderDeal.h"

#include <algorithm>
#include <map>

#include "framework/core/ExceptionMan.h"

using namespace GlobalKorvanes;

std::string MenuDataRow::ToString() const {
    std::string text;
    const auto add = [&text](const std::vector<int>& numbers) {
        for (const int number : numbers) text += ", " + std::to_string(number);
    };
    for (const IntArray& item : itemsDatas) {
        add(item.items);
        text += " | ";
    }
    text += " => ";
    add(idsListDatas);
    return text;
}

static std::map<std::string, Order> ShuffledDishes(const MenuDataStructure& menu, const MenuDataRow& row,
                                                   RandomSource& random) {
    std::map<std::string, Order> dishes;
    for (std::size_t i = 0; i < row.itemsDatas.size(); ++i) {
        const std::vector<int>& counts = row.itemsDatas[i].items;
        if (i >= menu.items.size() || counts.size() > menu.items[i].serveNames.size())
            throw ExceptionMan::GetException({"GenerateOrders fail", static_cast<int>(i), row.ToString()});
        // The entry is made even if all counts are 0. DealOrders then meets an empty pool and
        // throws, whereas an item past the end of the row has no pool and goes to OnlyDish.
        Order& pool = dishes[menu.items[i].id];
        // Counts of 2 and 1 for the names A and B put A, A, B into the pool. A negative count is
        // taken as 0, since it would become huge as std::size_t.
        for (std::size_t dish = 0; dish < counts.size(); ++dish)
            pool.insert(pool.end(), static_cast<std::size_t>(std::max(counts[dish], 0)),
                        menu.items[i].serveNames[dish]);
        random.Shuffle(pool);
    }
    return dishes;
}

// Without counts in the row nothing says which dish to take, so anything but exactly one serve
// name is an error.
static const std::string& OnlyDish(const MenuDataStructure& menu, const std::string& id, const std::string& file) {
    const auto item = std::ranges::find(menu.items, id, &MenuDataItem::id);
    if (item == menu.items.end() || item->serveNames.size() != 1)
        throw ExceptionMan::GetException_File(file, {"GetDefaultName, not found id", id});
    return item->serveNames[0];
}

std::vector<Order> DealOrders(const MenuDataStructure& menu, const MenuDataRow& row, const OrderDealFiles& files,
                              RandomSource& random) {
    auto dishes = ShuffledDishes(menu, row, random);
    std::vector<Order> orders;
    for (std::size_t shape = 0; shape < row.idsListDatas.size(); ++shape) {
        if (shape >= menu.idsList.size()) throw ExceptionMan::GetException({"GenerateOrders fail", row.ToString()});
        for (int n = 0; n < row.idsListDatas[shape]; ++n) {
            Order& order = orders.emplace_back();
            for (const std::string& id : menu.idsList[shape].items) {
                const auto pool = dishes.find(id);
                if (pool == dishes.end()) {
                    order.push_back(OnlyDish(menu, id, files.configuration));
                    continue;
                }
                if (pool->second.empty())
                    throw ExceptionMan::GetException_File(
                        files.levels, {"GenerateOrders, error at key: ", id,
                                       "idsListDatas index: ", static_cast<int>(shape), "index of this id: ", n});
                // The pool is already shuffled, so its last dish is a random one, and taking it
                // off keeps to the row's counts. Dishes left over at the end raise no error.
                order.push_back(std::move(pool->second.back()));
                pool->second.pop_back();
            }
            random.Shuffle(order);
        }
    }
    random.Shuffle(orders);
    return orders;
}

std::vector<Order> DealEndlessOrders(const MenuDataStructure& menu, int dishes) {
    std::size_t all = 0;
    for (const MenuDataItem& item : menu.items) all += item.serveNames.size();
    // Past this check the menu has items and the pool will have dishes, which the division below
    // and the dealing loop rely on.
    if (all == 0) throw ExceptionMan::GetException({"GenerateOrders fail", "the menu is empty"});
    const std::size_t average = (all + menu.items.size() - 1) / menu.items.size();

    Order pool;
    for (const MenuDataItem& item : menu.items) {
        const std::size_t names = item.serveNames.size();
        for (std::size_t i = 0; names > 0 && i < std::max(names, average); ++i)
            pool.push_back(item.serveNames[i % names]);
    }
    Random::Shuffle(pool);

    std::vector<Order> orders;
    std::size_t next = 0;
    // The last order isn't cut short: with 1 dish left to deal, an order of 2 goes one over.
    for (int size; dishes > 0; dishes -= size) {
        size = Random::Range(1, 3);
        Order& order = orders.emplace_back();
        for (int i = 0; i < size; ++i) {
            // A used-up pool is shuffled again, possibly in the middle of an order. Until then no
            // entry of it is dealt twice.
            if (next == pool.size()) {
                Random::Shuffle(pool);
                next = 0;
            }
            order.push_back(pool[next++]);
        }
    }
    return orders;
}
