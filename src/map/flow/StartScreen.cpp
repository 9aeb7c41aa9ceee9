/*
 * Shows the start-up progress, with one share driving both the bar and the percentage in the text;
 * 0.456 reads as 45.
 */
#include "map/flow/StartScreen.h"

#include "framework/text/I18nManager.h"

ENGINE_COMPONENT(StartScreen);

void StartScreen::Show(const std::string& term, std::optional<float> share) {
    barProgress->Owner().SetActive(share.has_value());
    barProgress->SetValue(share.value_or(0));
    const int percent = static_cast<int>(share.value_or(0) * 100);
    I18nExtension::SetTextI18n(*txtPercent, term, {{"PERCENT", std::to_string(percent)}});
}
