#pragma once

#include "data/tables/ContentTables.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

class LanguageController;

/// A language to choose: its flag, its name, and a mark when it is the player's.
class LanguageItemController final : public Component {
public:
    void Init(const LanguageData& language, const Ref<LanguageController>& ctrl);
    void SetMarked(bool on) { imgMark->SetActive(on); }
    const LanguageData& Data() const { return data; }

    void OnStart() override;

private:
    Child<Text> txtLanguage{this, "txtLanguage"};
    Child<Image> imgCountry{this, "imgCountry"};
    Child<Button> btnChoose{this, "btnChoose"};
    Child<SceneObject> imgMark{this, "imgMark"};
    LanguageData data;
    Ref<LanguageController> controller;
};
