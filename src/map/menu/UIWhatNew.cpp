/*
 * Fills two news popups from optional table records and remembers the game version whose news was
 * shown. Each popup reads its record through the member pointer given at construction, so both
 * share the code for texts and button. UIWhatNew also stores the version, as soon as it is filled
 * and not when it is closed.
 */
#include "map/menu/UIWhatNew.h"

#include "content/pictures/EventPictures.h"
#include "data/config/GameConfigManager.h"
#include "engine/input/Device.h"
#include "engine/storage/Settings.h"
#include "framework/rules/Surroundings.h"
#include "framework/ui/Notices.h"
#include "map/screen/MapController.h"

ENGINE_COMPONENT(UIWhatNew);
ENGINE_COMPONENT(UIComingSoon);

const std::optional<ModelWhatNew>& NewsPopup::Model() const {
    return GameConfigManager::Instance()->tableWhatNew.*record;
}

void NewsPopup::UpdateUI() {
    const auto& model = Model();
    if (!model) return;
    txtTitle->SetTerm(model->title);
    txtContent->SetTerm(model->content);
    txtButton->SetTerm(model->txt_button);
    imgBg->sprite = EventPictures::Named(model->img_name, "bg_default");
}

void NewsPopup::OnClickBtnOK() {
    const auto& model = Model();
    if (!model || model->is_link == 0) return OnHide();
    // Offline the popup stays open, so the link can be tried again.
    if (!GameUtils::HasInternet()) return UIUtils::NoInternetNotice();
    UIUtils::OpenAddress(model->link_android);
    OnHide();
}

void NewsPopup::OnClickBtnClose() { OnHide(MapController::ShowNext); }

void UIWhatNew::UpdateUI() {
    NewsPopup::UpdateUI();
    SupportWhatNew::SetKeyShowWhatNew();
}

static constexpr const char* seenVersion = "what_new";

bool SupportWhatNew::IsShowWhatNew() {
    // With nothing stored, the current version is written first, so the comparison below finds
    // them equal and gives false.
    if (!Settings::Has(seenVersion)) SetKeyShowWhatNew();
    return Settings::GetString(seenVersion) != Device::Version();
}

void SupportWhatNew::SetKeyShowWhatNew() { Settings::SetString(seenVersion, Device::Version()); }
