/*
 * Small components that each look after the object they lie on and share no state. Some act once
 * when created or shown, `ChangeColorTextByProgressBar` acts on every update, and others wait for
 * a call or an event from outside.
 */
#include "framework/ui/SmallComponents.h"

#include <algorithm>

#include "engine/base/Random.h"
#include "engine/draw/Screen.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Layout.h"
#include "framework/rules/LoadingTips.h"
#include "framework/rules/Surroundings.h"

ENGINE_COMPONENT(DeActiveByTime);
ENGINE_COMPONENT(NarrowScreen);
ENGINE_COMPONENT(AnimatorButton);
ENGINE_COMPONENT(AnimationEventUtils);
ENGINE_COMPONENT(TMPInputFieldExtension);
ENGINE_COMPONENT(CanvasUtils);
ENGINE_COMPONENT(TipLoading);
ENGINE_COMPONENT(ChangeColorTextByProgressBar);
ENGINE_COMPONENT(TextDot);

void DeActiveByTime::OnEnable() { Run(Hide()); }

Routine DeActiveByTime::Hide() {
    co_await RealSeconds(time);
    Owner().SetActive(false);
}

void NarrowScreen::OnCreate() {
    Screen::Resized->Add(this, &NarrowScreen::Fit);
    Fit();
}

// Runs at creation and again after each resize, so it must give the same result however often it
// is called. Scale and alpha are set outright, but the shift is relative and may be applied only
// when the state changes: with a shift of 10, wide to narrow adds 10, narrow to narrow nothing,
// and back to wide takes the 10 away.
void NarrowScreen::Fit() {
    const bool isNarrow = GameUtils::IsScreenIpad();
    Owner().SetScale(isNarrow ? *scale : 1.0f);
    if (std::exchange(isShifted, isNarrow) != isNarrow)
        Owner().SetAnchoredPosition(Owner().AnchoredPosition() + *shift * (isNarrow ? 1.0f : -1.0f));
    if (hidden) CanvasGroup::Of(Owner()).alpha = isNarrow ? 0 : 1;
}

void AnimatorButton::OnEnable() { animComponent->SetEnabled(true); }

void AnimationEventUtils::ActiveSmoke() {
    if (smoke) smoke->SetActive(true);
}

void AnimationEventUtils::HideSmoke() {
    if (smoke) smoke->SetActive(false);
}

Ref<InputField> TMPInputFieldExtension::GetTouchScreenKeyboard() const { return Owner().Get<InputField>(); }

void TMPInputFieldExtension::OnCreate() {
    GetTouchScreenKeyboard()->Submitted.Add(this, [this](const std::string&) {
        if (onDoneAction) onDoneAction();
    });
}

void CanvasUtils::OnCreate() { Layout::RebuildNow(Owner()); }

void TipLoading::OnEnable() {
    const std::vector<int> tips = GameUtils::LoadingTips();
    const int pick = Random::Range(0, static_cast<int>(tips.size()) - 1);
    Owner().Get<Text>()->SetTerm("LoadingTip/tip_" + std::to_string(tips[static_cast<std::size_t>(pick)]));
}

void ChangeColorTextByProgressBar::OnUpdate() {
    // The limit itself counts as reached: with `processValue` 0.5, a fill of 0.49 gives
    // `colorDefault` and 0.5 gives `colorAfter`.
    label->outline->color = label->shadow->color = fillImage->fill < processValue ? colorDefault : colorAfter;
}

void TextDot::UpdateUI() {
    // Only the width changes. With a limit of 150, a text that wants 90 gets 90, and one that
    // wants 180 gets 150.
    const auto fit = [](Text& text, float most) {
        text.Owner().SetSize({std::min(text.PreferredWidth(), most), text.Owner().Size().y});
    };
    fit(*txtBegin, MaxBeginTextWidth);
    fit(*txtEnd, MaxEndTextWidth);
}
