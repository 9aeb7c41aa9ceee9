#include "data/config/EncryptUtils.h"

#include "data/config/BuildSettings.h"
#include "engine/base/Error.h"
#include "engine/crypto/Crypto.h"

namespace {

constexpr std::size_t prefixLength = 8;

/// Key and start are one stretch of derived bytes.
class Cipher {
public:
    explicit Cipher(std::string_view password)
        : derived(Pbkdf2Sha1(Sha256(AsBytes(password)), BuildSettings::Get().cipherSalt, 1000, 32 + 16)) {}

    std::string Encrypt(ByteView plain) const { return Base64::Encode(Aes256Cbc::Encrypt(plain, Key(), Start())); }
    Bytes Decrypt(std::string_view text) const { return Aes256Cbc::Decrypt(Base64::Decode(text), Key(), Start()); }

private:
    ByteView Key() const { return ByteView(derived).first(32); }
    ByteView Start() const { return ByteView(derived).subspan(32); }

    Bytes derived;
};

/// Kept, because deriving it takes longer than deciphering most files.
const Cipher& DefaultCipher() {
    static const Cipher cipher(BuildSettings::Get().cipherPassword);
    return cipher;
}

}  // namespace

std::string EncryptUtils::EncryptText(std::string_view input, std::string_view password) {
    return Cipher(password).Encrypt(AsBytes(input));
}

std::string EncryptUtils::DecryptText(std::string_view input, std::string_view password) {
    return std::string(AsText(Cipher(password).Decrypt(input)));
}

std::string EncryptUtils::EncryptStringDefault(std::string_view data) { return DefaultCipher().Encrypt(AsBytes(data)); }

std::string EncryptUtils::DecryptStringDefault(std::string_view data) {
    return std::string(AsText(DefaultCipher().Decrypt(data)));
}

std::string EncryptUtils::EncryptStringRandom(std::string_view text, std::string_view password) {
    Bytes plain = RandomBytes(prefixLength);
    plain.insert(plain.end(), text.begin(), text.end());
    return Cipher(password).Encrypt(plain);
}

std::string EncryptUtils::DecryptStringRandom(std::string_view text, std::string_view password) {
    const Bytes plain = Cipher(password).Decrypt(text);
    if (plain.size() < prefixLength) throw Error("The text was not enciphered with random bytes in front");
    return std::string(AsText(ByteView(plain).subspan(prefixLength)));
}
