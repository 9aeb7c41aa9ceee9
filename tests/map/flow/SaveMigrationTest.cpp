/*
 * Drives the move from the former version's settings to a present that the player can claim. The
 * fixture plants the old values before anything asks for them; Check then has GameManager turn
 * them into stored rewards and wipe them, and the popup shows those rewards and pays them out.
 * NotificationCenter carries the news that the contact popup, which follows the present, has
 * closed. The restart test does without the fixture, since it needs two apps in a row over one
 * data folder.
 */
#include "content/bundles/AssetBundleSupport.h"
#include "engine/ui/Text.h"
#include "framework/core/NotificationCenter.h"
#include "framework/rules/RulesTest.h"
#include "framework/ui/UIConstants.h"
#include "map/flow/GameManager.h"
#include "store/contact/ContactUsController.h"

struct SaveMigrationTest : RulesTest {
    GameManager& game = *GameApp::Add<GameManager>();

    SaveMigrationTest() {
        config.tableGlobal.migrateSaveGemDelta = 3;
        Settings::SetInt("Levels", 0);
        Settings::SetInt("LevelOpend", 14);
        Settings::SetInt("PlayerGems1", 120);
    }
    /// The wipe of the old settings is logged as an error.
    void Check() {
        game.CheckMigrateGameData();
        app.TakeErrors();
    }
    std::string Shown(const char* text) const { return app.Find(text)->Get<Text>()->Get(); }
};

TEST_F(SaveMigrationTest, TheFormerVersionBecomesOnePresent) {
    ASSERT_TRUE(game.NeedMigrateData());
    Check();
    EXPECT_FALSE(Settings::Has("LevelOpend"));
    EXPECT_FALSE(Settings::Has("PlayerGems1"));

    int closed = 0;
    NotificationCenter::DefaultCenter().AddObserver(&game, ContactUsController::Closed, [&] { ++closed; });
    app.Open("test/Kitchen");
    PopupManager::Instance()->OpenPopupWindows(UIConstants::UIMigrateData);
    app.Run(0.5);
    app.Photo("migrate.png");
    // The popup shows the saved gems and the factor apart: 120 from PlayerGems1 and the delta 3
    // from the config. Claiming pays 120 x 3 = 360 of the 460 gems expected below.
    EXPECT_EQ(Shown("txtGemSaved"), "120x3");
    EXPECT_EQ(Shown("txtGemRewards"), "14");
    // A tap beside the popup must not close it, or the buttons tapped next would be gone.
    app.TapAt({-900, 500});
    app.Tap("btnNext");
    app.Run(0.1);
    app.Photo("migrate-2.png");
    app.Tap("root/btnClaim");
    app.Run(0.1);
    EXPECT_EQ(save.currency.Gems(), 460);
    EXPECT_FALSE(game.NeedMigrateData());
    app.Run(2);
    app.Tap("btnClaim");
    app.Run(1);
    app.Photo("contact.png");
    // Opening the contact popup must not count as closing it; the tap beside it does.
    EXPECT_EQ(closed, 0);
    app.TapAt({-900, 500});
    app.Run(0.5);
    EXPECT_EQ(closed, 1);
    EXPECT_EQ(save.currency.Gems(), 460);
}

TEST_F(SaveMigrationTest, AContactPopupThatCantOpenCountsAsClosed) {
    int closed = 0;
    NotificationCenter::DefaultCenter().AddObserver(&game, ContactUsController::Closed, [&] { ++closed; });
    // Bundles without entries leave the popup nothing to load. Closed has to be raised even so, or
    // whoever waits for it would be left waiting.
    AssetBundleSupport::GetListUIModel({{"ui_bundle", {}}, {"atlas_bundle", {}}, {"map_bg", {}}, {"sound_bundle", {}}});
    ContactUsController::Open();
    EXPECT_EQ(closed, 1);
    EXPECT_FALSE(app.TakeErrors().empty());
}

TEST(SaveMigration, ThePresentWaitsThroughARestart) {
    const TestFolder folder;
    AppConfig config = GameApp::DefaultConfig();
    config.data = folder.path;
    for (const bool isFirst : {true, false}) {
        GameApp app(config);
        GameManager& game = *GameApp::Add<GameManager>();
        // The second round plants nothing, so what it finds must come from the folder that the
        // first one wrote to.
        if (isFirst) {
            Settings::SetInt("LevelOpend", 14);
            Settings::SetInt("PlayerGems1", 120);
        }
        game.CheckMigrateGameData();
        EXPECT_EQ(app.TakeErrors().size(), isFirst ? 1u : 0u);  // the wipe is logged
        EXPECT_TRUE(game.needMigrateData);
        EXPECT_EQ(game.levelMigrateData, 14);
        ASSERT_EQ(game.gameRewardsMigrate.size(), 1u);
        // Stored as 120, not as 360: the factor isn't part of the stored amount.
        EXPECT_EQ(game.gameRewardsMigrate[0].quantity, 120);
    }
}

/// To be looked at.
TEST_F(SaveMigrationTest, BoostersCanComeAlong) {
    // There is no gem entry among these rewards, so the popup is expected to say "0", without a
    // factor.
    game.gameRewardsMigrate = {{.type = REWARD_TYPE::LOLLIPOP, .quantity = 9},
                               {.type = REWARD_TYPE::TELFON, .quantity = 4}};
    PopupManager::Instance()->OpenPopupWindows(UIConstants::UIMigrateData);
    app.Run(0.5);
    app.Photo("migrate-boosters.png");
    EXPECT_EQ(Shown("txtGemSaved"), "0");
}

TEST_F(SaveMigrationTest, ADamagedPresentIsForgotten) {
    // This JSON breaks off in the middle. The old settings go as well, so LevelOpend 14 can't
    // bring up a second present later.
    Settings::SetString("migrate_data", "[{");
    EXPECT_FALSE(game.NeedMigrateData());
    EXPECT_EQ(app.TakeErrors().size(), 1u);
    EXPECT_FALSE(Settings::Has("LevelOpend"));
}
