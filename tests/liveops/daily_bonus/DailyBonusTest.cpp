/*
 * Tests which day of the seven-day bonus is due and what its window pays. The due day follows from
 * the last claimed day and the time stored with it, so tests store a state with Claimed, move the
 * clock and ask GetDayRewards, or open the window and tap.
 */
#include "data/config/GameConfigManager.h"
#include "data/stores/DataManager.h"
#include "engine/time/Clock.h"
#include "framework/ui/UIConstants.h"
#include "liveops/daily_bonus/DailyBonusController.h"
#include "support/GameApp.h"

namespace {

struct DailyBonusTest : testing::Test {
    GameApp app;
    DataModel& save = DataManager::GetDataModel();
    DailyBonusManager& rules = DailyBonusManager::Instance();
    int closed = 0;

    /// Each day gives as many gems as its number.
    void Open() {
        // Appends to the table, so a second call in the same test would add the seven days again.
        for (int day = 1; day <= 7; ++day)
            GameConfigManager::Instance()->tableDailyBonus.datas.push_back(
                {.day = day, .rewards = {{{.type = REWARD_TYPE::GEM, .quantity = day}}}, .img = "Gem"});
        save.currency.SetGems(0);
        PopupManager::Instance()->OpenPopupWindows(UIConstants::UIDailyBonus, {.onHideCallBack = [this] { ++closed; }});
        app.Run(0.5);
    }
    void Claimed(int day) { rules.SaveDailyBonusState({day, rules.GetDue().until}); }
    int AfterDays(int days) {
        Clock::SetUtcNow(Clock::UtcNow() + days * 86400.0);
        return rules.GetDayRewards();
    }
};

}  // namespace

TEST_F(DailyBonusTest, EachDayLeadsToTheNextAndAMissedOneToTheFirst) {
    EXPECT_EQ(rules.GetDayRewards(), 1);
    // -1 means that nothing is due. After day 3 the next day gives 4, a missed day leads back to
    // 1, day 7 wraps to 1, and a clock that was set back gives nothing.
    const struct { int claimed, days, due; } cases[] = {{3, 0, -1}, {3, 1, 4}, {3, 2, 1}, {7, 1, 1}, {3, -2, -1}};
    for (const auto& each : cases) {
        Claimed(each.claimed);
        EXPECT_EQ(AfterDays(each.days), each.due) << each.claimed << " after " << each.days;
    }
    // A time that can't be read starts the row again at day 1.
    save.dailyBonus.SetString("next_time", "soon");
    EXPECT_EQ(rules.GetDayRewards(), 1);
}

TEST_F(DailyBonusTest, WhatWasShownBeforeMidnightIsWhatIsPaidAndStored) {
    Claimed(2);
    Clock::SetUtcNow(DateTime(2024, 3, 8, 23, 59));
    Open();
    app.TapAt({-900, -500});  // only a claim closes it
    app.Run(0.5);
    Clock::SetUtcNow(DateTime(2024, 3, 9, 0, 1));
    app.Tap("btnClaim");
    app.Run(2);
    EXPECT_EQ(save.currency.Gems(), 3);
    EXPECT_EQ(save.dailyBonus.GetInt("last_idx"), 3);
    // The claim counts for 8 March, when the window was opened, so on the 9th day 4 is due at
    // once.
    EXPECT_EQ(rules.GetDayRewards(), 4);
    EXPECT_TRUE(PopupManager::Instance()->IsNoActivePopup());
}

TEST_F(DailyBonusTest, ASecondTapOnlyClosesItAtOnce) {
    Open();
    app.Tap("btnClaim");
    app.Run(0.1);
    app.Tap("btnClaim");
    app.Run(0.4);
    EXPECT_EQ(closed, 1);
    app.Run(2);
    EXPECT_EQ(closed, 1);
    EXPECT_EQ(save.currency.Gems(), 1);
}
