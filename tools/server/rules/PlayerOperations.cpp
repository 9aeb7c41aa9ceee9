/*
 * Looks up players by their ids, and keeps friendships as two rows, one for each side, so that a
 * player's list is read from its own rows alone.
 */
#include "server/rules/Operation.h"

namespace {

JsonValue Players(Request& request) {
    JsonValue players = JsonValue::Object();
    // An id without an account is left out of the answer; the others stand under their id, each
    // record as a JSON text.
    for (const JsonValue& id : request.form.Ids("user_ids"))
        if (const JsonValue member = request.state.db.Row("SELECT * FROM members WHERE id = ?1", {id}))
            players.Set(id.Text(), ToText(member));
    return players;
}

JsonValue AddFriends(Request& request) {
    for (const JsonValue& name : request.form.Ids("friend_fb_ids")) {
        const JsonValue found = request.state.db.Value(
            "SELECT id FROM accounts WHERE login_type = 1 AND username = ?1 AND id <> ?2", {name.Text(), request.user});
        // Pairs that are there already are ignored, so the game may send the same names again.
        if (found)
            request.state.db.Do("INSERT OR IGNORE INTO friends VALUES (?1, ?2), (?2, ?1)", {request.user, found});
    }
    return JsonValue::Object();
}

JsonValue Friends(Request& request) {
    JsonValue::List ids;
    for (const JsonValue& row : request.state.db.Rows(
             "SELECT CAST(friend AS TEXT) AS id FROM friends WHERE account = ?1 ORDER BY friend", {request.user}))
        ids.push_back(row["id"]);
    return ids;
}

constexpr Operation operations[]{
    {"user_info_get_list", Players},
    {"friend_add_facebook_friends", AddFriends},
    {"friend_get_all", Friends},
};

}  // namespace

std::span<const Operation> PlayerOperations() { return operations; }
