#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "base/Event.h"
#include "base/Static.h"
#include "scene/SceneObject.h"
#include "scene/World.h"

namespace engine {

class Template;

/// A scene that is ready but waits for `Allow`. Letting go of it before drops the load.
class SceneLoad {
public:
    struct Request;

    SceneLoad() = default;
    explicit SceneLoad(std::shared_ptr<Request> own) : request(std::move(own)) {}

    /// 0, from the next frame on 0.9, and 1 after the change.
    float Progress() const;
    bool IsReady() const { return Progress() >= 0.9f; }
    /// The change comes at the end of this frame.
    void Allow();

private:
    std::shared_ptr<Request> request;
};

/// Which scene is shown, and what is found in it.
namespace Scenes {

/// Only asks: the statements after it still run on the old scene, which goes at the end of the frame. The last asked
/// for wins.
void Load(const std::string& name);
SceneLoad LoadHeld(const std::string& name);

const std::string& Active();
/// Raised with the name after the new root objects were made.
extern Static<Event<const std::string&>> Loaded;

/// Live and shown, in drawing order.
template <class T>
std::vector<Ref<T>> FindAll() {
    std::vector<Ref<T>> all;
    for (const auto& root : World::Current().Roots())
        for (const Ref<T>& found : root->AllBelow<T>())
            if (found->Owner().IsShown()) all.push_back(found);
    return all;
}
template <class T>
Ref<T> Find() {
    const auto all = FindAll<T>();
    return all.empty() ? Ref<T>() : all.front();
}
Ref<SceneObject> FindObject(std::string_view path);

/// Gives the template of a scene, none when there is no such scene. The App sets it.
using Source = std::function<std::shared_ptr<const Template>(const std::string& name)>;
void SetSource(Source source);

/// The last step of a frame: does the change that was asked for. Called by the App.
void Change();

}  // namespace Scenes

}  // namespace engine
