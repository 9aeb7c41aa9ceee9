/*
 * Builds a row for each language whenever the popup is shown and marks the one whose name is the
 * current language. A press on a row comes back through Select, which changes the language first,
 * because MarkCurrent reads it from I18nManager.
 */
#include "content/localisation/LanguageController.h"

#include "content/localisation/LanguageItemController.h"
#include "data/config/GameConfigManager.h"
#include "engine/scene/Template.h"
#include "framework/text/I18nManager.h"

ENGINE_COMPONENT(LanguageController);

void LanguageController::OnShow() {
    UIPopWindows::OnShow();
    // Empties the member and destroys the rows of the last showing, which would otherwise stand
    // beside the new ones.
    for (const auto& row : std::exchange(languageItemControllers, {})) row->Owner().Destroy();
    for (const LanguageData& language : GameConfigManager::Instance()->tableLanguage.datas) {
        const auto row = languageItem->Make(languageParent)->Get<LanguageItemController>();
        row->Init(language, this);
        languageItemControllers.push_back(row);
    }
    MarkCurrent();
}

void LanguageController::Select(const LanguageData& language) {
    I18nManager::Instance()->ChangeLanguage(language.name);
    MarkCurrent();
}

void LanguageController::MarkCurrent() {
    const std::string spoken = I18nManager::Instance()->GetCurrentLanguage();
    for (const auto& row : languageItemControllers) row->SetMarked(row->Data().name == spoken);
}
