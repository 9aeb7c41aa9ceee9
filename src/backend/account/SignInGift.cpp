/*
 * Opens one gift box for a first social sign-in, however many screens ask for it. The callers
 * share the list `onGiftClaimed` of the reply, and claiming the present runs through it to close
 * them.
 */
#include "backend/account/SignInGift.h"

#include "backend/account/APILoginResult.h"
#include "backend/account/APIServerManager.h"
#include "data/account/GivenGifts.h"
#include "data/config/GameConfigManager.h"
#include "framework/ui/GiftBox.h"
#include "framework/ui/UIPopWindows.h"

bool SignInGift::Open(const APILoginResult& reply, std::function<void()> onClaimed) {
    if (reply.firstLoginCloud != 1 || reply.showChoicePopup == 1) return false;
    // The list exists once a box has been opened for this reply. A later caller therefore skips
    // the check for a present already given, adds its callback and opens nothing.
    const bool isOpen = reply.onGiftClaimed != nullptr;
    if (!isOpen && GivenGifts::IsGiven(GivenGifts::signIn)) return false;  // the server doesn't know yet
    const bool isAwaited = bool(onClaimed);
    if (!isOpen) reply.onGiftClaimed = std::make_shared<std::vector<std::function<void()>>>();
    if (isAwaited) reply.onGiftClaimed->push_back(std::move(onClaimed));
    if (isOpen) return true;

    UIUtils::CreateGiftBox(GameConfigManager::Instance()->tableGlobal.reward_tut_login,
                           {.onClaimCb =
                                [screens = reply.onGiftClaimed] {
                                    for (const auto& close : *screens) Fenced(close);
                                },
                            .addImmediately = true,
                            .updateImmediately = false,
                            .serverGift = std::string(GivenGifts::signIn),
                            .cause = {EVENT_NAME::LOGIN, CURRENCY_CHANGE_LOCATION::MAP},
                            .topLayerOrder = !isAwaited});
    return true;
}

void SignInGift::OpenThenClose(const APILoginResult& reply, UIPopWindows& popup) {
    // The popup may be gone by the time the present is claimed, so the reference is checked first.
    const auto close = [window = Ref(&popup)] {
        if (window) window->OnHide();
    };
    if (!Open(reply, close)) close();
}

Routine SignInGift::OpenOnMap(APILoginResult reply) {
    co_await Until(APIServerManager::HasRoomForPresent);
    // The account may have changed during the wait, and the present belongs to the one that signed
    // in.
    if (reply.userId == DataLoginUtils::SyncUserId()) Open(reply);
}
