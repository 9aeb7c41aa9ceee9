#pragma once

#include <string>
#include <vector>

struct MessageData;

/// The player's own lines on their way to the server and back. One that went into a connection which was dead already,
/// though nobody had noticed, is the player's again.
namespace SentLines {

/// `messages` are those that the team has said so far.
void Add(const std::string& line, const std::vector<MessageData>& messages);
/// It has come back.
void Strike(const std::string& line);
/// All that got lost, as one line; `messages` are those that the team has said by now.
std::string TakeLost(const std::vector<MessageData>& messages);

}  // namespace SentLines
