/*
 * Wraps OpenSSL's ciphers, hashes, key derivation and random bytes, and turns their refusals into
 * an Error. Both AES modes share one helper, which checks the lengths of key and start, runs the
 * message in one go and appends the outcome to a buffer. GCM packs its result as nonce, enciphered
 * bytes and tag, and opening takes the same layout apart. Base64 reading, hex digits and UUIDs are
 * worked out here on plain bytes.
 */
#include "crypto/Crypto.h"

#include <openssl/evp.h>
#include <openssl/rand.h>

#include <algorithm>
#include <array>
#include <climits>
#include <memory>

#include "base/Error.h"

namespace engine {

static void Require(bool held, const char* otherwise) {
    if (!held) throw Error(otherwise);
}

/// OpenSSL counts in int.
static int Length(std::size_t size) {
    // The margin of one block lets the output, which may be longer than the input, still be
    // counted in an int.
    Require(size <= INT_MAX - EVP_MAX_BLOCK_LENGTH, "More than 2 GB can't be handled at once");
    return static_cast<int>(size);
}

namespace {

/// One run of a cipher over a whole message.
class Cipher {
public:
    enum Way { Decrypt, Encrypt };

    Cipher(const EVP_CIPHER* kind, Way way, ByteView key, ByteView start) : context(EVP_CIPHER_CTX_new()) {
        // OpenSSL gets bare pointers and reads as many bytes as the cipher needs, so a short key
        // or start must be stopped before the call.
        Require(key.size() == static_cast<std::size_t>(EVP_CIPHER_key_length(kind)), "The key must have 32 bytes");
        Require(start.size() == static_cast<std::size_t>(EVP_CIPHER_iv_length(kind)),
                "The initialisation vector has the wrong length");
        Require(context && EVP_CipherInit_ex(context.get(), kind, nullptr, key.data(), start.data(), way),
                "The cipher can't be started");
    }

    /// Puts the outcome behind what `to` holds. False when the padding or the tag is wrong.
    bool Run(ByteView from, Bytes& to) {
        const std::size_t before = to.size();
        int updated = 0, finished = 0;
        // Padding can add up to a block. The surplus is cut off below, once the two counts are
        // known.
        to.resize(before + from.size() + EVP_MAX_BLOCK_LENGTH);
        const bool good =
            EVP_CipherUpdate(context.get(), to.data() + before, &updated, from.data(), Length(from.size())) &&
            EVP_CipherFinal_ex(context.get(), to.data() + before + updated, &finished);
        // Deciphered bytes stay in the buffer even when the last step fails, so a caller must drop
        // them on false, as those here do by throwing.
        to.resize(before + static_cast<std::size_t>(updated + finished));
        return good;
    }

    void Control(int what, std::size_t size, void* data) {
        Require(EVP_CIPHER_CTX_ctrl(context.get(), what, Length(size), data) == 1, "The cipher refuses its tag");
    }

private:
    struct Free {
        void operator()(EVP_CIPHER_CTX* held) const { EVP_CIPHER_CTX_free(held); }
    };
    std::unique_ptr<EVP_CIPHER_CTX, Free> context;
};

}  // namespace

Bytes Aes256Cbc::Encrypt(ByteView plain, ByteView key, ByteView start) {
    Bytes cipher;
    Require(Cipher(EVP_aes_256_cbc(), Cipher::Encrypt, key, start).Run(plain, cipher), "The text can't be enciphered");
    return cipher;
}

Bytes Aes256Cbc::Decrypt(ByteView cipher, ByteView key, ByteView start) {
    Bytes plain;
    Require(Cipher(EVP_aes_256_cbc(), Cipher::Decrypt, key, start).Run(cipher, plain),
            "The text can't be deciphered: it is damaged, or the key is another one");
    return plain;
}

static constexpr std::size_t nonceSize = 12, tagSize = 16;

Bytes Aes256Gcm::Encrypt(ByteView plain, ByteView key) {
    Bytes sealed = RandomBytes(nonceSize);
    // The context copies the nonce here, before Run makes the same buffer grow and perhaps move.
    Cipher cipher(EVP_aes_256_gcm(), Cipher::Encrypt, key, sealed);
    Require(cipher.Run(plain, sealed), "The text can't be enciphered");
    std::array<std::uint8_t, tagSize> tag;
    // The tag exists only after Run has finished the message.
    cipher.Control(EVP_CTRL_AEAD_GET_TAG, tag.size(), tag.data());
    sealed.insert(sealed.end(), tag.begin(), tag.end());
    return sealed;
}

Bytes Aes256Gcm::Decrypt(ByteView sealed, ByteView key) {
    // Without this the sizes below would wrap around. Exactly 28 bytes are allowed and hold an
    // empty text.
    Require(sealed.size() >= nonceSize + tagSize, "The sealed text is too short");
    Cipher cipher(EVP_aes_256_gcm(), Cipher::Decrypt, key, sealed.first(nonceSize));
    std::array<std::uint8_t, tagSize> tag;
    std::ranges::copy(sealed.last(tagSize), tag.begin());
    // The tag has to be known before Run, whose last step compares it. Of 33 sealed bytes, 33 - 12
    // - 16 = 5 are then deciphered.
    cipher.Control(EVP_CTRL_AEAD_SET_TAG, tag.size(), tag.data());
    Bytes plain;
    Require(cipher.Run(sealed.subspan(nonceSize, sealed.size() - nonceSize - tagSize), plain),
            "The sealed text can't be opened: it was changed, or the key is another one");
    return plain;
}

static Bytes Digest(const EVP_MD* kind, ByteView data) {
    Bytes digest(static_cast<std::size_t>(EVP_MD_size(kind)));
    Require(EVP_Digest(data.data(), data.size(), digest.data(), nullptr, kind, nullptr), "The hash is not available");
    return digest;
}

Bytes Sha256(ByteView data) { return Digest(EVP_sha256(), data); }

std::string Md5Hex(ByteView data) { return Hex(Digest(EVP_md5(), data)); }

Bytes Pbkdf2Sha1(ByteView password, ByteView salt, int iterations, std::size_t length) {
    Bytes derived(length);
    const std::string_view text = AsText(password);
    Require(PKCS5_PBKDF2_HMAC_SHA1(text.data(), Length(text.size()), salt.data(), Length(salt.size()), iterations,
                                   Length(length), derived.data()),
            "No key can be derived");
    return derived;
}

std::string Base64::Encode(ByteView data) {
    // Each started group of three bytes takes four characters: 4 bytes give (4 + 2) / 3 * 4 = 8.
    // OpenSSL also writes a zero behind them, which falls on the string's own terminator.
    std::string text((data.size() + 2) / 3 * 4, '\0');
    EVP_EncodeBlock(reinterpret_cast<unsigned char*>(text.data()), data.data(), Length(data.size()));
    return text;
}

Bytes Base64::Decode(std::string_view text) {
    static constexpr auto values = [] {
        constexpr std::string_view digits = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";
        std::array<std::int8_t, 256> table;
        table.fill(-1);
        for (std::size_t i = 0; i < digits.size(); ++i)
            table[static_cast<std::uint8_t>(digits[i])] = static_cast<std::int8_t>(i);
        return table;
    }();

    Bytes data;
    data.reserve(text.size() / 4 * 3);
    unsigned bits = 0;
    std::size_t digits = 0, padding = 0;
    for (const char c : text) {
        if (c == ' ' || (c >= '\t' && c <= '\r')) continue;
        if (c == '=') {
            ++padding;
            continue;
        }
        const int value = values[static_cast<std::uint8_t>(c)];
        Require(value >= 0 && padding == 0, "The text is no Base64");
        // Older bits may run out at the top, since only the lowest byte is taken after the shift.
        // For "TWE=" the digits are 19, 22 and 4: the second leaves 1238, and 1238 >> 4 is 77,
        // "M"; the third leaves 79236, and 79236 >> 2 ends in the byte 97, "a".
        bits = bits << 6 | static_cast<unsigned>(value);
        // From the second digit of four on each one completes a byte.
        if (++digits % 4 != 1) data.push_back(static_cast<std::uint8_t>(bits >> (4 - digits % 4) % 4 * 2));
    }
    // A single digit left over would need three padding signs and is refused. An empty text passes
    // and gives no bytes.
    Require(padding <= 2 && (digits + padding) % 4 == 0, "The text is no Base64: its end is missing");
    return data;
}

std::string Hex(ByteView data) {
    constexpr const char* digits = "0123456789abcdef";
    std::string text;
    text.reserve(data.size() * 2);
    for (const std::uint8_t byte : data) text += {digits[byte >> 4], digits[byte & 15]};
    return text;
}

Bytes RandomBytes(std::size_t length) {
    Bytes bytes(length);
    // Throwing keeps the zeros that the buffer starts with from being taken for random bytes.
    Require(RAND_bytes(bytes.data(), Length(length)) == 1, "No random bytes can be had");
    return bytes;
}

std::string UuidV4() {
    Bytes bytes = RandomBytes(16);
    bytes[6] = (bytes[6] & 0x0f) | 0x40;  // the version
    bytes[8] = (bytes[8] & 0x3f) | 0x80;  // the variant
    std::string text = Hex(bytes);
    // The places count the dashes already put in, so they must be filled in rising order; 32
    // digits become 36 characters.
    for (const std::size_t at : {8, 13, 18, 23}) text.insert(at, 1, '-');
    return text;
}

}  // namespace engine
