#pragma once

#include <functional>

#include "backend/client/APIHandler.h"
#include "backend/client/APIOperation.h"

/// Asks the backend for a change of the player's team, then loads the team anew, and only then calls `onChanged`; also
/// when that answer gets lost, and `SocialManager::IsLoaded` says so. All of that happens however late the answers are;
/// the player is made to wait for them while `isThere` says so.
void ChangeTeam(const APIQuestion<void>& question, std::function<bool()> isThere, std::function<void()> onChanged,
                APIHandler::OnFailed onFailed = {});
