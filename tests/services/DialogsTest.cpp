/*
 * Covers alerts, consent, toasts and ads in the two ways their dialogs can be answered. By default
 * StandInDialog::Script names the buttons in advance; after a restart with Software output the
 * dialogs are on a screen and wait for taps. Either way the result comes back through callbacks
 * that write into heard.
 */
#include "engine/base/Error.h"
#include "engine/scene/Scenes.h"
#include "services/Ads.h"
#include "services/Alert.h"
#include "services/Consent.h"
#include "services/ServicesTest.h"
#include "services/StandInDialog.h"
#include "services/Toast.h"

using namespace services;

struct DialogsTest : ServicesTest {
    void ShowAlert(bool cancelable = false) {
        // The callback gets the button's place in this list, counted from 0. The last one, "Keep",
        // is the refusal.
        Alert::Instance().Show(
            "Delete it?", "It can't be undone.", {"Delete", "Ask later", "Keep"},
            [this](int button) { heard.push_back("button " + std::to_string(button)); }, cancelable);
    }
};

TEST_F(DialogsTest, ChooseAsTheScriptSaysThenTheRefusal) {
    StandInDialog::Script({"Ask later", "Delete"});
    // Two choices for three alerts: the third finds the script empty and ends with button 2.
    for (int i = 0; i < 3; ++i) ShowAlert();
    EXPECT_EQ(Answers(), (Lines{"button 1", "button 0", "button 2"}));
    // No button has this text, so the mistake in the script shows up at once instead of passing
    // for a refusal.
    StandInDialog::Script({"Burn"});
    EXPECT_THROW(ShowAlert(), engine::Error);
}

TEST_F(DialogsTest, ConsentIsAskedForOnlyWhereItIsRequired) {
    Consent& consent = Consent::Instance();
    consent.Update(Hear("update"));
    consent.ShowFormIfRequired(Hear("form"));
    EXPECT_EQ(Answers(), (Lines{"update", "form"}));
    StandInSettings::Current().consentRequired = true;
    // Even when the update fails, the form is still answered, so a game waiting for it can go on.
    StandInSettings::Current().consentError = "Unknown country";
    StandInDialog::Script({"Agree"});
    consent.Update(Hear("update"));
    consent.ShowFormIfRequired(Hear("form"));
    EXPECT_EQ(Answers(), (Lines{"update failed", "form"}));
}

TEST_F(DialogsTest, OnAScreenThePlayerAnswers) {
    Restart(engine::AppConfig::Output::Software);
    ShowAlert();
    Toast::Instance().Show("Nothing is lost yet");
    app->Run(0.5);
    EXPECT_EQ(Take(), Lines{});
    EXPECT_TRUE(StandInDialog::IsOpen());
    app->Tap("Ask later");
    EXPECT_EQ(Answers(), Lines{"button 1"});
    app->Run(2);
    EXPECT_FALSE(StandInDialog::IsOpen() || engine::Scenes::FindObject("StandInDialog"));
    EXPECT_FALSE(engine::Scenes::FindObject("StandInToast"));
}

TEST_F(DialogsTest, OnlyACancelableOneClosesWithoutAnAnswer) {
    Restart(engine::AppConfig::Output::Software);
    // The uncancelable one goes last because its dialog stays open.
    for (const bool cancelable : {true, false}) {
        ShowAlert(cancelable);
        app->Run(0.5);
        // Hits none of the buttons.
        app->TapAt({900, 500});
        app->Run(0.5);
        EXPECT_EQ(Take(), Lines{});
        EXPECT_EQ(!engine::Scenes::FindObject("StandInDialog"), cancelable);
    }
}

TEST_F(DialogsTest, AnAdPaysOnlyAfterItsTime) {
    Restart(engine::AppConfig::Output::Software);
    AdUnit& video = Ads::Instance().Video();
    video.Rewarded.Add([this] { heard.push_back("rewarded"); });
    StandInSettings::Current().adSeconds = 2;
    video.Load();
    Frames();
    video.Show("WatchAdsMap");
    // The ad lasts 2 seconds. At 1.5 the tap on "Reward" does nothing; after another half second
    // the same tap pays.
    app->Run(1.5);
    app->Tap("Reward");
    EXPECT_EQ(Answers(), Lines{});
    app->Run(0.5);
    app->Tap("Reward");
    EXPECT_EQ(Answers(), Lines{"rewarded"});
}
