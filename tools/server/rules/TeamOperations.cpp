/*
 * Answers the game's requests about teams: looking them up, making, editing, joining and leaving
 * them, and the owner's answers to applicants. Named, Owned and Applicant build on each other and
 * throw a Refusal, so a handler that gets past them can rely on the team, the ownership or the
 * waiting request. In a team's row, join_status tells how the asking player stands to it: 0 is a
 * member, 1 waits to come in, below 0 is neither. Whoever else should hear of a change is noted in
 * state.news, not told here.
 */
#include <algorithm>
#include <climits>

#include "engine/base/Text.h"
#include "server/rules/Accounts.h"
#include "server/rules/Chat.h"
#include "server/rules/Teams.h"
#include "social/team/TeamData.h"

namespace {

constexpr int pageSize = 20, offers = 10;

/// The game reads these two as texts that hold JSON.
JsonValue WithMembers(const Request& request, const JsonValue& team) {
    // The id settles ties between members with equal stars, so their order doesn't jump from one
    // request to the next.
    const JsonValue::List members =
        request.state.db.Rows("SELECT * FROM members WHERE team_id = ?1 ORDER BY star DESC, id", {team["id"]});
    return JsonValue::Object{{"team_info", ToText(team)}, {"mem", ToText(members)}};
}

JsonValue Known(const Request& request, int id) {
    const JsonValue team = Teams::Find(request.state, id, request.user);
    if (!team) throw Refusal(Reason::NoSuchTeam);
    return team;
}
JsonValue Named(const Request& request) { return Known(request, request.form.Number("team_id")); }

/// Only its owner may go on.
JsonValue Owned(const Request& request) {
    const JsonValue team = Named(request);
    if (team["owner_id"] != JsonValue(request.user)) throw Refusal(Reason::NotTheOwner);
    return team;
}

JsonValue Mine(Request& request) {
    // This finds the team where the player still waits, too, not only one that has taken them in.
    const JsonValue::List mine = Teams::List(request.state, request.user, "join_status >= 0");
    if (mine.empty()) throw Refusal(Reason::NoTeam);
    return WithMembers(request, mine[0]);
}

JsonValue Info(Request& request) { return WithMembers(request, Named(request)); }

/// Who is in no team is asked for, too, as a member of team 0.
JsonValue Infos(Request& request) {
    JsonValue teams = JsonValue::Object();
    for (const JsonValue& id : request.form.Ids("team_ids")) {
        const JsonValue team = id.Text() == "0"
                                   ? ToJsonValue(TeamData())
                                   : Teams::Find(request.state, std::atoi(id.Text().c_str()), request.user);
        // A team that doesn't exist is left out of the reply instead of failing the whole list.
        // The others stand under the id just as it was asked for.
        if (team) teams.Set(id.Text(), ToText(team));
    }
    return teams;
}

/// What an owner says of a team.
struct Description {
    std::string name, text;
    int badge, type, stars;

    explicit Description(const Request& request)
        : name(Trim(request.form.Text("team_name"))),
          text(request.form.Text("team_description")),
          badge(request.form.Number("team_avatar_id")),
          type(request.form.Number("team_type", 0, 1)),
          stars(request.form.Number("require_star")) {
        // Lengths count UTF-16 units, in which many emoji take two: fifteen of those fill a name.
        // Spaces around the name are already gone.
        const std::size_t length = Utf16Length(name);
        if (length < 3 || length > 30) throw Refusal(Reason::TeamNameLength);
        if (Utf16Length(text) > 300) throw Refusal(Reason::NotUnderstood);
        // An owner can't ask for more stars than they have, neither when making the team nor when
        // editing it.
        if (Accounts::StarsOf(request.state, request.user) < stars) throw Refusal(Reason::MoreStarsThanYours);
    }
};

JsonValue Create(Request& request) {
    // Checks the whole description before anything is changed.
    const Description team(request);
    ServerState& state = request.state;
    if (Teams::Of(state, request.user) != 0) throw Refusal(Reason::InATeam);
    // A player in no team may still be waiting for one; this withdraws that request before they
    // become an owner.
    Teams::Leave(state, request.user);
    // The country is copied from the owner's account. If there were no such account, the SELECT
    // would give no row and no team would be made.
    constexpr const char* add = R"(
        INSERT INTO teams (name, description, avatar_id, type, require_star, owner, country)
        SELECT ?1, ?2, ?3, ?4, ?5, id, country FROM accounts WHERE id = ?6)";
    state.db.Do(add, {team.name, team.text, team.badge, team.type, team.stars, request.user});
    // LastId is the new team only as long as no other insert comes between these two statements.
    state.db.Do("UPDATE accounts SET team = ?1 WHERE id = ?2", {state.db.LastId(), request.user});
    return JsonValue::Object();
}

JsonValue Edit(Request& request) {
    // Ownership is checked first, so others are refused for that and not for their text.
    const JsonValue id = Owned(request)["id"];
    const Description team(request);
    request.state.db.Do(
        "UPDATE teams SET name = ?1, description = ?2, avatar_id = ?3, type = ?4, require_star = ?5 WHERE id = ?6",
        {team.name, team.text, team.badge, team.type, team.stars, id});
    // The news says only that the team has changed and carries none of the new values.
    request.state.news.push_back({.team = id.Int(), .event = "team_edit_result"});
    return JsonValue::Object();
}

JsonValue Join(Request& request) {
    ServerState& state = request.state;
    const JsonValue team = Named(request);
    const int id = team["id"].Int();
    // Asking again as a member or while waiting counts as done, so a repeated request posts no
    // second message.
    if (team["join_status"].Int() >= 0) return JsonValue::Object();
    if (Teams::IsFull(state, id)) throw Refusal(Reason::TeamIsFull);
    if (Accounts::StarsOf(state, request.user) < team["require_star"].Int()) throw Refusal(Reason::TooFewStars);
    if (team["type"] == ToJsonValue(TEAM_TYPE::OPEN)) {
        Teams::Join(state, request.user, id);
    } else {
        // Leaving has to come before the post, since it would otherwise withdraw the request just
        // made. It also means that a member of another team gives up that place by asking here.
        Teams::Leave(state, request.user);
        Chat::Post(state, {.team = id, .account = request.user, .kind = MESSAGE_TYPE::REQUEST_JOIN});
    }
    return JsonValue::Object();
}

/// Out of the team, or no longer waiting to come in.
template <int joinStatus>
JsonValue Leave(Request& request) {
    // Cancelling needs a player who waits and leaving needs a member, so neither request can do
    // the work of the other.
    if (Named(request)["join_status"] != JsonValue(joinStatus)) throw Refusal(Reason::NoTeam);
    Teams::Leave(request.state, request.user);
    return JsonValue::Object();
}

/// A player who waits for the answer of the owner that asks
struct Applicant {
    // Members are initialised in this order, and message is looked up with the other two, so it
    // has to stay last.
    int team, account, message;

    explicit Applicant(const Request& request)
        : team(Owned(request)["id"].Int()),
          account(request.form.Number("user_id_request")),
          message(Chat::RequestToJoin(request.state, account, team)) {
        if (message == 0) throw Refusal(Reason::NobodyWaits);
    }
};

JsonValue Accept(Request& request) {
    const Applicant applicant(request);
    Teams::Join(request.state, applicant.account, applicant.team);
    request.state.news.push_back({.account = applicant.account, .event = "team_accept_request_join_result"});
    return JsonValue::Object();
}

JsonValue Reject(Request& request) {
    const Applicant applicant(request);
    // The message is the request itself: with it gone, RequestToJoin finds nothing and a second
    // answer is refused with NobodyWaits.
    Chat::Remove(request.state, applicant.team, {applicant.message});
    request.state.news.push_back({.account = applicant.account, .event = "team_reject_request_join_result"});
    return JsonValue::Object();
}

int ScoreOf(const JsonValue& team) { return team["score"].Int(); }

/// Others each time, and the best first, as the game numbers them.
JsonValue Offers(Request& request) {
    // ?1 is the asking player, and the values passed to List follow from ?2. The random order
    // decides which ten teams are drawn from those that have room and ask for no more stars than
    // the player has.
    constexpr const char* open = R"(
        join_status < 0 AND member < ?2 AND require_star <= (SELECT star FROM accounts WHERE id = ?1)
        ORDER BY RANDOM() LIMIT ?3)";
    JsonValue::List teams =
        Teams::List(request.state, request.user, open, {request.state.content.tableSocial.totalMemberInTeam, offers});
    // The query's order was spent on the draw, so sorting by score is left to do here.
    std::ranges::sort(teams, std::greater(), ScoreOf);
    return teams;
}

/// The best teams first, a page at a time. `which` is a condition on ?2.
JsonValue Page(const Request& request, const std::string& which, const std::string& value) {
    // The upper bound keeps the offset within an int: the last page allowed is 107374182, and
    // times 20 that is 2147483640. Page 2 skips 40 teams.
    const int page = request.form.Has("page") ? request.form.Number("page", 0, INT_MAX / pageSize) : 0;
    // The condition becomes part of the SQL, so it must be fixed text from this code; what the
    // player typed goes in as a value.
    return Teams::List(request.state, request.user, which + " ORDER BY score DESC, id LIMIT ?3 OFFSET ?4",
                       {value, pageSize, page * pageSize});
}

JsonValue Search(Request& request) {
    // INSTR takes % and _ as ordinary characters, which LIKE would treat as wildcards.
    return Page(request, "INSTR(LOWER(name), LOWER(?2)) > 0", Trim(request.form.Text("name")));
}
JsonValue Top(Request& request) { return Page(request, "?2 = ''", ""); }
JsonValue TopOfCountry(Request& request) {
    return Page(request, "id IN (SELECT id FROM teams WHERE country = ?2)", request.form.Text("country"));
}

constexpr Operation operations[]{
    {"team_me", Mine},
    {"team_get_info", Info},
    {"team_info_get_list", Infos},
    {"team_create", Create},
    {"team_edit", Edit},
    {"team_join", Join},
    {"team_request_cancel", Leave<1>},
    {"team_leave", Leave<0>},
    {"team_request_accept", Accept},
    {"team_request_reject", Reject},
    {"team_offer_join", Offers},
    {"team_search", Search},
    {"team_top_global", Top},
    {"team_top_country", TopOfCountry},
};

}  // namespace

std::span<const Operation> TeamOperations() { return operations; }
