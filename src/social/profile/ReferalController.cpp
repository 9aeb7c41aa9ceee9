#include "social/profile/ReferalController.h"

#include "backend/client/APIOperations.h"
#include "backend/client/AskAndWait.h"
#include "data/account/DataLoginUtils.h"
#include "engine/scene/Scenes.h"
#include "framework/rules/Surroundings.h"
#include "framework/ui/GiftBox.h"
#include "framework/ui/TipText.h"
#include "social/window/SocialTips.h"
#include "store/popups/UISetting.h"

ENGINE_COMPONENT(ReferalController);

static Static<int> rewarded;  // the last player who got a present

/// Says whether the present is new: an account gets one, but a second press may have been answered as well.
static bool IsFirstFor(int player) { return std::exchange(*rewarded, player) != player; }

void ReferalController::Tell(const std::string& term, std::function<void()> onEnd) {
    TipText::Create(&btnClaim->Owner(), TipDirection::Up, term, std::move(onEnd));
}

void ReferalController::OnClickBtnClaim() {
    const std::string code = inputReferal->Get();
    if (GameUtils::HasInternet() && code.empty()) {
        btnClaim->interactable = false;
        return Tell("UISetting/enter_referal_code_msg", [popup = Ref(this)] {
            if (popup) popup->btnClaim->interactable = true;
        });
    }
    const auto close = [popup = Ref(this)] {
        if (popup) popup->OnHide();
        for (const auto& settings : Scenes::FindAll<UISetting>()) settings->HideBtnReferalClaim();
    };
    // What the server has given counts, even when the popup has gone meanwhile.
    const auto take = [close, player = DataLoginUtils::SyncUserId()](const std::vector<GameRewardItem>& rewards) {
        if (rewards.empty() || !IsFirstFor(player)) return;
        UIUtils::CreateGiftBox({rewards}, {.onClaimCb = close,
                                           .addImmediately = true,
                                           .serverGift = "friend",
                                           .cause = {EVENT_NAME::REFERRAL, CURRENCY_CHANGE_LOCATION::MAP}});
    };
    const auto fail = [popup = Ref(this)](const APIFailure& failure) {
        if (popup) popup->Tell(SocialTips::WhyNot(failure));
    };
    AskAndWait(APIHandler::Instance(), {}, APIReferalClaim(code), take, fail);
}
