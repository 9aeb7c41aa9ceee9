/*
 * Checks mails whose data are put into the save without asking the player. Each test gives the
 * server a list and enters the map, which fetches the mails, applies a forced one, reports it and
 * loads the map again. As the server goes on sending the same list, the game itself has to
 * remember what it has applied, for each player and across restarts.
 */
#include "social/mail/ForcedMail.h"

#include "backend/account/APIServerManager.h"
#include "engine/scene/Scenes.h"
#include "framework/core/SceneName.h"
#include "social/mail/MailTest.h"

namespace {

EmailData Forced(int id, const std::string& gift) {
    return {.id = id, .email_type = EMAIL_TYPE::FORCESET_NO_CONFIRM, .gift = gift};
}
constexpr const char* hundredGems = R"({"reward": [{"type": 1, "quantity": 100}]})";
constexpr const char* report = "email_user_claim_force_set_success";

struct ForcedMailTest : MapMailTest {
    ForcedMailTest() { save.currency.SetGems(5); }
};

}  // namespace

TEST_F(ForcedMailTest, IsAppliedOnceHoweverOftenItComes) {
    Send({Forced(12, hundredGems)});
    EnterMap();
    EXPECT_EQ(save.currency.Gems(), 100);
    EXPECT_EQ(Scenes::Active(), SceneName::SCENE_MAP);
    EXPECT_EQ(DataLoginUtils::SyncForceLastDeviceId(), 1);

    // 120 differs from the 100 in the mail, so applying it a second time would show. The report is
    // repeated nevertheless.
    save.currency.SetGems(120);
    const std::size_t before = server.Asked(report);
    EnterMap();
    EXPECT_EQ(save.currency.Gems(), 120);
    EXPECT_EQ(server.Asked(report), before + 1) << "the server still has it";

    // What has been applied is remembered by player, so mail 12 is new to player 8 and sets 100
    // again.
    DataLoginUtils::SetSyncUserId(8);
    EnterMap();
    EXPECT_EQ(save.currency.Gems(), 100) << "another player was never given it";
}

TEST_F(ForcedMailTest, ASecondOneFollowsWithTheNextList) {
    Send({{.id = 11, .email_type = EMAIL_TYPE::GIFT, .gift = R"([{"type": 1, "quantity": 3}])"},
          Forced(12, hundredGems),
          Forced(13, R"({"res": [{"id": 1, "level": 4, "lvl_stage": 2, "unlock_state": 1}]})")});
    EnterMap();
    EXPECT_EQ(save.currency.Gems(), 100);
    app.Run(3);
    // Three lists are asked for: one on entering, one after mail 12 and one after mail 13.
    app.Await([&] { return server.Asked("email_user_get") == 3; });  // each one brings the map anew
    EXPECT_EQ(save.Restaurant(1).Levels(), 4);
}

TEST_F(ForcedMailTest, WhatCantBeReadChangesNothing) {
    // The last one has a readable reward and an unreadable id. The gems must stay at 5 there too,
    // so the whole gift has to be read before a part of it is applied.
    const char* broken[]{R"({"reward":[)", "[]", "",
                         R"({"reward": [{"type": 1, "quantity": 100}], "res": [{"id": "two"}]})"};
    for (const char* gift : broken) {
        Send({Forced(12, gift)});
        EnterMap();
        EXPECT_EQ(save.currency.Gems(), 5) << gift;
        EXPECT_EQ(server.Asked(report), 0u) << gift;
        EXPECT_EQ(app.TakeErrors().size(), 1u) << gift;
    }
}

TEST_F(ForcedMailTest, WaitsUntilItIsClearWhoPlaysWithWhichSave) {
    Send({Forced(12, hundredGems)});
    // With user id 0, or while IsChooseData is set, the mail is neither applied nor reported. It
    // isn't lost, as the last entry shows.
    DataLoginUtils::SetSyncUserId(0);
    EnterMap();
    DataLoginUtils::SetSyncUserId(7);
    APIServerManager::Instance()->IsChooseData = true;
    EnterMap();
    EXPECT_EQ(save.currency.Gems(), 5);
    EXPECT_EQ(server.Asked(report), 0u);
    APIServerManager::Instance()->IsChooseData = false;
    EnterMap();
    EXPECT_EQ(save.currency.Gems(), 100);
}

TEST(AForcedMail, IsNotAppliedAgainAfterARestart) {
    const TestFolder device;
    TestServer server;
    const auto answer = [&](const std::string& operation, const std::string& data) {
        server.On("/apix/" + operation, {.body = R"({"status": 0, "data": )" + data + "}"});
    };
    answer("email_user_get", ToJson(std::vector{Forced(12, hundredGems)}));
    for (const int gems : {100, 120}) {
        NextStart app(device, server);
        // The count is taken anew in each round, so the second start waits for its own report. By
        // then a repeated application would have turned 120 back into 100.
        app.PlayUntil([&, before = server.Asked(report)] { return server.Asked(report) > before; });
        DataCurrency& currency = DataManager::GetDataModel().currency;
        EXPECT_EQ(currency.Gems(), gems);
        currency.SetGems(120);
        app.TakeErrors();
    }
}
