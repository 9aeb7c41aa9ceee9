#pragma once

#include <memory>
#include <string>
#include <vector>

#include "content/text/ZoomText.h"
#include "engine/draw/Particles.h"
#include "engine/scene/JsonField.h"
#include "engine/time/Tween.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "framework/util/ValueRecords.h"

/// How far the player is with what the level asks for: a picture of it, a counter, and a bar that fills up.
class GoalBar final : public Component {
public:
    Child<Image> icon{this, "icon"};

    /// Without a target the bar is full and there is only the number.
    void SetUp(const SpritePtr& picture, int newTarget);
    void Show(int value);
    /// "12/30", also while the counter is still on its way there.
    std::string Progress() const;
    /// Whether the level has what it asks for.
    bool IsReached() const { return target > 0 && counter->To() >= target; }

    /// Something has landed on the picture.
    void Bump();
    void Sparkle();

    void OnCreate() override;

private:
    Color SparkColor() const;
    std::string Suffix() const;
    void Fill(float share);
    void Glow();
    void CelebrateGoal();
    void ShowReached(bool on);

    Child<Slider> bar{this, "bar"};
    Child<Image> fill{this, "bar/fill"};
    Child<Text> counterText{this, "label"};
    Child<Image> glow{this, "glow"};              ///< over the bar, at each step
    Child<Image> sweep{this, "sweep"};            ///< runs along the bar when the goal is reached
    Child<SceneObject> reached{this, "reached"};  ///< says so, for a moment
    Child<Image> light{this, "light"};
    Child<Particles> sparks{this, "sparks"};
    /// Of the sparks. Restaurants past the end have the first.
    Field<std::vector<ColorAsString>> restaurantColors{this, "restaurantColors"};
    Field<Color> rushHourColor{this, "rushHourColor"};
    Field<SpritePtr> spriteOnTheWay{this, "spriteOnTheWay"}, spriteReached{this, "spriteReached"};  ///< of the bar

    std::unique_ptr<ZoomText> counter;
    int target = 0;
    Tween filling, glowing;
};
