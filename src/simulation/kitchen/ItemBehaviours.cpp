/*
 * Turns the records of an item into handlers on its events. SetupItemBehaviours goes through the
 * names in the item's list, and for each that has a behaviour and a record calls a function that
 * adds its handlers. From then on the events drive everything: taps run rules through the
 * controller, and the start or end of an animation leads to timers, sounds, new states and new
 * items. Many handlers refer to the item and its records instead of copying them, so both must
 * outlive the handlers and stay where they are. The animations that come before burning are shared
 * state: ShowFoodTimer collects them at setup, StateFlow and IsProtected read them later.
 */
#include <algorithm>

#include "engine/base/FirstWhere.h"
#include "framework/core/ExceptionMan.h"
#include "level_ui/tutorial/TutorialManager.h"
#include "simulation/bridge/APIManager.h"
#include "simulation/kitchen/HierachyItem.h"
#include "simulation/kitchen/OwnerSteps.h"
#include "simulation/kitchen/RestaurantController.h"
#include "simulation/level/GameplayManager.h"
#include "simulation/level/TutorialSwitches.h"
#include "simulation/restaurant/ConfigsManager.h"
#include "simulation/restaurant/GeneralResourcesManager.h"

using namespace GlobalKorvanes;
using Gameplay::ConfigsManager;
using Type = USER_INTERACTION_TYPE;

namespace {

// Ties each kind of tap to the event of the item that reports it. The events are pointers to
// members, so one table serves all items.
constexpr std::pair<Type, HierachyItem::PartEvent HierachyItem::*> taps[]{
    {Type::POINTER_DOWN, &HierachyItem::onPointerDown},
    {Type::CLICK, &HierachyItem::onClick},
    {Type::DOUBLE_CLICK, &HierachyItem::onDoubleClick}};

/// Calls `add` for each kind of tap that has rules, with these.
template <class Rule>
void EachTap(HierachyItem& item, const std::vector<Rule>& rules, auto add) {
    // One pass for each kind of tap. The rules keep their order within a kind, which matters
    // because several handlers stop at the first rule that fits.
    for (const auto& [type, event] : taps) {
        std::vector<Rule> ofType;
        std::ranges::copy_if(rules, std::back_inserter(ofType),
                             [type = type](const Rule& rule) { return rule.type == type; });
        // A kind without rules gets no handler at all.
        if (!ofType.empty()) add(item.*event, std::move(ofType));
    }
}

void HideTimer(const HierachyItemPart& part) {
    GeneralResourcesManager::HideFoodTimer(part.item_s.Name, part.SiblingIndex);
}

// Protection needs two things: the boost or the tutorial switch is on now, and the part shows an
// animation whose next step is burnt. If nothing was collected in `beforeBurntAnimations`, no part
// is protected.
bool IsProtected(const HierachyItem& item, const HierachyItemPart& part) {
    const bool protectedNow = levelState->IsUsingBoost_Teflon || tutorialSwitches->FoodNotBurnt;
    return protectedNow && item.beforeBurntAnimations.contains(part.AnimationName());
}

void InteractToChangeState(HierachyItem& item) {
    EachTap(item, item.container_s.interactToChangeStateData->interactions, [&item](auto& event, auto rules) {
        // By target, in the order in which the targets are named first.
        RestaurantController::RulesByTarget targets;
        // Rules for the targets A, B, A become A with two rules and B with one, so both rules of A
        // are tried before that of B.
        for (auto& rule : rules) {
            auto target = std::ranges::find(targets, rule.targetItemName,
                                            &RestaurantController::RulesByTarget::value_type::first);
            // `insert` may move the whole list, so `target` must take the iterator that it
            // returns. The name is copied here, before the rule is moved away below.
            if (target == targets.end()) target = targets.insert(target, {rule.targetItemName, {}});
            target->second.push_back(std::move(rule));
        }
        // Takes its own copy of `targets`, which ends with this function.
        event.Add(&item, [&item, targets](HierachyItemPart& part) {
            item.controller_s.OnInteractToChangeState(part, targets);
        });
    });
}

/// `tapped` is the item with the rules; the part may belong to another one.
bool TryToCreate(const HierachyItem& tapped, HierachyItemPart& part,
                 const std::vector<CreateItemByInteractionInfo>& rules) {
    // A hidden part makes nothing, for instance when an earlier handler of the same tap has taken
    // it away.
    if (!part.IsActive()) return false;
    RestaurantController& controller = tapped.controller_s;
    for (const CreateItemByInteractionInfo& rule : rules) {
        // May be null. That matters only to a rule with `preChecking`, which then doesn't fit; the
        // others go on, and CreateItem does nothing for an unknown name.
        const HierachyItem* made = controller.TryGetHierachyItem(rule.itemName);
        if (!GeneralResourcesManager::FoodTimerInState(tapped.Name, part.SiblingIndex, rule.whenFoodTimerInState) ||
            !part.StateEquals(rule.ownerAnimationName) ||
            (rule.ownerAnimationCompleted && !part.IsAnimationComplete()) ||
            !part.UpgradeIndexEquals(rule.ownerUpgradeIndex) || !part.TimeScaleEquals(rule.ownerAnimationPausing) ||
            (rule.preChecking && !(made && made->HasInactiveCurrentQuantity())))
            continue;
        // All conditions have been tested by now, so these steps may change or hide the part
        // without undoing the choice of the rule.
        OwnerSteps{rule.hideTimerBeforeCreating, rule.hideOwnerBeforeCreating, rule.playAnimationBeforeCreating,
                   rule.pauseAndSetOwnerPoseAtPercentBeforeCreating}
            .Do(part, tapped);
        controller.CreateItem(rule.itemName, rule.quantity, rule.playAnimation);
        OwnerSteps{rule.hideTimer, rule.hideOwnerAfterCreating, rule.playAnimationAfterCreating,
                   rule.pauseAndSetOwnerPoseAtPercentAfterCreating}
            .Do(part, tapped);
        // Says that a rule was carried out, not that something was made: CreateItem may have had
        // no room. The caller stops here in both cases.
        return true;
    }
    return false;
}

/// The parts of the target that the data gives to this part, or all of them.
std::vector<HierachyItemPart*> RunParts(const InteractToCreateOtherItemData& data, const HierachyItemPart& part,
                                        const HierachyItem& target) {
    std::vector<HierachyItemPart*> run;
    // A negative upgrade index counts as 0; cast as it is, it would become a huge number and miss
    // the table.
    const auto upgrade = static_cast<std::size_t>(std::max(part.item_s.UpgradeIndex, 0));
    const auto index = static_cast<std::size_t>(part.SiblingIndex);
    if (upgrade < data.partListByUpgrades.size()) {
        const auto& lists = data.partListByUpgrades[upgrade].partListBySiblingIndexs;
        if (index < lists.size())
            for (const int each : lists[index].items) run.push_back(&target.GetPart(each));
    }
    // Reached when the upgrade or the part lies beyond the lists, and also when its list is empty.
    // With lists for 2 upgrades, an upgrade index of 2 gets all parts of the target.
    if (run.empty())
        for (const auto& each : target.Parts()) run.push_back(each.get());
    return run;
}

void InteractToCreateOtherItem(HierachyItem& item) {
    const InteractToCreateOtherItemData& data = *item.container_s.interactToCreateOtherItemData;
    EachTap(item, data.interactions, [&](auto& event, auto rules) {
        // `rules` is copied, as it belongs to this kind of tap only; `data` stays a reference into
        // the item's records.
        event.Add(&item, [&item, &data, rules](HierachyItemPart& part) {
            // Without a target to look at, the tapped part itself must meet the conditions.
            if (data.clickTargetItem.empty()) {
                TryToCreate(item, part, rules);
                return;
            }
            // Looked up at each tap and not at setup, so a wrong name throws only when somebody
            // taps.
            const HierachyItem* target = item.controller_s.TryGetHierachyItem(data.clickTargetItem);
            if (!target)
                throw ExceptionMan::GetException({"[InteractToCreateOtherItem] not found 'clickTargetItem' " +
                                                  data.clickTargetItem + " when setup " + item.Name});
            // The tap is used up by the first part for which a rule fits; the parts after it stay
            // as they are.
            for (HierachyItemPart* each : RunParts(data, part, *target))
                if (TryToCreate(item, *each, rules)) return;
        });
    });
}

void InteractToServe(HierachyItem& item) {
    EachTap(item, item.container_s.interactToServeData->interactions, [&item](auto& event, auto rules) {
        event.Add(&item, [&item, rules](HierachyItemPart& part) { item.controller_s.OnInteractToServe(part, rules); });
    });
}

void InteractToHide(HierachyItem& item) {
    EachTap(item, item.container_s.interactToHideData->interactions, [&item](auto& event, auto rules) {
        event.Add(&item, [&item, rules](HierachyItemPart& part) {
            // Without this check, food that was hidden by serving could go on to count as trash.
            if (!part.IsActive()) return;  // the same tap has served it
            for (const HideByInteractionInfo& rule : rules) {
                if (!part.StateEquals(rule.animation)) continue;
                part.SetActive(false, true);
                APIManager::PlaySound_TapFood(item.TapSound());
                if (rule.isTrash) GameplayManager::Instance()->OnTrashed(part);
            }
        });
    });
}

void StateFlow(HierachyItem& item) {
    // Runs when an animation ends and moves the part on to the state that the first fitting flow
    // names. Three things can hold it back: protection, which leaves the part as it is, a part
    // that has stayed done, and the delay before burning.
    item.onAnimationState_Complete.Add(&item, [&item](HierachyItemPart& part) {
        const auto& flows = item.container_s.stateFlowData->flows;
        const auto flow =
            std::ranges::find_if(flows, [&](const auto& each) { return part.StateEquals(each.fromAnimation); });
        if (flow == flows.end() || IsProtected(item, part)) return;
        // The protection is over, but the part must not burn at once: its animation runs again
        // from the beginning, and this end of it leads nowhere.
        if (part.StaysDone()) {  // its time begins now
            part.SetState(part.AnimationName(), false);
            return;
        }
        // Known only when ShowFoodTimer found the burnt states. For other animations the flow goes
        // on without delay.
        const bool burnsNext = item.beforeBurntAnimations.contains(part.AnimationName());
        // Who has not seen burnt food yet sees it at once.
        if (burnsNext && APIManager::IsFinishedTutorial(TutorialEvent::BurntFood) &&
            ConfigsManager::Instance().Main.foodBurntDelay > 0)
            part.DelayBurnt(flow->toAnimation);
        else
            part.SetState(flow->toAnimation, flow->isLoop);
    });
}

void ShowFoodTimer(HierachyItem& item) {
    const ShowFoodTimerData& data = *item.container_s.showFoodTimerData;
    // Works out which animations lead straight to burnt. If "c" means burnt and a flow goes from
    // "b" to "c", then "b" is noted; an "a" that flows to "b" is not. It needs both records, the
    // meanings and the flows.
    if (item.container_s.animationMeaningData && item.container_s.stateFlowData) {
        for (const AnimationMeaningInfo& meaning : item.container_s.animationMeaningData->meanings)
            for (const StateFlowInfo& flow : item.container_s.stateFlowData->flows)
                if (meaning.type == ANIMATION_MEANING_TYPE::IS_BURNT && flow.toAnimation == meaning.animation)
                    item.beforeBurntAnimations.insert(flow.fromAnimation);
    }
    // Gives null when no entry fits the part's state. It is copied into the handler below, but its
    // `data` is a reference into the item's records.
    const auto find = [&data](const HierachyItemPart& part) {
        return FirstWhere(data.configs, [&](const auto& each) { return part.StateEquals(each.animName); });
    };
    item.onAnimationState_Start.Add(&item, [&item, find](HierachyItemPart& part) {
        const ShowFoodTimerInfo* config = find(part);
        // A state without an entry takes away the timer that the state before may have left.
        if (!config) return HideTimer(part);
        // Told before the protection is looked at, so protected food counts as cooked for the
        // tutorial too.
        if (config->type == FOOD_TIMER_TYPE::COOKED) TutorialManager::OnChangedStateCooked();
        // Food that can't burn now shows no timer. StayDone notes this on the part, and StateFlow
        // asks for it when the animation ends after the protection is gone.
        if (IsProtected(item, part)) {
            part.StayDone();
            return HideTimer(part);
        }
        FOOD_TIMER_TYPE type = config->type;
        // Only COOKING takes the cooking time; every other type takes the cooked time.
        float seconds = type == FOOD_TIMER_TYPE::COOKING ? item.cookingTime : item.cookedTime;
        // The boost shortens cooking alone: 6 seconds with a factor of 2 become 3, shown as
        // BOOST_TIME. The test uses the type from before it is replaced.
        if (type == FOOD_TIMER_TYPE::COOKING && levelState->IsUsingBoost_FlashFry) {
            type = FOOD_TIMER_TYPE::BOOST_TIME;
            seconds /= static_cast<float>(ConfigsManager::Instance().Main.BoostTimeMultiValue);
        }
        GeneralResourcesManager::ShowFoodTimer(item.Name, part.SiblingIndex, type, seconds, config->offWhenCompleted);
        // Gets the seconds after the boost, the same as the timer.
        APIManager::PlaySound(config->cookingSoundName, seconds, 0);
    });
    // The handler is added only if some entry wants the sound. It then tests the state again, as
    // not every entry need want it.
    if (std::ranges::any_of(data.configs, &ShowFoodTimerInfo::playSoundCookDone)) {
        item.onAnimationState_Complete.Add(&item, [&data](HierachyItemPart& part) {
            if (std::ranges::any_of(data.configs, [&](const ShowFoodTimerInfo& each) {
                    return each.playSoundCookDone && part.StateEquals(each.animName);
                }))
                APIManager::PlaySound(TypeAudio::Sound_Cook_Done);
        });
    }
    // The timers are kept apart from the parts, by item name and index, so a part that goes away
    // must have its own taken down.
    item.onBeforeInactive.Add(&item, [](HierachyItemPart& part) { HideTimer(part); });
}

void ChangeStates(HierachyItem& item, const ChangeStateToChangeStateData& data) {
    // Splits the flows by when they apply: those that ask for a complete animation listen to its
    // end, the others to its start. Each handler has its own copy of its flows.
    for (const bool atEnd : {true, false}) {
        std::vector<ChangeStateToChangeStateInfo> flows;
        std::ranges::copy_if(data.flows, std::back_inserter(flows),
                             [atEnd](const auto& flow) { return flow.thisAnimation.isComplete == atEnd; });
        if (flows.empty()) continue;
        (atEnd ? item.onAnimationState_Complete : item.onAnimationState_Start)
            .Add(&item, [&item, flows](HierachyItemPart& part) {
                // The first flow that takes effect ends the search. If its target isn't found, or
                // reports that nothing was set, the next flow gets its turn.
                for (const ChangeStateToChangeStateInfo& flow : flows) {
                    if (!part.StateEquals(flow.thisAnimation)) continue;
                    // Without a target name the part changes itself, and no later flow is tried.
                    if (flow.targetName.empty()) {
                        part.SetState(flow.targetAnimationTo, flow.isLoop);
                        return;
                    }
                    HierachyItem* target = item.controller_s.TryGetHierachyItem(flow.targetName);
                    // The chains pick the part of the target: -1 when they aren't used, the same
                    // index for `isSame`, otherwise the index listed for this part.
                    if (target && target->SetState(flow.targetAnimationFrom, flow.targetAnimationTo, flow.isLoop,
                                                   flow.chains.TargetIndex(item.Name, part.SiblingIndex)))
                        return;
                }
            });
    }
}

void AnimationMeaning(HierachyItem& item) {
    item.onAnimationState_Start.Add(&item, [&item](HierachyItemPart& part) {
        const auto& meanings = item.container_s.animationMeaningData->meanings;
        // Only the first meaning that fits the state counts, and only trash and burnt are
        // reported; other meanings have no effect here.
        const auto found =
            std::ranges::find_if(meanings, [&](const auto& each) { return part.StateEquals(each.animation); });
        if (found == meanings.end()) return;
        if (found->type == ANIMATION_MEANING_TYPE::IS_TRASH) GameplayManager::Instance()->OnTrashed(part);
        if (found->type == ANIMATION_MEANING_TYPE::IS_BURNT) GameplayManager::Instance()->OnBurnt(part);
    });
}

void CreateOtherItemWhenChangeState(HierachyItem& item) {
    // Each rule adds a handler of its own, so all rules that fit the same state create their
    // items. `rule` refers to the record itself, not to a copy in the loop, and so is still there
    // when the event comes.
    for (const auto& rule : item.container_s.createOtherItemWhenChangeStateData->states)
        (rule.createWhenComplete ? item.onAnimationState_Complete : item.onAnimationState_Start)
            .Add(&item, [&item, &rule](HierachyItemPart& part) {
                if (part.StateEquals(rule.ownerAnimationName))
                    item.controller_s.CreateItem(rule.createItemName, rule.quantity, {});
            });
}

void CreationSpineState(HierachyItem& item) {
    const CreationSpineStateData& data = *item.container_s.creationSpineStateData;
    // Points into the record's list, the first entry being the default. With an empty list nothing
    // is set here.
    if (!data.creationStates.empty()) item.currentCreationSpineState = &data.creationStates.front();
    // The choice is read anew whenever a part is about to appear, so a change of
    // `currentCreationSpineState` holds for the next one. It is set before the part is active, so
    // that the old state isn't seen.
    item.onBeforeActive.Add(&item, [&item, &data](HierachyItemPart& part) {
        if (const auto* state = item.currentCreationSpineState)
            part.SetState(state->animationName, state->isLoop, !data.notClearTrack);
    });
}

void Couple(HierachyItem& item) {
    // Both hooks run before the change of this item. OnCoupleActive ends the circle when the
    // linked item is coupled back to this one.
    item.onBeforeActive.Add(&item, [&item](HierachyItemPart&) { item.controller_s.OnCoupleActive(true, item); });
    item.onBeforeInactive.Add(&item, [&item](HierachyItemPart&) { item.controller_s.OnCoupleActive(false, item); });
}

void SpineComplete(HierachyItem& item) {
    for (const auto& part : item.Parts()) {
        // Parts made of pictures have no animation to give end times to.
        if (!part->animation) continue;
        auto ends = std::make_shared<Korvane::SpineController::EndTimes>();
        for (const StringFloat& each : item.container_s.spineComplete->times) ends->emplace(each.s, each.f);
        part->animation->SetAnimationEndData(std::move(ends));
    }
}

void SoundMaster(HierachyItem& item) {
    const SoundMasterData& data = *item.container_s.soundMaster;
    if (data.animationSounds.empty()) return;
    item.onAnimationState_Start.Add(&item, [&data](HierachyItemPart& part) {
        // Only the first entry for the state is played, with the delay from the data.
        const auto sound = std::ranges::find_if(data.animationSounds,
                                                [&](const auto& each) { return part.StateEquals(each.animName); });
        if (sound != data.animationSounds.end()) APIManager::PlaySound(sound->soundName, 0, sound->delay);
    });
}

using Container = RestaurantItemComponentsContainer;
// Links a name from the item's list to its setup. `setup` may use the record without asking, so
// `hasRecord` must have said yes before.
struct Behaviour {
    std::string_view name;
    bool (*hasRecord)(const Container& records);
    void (*setup)(HierachyItem& item);
};
// Makes a plain function out of a pointer to a member, so that the table below can hold the check
// for records of different types.
template <auto Record>
bool Has(const Container& records) {
    return (records.*Record).has_value();
}
// The names must be spelled as in the item's list, prefix included. Two of the entries share
// ChangeStates, each with its own record.
constexpr Behaviour behaviours[]{
    {"InteractToChangeState", Has<&Container::interactToChangeStateData>, InteractToChangeState},
    {"InteractToCreateOtherItem", Has<&Container::interactToCreateOtherItemData>, InteractToCreateOtherItem},
    {"InteractToServe", Has<&Container::interactToServeData>, InteractToServe},
    {"InteractToHide", Has<&Container::interactToHideData>, InteractToHide},
    {"StateFlow", Has<&Container::stateFlowData>, StateFlow},
    {"ShowFoodTimer", Has<&Container::showFoodTimerData>, ShowFoodTimer},
    {"ChangeStateToChangeState", Has<&Container::changeStateToChangeStateData>,
     [](HierachyItem& item) { ChangeStates(item, *item.container_s.changeStateToChangeStateData); }},
    {"Gameplay.DrinkFall", Has<&Container::drinkFallData>,
     [](HierachyItem& item) { ChangeStates(item, *item.container_s.drinkFallData); }},
    {"AnimationMeaning", Has<&Container::animationMeaningData>, AnimationMeaning},
    {"CreateOtherItemWhenChangeState", Has<&Container::createOtherItemWhenChangeStateData>,
     CreateOtherItemWhenChangeState},
    {"CreationSpineState", Has<&Container::creationSpineStateData>, CreationSpineState},
    {"Couple", Has<&Container::coupleData>, Couple},
    {"Gameplay.SpineComplete", Has<&Container::spineComplete>, SpineComplete},
    {"Gameplay.SoundMaster", Has<&Container::soundMaster>, SoundMaster},
};

}  // namespace

// Handlers are added in the order of the item's list, not in that of the table. Names without a
// behaviour, such as "Split", are passed over, and so are those whose record isn't there.
void SetupItemBehaviours(HierachyItem& item) {
    for (const std::string& name : item.container_s.componentOrderList) {
        const auto behaviour = std::ranges::find(behaviours, name, &Behaviour::name);
        if (behaviour != std::end(behaviours) && behaviour->hasRecord(item.container_s)) behaviour->setup(item);
    }
}
