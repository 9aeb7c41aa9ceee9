/*
 * Checks the weekly event by setting the clock and sending scores: when it runs, which runs count
 * and what the winner gets. The fixture signs a phone in and remembers the id of the current
 * event, which Run puts into each score and Mine uses to read the player's standing. A run can
 * arrive alone or in a queue that is sent again after a lost answer, and much of the work here is
 * telling a repeat from a new run with the same score.
 */
#include "server/rules/WeeklyEvent.h"

#include <climits>

#include "support/Phone.h"

namespace {

struct WeeklyEventTest : testing::Test {
    TestRules rules;  // on a Thursday
    // Declared after rules, because it is built on them and members are built in this order.
    Phone phone{rules, "phone"};
    std::string event;

    WeeklyEventTest() {
        phone.SignIn();
        event = phone.Get("event_get_event_this_week")["id"].Text();
    }
    // The form for a single run, without a session number; tests that need one add it.
    Phone::Form Run(int score) const {
        return {{"event_id", event}, {"rest_id", "1"}, {"score", std::to_string(score)}};
    }
    // The standings are keyed by the same "1" that Run sends, and each is JSON text to be parsed
    // again.
    JsonValue Mine() const { return ParseJson(phone.Get("event_rank_get_me", {{"event_id", event}})["1"].Text()); }
};

}  // namespace

TEST_F(WeeklyEventTest, GoesFromMondayToSundayEvening) {
    const JsonValue now = phone.Get("event_get_event_this_week");
    EXPECT_EQ(now["time_from"].Text(), "2024/03/04 00:00:00");
    EXPECT_EQ(now["time_to"].Text(), "2024/03/10 20:00:00");
    EXPECT_EQ(now["rest_ids"].Text(), R"(["1","2","3"])");
    EXPECT_GT(ParseJson(now["lead_0"].Text())["score"].Int(), 0);

    // The event ends at 20:00, but a score is still taken at 20:59. At 23:00 it is refused
    // although the same event is still shown; the next one starts at midnight on Monday.
    rules.now = DateTime(2024, 3, 10, 20, 59);
    EXPECT_EQ(phone.WhyNot("event_user_send_score", Run(5)), "") << "within an hour";
    rules.now = DateTime(2024, 3, 10, 23);
    EXPECT_EQ(phone.Get("event_get_event_this_week")["id"].Text(), event);
    EXPECT_EQ(phone.WhyNot("event_user_send_score", Run(5)), "Server/EventIsOver");
    rules.now = DateTime(2024, 3, 11);
    EXPECT_NE(phone.Get("event_get_event_this_week")["id"].Text(), event);
    EXPECT_EQ(phone.WhyNot("event_rank_get_me", {{"event_id", event}}), "Server/EventIsOver");
}

TEST_F(WeeklyEventTest, ARunWhoseAnswerGotLostCountsOnce) {
    phone.Get("event_user_send_score", Run(300));
    rules.now = rules.now + 10;
    // The first entry is the run already sent above, now with a number. The second has the same
    // score but another number, so it is a run of its own. The third belongs to another event and
    // adds nothing here.
    const std::string queue = R"([{"id_session":2,"event_id":)" + event + R"(,"res_id":1,"score":300},)" +
                              R"({"id_session":3,"event_id":)" + event + R"(,"res_id":1,"score":300},)" +
                              R"({"id_session":4,"event_id":1,"res_id":1,"score":7}])";
    // The second time stands for a queue whose answer was lost. Each reply returns the whole
    // queue, even the entry that didn't count, and the total stays at 300 + 300 = 600.
    for (int i = 0; i < 2; ++i)
        EXPECT_EQ(phone.Get("event_user_send_score_multi", {{"scores", queue}})["data"], ParseJson(queue));
    EXPECT_EQ(Mine()["best_score"], JsonValue(300));
    EXPECT_EQ(Mine()["total_score"], JsonValue(600));
}

namespace {

/// A request as it arrives.
struct Arrival {
    // First arrives by itself, Again in a queue.
    enum { First, Again } kind;
    int session;       ///< the number of the run; 0 from a game that gives none before it sends again
    double after = 5;  ///< seconds since the one before
};
struct SameRuns {
    std::vector<Arrival> arrivals;  ///< all with the same score
    int counted;
};
constexpr auto First = Arrival::First, Again = Arrival::Again;

}  // namespace

TEST_F(WeeklyEventTest, ARunThatComesTwiceIsKnownByItsNumber) {
    // A number identifies a run even an hour later, and whichever way it came first. A run that
    // came without one is matched by its score for a short time only: after 5 seconds the queued
    // run is taken for one of the two before it, after 70 seconds it counts as new.
    const SameRuns cases[]{
        {{{First, 2}, {Again, 2, 3600}, {Again, 2, 3600}}, 1},
        {{{Again, 2}, {First, 2, 3600}}, 1},
        {{{First, 2}, {First, 3}, {Again, 3}, {Again, 2}}, 2},
        {{{First, 0}, {First, 0}, {Again, 2}}, 2},
        {{{First, 0}, {Again, 2, 70}}, 2},
    };
    int score = 0, total = 0;
    for (const auto& [arrivals, counted] : cases) {
        // Every case has its own score, since they share one event and use the same session
        // numbers again. The total grows over the cases: 1 + 2 + 6 + 8 + 10 = 27.
        ++score;
        for (const auto& [kind, session, after] : arrivals) {
            rules.now = rules.now + after;
            Phone::Form run = Run(score);
            // A game that gives no number leaves the field out instead of sending 0.
            if (session > 0) run["id_session"] = std::to_string(session);
            const JsonValue queued = JsonValue::Object{
                {"id_session", session}, {"event_id", std::stoi(event)}, {"res_id", 1}, {"score", score}};
            if (kind == First)
                phone.Get("event_user_send_score", run);
            else
                phone.Get("event_user_send_score_multi", {{"scores", ToText(JsonValue::List{queued})}});
        }
        total += counted * score;
        EXPECT_EQ(Mine()["total_score"], JsonValue(total)) << "case " << score;
    }
}

TEST_F(WeeklyEventTest, ForgedRunsAreRefused) {
    // The first is just above what is allowed; 9,999,999 is accepted in the next test.
    for (const int score : {10'000'001, INT_MAX})
        EXPECT_EQ(phone.WhyNot("event_user_send_score", Run(score)), "Server/NotUnderstood");
}

TEST_F(WeeklyEventTest, TheBestWinPrizes) {
    phone.Get("event_user_send_score", Run(9'999'999));
    EXPECT_EQ(Mine()["rank_best"], JsonValue(1));
    const Phone::Form first{{"event_id", event}, {"rest_id", "1"}, {"page", "0"}};
    const JsonValue board = phone.Get("event_rank_get_global_best_score", first);
    EXPECT_EQ(board.Items().size(), 20u);
    EXPECT_EQ(board[0]["user_id"], JsonValue(phone.user));
    EXPECT_FALSE(phone.Get("event_rank_get_team_total_score", first).Items().empty());
    EXPECT_FALSE(
        phone.Get("event_get_reward", {{"event_id", event}, {"rest_id", "1"}, {"rank_type", "0"}}).Items().empty());

    EXPECT_TRUE(phone.Get("user_trophy_get").Items().empty());
    // The event is over by now, and only then is there a trophy. Asking twice must not give a
    // second one.
    rules.now = DateTime(2024, 3, 11, 8);
    for (int i = 0; i < 2; ++i)
        EXPECT_EQ(phone.Get("user_trophy_get"), ParseJson(R"([{"rest_id": 1, "t1": 1, "t4": 1}])"));
    const JsonValue prizes = phone.Get("email_user_get")[0];
    EXPECT_EQ(prizes["tracking_location"].Text(), "EVENT");
}
