/*
 * Keeps named texts in one JSON object, enciphered as a whole with AES-256-GCM. Nothing is held in
 * memory between calls: `Get` opens the file anew, while `Set` and `Delete` load everything,
 * change it and write it all back, so changes must not overlap.
 */
#include "storage/Secrets.h"

#include "assets/Paths.h"
#include "base/Error.h"
#include "base/Json.h"
#include "base/Log.h"
#include "crypto/Crypto.h"
#include "storage/Files.h"
#include "storage/NewFile.h"

namespace engine::Secrets {

static Files::Path StoreFile() { return Paths::Persistent() / "secrets"; }

static void WriteForOwner(const Files::Path& path, ByteView bytes) {
    NewFile file(path, NewFile::For::Owner);
    file.Write(bytes);
    file.Finish();
}

static Bytes CipherKey() {
    constexpr std::size_t size = 32;
    Files::Path file = Paths::Persistent();
    file += ".key";
    if (Files::Exists(file)) {
        Bytes key = Files::ReadBytes(file);
        if (key.size() == size) return key;
    }
    // Also reached when the key file has the wrong size. What was sealed with an earlier key can't
    // be opened with the new one.
    Bytes key = RandomBytes(size);
    WriteForOwner(file, key);
    return key;
}

static JsonValue Load() {
    const Files::Path file = StoreFile();
    if (!Files::Exists(file)) return {};
    // Read outside the `try`, so that a store that merely can't be read throws and stays where it
    // is.
    const Bytes sealed = Files::ReadBytes(file);
    try {
        return ParseJson(AsText(Aes256Gcm::Decrypt(sealed, CipherKey())));
    } catch (const Error&) {
        Log::Error("The stored secrets can't be opened and are put aside: " + file.string());
        // Moved away so that the next `Store` doesn't overwrite it; an earlier ".damaged" file is
        // replaced.
        Files::Move(file, file.string() + ".damaged");
        return {};
    }
}

static void Store(const JsonValue& secrets) {
    WriteForOwner(StoreFile(), Aes256Gcm::Encrypt(AsBytes(ToText(secrets)), CipherKey()));
}

std::string Get(std::string_view key) { return Load()[key].Text(); }

void Set(std::string_view key, std::string_view text) {
    JsonValue secrets = Load();
    secrets.Set(key, text);
    Store(secrets);
}

void Delete(std::string_view key) {
    JsonValue secrets = Load();
    if (!secrets[key]) return;
    secrets.Remove(key);
    Store(secrets);
}

}  // namespace engine::Secrets
