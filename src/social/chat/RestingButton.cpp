/*
 * Switches a button off until a given server time and shows on its label how long that is.
 * `RestUntil` stores the end and counts once at once; if the button is still off, a repeating
 * `Count` goes on until it can be pressed again.
 */
#include "social/chat/RestingButton.h"

#include "framework/core/MonoExtensions.h"
#include "framework/time/DurationTexts.h"
#include "framework/time/TimeUtils.h"

ENGINE_COMPONENT(RestingButton);

void RestingButton::RestUntil(DateTime time) {
    end = time;
    // Ends the earlier countdown, so that two never run side by side.
    Stop(counting);
    if (!IsAwake()) return;  // it goes on when it is shown
    Count();
    if (!button->interactable)
        counting = MonoExtensions::InvokeRepeatingSafe(
            *this, [this] { Count(); }, 0.9, 0.9);
}

static std::string TimeText(const std::string& format, double seconds) {
    const char* usual = seconds >= 3600 ? "%hhh:%mmm" : seconds >= 60 ? "%mmm:%sss" : seconds >= 1 ? "%sss" : "";
    return GameUtils::GetTimeString(format.empty() ? usual : format, static_cast<std::int64_t>(seconds));
}

void RestingButton::Count() {
    const double left = end - TimeUtils::StableServerTime();
    // An empty text means the rest is over. Without a format of its own, the label has none for
    // less than a second, so 0.5 seconds left already frees the button.
    const std::string time = left > 0 ? TimeText(format, left) : "";
    button->interactable = time.empty();
    if (time.empty()) {
        label->SetTerm(term);
        Stop(counting);
    } else {
        label->SetTerm(restingTerm, {{"TIME", time}});
    }
}
