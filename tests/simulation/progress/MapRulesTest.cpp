/*
 * Checks the rules of the map on three small restaurants: which levels the keys open, when a gift
 * box shows, where Play leads and when a rating is due. The constructor hands the map to
 * GetConfigureMap, so each test starts from it and changes only the save or the config. The
 * recommended level is read from what GetListLevelRecoment worked out, which is why the tests call
 * that again after changing stages.
 */
#include "content/packs/RestaurantUnlock.h"
#include "framework/rules/RulesTest.h"
#include "simulation/progress/APILevelSupport.h"
#include "simulation/progress/KeyGates.h"
#include "simulation/progress/MapPrompts.h"

using namespace APIItemMapSupport;

struct MapRulesTest : RulesTest {
    MapRulesTest() {
        // The ids run 1, 4, 2, so an id taken for a position shows up as a wrong neighbour. Each
        // pair of unlock_data is the level of a gate and the keys it takes.
        GetConfigureMap({{.id_map = 1, .require_key = 4, .num_level = 10, .unlock_data = {{5, 3}, {10, 6}, {15, 9}}},
                         {.id_map = 4, .num_level = 2},
                         {.id_map = 2, .num_level = 2}});
    }
};

TEST_F(MapRulesTest, KeysOpenTheGatesOfARestaurantAndTheNextOne) {
    // Two keys stop at the gate of level 5. Three pass it and show levels up to the next gate at
    // 10, six up to 15, and 20 keys show no more than that.
    for (const auto& [keys, levels] : {std::pair{0, 5}, {2, 5}, {3, 10}, {5, 10}, {6, 15}, {20, 15}}) {
        first.SetTotalKeys(keys);
        EXPECT_EQ(GetLevelShowByKey(1), levels) << keys;
        EXPECT_EQ(CheckEnoughKeyToUnlockCurrentRest(4), keys >= 4);
    }
    EXPECT_EQ(GetLevelShowByKey(4), 0);
    EXPECT_EQ(GetNumKeyRequireLevel(10, 1), 6);
    // Level 9 has no gate, hence -1.
    EXPECT_EQ(GetNumKeyRequireLevel(9, 1), -1);

    for (const int passed : {4, 5, 6, 15}) {
        first.SetLevels(passed);
        EXPECT_TRUE(IsShowGiftBox(1, 5)) << passed;
    }
    EXPECT_FALSE(IsShowGiftBox(1, 15)) << "the last gate has none";
    APILevelSupport::SetKeyClaimGiftState(1, 5);
    EXPECT_FALSE(IsShowGiftBox(1, 5));
    // Stage 0 is the place of the gate in the list, so it means the gift of level 5 claimed above.
    EXPECT_TRUE(APILevelSupport::CheckIsClaimGiftByStage(1, 0));
}

TEST_F(MapRulesTest, RestaurantsFollowTheOrderOfTheMap) {
    EXPECT_EQ(GetRestUnlockByIdRest(1), 4);
    EXPECT_EQ(GetRestUnlockByIdRest(2), -1);
    EXPECT_EQ(GetIdPreviousRest(1), -1);
    EXPECT_EQ(GetIdPreviousRest(2), 4);
    EXPECT_TRUE(IsLastRest(2));
    EXPECT_EQ(GetTotalStar(1), 30);

    // For an unknown id each getter has its own fallback, and only one of them logs an error.
    EXPECT_EQ(GetIndexResById(99), -1);
    EXPECT_EQ(GetMaxLevelRestaurant(99), 0);
    EXPECT_EQ(GetRestUnlockByIdRest(99), -1);
    EXPECT_EQ(GetMaxStageRestaurant(99), 1);
    EXPECT_EQ(app.TakeErrors(), std::vector<std::string>{"GetMaxLevelRestaurant index map not found!"});
}

TEST_F(MapRulesTest, PlayLeadsToTheFirstLevelOfTheLowestStageThatIsLeft) {
    APILevelSupport::GetListLevelRecoment();
    EXPECT_EQ(APILevelSupport::GetLevelRecoment(1), 1);
    // Stage 1 is the lowest left and level 4 the first to have it, so Play leads to level 4 in
    // class 2.
    SetStages(first, {2, 2, 2, 1, 1, 1, 1, 1, 1, 1});
    APILevelSupport::GetListLevelRecoment();
    EXPECT_EQ(APILevelSupport::GetLevelRecoment(1), 4);
    EXPECT_EQ(APILevelSupport::GetClassRecoment(1), 2);
    EXPECT_EQ(APILevelSupport::GetNameButtonPlay(1), "4");
    SetStages(first, std::vector<int>(10, 3));
    APILevelSupport::GetListLevelRecoment();
    EXPECT_EQ(APILevelSupport::GetNameButtonPlay(1), "Play");
    EXPECT_EQ(APILevelSupport::GetNameButtonPlay(99), "");
}

TEST_F(MapRulesTest, ARatingIsAskedForAfterMoreAndMoreWins) {
    config.tableGlobal.countLvRate = {3, 5};
    save.tutorial.SetInt("tut_rate", 1);
    // The list has two entries, so after 7 showings its last one still holds and 5 wins are
    // needed.
    for (const auto& [shown, wins, due] : {std::tuple{0, 2, false}, {0, 3, true}, {7, 4, false}, {7, 5, true}}) {
        save.tutorial.SetInt("time_show_rate", shown);
        save.tutorial.SetInt("count_show_rate", wins);
        EXPECT_EQ(CanShowRatePopup(), due) << shown << " " << wins;
    }
    save.tutorial.SetInt("is_rate", 1);
    EXPECT_FALSE(CanShowRatePopup());
}
