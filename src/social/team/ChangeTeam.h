#pragma once

#include <functional>

#include "backend/client/APIHandler.h"
#include "backend/client/APIOperation.h"

/// Loads the player's team anew, and only then calls `then`; also when the answer gets lost, and
/// `SocialManager::IsLoaded` says so. All of that happens however late the answer is; the player is made to wait for it
/// while `isThere` says so.
void ReloadTeam(const std::function<bool()>& isThere, std::function<void()> then);

/// Asks the backend for a change of the player's team, and reloads it before `onChanged`.
void ChangeTeam(const APIQuestion<void>& question, std::function<bool()> isThere, std::function<void()> onChanged,
                APIHandler::OnFailed onFailed = {});
