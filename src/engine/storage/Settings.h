#pragma once

#include <functional>
#include <memory>
#include <set>
#include <span>
#include <string>
#include <string_view>

#include "storage/SettingsFile.h"

namespace engine {

/// Values under text keys: whole numbers, numbers and texts. Each key has one value of one type; reading it as another
/// type gives `otherwise`, as an absent one does.
///
/// All of it is held in memory, so reading and writing cost next to nothing. The file follows at the end of a frame.
class SettingsStore {
public:
    int GetInt(std::string_view key, int otherwise = 0) const;
    float GetFloat(std::string_view key, float otherwise = 0) const;
    std::string GetString(std::string_view key, std::string_view otherwise = {}) const;
    void SetInt(std::string_view key, int value);
    void SetFloat(std::string_view key, float value);
    void SetString(std::string_view key, std::string value);

    /// An empty text is a value too.
    bool Has(std::string_view key) const;
    void Delete(std::string_view key);
    void DeleteAll(std::span<const std::string_view> except = {});

    /// Takes what the file holds. Without a file the values last as long as the App.
    void Open(const std::filesystem::path& path);
    /// Brings the changes into the file, in one transaction.
    void Write();
    bool IsWritten() const { return changed.empty(); }

private:
    template <class T>
    const T* Find(std::string_view key) const;
    void Set(std::string_view key, SettingsValue value);

    SettingsValues values;
    std::set<std::string> changed;
    std::unique_ptr<SettingsFile> file;
};

/// The player's settings, in which also all progress lies: `Settings::SetInt("gems", 5)`.
namespace Settings {

SettingsStore& Player();
/// What belongs to the device and stays when the player's settings are wiped.
SettingsStore& Device();

inline int GetInt(std::string_view key, int otherwise = 0) { return Player().GetInt(key, otherwise); }
inline float GetFloat(std::string_view key, float otherwise = 0) { return Player().GetFloat(key, otherwise); }
inline std::string GetString(std::string_view key, std::string_view otherwise = {}) {
    return Player().GetString(key, otherwise);
}
inline void SetInt(std::string_view key, int value) { Player().SetInt(key, value); }
inline void SetFloat(std::string_view key, float value) { Player().SetFloat(key, value); }
inline void SetString(std::string_view key, std::string value) { Player().SetString(key, std::move(value)); }
inline bool Has(std::string_view key) { return Player().Has(key); }
inline void Delete(std::string_view key) { Player().Delete(key); }
inline void DeleteAll(std::span<const std::string_view> except = {}) { Player().DeleteAll(except); }

/// Brings all changes into the files now. They get there by themselves within a second, and when the App pauses or
/// ends.
void Flush();
/// What has changed can't be written, mostly because the disk is full. It is tried again every second; until then the
/// end of the program takes it away.
bool IsStuck();
/// What `change` does to a store reaches its file as a whole or not at all: a `Flush` inside waits for the end.
void Together(const std::function<void()>& change);

// Called by the App: when it starts, at the end of each frame with the real time, and when it ends.
void Open(const std::filesystem::path& folder);
void EndFrame(double realSeconds);
void Close();

}  // namespace Settings

}  // namespace engine
