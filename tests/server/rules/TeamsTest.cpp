/*
 * Runs the teams and friends through plain requests: founding, searching, joining, leaving and
 * ranking. Phones sign in and send forms; WhyNot gives the reason for a refusal, or an empty text
 * if the request went through. After a change the tests ask for the team again, often from another
 * phone, so they check what the rules have stored and not just the reply. Several steps depend on
 * the one before, such as a request that must be made before the owner can accept it.
 */
#include "support/Phone.h"

namespace {

/// A player with so many stars.
struct Player : Phone {
    Player(TestRules& on, const std::string& device, std::int64_t stars = 30) : Phone(on, device) {
        SignIn();
        // The stars sit in JSON text inside JSON, hence the escaped quotes. With 30 stars the
        // pushed text is {"cr_i": {"ch": "{\"total_stars\":30}"}}.
        Push(R"({"cr_i": {"ch": "{\"total_stars\":)" + std::to_string(stars) + R"(}"}})", true);
    }
    JsonValue Team() const { return ParseJson(Get("team_me")["team_info"].Text()); }
    // Gives back the reason for a refusal, empty on success. Unless told otherwise the team is
    // open and asks for no stars.
    std::string Found(const std::string& teamName, const std::string& type = "0",
                      const std::string& stars = "0") const {
        return WhyNot("team_create", {{"team_name", teamName},
                                      {"team_type", type},
                                      {"team_description", "We cook"},
                                      {"team_avatar_id", "3"},
                                      {"require_star", stars}});
    }
};

// The id in a team is a number, but forms take text.
std::string Id(const JsonValue& team) { return team["id"].Text(); }

}  // namespace

TEST(TeamsTest, TheOwnerOfAClosedTeamDecidesWhoComesIn) {
    TestRules rules;
    Player owner(rules, "owner"), guest(rules, "guest"), other(rules, "other");
    EXPECT_EQ(owner.Found("ab"), "Server/TeamNameLength");
    // The founder has 30 stars and may not ask 31 of others.
    EXPECT_EQ(owner.Found("Pots", "1", "31"), "Server/MoreStarsThanYours");
    EXPECT_EQ(owner.WhyNot("team_me"), "Server/NoTeam");
    EXPECT_EQ(owner.Found("Köche", "1"), "");
    EXPECT_EQ(owner.Found("Pans"), "Server/InATeam");
    const std::string team = Id(owner.Team());
    // The search ignores case for letters outside ASCII too: "KÖCHE" finds "Köche".
    EXPECT_EQ(Id(other.Get("team_search", {{"name", "KÖCHE"}, {"page", "0"}})[0]), team);

    // In a closed team the guest waits with status 1, even with "confirmed" in the form. Once the
    // request is cancelled, the owner's answer finds nobody, so the guest has to ask again before
    // it can be accepted.
    guest.Get("team_join", {{"team_id", team}, {"confirmed", "1"}});
    EXPECT_EQ(guest.Team()["join_status"], JsonValue(1));
    guest.Get("team_request_cancel", {{"team_id", team}});
    const Phone::Form answer{{"team_id", team}, {"user_id_request", std::to_string(guest.user)}};
    EXPECT_EQ(owner.WhyNot("team_request_accept", answer), "Server/NobodyWaits");
    guest.Get("team_join", {{"team_id", team}});
    EXPECT_EQ(other.WhyNot("team_request_accept", answer), "Server/NotTheOwner");
    owner.Get("team_request_accept", answer);
    EXPECT_EQ(guest.Team()["join_status"], JsonValue(0));
    // The team's score is the sum of its members' stars: 30 + 30 = 60.
    EXPECT_EQ(guest.Team()["score"], JsonValue(60));
    EXPECT_EQ(guest.WhyNot("team_request_cancel", {{"team_id", team}}), "Server/NoTeam") << "it was answered";
    EXPECT_EQ(guest.WhyNot("team_edit", {{"team_id", team}}), "Server/NotTheOwner");

    // The team passes to the member who is left, and it is gone when that one leaves as well.
    owner.Get("team_leave", {{"team_id", team}});
    EXPECT_EQ(guest.Team()["owner_id"], JsonValue(guest.user));
    guest.Get("team_leave", {{"team_id", team}});
    EXPECT_EQ(guest.WhyNot("team_get_info", {{"team_id", team}}), "Server/NoSuchTeam") << "nobody is in it";
}

TEST(TeamsTest, ForgedStarsCountOnlySoMuch) {
    TestRules rules;
    Player owner(rules, "owner", INT64_MAX), guest(rules, "guest", INT64_MAX);
    EXPECT_EQ(owner.Found("Pots"), "");
    guest.Get("team_join", {{"team_id", Id(owner.Team())}});
    // Each player counts for 100,000 at most, which makes 200,000 for two. Adding the raw values
    // would overflow 64 bits.
    EXPECT_EQ(guest.Team()["score"], JsonValue(200'000));
    EXPECT_EQ(Id(guest.Get("team_top_global")[0]), Id(owner.Team()));
}

TEST(TeamsTest, TheOtherPlayersHaveTeamsToJoin) {
    TestRules rules;
    Player player(rules, "player");
    const JsonValue offers = player.Get("team_offer_join");
    ASSERT_EQ(offers.Items().size(), 10u);
    // The player has 30 stars, so no offer may ask for more.
    for (const JsonValue& team : offers.Items()) EXPECT_LE(team["require_star"].Int(), 30);
    // From the highest score down; equal scores may stand side by side.
    EXPECT_TRUE(
        std::ranges::is_sorted(offers.Items(), std::greater(), [](const auto& team) { return team["score"].Int(); }));

    const JsonValue full = player.Get("team_search", {{"name", "full HOUSE"}, {"page", "0"}});
    ASSERT_EQ(full.Items().size(), 1u);
    EXPECT_EQ(player.WhyNot("team_join", {{"team_id", Id(full[0])}}), "Server/TeamIsFull");
    // In an SQL pattern % and _ stand for any characters and would match every name. Here they
    // must be taken as plain text, which no team has in its name.
    for (const char* text : {"%' OR 1=1 --", "%", "_"})
        EXPECT_EQ(player.Get("team_search", {{"name", text}, {"page", "0"}}), JsonValue(JsonValue::List())) << text;

    // Pages count from 0, and leaving the page out gives the first. There are 30 teams here: 20,
    // then 10, then an empty page rather than an error.
    const JsonValue first = player.Get("team_top_global"), second = player.Get("team_top_global", {{"page", "1"}});
    EXPECT_EQ(first.Items().size(), 20u);
    EXPECT_EQ(second.Items().size(), 10u);
    EXPECT_GE(first[19]["score"].Int(), second[0]["score"].Int());
    EXPECT_EQ(player.Get("team_top_global", {{"page", "2"}}).Items().size(), 0u);
    // Too big for a 32-bit number, so it is refused instead of being cut down to some other page.
    EXPECT_EQ(player.WhyNot("team_top_global", {{"page", "99999999999"}}), "Server/NotUnderstood");

    const JsonValue known = player.Get("team_info_get_list", {{"team_ids", "[0,1,9999]"}});
    // The reply is keyed by id. The unknown 9999 is simply left out, while 0 is a proper id.
    EXPECT_EQ(known.Members().size(), 2u);
    EXPECT_EQ(ParseJson(known["0"].Text())["id"], JsonValue(0));
    // Makes 201 entries, all naming team 1. They are refused, so repeated ids count towards the
    // limit.
    std::string many = "[1";
    for (int i = 0; i < 200; ++i) many += ",1";
    EXPECT_EQ(player.WhyNot("team_info_get_list", {{"team_ids", many + "]"}}), "Server/NotUnderstood");
}

TEST(TeamsTest, FriendsFindEachOther) {
    TestRules rules;
    Phone pat(rules, "pat"), sam(rules, "sam");
    sam.SignIn({{"username", "2000"}});
    pat.SignIn({{"username", "1000"}});
    // Of the four names, 2000 is Sam and 1001 is player 501. Pat's own name and the unknown one
    // are skipped without an error, and Sam gets Pat as a friend without asking.
    pat.Get("friend_add_facebook_friends", {{"friend_fb_ids", R"(["2000","1001","1000","nobody"])"}});
    EXPECT_EQ(pat.Get("friend_get_all"), ParseJson("[\"501\",\"" + std::to_string(sam.user) + "\"]"));
    EXPECT_EQ(sam.Get("friend_get_all"), ParseJson("[\"" + std::to_string(pat.user) + "\"]"));
    // Nobody has the id 7, so only 501 is in the reply.
    const JsonValue ada = pat.Get("user_info_get_list", {{"user_ids", "[501,7]"}});
    ASSERT_EQ(ada.Members().size(), 1u);
    EXPECT_EQ(ParseJson(ada["501"].Text())["username"].Text(), "1001");
}
