#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/ui/UIPopWindows.h"
#include "liveops/event_popups/EventPopupBtnController.h"

struct IAPData;

/// A popup of the server's: a picture with one or two buttons. Some are screens of the game that the server fills,
/// others come as a whole in a bundle of their own.
class EventPopupController final : public UIPopWindows {
public:
    void Init(const EventPopupPtr& eventPopupData);
    /// What it shows; none before `Init`.
    const EventPopupPtr& Data() const { return data; }

    void OnClickBtnClose() override { OnHideBack(true); }
    void OnClickBtnOutSide() override { OnClickBtnClose(); }
    /// Closes it. With `checkListPopup` the map goes on with what else waits for the player.
    void OnHideBack(bool checkListPopup);

    /// The player has bought its offer.
    void SetBought() { buyInApp = true; }
    SpritePtr GetSpriteBtn(EVENT_POPUP_BTN_COLOR color) const;
    /// What the product would cost without the discount.
    void NeedCheckSalesPrice(const IAPData& product);
    void SetEmptySalesPrice();

protected:
    void InitBtnEvents() override;

private:
    void InitEventTemplateData();
    void LoadPicture(const std::string& url);
    void UpdateSetting(const EventPopupCfg& cfg);
    void CountDown();
    void NeedCheckShowBtn();

    Children<EventPopupBtnController> buttons{this, "buttons"};
    Field<SpritePtr> sprBtnBlue{this, "sprBtnBlue"}, sprBtnGreen{this, "sprBtnGreen"};
    Field<SpritePtr> sprBtnYellow{this, "sprBtnYellow"}, sprBtnRed{this, "sprBtnRed"};
    Child<Image> imgBG{this, "imgBG", Optional};
    Child<SceneObject> loading{this, "loading", Optional};  // in its place

    Child<SceneObject> countDownRoot{this, "countDownRoot", Optional},
        endCountDownRoot{this, "endCountDownRoot", Optional};
    Child<Text> txtCountDown{this, "txtCountDown", Optional}, txtSalePrice{this, "txtSalePrice", Optional};

    /// What a tick in its box means.
    Field<EVENT_POPUP_SETTING> setting{this, "setting", EVENT_POPUP_SETTING::NONE};
    Child<SceneObject> settingRoot{this, "settingRoot", Optional}, imgSetting{this, "imgSetting", Optional};
    Child<Button> btnSetting{this, "btnSetting", Optional};
    Child<Text> txtSetting{this, "txtSetting", Optional};

    EventPopupPtr data;
    RoutineHandle countdown, patience;
    bool buyInApp = false;
};
