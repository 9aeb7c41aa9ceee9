/*
 * Requests `host` in an endless routine and records in one static state whether the call finished,
 * how long it took and the first date. The overlay callback draws its banner from that state. The
 * setters write to it too, and the next probe overwrites readiness and the online flag, but not a
 * date that is already set. `IsOnlinee` and `AvgRequestTimee` throw until the state is ready.
 */
#include "framework/core/NetMan.h"

#include "engine/draw/Overlay.h"
#include "engine/draw/Screen.h"
#include "engine/net/Http.h"
#include "engine/time/Clock.h"
#include "framework/core/DebugMan.h"
#include "framework/core/ExceptionMan.h"

namespace Korvane {

ENGINE_COMPONENT(NetMan);

namespace {
// Lives outside the component, so `IsReady` and `Datee` can be asked without an instance.
struct State {
    bool isReady = false, isOnline = false;
    DateTime date;
    double totalResponseTime = 0;
    int totalRequest = 0;
};
}  // namespace

static Static<State> state;

static void Note(const Utilities::LogItems& items) {
    if (GlobalKorvanes::DebugMan::Log_NetMan()) Log::Info(Utilities::CreateLogContent(items));
}

static void NeedReady() {
    if (!state->isReady)
        throw GlobalKorvanes::ExceptionMan::GetException({"need to check NetMan.IsReady before this!"});
}

bool NetMan::IsReady() { return state->isReady; }
DateTime NetMan::Datee() { return state->date; }

bool NetMan::IsOnlinee() {
    CheckInit();
    NeedReady();
    return state->isOnline;
}

void NetMan::SetIsReady(bool to) { state->isReady = to; }
void NetMan::SetDatee(DateTime to) { state->date = to; }

void NetMan::SetIsOnlinee(bool to) {
    CheckInit();
    state->isOnline = to;
}

double NetMan::AvgRequestTimee() {
    NeedReady();
    // The mean over all probes so far, failed ones included: 0.2 s and 0.6 s make 0.4 s.
    return state->totalResponseTime / state->totalRequest;
}

void NetMan::OnStart() {
    Overlay::Draw->Add(this, &NetMan::DrawWarning);
    Run(Probe());
}

Routine NetMan::Probe() {
    while (true) {
        Note({"NetMan is checking..."});
        Stopwatch stopwatch;
        stopwatch.Start();
        const HttpCall call = Http::Get(host).Send();
        co_await call;

        const double seconds = stopwatch.Seconds();
        // Tried after each probe while the date is still the default, so a failed first probe
        // doesn't lose it. Once set it stands still and is no running clock.
        if (state->date == DateTime()) DateTime::Parse(call.Header("Date"), state->date);
        ++state->totalRequest;
        state->totalResponseTime += seconds;
        SetIsOnlinee(call.State() == HttpState::Finished);
        // Must precede the note below: its text is built even with logging off, and it calls
        // `AvgRequestTimee`, which throws until this is set.
        SetIsReady(true);
        Note({"NetMan result: " + std::to_string(state->isOnline), "respone time: " + JsonValue(seconds).Text() + "s",
              "avg respone time: " + JsonValue(AvgRequestTimee()).Text() + "s"});

        // `interval` runs from the start of one probe to the start of the next: with 1 s, an
        // answer after 0.25 s leaves 0.75 s to wait, and one after 1.5 s brings the next probe at
        // once.
        const double rest = interval - seconds;
        if (rest <= 0) continue;
        Note({"NetMan delays for next request: " + JsonValue(rest).Text() + "s"});
        co_await Seconds(rest);
    }
}

void NetMan::DrawWarning() {
    if (!state->isReady || state->isOnline || !warningWhenOffline) return;
    // The layout scales with the height: at 1196 pixels a unit is 2, so the 50 and 20 of the box
    // become 100 and 40.
    const auto width = static_cast<float>(Screen::Width()), unit = static_cast<float>(Screen::Height()) / 598;
    Overlay::SetText({}, 15 * unit);
    Overlay::Box({0, 50 * unit, width, 20 * unit}, "Internet Not Available!", {255, 0, 0, 178});
}

}  // namespace Korvane
