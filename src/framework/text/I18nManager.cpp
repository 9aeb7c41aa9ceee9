/*
 * Chooses the language at the start and passes requests for texts on to Terms, which holds the
 * current language. A choice stored on the device takes precedence over the language table, and
 * ChangeLanguage is what stores it. Labels are given terms rather than finished texts where the
 * term is known. The functions of I18nExtension need an existing I18nManager instance.
 */
#include "framework/text/I18nManager.h"

#include "data/config/GameConfigManager.h"
#include "engine/input/Device.h"
#include "engine/storage/Settings.h"
#include "engine/ui/Terms.h"
#include "engine/ui/Text.h"

ENGINE_COMPONENT(I18nManager);

static constexpr const char* languageKey = "language";

/// The system's if the game speaks it, else the first that it speaks.
static std::string UsualLanguage(const std::vector<LanguageData>& languages) {
    const auto own = std::ranges::find(languages, Device::LanguageCode(), &LanguageData::name);
    if (own != languages.end()) return own->name;
    // With an empty table the current language is returned, so setting it changes nothing.
    return languages.empty() ? Terms::Language() : languages.front().name;
}

void I18nManager::OnStart() {
    if (const std::string chosen = Settings::Device().GetString(languageKey); !chosen.empty()) {
        Terms::SetLanguage(chosen);
    } else if (const auto tables = GameConfigManager::Instance()) {
        // Must come before tableLanguage is read. The language found this way isn't stored, so
        // without a choice by the player the next start looks at the system's language again.
        tables->GetTableLanguageLocal();
        Terms::SetLanguage(UsualLanguage(tables->tableLanguage.datas));
    }
}

std::string I18nManager::GetCurrentLanguage() const { return Terms::Language(); }

void I18nManager::ChangeLanguage(const std::string& NewLanguage) {
    Terms::SetLanguage(NewLanguage);
    // Reading the language back shows whether Terms accepted it. One that it didn't take isn't
    // stored, and so can't be picked up by the next start.
    if (Terms::Language() == NewLanguage) Settings::Device().SetString(languageKey, NewLanguage);
}

bool I18nManager::CheckTermExist(const std::string& term) const { return Terms::Known(term); }

std::string I18nManager::GetTextI18n(const std::string& term, const Params& paramValues) const {
    return Terms::Translate(term, paramValues);
}

void I18nManager::SetLabelTerm(Text& label, const std::string& newTerm, const Params& paramValues,
                               bool disableBestFit) {
    if (!newTerm.empty() && CheckTermExist(newTerm)) {
        // Without disableBestFit no value is handed over at all, which is not the same as passing
        // true.
        label.SetTerm(newTerm, paramValues, disableBestFit ? std::optional(false) : std::nullopt);
        return;
    }
    // An empty term is no error: it skips the log and clears the label.
    if (!newTerm.empty()) Log::Error("Term not Existed : " + newTerm);
    label.SetText(newTerm);
}

void I18nExtension::SetTextI18n(Text& label, const std::string& key, const I18nManager::Params& paramValues,
                                bool disableBestFit) {
    I18nManager::Instance()->SetLabelTerm(label, key, paramValues, disableBestFit);
}

std::string I18nExtension::GetTextI18n(const std::string& term, const I18nManager::Params& paramValues) {
    return I18nManager::Instance()->GetTextI18n(term, paramValues);
}
