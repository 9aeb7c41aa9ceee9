/*
 * Plays levels with simulated players of different speed and compares a kitchen with itself after
 * upgrades or a newer pack. A kitchen is boiled down to a list of texts, so that two visits can be
 * compared with one EXPECT. The tests about winning use one Trials object per restaurant, so the
 * plays of a restaurant follow one another in the same object.
 */
#include <gtest/gtest.h>

#include "content/bundles/AssetBundleSupport.h"
#include "data/stores/DataManager.h"
#include "engine/ui/Image.h"
#include "map/goal/EnterLevel.h"
#include "simulation/kitchen/RestaurantController.h"
#include "simulation/kitchen/RestaurantUpgradeManager.h"
#include "simulation/level/GameplayManager.h"
#include "simulation/restaurant/LoadRestaurantManager.h"
#include "support/Packs.h"
#include "support/Trials.h"

namespace {

/// Whether a slow player without upgrades fails somewhere on the way to that level. Luck with the guests may save a
/// single one.
bool NeedsUpgradesBefore(Trials& t, packer::Play play) {
    // Tries the given level first and goes down to 6, so 20 means at most 15 plays, and the first
    // lost one settles it. Levels up to 5 are left out, since they must be winnable without
    // upgrades.
    for (; play.level > 5; --play.level)
        if (!t.Try(play, 1.2f, false)) return true;
    return false;
}

/// What the player's upgrades make of a restaurant: how it looks, what there is, how fast it is and what it brings.
std::vector<std::string> KitchenNow() {
    std::vector<std::string> facts;
    for (const auto& item : RestaurantController::Instance()->Items()) {
        for (const HierachyItemPart* part : item->FindActives(true)) {
            const auto picture = part->go_s->Get<Image>();
            facts.push_back(item->Name + " shows " + (picture ? (*picture->sprite)->name : part->AnimationName()) +
                            " at " + ToJson(part->go_s->Position()));
        }
        // Durations are read from the first part alone, one for each named animation.
        if (const auto& animation = item->GetPart(0).animation)
            for (const auto& [name, motion] : animation->Animations())
                facts.push_back(item->Name + " " + name + " lasts " + std::to_string(animation->Duration(name)));
    }
    for (const auto& [dish, info] : RestaurantUpgradeManager::CurrentServedInfos())
        facts.push_back(dish + " costs " + std::to_string(info.coins));
    for (const auto& [dish, picture] : LoadRestaurantManager::Content().GetBubbleSprites())
        facts.push_back(dish + " looks like " + picture->name);
    // Sorted, so that the order in which items and maps are walked can't make equal kitchens
    // differ.
    std::ranges::sort(facts);
    return facts;
}

}  // namespace

TEST(Restaurant, AKitchenThatStandsFollowsUpgradesLikeANewOne) {
    Trials t(1);
    const auto enter = [&t] {
        EnterLevel(t.id, 15, 1);
        t.AwaitLevel();
        const auto facts = KitchenNow();
        t.GoToMap();
        return facts;
    };
    t.GoToMap();
    const auto before = enter();
    for (const auto* lines : {&t.upgrades.machines, &t.upgrades.ingredients})
        for (const packer::UpgradeLine& line : *lines) {
            DataManager::Instance()->SetItemUpgradeData(t.id, line.id, 3);
            RestaurantUpgradeManager::UpgradeItem(t.id, line.name);
        }
    const auto upgraded = enter();
    // Without a difference here, the comparison below would pass even if upgrades did nothing.
    EXPECT_NE(upgraded, before);
    // Throws out the kitchen that stands, so the last visit has to build a new one from the
    // upgraded data.
    LoadRestaurantManager::CheckAndUnloadPreviousRest(true);
    EXPECT_EQ(upgraded, enter());
}

TEST(Restaurant, DishesKeepTheirPicturesWhenANewerPackArrives) {
    const InstalledGame t;
    // Marks restaurant 1 as downloaded in a version one above the default, before its content is
    // loaded.
    DownloadDefine::SetKeyDownloadFile(AssetBundleDefine::KeyOfRestaurant(1), AssetBundleSupport::DEFAULT_VERSION + 1);
    ASSERT_TRUE(LoadRestaurantManager::LoadResourceFromLocal(1));
    EXPECT_TRUE(LoadRestaurantManager::Content().GetGameplaySupportObject("cola"));
}

TEST(Restaurant, IsWonByAGoodPlayerWithTheUpgradesThatAreDue) {
    for (const int restaurant : {1, 2, 3}) {
        Trials t(restaurant);
        for (const int stage : {1, 2, 3})
            for (const int level : {2, 13, 20})
                EXPECT_TRUE(t.Try({stage, level}, 0.5f))
                    << "restaurant " << restaurant << ", stage " << stage << ", level " << level;
    }
}

TEST(Restaurant, IsWonByASlowPlayerWithoutUpgradesOnlyAtFirst) {
    for (const int restaurant : {1, 2, 3}) {
        SCOPED_TRACE(restaurant);
        Trials t(restaurant);
        // The false withholds the upgrades. The check after this loop wants at least one loss
        // among levels 6 to 20, so the difficulty is bounded from both sides.
        for (const int level : {2, 3, 4, 5}) EXPECT_TRUE(t.Try({1, level}, 1.2f, false)) << level;
        EXPECT_TRUE(NeedsUpgradesBefore(t, {1, 20}));
    }
}
