#include <gtest/gtest.h>

#include "data/stores/DataManager.h"
#include "engine/base/Records.h"
#include "engine/scene/Scenes.h"
#include "engine/storage/Files.h"
#include "engine/ui/Image.h"
#include "framework/core/SceneName.h"
#include "packer/restaurants/Upgrades.h"
#include "simulation/kitchen/RestaurantController.h"
#include "simulation/kitchen/RestaurantUpgradeManager.h"
#include "simulation/level/GameplayManager.h"
#include "simulation/restaurant/LoadRestaurantManager.h"
#include "support/Barista.h"
#include "support/InstalledGame.h"
#include "support/Lessons.h"
#include "support/Packs.h"
#include "support/Scooper.h"

namespace {

packer::Upgrades UpgradesOf(const std::string& restaurant) {
    const auto program = std::filesystem::read_symlink("/proc/self/exe");
    const auto sources = program.parent_path() / "../../assets/restaurants";
    return FromJson<packer::Upgrades>(Files::ReadText(sources / restaurant / "upgrades.json"), Strict);
}

/// The installed game, from its first start on.
struct Restaurant : testing::Test {
    InstalledGame t;
    int id = 1;
    packer::Upgrades upgrades = UpgradesOf("1-grill");

    Restaurant() {
        FollowLessons(t);
        SkipLessons();
        Cook(t, 0.5f).PlayLevel();  // the first level comes by itself
        t.TakeErrors();             // there is no server
    }
    void LeaveForTheMap() {
        for (int second = 0; second < 20 && Scenes::Active() != SceneName::SCENE_MAP; ++second) {
            t.Run(1);
            for (const char* name : {"btnClaim", "btnGreat", "btnCancel", "btnClose"}) try {
                    t.Tap(name);
                } catch (const Error&) {
                    // it isn't there, or something lies on top
                }
        }
        t.Run(2);
    }
    /// With the upgrades that are due by then, or with none. Says whether the goal was reached.
    template <class Player = Cook>
    bool Play(packer::Play play, float secondsForATap, bool improves) {
        LeaveForTheMap();
        for (const auto* lines : {&upgrades.machines, &upgrades.ingredients})
            for (const packer::UpgradeLine& line : *lines)
                DataManager::Instance()->SetItemUpgradeData(id, line.id,
                                                            improves ? upgrades.RankAt(line.name, play) + 1 : 1);
        LoadRestaurantManager::CheckAndUnloadPreviousRest(true);
        LoadRestaurantManager::LoadGameplay({.rest = id, .level = play.level, .stage = play.stage});
        t.AwaitLevel();
        Player(t, secondsForATap).PlayLevel();
        return levelState->PreviousGameplayState == PREVIOUS_GAMEPLAY_STATE::WON;
    }
    template <class Player = Cook>
    void WinEveryStage() {
        for (const int stage : {1, 2, 3})
            for (int level = 1; level <= 20; ++level)
                EXPECT_TRUE(Play<Player>({stage, level}, 0.5f, true))
                    << "restaurant " << id << ", stage " << stage << ", level " << level;
    }
    /// Whether a slow player without upgrades fails somewhere on the way to that level. Luck with the guests may save
    /// a single one.
    template <class Player = Cook>
    bool NeedsUpgradesBefore(packer::Play play) {
        for (; play.level > 5; --play.level)
            if (!Play<Player>(play, 1.2f, false)) return true;
        return false;
    }
};

/// What the player's upgrades make of a restaurant: how it looks, what there is, how fast it is and what it brings.
std::vector<std::string> KitchenNow() {
    std::vector<std::string> facts;
    for (const auto& item : RestaurantController::Instance()->Items()) {
        for (const HierachyItemPart* part : item->FindActives(true)) {
            const auto picture = part->go_s->Get<Image>();
            facts.push_back(item->Name + " shows " + (picture ? (*picture->sprite)->name : part->AnimationName()) +
                            " at " + ToJson(part->go_s->Position()));
        }
        if (const auto& animation = item->GetPart(0).animation)
            for (const auto& [name, motion] : animation->Animations())
                facts.push_back(item->Name + " " + name + " lasts " + std::to_string(animation->Duration(name)));
    }
    for (const auto& [dish, info] : RestaurantUpgradeManager::CurrentServedInfos())
        facts.push_back(dish + " costs " + std::to_string(info.coins));
    for (const auto& [dish, picture] : LoadRestaurantManager::Content().GetBubbleSprites())
        facts.push_back(dish + " looks like " + picture->name);
    std::ranges::sort(facts);
    return facts;
}

}  // namespace

TEST_F(Restaurant, AKitchenThatStandsFollowsUpgradesLikeANewOne) {
    const auto enter = [this] {
        LoadRestaurantManager::LoadGameplay({.rest = id, .level = 15, .stage = 1});
        t.AwaitLevel();
        const auto facts = KitchenNow();
        GameplayManager::Instance()->OnBreak(true, false);
        LeaveForTheMap();
        return facts;
    };
    LeaveForTheMap();
    const auto before = enter();
    for (const auto* lines : {&upgrades.machines, &upgrades.ingredients})
        for (const packer::UpgradeLine& line : *lines) {
            DataManager::Instance()->SetItemUpgradeData(id, line.id, 3);
            RestaurantUpgradeManager::UpgradeItem(id, line.name);
        }
    const auto upgraded = enter();
    EXPECT_NE(upgraded, before);
    LoadRestaurantManager::CheckAndUnloadPreviousRest(true);
    EXPECT_EQ(upgraded, enter());
}

TEST_F(Restaurant, DishesKeepTheirPicturesWhenANewerPackArrives) {
    DownloadDefine::SetKeyDownloadFile(AssetBundleDefine::KeyOfRestaurant(id), AssetBundleSupport::DEFAULT_VERSION + 1);
    ASSERT_TRUE(LoadRestaurantManager::LoadResourceFromLocal(id));
    EXPECT_TRUE(LoadRestaurantManager::Content().GetGameplaySupportObject("cola"));
}

TEST_F(Restaurant, AGoodPlayerWinsWithTheUpgradesThatAreDue) {
    for (const int stage : {1, 2, 3})
        for (const int level : {2, 10, 20})
            EXPECT_TRUE(Play({stage, level}, 0.5f, true)) << "stage " << stage << ", level " << level;
}

TEST_F(Restaurant, ASlowPlayerWithoutUpgradesWinsOnlyAtFirst) {
    for (const int level : {2, 3, 4, 5}) EXPECT_TRUE(Play({1, level}, 1.2f, false)) << level;
    EXPECT_TRUE(NeedsUpgradesBefore({1, 14}));
}

TEST_F(Restaurant, TheSecondOneIsWonByTurningPancakesInTime) {
    InstallRestaurant(id = 2);
    upgrades = UpgradesOf("2-cafe");
    for (const int stage : {1, 2, 3})
        for (const int level : {2, 13, 20})
            EXPECT_TRUE(Play<Barista>({stage, level}, 0.5f, true)) << "stage " << stage << ", level " << level;
    EXPECT_TRUE(Play<Barista>({1, 5}, 1.2f, false));
    EXPECT_TRUE(NeedsUpgradesBefore<Barista>({1, 14}));
}

TEST_F(Restaurant, TheThirdOneIsWonByMakingWhatIsOrdered) {
    InstallRestaurant(id = 3);
    upgrades = UpgradesOf("3-icecream");
    for (const int stage : {1, 2, 3})
        for (const int level : {1, 16, 20})
            EXPECT_TRUE(Play<Scooper>({stage, level}, 0.5f, true)) << "stage " << stage << ", level " << level;
    EXPECT_TRUE(Play<Scooper>({1, 5}, 1.2f, false));
    EXPECT_TRUE(NeedsUpgradesBefore<Scooper>({2, 14}));
}

/// All that the three have. For those who tune them, since it takes a minute or two.
TEST_F(Restaurant, DISABLED_AGoodPlayerWinsEveryStage) {
    WinEveryStage();
    InstallRestaurant(id = 2);
    upgrades = UpgradesOf("2-cafe");
    WinEveryStage<Barista>();
    InstallRestaurant(id = 3);
    upgrades = UpgradesOf("3-icecream");
    WinEveryStage<Scooper>();
}
