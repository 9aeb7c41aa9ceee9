/*
 * Checks lookups by restaurant id and the place where the map opens, after loading a map of two
 * entries or changing unlock states.
 */
#include "data/tables/APIItemMapSupport.h"

#include "content/packs/RestaurantUnlock.h"
#include "framework/rules/RulesTest.h"

struct APIItemMapSupportTest : RulesTest {};

TEST_F(APIItemMapSupportTest, RestaurantsAreCountedInTheOrderOfTheMap) {
    APIItemMapSupport::GetConfigureMap({{.id_map = 7, .num_stage = 2, .res_name = "Sunny Grill"}, {.id_map = 1}});
    EXPECT_EQ(APIItemMapSupport::ListIdMap(), (std::vector{7, 1}));
    // The index counts from 1 in map order, so id 1, the second entry, gives 2, and an unknown id
    // gives -1.
    EXPECT_EQ(APIItemMapSupport::GetIndexResById(1), 2);
    EXPECT_EQ(APIItemMapSupport::GetIndexResById(9), -1);
    EXPECT_TRUE(APIItemMapSupport::IsFirstRest(7));
    EXPECT_EQ(APIItemMapSupport::GetRestaurantName(7), "Sunny Grill");
    EXPECT_EQ(APIItemMapSupport::GetMaxStageRestaurant(7), 2);
    // An unknown restaurant counts as having one stage.
    EXPECT_EQ(APIItemMapSupport::GetMaxStageRestaurant(9), 1);
    EXPECT_EQ(app.TakeErrors().size(), 1u);
}

TEST_F(APIItemMapSupportTest, TheMapOpensOnTheLastRestaurantThatCanBePlayed) {
    second.SetUnlockState(1);  // its pack isn't here
    EXPECT_EQ(APIItemMapSupport::GetMapToScroll(), 1);
    first.SetUnlockState(0);
    EXPECT_EQ(APIItemMapSupport::GetMapToScroll(), 0);
}
