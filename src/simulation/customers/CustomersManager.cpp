/*
 * Runs the traffic of customers through a level. Loading and setup give a restaurant its customers
 * and seats, OnSetupLevel fills the list of orders, and FireAll queues the first arrivals. Each
 * arrival runs Fire, which joins a hidden customer, the next order and a free seat; GoOff sends
 * the customer away and queues a successor. When somebody has gone, OnGoOffDone checks whether the
 * level has run dry. The numbers nextOrderIndex and arriving carry the state between these steps.
 */
#include "simulation/customers/CustomersManager.h"

#include <algorithm>

#include "devtools/cheats/CheatManager.h"
#include "devtools/debug/DebugGo.h"
#include "devtools/debug/Hero.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "framework/core/ExceptionMan.h"
#include "level_ui/hud/UIManager.h"
#include "simulation/level/GameplayDataManager.h"
#include "simulation/level/GameplayManager.h"
#include "simulation/level/TutorialSwitches.h"
#include "simulation/restaurant/ConfigsManager.h"
#include "simulation/restaurant/GameplayBundle.h"
#include "simulation/restaurant/MorvikUtilities.h"

ENGINE_COMPONENT(CustomersManager);

using namespace GlobalKorvanes;
using Gameplay::ConfigsManager;
using Gameplay::GameplayDataManager;

// The restaurant

static CustomerItemDataInRest ReadListCustomerItemData(int restaurant) {
    const GameplayFile file = GameplayFile::OfRestaurant(
        restaurant, MorvikUtilities::CUSTOMERS_RESOURCE_FILES_DATAS_FILENAME,
        {"ReadListCustomerItemData - File not exist: ", "ReadListCustomerItemData - File not exist (res): "});
    auto read = file.Read<CustomerItemDataInRest>();
    if (read.customerItemDataList_s.empty()) file.Refuse(file.Text(), "there are no customers");
    // SetupCustomers uses the place without checking it, and the name becomes part of a path, so
    // both are checked here.
    for (const CustomerItemData& each : read.customerItemDataList_s)
        if (each.name.empty() || !MorvikUtilities::IsPlainName(each.name) || !each.transform)
            file.Refuse(file.Text(), "the customer \"" + each.name + "\" has no valid name or no place");
    return read;
}

void CustomersManager::LoadCustomers(int restaurant) {
    roster = ReadListCustomerItemData(restaurant);
    for (const CustomerItemData& each : roster.customerItemDataList_s) {
        // Customers stay in the list when a restaurant goes, so one who also visits the next is
        // used again and not made twice.
        if (std::ranges::count(customers, each.name, &Customer::Name)) continue;
        const std::string path = GameplayBundle::PathOfCustomer(each.name);
        const auto character = GameplayBundle::Load<Template>(path, each.name, "Load cus failed: " + each.name);
        customers.push_back(Customer::Make(*character, each.name, &Owner()));
    }
}

void CustomersManager::SetupCustomers(const Ref<SceneObject>& customersFatherTransform_s) {
    currentFather = customersFatherTransform_s;
    seats.clear();
    // CustomerMoveTime is the time for 1000 units. With a value of 2, a seat at x = -300 is 1000
    // units from HIDE_POSITION_X and takes 2 seconds.
    const float secondsPerUnit = ConfigsManager::Instance().CustomerMoveTime() / 1000;
    for (const CustomerItemData& each : roster.customerItemDataList_s) {
        Get(each.name).MoveInto(currentFather, *each.transform);
        // All customers move in, but seats come from the first entries of the list alone: with 8
        // customers and 4 valid positions, the places of the last 4 are no seats.
        if (std::ssize(seats) >= roster.validPositionCount) continue;
        const float x = each.transform->localPosition.x, way = std::abs(std::abs(x) - Customer::HIDE_POSITION_X);
        seats.push_back({x, CheatManager::GetValue(CHEAT_TAG::QUICKSILVER, way * secondsPerUnit)});
    }
}

void CustomersManager::Dispose() {
    for (const Ref<Customer>& each : customers) each->Owner().SetParent(&Owner());
    roster = {};
    seats.clear();
}

Customer& CustomersManager::Get(const std::string& name) const {
    const auto found = std::ranges::find(customers, name, &Customer::Name);
    if (found == customers.end()) throw ExceptionMan::GetException({"missing cus: " + name});
    return **found;
}

// The road of a level

/// They may want the same dish from everybody, or to know what is to come.
static void ServeDevelopers(std::vector<Order>& orders) {
    const std::string wanted = Hero::OverrideOrder();
    // The number of dishes in each order stays the same; just their names are replaced.
    if (!wanted.empty())
        for (Order& order : orders) std::ranges::fill(order, wanted);
    if (!DebugGo::Logs(&DebugGo::logOrders)) return;
    std::string list;
    for (const Order& order : orders) {
        for (const std::string& dish : order) list += dish + " ";
        list += "\n";
    }
    Log::Info(list + "Number bubbles: " + std::to_string(orders.size()));
}

void CustomersManager::OnSetupLevel() {
    // Orders of a tutorial take precedence over generated ones. The cheat and the developers'
    // wishes are applied afterwards and so reach both kinds.
    orders = tutorialSwitches->OverrideOrders;
    if (orders.empty()) orders = GameplayDataManager::Instance().GenerateOrders();
    if (CheatManager::IsActive(CHEAT_TAG::HALF_CUSTOMERS))
        orders.erase(orders.begin(), orders.begin() + std::ssize(orders) / 2);
    ServeDevelopers(orders);
    nextOrderIndex = 0;
    ResetFireCallInterval();
}

void CustomersManager::ResetFireCallInterval() {
    const GameplayDataManager& levels = GameplayDataManager::Instance();
    // The tutorial's haste goes before everything else, then the fixed time of an endless level.
    // Other levels draw a time between their two limits, anew with each call.
    if (tutorialSwitches->FastCustomersGoTime)
        arrivals.SetInterval(0.01f);
    else if (levelState->IsEndless)
        arrivals.SetInterval(static_cast<float>(levels.CurrentGameplayDataRowEndless->TimeInitCus));
    else
        arrivals.SetInterval(static_cast<float>(
            Random::Range(levels.CurrentGameplayDataRow->timeInitMin, levels.CurrentGameplayDataRow->timeInitMax)));
}

void CustomersManager::FireAll(bool isNeedMoreCus) {
    std::size_t from = 0, to = seats.size();
    if (isNeedMoreCus) {
        // Customers who come in addition get orders picked at random from the whole list,
        // including those given out before.
        Random::Shuffle(orders);
        const auto more = static_cast<std::size_t>(ConfigsManager::Instance().Main.OfferCusWhenRushHour);
        to = orders.size();
        // With 20 orders and 3 more customers, the orders 17 to 19 are given out again. The
        // minimum keeps the unsigned subtraction from wrapping when there are fewer orders than
        // customers wanted.
        from = nextOrderIndex = to - std::min(to, more);
    }
    if (tutorialSwitches->StartWithOneCustomerNumber >= 0)
        to = std::min(to, static_cast<std::size_t>(tutorialSwitches->StartWithOneCustomerNumber));
    arrivals.Reset();
    for (std::size_t i = from; i < to; ++i) {
        // Every call of arrivals is counted beforehand, and Fire takes one off again, even when
        // nobody can come.
        ++arriving;
        arrivals.Call();
    }
}

void CustomersManager::GainOrdersInEndless() {
    std::vector<Order> more = GameplayDataManager::Instance().GenerateOrders_Endless();
    ServeDevelopers(more);
    // Added at the end, so nextOrderIndex still points to the same order.
    orders.insert(orders.end(), more.begin(), more.end());
}

void CustomersManager::OnShutdown() {
    Tweens::Cancel(&arrivals);
    // The cancelled calls don't get to Fire, which would have counted them down, so the number is
    // set back by hand.
    arriving = 0;
    for (const Ref<Customer>& each : customers) each->Vanish();
    orders.clear();
    nextOrderIndex = 0;
}

// Coming and going

int CustomersManager::ActiveCount() const {
    return static_cast<int>(std::ranges::count_if(customers, &Customer::IsHere));
}

// Searches the children of the current restaurant, not the list of all customers ever loaded.
// Whoever walks is moved to the back, so the last hidden child is the one whose last walk began
// longest ago.
Ref<Customer> CustomersManager::InactiveCus() const {
    for (int i = currentFather->ChildCount(); i-- > 0;)
        if (const auto child = currentFather->Child(i); !child->IsActive()) return child->Get<Customer>();
    return {};
}

// A customer whose bubble has closed reports seat -1, so its seat is free again while it still
// walks out.
int CustomersManager::EmptyPositionIndex() const {
    for (int seat = 0; seat < std::ssize(seats); ++seat)
        if (!std::ranges::count(customers, seat, &Customer::SeatIndex)) return seat;
    return -1;
}

// More than a question: in a level with a clock, a used up list is shuffled and begun again. An
// empty list still gives false.
bool CustomersManager::HasOrder() {
    if (nextOrderIndex == orders.size() && GameplayManager::Instance()->IsMode(MODE_GAMEPLAY::TIME)) {
        Random::Shuffle(orders);
        nextOrderIndex = 0;
    }
    return nextOrderIndex < orders.size();
}

void CustomersManager::Fire() {
    --arriving;
    const Ref<Customer> customer = InactiveCus();
    if (!customer || !HasOrder()) return;
    // The seat is looked for before an order is taken, so an arrival without a seat uses up no
    // order.
    const int seat = EmptyPositionIndex();
    if (seat < 0) return;
    // The order is taken before the number of remaining ones is reported: with 10 orders the first
    // customer reports 9.
    const Order order = orders[nextOrderIndex++];
    GameplayManager::Instance()->OnCustomerGoesOn(RemainOrdersCount());
    customer->Come(order, seat, seats[static_cast<std::size_t>(seat)]);
}

void CustomersManager::OnOrderCompleted(const std::string& cus) {
    // The customer is sent off when its joy has ended, not when the last dish arrives.
    Get(cus).OnOrderCompleted([this, cus] { GoOff(Get(cus), true); });
}

void CustomersManager::GoOff(Customer& customer, bool happy) {
    customer.Leave(happy, [this] { OnGoOffDone(); });
    if (tutorialSwitches->NotCallNewCustomer) return;
    // Counted now and not after the 3 seconds, so that OnGoOffDone knows that somebody is still to
    // come if this customer is gone sooner.
    ++arriving;
    Delay(&arrivals, 3, [this] { arrivals.Call(); }).Tag(TWEEN_TAG::GAMEPLAY);
}

void CustomersManager::OnGoOffDone() {
    // Customers on their way in or out count as well, so it is the last one to disappear who ends
    // the level.
    if (RemainOrdersCount() > 0 || ActiveCount() > 0) return;
    // In a level with a clock the orders begin again with the next customer.
    const bool goesOn = arriving > 0 && GameplayManager::Instance()->IsMode(MODE_GAMEPLAY::TIME);
    if (!goesOn) GameplayManager::Instance()->OnOutOfOrdersAndCustomers();
}

// Orders

std::vector<OrderFoodPanel*> CustomersManager::CurrentOrderedActiveBubbles() const {
    std::vector<OrderFoodPanel*> bubbles;
    for (const Ref<Customer>& each : customers)
        if (each->Bubble().IsActiveBubble()) bubbles.push_back(&each->Bubble());
    // The emptiest patience comes first: 0.2 before 0.7. Equal ones keep the order of the customer
    // list.
    std::ranges::stable_sort(bubbles, {}, [](const OrderFoodPanel* bubble) { return bubble->patience->Fill(); });
    return bubbles;
}

bool CustomersManager::HasBubbleActiveAndNotCompleted() const {
    return std::ranges::any_of(customers, [](const Ref<Customer>& each) {
        return each->Bubble().IsActiveBubble() && !each->Bubble().IsCompleted();
    });
}

bool CustomersManager::IsOrdered(const std::string& dish) const {
    return std::ranges::any_of(customers, [&dish](const Ref<Customer>& each) { return each->Bubble().Wants(dish); });
}

bool CustomersManager::FindPanel(const std::string& name,
                                 const std::function<void(OrderFoodPanel& panel, int slot)>& found) {
    for (OrderFoodPanel* bubble : CurrentOrderedActiveBubbles())
        if (const int slot = bubble->IndexOf(name); slot >= 0) {
            // IndexOf has already struck the dish off the order, so `found` has to see the serving
            // through.
            found(*bubble, slot);
            return true;
        }
    return false;
}

void CustomersManager::ActiveBoost_Lollipop(bool all) {
    for (OrderFoodPanel* bubble : CurrentOrderedActiveBubbles()) {
        // Bubbles that are inactive or already completed return false, so a single lollipop goes
        // on to the next customer and isn't spent on them.
        if (!bubble->ActiveBoost_Lollipop()) continue;
        UIManager::Instance()->ShowLolliopEffect(!all, bubble->WorldPosition());
        if (!all) return;
    }
}

void CustomersManager::ActiveBoost_HappyHour(bool active) {
    for (const Ref<Customer>& each : customers) each->Bubble().ActiveBoost_HappyHour(active);
}
