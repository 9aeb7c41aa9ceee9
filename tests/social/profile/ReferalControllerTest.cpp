/*
 * Plays the popup in which a player types in a friend's code, with a test server behind it. Claim
 * enters the code, presses the button and waits for the answer; the tests then look at the gems,
 * the gift boxes and the text of the tip. A present may be given once even if two answers promise
 * it, while a refusal or an empty field leaves the popup open with an explanation.
 */
#include "social/profile/ReferalController.h"

#include "backend/account/APIServerManager.h"
#include "backend/BackendTest.h"
#include "data/account/DataLoginUtils.h"
#include "data/stores/DataManager.h"
#include "engine/net/Reachability.h"
#include "engine/scene/Scenes.h"
#include "engine/storage/Settings.h"
#include "framework/core/InternetManager.h"
#include "framework/core/SceneName.h"
#include "framework/ui/GameRewardController.h"
#include "framework/ui/PopupManager.h"
#include "support/Popups.h"

namespace {

struct ReferalTest : BackendTest {
    DataCurrency& currency = DataManager::GetDataModel().currency;

    ReferalTest() {
        app.EnterScene(SceneName::SCENE_MAP);
        app.Add<InternetManager>();
        app.Add<APIServerManager>();
        Reachability::Force(NetworkState::Verified);
        DataLoginUtils::SetSyncUserId(7);
        // From 0 gems, one present gives exactly 5 and a doubled one would give 10.
        currency.SetGems(0);
        PopupManager::Instance()->OpenPopupWindows(UIConstants::UIReferal);
        app.Run(0.5);
    }
    void Claim(const std::string& code) {
        app.Find("inputReferal")->Get<InputField>()->SetText(code);
        const std::size_t before = server.Requests().size();
        app.Tap("UIReferal/root/btnClaim");
        // The request alone isn't enough: the loading popup has to be gone too, which shows that
        // the answer has been taken in. The count from before the tap lets a test claim more than
        // once.
        app.Await([&] { return server.Requests().size() > before && !IsOpen(UIConstants::UILoadingTime); });
    }
    std::string Tip() { return app.Find("txtTip")->Get<Text>()->Get(); }
};

}  // namespace

TEST_F(ReferalTest, AFriendsCodeBringsOnePresent) {
    server.On("/apix/user_ref_claim", {.body = R"({"status": 0, "data": [{"type": 1, "quantity": 5}]})"});
    app.Photo("referral.png");
    Claim("BOB1");
    EXPECT_NE(server.Requests().back().body.find("user_ref_id=BOB1"), std::string::npos);
    EXPECT_EQ(currency.Gems(), 5);
    // The present has to be on the disk by the time it is shown.
    EXPECT_TRUE(Settings::Player().IsWritten());
    EXPECT_TRUE(IsOpen(UIConstants::UIReferal));
    app.Find("UIReferal/root/btnClaim")->Get<Button>()->Clicked.Raise();  // as if pressed before the first answer
    // The second request gets the same good answer as the first, but it must add neither gems nor
    // another gift box.
    app.Await([&] { return server.Requests().size() == 2; });
    app.Settle();
    app.Run(0.5);
    EXPECT_EQ(Scenes::FindAll<GameRewardController>().size(), 1u);
    EXPECT_EQ(currency.Gems(), 5);

    app.TapAt({0, -130});
    app.Run(1);
    app.Tap("UIGameReward/rectContent/btnClaim");
    app.Run(1);
    // The popup stayed open while the present was on screen, and closes only after that has been
    // taken.
    EXPECT_FALSE(IsOpen(UIConstants::UIReferal));
}

TEST_F(ReferalTest, OnesOwnCodeIsRefused) {
    server.On("/apix/user_ref_claim", {.body = R"({"status": 1, "msg": "Server/NoSuchCode"})"});
    Claim("ANN7");
    // The key in the server's message is turned into a sentence for the player.
    EXPECT_EQ(Tip(), "Nobody has this code. Please check it.");
    EXPECT_TRUE(IsOpen(UIConstants::UIReferal));
}

TEST_F(ReferalTest, WithoutACodeNothingIsSent) {
    app.Tap("btnClaim");
    EXPECT_EQ(Tip(), "Type in the code first.");
    // The button is locked while the tip is new and must be free again within 2 seconds.
    EXPECT_FALSE(app.Find("btnClaim")->Get<Button>()->interactable);
    app.Run(2);
    EXPECT_TRUE(app.Find("btnClaim")->Get<Button>()->interactable);
    // Checked at the end, so a request that went out late would be noticed as well.
    EXPECT_TRUE(server.Requests().empty());
}
