/*
 * Makes a token by encrypting the user's id with AES-256-GCM, and checks one by decrypting it and
 * comparing the ids.
 */
#include "services/SignInToken.h"

#include "engine/base/Error.h"
#include "engine/base/Json.h"
#include "engine/crypto/Crypto.h"

namespace services::SignInToken {

using namespace engine;

static constexpr const char* buildSettings =
#include "BuildSettingsText.h"
    ;

static const Bytes& Key() {
    // SHA-256 turns a text of any length into the 32 bytes that AES-256 needs.
    static const Bytes key = Sha256(AsBytes(ParseJson(buildSettings)["signInKey"].Text()));
    return key;
}

std::string Make(std::string_view userId) { return Base64::Encode(Aes256Gcm::Encrypt(AsBytes(userId), Key())); }

bool IsOf(std::string_view userId, std::string_view token) {
    try {
        return AsText(Aes256Gcm::Decrypt(Base64::Decode(token), Key())) == userId;
    } catch (const Error&) {
        return false;
    }
}

}  // namespace services::SignInToken
