/*
 * Checks which popup EventPopupManager offers next, without opening a window. The tests hand it a
 * list with Take and then ask through Next. Asking already counts as showing, so the number and
 * order of the calls matter. Pass moves the clock, IncreaseMapCount stands for played levels, and
 * Restart builds a new manager over the same stored data, which separates what the device
 * remembers from what lasts for one session.
 */
#include "liveops/event_popups/EventPopupManager.h"

#include "backend/event/APIEventManager.h"
#include "engine/assets/Paths.h"
#include "engine/crypto/Crypto.h"
#include "engine/storage/Files.h"
#include "engine/time/Clock.h"
#include "framework/rules/RulesTest.h"
#include "store/purchases/IAPManager.h"

namespace {

constexpr int day = 86400;

struct EventPopupRules : RulesTest {
    std::unique_ptr<EventPopupManager> popups;

    EventPopupRules() {
        config.LoadLocalCfg();
        Restart();
    }
    /// What the device keeps stays.
    void Restart() { popups = std::make_unique<EventPopupManager>(); }

    // Zero stands for no popup, so it can't serve as an id in these lists. This is no mere look: a
    // call uses up one of the showings that a popup has for the day.
    int Next() {
        const EventPopupPtr next = popups->HasEventDatas();
        return next ? next->id : 0;
    }
    static void Pass(double seconds) { Clock::SetUtcNow(Clock::UtcNow() + seconds); }
    static EventPopupData Popup(int id, std::string condition = {}) {
        return {.id = id, .template_type = 1, .show_condition = std::move(condition)};
    }
};

}  // namespace

TEST_F(EventPopupRules, OneFollowsTheOther) {
    EventPopupData forced = Popup(1), third = Popup(3);
    forced.force_view = 1;
    third.show_map_count = 1;
    const std::vector<EventPopupData> all{forced, Popup(2, R"({"show_limit_per_day": 2})"), third};
    const auto offered = [&] { return std::vector{Next(), Next(), Next(), Next()}; };
    popups->Take(all);
    // The forced popup comes first and once, the second uses up its two showings of the day, and
    // the third still waits for a level.
    EXPECT_EQ(offered(), (std::vector{1, 2, 2, 0}));
    // Coming to the map is not a level. Only the scene "Blank" moves the count that show_map_count
    // asks for.
    popups->IncreaseMapCount("SceneMap");
    EXPECT_EQ(Next(), 0);
    popups->IncreaseMapCount("Blank");
    EXPECT_EQ(Next(), 3);
    Restart();
    popups->Take(all);
    // The forced popup comes again in a new session. The second has no showings left, as their
    // number is stored, and no level has been played for the third.
    EXPECT_EQ(offered(), (std::vector{1, 0, 0, 0}));
    Pass(day);
    // A new day gives the second popup two more showings. The forced one has had its turn in this
    // session, so it stays away.
    EXPECT_EQ(offered(), (std::vector{2, 2, 0, 0}));
}

TEST_F(EventPopupRules, EachConditionKeepsItAway) {
    APIEventManager::eventModel = ModelEvent{.id = 3, .time_to = "2024/03/07 13:00:00"};
    app.Add<IAPManager>();
    // Nine levels done make level 10 the next one, so a condition on level 10 is met and one on
    // level 11 is not.
    first.SetLevels(9);
    popups->AddIdToListViewedIds(50, Clock::Now());
    // This mark is dated 100 seconds ahead, so view_if_id 51 doesn't hold yet, while mark 50
    // counts at once.
    popups->AddIdToListViewedIds(51, Clock::Now() + 100);
    // A deadline that has passed keeps a popup away only together with an iapKey; alone it changes
    // nothing. A condition that can't be read counts as none, but leaves an error, which is
    // checked at the end.
    const struct {
        const char* condition;
        bool comes;
    } cases[] = {
        {"", true},
        {R"({"unlockAtResId": 1, "unlockAtLvl": 10})", true},
        {R"({"unlockAtResId": 1, "unlockAtLvl": 11})", false},
        {R"({"is_event_endless": 1})", true},
        {R"({"view_if_id": 50})", true},
        {R"({"view_if_id": 50, "show_if_other_day": 1})", false},
        {R"({"view_if_id": 51})", false},
        {R"({"view_if_id": 52})", false},
        {R"({"view_if_not_id": 52})", true},
        {R"({"view_if_not_id": 50})", false},
        {R"({"iapKey": "offer"})", true},
        {R"({"iapKey": "offer", "count_down_to": "2024/03/07 13:00:00"})", true},
        {R"({"iapKey": "offer", "count_down_to": "2024/03/07 11:00:00"})", false},
        {R"({"count_down_to": "2024/03/07 11:00:00"})", true},
        {"{", true},
    };
    int id = 0;
    for (const auto& each : cases) {
        // Each case gets a new id, so that what was shown in an earlier case can't decide this
        // one.
        popups->Take({Popup(++id, each.condition)});
        EXPECT_EQ(Next(), each.comes ? id : 0) << each.condition;
    }
    APIEventManager::eventModel = std::nullopt;
    popups->Take({Popup(++id, R"({"is_event_endless": 1})")});
    EXPECT_EQ(Next(), 0);
    EXPECT_TRUE(app.TakeErrors().front().starts_with("ParseCondition : "));
}

TEST_F(EventPopupRules, ThePlayerCanBeRidOfThem) {
    EventPopupData today = Popup(2);
    today.check_type = static_cast<int>(EVENT_POPUP_SETTING::DONT_SHOW_TODAY);
    // Popup 1 is refused for good, popup 2 for today, and popup 3 counts as bought. All three must
    // outlast both DeleteAll and a new manager, and a day later only popup 2 comes back.
    popups->SaveEventPoupSettings(EVENT_POPUP_SETTING::DONT_SHOW, 1);
    popups->SaveEventPoupSettings(EVENT_POPUP_SETTING::DONT_SHOW_TODAY, 2);
    EventPopupManager::SetEventIdBuy(3);
    Settings::DeleteAll();  // a logout doesn't bring them back
    Restart();
    popups->Take({Popup(1), today, Popup(3)});
    EXPECT_EQ(Next(), 0);
    Pass(day);
    EXPECT_EQ(Next(), 2);
    EXPECT_EQ(Next(), 0);
}

TEST_F(EventPopupRules, AMarkLeadsToTheNextOneWhenItIsRipe) {
    // Showing popup 1 sets mark 9, which is ripe after 60 seconds; exactly 60 are enough. Popup 2
    // waits for that mark and removes it when it is shown.
    popups->Take({Popup(1, R"({"need_set_view_id": 9, "time_next_view": 60, "show_limit_per_day": 1})"),
                  Popup(2, R"({"view_if_id": 9, "clear_view_ids": "[9]"})")});
    EXPECT_EQ(Next(), 1);
    EXPECT_EQ(Next(), 0);
    Pass(60);
    EXPECT_EQ(Next(), 2);
    EXPECT_FALSE(popups->IsViewedId(9));
}

TEST_F(EventPopupRules, WhatCantOpenIsPassedOver) {
    const std::string address = "https://example.com/offer";
    // The file is named after the MD5 of its address. The name has to be built the same way here,
    // or the manager wouldn't come upon the damaged file.
    const auto file = Paths::Persistent() / "event_popup" / Md5Hex(AsBytes(address));
    Files::WriteText(file, "PK, and then the line broke");
    // The stored showing times can't be read either. Popup 3 has a daily limit, so they are
    // needed, and must count as empty with a single error.
    Settings::Device().SetString("event_show_times_key", "{");
    // One has a template that can't be opened, the other a file that can't be read. A single call
    // of Next has to get past both.
    const EventPopupData unknown{.id = 1, .template_type = 5},
        damaged{.id = 2, .asset_url = address, .bundle_name = "Offer"};
    popups->Take({unknown, damaged, Popup(3, R"({"show_limit_per_day": 1})")});
    EXPECT_EQ(Next(), 3);
    EXPECT_FALSE(Files::Exists(file)) << "it can be fetched again";
    const std::vector<std::string> errors = app.TakeErrors();
    EXPECT_EQ(std::ranges::count_if(
                  errors, [](const std::string& line) { return line.starts_with("CountEventPopupShownTimes : "); }),
              1);
}

TEST_F(EventPopupRules, TheMapAdvertisesAnOfferUntilItsEnd) {
    popups->Take({Popup(7, R"({"count_down_to": "2024/03/07 13:00:00"})"), Popup(8)});
    const auto advertised = [&](int id) {
        EventPopupManager::SetEventIdNeedShowBtn(id);
        return bool(popups->CanShowEventPopupButton().popup);
    };
    // No id, an offer without a deadline and an id that isn't in the list all give no button.
    EXPECT_FALSE(advertised(0));
    EXPECT_FALSE(advertised(8));
    EXPECT_FALSE(advertised(9));
    EXPECT_TRUE(advertised(7));
    EXPECT_EQ(popups->CanShowEventPopupButton().until, DateTime(2024, 3, 7, 13));
    // An hour on, the deadline of 13:00 is reached, and the offer is no longer advertised.
    Pass(3600);
    EXPECT_FALSE(advertised(7));
}

TEST_F(EventPopupRules, TheLastPromotionOfTheStoreCounts) {
    app.Add<IAPManager>();
    EventPopupData one = Popup(1), two = Popup(2), broken = Popup(3);
    // All promotions aim at the same row of the shop table. Take writes them there in the order of
    // the list, so the second replaces the first, and the unreadable third leaves the row as it
    // is.
    const int pack = config.tableIAP.datas.front().id;
    const auto promotion = [pack](const char* product) {
        return R"([{"id": )" + std::to_string(pack) + R"(, "productId": ")" + product +
               R"(", "rewards": {"config": [{"type": 1, "quantity": 500}]}, "promoteExpriedAt": "2024/03/08 00:00:00"}])";
    };
    one.promote_iap_cfg = promotion("com.vqz.panderly.whiskpack1");
    two.promote_iap_cfg = promotion("com.vqz.panderly.whiskpack2");
    broken.promote_iap_cfg = "[{";
    popups->Take({one, two, broken});
    const IAPItemCfg& row = config.tableIAP.datas.front();
    EXPECT_EQ(row.promoteId, "com.vqz.panderly.whiskpack2");
    EXPECT_EQ(row.promoteRewards.config.front().quantity, 500);
    EXPECT_EQ(row.promoteExpriedAt, "2024/03/08 00:00:00");
    EXPECT_TRUE(app.TakeErrors().front().starts_with("CheckIfPromoteInAppCfg 1 :"));
}
