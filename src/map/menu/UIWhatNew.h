#pragma once

#include "data/tables/ContentTables.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/ui/UIPopWindows.h"

/// Says something about the game itself, from a record of the tables; its button may lead to a page.
class NewsPopup : public UIPopWindows {
public:
    void OnClickBtnClose() override;

protected:
    explicit NewsPopup(std::optional<ModelWhatNew> TableWhatNew::*which) : record(which) {}
    void UpdateUI() override;

private:
    const std::optional<ModelWhatNew>& Model() const;
    void OnClickBtnOK();

    std::optional<ModelWhatNew> TableWhatNew::*record;
    ActionButton btnOK{this, "btnOK", &NewsPopup::OnClickBtnOK};
    Child<Text> txtTitle{this, "txtTitle"}, txtContent{this, "txtContent"}, txtButton{this, "btnOK/label"};
    Child<Image> imgBg{this, "imgBg"};
};

class UIWhatNew final : public NewsPopup {
public:
    UIWhatNew() : NewsPopup(&TableWhatNew::modelWhatNew) {}
    void OnClickBtnOutSide() override { OnClickBtnClose(); }

protected:
    void UpdateUI() override;
};

class UIComingSoon final : public NewsPopup {
public:
    UIComingSoon() : NewsPopup(&TableWhatNew::modelComingSoon) {}
};

/// Whether this version of the game has something to tell that the player hasn't seen.
namespace SupportWhatNew {

/// Never at the first start.
bool IsShowWhatNew();
void SetKeyShowWhatNew();

}  // namespace SupportWhatNew
