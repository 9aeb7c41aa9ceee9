#pragma once

#include <vector>

#include "engine/base/Event.h"
#include "engine/base/Static.h"
#include "engine/scene/Singleton.h"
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

    void OnStart() override;

private:
    void OnNewMsgEvent(const MessageData& message);

    int unread = 0;  // as the server said last
};
