#pragma once

#include <filesystem>
#include <functional>

#include "engine/scene/Singleton.h"

namespace Korvane {

/// Keeps the log of the level that is played, for testers: they copy it from the developer panel. It is written to a
/// file whenever the player leaves the app.
class LogMan final : public SingletonPersistent<LogMan> {
public:
    /// Entries with one of these texts in them are left out.
    std::vector<std::string> excludeConditions{"atlasRequested wasn't listened"};
    /// What else each entry tells, such as the state of the level.
    std::function<std::string()> StateContentCmd;

    bool IsActive() const { return isActive; }
    void SetIsActive(bool on);
    void Clear() { text.clear(); }
    /// Empty when nothing was logged.
    const std::string& Text() const { return text; }
    /// What was written last, maybe in an earlier run; empty when there is none.
    std::string ReloadFromFile() const;
    const std::filesystem::path& LogFilepath() const { return logFilepath; }

    /// Forgets all and collects no more.
    void Dispose();

    void OnStart() override;

private:
    void Collect(const Log::Entry& entry);
    void Write(bool pause);

    std::filesystem::path logFilepath;
    std::string text;
    bool isActive = false;
};

}  // namespace Korvane
