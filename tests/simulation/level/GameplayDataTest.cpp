/*
 * Turns a level's menu row into customer orders and looks up level rows, for ordinary levels and
 * for the endless run. The fixture makes restaurant 3 current and writes its menu, then SetMenu
 * supplies a table with a single level and stage. The data manager is a singleton shared by the
 * tests, so SetMenu disposes of what it holds before writing new rows.
 */
#include "simulation/level/GameplayDataManager.h"

#include <algorithm>

#include "simulation/level/GameplayManager.h"
#include "support/GameplayFiles.h"

namespace {

using Gameplay::GameplayDataManager;

constexpr const char* menu = R"({"menuDataStructure": {
    "items": [{"id": "burger", "serveNames": ["plain", "cheese"]}, {"id": "cola", "serveNames": ["cola"]}],
    "idsList": [{"items": ["burger", "burger", "burger"]}, {"items": ["burger", "cola"]}] }})";

struct GameplayDataTest : testing::Test {
    LevelDataApp app;
    GameplayDataManager& data = GameplayDataManager::Instance();

    GameplayDataTest() {
        levelState->CurrentRestaurant = 3;
        app.Write(3, "GameplayConfigs", menu);
    }
    void SetMenu(const std::string& row) {
        data.Dispose(-1);
        app.Write(3, "DataFile", R"({"levels":[{"classes":[{"gameplay":{"winScore":50},"menu":)" + row + "}]}]}");
    }
};

}  // namespace

TEST_F(GameplayDataTest, DealsExactlyTheDishesAndShapesThatTheRowCounts) {
    // One order of the first shape needs three burgers. The counts 2 and 1 follow the order of
    // serveNames, which makes two plain and one cheese.
    SetMenu(R"({"itemsDatas": [{"items": [2, 1]}], "idsListDatas": [1, 0]})");
    const auto orders = data.GenerateOrders();
    ASSERT_EQ(orders.size(), 1u);
    Order dishes = orders[0];
    std::ranges::sort(dishes);
    EXPECT_EQ(dishes, (Order{"cheese", "plain", "plain"}));

    // Two orders of burger with cola need two burgers while four are counted, so a surplus is
    // accepted. Cola has no counts in the row and is still dealt.
    SetMenu(R"({"itemsDatas": [{"items": [2, 2]}], "idsListDatas": [0, 2]})");
    for (const Order& order : data.GenerateOrders()) EXPECT_EQ(std::ranges::count(order, "cola"), 1);
    EXPECT_EQ(data.GetCustomerNumber(3, 1, 1), 2);

    // Three burgers are due each time: one dish is too few, three counts exceed the two serve
    // names, and an empty list offers nothing.
    for (const char* bad : {R"({"itemsDatas": [{"items": [1]}], "idsListDatas": [1]})",
                            R"({"itemsDatas": [{"items": [1, 1, 1]}], "idsListDatas": [1]})",
                            R"({"itemsDatas": [], "idsListDatas": [1]})"}) {
        SetMenu(bad);
        EXPECT_THROW(data.GenerateOrders(), Error) << bad;
    }
}

TEST_F(GameplayDataTest, RowsThatThereArentAreNone) {
    SetMenu("{}");
    EXPECT_EQ(data.GetGameplayData(3, 1, 1)->winScore, 50);
    // Levels and stages count from 1, so 0 and 2 both miss the single row.
    for (const auto& [level, stage] : {std::pair{0, 1}, {1, 0}, {2, 1}, {1, 2}}) {
        EXPECT_FALSE(data.GetGameplayData(3, level, stage));
        EXPECT_EQ(data.GetCustomerNumber(3, level, stage), -1);
    }
    EXPECT_THROW(data.CheckAndLoad(0), Error);
    EXPECT_THROW(data.CheckAndLoad(7), Error);
}

TEST_F(GameplayDataTest, TheEndlessRunGoesOnToItsLastRow) {
    app.Write(3, "DataFileEndless", R"({"rows":[{"gameplay":{"Goal":100}},{"gameplay":{"Goal":200}}]})");
    SetMenu("{}");
    GameplayManager::SetStage(0);
    levelState->CurrentLevel = 1;
    data.OnSetupLevel();
    EXPECT_EQ(data.CurrentGameplayDataRowEndless->Goal, 100);
    EXPECT_TRUE(data.OnNextEndlessLevel());
    EXPECT_FALSE(data.OnNextEndlessLevel());
    EXPECT_EQ(data.CurrentGameplayDataRowEndless->Goal, 200);
    // The map may ask about ordinary levels meanwhile.
    EXPECT_EQ(data.GetGameplayData(3, 1, 1)->winScore, 50);
    int dishes = 0;
    for (const Order& order : data.GenerateOrders()) dishes += static_cast<int>(order.size());
    // Orders hold at most three dishes, so dealing until 100 is reached can overshoot by two: 99 +
    // 3 = 102.
    EXPECT_GE(dishes, 100);
    EXPECT_LE(dishes, 102);
}
