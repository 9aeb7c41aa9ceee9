/*
 * Turns the sources of a restaurant into its enciphered data files. Each of the Pack functions
 * reads the whole restaurant and adds nothing if that fails; otherwise it runs the checks for its
 * own file and then adds it. The helpers before them reshape the kitchen into the records that are
 * written. Lessons are packed with orders dealt from the same LevelMaker numbers as the levels, so
 * that a guest's order in a lesson is one the level can hold.
 */
#include "packer/restaurants/RestaurantFiles.h"

#include <algorithm>
#include <set>

#include "packer/Pack.h"
#include "packer/restaurants/KitchenCheck.h"
#include "packer/restaurants/KitchenNames.h"
#include "packer/restaurants/LessonCheck.h"
#include "packer/restaurants/LevelCheck.h"
#include "packer/restaurants/OrderShapes.h"
#include "packer/restaurants/Places.h"
#include "packer/restaurants/Restaurant.h"
#include "packer/restaurants/UpgradeTable.h"
#include "packer/Source.h"
#include "packer/SourceObject.h"
#include "packer/tables/TableSource.h"
#include "packer/Texts.h"
#include "simulation/customers/CustomerItemData.h"
#include "simulation/level/OrderDeal.h"
#include "simulation/restaurant/GameplayConfigs.h"
#include "simulation/restaurant/MorvikUtilities.h"
#include "simulation/restaurant/TimerPackData.h"

namespace packer {

using engine::ToJson;

namespace {

// The record comes by value, so the stamp is set on a copy and the restaurant stays as it is.
// Records without a fileVersion, such as the plain list of decorations, are written without a
// stamp.
template <class Record>
void AddFile(const Restaurant& restaurant, const char* name, Record record, Pack& out) {
    if constexpr (requires { record.fileVersion; }) record.fileVersion = restaurant.version;
    AddEnciphered(MorvikUtilities::GetRestaurantFolderPath(restaurant.id, true, true) + name, ToJson(record), out);
}

ResourceFilesDataList Graphics(const Kitchen& kitchen) {
    ResourceFilesDataList list;
    for (const KitchenItem& item : kitchen.items) list.items.push_back(item.graphic);
    return list;
}

ItemsFile Items(const Kitchen& kitchen) {
    ItemsFile file;
    for (const KitchenItem& item : kitchen.items) file.items.push_back({item.Name(), ToJson(item.records.GetData())});
    return file;
}

TimerPackDataList Clocks(const Kitchen& kitchen) {
    constexpr Vec2 size{76, 76};
    TimerPackDataList clocks;
    for (const KitchenItem& item : kitchen.items) {
        if (!item.clock) continue;
        RectTransformData place = PlaceOfPicture({}, size);
        // The sign is turned and the result is in world units, whereas the size of the clock
        // remains in canvas units.
        place.localPosition = ToWorld(-*item.clock);
        // An item can stand in several positions, and each gets a clock at the same offset. With 3
        // positions the place is there 3 times.
        const std::size_t positions = item.records.restaurantItemData->rectTransformDatas.size();
        clocks.list.push_back({item.Name(), std::vector(positions, place)});
    }
    return clocks;
}

CustomerItemDataInRest Guests(const Kitchen& kitchen) {
    CustomerItemDataInRest guests;
    guests.validPositionCount = static_cast<int>(kitchen.seats.size());
    for (const std::string& name : kitchen.guests) {
        // The number of guests so far picks the seat, so they go round: with 3 seats the fourth
        // guest has 3 % 3 = 0 and gets the first seat again. Without seats the divisor is 1
        // instead of 0, and the guests are put at the origin.
        const std::size_t seat = guests.customerItemDataList_s.size() % std::max<std::size_t>(kitchen.seats.size(), 1);
        const Vec2 at = kitchen.seats.empty() ? Vec2() : kitchen.seats[seat];
        guests.customerItemDataList_s.push_back({name, PlaceOfSkeleton(at, kitchen.guestSize)});
    }
    return guests;
}

MenuDataStructure Menu(const Kitchen& kitchen) {
    MenuDataStructure menu;
    for (const MenuItem& item : kitchen.menu) {
        MenuDataItem& entry = menu.items.emplace_back(item.name);
        for (const Dish& dish : item.forms) entry.serveNames.push_back(dish.name);
    }
    // All combinations are listed, the smaller ones first. A menu of 2 items gives 2 with one
    // entry, 3 with two and 4 with three, 9 in all; the list grows fast with the menu.
    for (const OrderShape& shape : OrderShapes(kitchen.menu.size())) {
        StringArray& ids = menu.idsList.emplace_back();
        for (const std::size_t item : shape) ids.items.push_back(kitchen.menu[item].name);
    }
    return menu;
}

std::vector<ServeItemIngredients> Ingredients(const Kitchen& kitchen) {
    std::vector<ServeItemIngredients> all;
    for (const MenuItem& item : kitchen.menu)
        for (const Dish& dish : item.forms) {
            // There is one entry for each form of a dish, not for each menu item, as toppings and
            // ingredients differ between forms.
            ServeItemIngredients& entry = all.emplace_back(dish.name, dish.toppings);
            for (const std::string& line : dish.ingredients) entry.upgradeNames.push_back({line});
        }
    return all;
}

/// Several items may belong to one line. Who asks for the item of a line gets the first one, so its own comes first.
std::vector<NameConvention> Conventions(const Kitchen& kitchen) {
    std::vector<NameConvention> own, others;
    // If "bun2" and "bun" both belong to the line "bun", then "bun" is listed first although it
    // comes later in the kitchen. Within both groups the order of the kitchen is kept, and items
    // without a line are left out.
    for (const KitchenItem& item : kitchen.items)
        if (!item.line.empty()) (item.line == item.Name() ? own : others).push_back({item.Name(), item.line});
    own.insert(own.end(), others.begin(), others.end());
    return own;
}

GameplayConfig Configuration(const Kitchen& kitchen, const TutorialData& lessons) {
    GameplayConfig config;
    config.hasMenu = kitchen.hasMenu;
    config.menuDataStructure = Menu(kitchen);
    config.serveItemIngredients = Ingredients(kitchen);
    config.nameConventions = Conventions(kitchen);
    for (const TutorialStepsForLevel& lesson : lessons.steps)
        config.tutorialLevels.push_back({lesson.level, lesson.stage});
    config.unlockEffectNoTut = true;
    // Created even if nothing can burn, so that the optional list is there but empty.
    auto& endless = config.spineTimeScaleItems_Endless.emplace();
    for (const KitchenItem& item : kitchen.items) {
        const RestaurantItemData& data = *item.records.restaurantItemData;
        // The two lists are filled by different rules: the normal one takes what has a timesBy,
        // the endless one what can burn, even when its timesBy is empty.
        if (!item.timesBy.empty()) config.spineTimeScaleItems.push_back({item.Name(), item.timesBy, {}});
        if (item.CanBurn()) endless.push_back({item.Name(), item.timesBy, {}});
        // Both must hold: the item is there from the start and hangs directly under the object for
        // interaction items.
        if (data.createdWhenLoadScene && data.parentTransformName == MorvikUtilities::GO_NAME_INTERACTION_ITEMS)
            config.launchEffectItems.push_back(item.Name());
    }
    return config;
}

}  // namespace

// One reading serves all five files, so they agree on the names and the number of the items. The
// checks come first, but their results are not asked for before the files are added.
void PackKitchen(const Source& source, Pack& out) {
    const auto restaurant = Restaurant::Read(source);
    if (!restaurant) return;
    CheckKitchen(*restaurant, source);
    CheckKitchenNames(*restaurant, source);
    const Kitchen& kitchen = restaurant->kitchen;
    AddFile(*restaurant, MorvikUtilities::RESTAURANT_RESOURCE_FILES_DATAS_FILENAME, Graphics(kitchen), out);
    AddFile(*restaurant, "Items", Items(kitchen), out);
    AddFile(*restaurant, MorvikUtilities::GAMEPLAY_CONFIGS_FILENAME, Configuration(kitchen, restaurant->lessons), out);
    AddFile(*restaurant, MorvikUtilities::TIMER_FILENAME, Clocks(kitchen), out);
    AddFile(*restaurant, MorvikUtilities::CUSTOMERS_RESOURCE_FILES_DATAS_FILENAME, Guests(kitchen), out);
}

void PackLevels(const Source& source, Pack& out) {
    const auto restaurant = Restaurant::Read(source);
    if (!restaurant) return;
    CheckLevels(*restaurant, source);
    // The maker keeps references to these three, so the restaurant must live as long as it does.
    const LevelMaker maker(restaurant->numbers, restaurant->kitchen, restaurant->upgrades);
    AddFile(*restaurant, "DataFile", maker.MakeAll(), out);
    AddFile(*restaurant, "DataFileEndless", maker.MakeEndless(), out);
}

void PackUpgrades(const Source& source, Pack& out) {
    const auto restaurant = Restaurant::Read(source);
    if (!restaurant) return;
    CheckUpgrades(*restaurant, source);
    AddFile(*restaurant, "upgrade_config", MakeUpgradeTable(*restaurant), out);
}

static void CheckDecorations(const std::vector<DecorateData>& rows, const Source& source) {
    const Texts texts(source.Json("texts/en.json"));
    std::vector<std::string_view> pictures;
    // The pictures are views of the names in this atlas, which is why it is kept in a variable
    // until the last row is checked.
    const engine::JsonValue atlas = source.Json("pictures/decorations.json");
    for (const auto& [name, sprite] : atlas["sprites"].Members()) pictures.push_back(name);
    std::set<int> ids;
    for (const DecorateData& row : rows) {
        const Place place = source.At(row.name);
        // The first row with an id passes; the fault is reported at each later one that repeats
        // it.
        if (!ids.insert(row.id).second) place.Fault("the id " + std::to_string(row.id) + " is there twice");
        texts.Expect(row.name, place);
        place.ExpectOneOf(pictures, row.image, "picture of a decoration called");
    }
}

void PackDecorations(const Source& source, Pack& out) {
    // Rows are read and checked before the restaurant, so their faults are reported even if the
    // restaurant can't be read.
    const auto rows = engine::FromJson<std::vector<DecorateData>>(source.Json(), engine::Strict);
    CheckDecorations(rows, source);
    if (const auto restaurant = Restaurant::Read(source)) AddFile(*restaurant, "decorate_config", rows, out);
}

/// The orders of a play, of which these come first. None when nobody there orders just that.
static std::vector<OrderItems> OrdersWith(const std::vector<OrderItems>& first, const Restaurant& restaurant,
                                          Play play) {
    const LevelMaker maker(restaurant.numbers, restaurant.kitchen, restaurant.upgrades);
    const MenuDataRow row = maker.Make(play).menu;
    // Chance may deal the wanted items in one attempt and not in the next, so 99 fixed seeds are
    // tried in turn. The first that fits is taken, which makes the result repeatable for the same
    // sources.
    for (std::uint64_t seed = 1; seed < 100; ++seed) {
        RandomSource random(seed);
        std::vector<OrderItems> orders;
        for (Order& order : DealOrders(Menu(restaurant.kitchen), row, {}, random))
            orders.emplace_back(std::move(order));
        // Everything before next is already in the wanted order. If A, B, C are dealt and C, A are
        // wanted, the first swap gives C, B, A and the second C, A, B. The search starts at next,
        // so an item that is wanted twice needs two orders.
        auto next = orders.begin();
        for (const OrderItems& wanted : first) {
            const auto found = std::ranges::find(next, orders.end(), wanted.item, &OrderItems::item);
            if (found == orders.end()) break;
            std::swap(*next++, *found);
        }
        // A missing item ends the loop early and leaves next short of this count, so the next seed
        // is tried.
        if (next - orders.begin() == std::ssize(first)) return orders;
    }
    return {};
}

void PackLessons(const Source& source, Pack& out) {
    auto restaurant = Restaurant::Read(source);
    if (!restaurant) return;
    // The lessons are checked with the orders as the source has them, before these are filled up
    // below.
    CheckLessons(restaurant->lessons, &*restaurant, source);
    for (TutorialStepsForLevel& lesson : restaurant->lessons.steps)
        for (TutorialStep& step : lesson.steps) {
            if (step.overrideOrders.empty()) continue;
            // Play takes the stage first, then the level.
            const Play play{lesson.stage, lesson.level};
            // The few orders of the source are replaced by all orders of the play, beginning with
            // the wanted ones.
            step.overrideOrders = OrdersWith(step.overrideOrders, *restaurant, play);
            // At least one order was wanted here, so an empty list can only mean that no seed
            // fitted.
            if (step.overrideOrders.empty()) source.Fault(play.Name(), "overrideOrders: nobody there orders just that");
        }
    AddFile(*restaurant, "Tutorials", restaurant->lessons, out);
}

}  // namespace packer
