/*
 * Sends the game's questions to the test server and checks how their replies become records. Read
 * answers one question with a given text and returns the record, or nothing if the question
 * failed. The cases cover records nested as JSON text, a reply without the usual status and data,
 * and the trophies, which a manager keeps after loading.
 */
#include "backend/client/APIOperations.h"

#include "backend/account/APIGetCountryResult.h"
#include "backend/BackendTest.h"
#include "backend/client/Ask.h"
#include "backend/profile/APIReferalGetResult.h"
#include "backend/profile/APIUserTrophyManager.h"
#include "social/mail/EmailData.h"
#include "social/team/APITeamMeResult.h"

namespace {

struct APIOperationsTest : BackendTest {
    /// What the game reads in that reply.
    template <class Reply>
    std::optional<Reply> Read(const APIQuestion<Reply>& question, const std::string& reply) {
        server.On("/apix/" + question.protocol, {.body = reply});
        std::optional<Reply> read;
        bool isOver = false;
        // Either callback ends the wait, so a failed question returns an empty optional instead of
        // hanging.
        Ask(
            question, [&](const Reply& record) { read = record, isOver = true; },
            [&](const APIFailure&) { isOver = true; });
        app.Await([&] { return isOver; });
        return read;
    }
};

}  // namespace

TEST_F(APIOperationsTest, TeamsAndPlayersComeAsTexts) {
    const auto team =
        Read(APITeamMe(), R"({"status": 0, "data": {"team_info": "{\"id\": 3}", "mem": "[{\"id\": 7}]"}})");
    EXPECT_EQ(team->team_info.record->id, 3);
    EXPECT_EQ(team->mem.record->at(0).id, 7);
    // An object stands where a list is needed: only that record stays empty, the reply as a whole
    // is still read.
    EXPECT_FALSE(
        Read(APITeamGetInfo(3), R"({"status": 0, "data": {"team_info": "{\"id\": 3}", "mem": "{}"}})")->mem.record);

    const auto people =
        Read(APIUserInfoGetList({4, 17}), R"({"status": 0, "data": {"4": "{\"id\": 4}", "17": "null"}})");
    EXPECT_TRUE(people->at(4).record);
    // The text "null" gives an entry without a record, whereas text that breaks off, as in the
    // next question, fails the whole reply.
    EXPECT_FALSE(people->at(17).record);
    EXPECT_FALSE(Read(APIUserInfoGetList({4}), R"({"status": 0, "data": {"4": "{\"id\":"}})"));
    app.TakeErrors();
}

TEST_F(APIOperationsTest, TheCountryComesWithoutAnEnvelope) {
    const auto place = Read(APIGetCountry(), R"({"status": "success", "country": "France", "countryCode": "FR"})");
    // The reply names no city, so adding it also shows that it stays empty.
    EXPECT_EQ(place->country + place->city, "France");
    EXPECT_EQ(server.Requests().back().body, "");
    EXPECT_FALSE(Read(APIGetCountry(), R"({"status": "fail"})"));
}

TEST_F(APIOperationsTest, MailsAndReferrersAreRead) {
    const auto mails = Read(APIGetListEmail(), R"({"status": 0, "data": [{"id": 12, "email_type": 1, "gift": "[]"}]})");
    EXPECT_EQ(mails->at(0).email_type, EMAIL_TYPE::GIFT);
    EXPECT_EQ(Read(APIHasMail(), R"({"status": 0, "data": {"has_email": 3}})")->mailCount, 3);
    EXPECT_EQ(Read(APIReferalGet(), R"({"status": 0, "data": {"user_ref_id": 5}})")->user_ref_id, 5);
}

TEST_F(APIOperationsTest, TrophiesAreKeptByRestaurant) {
    server.On("/apix/user_trophy_get", {.body = R"({"status": 0, "data": [{"rest_id": 2, "t1": 4}]})"});
    bool isLoaded = false;
    // Forgets trophies from earlier, so that those checked below come from this reply.
    APIUserTrophyManager::dicPlayerTrophy = std::nullopt;
    APIUserTrophyManager::GetPlayerTrophy([&] { isLoaded = true; });
    app.Await([&] { return isLoaded; });
    EXPECT_EQ(APIUserTrophyManager::GetTrophyByRest(2)["t1"].Int(), 4);
    // A restaurant that the reply doesn't name gives an empty object.
    EXPECT_EQ(ToText(APIUserTrophyManager::GetTrophyByRest(1)), "{}");
}
