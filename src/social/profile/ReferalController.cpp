/*
 * Sends the code that the player typed as a gift claim and shows how it went. While online, an
 * empty code only brings a tip; otherwise GiftClaims takes over and answers through one of two
 * callbacks.
 */
#include "social/profile/ReferalController.h"

#include "engine/scene/Scenes.h"
#include "framework/rules/Surroundings.h"
#include "framework/ui/TipText.h"
#include "social/gifts/GiftClaims.h"
#include "social/window/SocialTips.h"
#include "store/popups/UISetting.h"

ENGINE_COMPONENT(ReferalController);

void ReferalController::Tell(const std::string& term, std::function<void()> onEnd) {
    TipText::Create(&btnClaim->Owner(), TipDirection::Up, term, std::move(onEnd));
}

void ReferalController::OnClickBtnClaim() {
    const std::string code = inputReferal->Get();
    if (GameUtils::HasInternet() && code.empty()) {
        // The button stays off until the tip ends, so further presses can't stack more tips.
        btnClaim->interactable = false;
        return Tell("UISetting/enter_referal_code_msg", [popup = Ref(this)] {
            if (popup) popup->btnClaim->interactable = true;
        });
    }
    // The popup may have gone before the claim is answered, hence the Ref; the buttons in the
    // settings are hidden either way.
    const auto close = [popup = Ref(this)] {
        if (popup) popup->OnHide();
        for (const auto& settings : Scenes::FindAll<UISetting>()) settings->HideBtnReferalClaim();
    };
    const auto fail = [popup = Ref(this)](const APIFailure& failure) {
        if (popup) popup->Tell(SocialTips::WhyNot(failure));
    };
    GiftClaims::Claim({.source = GiftClaim::Source::FriendsCode, .code = code}, {.onOpened = close, .onFailed = fail});
}
