#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Geometry.h"
#include "engine/input/Input.h"
#include "engine/scene/App.h"
#include "engine/scene/SceneObject.h"
#include "support/TestFolder.h"

namespace engine {

/// The program without a window, driven as a player would: `TestApp t; t.Tap("btnYes"); t.Run(0.3);`.
///
/// Points are canvas units from the middle of the screen, which is 1920 x 1080 unless told otherwise. What can't be
/// done, such as a tap on something covered, throws and so fails the test. An error that was logged and that the test
/// did not take fails it as well. It is noon of 7 March 2024, in UTC, until the test sets another time.
class TestApp {
public:
    static AppConfig DefaultConfig();
    explicit TestApp(AppConfig config = DefaultConfig());
    ~TestApp();

    /// Makes a packaged screen, "Map/UIMsgBox", and lets a frame pass.
    Ref<SceneObject> Open(const std::string& layout);
    /// The object of that name or path that is shown. Throws when there is none.
    Ref<SceneObject> Find(std::string_view name) const;

    /// Lets frames pass.
    void Run(double seconds);
    void Step() { app.Step(1.0 / 60); }
    /// As if the player had drawn at the window.
    void Resize(int width, int height);
    /// Lets frames pass as the machine's clock goes until it is so: for what comes over the network. Fails after 20 s.
    void Await(const std::function<bool()>& happened);
    /// The same until the web has answered all that was asked.
    void Settle();
    /// So many seconds of the game, with the answers that come meanwhile.
    void Play(double seconds);
    /// Plays until it is so. Fails after 40 s of the game, with a picture.
    void PlayUntil(const std::function<bool()>& happened);

    /// Presses where the object is and lets go, through all that a real tap would go through.
    void Tap(std::string_view name) { Tap(Find(name)); }
    void Tap(const Ref<SceneObject>& object);
    void TapAt(Vec2 point);
    void Press(Vec2 point);
    void Move(Vec2 point);
    void Release();
    /// In even steps, one a frame; a fast one lets go as a fling.
    void Drag(Vec2 from, Vec2 to, double seconds);

    void Key(engine::Key key);
    void Type(std::string text);

    /// Saves a picture of the screen in the folder "photos", for somebody to look at.
    void Photo(const std::string& file);
    /// One for each shape that a player's screen may have: "NAME-1440.jpg" and so on. The last one is 1920 wide.
    void Photos(const std::string& name);

    /// The errors and exceptions logged since the last call.
    std::vector<std::string> TakeErrors();

    TestFolder folder;  ///< holds the player's files, unless the configuration names another place for them
    App app;

private:
    void PlayATenth();
    void Feed(InputEvent::Kind kind, Vec2 point);

    Vec2 pointer;
    std::vector<std::string> errors;
};

}  // namespace engine
