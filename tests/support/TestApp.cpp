#include "support/TestApp.h"

#include <gtest/gtest.h>

#include <thread>

#include "app/DataListeners.h"
#include "engine/assets/Resources.h"
#include "engine/base/Error.h"
#include "engine/base/Log.h"
#include "engine/draw/Screen.h"
#include "engine/draw/Texture.h"
#include "engine/net/Http.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Template.h"
#include "engine/storage/Files.h"
#include "engine/time/Clock.h"
#include "engine/time/TimeZone.h"
#include "engine/ui/HitTest.h"

namespace engine {

using Kind = InputEvent::Kind;

AppConfig TestApp::DefaultConfig() {
    AppConfig config;
    config.width = 1920, config.height = 1080;
    config.content = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "content";
    return config;
}

static AppConfig WithData(AppConfig config, const std::filesystem::path& folder) {
    if (config.data.empty()) config.data = folder;
    return config;
}

TestApp::TestApp(AppConfig config) : app(WithData(std::move(config), folder / "data")) {
    AddDataListeners();
    Clock::SetUtcNow(DateTime(2024, 3, 7, 12));
    TimeZone::Set("UTC");
    Log::Written->Add([this](const Log::Entry& entry) {
        if (entry.kind >= Log::Kind::Error) errors.push_back(entry.text);
    });
}

TestApp::~TestApp() {
    Log::Written->Clear();  // the next one may be logged without an App
    for (const std::string& error : errors) ADD_FAILURE() << "It was logged: " << error;
}

std::vector<std::string> TestApp::TakeErrors() { return std::exchange(errors, {}); }

Ref<SceneObject> TestApp::Open(const std::string& layout) {
    const auto screen = Resources::Load<Template>("Prefabs/UI/" + layout);
    if (!screen) throw Error("There is no screen \"" + layout + "\"");
    const auto made = screen->Make();
    Step();
    return made;
}

void TestApp::Photo(const std::string& file) {
    const auto screen = Screen::Capture(1);  // a PNG takes longer than a second of play
    Files::WriteBytes("photos/" + file, file.ends_with(".png") ? screen->ToPng() : screen->ToJpeg());
}

void TestApp::Photos(const std::string& name) {
    for (const int width : {1440, 2400, 1920}) {
        Resize(width, 1080);
        Run(0.1);
        Photo(name + "-" + std::to_string(width) + ".jpg");
    }
}

Ref<SceneObject> TestApp::Find(std::string_view name) const {
    const auto found = Scenes::FindObject(name);
    if (!found) throw Error("Nothing shown is called \"" + std::string(name) + "\"");
    return found;
}

void TestApp::Run(double seconds) {
    constexpr double frame = 1.0 / 60;
    for (; seconds > frame * 1.001; seconds -= frame) app.Step(frame);
    app.Step(seconds);
}

void TestApp::Resize(int width, int height) {
    Input::Feed({.kind = Kind::Resized, .at = Vec2{static_cast<float>(width), static_cast<float>(height)}});
    Step();
}

void TestApp::Await(const std::function<bool()>& happened) {
    constexpr double frame = 0.001;
    for (double waited = 0; !happened(); waited += frame) {
        if (waited > 20) throw Error("What the test waits for doesn't happen");
        std::this_thread::sleep_for(std::chrono::duration<double>(frame));
        app.Step(frame);
    }
}

void TestApp::Settle() {
    // One answer may lead to the next question.
    Await([quiet = 0]() mutable {
        quiet = Http::IsBusy() ? 0 : quiet + 1;
        return quiet > 3;
    });
}

void TestApp::PlayATenth() {
    Run(0.096);
    Settle();
}

void TestApp::Play(double seconds) {
    for (double played = 0; played < seconds - 0.001; played += 0.1) PlayATenth();
}

void TestApp::PlayUntil(const std::function<bool()>& happened) {
    for (int tenth = 0; !happened(); ++tenth) {
        if (tenth == 400) {
            Photo("stuck.png");
            throw Error("What the test waits for doesn't happen in the scene " + Scenes::Active());
        }
        PlayATenth();
    }
}

void TestApp::Tap(const Ref<SceneObject>& object) {
    const Vec2 middle = object->ToWorld().Apply(object->LocalRect().Center());
    const auto hit = ObjectAt(Screen::ToPixels(middle));
    const auto receiver = TouchableFor(hit);
    if (hit != object && (!receiver || receiver != TouchableFor(object)))
        throw Error("\"" + object->Name() + "\" can't be tapped: " +
                    (hit ? "\"" + hit->Name() + "\" lies on top" : "it takes no taps or lies outside the screen"));
    TapAt(middle * Screen::UnitsPerWorldUnit);
}

void TestApp::TapAt(Vec2 point) {
    Press(point);
    Release();
}

void TestApp::Feed(Kind kind, Vec2 point) {
    pointer = point;
    Input::Feed({kind, Screen::ToPixels(point / Screen::UnitsPerWorldUnit)});
    Step();
}

void TestApp::Press(Vec2 point) { Feed(Kind::Press, point); }
void TestApp::Move(Vec2 point) { Feed(Kind::Move, point); }
void TestApp::Release() { Feed(Kind::Release, pointer); }

void TestApp::Drag(Vec2 from, Vec2 to, double seconds) {
    Press(from);
    const int steps = std::max(1, static_cast<int>(std::lround(seconds * 60)));
    for (int i = 1; i <= steps; ++i) Move(from + (to - from) * (static_cast<float>(i) / static_cast<float>(steps)));
    Release();
}

void TestApp::Key(engine::Key key) {
    Input::Feed({.kind = Kind::KeyDown, .key = key});
    Step();
    Input::Feed({.kind = Kind::KeyUp, .key = key});
    Step();
}

void TestApp::Type(std::string text) {
    Input::Feed({.kind = Kind::Text, .text = std::move(text)});
    Step();
}

}  // namespace engine
