/*
 * Changes a player's name and picture, rewards referral codes and lists the trophies won. Requests
 * are checked before they write, and a claimed code is remembered in the account's referrer, where
 * 0 means none yet.
 */
#include "engine/base/Text.h"
#include "server/rules/Accounts.h"
#include "server/rules/Mailbox.h"
#include "server/rules/Operation.h"

namespace {

JsonValue ChangeProfile(Request& request) {
    const JsonValue profile = request.form.Json("new_profile");
    const std::string name = Trim(profile["fullname"].Text()), picture = profile["avatar_url"].Text();
    // The name is trimmed by now, so blanks around it don't count towards its length.
    if (!Accounts::IsName(name)) throw Refusal(Reason::NameLength);
    if (!Accounts::IsPictureAddress(picture) || !Accounts::IsPicture(profile["avatar_id"]))
        throw Refusal(Reason::NotUnderstood);
    request.state.db.Do("UPDATE accounts SET name = ?1, avatar_id = ?2, avatar_url = ?3 WHERE id = ?4",
                        {name, profile["avatar_id"], picture, request.user});
    return JsonValue::Object();
}

JsonValue Referrer(Request& request) {
    return request.state.db.Row("SELECT referrer AS user_ref_id FROM accounts WHERE id = ?1", {request.user});
}

/// Both sides are rewarded: who claims at once, the owner of the code by mail.
JsonValue ClaimReferral(Request& request) {
    ServerState& state = request.state;
    // The code is trimmed and raised to capitals, so " ab12 " finds AB12. A player's own code is
    // treated like an unknown one.
    const JsonValue owner = state.db.Value("SELECT id FROM accounts WHERE ref_code = UPPER(?1) AND id <> ?2",
                                           {Trim(request.form.Text("user_ref_id")), request.user});
    if (!owner) throw Refusal(Reason::NoSuchCode);
    // Check and mark in one statement: a second claim finds referrer set, changes no row and is
    // refused before the owner gets another letter.
    if (state.db.Do("UPDATE accounts SET referrer = ?1 WHERE id = ?2 AND referrer = 0", {owner, request.user}) == 0)
        throw Refusal(Reason::ClaimedBefore);
    Mailbox::SendNamed(state, owner.Int(), "referral");
    return ToJsonValue(state.content.settings.referralReward);
}

JsonValue Trophies(Request& request) {
    // Comes before the query, so that what an ended event still brings is in the state when
    // trophies are counted.
    Mailbox::BringDue(request.state, request.user);
    JsonValue::List restaurants;
    for (const JsonValue& row : request.state.db.Rows(
             "SELECT restaurant, trophy, COUNT(*) AS won FROM trophies WHERE account = ?1 GROUP BY restaurant, trophy",
             {request.user})) {
        // Rows of one restaurant have to follow each other, as a new entry starts whenever the
        // number changes. Restaurant 3 with trophy 1 won twice and trophy 2 once becomes rest_id
        // 3, t1 2, t2 1.
        if (restaurants.empty() || restaurants.back()["rest_id"] != row["restaurant"])
            restaurants.push_back(JsonValue::Object{{"rest_id", row["restaurant"]}});
        restaurants.back().Set('t' + row["trophy"].Text(), row["won"]);
    }
    return restaurants;
}

constexpr Operation operations[]{
    {"user_change_profile", ChangeProfile},
    {"user_ref_get", Referrer},
    {"user_ref_claim", ClaimReferral, Operation::For::Players, Operation::Kind::Gift},
    {"user_trophy_get", Trophies},
};

}  // namespace

std::span<const Operation> ProfileOperations() { return operations; }
