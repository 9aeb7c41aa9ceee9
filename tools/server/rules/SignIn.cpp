/*
 * Answers the two ways to sign in, by device and by identity in a social network, and makes an
 * account where none is found. Both look up the account, refuse a user_id that doesn't fit, and
 * end in Welcome, which ties the device to the account and describes it. They differ in what they
 * say about the save: BringYourSave, GoOn or Saves::Offer, depending on who holds the newer one.
 * An account is found either by its device or by an identity, because Found clears the device when
 * it sets the identity.
 */
#include <algorithm>

#include "engine/base/Text.h"
#include "engine/crypto/Crypto.h"
#include "server/rules/Accounts.h"
#include "server/rules/Operation.h"
#include "server/rules/Saves.h"
#include "services/SignInToken.h"

namespace {

/// Easy to read out and to type.
std::string NewReferralCode(ServerState& state) {
    // I, O, 0 and 1 are left out because they look alike. The 32 characters divide 256 evenly, so
    // each is equally likely; a byte of 37 gives 37 % 32 = 5, an F. Another length would favour
    // the first characters.
    constexpr std::string_view letters = "ABCDEFGHJKLMNPQRSTUVWXYZ23456789";
    for (;;) {
        std::string code;
        for (const std::uint8_t byte : RandomBytes(7)) code += letters[byte % letters.size()];
        // A code that is already taken is thrown away and drawn anew.
        if (!state.db.Value("SELECT 1 FROM accounts WHERE ref_code = ?1", {code})) return code;
    }
}

/// What the game tells of its device; missing when it can't be read.
JsonValue ClientInfo(const Request& request) {
    try {
        return request.form.Json("client_info");
    } catch (const Refusal&) {
        // An unreadable description of the device mustn't keep anybody from signing in, so the
        // refusal ends here.
        return {};
    }
}

int MakeAccount(Request& request) {
    Database& db = request.state.db;
    db.Do("INSERT INTO accounts (start_version, ref_code) VALUES (?1, ?2)",
          {ClientInfo(request)["app_version"].Text(), NewReferralCode(request.state)});
    const int account = static_cast<int>(db.LastId());
    // The name contains the id, which exists only after the insert. Found recognises this pattern
    // as a name that nobody chose, so the two have to change together.
    db.Do("UPDATE accounts SET name = 'Cook ' || id WHERE id = ?1", {account});
    return account;
}

/// From now on the device may speak for the account.
void Tie(Request& request, int account) {
    const JsonValue client = ClientInfo(request);
    // A device that is known already moves to this account. SignInByIdentity must therefore have
    // read the old tie before it gets here.
    request.state.db.Do("INSERT OR REPLACE INTO devices VALUES (?1, ?2, ?3)",
                        {request.device, account, client["device_name"].Text()});
    // An empty country becomes NULL and leaves the stored one as it was.
    request.state.db.Do("UPDATE accounts SET country = IFNULL(NULLIF(?1, ''), country) WHERE id = ?2",
                        {client["country"].Text(), account});
}

/// What every successful sign-in says of the account, with what this one has to say besides.
JsonValue Welcome(Request& request, int account, JsonValue::Object more) {
    Tie(request, account);
    constexpr const char* known = R"(
        SELECT id AS user_id, name AS fullname, avatar_id, avatar_url, ref_code, start_version,
            written AS sync_last_time, present_due AS is_first_login_cloud FROM accounts WHERE id = ?1)";
    JsonValue reply = request.state.db.Row(known, {account});
    reply.Set("server_time", request.state.Time());
    // These are set last, so they win over a field of the same name from the account.
    for (auto& [name, value] : more) reply.Set(name, std::move(value));
    return reply;
}

JsonValue::Object BringYourSave() { return {{"need_force_push", 1}}; }

bool HasSave(ServerState& state, int account) {
    return bool(state.db.Value("SELECT 1 FROM saves WHERE account = ?1 LIMIT 1", {account}));
}

/// The device goes on with the save that it has.
JsonValue::Object GoOn(ServerState& state, int account) {
    return HasSave(state, account) ? JsonValue::Object() : BringYourSave();
}

JsonValue SignInByDevice(Request& request) {
    ServerState& state = request.state;
    const int user = request.form.Number("user_id");
    const JsonValue own = state.db.Value("SELECT id FROM accounts WHERE device = ?1", {request.device});
    // Without an account of its own the device gets one, whatever user_id it sent.
    if (!own) {
        const int account = MakeAccount(request);
        state.db.Do("UPDATE accounts SET device = ?1 WHERE id = ?2", {request.device, account});
        return Welcome(request, account, BringYourSave());
    }
    // If the device's account is 12, a user_id of 12 goes on with its save, 0 is offered the
    // stored one, and 15 is refused, as it belongs to somebody else or to an identity.
    if (user == own.Int()) return Welcome(request, user, GoOn(state, user));
    if (user != 0) throw Refusal(Reason::SignInAgain, JsonValue::Object{{"need_create_new_device", 1}});
    return Welcome(request, own.Int(), Saves::Offer(request, own.Int()));
}

/// Who somebody is in a social network.
struct Identity {
    int network;
    std::string name;

    // Networks start at 1, because a login_type of 0 marks an account without an identity.
    explicit Identity(const Form& form) : network(form.Number("login_type", 1, 3)), name(form.Text("username")) {
        if (name.empty()) throw Refusal(Reason::NotUnderstood);
    }
};

/// Gives the account to the identity, which is new here. That brings a present.
void Found(Request& request, int account, const Identity& identity) {
    const std::string name = Trim(request.form.Text("fullname")), picture = request.form.Text("avatar_url");
    // Clearing the device lets its next sign-in by device make a fresh account. The name from the
    // network replaces only a given one: account 12 loses "Cook 12", but keeps "Cook 13", which
    // somebody must have typed.
    constexpr const char* change = R"(
        UPDATE accounts SET device = NULL, login_type = ?1, username = ?2, avatar_id = -1, avatar_url = ?3,
            present_due = 1,
            name = CASE WHEN ?4 <> '' AND name IN ('Cook ' || id, 'Guest ' || id) THEN ?4 ELSE name END WHERE id = ?5)";
    request.state.db.Do(change, {identity.network, identity.name, Accounts::IsPictureAddress(picture) ? picture : "",
                                 Accounts::IsName(name) ? name : "", account});
}

JsonValue SignInByIdentity(Request& request) {
    ServerState& state = request.state;
    const Identity identity(request.form);
    const int user = request.form.Number("user_id");
    const JsonValue own = state.db.Value("SELECT id FROM accounts WHERE login_type = ?1 AND username = ?2",
                                         {identity.network, identity.name});
    const JsonValue tied = state.db.Value("SELECT account FROM devices WHERE id = ?1", {request.device});
    // The token may be left out only when this device is already tied to the account of that
    // identity. Testing own first keeps an unknown identity on an unknown device, where both are
    // missing, from counting as a match.
    if ((!own || own != tied) && !services::SignInToken::IsOf(identity.name, request.form.Text("token")))
        throw Refusal(Reason::WrongProof);

    const JsonValue named = state.db.Row("SELECT device, login_type, writer FROM accounts WHERE id = ?1", {user});
    // The game is still on an account that belongs to another identity, so it has to start over
    // rather than mix the two.
    if (named && own != JsonValue(user) && named["login_type"] != JsonValue(0))
        throw Refusal(Reason::SignInAgain, JsonValue::Object{{"relogin_cloud_as_new", 1}});
    if (!own) {
        // Only the device's own account may take on the new identity and keep its progress; with
        // any other user_id a new account is made.
        const bool isOfDevice = named && named["device"] == JsonValue(request.device);
        const int account = isOfDevice ? user : MakeAccount(request);
        Found(request, account, identity);
        return Welcome(request, account, isOfDevice ? GoOn(state, account) : BringYourSave());
    }
    // The device may keep its save only if it is on this very account, was the last to write, and
    // can't have missed anything. Otherwise the stored save is offered.
    const bool hasNewest =
        own == JsonValue(user) && named["writer"] == JsonValue(request.device) && !Saves::MayHaveMissed(request, user);
    return Welcome(request, own.Int(), hasNewest ? GoOn(state, user) : Saves::Offer(request, own.Int()));
}

constexpr Operation operations[]{
    {"user_login_by_device_id", SignInByDevice, Operation::For::Everybody},
    {"user_login_by_cloud_username", SignInByIdentity, Operation::For::Everybody},
};

}  // namespace

std::span<const Operation> SignInOperations() { return operations; }
