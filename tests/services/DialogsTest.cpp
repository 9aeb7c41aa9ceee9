#include "engine/base/Error.h"
#include "services/Alert.h"
#include "services/Consent.h"
#include "services/ServicesTest.h"
#include "services/StandInDialog.h"

using namespace services;

struct DialogsTest : ServicesTest {
    void ShowAlert() {
        Alert::Instance().Show("Delete it?", "It can't be undone.", {"Delete", "Ask later", "Keep"},
                               [this](int button) { heard.push_back("button " + std::to_string(button)); });
    }
};

TEST_F(DialogsTest, ChooseAsTheScriptSaysThenTheRefusal) {
    StandInDialog::Script({"Ask later", "Delete"});
    for (int i = 0; i < 3; ++i) ShowAlert();
    EXPECT_EQ(Answers(), (Lines{"button 1", "button 0", "button 2"}));
    StandInDialog::Script({"Burn"});
    EXPECT_THROW(ShowAlert(), engine::Error);
}

TEST_F(DialogsTest, ConsentIsAskedForOnlyWhereItIsRequired) {
    Consent& consent = Consent::Instance();
    consent.Update(Hear("update"));
    consent.ShowFormIfRequired(Hear("form"));
    EXPECT_EQ(Answers(), (Lines{"update", "form"}));
    StandInSettings::Current().consentRequired = true;
    StandInSettings::Current().consentError = "Unknown country";
    StandInDialog::Script({"Agree"});
    consent.Update(Hear("update"));
    consent.ShowFormIfRequired(Hear("form"));
    EXPECT_EQ(Answers(), (Lines{"update failed", "form"}));
}
