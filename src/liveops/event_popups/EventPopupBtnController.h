#pragma once

#include <string>
#include <vector>

#include "engine/scene/JsonField.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/ui/ActionButton.h"
#include "framework/ui/StoreArgs.h"
#include "liveops/event_popups/EventPopupData.h"

class EventPopupController;

/// A button of an event popup. What a press does was chosen by the server, or by the layout that came with the popup.
class EventPopupBtnController final : public Component {
public:
    /// In a screen of the game.
    void Init(const std::vector<KeyValueObj>& values, const EventPopupCfg::Button& look);
    /// In a popup that came as a whole: only a price is still to be filled in.
    void UpdateButtonText();
    void InitParent(EventPopupController& popup) { controller = &popup; }
    bool IsOffer() const { return action == EVENT_BUTTON_ACTION::BUY_IAP_SPECIAL_OFFER; }

    void OnCreate() override;

private:
    /// How the popup closes after a press.
    enum class Closing { NotYet, Alone, ThenNext };
    using Effect = Closing (EventPopupBtnController::*)();
    static Effect EffectOf(EVENT_BUTTON_ACTION action);

    void OnClickButton();
    template <STORE_TYPE tab>
    Closing OpenStore();
    Closing OpenWebUrl();
    Closing BuySpecialOffer();
    Closing ClaimReward();
    Closing CallApi();
    Closing OpenPopup();
    Closing JustClose() { return Closing::ThenNext; }

    void ShowPrice();
    std::string Value(const char* key) const { return ValueOf(actionDatas, key); }

    ActionButton btnComponent{this, ".", &EventPopupBtnController::OnClickButton};
    Child<Image> picture{this, "."};
    Child<Text> txtButton{this, "label"};
    Field<EVENT_BUTTON_ACTION> action{this, "action", EVENT_BUTTON_ACTION::CLOSE_POPUP};
    /// What the action needs, by name; the first of a name counts.
    Field<std::vector<KeyValueObj>> actionDatas{this, "actionDatas"};
    Field<bool> haveCallBack{this, "haveCallBack"};
    Field<std::vector<KeyValueObj>> callback_data{this, "callback_data"};

    Ref<EventPopupController> controller;
    bool showsPrice = false;
};
