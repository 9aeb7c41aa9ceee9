/*
 * Keeps settings in memory and carries only the changed keys into two database files, one for the
 * player and one for the device. A store notes a key in `changed` when its value is replaced or
 * deleted, and forgets it once `Write` has succeeded. `EndFrame` writes at most once a second,
 * while `Flush` writes at once and then waits for the disk. `Open` has to come before either can
 * reach a file.
 */
#include "storage/Settings.h"

#include "base/Log.h"
#include "base/Static.h"
#include "storage/Files.h"
#include "storage/SyncFile.h"

namespace engine {

template <class T>
const T* SettingsStore::Find(std::string_view key) const {
    const auto found = values.find(key);
    return found == values.end() ? nullptr : std::get_if<T>(&found->second);
}

int SettingsStore::GetInt(std::string_view key, int otherwise) const {
    const int* value = Find<int>(key);
    return value ? *value : otherwise;
}

float SettingsStore::GetFloat(std::string_view key, float otherwise) const {
    const float* value = Find<float>(key);
    return value ? *value : otherwise;
}

std::string SettingsStore::GetString(std::string_view key, std::string_view otherwise) const {
    const std::string* value = Find<std::string>(key);
    return value ? *value : std::string(otherwise);
}

void SettingsStore::SetInt(std::string_view key, int value) { Set(key, value); }
void SettingsStore::SetFloat(std::string_view key, float value) { Set(key, value); }
void SettingsStore::SetString(std::string_view key, std::string value) { Set(key, std::move(value)); }

// An equal value marks nothing and so causes no write. Another type counts as a difference: the
// int 5 set over the float 5.0 is a change.
void SettingsStore::Set(std::string_view key, SettingsValue value) {
    const auto found = values.find(key);
    if (found == values.end())
        values.emplace(key, std::move(value));
    else if (found->second != value)
        found->second = std::move(value);
    else
        return;
    changed.emplace(key);
}

bool SettingsStore::Has(std::string_view key) const { return values.contains(key); }

void SettingsStore::Delete(std::string_view key) {
    const auto found = values.find(key);
    if (found == values.end()) return;
    // Noted before the erase, which destroys the string that `found->first` refers to.
    changed.insert(found->first);
    values.erase(found);
}

void SettingsStore::DeleteAll(std::span<const std::string_view> except) {
    std::erase_if(values, [&](const auto& value) {
        if (std::ranges::find(except, value.first) != except.end()) return false;
        changed.insert(value.first);
        return true;
    });
}

void SettingsStore::Open(const std::filesystem::path& path) { file = std::make_unique<SettingsFile>(path, values); }

void SettingsStore::Write() {
    if (file && !changed.empty()) file->Write(values, changed);
    changed.clear();
}

namespace Settings {

namespace {
struct State {
    std::filesystem::path folder;
    SettingsStore player, device;
    double nextWrite = 0;
    int together = 0;  // calls that are under way
    bool flushAsked = false;
    bool isStuck = false;
};
}  // namespace

static Static<State> state;

SettingsStore& Player() { return state->player; }
SettingsStore& Device() { return state->device; }

static constexpr const char *playerFile = "settings.db", *deviceFile = "device.db";

static void Write() {
    // Set first and taken back last: when a write throws, it stays true until a later call gets
    // through.
    state->isStuck = true;
    state->player.Write();
    state->device.Write();
    state->isStuck = false;
}

bool IsStuck() { return state->isStuck; }

/// Whoever asks for it can't do without what is written, for example because somebody has paid for it.
static void WaitForDisk() {
    if (state->folder.empty()) return;
    // In WAL mode a commit lies in the "-wal" file until SQLite moves it into the main one, so
    // that is the file to sync.
    for (const std::string name : {playerFile, deviceFile})
        if (const auto latest = state->folder / (name + "-wal"); Files::Exists(latest)) SyncFile(latest);
}

void Flush() {
    state->flushAsked = state->together > 0;
    if (state->flushAsked) return;
    Write();
    WaitForDisk();
}

void Together(const std::function<void()>& change) {
    struct Guard {
        Guard() { ++state->together; }
        ~Guard() { --state->together; }
    };
    {
        const Guard guard;
        change();
    }
    // The guard is gone by here, so the outermost call finds `together` at 0 and writes. In a
    // nested call it is still above 0, and `Flush` only notes the request again.
    if (state->flushAsked) Flush();
}

void Open(const std::filesystem::path& folder) {
    if (folder.empty()) return;
    state->folder = folder;
    state->player.Open(folder / playerFile);
    state->device.Open(folder / deviceFile);
}

void EndFrame(double realSeconds) {
    if (realSeconds < state->nextWrite || (state->player.IsWritten() && state->device.IsWritten())) return;
    // Moved on before the attempt, so that a failing write is repeated once a second and not in
    // each frame.
    state->nextWrite = realSeconds + 1;
    Fenced(Write);  // what can't be written now stays changed and is tried again
}

void Close() {
    // Changes have to be out before the next line drops the stores that hold them.
    Fenced(Flush);
    *state = {};
}

}  // namespace Settings

}  // namespace engine
