#pragma once

#include "engine/scene/Binding.h"

/// A recipe in the menu of a restaurant. It appears with the level that brings its dish.
class MenuItemUnlock final : public Component {
public:
    Field<int> level{this, "level"}, stage{this, "stage", 1};

    bool IsUnlocked() const;
};

/// The recipes of a restaurant. They lie over the level, which waits, for as long as the player holds their button.
class RecipeMenu final : public Component {
public:
    /// For a new level. Not every restaurant has a menu.
    void SetUp();
    /// Nothing happens where there is no menu.
    void ChangeMenuState(bool active);
    bool IsOpen() const { return menu && menu->IsActive(); }
    /// The restaurant goes, and its menu with it.
    void Dispose();

    void OnCreate() override;

private:
    void Build();
    void UpdateMenu();
    Routine TellWhenClosed();

    void OnLetGo();

    Child<SceneObject> menuButton{this, "menuButton"}, blankBlackBgImage{this, "blankBlackBgImage"};
    Child<SceneObject> holdHint{this, "holdHint"};  ///< for who only taps on the button
    Ref<SceneObject> menu;
    double pressedAt = 0;
};
