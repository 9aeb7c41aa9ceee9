/*
 * Shared work of the chat's rows: showing a player's face and fitting a row's height to its text.
 */
#include "social/chat/MessageItemBase.h"

#include "social/profile/PlayerFace.h"

void MessageItemBase::ShowAvatar(Image& imgAvatar) { PlayerFace::On(imgAvatar).Show(data.avatar_id, data.avatar_url); }

void MessageItemBase::ResizeContent(const Text& txtMsg, const Image& imgMsg) {
    SceneObject& picture = imgMsg.Owner();
    // The margin stays as it is: a picture 60 high around a text box of 40 keeps 20, so a text of
    // 100 makes it 120.
    const float around = picture.Size().y - txtMsg.Owner().Size().y;
    const float height = txtMsg.PreferredHeight() + around;
    picture.SetSize({picture.Size().x, height});
    Owner().SetSize({Owner().Size().x, height});
}
