/*
 * Compares hashes, key derivation, ciphers and encodings with known results, then checks that bad
 * input is refused. Fixed vectors prove agreement with other implementations, which a round trip
 * alone cannot do. Where the output is random, as with GCM and the ids, the tests check round
 * trips, differences and form instead.
 */
#include "crypto/Crypto.h"

#include <gtest/gtest.h>

#include <set>

#include "base/Error.h"

using namespace engine;

namespace {

// Takes two digits per byte, so the text must have an even length and no spaces.
Bytes FromHex(std::string_view text) {
    Bytes bytes;
    for (std::size_t i = 0; i < text.size(); i += 2)
        bytes.push_back(static_cast<std::uint8_t>(std::stoi(std::string(text.substr(i, 2)), nullptr, 16)));
    return bytes;
}

}  // namespace

TEST(Crypto, HashesAndDerivedKeysMatchThePublishedValues) {
    EXPECT_EQ(Hex(Sha256(AsBytes("abc"))), "ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad");
    EXPECT_EQ(Md5Hex({}), "d41d8cd98f00b204e9800998ecf8427e");
    EXPECT_EQ(Md5Hex(AsBytes("message digest")), "f96b697d7cb7938d525a2f31aaf161d0");
    EXPECT_EQ(
        Hex(Pbkdf2Sha1(AsBytes("passwordPASSWORDpassword"), AsBytes("saltSALTsaltSALTsaltSALTsaltSALTsalt"), 4096, 25)),
        "3d2eec4fe41c849b80c8d83662c0e44a8b291a964cf2f07038");
}

TEST(Crypto, CbcMatchesThePublishedValuesAndPads) {
    const Bytes key = FromHex("603deb1015ca71be2b73aef0857d77811f352c073b6108d72d9810a30914dff4");
    const Bytes start = FromHex("000102030405060708090a0b0c0d0e0f");
    const Bytes block = FromHex("6bc1bee22e409f96e93d7e117393172a");
    const Bytes cipher = Aes256Cbc::Encrypt(block, key, start);
    // Padding is added even to a full block: 16 bytes become 32. Only the first 16, or 32 hex
    // digits, can be compared with the known block.
    ASSERT_EQ(cipher.size(), 32u);
    EXPECT_EQ(Hex(cipher).substr(0, 32), "f58c4c04d6e5f1ba779eabfb5f7bfbd6");
    EXPECT_EQ(Aes256Cbc::Decrypt(cipher, key, start), block);
    EXPECT_EQ(Aes256Cbc::Decrypt(Aes256Cbc::Encrypt({}, key, start), key, start), Bytes());

    const ByteView view = cipher;
    EXPECT_THROW(Aes256Cbc::Decrypt(view.first(16), key, start), Error);  // the padding is gone
    // 31 bytes are no whole number of 16-byte blocks, and an empty input lacks even the block of
    // padding.
    EXPECT_THROW(Aes256Cbc::Decrypt(view.first(31), key, start), Error);
    EXPECT_THROW(Aes256Cbc::Decrypt({}, key, start), Error);
    // The 16-byte block is too short for a key, and below the 32-byte key is too long for a start
    // value.
    EXPECT_THROW(Aes256Cbc::Encrypt(block, block, start), Error);
    EXPECT_THROW(Aes256Cbc::Encrypt(block, key, key), Error);
}

TEST(Crypto, GcmNoticesEveryChange) {
    const Bytes zeroKey(32);
    // One row for each part of a sealed message: a nonce of 12 bytes, the encrypted data, and a
    // tag of 16 bytes.
    EXPECT_EQ(Aes256Gcm::Decrypt(FromHex("000000000000000000000000"
                                         "cea7403d4d606b6e074ec5d3baf39d18"
                                         "d0d1c8a799996bf0265b98b5d48ab919"),
                                 zeroKey),
              Bytes(16));

    const Bytes key = RandomBytes(32);
    const Bytes sealed = Aes256Gcm::Encrypt(AsBytes("token"), key);
    EXPECT_EQ(AsText(Aes256Gcm::Decrypt(sealed, key)), "token");
    // Each call takes a new nonce, so equal texts under one key give different results.
    EXPECT_NE(Aes256Gcm::Encrypt(AsBytes("token"), key), sealed);
    EXPECT_EQ(Aes256Gcm::Decrypt(Aes256Gcm::Encrypt({}, key), key), Bytes());
    // Walks through nonce, data and tag alike, since one flipped bit in any of them must be
    // noticed.
    for (std::size_t i = 0; i < sealed.size(); ++i) {
        Bytes changed = sealed;
        changed[i] ^= 1;
        EXPECT_THROW(Aes256Gcm::Decrypt(changed, key), Error) << i;
    }
    // The shortest possible message has 12 + 16 = 28 bytes, so 27 cannot hold nonce and tag.
    EXPECT_THROW(Aes256Gcm::Decrypt(ByteView(sealed).first(27), key), Error);
    EXPECT_THROW(Aes256Gcm::Decrypt(sealed, zeroKey), Error);
}

TEST(Crypto, Base64) {
    const std::pair<const char*, const char*> cases[] = {{"", ""},        {"f", "Zg=="},          {"fo", "Zm8="},
                                                         {"foo", "Zm9v"}, {"foobar", "Zm9vYmFy"}, {"\xfb\xff", "+/8="}};
    for (const auto& [plain, coded] : cases) {
        EXPECT_EQ(Base64::Encode(AsBytes(plain)), coded);
        EXPECT_EQ(AsText(Base64::Decode(coded)), plain);
    }
    // Spaces and line breaks are skipped, as encoded text is often wrapped.
    EXPECT_EQ(AsText(Base64::Decode(" Zm9v\r\nYmFy\n")), "foobar");
    // Padding must be complete and stand only at the end, and the "-" of the URL alphabet is not
    // accepted.
    for (const char* wrong : {"Z", "Zg", "Zg=", "Zg===", "=Zg=", "====", "Zm9v!", "Zg==Zg==", "Zm-v"})
        EXPECT_THROW(Base64::Decode(wrong), Error) << wrong;
}

TEST(Crypto, IdsAreRandomAndMarked) {
    std::set<std::string> ids;
    for (int i = 0; i < 100; ++i) {
        const std::string id = UuidV4();
        ASSERT_EQ(id.size(), 36u);
        // With groups of 8, 4, 4, 4 and 12 digits and a dash between them, index 14 holds the
        // version and index 19 the variant, whose two top bits are 10 and so allow 8 to b.
        EXPECT_EQ(id[14], '4');
        EXPECT_NE(std::string("89ab").find(id[19]), std::string::npos);
        ids.insert(id);
    }
    EXPECT_EQ(ids.size(), 100u);
}
