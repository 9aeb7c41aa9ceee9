/*
 * Checks that a list of typed settings is restored as a whole, or not at all if one entry is bad.
 */
#include "devtools/debug/RestorePref.h"

#include "engine/base/Error.h"
#include "engine/storage/Settings.h"
#include "support/TestApp.h"

TEST(RestorePref, TakesAllSettingsOrNone) {
    TestApp app;
    // Type 1 is a text, 2 an integer, which may come in quotes, and 3 a float.
    RestoreSettings(R"([{"Type": 1, "Key": "name", "Value": "Mia"}, {"Type": 2, "Key": "gems", "Value": "50"},
                        {"Type": 3, "Key": "volume", "Value": 0.5}])");
    EXPECT_EQ(Settings::GetString("name"), "Mia");
    EXPECT_EQ(Settings::GetInt("gems"), 50);
    EXPECT_EQ(Settings::GetFloat("volume"), 0.5f);
    for (const std::string bad : {R"("Type": 4)", R"("Type": 2, "Key": "gems", "Value": "many")"}) {
        // A valid entry precedes the bad one. If entries were stored as they were read, the name
        // would already be "Eve".
        const std::string pairs = R"([{"Type": 1, "Key": "name", "Value": "Eve"}, {)" + bad + "}]";
        EXPECT_THROW(RestoreSettings(pairs), Error) << bad;
    }
    EXPECT_EQ(Settings::GetString("name"), "Mia");
}
