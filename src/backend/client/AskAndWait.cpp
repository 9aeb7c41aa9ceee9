#include "backend/client/AskAndWait.h"

#include "framework/rules/Surroundings.h"
#include "framework/ui/LoadIndicator.h"
#include "framework/ui/Notices.h"

std::function<void()> BeginWaiting(const Waiting& waiting) {
    if (!GameUtils::HasInternet()) {
        UIUtils::NoInternetNotice();
        return {};
    }
    const auto isWaiting = std::make_shared<bool>(true);
    UIUtils::ShowLoadIndicator(
        waiting.atMost, [isWaiting] { *isWaiting = false; }, waiting.at);
    return [isWaiting] {
        if (std::exchange(*isWaiting, false)) UIUtils::HideLoadIndicator();
    };
}
