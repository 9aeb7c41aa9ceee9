#include "social/team/ChangeTeam.h"

#include "backend/client/AskAndWait.h"
#include "social/team/SocialManager.h"

void ChangeTeam(const APIQuestion<void>& question, std::function<bool()> isThere, std::function<void()> onChanged,
                APIHandler::OnFailed onFailed) {
    const auto reload = [isThere = std::move(isThere), onChanged = std::move(onChanged)] {
        const std::function<void()> end = isThere() ? BeginWaiting({}) : nullptr;
        const auto finish = [end, onChanged] {
            if (end) end();
            onChanged();
        };
        SocialManager::Instance()->LoadTeamDatas(finish, true, finish);
    };
    AskAndWait(SocialManager::Instance(), {}, question, reload, std::move(onFailed));
}
