/*
 * Passes the text of whole files through the default cipher, either into a fixed folder below the
 * working directory or, for restaurants, in place.
 */
#include "packer/CipherCommands.h"

#include "data/config/EncryptUtils.h"
#include "engine/base/Error.h"
#include "engine/crypto/Crypto.h"
#include "engine/storage/Files.h"

namespace packer {

namespace fs = std::filesystem;
namespace Files = engine::Files;

static void Convert(const std::vector<fs::path>& files, const fs::path& folder,
                    std::string (*convert)(std::string_view)) {
    // The slash binds before +=, so "a/menu.txt" goes to "menu.json" in the folder. Files with the
    // same stem overwrite each other.
    for (const fs::path& file : files)
        Files::WriteText(folder / file.stem() += ".json", convert(Files::ReadText(file)));
}

bool IsEnciphered(const std::string& text) {
    try {
        // Only whether it throws counts. Plain JSON fails here, as its braces and quotes are no
        // Base64 letters.
        engine::Base64::Decode(text);
        return true;
    } catch (const engine::Error&) {
        return false;
    }
}

void Encipher(const std::vector<fs::path>& files) {
    Convert(files, "Json_Files/encrypt", EncryptUtils::EncryptStringDefault);
}

void Decipher(const std::vector<fs::path>& files) {
    Convert(files, "Json_Files/decrypt", EncryptUtils::DecryptStringDefault);
}

void EncipherRestaurants(const fs::path& folder) {
    for (const fs::directory_entry& restaurant : fs::directory_iterator(folder)) {
        if (!restaurant.is_directory()) continue;
        for (const fs::path& file : Files::List(restaurant)) {
            if (file.extension() != ".json") continue;
            // Without this test a second run would encipher the same file twice.
            if (const std::string text = Files::ReadText(file); !IsEnciphered(text))
                Files::WriteText(file, EncryptUtils::EncryptStringDefault(text));
        }
    }
}

}  // namespace packer
