/*
 * Enciphers texts and bytes with AES-256 in CBC mode. Text passwords are hashed with SHA-256, and
 * a Cipher derives key and start from that hash and the build's salt. The text functions add
 * Base64 around it, the byte functions don't. Both directions derive the same bytes, so equal
 * passwords and salt are all they must share.
 */
#include "data/config/EncryptUtils.h"

#include "data/config/BuildSettings.h"
#include "engine/base/Error.h"
#include "engine/crypto/Crypto.h"

namespace {

/// Key and start are one stretch of derived bytes.
class Cipher {
public:
    // The 48 derived bytes are split below: the first 32 are the key, the last 16 the start, one
    // AES block. Changing the salt, the 1000 rounds or the split makes existing files unreadable.
    explicit Cipher(ByteView passwordBytes)
        : derived(Pbkdf2Sha1(passwordBytes, BuildSettings::Get().cipherSalt, 1000, 32 + 16)) {}

    Bytes Encrypt(ByteView plain) const { return Aes256Cbc::Encrypt(plain, Key(), Start()); }
    Bytes Decrypt(ByteView enciphered) const { return Aes256Cbc::Decrypt(enciphered, Key(), Start()); }

private:
    ByteView Key() const { return ByteView(derived).first(32); }
    ByteView Start() const { return ByteView(derived).subspan(32); }

    Bytes derived;
};

Cipher CipherOf(std::string_view password) { return Cipher(Sha256(AsBytes(password))); }

/// Kept, because deriving it takes longer than deciphering most files.
const Cipher& DefaultCipher() {
    static const Cipher cipher = CipherOf(BuildSettings::Get().cipherPassword);
    return cipher;
}

std::string Encrypt(const Cipher& cipher, ByteView plain) { return Base64::Encode(cipher.Encrypt(plain)); }
std::string Decrypt(const Cipher& cipher, std::string_view text) {
    return std::string(AsText(cipher.Decrypt(Base64::Decode(text))));
}

}  // namespace

namespace EncryptUtils {

// Derives the key anew at each call, as do the functions that take a text password.
Bytes AES_Encrypt(ByteView bytesToBeEncrypted, ByteView passwordBytes) {
    return Cipher(passwordBytes).Encrypt(bytesToBeEncrypted);
}
Bytes AES_Decrypt(ByteView bytesToBeDecrypted, ByteView passwordBytes) {
    return Cipher(passwordBytes).Decrypt(bytesToBeDecrypted);
}

std::string EncryptText(std::string_view input, std::string_view password) {
    return Encrypt(CipherOf(password), AsBytes(input));
}
std::string DecryptText(std::string_view input, std::string_view password) {
    return Decrypt(CipherOf(password), input);
}

std::string EncryptStringDefault(std::string_view data) { return Encrypt(DefaultCipher(), AsBytes(data)); }
std::string DecryptStringDefault(std::string_view data) { return Decrypt(DefaultCipher(), data); }

Bytes GetRandomBytes() { return RandomBytes(GetSaltLength()); }

// With key and start fixed, equal texts would give equal results. In CBC each block depends on the
// one before, so 8 random bytes in the first block change all that follow.
std::string EncryptStringRandom(std::string_view text, std::string_view password) {
    return EncryptText(std::string(AsText(GetRandomBytes())).append(text), password);
}

std::string DecryptStringRandom(std::string_view text, std::string_view password) {
    const std::string plain = DecryptText(text, password);
    // A plain text of exactly 8 bytes is an enciphered empty text and passes.
    if (plain.size() < GetSaltLength()) throw Error("The text was not enciphered with random bytes in front");
    return plain.substr(GetSaltLength());
}

}  // namespace EncryptUtils
