/*
 * Holds the scene change that was asked for and carries it out when Change is called. SceneLoad
 * and the state share one request: Allow puts it into the single `next` slot, replacing an earlier
 * one, and Change takes it out.
 */
#include "scene/Scenes.h"

#include "base/Error.h"
#include "base/Log.h"
#include "scene/Template.h"
#include "time/Clock.h"

namespace engine {

struct SceneLoad::Request {
    std::string name;
    std::int64_t askedIn = Clock::Frame();
    bool done = false;
};

namespace {
struct State {
    std::string active;
    std::shared_ptr<SceneLoad::Request> next;
    Scenes::Source source;
};
}  // namespace

static Static<State> state;

float SceneLoad::Progress() const {
    if (!request) return 0;
    if (request->done) return 1;
    // Asked for in frame 10, it reads 0 during that frame and 0.9 from frame 11 on; nothing is
    // measured.
    return Clock::Frame() > request->askedIn ? 0.9f : 0;
}

void SceneLoad::Allow() {
    if (request && !request->done) state->next = request;
}

namespace Scenes {

Static<Event<const std::string&>> Loaded;

void Load(const std::string& name) { LoadHeld(name).Allow(); }

SceneLoad LoadHeld(const std::string& name) {
    return SceneLoad(std::make_shared<SceneLoad::Request>(SceneLoad::Request{name}));
}

const std::string& Active() { return state->active; }

Ref<SceneObject> FindObject(std::string_view path) {
    const std::string_view first = path.substr(0, path.find('/'));
    for (const auto& root : World::Current().Roots()) {
        if (!root->IsShown()) continue;
        // For "a/b/c" the root "a" is asked for "b/c", and its answer is final, even an empty or
        // hidden one. Only when no shown root has the first name does the second loop search below
        // the roots.
        if (root->Name() == first) return first == path ? root.get() : root->Find(path.substr(first.size() + 1));
    }
    for (const auto& root : World::Current().Roots()) {
        if (!root->IsShown()) continue;
        if (const auto found = root->Find(path); found && found->IsShown()) return found;
    }
    return {};
}

void SetSource(Source source) { state->source = std::move(source); }

void Change() {
    // Taken out first, so a load allowed while this one is carried out stays for the next Change.
    const auto request = std::exchange(state->next, nullptr);
    if (!request) return;
    // Built before the old one goes: a scene that can't be made leaves the player where he is.
    std::vector<std::unique_ptr<SceneObject>> roots;
    const bool built = Fenced([&] {
        const auto scene = state->source ? state->source(request->name) : nullptr;
        if (!scene) throw Error("There is no scene \"" + request->name + "\"");
        roots = scene->Build();
    });
    // Set after a failed build too, so that whoever waits for a progress of 1 gets it.
    request->done = true;
    if (!built) return;
    World& world = World::Current();
    world.Clear();
    // Set before planting, so that components which start there read the new name.
    state->active = request->name;
    Fenced([&] { world.Plant(std::move(roots), nullptr, request->name); });
    Fenced([&] { Loaded->Raise(request->name); });
}

}  // namespace Scenes

}  // namespace engine
