/*
 * Fetches the team into a shared value for readers; an answer without a team empties it.
 */
#include "social/team/SocialDataManager.h"

#include "backend/client/APIOperations.h"
#include "backend/client/Ask.h"
#include "social/team/APITeamMeResult.h"

void SocialDataManager::LoadTeamDatas(const std::function<void()>& callBack) {
    Ask(APITeamMe(), [](const APITeamMeResult& found) { teamData = found.team_info.record; });
    Korvane::Utilities::SafeCall(callBack);
}
