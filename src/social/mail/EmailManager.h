#pragma once

#include <vector>

#include "engine/base/Event.h"
#include "engine/base/Static.h"
#include "engine/scene/Singleton.h"
#include "engine/time/Clock.h"
#include "social/mail/EmailData.h"

struct MessageData;

/// The post, as long as the map is there: fetches the mails, sees to those that put the save right, and tells the map
/// whether some are unread.
class EmailManager final : public Singleton<EmailManager> {
public:
    /// As they were fetched last.
    std::vector<EmailData> emailDatas;

    /// So many mails wait for the player.
    inline static Static<Event<int>> onUnread;

    void GetEmailList();
    void CheckHasMail();
    /// The sign-in may bring another save, and a mail may put this one right: both close all windows. Nobody waits for
    /// that longer than 5 s, and without internet not at all.
    static bool MayRenewMap();

    void OnStart() override;

private:
    Routine PutSaveRight(int player);
    void OnNewMsgEvent(const MessageData& message);

    const double openedAt = Clock::Real();
    bool isDone = false;  // with the mails of this visit
};
