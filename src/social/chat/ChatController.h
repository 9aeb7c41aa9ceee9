#pragma once

#include "engine/ui/InputField.h"
#include "engine/ui/LoopList.h"
#include "framework/ui/ActionButton.h"
#include "social/chat/MessageItemBase.h"
#include "social/chat/RestingButton.h"
#include "social/window/SocialTabController.h"

/// The tab in which the members of a team talk, and ask each other for lives and boosters. All that is said and asked
/// comes from the server, the player's own lines included.
class ChatController final : public SocialTabController {
public:
    void Init(const std::any& data) override;
    void ResetData() override;

    void OnCreate() override;
    void OnUpdate() override;

private:
    // What the server tells
    void OnGetCurrentMsgEvent(const std::vector<MessageData>& messages);
    void OnNewMsgRecieveEvent(const MessageData& message);
    void OnAcceptItemResult(const MessageData& message);
    void OnTeamHasRemoveEvent(const std::vector<int>& ids);

    void ShowMessages();
    void ScrollToEnd(float offset = 0);
    /// Where it stands in the list, -1 for nowhere.
    int IndexOf(int requestId) const;
    /// Absent when it is out of view.
    Ref<MessageItemBase> RowOf(int requestId) const;
    void NeedShowNewMsg();

    void OnClickBtnChat();
    void OnClickBtnAskHeart();
    void OnClickBtnAskBoost();

    Child<LoopList> scrollMsg{this, "scrollMsg"};
    Child<InputField> inputChat{this, "inputChat"};
    Child<SceneObject> empty{this, "empty"};
    Child<RestingButton> restChat{this, "btnChat"}, restHeart{this, "btnAskHeart"}, restBoost{this, "btnAskBoost"};
    ActionButton btnChat{this, "btnChat", &ChatController::OnClickBtnChat};
    ActionButton btnAskHeart{this, "btnAskHeart", &ChatController::OnClickBtnAskHeart};
    ActionButton btnAskBoost{this, "btnAskBoost", &ChatController::OnClickBtnAskBoost};
    ActionButton btnNewMsg{this, "btnNewMsg", [this] { ScrollToEnd(); }};

    std::vector<MessageData> messageDatas;
    RoutineHandle asking;  // for the messages, until they come
    bool isTyping = false;
    double elapsedFilterTime = 0;
};
