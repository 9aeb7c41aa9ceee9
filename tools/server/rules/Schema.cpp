/*
 * Brings a database of any earlier shape to the present one, then adds the views through which the
 * game's records are read. Each entry of the list is one step, and SQLite's user_version holds how
 * many of them a database has had; the function runs the rest in order. An entry that some state
 * has run must therefore stay as it is and where it is: an edit would reach new states alone, and
 * an insertion would shift the count. Changes to tables go into a new entry at the end.
 */
#include "server/rules/Schema.h"

/// In the order in which they came to be: a state that knows fewer of them gets the others.
static constexpr const char* tables[]{
    R"(
CREATE TABLE accounts (
    id INTEGER PRIMARY KEY,
    device TEXT UNIQUE,           -- the one that it belongs to, unless it belongs to an identity
    login_type INTEGER NOT NULL DEFAULT 0,
    username TEXT,                -- of the identity
    name TEXT NOT NULL DEFAULT '',
    avatar_id INTEGER NOT NULL DEFAULT 1,
    avatar_url TEXT NOT NULL DEFAULT '',
    star INTEGER NOT NULL DEFAULT 0,
    country TEXT NOT NULL DEFAULT '',
    start_version TEXT NOT NULL DEFAULT '',
    ref_code TEXT UNIQUE,
    referrer INTEGER NOT NULL DEFAULT 0,  -- whose code was claimed
    writer TEXT,                  -- the device that has written the save last
    written TEXT NOT NULL DEFAULT '',
    team INTEGER NOT NULL DEFAULT 0,
    heart_point INTEGER NOT NULL DEFAULT 0,
    boost_point INTEGER NOT NULL DEFAULT 0,
    skill REAL,                   -- of those whom the server plays
    manner TEXT,
    UNIQUE (login_type, username));
CREATE INDEX members_of_teams ON accounts (team);
CREATE TABLE devices (
    id TEXT PRIMARY KEY,
    account INTEGER NOT NULL REFERENCES accounts,  -- that is signed in there
    name TEXT NOT NULL DEFAULT '') WITHOUT ROWID;
CREATE TABLE saves (              -- as the settings of the game hold them
    account INTEGER NOT NULL REFERENCES accounts,
    key TEXT NOT NULL,
    value TEXT NOT NULL,
    PRIMARY KEY (account, key)) WITHOUT ROWID;
CREATE TABLE grants (             -- answers to requests for gifts, in case they got lost
    device TEXT NOT NULL,
    request TEXT NOT NULL,
    answer TEXT NOT NULL,
    time TEXT NOT NULL,
    PRIMARY KEY (device, request)) WITHOUT ROWID;
)",
    R"(
CREATE TABLE friends (
    account INTEGER NOT NULL REFERENCES accounts,
    friend INTEGER NOT NULL REFERENCES accounts,
    PRIMARY KEY (account, friend)) WITHOUT ROWID;
CREATE TABLE level_scores (
    restaurant INTEGER NOT NULL,
    level INTEGER NOT NULL,
    tier INTEGER NOT NULL,
    account INTEGER NOT NULL REFERENCES accounts,
    score INTEGER NOT NULL,
    PRIMARY KEY (restaurant, level, tier, account)) WITHOUT ROWID;
CREATE TABLE teams (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    name TEXT NOT NULL,
    description TEXT NOT NULL,
    avatar_id INTEGER NOT NULL,
    type INTEGER NOT NULL,
    require_star INTEGER NOT NULL,
    owner INTEGER NOT NULL REFERENCES accounts,
    country TEXT NOT NULL);
CREATE TABLE messages (           -- of the teams' chats, requests among them
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    team INTEGER NOT NULL REFERENCES teams ON DELETE CASCADE,
    account INTEGER NOT NULL REFERENCES accounts,
    kind INTEGER NOT NULL,
    msg TEXT NOT NULL,
    booster INTEGER NOT NULL,
    wanted INTEGER NOT NULL,      -- helps
    time TEXT NOT NULL,
    expires TEXT NOT NULL);
CREATE INDEX messages_of_teams ON messages (team);
CREATE TABLE helps (
    message INTEGER NOT NULL REFERENCES messages ON DELETE CASCADE,
    account INTEGER NOT NULL REFERENCES accounts,
    time TEXT NOT NULL,
    PRIMARY KEY (message, account)) WITHOUT ROWID;
CREATE TABLE help_times (         -- from when on a player may ask again
    account INTEGER NOT NULL REFERENCES accounts,
    kind INTEGER NOT NULL,
    free TEXT NOT NULL,
    PRIMARY KEY (account, kind)) WITHOUT ROWID;
)",
    R"(
CREATE TABLE mails (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    account INTEGER NOT NULL REFERENCES accounts,
    title TEXT NOT NULL,
    content TEXT NOT NULL,
    time_send TEXT NOT NULL,
    sent_by TEXT NOT NULL,
    expire_time TEXT NOT NULL,
    email_type INTEGER NOT NULL,
    is_read INTEGER NOT NULL DEFAULT 0,
    gift TEXT NOT NULL,
    tracking_location TEXT NOT NULL,
    claimed INTEGER NOT NULL DEFAULT 0);
CREATE INDEX mails_of_accounts ON mails (account);
CREATE TABLE letters (            -- that a player gets once
    account INTEGER NOT NULL REFERENCES accounts,
    name TEXT NOT NULL,
    PRIMARY KEY (account, name)) WITHOUT ROWID;
CREATE TABLE popups (             -- what players have done with them
    account INTEGER NOT NULL REFERENCES accounts,
    popup INTEGER NOT NULL,
    what TEXT NOT NULL,
    PRIMARY KEY (account, popup, what)) WITHOUT ROWID;
CREATE TABLE event_runs (
    id INTEGER PRIMARY KEY,
    event INTEGER NOT NULL,
    restaurant INTEGER NOT NULL,
    account INTEGER NOT NULL REFERENCES accounts,
    team INTEGER NOT NULL,        -- for which it counts
    score INTEGER NOT NULL,
    time TEXT NOT NULL,           -- those of the other players may still be to come
    device TEXT,
    session INTEGER);             -- the number that its device has given it
CREATE INDEX runs_of_events ON event_runs (event, restaurant, account);
CREATE TABLE trophies (
    account INTEGER NOT NULL REFERENCES accounts,
    event INTEGER NOT NULL,
    restaurant INTEGER NOT NULL,
    trophy INTEGER NOT NULL);
)",
    R"(
ALTER TABLE accounts ADD pulled INTEGER NOT NULL DEFAULT 0;  -- the writer was sent the save, and hasn't answered yet
)",
    R"(
UPDATE accounts SET star = MIN(star, 100000);  -- of forged saves, too many to be added up
)",
    R"(
UPDATE mails SET expire_time = strftime('%Y/%m/%d %H:%M:%S', REPLACE(time_send, '/', '-'), '+21 days')
    WHERE email_type = 0 AND expire_time = '';  -- news used to stay for ever
)",
    R"(
ALTER TABLE accounts ADD present_due INTEGER NOT NULL DEFAULT 0;  -- of the first sign-in, until the save has it
DROP TABLE grants;                -- which was for a minute
CREATE TABLE grants (             -- answers to claims of gifts, in case they got lost
    device TEXT NOT NULL,
    gift TEXT NOT NULL,
    answer TEXT NOT NULL,
    PRIMARY KEY (device, gift)) WITHOUT ROWID;
UPDATE accounts SET avatar_id = 1 WHERE avatar_id NOT BETWEEN -1 AND 9999;  -- no game can read those
UPDATE accounts SET avatar_url = '' WHERE LENGTH(avatar_url) > 1000 OR avatar_url NOT LIKE 'http%';
UPDATE accounts SET name = SUBSTR(name, 1, 50) WHERE LENGTH(name) > 50;
)",
    R"(
DELETE FROM level_scores          -- of the other players, who come anew: some lay below the goal
    WHERE account IN (SELECT id FROM accounts WHERE skill IS NOT NULL);
)",
};

/// What the game reads, with the names of its records.
static constexpr const char* views = R"(
CREATE TEMP VIEW members AS
    SELECT id, name, star, avatar_id, avatar_url, id IN (SELECT owner FROM teams) AS leader, boost_point, heart_point,
        team AS team_id, IFNULL(username, '') AS username
    FROM accounts;
CREATE TEMP VIEW applicants AS    -- who asks to join a team, which is the kind of message 5
    SELECT id AS message, team, account FROM messages WHERE kind = 5;
CREATE TEMP VIEW team_records AS
    SELECT teams.id, teams.name, teams.avatar_id, '' AS avatar_url, type, description, COUNT(*) AS member,
        (SELECT COUNT(*) FROM applicants WHERE team = teams.id) AS request, SUM(mates.star) AS score,
        owner AS owner_id, owners.name AS owner_name, owners.avatar_id AS owner_avatar_id,
        owners.avatar_url AS owner_avatar_url, SUM(mates.boost_point) AS total_help_boost,
        SUM(mates.heart_point) AS total_help_heart, require_star
    FROM teams JOIN accounts AS owners ON owners.id = owner JOIN accounts AS mates ON mates.team = teams.id
    GROUP BY teams.id;
CREATE TEMP VIEW chat AS
    SELECT messages.id AS request_id, msg, account AS user_id, name AS fullname, avatar_id, avatar_url,
        booster AS object_type, kind AS request_type, wanted AS request_number,
        (SELECT COUNT(*) FROM helps WHERE message = messages.id) AS accepted_number, time AS time_request,
        expires AS time_expired,
        IFNULL((SELECT '["' || GROUP_CONCAT(account, '","') || '"]' FROM helps WHERE message = messages.id), '')
            AS accepted_users
    FROM messages JOIN accounts ON accounts.id = account;
)";

// Needs to run once on a connection, before anything reads the views; a second call there would
// fail, because CREATE TEMP VIEW refuses a name that exists. A new database takes the whole path
// too: it gets the first form of grants, only to have it replaced by a later step, while the steps
// that mend old rows find none.
void BringUpToDate(Database& db) {
    // A new database has the version 0, so it starts with the first entry. A version of 5 means
    // that entries 0 to 4 are done and entry 5, which gives old news an end, is next. The number
    // lies in the database's header, so it can be read before there is a table.
    const auto known = static_cast<std::size_t>(db.Value("PRAGMA user_version").Int());
    // With all 8 steps done the loop doesn't start. Nor does it for a version above 8, which a
    // longer list would have left: that state keeps its tables and its number.
    for (std::size_t i = known; i < std::size(tables); ++i) {
        // A step and its number have to be stored together. If the tables stayed but the number
        // didn't, the next start would run the same CREATE TABLE or ALTER TABLE again and fail on
        // what is there. One transaction for each step also keeps the finished ones when a later
        // one fails.
        Transaction transaction(db);
        // One entry can hold several statements, and they run in their written order: grants has
        // to be dropped before it can be made again with other columns.
        db.Run(tables[i]);
        db.Run(("PRAGMA user_version = " + std::to_string(i + 1)).c_str());
        transaction.Commit();
    }
    // Temporary views vanish with the connection, so they aren't counted as a step and can be
    // changed in place. They read columns that the steps above add. In team_records, a team
    // without members gets no row, because the join with its mates finds none. In chat, helpers 7
    // and 9 become the text ["7","9"]; with no helper GROUP_CONCAT gives NULL, which IFNULL turns
    // into an empty text.
    db.Run(views);
}
