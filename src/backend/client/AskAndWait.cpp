/*
 * Ends a wait once, either by the returned function or by the time running out, whichever comes
 * first.
 */
#include "backend/client/AskAndWait.h"

#include "framework/rules/Surroundings.h"
#include "framework/ui/LoadIndicator.h"
#include "framework/ui/Notices.h"

std::function<bool()> BeginWaiting(const Waiting& waiting, std::function<void()> onOver) {
    if (!GameUtils::HasInternet()) {
        UIUtils::NoInternetNotice();
        return {};
    }
    // Shared by both ends: after a timeout the returned function gives false and leaves the
    // indicator alone, which may belong to another wait by then.
    const auto isWaiting = std::make_shared<bool>(true);
    const auto end = [isWaiting, onOver = std::move(onOver)] {
        *isWaiting = false;
        if (onOver) onOver();
    };
    UIUtils::ShowLoadIndicator(waiting.atMost, end, waiting.at);
    return [isWaiting] {
        if (!std::exchange(*isWaiting, false)) return false;
        UIUtils::HideLoadIndicator();
        return true;
    };
}
