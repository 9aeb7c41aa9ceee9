#include "server/rules/Accounts.h"

#include "server/rules/Refusal.h"

namespace Accounts {

int WhoAsks(ServerState& state, const std::string& device, const std::string& user) {
    const JsonValue account = state.db.Value("SELECT account FROM devices WHERE id = ?1", {device});
    if (!account || user != account.Text()) throw Refusal(Reason::SignInAgain, JsonValue::Object{{"need_relogin", 1}});
    return account.Int();
}

std::string NameOf(ServerState& state, int account) {
    return state.db.Value("SELECT name FROM accounts WHERE id = ?1", {account}).Text();
}

int StarsOf(ServerState& state, int account) {
    return state.db.Value("SELECT star FROM accounts WHERE id = ?1", {account}).Int();
}

}  // namespace Accounts
