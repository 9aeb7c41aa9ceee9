/*
 * Shows progress towards a level's goal on a counter and a bar. SetUp starts each level afresh;
 * from then on Show passes new values to the counter and, if there is a target, their share of it
 * to the bar. The counter's end value, not the number on screen, is what Progress and IsReached go
 * by. During a started level the bar glides and glows, and a glide that ends at a full share sets
 * off the celebration.
 */
#include "level_ui/hud/GoalBar.h"

#include "framework/util/Effects.h"
#include "simulation/bridge/APIManager.h"
#include "simulation/level/GameplayManager.h"

ENGINE_COMPONENT(GoalBar);

void GoalBar::OnCreate() {
    counter = std::make_unique<ZoomText>(counterText, 1.2f);
    counterText->Owner().ToFront();  // the bar glows below it
}

void GoalBar::SetUp(const SpritePtr& picture, int newTarget) {
    icon->sprite = picture;
    target = newTarget;
    counter->Stop();  // it may still count for the try before
    counter->Setup(0, 1, 0, "", Suffix());
    filling.Cancel();
    bar->SetValue(target > 0 ? 0 : 1);
    ShowReached(false);
    sparks->SetColor(SparkColor());
    light->color = SparkColor();
}

// Restaurants count from 1, the colours from 0: with five colours, restaurant 3 takes index 2,
// while restaurant 6 gives index 5 and falls back to the first. A restaurant 0 would wrap round to
// a huge index and take the first, too. The list needs at least one colour, as at(0) throws on an
// empty one.
Color GoalBar::SparkColor() const {
    if (GameplayManager::Instance()->IsMode(MODE_GAMEPLAY::RUSH_HOUR)) return rushHourColor;
    const auto index = static_cast<std::size_t>(levelState->CurrentRestaurant) - 1;
    return restaurantColors->at(index < restaurantColors->size() ? index : 0).Value();
}

void GoalBar::Show(int value) {
    if (value == counter->To()) return;
    counter->Zoom(value);
    // Without a target there is nothing to divide by, and the bar stays full as SetUp left it.
    // With a target of 30, a value of 12 gives 0.4.
    if (target > 0) Fill(static_cast<float>(value) / static_cast<float>(target));
}

std::string GoalBar::Suffix() const { return target > 0 ? "/" + std::to_string(target) : ""; }
std::string GoalBar::Progress() const { return std::to_string(counter->To()) + Suffix(); }

void GoalBar::Fill(float share) {
    // Before the level has started the bar jumps to its place, with neither glow nor celebration.
    if (share <= 0 || !levelState->LevelStarted) return bar->SetValue(share);
    Glow();
    // A full bar still glows for more, but does not celebrate again.
    if (bar->Value() >= 1) return;
    filling.Cancel();
    filling = Value(&Owner(), bar->Value(), share, 0.2, [this](float value) { bar->SetValue(value); });
    if (share >= 1) filling.OnDone([this] { CelebrateGoal(); });
}

void GoalBar::Glow() {
    using Utilities::LeanAlpla;
    // Each phase puts its own tween into glowing, so this ends whichever of the three is running
    // and the glow starts over.
    glowing.Cancel();
    glow->Owner().SetActive(true);
    glowing = LeanAlpla(glow, 0, 1, 0.2f).OnDone([this] {
        glowing = LeanAlpla(glow, 1, 0.9f, 0.1f).PingPong(2).OnDone([this] {
            glowing = LeanAlpla(glow, 1, 0, 1).OnDone([this] { glow->Owner().SetActive(false); });
        });
    });
}

void GoalBar::ShowReached(bool on) {
    fill->sprite = on ? *spriteReached : *spriteOnTheWay;
    reached->SetActive(on);
}

void GoalBar::CelebrateGoal() {
    ShowReached(true);
    APIManager::PlaySound(TypeAudio::Sound_Congrat);
    // The last celebration faded the sweep to 0, so it has to be made visible again.
    Utilities::SetAlpha(Ref<Image>(sweep), 1);
    sweep->fill = 0;
    sweep->Owner().SetActive(true);
    Sparkle();
    FillTo(sweep, 1, 0.7).Ease(Ease::OutBack).OnDone([this] {
        Utilities::LeanAlpla(sweep, 1, 0, 0.7f).OnDone([this] { sweep->Owner().SetActive(false); });
    });
}

void GoalBar::Bump() {
    const Ref<SceneObject> picture = &icon->Owner();
    Tweens::Cancel(picture);
    // A bump that was cut short leaves the picture at some size in between, and the next would
    // swing from there.
    picture->SetScale(1);
    ScaleTo(picture, 1.5f, 0.3).PingPong(1);
    Sparkle();
}

void GoalBar::Sparkle() {
    for (SceneObject* each : {&light->Owner(), &sparks->Owner()}) {
        each->SetActive(false);  // so that it begins anew
        each->SetActive(true);
    }
}
