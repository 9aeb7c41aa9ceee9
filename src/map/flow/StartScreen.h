#pragma once

#include "engine/scene/Singleton.h"
#include "engine/ui/Button.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"

/// What the player sees while the game starts: a bar, and what is being done. It goes with the first scene.
class StartScreen final : public Singleton<StartScreen> {
public:
    /// Hidden as long as the bar leads into the game by itself.
    Child<Button> btnPlay{this, "btnPlay"};

    /// The bar shows a share of 0 to 1, and the term has it as "PERCENT". No bar without a share.
    void Show(const std::string& term, std::optional<float> share = {});

private:
    Child<Slider> barProgress{this, "barProgress"};
    Child<Text> txtPercent{this, "txtPercent"};
};
