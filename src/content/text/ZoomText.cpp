/*
 * Counts a shown number towards a target in steps and enlarges the label meanwhile. Setup has to
 * come first, as Zoom refuses to run without it; Zoom then starts Count as a coroutine, which
 * moves `shown` to `target` and redraws after each step.
 */
#include "content/text/ZoomText.h"

#include "engine/base/Log.h"
#include "framework/core/ExceptionMan.h"
#include "framework/core/MonoManager.h"

using Korvane::MonoManager;

ZoomText::ZoomText(const Ref<Text>& label, float scaleFactor) : text(label), scale(scaleFactor) {
    if (!text) throw GlobalKorvanes::ExceptionMan::GetException({"text is null"});
    originFontSize = text->fontSize;
}

void ZoomText::Setup(int start, int eachStep, float eachTime, std::string before, std::string after) {
    if (IsRunning()) return Log::Error("is running, cant setup now");
    shown = target = start;
    step = eachStep;
    timeStep = eachTime;
    prefix = std::move(before);
    subfix = std::move(after);
    setuped = true;
    Show();
}

void ZoomText::Zoom(int to) {
    if (!setuped) return Log::Error("not setup yet");
    if (to == shown) return;
    // Count clamps each step at the target, so a step of the wrong sign would jump there at once:
    // from 3 to 10 by -1, max(2, 10) gives 10. A step of 0 towards a smaller number would never
    // end.
    if (step == 0 || (to > shown) != (step > 0)) return Log::Error("param invalids");
    Stop();
    target = to;
    counting = MonoManager::RunCoroutine(Count());
}

void ZoomText::Stop() {
    if (!IsRunning()) return;
    MonoManager::Instance()->Stop(counting);
    // A stopped Count doesn't reach its last line, so the letters get their size back here.
    if (text) text->fontSize = originFontSize;
}

Routine ZoomText::Count() {
    text->fontSize = std::trunc(scale * originFontSize);
    while (shown != target) {
        // A last step that would pass the target ends on it.
        shown = step > 0 ? std::min(shown + step, target) : std::max(shown + step, target);
        Show();
        co_await (timeStep > 0 ? Seconds(timeStep) : NextFrame());
    }
    text->fontSize = originFontSize;
}

void ZoomText::Show() { text->SetText(prefix + std::to_string(shown) + subfix); }
