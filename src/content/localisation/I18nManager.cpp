/*
 * Passes questions about languages and terms on to Terms and keeps no state here. Labels take a
 * stricter path than plain strings: SetLabelTerm checks that a term is known before the label gets
 * it. The I18nExtension functions are shortcuts to the same methods on the single instance.
 */
#include "content/localisation/I18nManager.h"

#include "engine/ui/Terms.h"
#include "engine/ui/Text.h"

ENGINE_COMPONENT(I18nManager);

std::string I18nManager::GetCurrentLanguage() const { return Terms::Language(); }

void I18nManager::ChangeLanguage(const std::string& NewLanguage) { Terms::SetLanguage(NewLanguage); }

bool I18nManager::CheckTermExist(const std::string& term) const { return Terms::Known(term); }

std::string I18nManager::GetTextI18n(const std::string& term, const Params& paramValues) const {
    return Terms::Translate(term, paramValues);
}

void I18nManager::SetLabelTerm(Text& label, const std::string& newTerm, const Params& paramValues,
                               bool disableBestFit) {
    // An unknown term is logged and shown as it stands, so the key itself appears on the label. An
    // empty one clears the label without an error.
    if (!newTerm.empty() && CheckTermExist(newTerm)) {
        label.SetTerm(newTerm, paramValues, !disableBestFit);
        return;
    }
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
