/*
 * Runs a customer's waiting time down in fixed steps and turns what is left into a bar, a colour
 * and a mood. OnSetupLevel works out one span for the level. Begin copies it and starts the
 * countdown, whose steps go through OnStep, which moves the bar and raises Reached when the mood
 * gets worse. The bar's fill is also what Mood reads, so whatever moves the bar moves the mood.
 * The happy hour pauses the countdown and lends the bar another look.
 */
#include "simulation/customers/Patience.h"

#include "devtools/cheats/CheatManager.h"
#include "engine/base/Random.h"
#include "engine/base/Round.h"
#include "engine/base/RowFor.h"
#include "framework/time/CallInterval.h"
#include "framework/util/Effects.h"
#include "simulation/level/GameplayDataManager.h"
#include "simulation/level/GameplayManager.h"
#include "simulation/level/TutorialSwitches.h"
#include "simulation/restaurant/ConfigsManager.h"

ENGINE_COMPONENT(Patience);

using Gameplay::ConfigsManager;

static constexpr int stepsPerSecond = 5;
// Shared by all customers and written by OnSetupLevel, which has to run before the first Begin:
// until then the span has no steps.
static Static<PatienceSpan> level;

/// What the bar looks like in a mood; `CUSTOMER_STATE_COUNT` stands for the happy hour.
struct Look {
    CUSTOMER_STATE mood;
    // Read from the configs each time a look is set, so the table itself holds no colours.
    Color (*color)(const Configs& configs);
    int twinkles;
    float interval;
};
static constexpr Look looks[]{
    {CUSTOMER_STATE::IDLE, [](const Configs& c) { return c.OrderPanelTimeBar_IdleColor.Value(); }, 0, 0},
    {CUSTOMER_STATE::SAD, [](const Configs& c) { return c.OrderPanelTimeBar_Sad.value_2.Value(); }, 3, 0.2f},
    {CUSTOMER_STATE::ANGRY, [](const Configs& c) { return c.OrderPanelTimeBar_Angry.value_2.Value(); }, 5, 0.15f},
    {CUSTOMER_STATE::CUSTOMER_STATE_COUNT,
     [](const Configs& c) { return c.OrderPanelTimeBar_RushHourBoostColor.Value(); }, 0, 0},
};

void Patience::OnSetupLevel() {
    const auto& levels = Gameplay::GameplayDataManager::Instance();
    const auto& endless = levels.CurrentGameplayDataRowEndless;
    const auto& row = levels.CurrentGameplayDataRow;
    const bool isEndless = levelState->IsEndless;

    const float seconds = CheatManager::GetValue(CHEAT_TAG::BUBBLE_WAIT_TIME,
                                                 static_cast<float>(isEndless ? endless->TimeBar : row->timeCusWait));
    float start = isEndless ? 1 : static_cast<float>(row->timeBar) / 100;
    if (tutorialSwitches->AngryFoodBar) start = ConfigsManager::Instance().OrderPanelTimeBar(false).value_1 - 0.01f;
    // The start is rounded to whole seconds before it becomes steps, while the fill per step comes
    // from the unrounded time. With 20 seconds and a timeBar of 80, 16 seconds give 80 steps of
    // 0.01, and the bar begins at 0.8.
    level = PatienceSpan{stepsPerSecond * static_cast<int>(Round(start * seconds)), 1 / (stepsPerSecond * seconds)};
}

// The flash comes from below and leaves above.
void Patience::OnCreate() { barImage->Owner().SetClips(true); }

// End comes first, so that no countdown or tween of an earlier order goes on beside the new one.
// Reached is raised from ShowFull, before the countdown starts.
void Patience::Begin() {
    End();
    span = level;
    ShowFull();
    countdown.Start(
        COUNTDOWN_TAG::GAMEPLAY, span.steps, 0, -1, 1.0f / stepsPerSecond, [this](int steps) { OnStep(steps); },
        [this] { RanOut.Raise(); });
    if (tutorialSwitches->PauseFoodBubbleAfterActive) countdown.SetTag(COUNTDOWN_TAG::FOOD_BUBBLE_TUTORIAL_PAUSE);
    if (!flashing.IsRunning()) Flash();
}

void Patience::End() {
    countdown.Stop();
    filling.Cancel();
    flashing.Cancel();
    flash->SetActive(false);
}

// A countdown that still runs is rewound and keeps its own span; otherwise Begin takes the span of
// the level.
void Patience::Refill() {
    if (!countdown.IsCountdowning()) return Begin();
    countdown.ResetCurrent();
    ShowFull();
}

void Patience::ShowFull() {
    reached = CUSTOMER_STATE::IDLE;
    SetLook(GameplayManager::Instance()->IsUsingBoost_HappyHour() ? CUSTOMER_STATE::CUSTOMER_STATE_COUNT : reached);
    likeIcon->SetActive(GameplayManager::Instance()->IsMode(MODE_GAMEPLAY::LIKE));
    barImage->fill = span.Full();
    Reached.Raise(reached);
}

// A mood is raised once until the bar is full again, since `reached` moves only towards the worse.
// With 0.01 a step, 40 steps left make a fill of 0.4.
void Patience::OnStep(int steps) {
    barImage->fill = static_cast<float>(steps) * span.fillPerStep;
    const CUSTOMER_STATE mood = Mood();
    if (mood >= reached) return;  // the worse, the smaller
    reached = mood;
    likeIcon->SetActive(false);
    SetLook(mood);
    Reached.Raise(mood);
}

// Angry is asked first, as a fill that low would pass the test for sad too. With bounds of 0.3 and
// 0.6, 0.3 is angry, 0.5 sad and 0.7 idle.
CUSTOMER_STATE Patience::Mood() const {
    const auto& configs = ConfigsManager::Instance();
    if (Fill() <= configs.OrderPanelTimeBar(false).value_1) return CUSTOMER_STATE::ANGRY;
    return Fill() <= configs.OrderPanelTimeBar(true).value_1 ? CUSTOMER_STATE::SAD : CUSTOMER_STATE::IDLE;
}

void Patience::BeginHappyHour(bool fills) {
    // Read before Refill, which sets the bar to full at once; the tween below then starts from the
    // old fill.
    const float before = Fill();
    if (fills) Refill();
    countdown.SetTag(COUNTDOWN_TAG::RUSH_HOUR_BOOST);
    countdown.Pause();
    SetLook(CUSTOMER_STATE::CUSTOMER_STATE_COUNT);
    if (fills)
        filling = Value(this, before, span.Full(), ConfigsManager::Instance().Main.BoostRushHourFillFullBarTime,
                        [this](float fill) { barImage->fill = fill; });
}

void Patience::EndHappyHour() {
    countdown.SetTag(COUNTDOWN_TAG::GAMEPLAY);
    SetLook(Mood());
}

void Patience::SetLook(CUSTOMER_STATE mood) {
    const Look& look = RowFor(looks, &Look::mood, mood);
    barImage->color = look.color(ConfigsManager::Instance().Main);
    Stop(twinkling);
    // A twinkle that is stopped halfway may have left the bar hidden.
    barImage->Owner().SetActive(true);
    if (look.twinkles > 0) Run(twinkling, Utilities::Twinkle_CRT(&barImage->Owner(), look.interval, look.twinkles));
}

// Starts itself again when a flight is done, until End cancels it. For a bar 40 high the flash
// goes from -70 to 20.
void Patience::Flash() {
    const float reach = barImage->Owner().Size().y / 2;
    flash->SetActive(true);
    flash->SetLocalPosition({0, -50 - reach});
    flashing = MoveLocalTo(flash, {0, reach}, 0.6).Wait(Random::Range(2, 3)).Tag(TWEEN_TAG::GAMEPLAY).OnDone([this] {
        Flash();
    });
}
