/*
 * Keeps the player's chat lines until they turn up among the team's messages, and gives back those
 * that got lost. Each entry holds the user, team and connection at the time of sending, and how
 * often the player had said the same before. `TakeLost` judges by these.
 */
#include "social/chat/SentLines.h"

#include <algorithm>

#include "backend/socket/GameSocketManager.h"
#include "backend/socket/MessageData.h"
#include "data/account/DataLoginUtils.h"
#include "social/team/SocialManager.h"

namespace {

/// Who says something, to whom, and over which connection.
struct Way {
    // The fields are filled when a `Way` is made, so a new one always describes the present.
    int user = DataLoginUtils::SyncUserId();
    int team = SocialManager::Instance()->Team() ? SocialManager::Instance()->Team()->id : 0;
    int connection = GameSocketManager::Instance()->Connection();

    bool operator==(const Way&) const = default;
};

struct SentLine {
    std::string text;
    long timesBefore;  // the player had said the same
    Way way{};
};

long TimesSaid(const std::string& line, const std::vector<MessageData>& messages) {
    return std::ranges::count_if(messages, [&line](const MessageData& message) {
        return message.request_type == MESSAGE_TYPE::CHAT && message.user_id == DataLoginUtils::SyncUserId() &&
               message.msg == line;
    });
}

}  // namespace

static Static<std::vector<SentLine>> sent;

void SentLines::Add(const std::string& line, const std::vector<MessageData>& messages) {
    sent->push_back({line, TimesSaid(line, messages)});
}

void SentLines::Strike(const std::string& line) {
    // Of several equal lines the one sent first goes, and the others go on waiting.
    const auto found = std::ranges::find(*sent, line, &SentLine::text);
    if (found != sent->end()) sent->erase(found);
}

std::string SentLines::TakeLost(const std::vector<MessageData>& messages) {
    std::string lost;
    std::erase_if(*sent, [&, now = Way()](const SentLine& line) {
        // If the player had said "hi" twice before, a count of 2 means the new one is missing and
        // 3 that it has arrived. A missing line stays while its connection is the same, is handed
        // back when only the connection has changed, and is dropped when the user or the team is
        // another.
        const bool isMissing = TimesSaid(line.text, messages) <= line.timesBefore;
        if (isMissing && line.way == now) return false;  // it still comes
        if (isMissing && line.way.user == now.user && line.way.team == now.team)
            lost += (lost.empty() ? "" : " ") + line.text;
        return true;
    });
    return lost;
}
