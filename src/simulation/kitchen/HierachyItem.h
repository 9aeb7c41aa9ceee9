#pragma once

#include <memory>
#include <set>
#include <string>
#include <vector>

#include "engine/base/Event.h"
#include "simulation/kitchen/HierachyItemPart.h"
#include "simulation/kitchen/ItemComponents.h"

class RestaurantController;
struct UpgradeData;

/// A named thing of the kitchen: a machine, an ingredient, a dish that is put together. It has a part for each place at
/// which it can be. What it does is data: its records act on the events below, in the order of their list.
///
/// ItemLevelSetup.cpp readies it for a level, ItemLooks.cpp has its pictures, ItemBehaviours.cpp what its records do.
class HierachyItem final : public Referable {
public:
    using PartEvent = Event<HierachyItemPart&>;
    using Container = RestaurantItemComponentsContainer;

    /// `go` is the only part, or holds one child for each.
    HierachyItem(std::string name, const Ref<SceneObject>& go, RestaurantController& restaurant, Container& records);

    const std::string Name;
    RestaurantController& controller_s;
    Container& container_s;

    PartEvent onBeforeActive, onBeforeInactive;
    PartEvent onPointerDown, onClick, onDoubleClick;
    PartEvent onAnimationState_Start, onAnimationState_Complete;

    int CurrentQuantity = -1;  ///< how many of its parts there can be in this level
    int UpgradeIndex = -1;
    float cookingTime = 0, cookedTime = 0;  ///< seconds until it is done, and then until it burns

    const std::vector<std::unique_ptr<HierachyItemPart>>& Parts() const { return parts; }
    int Count() const { return static_cast<int>(parts.size()); }
    /// Throws for an index that there isn't.
    HierachyItemPart& GetPart(int index) const;
    int ActiveCount() const;
    int InactiveCount() const { return Count() - ActiveCount(); }
    bool HasInactiveCurrentQuantity() const { return ActiveCount() < CurrentQuantity; }
    HierachyItemPart* FindActive(bool active, const SpineState& state = {}) const;
    std::vector<HierachyItemPart*> FindActives(bool active, const std::vector<SpineState>& states = {}) const;

    /// Of the first part that shows `from`, or of the part at an index from 0 on, if it does.
    bool SetState(const SpineState& from, const std::string& to, bool loop, int toPartIndex = -1);
    void SetActiveAll(bool active);
    void SetActiveFirstParts(int count);
    void SetActive(bool active, int index) { GetPart(index).SetActive(active, true); }
    /// Hides up to `count` of the parts that show, or shows as many more where there is room. Each plays the animation
    /// if it is named.
    void InverseActive(bool current, int count, const PlaySpine& play);
    /// False while another item has that place.
    bool CanCreateWhenSamePosition(int index) const;
    /// To throw away what the part shows would be a waste.
    bool IsGood(const HierachyItemPart& part) const;
    /// Somebody orders what the part shows, or is about to.
    bool IsOrdered(const HierachyItemPart& part) const;
    std::string TapSound() const { return container_s.soundMaster ? container_s.soundMaster->soundName : ""; }

    /// How a part stands, for the log.
    std::string GetSpineInfo(int sibIdx) const;

    // What the player did
    void OnPointerDown(HierachyItemPart& part) { Tapped(onPointerDown, part); }
    void OnClick(HierachyItemPart& part) { Tapped(onClick, part); }
    void OnDoubleClick(HierachyItemPart& part) { Tapped(onDoubleClick, part); }

    // For each level
    void OnSetupLevel();
    void UpdateCookTime();
    /// Its animations run as fast as its upgrade says, and in the endless run the level.
    void CheckAndUpdateTimescaleDurationsFrom_Config();
    /// Cooks faster while the booster is in force, and as ever without it.
    void UpdateTimescaleDurationsFrom_BoostTime(bool instant);
    void CheckAndConvertToBoostTime();
    void CheckAndHideAllTimersWhenUsingBoostNoBurnt();
    /// Which clock belongs to an animation, `FOOD_TIMER_TYPE_COUNT` for none.
    FOOD_TIMER_TYPE GetTimerTypeAtAnimation(const std::string& anim) const;

    // Its looks
    /// Some of its parts are drawn between those of another item.
    void SetupSplit();
    // As the player's upgrades say
    void UpdatePositions();
    void UpdateSprites();
    void SetSprite(const SpritePtr& sprite);
    /// False when nothing moves.
    bool PlayLaunchEffect();
    /// Shows each of its parts as new, one a frame.
    Routine PlayUpgradeEffect_CRT();

    /// Food that shows one of these burns next.
    std::set<std::string> beforeBurntAnimations;
    const SpineStateByUpgradeLevelInfo* currentCreationSpineState = nullptr;

private:
    using Timescales = Korvane::SpineController::Timescales;

    void MakePart(const Ref<SceneObject>& go, int index);
    void BuildCollection();
    void PlacePieces();
    void RegisterTaps(HierachyItemPart& part);
    void RegisterAnimations(HierachyItemPart& part);
    void Tapped(PartEvent& event, HierachyItemPart& part);

    int QuantityOfLevel() const;
    void CheckAndUnlock();
    void SetCurrentCreationSpineState();
    void RegisterTimescaleOnStartAnimation(HierachyItemPart& part);
    std::vector<std::string> BoostedAnimations() const;
    void GiveTimescales(const std::shared_ptr<const Timescales>& table, bool instant);

    std::vector<std::unique_ptr<HierachyItemPart>> parts;  // by position
    /// Shared by all parts; none for an item whose speed no upgrade changes.
    std::shared_ptr<Timescales> timescaleDurationsFromConfig;
};

/// Lets the item's records act on its events.
void SetupItemBehaviours(HierachyItem& item);
