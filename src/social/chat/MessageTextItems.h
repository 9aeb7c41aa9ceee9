#pragma once

#include "framework/ui/ActionButton.h"
#include "social/chat/MessageItemBase.h"

/// What a member says.
class MessageChatItem final : public MessageItemBase {
public:
    void OnUpdate() override { ShowAge(); }

protected:
    void UpdateUi() override;

private:
    void ShowAge();

    Child<Text> txtName{this, "txtName"}, txtMsg{this, "txtMsg"}, txtTime{this, "txtTime"};
    Child<Image> imgAvatar{this, "imgAvatar"}, imgMsg{this, "imgMsg"};
    DateTime written;
};

/// Something that has happened in the team.
class MessageNoticeItem final : public MessageItemBase {
protected:
    void UpdateUi() override;

private:
    Child<Text> txtMsg{this, "txtMsg"};
    Child<Image> imgMsg{this, "imgMsg"};
};

/// Somebody asks the owner of the team to be let in.
class MessageJoinItem final : public MessageItemBase {
protected:
    void UpdateUi() override;

private:
    void Answer(bool accept);

    Child<Text> txtMsg{this, "txtMsg"};
    Child<Image> imgAvatar{this, "imgAvatar"};
    ActionButton btnAccept{this, "btnAccept", [this] { Answer(true); }};
    ActionButton btnReject{this, "btnReject", [this] { Answer(false); }};
};
