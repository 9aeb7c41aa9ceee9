#pragma once

#include "engine/scene/Template.h"
#include "framework/ui/UIPopWindows.h"

class LanguageItemController;
struct LanguageData;

/// The popup in which the player chooses a language.
class LanguageController final : public UIPopWindows {
public:
    /// The whole game speaks it from now on.
    void Select(const LanguageData& language);

    void OnShow() override;

private:
    void MarkCurrent();

    Child<Template> languageItem{this, "languageItem"};
    Child<SceneObject> languageParent{this, "languageParent"};
    std::vector<Ref<LanguageItemController>> languageItemControllers;
};
