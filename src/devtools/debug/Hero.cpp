/*
 * Turns key presses into actions on the running level, and answers through static getters what the
 * instance in the scene overrides. OnCreate removes the object on devices that aren't developers',
 * so every getter asks IsInstanced first and gives an empty answer when there is no instance.
 */
#include "devtools/debug/Hero.h"

#include <algorithm>

#include "engine/assets/Resources.h"
#include "engine/input/Input.h"
#include "engine/scene/Template.h"
#include "engine/time/Clock.h"
#include "engine/ui/Taps.h"
#include "engine/ui/Touchable.h"
#include "framework/util/ThisDevice.h"
#include "simulation/customers/CustomersManager.h"
#include "simulation/level/GameplayManager.h"

ENGINE_COMPONENT(Hero);

struct Shortcut {
    char key;
    void (*act)();
};

static constexpr Shortcut shortcuts[]{
    {'w', [] { GameplayManager::Instance()->OnBreak(true, true); }},
    {'l', [] { GameplayManager::Instance()->OnBreak(true, false); }},
    {'o', [] { CustomersManager::Instance()->ActiveBoost_Lollipop(false); }},
    {'p', [] { CustomersManager::Instance()->ActiveBoost_Lollipop(true); }},
};

void Hero::OnCreate() {
    SingletonPersistent::OnCreate();
    if (!Korvane::Utilities::IsDebugDevice()) Owner().Destroy();
}

void Hero::OnUpdate() {
    if (Input::KeyPressed(Key::Space)) Log::Info("spaced");
    if (!levelState->LevelStarted || Taps::Focused()) return;  // what is typed into a field is no shortcut
    // Only the first match acts: when W and L go down in the same frame, W counts, as it stands
    // earlier in the table.
    const auto pressed = std::ranges::find_if(
        shortcuts, [](char key) { return Input::KeyPressed(Key(key)); }, &Shortcut::key);
    if (pressed != std::end(shortcuts)) pressed->act();
    // Zero passes the check too and gives a scale of 0; 7 gives 7, and with Control 0.7.
    if (const int digit = Input::Digit(); digit >= 0)
        Clock::SetScale(Input::KeyHeld(Key::Control) ? static_cast<float>(digit) / 10 : static_cast<float>(digit));
}

std::optional<bool> Hero::IsFinishedTutorial() {
    // The field is worded the other way round than the answer: FALSE in "not finished" returns
    // true, and USELESS returns no value.
    if (!IsInstanced() || Instance()->notFinishedTutorial == BOOL_EXTRA::USELESS) return {};
    return Instance()->notFinishedTutorial == BOOL_EXTRA::FALSE;
}

std::string Hero::OverrideOrder() { return IsInstanced() ? *Instance()->overrideOrder : std::string(); }

// A name left in its field has no effect while the switch beside it is off.
static std::shared_ptr<const Template> LayoutIf(bool isUsed, const std::string& name) {
    return isUsed ? Resources::Load<Template>("Prefabs/UI/" + name) : nullptr;
}

std::shared_ptr<const Template> Hero::BubblePrefab() {
    return IsInstanced() ? LayoutIf(Instance()->useBubblePrefab, Instance()->bubblePrefab) : nullptr;
}

std::shared_ptr<const Template> Hero::UIPrefab() {
    return IsInstanced() ? LayoutIf(Instance()->useUIPrefab, Instance()->uiPrefab) : nullptr;
}
