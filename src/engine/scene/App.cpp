#include "scene/App.h"

#include <algorithm>
#include <chrono>
#include <thread>

#include "assets/Paths.h"
#include "assets/Resources.h"
#include "base/Culture.h"
#include "base/Log.h"
#include "base/Random.h"
#include "draw/Drawing.h"
#include "draw/Screen.h"
#include "input/Device.h"
#include "input/Input.h"
#include "net/Http.h"
#include "net/Reachability.h"
#include "net/SocketIo.h"
#include "scene/Scenes.h"
#include "scene/World.h"
#include "storage/Settings.h"
#include "time/Clock.h"
#include "time/MachineTime.h"
#include "time/Tween.h"
#include "ui/Taps.h"

namespace engine {

static Static<AppConfig> running;
static Static<bool> quitting{false};

Static<Event<>> App::Inputs;
Static<Event<bool>> App::Paused;
Static<Event<bool>> App::Focused;
Static<Event<>> App::Quitting;

App::App(AppConfig config) {
    World::End();
    ResetStatics();
    Clock::SetUtcNow(MachineTime());
    running = std::move(config);
    Paths::Set(running->data, running->content);
    Settings::Open(running->data);
    Random::Seed(running->seed);
    Culture::Set(running->culture);
    Screen::SetSize(running->width, running->height);
    Drawing::Begin();
    World::Begin();
    Resources::Begin(running->content);
}

App::~App() {
    World::End();
    Resources::End();
    Settings::Close();
    Drawing::End();
    ResetStatics();  // at the end of the program they go in any order, and some hold what belongs to others
}

const AppConfig& App::Config() { return running; }

void App::Quit() {
    if (std::exchange(*quitting, true)) return;
    Fenced([] { Quitting->Raise(); });
}

void App::LoadScene(const std::string& name) {
    Scenes::Load(name);
    Scenes::Change();
}

void App::Run() {
    using Machine = std::chrono::steady_clock;  // which stands still while the machine sleeps
    const double sleptBefore = MachineSlept();
    constexpr double longest = 0.25;
    double missed = 0;  // of longer frames the player has seen nothing, and could do nothing in them
    bool isMinimised = false;
    const auto listener = Paused->Add([&isMinimised](bool is) { isMinimised = is; });
    for (auto before = Machine::now(); !quitting;) {
        // The screen sets the pace where it can; this keeps the machine cool where it doesn't, or where nobody looks.
        std::this_thread::sleep_until(before + std::chrono::milliseconds(isMinimised ? 100 : 4));
        const auto now = Machine::now();
        const double passed = std::chrono::duration<double>(now - before).count();
        missed += std::max(passed - longest, 0.0);
        Clock::SetSlept(MachineSlept() - sleptBefore + missed);
        Step(std::min(passed, longest));
        Clock::SetUtcNow(MachineTime());  // it jumps when the machine slept or the player set it
        before = now;
    }
    Paused->Remove(listener);
}

void App::Step(double seconds) {
    constexpr double fixedStep = 0.02;
    constexpr int mostFixedSteps = 10;
    World& world = World::Current();

    Clock::Advance(seconds);
    Input::Begin();
    Http::Poll();
    SocketIo::Poll();
    Reachability::Poll();
    Device::Poll();
    Fenced([] { Inputs->Raise(); });
    while (const auto event = Input::Next()) Taps::Handle(*event);

    fixedRest += seconds * Clock::Scale();
    for (int steps = 0; fixedRest >= fixedStep; fixedRest -= fixedStep) {
        if (++steps > mostFixedSteps) {
            fixedRest = 0;
            break;
        }
        world.FixedUpdates();
    }

    world.Updates();
    world.routines.Step();
    Tweens::Step();
    world.Animations();
    world.LateUpdates();
    world.Layout();
    Drawing::Frame();
    world.routines.StepEndOfFrame();
    world.Destructions();
    Scenes::Change();
    Settings::EndFrame(Clock::Real());
}

}  // namespace engine
