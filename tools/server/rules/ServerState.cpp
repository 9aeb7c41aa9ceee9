/*
 * Opens the database in its folder and prepares it before any rule can use it: the connection's
 * settings come first, then the tables. The clock it is given is the source of the time texts.
 */
#include "server/rules/ServerState.h"

#include "engine/crypto/Crypto.h"
#include "engine/storage/Files.h"
#include "engine/time/DateTimeUtils.h"
#include "server/rules/Schema.h"

static std::filesystem::path FileIn(const std::filesystem::path& folder) {
    Files::MakeFolder(folder);
    return folder / "server.db";
}

// Shifts eight random bytes into one number, the first byte ending up highest.
static std::uint64_t Unforeseen() {
    std::uint64_t seed = 0;
    for (const std::uint8_t byte : RandomBytes(sizeof seed)) seed = seed << 8 | byte;
    return seed;
}

ServerState::ServerState(const std::filesystem::path& folder, ServerContent withContent,
                         std::function<DateTime()> itsClock)
    : db(FileIn(folder), Database::Opening::MakeNew),
      content(std::move(withContent)),
      clock(std::move(itsClock)),
      random(Unforeseen()) {
    db.Run("PRAGMA locking_mode = EXCLUSIVE; PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL");
    // SQLite ignores this inside a transaction, so it is set for the connection before anything
    // else runs.
    db.Run("PRAGMA foreign_keys = ON");
    BringUpToDate(db);
}

std::string ServerState::Time(double seconds) const { return DateTimeUtils::ToStringFormatExact(clock() + seconds); }
