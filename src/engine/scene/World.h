#pragma once

#include <memory>
#include <string>
#include <vector>

#include "scene/Component.h"
#include "scene/Routine.h"
#include "scene/SceneObject.h"

namespace engine {

/// Components that take turns. Whoever leaves during a round is skipped, whoever joins waits for the next one.
class TurnList {
public:
    void Join(Component& component);
    void Leave(Component& component);
    void Round(void (Component::*hook)());

private:
    std::vector<Component*> members;
    bool hasGaps = false;
};

/// An object or component that places something by its content: boxes, grids, texts that size themselves.
///
/// `AskForArrange` puts it on the list; the list is worked off before anybody reads a derived size or position, and
/// before drawing.
class Arranger {
public:
    virtual ~Arranger() = default;
    virtual void Arrange() = 0;
    virtual const Component& Self() const = 0;

private:
    friend class World;
    bool isListed = false;
};

/// The living scene: its root objects, who has a turn in which phase, and what is to be destroyed. The game reaches it
/// through SceneObject, Component and Scenes.
class World {
public:
    static World& Current();
    static World* IfAny();
    /// Starts with an empty scene. The App does it.
    static void Begin();
    /// Destroys everything, with all hooks.
    static void End();

    /// Brings trees under construction to life together: binds all members, then every OnCreate, then every OnEnable.
    /// Throws, and makes nothing, when a member can't be bound; `source` names the layout then.
    std::vector<Ref<SceneObject>> Plant(std::vector<std::unique_ptr<SceneObject>> trees, SceneObject* parent,
                                        const std::string& source);
    Ref<SceneObject> Plant(std::unique_ptr<SceneObject> tree, SceneObject* parent, const std::string& source);

    const std::vector<std::unique_ptr<SceneObject>>& Roots() const { return roots; }

    void AskForArrange(Arranger& arranger);
    /// Works off the list. Cheap when it is empty.
    void Arrange() {
        if (!toArrange.empty() && !arranging) ArrangeAll();
    }
    /// Brings all that is shown to its place, before drawing.
    void Layout();

    // The phases, called by the App
    void FixedUpdates() { fixedUpdates.Round(&Component::OnFixedUpdate); }
    void Updates();
    void Animations() { animations.Round(&Component::OnAnimate); }
    void LateUpdates();
    void Destructions();
    /// Destroys the root objects that are not persistent.
    void Clear();

    Routines routines;

private:
    friend class Component;
    friend class SceneObject;

    /// After a change of flags or parents: tells the components below whether they are shown.
    void Refresh(SceneObject& root);
    void Wake(Component& component);
    /// A destroyed component has no more turns and its routines end; the last hooks come with `Destructions`.
    void Leave(Component& component);
    void Create(Component& component);
    void Retire(std::unique_ptr<SceneObject> tree);
    void Retire(std::unique_ptr<Component> component);
    void ChangeTurns(Component& component, void (TurnList::*change)(Component&));
    void Start();
    void ArrangeAll();

    using ToArrange = std::vector<std::pair<Arranger*, Ref<Component>>>;
    /// Takes those off the list that no other one is inside of.
    ToArrange TakeInnermost();

    std::vector<std::unique_ptr<SceneObject>> roots;
    TurnList fixedUpdates, updates, animations, lateUpdates;
    std::vector<Ref<Component>> toStart;
    ToArrange toArrange;
    bool arranging = false;
    std::vector<std::unique_ptr<SceneObject>> deadObjects;
    std::vector<std::unique_ptr<Component>> deadComponents;
};

}  // namespace engine
