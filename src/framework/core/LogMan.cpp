/*
 * While active, appends each entry of the engine's log to one text in memory and writes that to a
 * file when the game is paused. Collecting is off at first and begins with SetIsActive. OnStart
 * needs MonoManager to exist already, since its pause event triggers the writing.
 */
#include "framework/core/LogMan.h"

#include <algorithm>

#include "engine/storage/Files.h"
#include "framework/core/MonoManager.h"
#include "framework/util/Folders.h"
#include "framework/util/LogText.h"

namespace Korvane {

ENGINE_COMPONENT(LogMan);

static const char* NameOf(Log::Kind kind) {
    switch (kind) {
        case Log::Kind::Info:
            return "Log";
        case Log::Kind::Warning:
            return "Warning";
        case Log::Kind::Error:
            return "Error";
        case Log::Kind::Assert:
            return "Assert";
        case Log::Kind::Exception:
            return "Exception";
    }
    return "";
}

void LogMan::OnStart() {
    if (!MonoManager::IsInstanced()) {
        Log::Error("MonoManager not instanced to setup LogMan!");
        // Takes Collect off the log before the object goes, in case collecting was switched on
        // before the start.
        Dispose();
        Owner().Destroy();
        return;
    }
    logFilepath = Utilities::GetRuntimeDataFolderPath() / "LogMan.txt";
    MonoManager::DoOnPause->Add(this, &LogMan::Write);
}

void LogMan::Dispose() {
    Clear();
    SetIsActive(false);
}

void LogMan::SetIsActive(bool on) {
    // Thanks to this check Collect is added and removed in turn, never twice in a row.
    if (on == isActive) return;
    isActive = on;
    if (on)
        Log::Written->Add(this, &LogMan::Collect);
    else
        Log::Written->Remove(this, &LogMan::Collect);
}

std::string LogMan::ReloadFromFile() const { return Files::Exists(logFilepath) ? Files::ReadText(logFilepath) : ""; }

void LogMan::Collect(const Log::Entry& entry) {
    // The texts are matched anywhere in the entry and with regard to case. An empty one would be
    // found in every entry and so leave out all.
    if (std::ranges::any_of(excludeConditions,
                            [&](const std::string& each) { return entry.text.find(each) != std::string::npos; }))
        return;
    // An empty std::function throws when it is called, so the state is asked for only if somebody
    // has set it.
    text += std::string("[") + NameOf(entry.kind) + "]" + (StateContentCmd ? StateContentCmd() : "") + "\n" +
            entry.text + "\n" + Utilities::FileAndLine(entry.place) + "\n----------------------\n\n";
}

// The text isn't cleared by writing, so each pause writes all that was collected since the last
// Clear. With nothing collected the file is left alone, and ReloadFromFile still finds the earlier
// log.
void LogMan::Write(bool pause) {
    // A full disk must not keep the level from being paused.
    if (pause && isActive && !text.empty()) Fenced([this] { Files::WriteText(logFilepath, text); });
}

}  // namespace Korvane
