/*
 * Checks the STORED macro, which makes a getter and a setter for a named value. Inside a save
 * store it uses that store's keys, and in a namespace it uses the settings that Store() returns.
 * Options give a first value, a lower limit and a user property for analytics. The last test
 * covers secrets that move out of the store.
 */
#include "data/stores/StoredValue.h"

#include <gtest/gtest.h>

#include "data/stores/DataManagerBase.h"
#include "services/Analytics.h"
#include "support/TestApp.h"

namespace {

struct Purse : DataManagerBase {
    Purse() : DataManagerBase("purse") {}

    STORED(int, Gems, "pg", .lowest = 0, .userProperty = "Gem", .pushTag = true);
    STORED(int, Heart, "ht", .first = 5);
    STORED(float, Spent, "spent", .userProperty = "SPENT");
};

namespace Account {

// STORED below finds its settings through this function, so it has to come first.
SettingsStore& Store() { return Settings::Player(); }

STORED(std::string, FullName, "name", .first = "Me");
STORED(int, Type, "type", .first = -1);

}  // namespace Account

struct Properties : services::Analytics {
    // Static, because the analytics service owns the object; the test clears it before use.
    inline static std::string all;
    void Start(services::Done) override {}
    void Track(const std::string&, const services::EventValues&) override {}
    void SetUserProperty(const std::string& name, const std::string& value) override {
        all += name + "=" + value + " ";
    }
};

}  // namespace

TEST(StoredValue, IsAPropertyOfASaveStore) {
    TestApp app;
    Properties::all.clear();
    services::Analytics::Use(std::make_unique<Properties>());
    Purse purse;
    EXPECT_EQ(purse.Gems(), 0);
    EXPECT_FALSE(Settings::Has("purse_i"));
    // A value with a first one is stored on reading; gems have none and leave no key.
    EXPECT_EQ(purse.Heart(), 5);
    EXPECT_EQ(Settings::GetString("purse_i"), R"({"ht":5})");

    purse.SetGems(7);
    // The limit turns -3 into 0, and no second Gem property is sent. Hearts have no limit and keep
    // their -2.
    purse.SetGems(-3);
    purse.SetHeart(-2);
    purse.SetSpent(4.99f);
    EXPECT_EQ(Settings::GetString("purse_i"), R"({"ht":-2,"pg":0})");
    EXPECT_EQ(Properties::all, "Gem=7 SPENT=4.99 ");
}

TEST(StoredValue, IsAPlainSettingToo) {
    TestApp app;
    EXPECT_EQ(Account::FullName(), "Me");
    EXPECT_EQ(Account::Type(), -1);
    // Unlike in a save store, reading the first value here writes nothing.
    EXPECT_FALSE(Settings::Has("name"));
    // An emptied name falls back to the first value, while a type of 0 is kept as it is.
    Account::SetFullName("");
    Account::SetType(0);
    EXPECT_EQ(Account::FullName(), "Me");
    EXPECT_EQ(Settings::GetInt("type", 9), 0);
}

TEST(StoredValue, ASecretOfAnOlderSaveMovesToTheProtectedStorage) {
    TestApp app;
    Purse purse;
    purse.SetString("token", "a1");
    EXPECT_EQ(ReadSecret(purse, "token"), "a1");
    EXPECT_FALSE(purse.HasKey("token"));
    // The second read finds the token in the protected storage, as the first one removed it from
    // the store.
    EXPECT_EQ(ReadSecret(purse, "token"), "a1");
    EXPECT_EQ(Secrets::Get("token"), "a1");
}
