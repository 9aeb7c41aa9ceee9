/*
 * Finds accounts in the database and checks what players want to show of themselves.
 */
#include "server/rules/Accounts.h"

#include "engine/base/Text.h"
#include "server/rules/Refusal.h"

namespace Accounts {

int WhoAsks(ServerState& state, const std::string& device, const std::string& user) {
    const JsonValue account = state.db.Value("SELECT account FROM devices WHERE id = ?1", {device});
    // An unknown device and a wrong user get the same refusal, which tells the game to sign in
    // again.
    if (!account || user != account.Text()) throw Refusal(Reason::SignInAgain, JsonValue::Object{{"need_relogin", 1}});
    return account.Int();
}

std::string NameOf(ServerState& state, int account) {
    return state.db.Value("SELECT name FROM accounts WHERE id = ?1", {account}).Text();
}

int StarsOf(ServerState& state, int account) {
    return state.db.Value("SELECT star FROM accounts WHERE id = ?1", {account}).Int();
}

bool IsName(const std::string& name) {
    // Counts UTF-16 units, so a character beyond the basic plane takes two: 25 such emoji fill the
    // 50.
    const std::size_t length = Utf16Length(name);
    return length > 0 && length <= 50;
}

bool IsPicture(const JsonValue& id) {
    constexpr int most = 9999;  // there will never be so many
    // The kind is tested first, so the number is read only from an integer.
    return id.Is(JsonValue::Kind::Integer) && id.Int64() >= -1 && id.Int64() <= most;
}

bool IsPictureAddress(const std::string& address) {
    constexpr std::size_t longest = 1000;
    return address.empty() ||
           (address.size() <= longest && (address.starts_with("http://") || address.starts_with("https://")));
}

}  // namespace Accounts
