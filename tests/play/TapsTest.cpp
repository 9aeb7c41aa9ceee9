/*
 * Builds a table of situations from the rules of a kitchen's items, plays them one after another
 * in a single level and reports what the taps cost the player. Rows crosses item states with
 * events, orders, full kitchens and bursts of taps. Play sets the kitchen up anew for its row,
 * taps, and returns the loss as text. Rows refer to items of the running kitchen, so they are of
 * use only while their table lives. The test is disabled by its name and runs only on request.
 */
#include <gtest/gtest.h>

#include <cstdio>
#include <set>

#include "data/level/LevelState.h"
#include "data/stores/DataManager.h"
#include "simulation/customers/CustomersManager.h"
#include "simulation/kitchen/RestaurantController.h"
#include "simulation/level/GameplayDataManager.h"
#include "simulation/level/GameplayHierachyManager.h"
#include "simulation/level/GameplayManager.h"
#include "simulation/level/GameplayPopupBaseController.h"
#include "simulation/level/TutorialSwitches.h"
#include "support/Trials.h"

namespace {

/// A window closes just before the first tap; all else happens right after it.
enum class Event { None, WindowCloses, IsOrdered, Changes };

// How often and how quickly the player taps. The time apart is split in two, and what happens
// after the first tap falls in the middle.
struct Burst {
    int taps;
    float apart;  ///< seconds
};
constexpr Burst bursts[]{{1, 0.3f}, {2, 0.1f}, {2, 0.3f}, {2, 0.45f}, {5, 0.1f}, {5, 0.3f}, {5, 0.45f}};

/// What a player comes upon, and taps.
struct Row {
    // A reference, so a row can be copied but not assigned.
    HierachyItem& item;
    std::string state;
    Event event = Event::None;
    std::string next{};  ///< its state after a change
    bool isOrdered = false, isFull = false;
    Burst burst{};

    /// As which it is served in the end, if it can be.
    std::string Dish() const {
        // If the state changes, the new one decides, since that is what stands there in the end.
        // The first rule that fits wins, and an empty text means that it can't be served.
        if (const auto& serve = item.container_s.interactToServeData)
            for (const auto& rule : serve->interactions)
                if (rule.ownerAnimation.name == (event == Event::Changes ? next : state)) return rule.serveItemName;
        return "";
    }
    std::string Text() const {
        // In the order of Event, whose value is the index here.
        constexpr const char* events[]{"", ", a window closes", ", ordered after a tap", ", after a tap "};
        // The next state is empty except after a change, so it can always be appended. Four
        // characters of the time are enough: 0.450000 becomes 0.45.
        return item.Name + " " + state + (isFull ? ", no room" : "") + (isOrdered ? ", ordered" : "") +
               events[static_cast<int>(event)] + next + ": " + std::to_string(burst.taps) + " taps, " +
               std::to_string(burst.apart).substr(0, 4) + " s apart";
    }
};

/// All that the item's rules name.
std::set<std::string> StatesOf(const RestaurantItemComponentsContainer& item) {
    // Each of the three kinds of rules may be missing, and a state named by several of them is
    // kept once.
    std::set<std::string> states;
    if (item.creationSpineStateData)
        for (const auto& each : item.creationSpineStateData->creationStates) states.insert(each.animationName);
    if (item.stateFlowData)
        for (const auto& each : item.stateFlowData->flows) states.merge(std::set{each.fromAnimation, each.toAnimation});
    if (item.interactToServeData)
        for (const auto& each : item.interactToServeData->interactions) states.insert(each.ownerAnimation.name);
    return states;
}

/// What comes of it by itself, or by taps on other things.
std::set<std::string> StatesAfter(const HierachyItem& item, const std::string& state) {
    // Follows one step only: if A leads to B and B to C, then A yields B.
    std::set<std::string> states;
    if (const auto& flow = item.container_s.stateFlowData)
        for (const auto& each : flow->flows)
            if (each.fromAnimation == state) states.insert(each.toAnimation);
    // Looks through the rules of the whole kitchen for those that aim at this item in this state.
    for (const auto& other : item.controller_s.Items())
        if (const auto& change = other->container_s.interactToChangeStateData)
            for (const auto& each : change->interactions)
                if (each.targetItemName == item.Name && each.targetAnim_From == state)
                    states.insert(each.targetAniName_To);
    return states;
}

/// A kitchen in which nothing good may go into the bin.
class TapTable : public Trials {
public:
    explicit TapTable(int restaurant) : Trials(restaurant) {
        Enter({3, 20});
        kitchen = RestaurantController::Instance();
        auto& goal = *Gameplay::GameplayDataManager::Instance().CurrentGameplayDataRow;
        goal.isFinish = 7;
        // Out of reach, so that dishes served in one row don't win the level before the later rows
        // are played.
        goal.winScore = 1'000'000;
        tutorialSwitches->FastCustomersGoTime = true;
        // A stock to pay from, so that a payment shows as a smaller number in Play.
        DataManager::GetDataModel().currency.SetGem(1000);
        GameplayManager::Instance()->PauseAllMotions(true, false);  // its clock has stopped, too
    }

    std::vector<Row> Rows() const {
        std::vector<Row> rows;
        // Takes the row by value and refills that copy for each variant. One event makes up to 2 x
        // 2 x 7 = 28 rows. What can't be served keeps only the 14 without an order, and none if
        // the order is the event itself.
        const auto add = [&rows](Row row) {
            for (const bool isOrdered : {false, true})
                for (const bool isFull : {false, true})
                    for (const Burst& burst : bursts) {
                        row.isOrdered = isOrdered, row.isFull = isFull, row.burst = burst;
                        const bool needsDish = isOrdered || row.event == Event::IsOrdered;
                        if (!needsDish || !row.Dish().empty()) rows.push_back(row);
                    }
        };
        for (const auto& item : kitchen->Items()) {
            // Without touch areas there is nothing to tap.
            if (item->container_s.restaurantItemData->touchAreas.empty()) continue;
            for (const std::string& state : StatesOf(item->container_s)) {
                for (const Event event : {Event::None, Event::WindowCloses, Event::IsOrdered})
                    add({*item, state, event});
                for (const std::string& next : StatesAfter(*item, state)) add({*item, state, Event::Changes, next});
            }
        }
        return rows;
    }

    /// What it cost the player; empty when all went well.
    std::string Play(const Row& row) {
        // Comes first, so that the counts below start from the prepared kitchen and hold only what
        // the taps do.
        HierachyItemPart& part = Prepare(row);
        const int served = level.ServedFoodNumber, gems = DataManager::GetDataModel().currency.Gems();
        // Good food that nobody ordered and to which nothing happens: here a second tap is meant
        // to throw it away.
        const bool isUnwanted = !row.isOrdered && row.event == Event::None && row.item.IsGood(part);
        // Worked out once, so that later taps hit the same spot even if the item has changed or
        // gone.
        const Vec2 touch = part.go_s->Child(part.go_s->ChildCount() - 1)->Position() * 108;
        if (row.event == Event::WindowCloses) OpenAndCloseWindow();
        for (int tap = 0; tap < row.burst.taps; ++tap) {
            TapAt(touch);
            // With 0.3 seconds between taps, the order or change comes 0.15 seconds after the
            // first tap and 0.15 before the second.
            Run(row.burst.apart / 2);
            if (tap == 0 && row.event == Event::IsOrdered) Order(row.Dish());
            if (tap == 0 && row.event == Event::Changes) {
                part.SetState(row.next, false);
                if (IsBlamed()) return "";  // not for a tap
            }
            Run(row.burst.apart / 2);
        }
        if (!level.LevelStarted) return "the level is lost";
        if (DataManager::GetDataModel().currency.Gems() != gems) return "gems are paid";
        // Has to come before the check for blame, because two taps throw this food away on
        // purpose. A single tap goes on to that check and must leave the food alone.
        if (isUnwanted && row.burst.taps > 1) return part.IsActive() ? "not thrown away by two taps" : "";
        if (IsBlamed()) return "thrown away";
        // A change comes only after the first tap, so a burst of one tap isn't expected to serve
        // the new state.
        const bool couldServe = row.isOrdered && (row.event != Event::Changes || row.burst.taps > 1);
        if (couldServe && level.ServedFoodNumber == served) return "not served";
        return "";
    }

private:
    // Makes the same start for each row, whatever the last one left behind: windows and guests go
    // first, then the kitchen is set up, and only then does the item get its state, since the
    // setup would come over it.
    HierachyItemPart& Prepare(const Row& row) {
        GoOn();
        CustomersManager::Instance()->OnShutdown();
        kitchen->OnSetupLevel(true);
        HierachyItemPart& part = row.item.GetPart(0);
        if (!part.IsActive()) part.SetActive(true, true);
        if (!row.state.empty()) part.SetState(row.state, false);
        // Fills the places of whatever can be tapped and doesn't stand there from the beginning,
        // up to each item's count.
        if (row.isFull)
            for (const auto& item : kitchen->Items())
                if (const auto& data = *item->container_s.restaurantItemData;
                    !data.createdWhenLoadScene && !data.touchAreas.empty())
                    kitchen->CreateItem(item->Name, item->Count(), {});
        if (row.isOrdered) Order(row.Dish());
        Run(0.6);  // it has nothing to do with earlier taps
        // Once more, as a window may have opened or the motions may have stopped during the wait.
        GoOn();
        return part;
    }
    static void GoOn() {
        GameplayPopupBaseController::Discard();
        GameplayManager::Instance()->PauseAllMotions(false, false);
    }
    static void Order(const std::string& dish) {
        constexpr Seat seat{.x = 0, .seconds = 30};  // so long the way out takes
        // Sends in the guest directly, with this one dish as the whole order.
        GameplayHierachyManager::Instance()->CustomersFather()->Child(0)->Get<Customer>()->Come({dish}, 0, seat);
    }
    // Returns as soon as the window is gone, so that the first tap follows right after its
    // closing.
    void OpenAndCloseWindow() {
        GameplayManager::Instance()->OnActivePopup({GAMEPLAY_POPUP_TYPE::PAUSE, true});
        Run(0.5);
        GameplayPopupBaseController::Instance()->OnClickBtnClose();
        while (GameplayPopupBaseController::Instance()) Step();
    }
    // Food thrown away by mistake shows as an open warning; other windows don't count.
    static bool IsBlamed() {
        const auto open = GameplayPopupBaseController::Instance();
        return open && open->Kind() == GAMEPLAY_POPUP_TYPE::WARNING;
    }

    Ref<RestaurantController> kitchen;
};

// The parameter is the number of the restaurant.
struct Taps : testing::TestWithParam<int> {};

}  // namespace

/// For those who change the rules of a kitchen: whatever stands there, and whatever happens meanwhile, is tapped in
/// each way, and the table shows what a player loses who didn't mean to throw it away.
TEST_P(Taps, DISABLED_ThrowNothingAwayThatIsWanted) {
    TapTable table(GetParam());
    const std::vector<Row> rows = table.Rows();
    int bad = 0;
    for (const Row& row : rows) {
        const std::string loss = table.Play(row);
        // The table goes on after a loss, so that one run lists all the bad rows.
        if (loss.empty()) continue;
        ++bad;
        std::printf("%s: %s\n", row.Text().c_str(), loss.c_str());
    }
    std::printf("restaurant %d: %zu rows, %d of them bad\n", GetParam(), rows.size(), bad);
    EXPECT_EQ(bad, 0);
}
// Names the tests by restaurant, 1 to 3, where the default would count from 0.
INSTANTIATE_TEST_SUITE_P(Restaurant, Taps, testing::Values(1, 2, 3), testing::PrintToStringParamName());
