/*
 * Chains a change of the team with a fresh load of it, so that callers go on with the new state.
 */
#include "social/team/ChangeTeam.h"

#include "backend/client/AskAndWait.h"
#include "social/team/SocialManager.h"

void ReloadTeam(const std::function<bool()>& isThere, std::function<void()> then) {
    // isThere is asked once, at the start; whoever leaves later does not cut the waiting short, as
    // finish ends it on either outcome.
    const std::function<void()> end = isThere() ? BeginWaiting({}) : nullptr;
    const auto finish = [end, then = std::move(then)] {
        if (end) end();
        then();
    };
    SocialManager::Instance()->LoadTeamDatas(finish, true, finish);
}

void ChangeTeam(const APIQuestion<void>& question, std::function<bool()> isThere, std::function<void()> onChanged,
                APIHandler::OnFailed onFailed) {
    const auto reload = [isThere = std::move(isThere), onChanged = std::move(onChanged)] {
        ReloadTeam(isThere, onChanged);
    };
    AskAndWait(SocialManager::Instance(), {}, question, reload, std::move(onFailed));
}
