/*
 * Follows the daily tasks through draw, claim and the change of day. The fixture swaps the
 * configured table for one special task and six normal ones worth 2 gems each, so there are more
 * normal tasks than a day's draw takes. Claims lapse with the day while the drawn tasks stay,
 * which the tests show by pushing the clock on by 86400 seconds.
 */
#include "data/config/GameConfigManager.h"
#include "data/stores/DataManager.h"
#include "engine/time/Clock.h"
#include "map/happiness/HappinessManager.h"
#include "support/GameApp.h"

namespace {

struct HappinessTest : testing::Test {
    GameApp app;
    DataModel& save = DataManager::GetDataModel();
    HappinessManager& rules = HappinessManager::Instance();

    HappinessTest() {
        const GameRewards gems{{{.type = REWARD_TYPE::GEM, .quantity = 2}}};
        auto& table = GameConfigManager::Instance()->tableHappiness.datas;
        table = {{100, "", 10, HappinessType::Special, gems}};
        for (int id = 1; id <= 6; ++id) table.push_back({id, "", 10, HappinessType::Normal, gems});
        save.currency.SetGems(0);
    }
    std::vector<int> Ids() {
        std::vector<int> ids;
        for (const HappinessData& task : rules.TodaysTasks()) ids.push_back(task.id);
        return ids;
    }
};

}  // namespace

TEST_F(HappinessTest, TheSameTasksCanBeDoneAgainEachDay) {
    const std::vector<int> drawn = Ids();
    // Four of the six normal tasks and the special one, which comes last.
    ASSERT_EQ(drawn.size(), 5u);
    EXPECT_EQ(drawn.back(), 100);
    const HappinessData task = rules.TodaysTasks().front();
    EXPECT_TRUE(rules.Claim(task));
    EXPECT_FALSE(rules.Claim(task));
    EXPECT_EQ(Ids(), drawn);
    EXPECT_TRUE(HappinessManager::IsClaimed(task.id));

    Clock::SetUtcNow(Clock::UtcNow() + 86400);
    EXPECT_TRUE(rules.Claim(task));  // on the board that was opened yesterday
    EXPECT_EQ(Ids(), drawn);
    EXPECT_TRUE(HappinessManager::IsClaimed(task.id));
    // Two claims paid 2 gems each; the refused one paid nothing.
    EXPECT_EQ(save.currency.Gems(), 4);
}

TEST_F(HappinessTest, TheServerForgetsYesterdaysClaimsToo) {
    const std::vector<HappinessData> tasks = rules.TodaysTasks();
    rules.Claim(tasks[0]);
    Clock::SetUtcNow(Clock::UtcNow() + 86400);
    // Empties what is waiting to be pushed, so that the JSON read below stems from the second
    // claim. That claim has to reset yesterday's task to 0 as well as set its own to 1.
    DataSyncUtils::ClearSyncDatas();
    rules.Claim(tasks[1]);
    // happiness_i holds JSON as text inside the outer JSON, hence the two parses.
    const JsonValue pushed = ParseJson(ParseJson(DataSyncUtils::ToJsonLite())["happiness_i"].Text())["ch"];
    EXPECT_EQ(pushed[std::to_string(tasks[0].id)].Number(), 0);
    EXPECT_EQ(pushed[std::to_string(tasks[1].id)].Number(), 1);
}

TEST_F(HappinessTest, ATaskThatIsGoneBringsNewOnes) {
    // Id 77 isn't in the table, so the stored draw can't be kept and there have to be five valid
    // tasks again; text that isn't JSON ends the same way.
    for (const char* stored : {"[1,2,3,77,100]", "oops", ""}) {
        save.happiness.SetString("happiness_ids", stored);
        EXPECT_EQ(Ids().size(), 5u) << stored;
    }
    app.TakeErrors();                                               // the log tells of the damaged one
    GameConfigManager::Instance()->tableHappiness.datas.resize(3);  // a special one and two others
    save.happiness.SetString("happiness_ids", "");
    // With ids 100, 1 and 2 left, the draw makes do with three instead of five.
    EXPECT_EQ(Ids().size(), 3u);
}
