#include "social/chat/MessageItemBase.h"

#include "content/pictures/SocialResouces.h"

void MessageItemBase::ShowAvatar(Image& imgAvatar) {
    const auto show = [row = Ref(this), image = Ref(&imgAvatar), shown = data.user_id](const SpritePtr& avatar) {
        if (row && row->data.user_id == shown) image->sprite = avatar;
    };
    SocialResouces::Instance()->GetMemberAvatar(data.avatar_id, data.avatar_url, show);
}

void MessageItemBase::ResizeContent(const Text& txtMsg, const Image& imgMsg) {
    SceneObject& picture = imgMsg.Owner();
    const float around = picture.Size().y - txtMsg.Owner().Size().y;
    const float height = txtMsg.PreferredHeight() + around;
    picture.SetSize({picture.Size().x, height});
    Owner().SetSize({Owner().Size().x, height});
}
