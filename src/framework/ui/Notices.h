#pragma once

#include <functional>
#include <string>

#include "framework/ui/MessageBoxData.h"
#include "framework/ui/PopupManager.h"

/// The platform's own message box. Its texts are shown as they stand.
struct NativePopupData {
    std::string title{}, message{};
    std::string positiveBtn{}, negativeBtn{};
    std::function<void()> onPositiveBtn{}, onNegativeBtn{};
    bool cancelable = false;  ///< a tap beside it closes it without an answer
};

/// Everything that tells the player something and waits for an answer.
namespace UIUtils {

/// A second box under the same suffix takes the place of the first.
void ShowMsgBox(MessageBoxData msgBoxData, PopupOptions options = {});
void ShowMsgBoxWithTexture(MessageBoxData msgBoxData);
/// The four texts are terms; an empty one hides its part.
void ShowMsg(std::string title, std::string msg, std::string okText, std::string noText = "",
             PopupOptions options = {});
void NativePopup(const NativePopupData& data);

// What is said all over the game, with OK as the answer.
void NoInternetNotice(std::function<void()> callBack = {}, bool topUILayer = false);
void UnexpectErrorNotice(std::function<void()> callBack = {});
/// Leads to a web page, or to a new mail. When this device has no program for that, the player reads the address.
void OpenAddress(const std::string& address);
void FailedToPurchase();
void ConnectFaceBookErrorNotice();
/// Coins or gems are missing. Without an action OK opens the store, if there is one.
void VisitShopNotice(std::function<void()> callBack = {}, bool needCoin = false);

}  // namespace UIUtils
