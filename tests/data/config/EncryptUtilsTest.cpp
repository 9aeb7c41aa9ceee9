/*
 * Checks text encryption in both directions, with a given password and with the default one from
 * the build settings. One test rebuilds the default cipher from the crypto primitives, which fixes
 * the format byte for byte. The others cover repeatability, refusal of unreadable input and the
 * variant that puts random bytes in front.
 */
#include "data/config/EncryptUtils.h"

#include <gtest/gtest.h>

#include "data/config/BuildSettings.h"
#include "engine/crypto/Crypto.h"

using namespace EncryptUtils;

// Lengths follow from AES blocks and Base64: 16 letters pad to 32 bytes, and 32 bytes become 44
// characters.
TEST(EncryptUtils, EveryTextSurvives) {
    // Padding always adds to the length: a whole block when the text fills its last one.
    const std::pair<std::string, std::size_t> cases[]{
        {"", 24}, {"{}", 24}, {"sixteen letters!", 44}, {"crème brûlée", 24}, {std::string(100'000, 'x'), 133'356}};
    for (const auto& [text, length] : cases) {
        const std::string cipher = EncryptText(text, "pass");
        EXPECT_EQ(cipher.size(), length) << text.substr(0, 20);
        EXPECT_EQ(cipher, EncryptText(text, "pass"));
        EXPECT_EQ(DecryptText(cipher, "pass"), text);
        EXPECT_EQ(DecryptStringDefault(EncryptStringDefault(text)), text);
    }
}

TEST(EncryptUtils, ReadsTheFilesThatOtherToolsWrite) {
    // The 48 derived bytes are split below: the first 32 are the key, the last 16 the initial
    // vector.
    const Bytes derived =
        Pbkdf2Sha1(Sha256(AsBytes(BuildSettings::Get().cipherPassword)), BuildSettings::Get().cipherSalt, 1000, 48);
    const ByteView all(derived);
    const Bytes cipher = Aes256Cbc::Encrypt(AsBytes("{\"v\":1}"), all.first(32), all.last(16));
    EXPECT_EQ(DecryptStringDefault(Base64::Encode(cipher)), "{\"v\":1}");
}

TEST(EncryptUtils, RefusesWhatItCantRead) {
    const std::string good = EncryptText("{\"gems\": 5}", "pass");
    // Cutting four Base64 characters removes three bytes, so the rest no longer fills whole
    // blocks.
    for (const std::string& bad : {std::string(), std::string("{\"gems\": 5}"), good.substr(4)})
        EXPECT_ANY_THROW(DecryptText(bad, "pass")) << bad;
    EXPECT_ANY_THROW(DecryptText(good, "other"));
    // The password is right here, yet the random variant refuses a text that was encrypted without
    // its prefix.
    EXPECT_ANY_THROW(DecryptStringRandom(EncryptText("short", "pass"), "pass"));
}

TEST(EncryptUtils, RandomBytesInFrontHideEqualTexts) {
    const std::string first = EncryptStringRandom("{}", "pass"), second = EncryptStringRandom("{}", "pass");
    EXPECT_NE(first, second);
    EXPECT_EQ(DecryptStringRandom(first, "pass"), "{}");
    EXPECT_EQ(DecryptStringRandom(second, "pass"), "{}");
}
