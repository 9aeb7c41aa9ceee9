/*
 * Checks when GameManager asks whether to quit and when it holds back: behind a present, during
 * the choice of a save, or under a notice. Escape presses the key and lets the window appear, and
 * IsAsked is true for any open popup, not just the question.
 */
#include "map/flow/GameManager.h"

#include "backend/account/APIServerManager.h"
#include "backend/client/APIHandler.h"
#include "engine/scene/App.h"
#include "framework/rules/RulesTest.h"
#include "framework/ui/GiftBox.h"
#include "framework/ui/Notices.h"
#include "services/StandInFiles.h"
#include "support/FullDisk.h"

struct GameManagerTest : RulesTest {
    GameManager& game = *GameApp::Add<GameManager>();
    int quits = 0;

    GameManagerTest() {
        // Quitting only raises this event here, so the test goes on and can count.
        App::Quitting->Add([this] { ++quits; });
        app.Step();
    }
    bool IsAsked() const { return !PopupManager::Instance()->IsNoActivePopup(); }
    void Escape() {
        app.Key(Key::Escape);
        app.Run(0.5);
    }
};

TEST_F(GameManagerTest, EscapeAsksOnceWhetherToQuit) {
    Escape();
    ASSERT_TRUE(IsAsked());
    app.Photo("quit.png");
    // A second press must not stack another question: the one tap below has to leave nothing open.
    Escape();
    app.Tap("btnYes");  // says "Stay" and comes last
    app.Run(0.5);
    EXPECT_FALSE(IsAsked());
    EXPECT_EQ(quits, 0);
    Escape();
    app.Tap("btnNo");
    app.Run(0.5);
    EXPECT_EQ(quits, 1);
}

TEST_F(GameManagerTest, TheQuestionGoesWithAWindowThatWasOnItsWay) {
    Escape();
    // The notice arrives while the question is open. One tap has to clear everything, or the
    // question was only put aside.
    UIUtils::NoInternetNotice();
    app.Run(0.5);
    EXPECT_TRUE(IsAsked());
    app.Tap("btnYes");
    app.Run(0.5);
    EXPECT_FALSE(IsAsked()) << "it doesn't come back";
    Escape();
    EXPECT_TRUE(IsAsked());
}

TEST_F(GameManagerTest, ThePlayerIsNotAskedBehindAPresent) {
    UIUtils::CreateGiftBox({{{.type = REWARD_TYPE::GEM, .quantity = 1}}}, {.autoPlay = true, .topLayerOrder = true});
    // The gift box takes the key without a question. Once it is claimed, the same key asks again.
    Escape();
    EXPECT_FALSE(IsAsked());
    app.Run(1);
    app.Tap("btnClaim");
    app.Run(1);
    Escape();
    EXPECT_TRUE(IsAsked());
}

TEST_F(GameManagerTest, AFullDiskIsToldOnceUntilThereIsRoomAgain) {
    for (const int gems : {10, 20}) {
        // The optional lets the disk get its room back in the middle of a round. The second round
        // shows that the notice is due again after that.
        std::optional<FullDisk> full(std::in_place);
        save.currency.SetGems(gems);
        app.Run(2);
        Escape();
        ASSERT_TRUE(IsAsked());
        app.Tap("btnYes");
        app.Run(2);
        EXPECT_FALSE(IsAsked()) << "nothing came above it";
        // Another change that can't be saved, on a disk that is still full, must stay silent.
        save.currency.SetGems(gems + 1);
        app.Run(2);
        EXPECT_FALSE(IsAsked());
        full.reset();
        app.Run(2);
    }
    app.TakeErrors();
}

TEST_F(GameManagerTest, ThePlayerIsNotAskedWhileChoosingASave) {
    APIServerManager& account = *GameApp::Add<APIServerManager>();
    account.IsChooseData = true;
    Escape();
    EXPECT_FALSE(IsAsked());
    account.IsChooseData = false;
    Escape();
    EXPECT_TRUE(IsAsked());
}

TEST_F(GameManagerTest, WithoutAnAnswerThisIsNoTestersDevice) {
    GameApp::Add<APIHandler>();
    game.NeedCheckTesterDevice();
    app.Run(0.1);
    const auto told = services::StandInFiles::Logged("Analytics");
    ASSERT_FALSE(told.empty());
    // No server answers the check, and the property is still sent, with the value 0.
    EXPECT_EQ(ToText(told.back()), R"({"service":"Analytics","property":"IS_TESTER","value":"0"})");
}
