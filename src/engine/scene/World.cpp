/*
 * Keeps the living tree of objects and leads its components through their hooks. Plant binds
 * trees, takes them over and calls OnCreate and OnEnable; Start then gives awake newcomers their
 * turns and OnStart, and the phase methods go round the turn lists. Later changes of flags come in
 * through Refresh, while destroyed things wait in two lists until Destructions calls their last
 * hooks and frees them. Hooks may change the scene while it is being worked on, so the loops that
 * call them go by index or over a copy.
 */
#include "scene/World.h"

#include <algorithm>

#include "base/Error.h"
#include "base/Log.h"
#include "base/Static.h"
#include "scene/Binding.h"

namespace engine {

void TurnList::Join(Component& component) { members.push_back(&component); }

// Only empties the slot, because erasing it would shift the members behind it while a round may be
// going through them by index. Leaving without having joined does nothing.
void TurnList::Leave(Component& component) {
    const auto found = std::find(members.begin(), members.end(), &component);
    if (found == members.end()) return;
    *found = nullptr;
    hasGaps = true;
}

void TurnList::Round(void (Component::*hook)()) {
    // Fixing the count here makes newcomers wait: with three members, one that joins during the
    // round lands at index 3 and is not reached. The index also survives a reallocation by Join,
    // which an iterator would not.
    const std::size_t begun = members.size();
    for (std::size_t i = 0; i < begun; ++i)
        if (members[i]) Fenced([&] { (members[i]->*hook)(); });
    if (!hasGaps) return;
    std::erase(members, nullptr);
    hasGaps = false;
}

static std::unique_ptr<World> current;

World& World::Current() {
    if (!current) throw Error("There is no scene: an App must run first");
    return *current;
}

World* World::IfAny() { return current.get(); }

void World::Begin() { current = std::make_unique<World>(); }

void World::End() {
    if (!current) return;
    while (!current->roots.empty()) current->roots.back()->Destroy();
    // The hooks run while the world is still current, so they can go on calling Current.
    current->Destructions();
    current.reset();
}

namespace {

// Visits a parent before its children, which lets a visitor derive a child's state from its
// parent's. The visitor must not add or remove children, since the walk iterates over the live
// lists.
template <class Visit>
void EachObject(SceneObject& root, Visit visit) {
    visit(root);
    for (const auto& child : root.OwnChildren()) EachObject(*child, visit);
}

template <class Visit>
void EachComponent(SceneObject& root, Visit visit) {
    EachObject(root, [&](SceneObject& object) {
        for (const auto& component : object.Components()) visit(*component);
    });
}

}  // namespace

std::vector<Ref<SceneObject>> World::Plant(std::vector<std::unique_ptr<SceneObject>> trees, SceneObject* parent,
                                           const std::string& source) {
    // Binding comes before any change to the world, so a throw leaves roots and parent as they
    // were, and the trees die with the argument.
    try {
        for (const auto& tree : trees) {
            EachComponent(*tree, [](Component& component) {
                for (Binding* binding : component.Bindings()) binding->Resolve(component);
            });
        }
    } catch (const std::exception& error) {
        throw Error(source.empty() ? error.what() : source + ": " + error.what());
    }
    std::vector<Ref<SceneObject>> planted;
    for (auto& tree : trees) {
        EachObject(*tree, [](SceneObject& object) {
            object.planted = true;
            object.ChildrenChanged();
        });
        // The Ref has to be taken before the move below empties the pointer.
        planted.push_back(tree.get());
        if (parent)
            parent->Own(std::move(tree));
        else
            roots.push_back(std::move(tree));
    }
    // One pass over all trees, so that every OnCreate comes before the first OnEnable.
    std::vector<Ref<Component>> born;
    for (const auto& root : planted) {
        // A tree planted hidden gets no hooks now; Refresh creates its components once it is
        // shown.
        if (!root->IsActive() || (parent && !parent->IsShown())) continue;
        // Works from the root down, so an active child of an inactive object finds its parent's
        // flag false already and stays hidden itself.
        EachObject(*root, [](SceneObject& object) {
            object.shown = object.active && (!object.parent || object.parent->shown);
        });
        EachComponent(*root, [&](Component& component) {
            if (component.owner->shown) born.emplace_back(&component);
        });
    }
    for (const auto& component : born)
        if (component) Create(*component);
    for (const auto& component : born)
        if (component) Wake(*component);
    return planted;
}

Ref<SceneObject> World::Plant(std::unique_ptr<SceneObject> tree, SceneObject* parent, const std::string& source) {
    std::vector<std::unique_ptr<SceneObject>> trees;
    trees.push_back(std::move(tree));
    return Plant(std::move(trees), parent, source).front();
}

// Updates all flags first and calls hooks afterwards, so that hooks see a consistent tree and
// can't disturb the walk. Only components whose object really changed are collected.
void World::Refresh(SceneObject& root) {
    std::vector<Ref<Component>> changed;
    EachObject(root, [&](SceneObject& object) {
        const bool shown = object.active && (!object.parent || object.parent->shown);
        if (shown == object.shown) return;
        object.shown = shown;
        for (const auto& component : object.components) changed.emplace_back(component.get());
    });
    for (const auto& component : changed)
        if (component) Create(*component);
    for (const auto& component : changed) {
        if (!component) continue;
        Wake(*component);
        // Comes after OnDisable, and asks again because that hook may have destroyed the component
        // or shown its object once more.
        if (component && !component->owner->shown) component->StopRoutines();
    }
}

void World::Create(Component& component) {
    // The enabled flag is not asked: a disabled component on a shown object gets its OnCreate too,
    // and OnEnable waits.
    if (component.created || !component.owner->shown) return;
    // Set before the hook, so that a Refresh from inside OnCreate doesn't call it a second time.
    component.created = true;
    Fenced([&] { component.OnCreate(); });
}

/// Brings a component to where its flags say it should be: awake with its turns, or neither.
void World::Wake(Component& component) {
    const bool awake = component.created && component.enabled && component.owner->shown && !component.IsDestroyed();
    if (awake == component.awake) return;
    // Stored before the hooks, so a nested call from OnEnable or OnDisable compares with the new
    // state.
    component.awake = awake;
    if (awake) {
        // One that still has to start gets its turns then.
        if (component.started)
            ChangeTurns(component, &TurnList::Join);
        else
            toStart.emplace_back(&component);
        Fenced([&] { component.OnEnable(); });
    } else {
        // One that hasn't started is in no turn list yet; its entry in toStart is passed over
        // while it sleeps.
        if (component.started) ChangeTurns(component, &TurnList::Leave);
        Fenced([&] { component.OnDisable(); });
    }
}

void World::ChangeTurns(Component& component, void (TurnList::*change)(Component&)) {
    const ComponentType& type = component.Type();
    if (type.fixedUpdates) (fixedUpdates.*change)(component);
    if (type.updates) (updates.*change)(component);
    if (type.animates) (animations.*change)(component);
    if (type.lateUpdates) (lateUpdates.*change)(component);
}

void World::Leave(Component& component) {
    // The awake flag stays set on purpose of the later step: Destructions reads from it that
    // OnDisable is still due.
    if (component.awake && component.started) ChangeTurns(component, &TurnList::Leave);
    component.StopRoutines();
}

void World::Start() {
    // What a start makes starts here, too.
    for (std::size_t i = 0; i < toStart.size(); ++i) {
        // A copy, not a reference, because OnStart may wake others and make toStart reallocate.
        const Ref<Component> component = toStart[i];
        // Waking, sleeping and waking again before the first start leaves two entries; the started
        // flag makes the second one harmless.
        if (!component || !component->awake || component->started) continue;
        component->started = true;
        // Joins before OnStart runs, so a component that disables itself there is taken out of the
        // lists again.
        ChangeTurns(*component, &TurnList::Join);
        if (component->Type().starts) Fenced([&] { component->OnStart(); });
    }
    toStart.clear();
}

void World::Updates() {
    // Starting first gives a new component its OnStart before its first OnUpdate, in the same
    // round.
    Start();
    updates.Round(&Component::OnUpdate);
}

void World::LateUpdates() {
    lateUpdates.Round(&Component::OnLateUpdate);
    Start();
}

void World::AskForArrange(Arranger& arranger) {
    // The flag keeps an arranger from being listed twice. The Ref stands beside the raw pointer to
    // tell later whether the arranger still exists.
    if (!std::exchange(arranger.isListed, true))
        toArrange.emplace_back(&arranger, const_cast<Component*>(&arranger.Self()));
}

// Depth counts the objects up to the root, so a root has 1 and a component that is gone has 0.
// With depths 3, 2, 3 and 0 both threes are taken and the others stay; entries that are gone come
// out last, which lets the list run empty.
World::ToArrange World::TakeInnermost() {
    const auto depth = [](const Ref<Component>& component) {
        int levels = 0;
        for (const SceneObject* at = component ? &component->Owner() : nullptr; at; at = at->parent) ++levels;
        return levels;
    };
    int deepest = 0;
    for (const auto& [arranger, component] : toArrange) deepest = std::max(deepest, depth(component));
    ToArrange innermost;
    std::erase_if(toArrange, [&](const auto& entry) {
        const bool isInnermost = depth(entry.second) == deepest;
        if (isInnermost) innermost.push_back(entry);
        return isInnermost;
    });
    return innermost;
}

void World::ArrangeAll() {
    // While this is set, Arrange returns at once, so reading a derived size inside an arranger
    // doesn't start the work over.
    arranging = true;
    // The innermost first, since the outer ones go by their sizes. An arranged one may put others on the list again.
    for (int rounds = 0; !toArrange.empty(); ++rounds) {
        // From round 10000 on, entries are taken off without being arranged, which lets the list
        // drain; the message comes in that one round only.
        const bool isEndless = rounds >= 10000;
        for (const auto& [arranger, component] : TakeInnermost()) {
            if (!component) continue;
            // Cleared before the call, so that the arranger can ask for another round from within
            // Arrange.
            arranger->isListed = false;
            if (!isEndless)
                Fenced([&] { arranger->Arrange(); });
            else if (rounds == 10000)
                Log::Error("Boxes around \"" + component->Owner().Name() + "\" go by each other's size without end");
        }
    }
    arranging = false;
}

void World::Layout() {
    // A new size found on the way may put an arranger on the list again.
    do {
        Arrange();
        for (const auto& root : roots) {
            EachObject(*root, [](const SceneObject& object) {
                if (object.shown) object.Placed();
            });
        }
    } while (!toArrange.empty());
}

// Ownership moves here, so pointers into the dead tree stay valid until Destructions has called
// its hooks.
void World::Retire(std::unique_ptr<SceneObject> tree) { deadObjects.push_back(std::move(tree)); }

void World::Retire(std::unique_ptr<Component> component) { deadComponents.push_back(std::move(component)); }

void World::Destructions() {
    // Within one batch all OnDisable calls come before the first OnDestroy. A component that was
    // never created gets neither.
    const auto bury = [](const std::vector<Component*>& components) {
        for (Component* component : components) {
            if (!component->awake) continue;
            component->awake = false;
            Fenced([&] { component->OnDisable(); });
        }
        for (Component* component : components)
            if (component->created) Fenced([&] { component->OnDestroy(); });
    };
    // These hooks may destroy more; all of it goes in this frame. The memory goes last, since they reach each other.
    std::size_t objects = 0, single = 0;
    // Goes by index since hooks may append to both lists. Single components that are waiting come
    // before the next tree.
    while (objects < deadObjects.size() || single < deadComponents.size()) {
        if (single < deadComponents.size()) {
            bury({deadComponents[single++].get()});
            continue;
        }
        std::vector<Component*> components;
        EachComponent(*deadObjects[objects++], [&](Component& component) { components.push_back(&component); });
        bury(components);
    }
    // Moved into locals, so that the members are empty again before the memory is freed at the end
    // of the function.
    const auto components = std::move(deadComponents);
    const auto trees = std::move(deadObjects);
    deadComponents.clear();
    deadObjects.clear();
}

void World::Clear() {
    // Collected first, because destroying a root changes the list that is being read.
    std::vector<Ref<SceneObject>> leaving;
    for (const auto& root : roots)
        if (!root->persistent) leaving.emplace_back(root.get());
    for (const auto& root : leaving)
        if (root) root->Destroy();
    Destructions();
}

}  // namespace engine
