/*
 * Makes the picture asked for last win, whatever order the pictures arrive in. Each Show takes a
 * callback from Next, which raises the counter and remembers its value.
 */
#include "social/profile/PlayerFace.h"

#include "framework/util/Objects.h"
#include "social/profile/SocialResouces.h"

ENGINE_COMPONENT(PlayerFace);

PlayerFace& PlayerFace::On(Image& image) { return *GetOrCreateComponent<PlayerFace>(&image.Owner()); }

std::function<void(const SpritePtr&)> PlayerFace::Next() {
    // If A is asked for as 1 and B as 2, a late A finds shown at 2 and is dropped. One callback
    // may run twice, for a built-in picture and then the fetched one, as both carry the same
    // number.
    return [face = Ref(this), asked = ++shown](const SpritePtr& picture) {
        if (face && face->shown == asked) face->image->sprite = picture;
    };
}

void PlayerFace::Show(const MemberData& player) { SocialResouces::Instance()->GetMemberAvatar(player, Next()); }
void PlayerFace::Show(int avatarId, const std::string& avatarUrl) {
    SocialResouces::Instance()->GetMemberAvatar(avatarId, avatarUrl, Next());
}
void PlayerFace::ShowMe() { SocialResouces::Instance()->GetMyProfileAvatar(Next()); }
void PlayerFace::Show(const SpritePtr& picture) { Next()(picture); }
