#pragma once

#include <string>
#include <string_view>

#include "base/Bytes.h"

/// Ciphers, hashes and random bytes. Texts go in through `AsBytes`. Keys are always arguments. What can't be deciphered
/// throws, and so does a key of the wrong length.
namespace engine {

/// AES with a key of 32 bytes in CBC mode, padded as PKCS#7 says. `start` is the initialisation vector, 16 bytes.
///
/// It hides a text but doesn't notice all changes to it; for secrets of our own there is Aes256Gcm.
namespace Aes256Cbc {
Bytes Encrypt(ByteView plain, ByteView key, ByteView start);
Bytes Decrypt(ByteView cipher, ByteView key, ByteView start);
}  // namespace Aes256Cbc

/// AES with a key of 32 bytes in GCM mode: any change to the result is noticed. The result is 12 random bytes, the
/// enciphered ones and a tag of 16.
namespace Aes256Gcm {
Bytes Encrypt(ByteView plain, ByteView key);
Bytes Decrypt(ByteView sealed, ByteView key);
}  // namespace Aes256Gcm

Bytes Sha256(ByteView data);
/// 32 lower-case digits. For names of files and the like; it protects nothing.
std::string Md5Hex(ByteView data);
/// So many bytes derived from a password (PBKDF2 with HMAC-SHA1).
Bytes Pbkdf2Sha1(ByteView password, ByteView salt, int iterations, std::size_t length);

/// The standard alphabet with padding. Reading skips white space.
namespace Base64 {
std::string Encode(ByteView data);
Bytes Decode(std::string_view text);
}  // namespace Base64

/// Lower-case digits, two a byte.
std::string Hex(ByteView data);

/// Unpredictable, so never a part of a game's course: that is what Random is for.
Bytes RandomBytes(std::size_t length);
/// A random id such as "3f2b8c1e-5d0a-4c47-9f6e-0b1d2c3a4e5f".
std::string UuidV4();

}  // namespace engine
