/*
 * Fills the news popups from a record of the configuration tables, and remembers by app version
 * whether the player has seen the news. The texts are set at once, the picture when its atlas has
 * loaded. Showing UIWhatNew stores the running version, which is what IsShowWhatNew compares with.
 */
#include "store/popups/UIWhatNew.h"

#include "content/bundles/AssetBundleLoader.h"
#include "content/download/AssetBundleDefine.h"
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
    AssetBundleLoader::Instance()->LoadAtlasBundle(
        AssetBundleDefine::FILE_BUNDLE_EVENT, AssetBundleDefine::KEY_UI_EVENT,
        [popup = Ref(this), name = model->img_name](const std::shared_ptr<const SpriteAtlas>& atlas) {
            // The atlas can arrive after the popup is gone, hence the Ref and the copied image
            // name.
            if (!popup || !atlas) return;
            const SpritePtr picture = atlas->Get(name);
            popup->imgBg->sprite = picture ? picture : atlas->Get("bg_default");
        });
}

void NewsPopup::OnClickBtnOK() {
    const auto& model = Model();
    if (!model || model->is_link == 0) return OnHide();
    // Without a connection the popup stays open, so the link can be tried again.
    if (!GameUtils::HasInternet()) return UIUtils::NoInternetNotice();
    Device::OpenUrl(model->link_android);
    OnHide();
}

void NewsPopup::OnClickBtnClose() { OnHide(MapController::ShowNext); }

void UIWhatNew::UpdateUI() {
    NewsPopup::UpdateUI();
    SupportWhatNew::SetKeyShowWhatNew();
}

static constexpr const char* seenVersion = "what_new";

bool SupportWhatNew::IsShowWhatNew() {
    // A first run stores its own version and gets false. With "1.4" stored and "1.5" running the
    // answer is true, until SetKeyShowWhatNew stores "1.5".
    if (!Settings::Has(seenVersion)) SetKeyShowWhatNew();
    return Settings::GetString(seenVersion) != Device::Version();
}

void SupportWhatNew::SetKeyShowWhatNew() { Settings::SetString(seenVersion, Device::Version()); }
