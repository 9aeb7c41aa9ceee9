/*
 * Plays the profile popup, in which the player changes name and face, against a test backend. A
 * test types a name or taps a face, presses OK and waits for the form to arrive; only a good
 * answer may then change the stored name, the avatar and the count of name changes. The fixture
 * prepares such an answer and opens the popup, and tests of refusals replace the answer before
 * they press OK.
 */
#include "social/profile/ProfileController.h"

#include "backend/BackendTest.h"
#include "data/account/DataLoginUtils.h"
#include "data/config/GameConfigManager.h"
#include "data/stores/DataManager.h"
#include "engine/net/Reachability.h"
#include "framework/core/EventManager.h"
#include "framework/core/InternetManager.h"
#include "framework/ui/PopupManager.h"
#include "social/profile/SocialResouces.h"
#include "support/Popups.h"

namespace {

/// The player has the profile open.
struct ProfileTest : BackendTest {
    DataModel& save = DataManager::GetDataModel();

    ProfileTest() {
        app.Add<InternetManager>();
        app.Add<SocialResouces>();
        GameConfigManager::Instance()->LoadLocalCfg();
        Reachability::Force(NetworkState::Verified);
        Answer(R"({"status": 0, "data": {}})");
        Open();
    }
    void Answer(const std::string& body) { server.On("/apix/user_change_profile", {.body = body}); }
    void Open() {
        PopupManager::Instance()->OpenPopupWindows(UIConstants::UIUserProfile);
        app.Run(0.5);
    }
    void Type(const std::string& name) { app.Find("inputName")->Get<InputField>()->SetText(name); }
    Ref<ChoiceCards> Faces() { return app.Find("scrollAvatars/content")->Get<ChoiceCards>(); }
    // The index is the place in the list, from 0, and not the id of the face: index 2 is the face
    // with id 3.
    void TapFace(int index) { app.Tap(Faces()->All().at(static_cast<std::size_t>(index))->Owner().Child("btnChoose")); }
    std::vector<std::string> Changes() const { return server.Forms("user_change_profile"); }
    // Waits for one form more than before the tap. That the form has arrived doesn't mean that its
    // answer has been dealt with, so tests wait for the effect separately.
    void PressOk() {
        const std::size_t before = Changes().size();
        app.Tap("btnOk");
        app.Await([&] { return Changes().size() > before; });
    }
};

}  // namespace

TEST_F(ProfileTest, ANewNameAndFaceCountOnceTheBackendHasThem) {
    int heard = 0;
    EventManager::onUserChangeProfile->Add([&] { ++heard; });
    app.Photos("profile");
    // The spaces around the name must be gone in what is sent and in what is stored.
    Type("  Ann  ");
    TapFace(2);
    // Tapping a face only selects it; the save keeps the old one until the backend has agreed.
    EXPECT_EQ(save.social.avatarId(), 0);
    PressOk();
    app.Await([] { return DataLoginUtils::SyncFullName() == "Ann"; });
    // The form is percent-encoded, and the text stands for "fullname":"Ann","avatar_id":3.
    EXPECT_NE(Changes().back().find("%22fullname%22%3A%22Ann%22%2C%22avatar_id%22%3A3"), std::string::npos);
    EXPECT_EQ(save.social.avatarId(), 3);
    EXPECT_EQ(save.currency.NameChangedTimes(), 1);
    EXPECT_EQ(heard, 1);
    app.Run(0.5);
    EXPECT_FALSE(IsOpen(UIConstants::UIUserProfile));
}

TEST_F(ProfileTest, OnlyNamesOfAGoodLengthAreSent) {
    // Lengths from 3 to 50 are good. The last name has just two characters but takes 4 units in
    // UTF-16 and 8 bytes in UTF-8, and is accepted, so the length isn't a count of visible
    // characters.
    const std::pair<std::string, bool> names[]{{"", false},
                                               {"Al", false},
                                               {"Ann", true},
                                               {std::string(50, 'a'), true},
                                               {std::string(51, 'a'), false},
                                               {"\U0001F43C\U0001F43C", true}};
    for (const auto& [name, isGood] : names) {
        Type(name);
        // SetText doesn't leave the field as a player would, so the end of editing is raised by
        // hand.
        app.Find("inputName")->Get<InputField>()->EndEdit.Raise(name);
        EXPECT_EQ(app.Find("btnOk")->Get<Button>()->interactable, isGood) << name;
    }
}

TEST_F(ProfileTest, ANameThatWasMendedCanBeSentAtOnce) {
    app.Tap("inputName");
    Type("Al");
    app.Tap("btnOk");
    app.Run(0.2);
    EXPECT_TRUE(Changes().empty());
    // The name is mended with real keys, and the field still has the focus when OK is pressed.
    // That single press has to end the editing and send the name. End puts the cursor behind "Al",
    // so "ex" makes it "Alex".
    app.Tap("inputName");
    app.Key(Key::End);
    app.Type("ex");
    PressOk();
    app.Await([] { return DataLoginUtils::SyncFullName() == "Alex"; });
}

TEST_F(ProfileTest, WithoutAGoodAnswerEverythingStays) {
    // One answer is a proper refusal, the other isn't JSON at all, as from a network that wants a
    // sign-in. Neither may change anything or close the popup.
    for (const char* answer : {R"({"status": 1, "msg": "Server/NameLength"})", "<html>Please sign in</html>"}) {
        Answer(answer);
        Type("Ann");
        PressOk();
        app.Await([] { return !IsOpen(UIConstants::UILoadingTime); });
        EXPECT_EQ(DataLoginUtils::SyncFullName(), "Me");
        EXPECT_EQ(save.currency.NameChangedTimes(), 0);
        EXPECT_TRUE(IsOpen(UIConstants::UIUserProfile));
        app.Run(1.2);
    }
    app.TakeErrors();
}

TEST_F(ProfileTest, WhatTheBackendTookCountsAfterThePopupHasGone) {
    Type("Ann");
    app.Tap("btnOk");
    // The popup goes before the answer is awaited, so storing the name must not depend on it.
    PopupManager::Instance()->ClearAllPopWindows();
    app.Await([] { return DataLoginUtils::SyncFullName() == "Ann"; });
}

TEST_F(ProfileTest, WithoutInternetNothingChanges) {
    Reachability::Force(NetworkState::Offline);
    const int chosen = Faces()->Chosen()->Id();
    TapFace(4);
    app.Run(0.5);
    EXPECT_EQ(Faces()->Chosen()->Id(), chosen);
    // The message that the tap on a face has brought is answered first, so the message box checked
    // below belongs to btnOk.
    app.Tap("btnYes");
    app.Run(0.5);
    Type("Al");
    app.Tap("btnOk");
    app.Run(0.5);
    EXPECT_TRUE(IsOpen(UIConstants::UIMsgBox));
    EXPECT_TRUE(Changes().empty());
}

TEST_F(ProfileTest, OnlyALinkedAccountBringsItsPhoto) {
    // The second value is the id of the first face: -1 and -2 are photos of the account, and 1 is
    // the first ordinary face.
    const std::pair<LOGIN_TYPE, int> offers[]{
        {LOGIN_TYPE::DEVICE, 1}, {LOGIN_TYPE::FACEBOOK, -1}, {LOGIN_TYPE::GOOGLE, -2}, {LOGIN_TYPE::APPLE, 1}};
    for (const auto& [signIn, first] : offers) {
        DataLoginUtils::SetSyncLoginType(static_cast<int>(signIn));
        // 99 belongs to none of the faces, so the choice has to fall back to the first. The photo
        // adds one card to the 16 others.
        save.social.SetavatarId(first < 0 ? first : 99);
        Open();
        EXPECT_EQ(Faces()->All().front()->Id(), first);
        EXPECT_EQ(Faces()->Chosen()->Id(), first);
        EXPECT_EQ(Faces()->Chosen()->Owner().Find("imgFB")->IsActive(), first < 0);
        EXPECT_EQ(Faces()->All().size(), first < 0 ? 17u : 16u);
    }
}
