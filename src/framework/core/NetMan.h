#pragma once

#include "engine/time/DateTime.h"
#include "framework/core/SingletonPersistentStatic.h"

namespace Korvane {

/// Tries a web page again and again and warns the player while it doesn't answer. It works where a layout places it;
/// whether the game's own servers can be reached tells InternetManager.
class NetMan final : public SingletonPersistentStatic<NetMan> {
public:
    /// Whether the first try is over; before that the others throw.
    static bool IsReady();
    static bool IsOnlinee();
    static bool IsOfflinee() { return !IsOnlinee(); }
    /// In seconds.
    static double AvgRequestTimee();
    /// The date that came with the first answer; the earliest date when none has come.
    static DateTime Datee();

    // What the next answers then change
    static void SetIsReady(bool to);
    static void SetIsOnlinee(bool to);
    static void SetDatee(DateTime to);

    Field<float> interval{this, "interval", 1.0f};
    Field<std::string> host{this, "host", "http://127.0.0.1:8080/"};
    Field<bool> warningWhenOffline{this, "warningWhenOffline", true};

    void OnStart() override;

private:
    Routine Probe();
    void DrawWarning();
};

}  // namespace Korvane
