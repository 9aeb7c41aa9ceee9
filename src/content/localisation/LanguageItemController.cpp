/*
 * Fills a row with a language's name and flag and hands a press on its button to the popup that
 * made it. Init keeps a copy of the language; the button's handler reads it only when pressed, so
 * OnStart may run before Init.
 */
#include "content/localisation/LanguageItemController.h"

#include "content/localisation/LanguageController.h"
#include "engine/assets/Resources.h"
#include "framework/text/I18nManager.h"

ENGINE_COMPONENT(LanguageItemController);

/// For languages that name no flag of their own.
static std::string FlagOf(const std::string& display) {
    // The keys are values of the display field, not of the language's name.
    static const std::map<std::string, std::string> flags{{"en_lang", "united_kingdom"},   {"french_lang", "franch"},
                                                          {"german_lang", "germany"},      {"italian_lang", "italia"},
                                                          {"japanese_lang", "japanese"},   {"korean_lang", "korea"},
                                                          {"portuguese_lang", "portugal"}, {"russian_lang", "russia"},
                                                          {"spanish_lang", "spain"},       {"chinese_lang", "china"}};
    const auto found = flags.find(display);
    return found == flags.end() ? "" : found->second;
}

void LanguageItemController::Init(const LanguageData& language, const Ref<LanguageController>& ctrl) {
    data = language;
    controller = ctrl;
    I18nExtension::SetTextI18n(*txtLanguage, data.display);
    // An icon in the data comes first. Without one, "korean_lang" leads to "countryAtlas/korea",
    // and a language missing from the table to "countryAtlas/" alone.
    imgCountry->sprite =
        Resources::FindSprite("countryAtlas/" + (data.icon.empty() ? FlagOf(data.display) : data.icon));
}

void LanguageItemController::OnStart() {
    btnChoose->Clicked.Set(this, [this] { controller->Select(data); });
}
