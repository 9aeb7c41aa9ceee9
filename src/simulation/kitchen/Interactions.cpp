/*
 * Carries out the rules that the tap handlers pass in, on the parts that are active at that
 * moment. Changing a state and serving both go through their rules in order and stop at the first
 * that applies, with steps for the owner around the effect. Serving looks for a customer's panel
 * first and touches the food only when one has taken it. Coupled items and newly made ones are
 * switched through the items themselves, and `coupling` holds those that are just being switched.
 */
#include <algorithm>

#include "framework/core/ExceptionMan.h"
#include "level_ui/hud/UIManager.h"
#include "simulation/bridge/APIManager.h"
#include "simulation/customers/CachingFoodOrder.h"
#include "simulation/customers/CustomersManager.h"
#include "simulation/customers/OrderFoodPanel.h"
#include "simulation/kitchen/OwnerSteps.h"
#include "simulation/kitchen/RestaurantController.h"
#include "simulation/restaurant/GeneralResourcesManager.h"

// What a tap on one kitchen item does to others, and to the customers.

using namespace GlobalKorvanes;

bool RestaurantController::OnInteractToChangeState(HierachyItemPart& clicked, const RulesByTarget& rules) {
    // Stops at the first target name for which a rule applied, so one call changes the parts of
    // one target name at most.
    return std::ranges::any_of(rules, [&](const auto& each) { return ChangeState(clicked, each.first, each.second); });
}

bool RestaurantController::ChangeState(HierachyItemPart& clicked, const std::string& targetName,
                                       const std::vector<SpineStateByInteractionInfo>& rules) {
    // Without a target name the rules are about the clicked part itself. A name that no item has
    // gives an empty list, and so false.
    std::vector<HierachyItemPart*> targets{&clicked};
    if (!targetName.empty()) {
        const HierachyItem* item = TryGetHierachyItem(targetName);
        targets = item ? item->FindActives(true) : std::vector<HierachyItemPart*>();
    }
    for (HierachyItemPart* target : targets) {
        // Both sides must fit: the clicked part by state, upgrade and movement, the target by
        // state, movement and its own food timer.
        const auto fits = [&](const SpineStateByInteractionInfo& rule) {
            return clicked.StateEquals(rule.thisItemState) && clicked.UpgradeIndexEquals(rule.thisItemUpgradeIndex) &&
                   clicked.TimeScaleEquals(rule.thisItemAnimationPausing) &&
                   target->StateEquals(rule.targetAnim_From) && target->TimeScaleEquals(rule.targetAnimationPausing) &&
                   GeneralResourcesManager::FoodTimerInState(target->item_s.Name, target->SiblingIndex,
                                                             rule.whenFoodTimerInState);
        };
        const auto rule = std::ranges::find_if(rules, fits);
        if (rule == rules.end()) continue;

        // These steps act on the clicked part, not on the target. The rule is chosen by now, so
        // they can't alter the choice.
        OwnerSteps{rule->hideOwnerTimerBefore, rule->hideOwnerWhenChangeStateBefore, rule->ownerPlayAnimationBefore,
                   rule->pauseAndSetOwnerPoseAtPercentBefore}
            .Do(clicked, clicked.item_s);
        // A rule without a new animation still counts as applied and runs both sets of steps, but
        // makes no sound.
        const bool changed = !rule->targetAniName_To.empty() && target->SetState(rule->targetAniName_To, rule->isLoop);
        OwnerSteps{rule->hideOwnerTimerAfter, rule->hideWhenChangeState, rule->ownerPlayAnimationAfter,
                   rule->pauseAndSetOwnerPoseAtPercentAfter}
            .Do(clicked, clicked.item_s);
        if (changed) APIManager::PlaySound_TapFood(clicked.item_s.TapSound());
        return true;
    }
    return false;
}

void RestaurantController::OnInteractToServe(HierachyItemPart& clicked, const std::vector<InteractToServeInfo>& rules) {
    for (const InteractToServeInfo& rule : rules) {
        HierachyItemPart* holder = &clicked;
        if (!rule.ownerName.empty()) {
            const HierachyItem* item = TryGetHierachyItem(rule.ownerName);
            if (!item)
                throw ExceptionMan::GetException({"OnInteractToServe, not found item: " + rule.ownerName +
                                                  " when setup item: " + clicked.item_s.Name});
            holder = item->FindActive(true, rule.ownerAnimation);
        }
        // The tap may just have thrown it away.
        if (!holder || !holder->IsActive() || !holder->StateEquals(rule.ownerAnimation)) continue;
        // Serving comes before the owner's steps: when no customer takes the dish, the food stays
        // as it is and the next rule is tried.
        if (!Serve(rule.serveItemName, holder->ServeStartWorldPosition())) continue;

        OwnerSteps{false, rule.hideOwnerWhenServe, rule.ownerPlayAnimationWhenServe, -1}.Do(*holder, holder->item_s);
        APIManager::PlaySound_TapFood(clicked.item_s.TapSound());
        return;
    }
}

bool RestaurantController::Serve(const std::string& dish, Vec2 startPosition) {
    return CustomersManager::Instance()->FindPanel(dish, [&](OrderFoodPanel& panel, int slot) {
        // Read before the slot is completed; both flights below end at this one position.
        const Vec2 end = panel.WorldPosition();
        panel.SetCompleteItem(slot, dish, true);
        CachingFoodOrder::CreateFoodToMove(dish, startPosition, end);
        if (const auto hud = UIManager::Instance()) hud->ShowServeFoodEffect(startPosition, end);
    });
}

void RestaurantController::OnCoupleActive(bool active, HierachyItem& from) {
    const CoupleInfo& couple = from.container_s.coupleData->info;
    HierachyItem* linked = TryGetHierachyItem(couple.linkedItemName);
    // Two that name each other would go on switching for ever.
    if (!linked || std::ranges::find(coupling, linked) != coupling.end()) return;
    // Takes the item off the list again on every way out, also when SetActive throws. Traced for A
    // and B that name each other: A is noted, B is switched, B's own call finds A in the list and
    // returns.
    const struct Switching {
        explicit Switching(std::vector<const HierachyItem*>& all, const HierachyItem* item) : items(all) {
            items.push_back(item);
        }
        ~Switching() { items.pop_back(); }
        std::vector<const HierachyItem*>& items;
    } switching(coupling, &from);
    linked->SetActive(active, couple.indexOfLinkedItemName);
}

// With creation conditions only the free share of the current quantity counts: 3 allowed and 2
// active leave 1, so a request for 2 makes 1. Without them the limit is the item's count.
static int MaxNumberCanCreateNow(const HierachyItem& item) {
    return item.container_s.creationConditionsData ? item.CurrentQuantity - item.ActiveCount() : item.Count();
}

void RestaurantController::CreateItem(const std::string& name, int quantity, const PlaySpine& play) {
    if (HierachyItem* item = TryGetHierachyItem(name))
        item->InverseActive(false, std::min(quantity, MaxNumberCanCreateNow(*item)), play);
}
