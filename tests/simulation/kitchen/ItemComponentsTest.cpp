/*
 * Reads item components from two parallel lists, type names and JSON texts, into typed data, and
 * writes them back. The tests fix the defaults of fields left out, the short forms of a record,
 * and what an error has to mention. The last one maps a part's index to the part of another item
 * that answers it.
 */
#include "simulation/kitchen/ItemComponents.h"

#include <gtest/gtest.h>

#include "support/TestApp.h"

TEST(ItemComponents, AreReadInTheirOrder) {
    TestApp app;
    RestaurantItemComponentsContainer item;
    item.SetData({{"Gameplay.DrinkFall", "Unknown", "InteractToCreateOtherItem", "Gameplay.DrinkFall"},
                  {R"({"flows":[{"targetName":"nozzle"}]})", "{}", R"({"interactions":[{"itemName":"patty"}]})", "{}"}},
                 "Items");
    // All four names stay in the order list, the unknown and the repeated one included.
    EXPECT_EQ(item.componentOrderList.size(), 4u);
    ASSERT_TRUE(item.drinkFallData);
    EXPECT_FALSE(item.changeStateToChangeStateData);
    // The second record of this type is empty and does not wipe out the flow read from the first.
    const ChangeStateToChangeStateInfo& flow = item.drinkFallData->flows.at(0);
    EXPECT_EQ(flow.targetName, "nozzle");
    // From here on these are defaults, as the records name neither a chain, a quantity, a type nor
    // a clock state.
    EXPECT_TRUE(flow.chains.isSame);
    const CreateItemByInteractionInfo& tap = item.interactToCreateOtherItemData->interactions.at(0);
    EXPECT_EQ(tap.quantity, 1);
    EXPECT_EQ(tap.type, USER_INTERACTION_TYPE::CLICK);
    EXPECT_EQ(tap.whenFoodTimerInState, FOOD_TIMER_TYPE::FOOD_TIMER_TYPE_COUNT);
    EXPECT_EQ(RestaurantItemComponentsContainer::Keys().size(), 23u);
}

TEST(ItemComponents, AreWrittenAsTheyAreRead) {
    TestApp app;
    RestaurantItemComponentsContainer item, again;
    item.componentOrderList = {"StateFlow", "Couple"};
    // Short forms: a flow as a plain list, where the second text is toAnimation, and below a bare
    // text that stands for linkedItemName. They must survive being written and read again.
    item.ReadRecord("StateFlow", ParseJson(R"([["cook", "cooked"]])"), Strict);
    item.ReadRecord("Couple", ParseJson(R"({"info": "lamp"})"), Strict);
    again.SetData(item.GetData(), "Items");
    EXPECT_EQ(again.componentOrderList, item.componentOrderList);
    EXPECT_EQ(again.stateFlowData->flows.at(0).toAnimation, "cooked");
    EXPECT_EQ(again.coupleData->info.linkedItemName, "lamp");
}

TEST(ItemComponents, ErrorsNameFileAndRecord) {
    TestApp app;
    RestaurantItemComponentsContainer item;
    // Refused are a type without a record, an empty type and an empty record. Two empty lists are
    // fine.
    for (const ComponentData& data : {ComponentData{{"StateFlow"}, {}}, {{""}, {"{}"}}, {{"StateFlow"}, {""}}})
        EXPECT_FALSE(ComponentData::Validate(data));
    EXPECT_TRUE(ComponentData::Validate({}));
    try {
        item.SetData({{"StateFlow"}, {R"({"flows":[{"isLoop":"yes"}]})"}}, "Restaurant_1/Items");
        // Reached only if nothing was thrown. FAIL returns from the test and throws nothing, so
        // the handler below does not swallow it.
        FAIL();
    } catch (const Error& error) {
        const std::string text = error.what();
        for (const char* part : {"Restaurant_1/Items", "StateFlow", "isLoop"})
            EXPECT_NE(text.find(part), text.npos) << text;
    }
}

TEST(ItemComponents, AChainTellsWhichPartAnswers) {
    TestApp app;
    // Without a chain the answer is -1, and with the same order it is the index itself. A crossed
    // chain looks it up: {1, 0} sends 1 to 0, and 2 lies beyond the list and throws.
    EXPECT_EQ((ItemChains{}.TargetIndex("cup", 2)), -1);
    EXPECT_EQ((ItemChains{true, true, {}}.TargetIndex("cup", 2)), 2);
    const ItemChains crossed{true, false, {1, 0}};
    EXPECT_EQ(crossed.TargetIndex("cup", 1), 0);
    EXPECT_THROW(crossed.TargetIndex("cup", 2), Error);
}
