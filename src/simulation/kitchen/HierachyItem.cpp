/*
 * Builds a kitchen item from its object and its data records, and then finds and changes its
 * parts. The constructor makes one part for each place, lets the records subscribe to the item's
 * events, and then connects taps and animations to those events. From there a tap or a change of
 * animation raises an event with the part it happened to, and the records answer it, often through
 * SetState or InverseActive. Parts stay in order of position, so searches prefer the lowest place.
 */
#include "simulation/kitchen/HierachyItem.h"

#include <algorithm>

#include "framework/ui/PointerHandlers.h"
#include "simulation/bridge/APIManager.h"
#include "simulation/customers/CustomersManager.h"
#include "simulation/kitchen/ItemsError.h"
#include "simulation/kitchen/RestaurantController.h"
#include "simulation/restaurant/GeneralResourcesManager.h"

HierachyItem::HierachyItem(std::string name, const Ref<SceneObject>& go, RestaurantController& restaurant,
                           Container& records)
    : Name(std::move(name)), controller_s(restaurant), container_s(records) {
    const RestaurantItemData& data = *container_s.restaurantItemData;
    if (data.GetTotalPositions() == 1) {
        MakePart(go, 0);
    } else {
        // With `inverveOrder` and three children, child 2 becomes part 0 and child 0 becomes part
        // 2.
        const int last = go->ChildCount() - 1;
        for (int position = 0; position <= last; ++position)
            MakePart(go->Child(data.inverveOrder ? last - position : position), position);
    }
    if (container_s.collectionItemData) BuildCollection();
    for (const auto& part : parts) RegisterTimescaleOnStartAnimation(*part);
    // Has to come before the loop below: RegisterTaps and RegisterAnimations connect nothing for
    // an event that nobody listens to yet.
    SetupItemBehaviours(*this);
    for (const auto& part : parts) {
        RegisterTaps(*part);
        RegisterAnimations(*part);
    }
}

// An item without touch areas gets none, but one that has some needs an area for each part: with
// two areas, the part at index 2 throws.
void HierachyItem::MakePart(const Ref<SceneObject>& go, int index) {
    parts.push_back(std::make_unique<HierachyItemPart>(go, *this, index));
    const auto& areas = container_s.restaurantItemData->touchAreas;
    if (areas.empty()) return;
    if (index >= std::ssize(areas))
        throw ItemsError({"Overflow index of Touch Area", "Item: " + Name,
                          "Total child: " + std::to_string(areas.size()),
                          "You used wrong index: " + std::to_string(index)});
    areas[static_cast<std::size_t>(index)].ApplyToGo(GeneralResourcesManager::MakeTouchArea(go));
}

void HierachyItem::RegisterTaps(HierachyItemPart& part) {
    if (onClick.Empty() && onDoubleClick.Empty() && onPointerDown.Empty()) return;
    // The touch area is expected as the last child, so whatever is added to the object behind it
    // before this point would be taken for it.
    const Ref<SceneObject> area = part.go_s->Child(part.go_s->ChildCount() - 1);
    if (!area) throw ItemsError({"This item has click events but has no Touch Area: " + Name});
    const auto taps = area->Get<Korvane::PointerDownHandler>();
    if (!taps) throw ItemsError({"This item has click events but has no PointerDownHandler component: " + Name});

    // The handlers keep a reference to the part. It stays valid because the list holds pointers,
    // not the parts themselves.
    if (!onClick.Empty()) taps->AddAction(1, [this, &part] { OnClick(part); });
    // Before a double tap, which can't throw away what the press has served.
    if (!onPointerDown.Empty()) taps->AddAction(0, [this, &part] { OnPointerDown(part); });
    if (!onDoubleClick.Empty()) {
        if (container_s.restaurantItemData->doubleClickHasDelay) {
            taps->AddAction(2, [this, &part] { OnDoubleClick(part); });
        } else {
            // IsSecondPress is asked first, as it also notes the time of this press. Were
            // IsOrdered in front, presses on ordered food would go uncounted. Food that somebody
            // orders isn't given to the double tap.
            taps->AddAction(0, [this, &part] {
                if (part.IsSecondPress() && !IsOrdered(part)) OnDoubleClick(part);
            });
        }
    }
}

void HierachyItem::RegisterAnimations(HierachyItemPart& part) {
    if (onAnimationState_Start.Empty() && onAnimationState_Complete.Empty()) return;
    const auto started = [this, &part](auto&&...) { onAnimationState_Start.Raise(part); };
    const auto completed = [this, &part](auto&&...) { onAnimationState_Complete.Raise(part); };
    if (part.ImageCollectionOf) {
        // A collection of images has a single event for a change, so start and completion are both
        // raised by it.
        part.ImageCollectionOf->OnChangeState.Add(this, started);
        part.ImageCollectionOf->OnChangeState.Add(this, completed);
    } else if (part.animation) {
        part.animation->AddStartAction(started);
        part.animation->AddCompleteAction(completed);
    } else {
        throw ItemsError({"RegisterEvents is error because anim is null at item: " + Name});
    }
}

// The event goes first. When a record hides the part, PlayClickEffect finds it inactive and does
// nothing.
void HierachyItem::Tapped(PartEvent& event, HierachyItemPart& part) {
    event.Raise(part);
    if (container_s.restaurantItemData->clickEffect) part.PlayClickEffect();
}

HierachyItemPart& HierachyItem::GetPart(int index) const {
    if (index < 0 || index >= Count())
        throw ItemsError(
            {"GetPart", Name + " is out of index: " + std::to_string(index), "Total is: " + std::to_string(Count())});
    return *parts[static_cast<std::size_t>(index)];
}

int HierachyItem::ActiveCount() const {
    return static_cast<int>(std::ranges::count_if(parts, [](const auto& part) { return part->IsActive(); }));
}

// An empty list of states fits whatever a part shows. The pointers belong to the item.
std::vector<HierachyItemPart*> HierachyItem::FindActives(bool active, const std::vector<SpineState>& states) const {
    std::vector<HierachyItemPart*> found;
    for (const auto& part : parts)
        if (part->IsActive() == active && part->StateEquals(states)) found.push_back(part.get());
    return found;
}

HierachyItemPart* HierachyItem::FindActive(bool active, const SpineState& state) const {
    const auto found = FindActives(active, {state});
    return found.empty() ? nullptr : found.front();
}

// With an index the result says whether the part showed `from`; without one it also depends on
// whether the new animation was accepted. An index past the end gives false here, while GetPart
// would throw.
bool HierachyItem::SetState(const SpineState& from, const std::string& to, bool loop, int toPartIndex) {
    if (toPartIndex < 0) {
        HierachyItemPart* part = FindActive(true, from);
        return part && part->SetState(to, loop);
    }
    if (toPartIndex >= Count() || !GetPart(toPartIndex).IsActive() || !GetPart(toPartIndex).StateEquals(from))
        return false;
    GetPart(toPartIndex).SetState(to, loop);
    return true;
}

// Raises the events also for parts that already are as wanted.
void HierachyItem::SetActiveAll(bool active) {
    for (const auto& part : parts) part->SetActive(active, true);
}

void HierachyItem::SetActiveFirstParts(int count) {
    for (const auto& part : parts) part->SetActive(part->SiblingIndex < count, true);
}

// A place without a rule is free, and an item that the restaurant doesn't have blocks nothing. The
// index in a rule must exist in the other item, or GetPart throws.
bool HierachyItem::CanCreateWhenSamePosition(int index) const {
    if (!container_s.samePositionData) return true;
    const auto& infos = container_s.samePositionData->infos;
    const auto info = std::ranges::find(infos, index, &SamePositionInfo::index);
    return info == infos.end() || std::ranges::none_of(info->withs, [this](const SamePositionWith& with) {
               const HierachyItem* other = controller_s.TryGetHierachyItem(with.itemName);
               return other && other->GetPart(with.index).IsActive();
           });
}

bool HierachyItem::IsGood(const HierachyItemPart& part) const {
    const auto& hide = container_s.interactToHideData;
    return hide && std::ranges::any_of(hide->interactions, [&part](const HideByInteractionInfo& rule) {
               return rule.isTrash && part.StateEquals(rule.animation);
           });
}

// Rules that name an owner are passed over; the customers are asked last, once the animation fits.
bool HierachyItem::IsOrdered(const HierachyItemPart& part) const {
    const auto& serve = container_s.interactToServeData;
    return serve && std::ranges::any_of(serve->interactions, [&part](const InteractToServeInfo& rule) {
               return rule.ownerName.empty() && part.StateEquals(rule.ownerAnimation) &&
                      CustomersManager::Instance()->IsOrdered(rule.serveItemName);
           });
}

void HierachyItem::InverseActive(bool current, int count, const PlaySpine& play) {
    // Where places are shared with other items, those past the level's quantity are left out. At
    // the initial -1 the loop doesn't run at all.
    const int places = container_s.samePositionData ? std::min(CurrentQuantity, Count()) : Count();
    for (int i = 0; i < places && count > 0; ++i) {
        HierachyItemPart& part = GetPart(i);
        // Places that are passed over don't use up `count`. With three places, the first of them
        // showing, a call to show two takes the second and the third.
        if (part.IsActive() != current || (!current && !CanCreateWhenSamePosition(i))) continue;
        --count;
        if (!play.name.empty()) {
            // The animation is set before SetActive, so the records that hear of the change find
            // the new state.
            part.SetState(play);
            if (const float delay = container_s.restaurantItemData->delayAtCreateItem; delay > 0 && part.animation) {
                // The part counts as active during the delay, though its picture can't be seen
                // yet.
                part.animation->SetAlpha(0);
                Delay(&part, delay, [&part] { part.animation->SetAlpha(1); });
            }
        }
        part.SetActive(!current, true);
        APIManager::PlaySound_TapFood(TapSound());
    }
}
