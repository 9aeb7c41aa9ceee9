#pragma once

#include "engine/ui/Text.h"
#include "framework/ui/UIPopWindows.h"
#include "social/facebook/FacebookManager.h"
#include "social/friends/FriendPicker.h"

/// What the player can send to friends who are chosen.
struct LifeRequest {
    const char* type;
    const char* title;
    const char* message;   ///< a term, as the next one
    const char* noChoice;  ///< said to who hasn't ticked anybody
    /// It went to these friends, whatever became of the popup meanwhile.
    void (*onSent)(const std::vector<std::string>& friendIds);
};

/// Base of the two popups in which the player chooses friends and sends them a request.
class LifeRequestPopup : public UIPopWindows {
public:
    void OnShow() override;

protected:
    explicit LifeRequestPopup(const LifeRequest& toSend) : request(toSend) {}

    /// Asks for what the popup shows.
    virtual void Load() = 0;
    /// Shows it, as far as it is known.
    virtual void Refresh() = 0;
    /// These friends have got the request.
    virtual void Forget(const std::vector<std::string>&) {}
    /// When it is known that there is nobody to choose, `nobody` says so.
    void ShowFriends(std::vector<std::string> ids, bool isKnown, FriendPicker::FillRow fillRow);

    Child<FriendPicker> friends{this, "friends"};
    Child<Text> nobody{this, "nobody"};

private:
    void Send();

    ActionButton btnSend{this, "btnSend", &LifeRequestPopup::Send};
    const LifeRequest& request;
};

/// Asks friends for lives, each of them once a day.
class AskHeartController final : public LifeRequestPopup {
public:
    AskHeartController();
    void OnCreate() override;

private:
    void Load() override;
    void Refresh() override;
};

/// Gives lives to friends who have asked for one.
class SendHeartController final : public LifeRequestPopup {
public:
    SendHeartController();
    void OnCreate() override;

private:
    void Load() override;
    void Refresh() override;
    void Forget(const std::vector<std::string>& friendIds) override;

    std::optional<FacebookManager::Requests> fBAppRequestDatas;  // one of each friend, once they are known
};

/// Lives that friends have sent.
class AcceptHeartController final : public UIPopWindows {
public:
    void OnCreate() override;
    void OnShow() override;

private:
    void Refresh();
    void OnAcceptHeart(const Ref<SceneObject>& button, const std::string& requestId);

    Child<LoopList> scrollRect{this, "scrollRect"};
    Child<SceneObject> noAcceptRequests{this, "noAcceptRequests"};

    FacebookManager::Requests fBAppRequestDatas;
};
