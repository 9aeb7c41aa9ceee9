#pragma once

#include "backend/socket/MessageData.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

/// An entry of the chat on the screen. The list uses it again for others, so it keeps nothing of the last one.
class MessageItemBase : public Component {
public:
    void Init(const MessageData& message) {
        data = message;
        UpdateUi();
    }
    /// The player has helped with it and gets the reward.
    virtual void PlayAnimation() {}

protected:
    virtual void UpdateUi() = 0;
    /// Of the one who wrote it or asks.
    void ShowAvatar(Image& imgAvatar);
    /// Makes the picture behind a text, and the whole entry, as high as the text needs.
    void ResizeContent(const Text& txtMsg, const Image& imgMsg);

    MessageData data;
};
