#pragma once

#include "engine/ui/Canvas.h"
#include "level_ui/hud/BoosterButton.h"
#include "level_ui/hud/GameplayEffects.h"
#include "level_ui/hud/GoalBar.h"
#include "level_ui/hud/RecipeMenu.h"
#include "level_ui/hud/SupportUIGameplay.h"

/// The widgets of the screen layer over a level, as its layout has them.
class UIConfigs final : public Component {
public:
    Child<Canvas> uiCanvas{this, "."};
    Child<GameplayEffects> effects{this, "."};
    Child<RecipeMenu> recipes{this, "."};
    Child<GoalBar> goalBar{this, "goalBar"};
    Child<SupportUIGameplay> supporter{this, "topBar"};
    Child<SceneObject> closedGo{this, "closedGo"};
    /// Two ways to say it: time runs out for a goal that is still open, or a good evening comes to its end.
    Child<SceneObject> closedHurry{this, "closedGo/hurry"}, closedCalm{this, "closedGo/calm"};
    Child<SceneObject> pauseButton{this, "pauseButton"}, menuButton{this, "menuButton"};
    Child<SceneObject> boosterBar{this, "boosterBar"};
    Child<BoosterButton> boostLollipop{this, "boostLollipop"}, boostHappyHour{this, "boostHappyHour"};
    Child<BoosterButton> boostGroceries{this, "boostGroceries"};
    Child<Text> boostHappyHourCountdownText{this, "boostHappyHourCountdownText"};

    /// Screens this much longer than high may have a notch, from which the boosters keep away.
    Field<float> notchScreenRatio{this, "notchScreenRatio", 2.1f}, notchBoostsPos{this, "notchBoostsPos", -150.0f};
    Field<Color> hurryLight{this, "hurryLight"}, calmLight{this, "calmLight"};  ///< behind the guests meanwhile
    // Of the sign that the restaurant closes soon
    Field<float> closeBanner_HidePos{this, "closeBanner_HidePos"}, closeBanner_ShowPos{this, "closeBanner_ShowPos"};

    BoosterButton& Booster(BOOST_TYPE booster) const {
        if (booster == BOOST_TYPE::LOLLIPOP) return *boostLollipop;
        return booster == BOOST_TYPE::HAPPY_HOUR ? *boostHappyHour : *boostGroceries;
    }
};
