#include "framework/ui/SmallComponents.h"

#include <algorithm>

#include "engine/base/Random.h"

ENGINE_COMPONENT(DeActiveByTime);
ENGINE_COMPONENT(TipLoading);
ENGINE_COMPONENT(ChangeColorTextByProgressBar);
ENGINE_COMPONENT(TextDot);

void DeActiveByTime::OnEnable() { Run(Hide()); }

Routine DeActiveByTime::Hide() {
    co_await RealSeconds(time);
    Owner().SetActive(false);
}

void TipLoading::OnEnable() {
    constexpr int tips = 27;
    Owner().Get<Text>()->SetTerm("LoadingTip/tip_" + std::to_string(Random::Range(1, tips)));
}

void ChangeColorTextByProgressBar::OnUpdate() {
    label->outline->color = label->shadow->color = fillImage->fill < processValue ? colorDefault : colorAfter;
}

void TextDot::UpdateUI() {
    const auto fit = [](Text& text, float most) {
        text.Owner().SetSize({std::min(text.PreferredWidth(), most), text.Owner().Size().y});
    };
    fit(*txtBegin, MaxBeginTextWidth);
    fit(*txtEnd, MaxEndTextWidth);
}
