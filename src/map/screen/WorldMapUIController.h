#pragma once

#include "engine/scene/Singleton.h"
#include "engine/time/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"

/// The buttons around the map, on three panels that slide away while a popup is open.
class WorldMapUIController final : public Singleton<WorldMapUIController> {
public:
    /// Opens the goal of a level; nothing for one that there isn't. `bestScore` is the player's, if the server was
    /// asked.
    void OnClickBtnLevel(int idRestaurant, int level, int tier, int bestScore = 0);

    void OnCreate() override;
    void OnStart() override;

    bool IsHideCanvas() const { return isHideCanvas; }
    void HideCanvas();
    void ShowCanvas();

    /// Asks what the player thinks of the game. Who has said so to a tutorial already is led to the store page at once.
    void OnClickButtonRate(bool isFromMap);
    /// Opens the kitchen of the current restaurant.
    void OnClickButtonUpgrade();

    /// What is open may have changed, and with it which buttons show.
    void RefreshButtons();
    /// Where the big button leads when not into a level: to a restaurant that waits to be opened. 0 for none.
    int RestaurantToOpen() const { return restaurantToOpen; }

private:
    /// Where they are while nothing covers the map.
    void PlacePanels();
    Tween Slide(Vec2 left, Vec2 right, Vec2 bottom, Ease ease);

    void ShowRestaurant();
    void ShowNext();
    void ShowBadge(std::string_view button, bool on);

    Child<Text> txtName{this, "txtName"}, txtPlay{this, "txtPlay"};
    Child<SceneObject> panelLeft{this, "panelLeft"};
    Child<SceneObject> panelRight{this, "panelRight"};
    Child<SceneObject> panelBot{this, "panelBot"};
    bool isHideCanvas = false;
    int restaurantToOpen = 0;
};
