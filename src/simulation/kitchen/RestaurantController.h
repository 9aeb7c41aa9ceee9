#pragma once

#include <functional>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "engine/scene/Component.h"
#include "simulation/kitchen/HierachyItem.h"

/// What the restaurant's files say of each kitchen item, in the order of its version list.
using KitchenRecords = std::vector<std::pair<std::string, RestaurantItemComponentsContainer>>;

/// The kitchen of the restaurant that is built. It makes the items, finds them by name, and carries out what one of
/// them does to another.
///
/// KitchenBuild.cpp builds it and places its parts, Interactions.cpp has what items do to each other.
class RestaurantController final : public Component {
public:
    /// That of the restaurant built last.
    static Ref<RestaurantController> Instance();

    /// Builds the items over several frames, then calls `onDone`. When one can't be built, `onFail` gets the reason.
    void SetData(int restaurantId, KitchenRecords data_s, std::function<void()> onDone,
                 std::function<void(const std::string& error)> onFail);
    int Restaurant() const { return restaurant; }
    /// All of it is seen, whatever the shape of the screen.
    void FitScreen();

    /// None for a name that no item has on this screen.
    HierachyItem* TryGetHierachyItem(const std::string& name) const;
    const std::vector<std::unique_ptr<HierachyItem>>& Items() const { return hierachyItems_s; }
    // How many parts an item has; 0 for a name that no built item has
    int GetCount(const std::string& name) const;
    int GetActiveCount(const std::string& name, const std::vector<SpineState>& states = {}) const;
    int GetInactiveCount(const std::string& name) const { return GetCount(name) - GetActiveCount(name); }
    /// Whether its upgrade is there at this level.
    bool IsUnlockedItem(const std::string& itemName) const;

    // One item acts on others
    using RulesByTarget = std::vector<std::pair<std::string, std::vector<SpineStateByInteractionInfo>>>;
    /// The first rule that fits changes a part of its target; `clicked` was tapped. False when none does.
    bool OnInteractToChangeState(HierachyItemPart& clicked, const RulesByTarget& rules);
    /// The first dish that somebody has ordered goes there.
    void OnInteractToServe(HierachyItemPart& clicked, const std::vector<InteractToServeInfo>& rules);
    void OnCoupleActive(bool active, HierachyItem& from);
    /// Shows up to `quantity` parts more of an item, as many as it can have now.
    void CreateItem(const std::string& name, int quantity, const PlaySpine& play);

    // For each level
    void OnSetupLevel(bool cleanPreviousPlay);
    void OnNextEndlessLevel();
    /// After a change between ordinary levels and the endless run.
    void SwitchModeInSameRest();

    // Boosters
    void PerformBoostIcons(IMAGE_MEANING_TYPE meaning, bool active);
    void UpdateTimescalesDurationsFrom_BoostTime(bool instant);
    void CheckAndHideAllTimersWhenUsingBoostNoBurnt();

    // Upgrades that were bought since it was built
    void UpdateUpgrade(const std::string& itemName, const SpritePtr& sprite);
    void OnAfterUpgradeAll();

    /// Where the player's upgrades and this screen have it.
    void Place(const Ref<SceneObject>& part, const std::string& itemName, int siblingIndex) const;
    /// Where a part stands, and a piece of one that is drawn from several pictures. Throws when the data doesn't say.
    const RectTransformData& GetRect_Item(const std::string& itemName, int siblingIndex) const;
    const RectTransformData& GetRect_Piece(const std::string& itemName, int siblingIndex, int pieceIndex) const;

private:
    Routine Build(std::function<void()> onDone, std::function<void(const std::string&)> onFail);
    Routine BuildItem(const std::string& name, RestaurantItemComponentsContainer& records);
    Ref<SceneObject> MakePart(const std::string& name, const RestaurantItemComponentsContainer& records,
                              const Ref<SceneObject>& parent) const;
    Ref<SceneObject> Layer(const std::string& name);
    void SetScreenScaler();
    /// There is no room for it on this screen.
    static bool IsLeftOut(const RestaurantItemComponentsContainer& records);
    void CleanPreviousPlay();
    const RestaurantItemComponentsContainer& Records(const std::string& itemName) const;

    bool ChangeState(HierachyItemPart& clicked, const std::string& targetName,
                     const std::vector<SpineStateByInteractionInfo>& rules);
    bool Serve(const std::string& dish, Vec2 startPosition);

    int restaurant = 0;
    KitchenRecords rawContainers_s;
    std::vector<std::unique_ptr<HierachyItem>> hierachyItems_s;  // in the order in which they were finished
    std::size_t finished = 0;                                    // items that are built or left out
    std::string failure;                                         // why one of them couldn't be built
    std::vector<const HierachyItem*> coupling;                   // whose couples are being switched just now
};
