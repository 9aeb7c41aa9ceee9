/*
 * Checks that enciphering a folder of restaurants can be repeated and leaves a text file as it is.
 */
#include "packer/CipherCommands.h"

#include <gtest/gtest.h>

#include "data/config/EncryptUtils.h"
#include "engine/storage/Files.h"
#include "support/TestFolder.h"

TEST(CipherCommands, ARestaurantIsEncipheredOnce) {
    TestFolder folder;
    const auto menu = folder / "Restaurant_2/Items.json", note = folder / "Restaurant_2/note.txt";
    Files::WriteText(menu, "{}");
    Files::WriteText(note, "{}");
    // If the second run enciphered the menu again, one decryption would no longer give "{}".
    for (int run = 0; run < 2; ++run) {
        packer::EncipherRestaurants(folder.path);
        EXPECT_EQ(EncryptUtils::DecryptStringDefault(Files::ReadText(menu)), "{}");
        EXPECT_EQ(Files::ReadText(note), "{}");
    }
}
