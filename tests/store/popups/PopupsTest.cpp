/*
 * Opens the smaller popups on a running map, taps their buttons and checks what follows: gems,
 * volumes, stored settings, log lines and whether the popup is still there. Each test starts with
 * a fresh PlayerOnMap, and Open runs half a second so that the popup can be tapped.
 */
#include "data/config/GameConfigManager.h"
#include "data/stores/DataManager.h"
#include "engine/audio/AudioSource.h"
#include "engine/net/Reachability.h"
#include "engine/scene/Scenes.h"
#include "engine/storage/Settings.h"
#include "engine/ui/Slider.h"
#include "framework/ui/PopupManager.h"
#include "services/StandInDialog.h"
#include "store/popups/TermOfUs.h"
#include "support/PlayerOnMap.h"
#include "support/Popups.h"

namespace {

struct PopupsTest : testing::Test {
    PlayerOnMap t;

    void Open(const char* popup) {
        PopupManager::Instance()->OpenPopupWindows(popup);
        t.Run(0.5);
    }
};

}  // namespace

TEST_F(PopupsTest, TheRateButtonPaysOnce) {
    Reachability::Force(NetworkState::Verified);
    DataCurrency& currency = DataManager::GetDataModel().currency;
    const int gems = currency.Gems();
    const struct {
        const char* press;
        bool leadsOn;
    } visits[] = {{"root/btnClose", true}, {"root/btnClose", false}, {"root/btnRate", true}};
    // Closing the first time leads on to the second popup, closing again doesn't, and rating does.
    // The gems stay at 10 more than at the start through all three visits, so only the first one
    // pays.
    for (const auto& visit : visits) {
        t.Tap("btnRate");
        t.Run(0.5);
        t.Photos("rate");
        t.Tap(visit.press);
        t.Run(4);
        EXPECT_EQ(IsOpen(UIConstants::UIRateNew), visit.leadsOn);
        if (visit.leadsOn) t.Tap("root/btnClose");
        t.Run(1);
        EXPECT_EQ(currency.Gems(), gems + 10);
    }
}

TEST_F(PopupsTest, TheSettingsChangeTheVolumesInSteps) {
    Open(UIConstants::UISetting);
    t.Photos("settings");
    // Each tap adds 0.1, and the last one stops at 1.0 instead of 1.05.
    for (const float volume : {0.75f, 0.85f, 0.95f, 1.0f}) {
        t.Tap("sound/plus");
        t.Run(0.1);
        EXPECT_NEAR(t.Find("sound/slider")->Get<Slider>()->Value(), volume, 0.001);
    }
    const auto music = Scenes::FindObject("AudioManager")->Child("Music_Map")->Get<AudioSource>();
    EXPECT_TRUE(music->IsPlaying());
    t.Tap("music/mute");
    t.Run(0.1);
    // Mute moves the slider to exactly 0 and also stops the music, rather than letting it play on
    // unheard.
    EXPECT_EQ(t.Find("music/slider")->Get<Slider>()->Value(), 0);
    EXPECT_FALSE(music->IsPlaying());
}

TEST_F(PopupsTest, NewsOfTheGameLeadToItsPages) {
    TableWhatNew& news = GameConfigManager::Instance()->tableWhatNew;
    std::vector<std::string> logged;
    Log::Written->Add([&](const Log::Entry& entry) { logged.push_back(entry.text); });
    // Opens a popup, presses OK and tells whether it is still open. True therefore means that the
    // press led nowhere.
    const auto press = [&](const char* popup) {
        Open(popup);
        t.Tap("root/btnOK");
        t.Run(1);
        return IsOpen(popup);
    };
    Open(UIConstants::UIWhatNew);
    t.Photos("news");
    t.Tap("root/btnClose");
    t.Run(1);
    EXPECT_FALSE(press(UIConstants::UIWhatNew));
    news.modelComingSoon->is_link = 1;
    news.modelComingSoon->link_android = "file:///x";
    EXPECT_TRUE(press(UIConstants::UIComingSoon)) << "without internet";
    t.Tap("btnYes");
    t.Run(1);
    Reachability::Force(NetworkState::Verified);
    // Forgets what was logged so far, so that the count below belongs to this one press.
    logged.clear();
    EXPECT_FALSE(press(UIConstants::UIComingSoon));
    // The link is no web or mail address, so it is refused with one log line. The popup closes all
    // the same.
    EXPECT_EQ(std::ranges::count(logged, "No web or mail address: file:///x"), 1);
}

TEST_F(PopupsTest, TheTermsAreAskedForUntilTheyAreAccepted) {
    // Reading the terms leads back to the question; only the second answer stores KeyTerm, after
    // which the check has nothing more to ask.
    services::StandInDialog::Script({"Read them", "I agree"});
    EXPECT_TRUE(TermOfUsController::CheckShowTermOfUs());
    t.Run(1);
    EXPECT_EQ(Settings::GetInt("KeyTerm"), 1);
    EXPECT_EQ(t.TakeErrors().size(), 1u) << "the start goes on, and finds no server";
    EXPECT_FALSE(TermOfUsController::CheckShowTermOfUs());
}

TEST_F(PopupsTest, WhoMissesSomethingCanWriteToUs) {
    Open(UIConstants::UIContactUs);
    t.Photos("contact");
    t.Tap("btnContact");
    t.Run(0.5);
    // Writing to us leaves the popup open.
    EXPECT_TRUE(IsOpen(UIConstants::UIContactUs));
}
