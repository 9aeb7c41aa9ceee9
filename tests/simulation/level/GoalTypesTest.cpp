/*
 * Puts level codes through eight predicates that tell which goal a code sets, which conditions it
 * adds and whether it is hard.
 */
#include "simulation/level/GoalTypes.h"

#include <gtest/gtest.h>

TEST(GoalTypesTest, ACodeStandsForAGoalAndItsConditions) {
    using namespace GameUtils;
    const auto told = [](int code) {
        std::string all;
        const std::pair<bool (*)(int), const char*> tests[] = {{IsLevelCoin, "coin "},
                                                               {IsLevelDish, "dish "},
                                                               {IsLevelLike, "like "},
                                                               {IsLevelTimer, "timer "},
                                                               {IsLevelNoBurnt, "burnt "},
                                                               {IsLevelNoTrash, "trash "},
                                                               {IsLevelNoCustomerLeave, "leave "},
                                                               {IsHardLevel, "hard "}};
        // Names are joined in table order, so an expected string must list them that way, each
        // with its trailing space.
        for (const auto& [test, name] : tests)
            if (test(code)) all += name;
        return all;
    };
    EXPECT_EQ(told(0), "");
    EXPECT_EQ(told(1), "coin ");
    EXPECT_EQ(told(9), "");
    // Hardness isn't a matter of counting conditions: 20 and 44 both have three, yet 20 is hard
    // and 44 isn't.
    EXPECT_EQ(told(20), "timer burnt trash hard ");
    EXPECT_EQ(told(23), "dish leave ");
    EXPECT_EQ(told(44), "like timer burnt leave ");
    EXPECT_EQ(told(45), "");
}
