/*
 * Puts an explanation on the HintLine of the popup around the object, or into one shared bubble if
 * there is no popup or no line on it. Show, Hide and IsShown each ask LineFor first, so they agree
 * on the place for the same object.
 */
#include "level_ui/popups/Hint.h"

#include "framework/ui/MsgIndicatorController.h"
#include "framework/ui/UIPopWindows.h"
#include "framework/util/Effects.h"

ENGINE_COMPONENT(DescriptionIcon);
ENGINE_COMPONENT(HintLine);

static Static<Ref<MsgIndicatorController>> bubble;

static Ref<HintLine> LineFor(const Ref<SceneObject>& at) {
    const auto popup = at->GetAbove<UIPopWindows>();
    return popup ? popup->Owner().GetBelow<HintLine>() : nullptr;
}

static bool IsShown(const Ref<SceneObject>& at) {
    if (const auto line = LineFor(at)) return line->IsAbout(at);
    // The bubble's parent tells which object it explains; one that is no longer active doesn't
    // count, so the next Toggle shows it again.
    return *bubble && bubble.Get()->Owner().Parent() == at && bubble.Get()->Owner().IsActive();
}

void Hint::Show(const Ref<SceneObject>& at, const std::string& term, const Parameters& parameters, double seconds) {
    if (const auto line = LineFor(at)) return line->Say(at, term, parameters, seconds);
    if (*bubble) bubble.Get()->Dispose();
    bubble = MsgIndicatorController::CreateWithMulti(term, parameters, {}, {}, at);
    if (!*bubble) return;
    bubble.Get()->SetRectTransform({0, at->Size().y / 2});
    bubble.Get()->OnShow(seconds);
}

void Hint::Hide(const Ref<SceneObject>& at) {
    if (!IsShown(at)) return;
    if (const auto line = LineFor(at)) return line->Rest();
    bubble.Get()->OnHide();
}

void Hint::Toggle(const Ref<SceneObject>& at, const std::string& term, const Parameters& parameters, double seconds) {
    IsShown(at) ? Hide(at) : Show(at, term, parameters, seconds);
}

void HintLine::Say(const Ref<SceneObject>& what, const std::string& term, const Hint::Parameters& parameters,
                   double seconds) {
    about = what;
    text->SetTerm(term, parameters);
    // Stops a punch that still runs and restores the size, or quick taps would start the next one
    // from a line already enlarged.
    Tweens::Cancel(&Owner());
    Owner().SetScale(1);
    Korvane::Utilities::LeanPunch(&Owner(), 1.08f, 0.08f);
    // The old countdown would cut the new text short: after 1.5 of 2 seconds, only half a second
    // would be left.
    resting.Cancel();
    resting = Delay(this, seconds, [this] { Rest(); }).Real();
}

void HintLine::Rest() {
    about = nullptr;
    resting.Cancel();
    text->SetTerm(heading);
}
