#pragma once

#include <string>
#include <string_view>

#include "engine/base/Bytes.h"

/// The cipher of the game's data files: AES-256 whose key comes from a password, written as Base64. It keeps a casual
/// reader from the tables. The key and the start are the same for every file, so never use it for secrets.
///
/// What is no enciphered text, or was enciphered with another password, throws.
namespace EncryptUtils {

std::string EncryptText(std::string_view input, std::string_view password);
std::string DecryptText(std::string_view input, std::string_view password);

/// The same for bytes; the password is given by its SHA-256 hash.
Bytes AES_Encrypt(ByteView bytesToBeEncrypted, ByteView passwordBytes);
Bytes AES_Decrypt(ByteView bytesToBeDecrypted, ByteView passwordBytes);

/// With the password of the build, as all data files are.
std::string EncryptStringDefault(std::string_view data);
std::string DecryptStringDefault(std::string_view data);

/// Begins with random bytes, so that equal texts look different.
std::string EncryptStringRandom(std::string_view text, std::string_view password);
std::string DecryptStringRandom(std::string_view text, std::string_view password);
/// How many those are, and new ones.
constexpr std::size_t GetSaltLength() { return 8; }
Bytes GetRandomBytes();

}  // namespace EncryptUtils
