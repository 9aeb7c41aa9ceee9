#pragma once

#include "engine/time/Tween.h"
#include "engine/ui/Slider.h"
#include "framework/ui/ActionButton.h"
#include "social/chat/MessageItemBase.h"

/// A team mate asks for lives or for a booster. Who helps earns coins.
class MessageHelpItem final : public MessageItemBase {
public:
    /// The coins rise from the row.
    void PlayAnimation() override;

    /// To the player's help for that request. Who was refused may try again.
    static void HearAnswer(int requestId, bool isRefused);

    void OnCreate() override { coinPlace = imgCoin->Owner().AnchoredPosition(); }

protected:
    void UpdateUi() override;

private:
    struct Kind;
    static const Kind kinds[];
    const Kind& KindOfHelp() const;
    bool CanHelp() const;
    void OnClickBtnHelp();

    Child<Text> txtHelpsRecieved{this, "txtHelpsRecieved"}, txtSender{this, "txtSender"};
    Child<Text> txtRewards{this, "txtRewards"}, txtOffer{this, "txtOffer"};
    Child<Slider> helpProgress{this, "helpProgress"};
    Child<Image> imgAvatar{this, "imgAvatar"}, imgIcon{this, "imgIcon"}, imgCoin{this, "imgCoin"};
    ActionButton btnHelp{this, "btnHelp", &MessageHelpItem::OnClickBtnHelp};
    Vec2 coinPlace;
    Tween flight;
};
