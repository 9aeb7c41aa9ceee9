/*
 * Checks the scores of levels: the player's best, the boards of friends and of everybody, and the
 * queue of scores sent together. The other players on the boards are made up by the server, so the
 * last test checks that their scores lie between what reaching the goal earns and what serving
 * everybody earns. StageCoins works out these two bounds for a stage.
 */
#include "server/rules/OtherPlayers.h"
#include "simulation/level/DataFiles.h"
#include "support/Phone.h"

namespace {

const Phone::Form stage{{"rest_id", "1"}, {"tier", "1"}, {"level", "2"}};

// Takes the form by value, so the shared stage stays as it is.
Phone::Form With(Phone::Form form, const Phone::Form& more) {
    form.insert(more.begin(), more.end());
    return form;
}

}  // namespace

TEST(LevelScoresTest, TheBestScoreStandsOnTheBoards) {
    TestRules rules;
    Phone phone(rules, "phone");
    phone.SignIn({{"username", "1000"}});
    phone.Get("friend_add_facebook_friends", {{"friend_fb_ids", R"(["1001"])"}});
    EXPECT_EQ(phone.Get("highscore_level_get_me", stage), ParseJson(R"({"score": 0})"));
    // The best score comes in the middle, so keeping either the first or the last one would fail.
    for (const char* score : {"700", "999999", "800"})
        phone.Get("highscore_level_add", With(stage, {{"score", score}}));
    EXPECT_EQ(phone.Get("highscore_level_get_me", stage), ParseJson(R"({"score": 999999})"));

    const JsonValue friends = phone.Get("highscore_level_get_friend", stage);
    ASSERT_EQ(friends.Items().size(), 2u);
    // With 999999 the player stands above the friend, and likewise has rank 1 on the global board.
    EXPECT_EQ(friends[0]["id"], JsonValue(phone.user));
    EXPECT_EQ(friends[1]["name"].Text(), "Ada");
    EXPECT_GT(friends[1]["score"].Int(), 0);
    EXPECT_EQ(phone.Get("highscore_level_get_friend", stage), friends) << "hers is always the same";

    const JsonValue all = phone.Get("highscore_level_get_global", stage);
    EXPECT_EQ(all["me"]["rank"], JsonValue(1));
    EXPECT_EQ(all["global"].Items().size(), 50u);
}

TEST(LevelScoresTest, AForgedScoreLeavesTheQueueToo) {
    TestRules rules;
    Phone phone(rules, "phone");
    phone.SignIn();
    const std::string queue = R"([{"resId":1,"levelStage":1,"levelId":1,"coinEarn":500},)"
                              R"({"resId":1,"levelStage":1,"levelId":2,"coinEarn":-5},)"
                              R"({"resId":3,"levelStage":2,"levelId":4,"coinEarn":300}])";
    // The reply lists all three entries, the negative one too, so the sender can clear it from its
    // queue; the next check shows that it wasn't stored.
    EXPECT_EQ(phone.Get("highscore_level_add_multi", {{"scores", queue}})["data"], ParseJson(queue));
    EXPECT_EQ(phone.Get("highscore_level_get_me", stage)["score"], JsonValue(0));
    // The entry after the bad one still counts.
    EXPECT_EQ(phone.Get("highscore_level_get_me", {{"rest_id", "3"}, {"tier", "2"}, {"level", "4"}})["score"],
              JsonValue(300));
    for (const char* operation : {"highscore_level_add", "highscore_level_get_me", "highscore_level_get_global"})
        EXPECT_EQ(phone.WhyNot(operation, {{"rest_id", "1"}, {"tier", "4"}, {"level", "1"}, {"score", "5"}}),
                  "Server/NotUnderstood");
}

TEST(LevelScoresTest, TheOthersEarnWhatAPlayerDoes) {
    // With a ratio of 20, goal 21 goes by dishes: 5 x 20 = 100 and 6 x 20 = 120. Goal 33 goes by
    // guests: 3 x 20 = 60 and 4 x 20 = 80. Goal 9 has 30 a guest, so 90 and 120. Goal 1 takes its
    // 70 as it is, with 4 x 20 = 80 for all.
    const auto expect = [](int goal, int score, int forGoal, int forAll) {
        // Four guests with six dishes
        const StageCoins coins({.menu = {.itemsDatas = {{{3, 2}}, {{1}}}, .idsListDatas = {1, 0, 3}},
                                .gameplay = {.isFinish = goal, .winScore = score, .convertCoinRatio = 20}});
        EXPECT_EQ(coins.forGoal, forGoal) << "goal " << goal;
        EXPECT_EQ(coins.forAll, forAll) << "goal " << goal;
    };
    expect(1, 70, 70, 80);
    expect(21, 5, 100, 120);
    expect(33, 3, 60, 80);
    expect(9, 3, 90, 120);  // 10 more for each guest

    TestRules rules;
    rules.backend->Change([&](ServerState& state) {
        for (int restaurant = 1; restaurant <= 3; ++restaurant)
            for (int level = 1; level <= 20; ++level) {
                // The remainder spreads the levels over stages 1 to 3: level 1 is in stage 2,
                // level 3 in stage 1. Each level is played in one stage, so the query needn't name
                // it.
                const HighScoreObject stage{.resId = restaurant, .levelStage = 1 + level % 3, .levelId = level};
                OtherPlayers::PlayStage(state, stage);
                const StageCoins& coins = state.content.CoinsOf(stage);
                constexpr const char* elsewhere = R"(
                    SELECT COUNT(*) FROM level_scores
                    WHERE restaurant = ?1 AND level = ?2 AND score NOT BETWEEN ?3 AND ?4)";
                // Counts the scores outside the bounds, which themselves are allowed, as BETWEEN
                // includes both ends.
                EXPECT_EQ(state.db.Value(elsewhere, {restaurant, level, coins.forGoal, coins.forAll}), JsonValue(0))
                    << "restaurant " << restaurant << ", level " << level;
            }
    });
}
