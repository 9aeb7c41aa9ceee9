/*
 * Builds a card for each face on offer and keeps the large picture in step with the chosen card.
 * Init clears the old cards, adds those from the config, and then chooses the stored one. Photos
 * of linked accounts arrive later and are put into cards that already stand.
 */
#include "social/profile/UserAvatarController.h"

#include "data/account/DataLoginUtils.h"
#include "data/config/GameConfigManager.h"
#include "data/stores/DataManager.h"
#include "framework/rules/Surroundings.h"
#include "framework/ui/Notices.h"
#include "social/profile/SocialResouces.h"

ENGINE_COMPONENT(UserAvatarController);

static DataSocial& Social() { return DataManager::GetDataModel().social; }

/// Below zero is the photo of a linked account.
static bool IsOffered(const UserAvatarData& avatar) {
    const auto signIn = static_cast<LOGIN_TYPE>(DataLoginUtils::SyncLoginType());
    // Id -1 needs a Facebook sign-in and -2 a Google one; other ids are offered to everybody.
    if (avatar.id == -1) return signIn == LOGIN_TYPE::FACEBOOK;
    if (avatar.id == -2) return signIn == LOGIN_TYPE::GOOGLE;
    return true;
}

void UserAvatarController::Init() {
    cards->mayChoose = [] {
        if (!GameUtils::HasInternet()) UIUtils::NoInternetNotice();
        return GameUtils::HasInternet();
    };
    cards->Changed.Set(this, &UserAvatarController::ShowChosen);
    cards->Clear();
    for (const UserAvatarData& avatar : GameConfigManager::Instance()->tableUserAvatar.config) {
        if (!IsOffered(avatar)) continue;
        const Ref<ChoiceCard> card = cards->Add(avatar.id);
        card->imgIcon->sprite = SocialResouces::Instance()->GetProfileAvatarSprite(avatar.icon);
        const bool isPhoto = avatar.id < 0;
        card->Owner().Find("imgFB")->SetActive(isPhoto);
        if (!isPhoto) continue;
        // The photo may come after the window has closed or the cards were rebuilt, hence the
        // check of both references. ShowChosen runs again because this card may be the chosen one,
        // whose large picture is still the old icon.
        SocialResouces::Instance()->LoadFaceBookOrGoogleAvatar(Social().avatarUrl(),
                                                               [chooser = Ref(this), card](const SpritePtr& photo) {
                                                                   if (!chooser || !card) return;
                                                                   card->imgIcon->sprite = photo;
                                                                   chooser->ShowChosen();
                                                               });
    }
    // The stored face may have no card: with -1 stored and a Google sign-in now, Choose fails and
    // the first card is taken.
    if (!cards->Choose(Social().avatarId()) && !cards->All().empty()) cards->Choose(cards->All().front()->Id());
    scrollAvatars->SetPosition(1);
}

// Without a chosen card the stored id is given, so that saving changes nothing.
int UserAvatarController::SelectedId() const { return cards->Chosen() ? cards->Chosen()->Id() : Social().avatarId(); }

void UserAvatarController::ShowChosen() {
    if (cards->Chosen()) imgChosen->sprite = *cards->Chosen()->imgIcon->sprite;
}
