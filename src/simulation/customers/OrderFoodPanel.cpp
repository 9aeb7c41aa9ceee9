/*
 * Shows one customer's order in a bubble and keeps track of what is still missing. SetOrder fills
 * the slots, Open shows them and starts the patience, and each served dish passes through
 * SetCompleteItem until nothing is left. The list `wanted` runs parallel to the slots, and an
 * empty name in it means that the dish has been served. IndexOf or the lollipop must therefore
 * clear the entry before SetCompleteItem is called. An order ends by being completed or by running
 * out of patience, and both ways lead to Close.
 */
#include "simulation/customers/OrderFoodPanel.h"

#include <algorithm>

#include "engine/base/Random.h"
#include "framework/core/ExceptionMan.h"
#include "framework/time/CallInterval.h"
#include "framework/util/Effects.h"
#include "level_ui/hud/UIManager.h"
#include "level_ui/tutorial/TutorialManager.h"
#include "simulation/bridge/APIManager.h"
#include "simulation/customers/CachingFoodOrder.h"
#include "simulation/customers/CustomersManager.h"
#include "simulation/level/GameplayManager.h"
#include "simulation/restaurant/ConfigsManager.h"

ENGINE_COMPONENT(OrderFoodPanel);

static constexpr float popSeconds = 0.2f;

static const Configs& Config() { return Gameplay::ConfigsManager::Instance().Main; }

void OrderFoodPanel::OnCreate() {
    patience->RanOut.Add(this, &OrderFoodPanel::OnRanOut);
    Owner().SetActive(false);
}

// The bubble has to hang directly below its customer, whose name it answers with.
const std::string& OrderFoodPanel::Name() const { return Owner().Parent()->Name(); }

void OrderFoodPanel::SetOrder(const Order& order) {
    if (std::ssize(order) > slots.Count())
        throw GlobalKorvanes::ExceptionMan::GetException({"ooops out index: " + std::to_string(slots.Count())});
    Close();
    // Close may just have started the closing animation, whose end would hide the bubble later on.
    // It is stopped and the bubble hidden at once.
    Tweens::Cancel(&Owner());
    Owner().SetActive(false);

    hasOrder = true;
    wanted = order;
    for (int i = 0; i < slots.Count(); ++i) {
        const Ref<SceneObject> slot = slots[i];
        const bool isUsed = i < std::ssize(order);
        slot->SetActive(isUsed);
        // Child 0 of a slot is the check mark and child 1 the picture of the dish; CheckDone
        // counts on the same order.
        slot->Child(0)->SetActive(false);
        if (const auto picture = slot->Child(1)) picture->Destroy();
        if (isUsed) CachingFoodOrder::CreateFoodOrder(order[static_cast<std::size_t>(i)], slot);
    }
}

bool OrderFoodPanel::IsCompleted() const {
    // True also without an order, when the list is empty, so callers ask for IsActiveBubble as
    // well.
    return std::ranges::all_of(wanted, [](const std::string& dish) { return dish.empty(); });
}

void OrderFoodPanel::Open() {
    state = State::Opening;
    // Breathing may have been cancelled halfway, which leaves a slot at some other scale.
    for (const Ref<SceneObject> slot : slots) slot->SetScale(1);
    // It waits for the end of a pause, and with it the lesson that speaks of the order.
    Utilities::ActiveAnimation(
        &Owner(), true, [this] { OnOpened(); }, openScale, popSeconds)
        .Tag(TWEEN_TAG::GAMEPLAY);
    // Patience runs from the start of the opening, not from its end.
    patience->Begin();
}

/// Breathes a little.
static void PlayShowingEffect(const Ref<SceneObject>& slot) {
    // The random length keeps the dishes from breathing in step.
    ScaleTo(slot, 0.95f, Random::Range(0.8f, 1.0f)).Ease(Ease::InElastic).PingPong(Forever).Tag(TWEEN_TAG::GAMEPLAY);
}

void OrderFoodPanel::OnOpened() {
    state = State::Open;
    APIManager::PlaySound(TypeAudio::Bubble_Order);
    TutorialManager::OnShowedFoodBubble(&patience->Owner());
    // A boost that began earlier passed this bubble by, because inactive ones are skipped. It is
    // made up for here.
    if (GameplayManager::Instance()->IsUsingBoost_HappyHour()) ActiveBoost_HappyHour(true);
    for (const Ref<SceneObject> slot : slots)
        if (slot->IsActive()) PlayShowingEffect(slot);
}

void OrderFoodPanel::Close() {
    hasOrder = false;
    wanted.clear();
    patience->End();
    for (const Ref<SceneObject> slot : slots) Tweens::Cancel(slot);
    // Whatever belongs to the order is cleared even in a hidden bubble; just the animation is left
    // out.
    if (state == State::Hidden) return;
    state = State::Hidden;
    Tweens::Cancel(&Owner());
    Utilities::ActiveAnimation(
        &Owner(), false, [this] { Owner().SetActive(false); }, {}, popSeconds);
}

void OrderFoodPanel::OnRanOut() {
    const auto giveUp = [this] {
        // Checked again after the delay, because a dish served in the meantime may have completed
        // the order or refilled the patience.
        if (!IsActiveBubble() || IsCompleted() || !patience->HasRunOut()) return;
        Close();
        GameplayManager::Instance()->OnOrderTimeOver(Name());
    };
    CustomersManager::Instance()->After(Config().orderBubbleTimeOverDelay, Name(), giveUp).Tag(TWEEN_TAG::GAMEPLAY);
}

int OrderFoodPanel::IndexOf(const std::string& name) {
    const auto slot = IsActiveBubble() ? std::ranges::find(wanted, name) : wanted.end();
    if (slot == wanted.end()) return -1;
    // Clears the entry instead of erasing it, so that places still match the slots: "b" in {"a",
    // "b"} gives 1 and leaves {"a", ""}, and asking for "b" again gives -1.
    slot->clear();
    return static_cast<int>(slot - wanted.begin());
}

void OrderFoodPanel::SetCompleteItem(int index_s, const std::string& name, bool handleCombo) {
    GameplayManager& level = *GameplayManager::Instance();
    const Ref<SceneObject> slot = slots[index_s];
    // The mood is passed on with the last dish alone. Before that the level gets
    // CUSTOMER_STATE_COUNT, which says that others are missing.
    const CUSTOMER_STATE mood = IsCompleted() ? patience->Mood() : CUSTOMER_STATE::CUSTOMER_STATE_COUNT;
    level.OnCompletedServeItem(name, Name(), WorldPosition(), mood, handleCombo, slot->Position());
    if (IsCompleted()) {
        patience->End();
        // Patience ends at once, but the bubble stays for a moment so that the last check mark can
        // be seen.
        CustomersManager::Instance()->After(Config().BubbleEffect_TimeDelayBeforeClose, Name(), [this] { Close(); });
    } else if (level.IsMode_Coin_or_Like_or_ServedFood()) {
        patience->Refill();
    }
    CheckDone(slot);
}

void OrderFoodPanel::CheckDone(const Ref<SceneObject>& slot) {
    // The breathing repeats forever and would keep changing the scale that is set next.
    Tweens::Cancel(slot);
    slot->SetScale(1);
    if (const auto picture = slot->Child(1))  // it makes room for its check mark
        ScaleTo(picture, 0, 0.25).OnDone([picture] { picture->Destroy(); });
    Utilities::ActiveAnimation(slot->Child(0), true, {}, {1.3f, 1.3f}, 0.5f);
    UIManager::Instance()->ShowBubbleCheckEffect(slot->Position());
}

void OrderFoodPanel::ActiveBoost_HappyHour(bool active) {
    if (!IsActiveBubble() || IsCompleted()) return;
    const GameplayManager& level = *GameplayManager::Instance();
    if (active)
        patience->BeginHappyHour(level.IsMode_Coin_or_Like_or_ServedFood() || level.IsMode(MODE_GAMEPLAY::RUSH_HOUR));
    else
        patience->EndHappyHour();
}

bool OrderFoodPanel::ActiveBoost_Lollipop() {
    if (!IsActiveBubble() || IsCompleted()) return false;
    // Refilled before serving, because SetCompleteItem reads the mood when the last dish is done.
    if (GameplayManager::Instance()->IsMode(MODE_GAMEPLAY::LIKE)) patience->Refill();
    // Each entry is emptied before its dish is reported. With {"", "a", "b"} slot 1 is served as
    // part of an open order, and slot 2 then completes it.
    for (std::size_t i = 0; i < wanted.size(); ++i)
        if (!wanted[i].empty()) SetCompleteItem(static_cast<int>(i), std::exchange(wanted[i], {}), false);
    return true;
}
