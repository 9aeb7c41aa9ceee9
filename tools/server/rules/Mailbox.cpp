/*
 * Writes letters into the mailboxes of players. BringDue creates what is due when it is called,
 * and the table letters remembers what an account has had, so that repeated calls bring nothing
 * twice.
 */
#include "server/rules/Mailbox.h"

#include "server/rules/WeeklyEvent.h"

namespace Mailbox {

void Send(ServerState& state, int account, const Letter& letter) {
    constexpr const char* add = R"(
        INSERT INTO mails (account, title, content, time_send, sent_by, expire_time, email_type, gift,
            tracking_location) VALUES (?1, ?2, ?3, ?4, ?5, ?6, ?7, ?8, ?9))";
    // An empty expire time stands for a letter that doesn't expire.
    state.db.Do(add, {account, letter.title, letter.text, state.Time(), letter.sender,
                      letter.seconds > 0 ? state.Time(letter.seconds) : "", static_cast<int>(letter.kind),
                      letter.gift ? ToText(letter.gift) : "", letter.location});
}

void SendNamed(ServerState& state, int account, const std::string& name, const std::vector<GameRewardItem>& gift) {
    const LetterText& letter = state.content.letters.at(name);
    // A gift from the caller replaces the letter's own. If both are empty, the letter goes out as
    // news.
    const std::vector<GameRewardItem>& rewards = gift.empty() ? letter.gift : gift;
    constexpr double day = 24 * 3600;
    Send(state, account,
         {.kind = rewards.empty() ? Kind::News : Kind::Gift,
          .title = state.content.Text("Letter/" + name + "_title"),
          .text = state.content.Text("Letter/" + name),
          .sender = state.content.Text("Letter/sender"),
          .gift = rewards.empty() ? JsonValue() : ToJsonValue(rewards),
          .seconds = letter.days * day,
          .location = letter.location});
}

/// Says whether the player hasn't had that one yet.
static bool IsFirst(ServerState& state, int account, const std::string& letter) {
    // A row that exists already is ignored and changes nothing, so the count is 0.
    return state.db.Do("INSERT OR IGNORE INTO letters VALUES (?1, ?2)", {account, letter}) > 0;
}

void BringDue(ServerState& state, int account) {
    const bool isNew = IsFirst(state, account, "welcome");
    if (isNew) SendNamed(state, account, "welcome");
    const int week = WeeklyEvent::Current(state).id;
    const auto& news = state.content.news;
    // IsFirst is asked first on purpose: it marks this week's news as had for a new player, too,
    // who gets just the welcome. With 3 news, week 7 brings the one at index 1.
    if (IsFirst(state, account, "news " + std::to_string(week)) && !isNew && !news.empty())
        SendNamed(state, account, news[static_cast<std::size_t>(week) % news.size()]);
    for (const int event : WeeklyEvent::EndedWith(state, account))
        if (IsFirst(state, account, "event " + std::to_string(event))) WeeklyEvent::Reward(state, event, account);
}

}  // namespace Mailbox
