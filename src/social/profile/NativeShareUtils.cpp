#include "social/profile/NativeShareUtils.h"

#include <future>

#include "data/account/DataLoginUtils.h"
#include "engine/assets/Paths.h"
#include "engine/draw/Screen.h"
#include "engine/draw/Texture.h"
#include "engine/scene/App.h"
#include "engine/storage/Files.h"
#include "engine/ui/Text.h"
#include "framework/text/I18nManager.h"
#include "services/Sharing.h"

ENGINE_COMPONENT(NativeShareUtils);

static I18nManager::Params Code() { return {{"CODE", DataLoginUtils::ReferralCode()}}; }

void NativeShareUtils::OnCreate() {
    SingletonPersistent::OnCreate();
    App::Focused->Add(this, [this](bool) { isProcessing = false; });  // to the share sheet, and back from it
}

void NativeShareUtils::ShareBtnPress() {
    if (!isProcessing) Run(Share());
}

Routine NativeShareUtils::Share() {
    isProcessing = true;
    co_await EndOfFrame();  // so that the band is only on the picture, and never on the screen
    CanvasShareObj->SetActive(true);
    CanvasShareObj->Find("txtCode")->Get<Text>()->SetTerm("Trophy/share_band", Code());
    const auto picture = Screen::Capture(2);
    CanvasShareObj->SetActive(false);
    const auto file = Paths::Persistent() / "screenshot.png";
    // So large a picture takes a while to write; meanwhile the game goes on.
    std::future<void> writing =
        std::async(std::launch::async, [picture, file] { Files::WriteBytes(file, picture->ToPng()); });
    const std::function<bool()> isWritten = [&writing] {
        return writing.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
    };
    co_await Until(isWritten);
    isProcessing = Fenced([&] { writing.get(); });
    if (!isProcessing) co_return;
    co_await RealSeconds(0.3);
    services::Sharing::Instance().Share(file, "image/png", I18nExtension::GetTextI18n("referal_share", Code()));
}
