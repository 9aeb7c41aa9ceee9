/*
 * Turns a `MessageBoxData` into a finished dialog. `OnCreate` keeps the pictures and the place
 * that the layout gives the buttons, `OnShow` takes the data from the popup's arguments, and
 * `SetData` fills texts, pictures and buttons anew, since one box may be shown several times. Yes,
 * No and the close button hand their action to `CloseAfter`.
 */
#include "framework/ui/MsgBoxController.h"

#include "framework/text/I18nManager.h"
#include "framework/ui/PopupManager.h"

ENGINE_COMPONENT(MsgBoxController);

static Image& PictureOf(const Button& button) { return *button.Owner().Get<Image>(); }

void MsgBoxController::OnCreate() {
    // Read before `SetData` overwrites them; `ColorType::None` and an order that isn't reverted
    // lead back to these.
    sprYes = PictureOf(*btnYes).sprite;
    sprNo = PictureOf(*btnNo).sprite;
    yesIndex = btnYes->Owner().Index();
}

void MsgBoxController::OnShow() {
    if (const auto* data = Args<MessageBoxData>()) {
        UIPopWindows::OnShow();
        SetData(*data);
    } else {
        Log::Error("A message box was opened without a message");
        PopupManager::Instance()->DestroyUIPopup(PopupName());
    }
}

void MsgBoxController::SetData(const MessageBoxData& data) {
    using namespace I18nExtension;
    SetTextI18n(*txtTitle, data.title, data.titleI18n_params, true);
    title->SetActive(!data.title.empty());
    // Relies on the title having been switched just above; the edge goes when neither title nor
    // close button is left.
    edge->SetActive(title->IsActive() || !data.hideCloseBtn);
    SetTextI18n(*txtMessage, data.message, data.msgI18n_params, true);
    imgIcon->sprite = data.spriteIcon;
    picture->SetActive(data.spriteIcon != nullptr);

    const auto colored = [this](ColorType color, const SpritePtr& own) {
        // The order must follow `ColorType`, whose value is the index: None is 0, the button's own
        // picture, and Yellow is 2, `sprYellow`.
        const SpritePtr pictures[]{own, sprRed, sprYellow, sprGreen};
        return pictures[static_cast<int>(color)];
    };
    SetButton(*btnYes, data.yesText, colored(data.colorBtnLeft, sprYes), data.chooseYes);
    SetButton(*btnNo, data.noText, colored(data.colorBtnRight, sprNo), data.chooseNo);
    btnYes->Owner().SetIndex(data.revertBtn ? -1 : yesIndex);

    if (btnClose) {
        btnClose->Owner().SetActive(!data.hideCloseBtn);
        btnClose->Clicked.Set(this, [this, chosen = data.chooseClose] { CloseAfter(chosen); });
    }
    if (btnOutSide) {
        btnOutSide->Clicked.Set(this, [this, chosen = data.chooseOutside, isOff = data.hideOutSideBtn] {
            if (isOff) return;
            OnClickBtnOutSide();
            if (chosen) chosen();
        });
    }
    if (data.uiTopLayer) {
        uiCanvas->layer = "UITop";
        uiCanvas->order = 200;
    }
}

void MsgBoxController::SetButton(Button& button, const std::string& term, const SpritePtr& look, const Action& chosen) {
    // A box with OK alone leaves `noText` empty, which hides the second button here.
    button.Owner().SetActive(!term.empty());
    PictureOf(button).sprite = look;
    I18nExtension::SetTextI18n(*button.Owner().GetBelow<Text>(), term);
    button.Clicked.Set(this, [this, chosen] { CloseAfter(chosen); });
}
