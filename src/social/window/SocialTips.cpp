/*
 * Puts short messages above a part of a window, and turns a backend failure into the term to show.
 */
#include "social/window/SocialTips.h"

#include "backend/client/APIResultBase.h"
#include "framework/ui/TipText.h"
#include "social/window/StepAside.h"

namespace SocialTips {

std::string WhyNot(const APIFailure& failure) { return failure.IsRefused() ? failure.Message() : UNEXPECTED_ERROR; }

void Tell(const Component& at, const std::string& msg) {
    if (IsOpen(at)) TipText::Create(&at.Owner(), TipDirection::Up, msg);
}

void Refuse(const Ref<Button>& button, const std::string& msg, std::function<void()> then) {
    button->interactable = false;
    // The button may be destroyed before this runs, hence the check. It is switched on again even
    // in a closing window; only `then` needs it open.
    TipText::Create(&button->Owner(), TipDirection::Up, msg, [button, then = std::move(then)] {
        if (!button) return;
        button->interactable = true;
        if (then && IsOpen(*button)) then();
    });
}

}  // namespace SocialTips
