#pragma once

#include <map>
#include <string>

#include "engine/scene/Singleton.h"

namespace engine {
class Text;
}

/// The game's way to its translations: terms with named parameters, in the player's language.
class I18nManager final : public SingletonPersistent<I18nManager> {
public:
    using Params = std::map<std::string, std::string>;

    std::string GetCurrentLanguage() const;
    /// Every label that shows a term follows at once. The choice belongs to the device: it outlives the player's save.
    void ChangeLanguage(const std::string& NewLanguage);
    bool CheckTermExist(const std::string& term) const;

    /// The term itself when it has no translation.
    std::string GetTextI18n(const std::string& term, const Params& paramValues = {}) const;
    /// The label shows the term from now on, in whatever language. An unknown one is logged and shown as it stands.
    void SetLabelTerm(Text& label, const std::string& newTerm, const Params& paramValues = {},
                      bool disableBestFit = false);

    /// Begins in the language that was chosen last, else in the system's.
    void OnStart() override;
};

/// Short ways to the manager.
namespace I18nExtension {

void SetTextI18n(Text& label, const std::string& key, const I18nManager::Params& paramValues = {},
                 bool disableBestFit = false);
std::string GetTextI18n(const std::string& term, const I18nManager::Params& paramValues = {});

}  // namespace I18nExtension
