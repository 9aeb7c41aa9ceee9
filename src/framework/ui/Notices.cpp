/*
 * Opens the game's message boxes through `PopupManager`, and the platform's own through
 * `services::Alert`. Each notice packs its texts and action into a `MessageBoxData`, which `Open`
 * puts into the popup's arguments, where `MsgBoxController` finds it. The answer comes through
 * callbacks, not as a return value.
 */
#include "framework/ui/Notices.h"

#include "data/level/LevelState.h"
#include "engine/input/Device.h"
#include "framework/ui/Shortcuts.h"
#include "framework/ui/UIConstants.h"
#include "services/Alert.h"

namespace UIUtils {

static void Open(const char* popupName, MessageBoxData&& data, PopupOptions&& options = {}) {
    options.args = std::move(data);
    PopupManager::Instance()->OpenPopupWindows(popupName, std::move(options));
}

void ShowMsgBox(MessageBoxData msgBoxData, PopupOptions options) {
    Open(UIConstants::UIMsgBox, std::move(msgBoxData), std::move(options));
}

void ShowMsgBoxWithTexture(MessageBoxData msgBoxData) { Open(UIConstants::UIMsgBoxTexture, std::move(msgBoxData)); }

void ShowMsg(std::string title, std::string msg, std::string okText, std::string noText, PopupOptions options) {
    ShowMsgBox({.title = std::move(title),
                .message = std::move(msg),
                .yesText = std::move(okText),
                .noText = std::move(noText)},
               std::move(options));
}

void NativePopup(const NativePopupData& data) {
    // The actions are copied into the handler, which may run after `data` is gone.
    services::Alert::Instance().Show(
        data.title, data.message, {data.positiveBtn, data.negativeBtn},
        [actions = std::array{data.onPositiveBtn, data.onNegativeBtn}](int button) {
            // Button 0 is the positive one and 1 the negative, so texts and actions must be listed
            // in the same order.
            if (const auto& action = actions.at(static_cast<std::size_t>(button))) action();
        },
        data.cancelable);
}

static void Notice(const char* title, const char* message, std::function<void()> callBack = {}, bool onTop = false) {
    ShowMsgBox(
        {.title = title, .message = message, .yesText = "OK", .chooseYes = std::move(callBack), .uiTopLayer = onTop});
}

void NoInternetNotice(std::function<void()> callBack, bool topUILayer) {
    Notice("Notice!", "no_network_connection_msg", std::move(callBack), topUILayer);
}

void UnexpectErrorNotice(std::function<void()> callBack) {
    // The callback hangs on the hiding of the box here, not on the press of OK.
    ShowMsg("Notice !", "unexpected_error_msg", "OK", "", {.onHideCallBack = std::move(callBack)});
}

void OpenAddress(const std::string& address) {
    const auto tell = [address] {
        constexpr std::string_view mail = "mailto:";
        const std::size_t begin = address.starts_with(mail) ? mail.size() : 0;
        // From `mailto:a?subject=b` the player reads `a`: `begin` is 7 and the question mark is at
        // 8, so one character is taken. Without a question mark the length is huge, and `substr`
        // stops at the end of the text.
        const std::string shown = begin > 0 ? address.substr(begin, address.find('?') - begin) : address;
        ShowMsgBox(
            {.title = "Notice!", .message = "no_program_msg", .yesText = "OK", .msgI18n_params = {{"ADDRESS", shown}}});
    };
    Device::OpenUrl(address, tell);
}

void FailedToPurchase() { Notice("Notice !", "failed_to_purchase_msg"); }

void ConnectFaceBookErrorNotice() { Notice("Notice!", "Facebook binding failed. Authentication error."); }

void VisitShopNotice(std::function<void()> callBack, bool needCoin) {
    // The restaurant is read when OK is pressed, not when the notice opens. Without a store the
    // action stays empty and OK just closes the box.
    if (!callBack && HasStore()) callBack = [] { OpenStoreTab(levelState->CurrentRestaurant, STORE_TYPE::IAP); };
    Notice("Notice!", needCoin ? "not_enough_coin_msg" : "not_enough_gem_msg", std::move(callBack));
}

}  // namespace UIUtils
