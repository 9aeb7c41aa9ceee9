/*
 * Plays one customer's visit: walking in, waiting in changing moods, joy over dishes and walking
 * out. CustomersManager calls Come, the bubble opens when the walk ends, and from then on its
 * patience reports new moods to OnReached while OnFixedUpdate keeps the animations going. Leave or
 * Vanish ends the visit and hides the object again. The object itself is kept and used for the
 * next visit, so Come has to set up afresh whatever belongs to a single one.
 */
#include "simulation/customers/Customer.h"

#include <algorithm>

#include "data/level/LevelState.h"
#include "engine/base/Random.h"
#include "engine/base/RowFor.h"
#include "engine/draw/Screen.h"
#include "framework/time/CallInterval.h"
#include "simulation/bridge/APIManager.h"
#include "simulation/level/GameplayHierachyManager.h"
#include "simulation/level/TutorialSwitches.h"
#include "simulation/restaurant/ConfigsManager.h"
#include "simulation/restaurant/GeneralResourcesManager.h"

ENGINE_COMPONENT(Customer);

using Gameplay::ConfigsManager;

/// How a customer waits in a mood, and what it does and says when that begins.
struct Waiting {
    CUSTOMER_STATE mood;
    CustomerSound voice;
    // A pointer to a member lets one table serve all customers: it picks the string out of the
    // animation names of whoever is asking.
    std::string CustomerAnimationState::*switching;
    std::string CustomerAnimationState::*loop;
};
// There are rows for IDLE, SAD and ANGRY alone, so WaitingIn is not to be asked for the other
// states.
static constexpr Waiting waitings[]{
    {CUSTOMER_STATE::IDLE, CustomerSound::greeting, &CustomerAnimationState::idleSwitching,
     &CustomerAnimationState::idle},
    {CUSTOMER_STATE::SAD, CustomerSound::anxious, &CustomerAnimationState::sadSwitching, &CustomerAnimationState::sad},
    {CUSTOMER_STATE::ANGRY, CustomerSound::angry, &CustomerAnimationState::angrySwitching,
     &CustomerAnimationState::angry},
};
static const Waiting& WaitingIn(CUSTOMER_STATE mood) { return RowFor(waitings, &Waiting::mood, mood); }

/// Behind that edge of the screen. On a wide one the restaurant is drawn smaller, so the edge lies further off.
static float Outside(float x) {
    constexpr float halfGuest = 160;
    // With a canvas 2400 wide and a scale of 0.8 the edge lies at 1200 / 0.8 = 1500 and the
    // customer goes to 1660. With 1920 and a scale of 1 it would be 1120, so HIDE_POSITION_X wins
    // with 1300.
    const float edge = Screen::CanvasSize().x / 2 / GameplayHierachyManager::Instance()->screenScaler->Scale().x;
    const float away = std::max(Customer::HIDE_POSITION_X, edge + halfGuest);
    return x > 0 ? away : -away;
}

Ref<Customer> Customer::Make(const Template& character, const std::string& name, const Ref<SceneObject>& parent) {
    const Ref<SceneObject> go = character.Make(parent);
    // The name is a key from here on: animations, bubble offsets, voices and CustomersManager::Get
    // all go by it.
    go->SetName(name);
    const Ref<Customer> made = go->Add<Customer>();
    made->animation = std::make_unique<Korvane::SpineController>(go->GetBelow<SkeletonView>(), SPINE_TAG::GAMEPLAY);
    made->bubble = GeneralResourcesManager::CloneOrderFoodPanel(go)->Get<OrderFoodPanel>();
    made->bubble->patience->Reached.Add(made.Get(), &Customer::OnReached);
    go->SetActive(false);
    return made;
}

const CustomerAnimationState& Customer::Animations() const {
    return ConfigsManager::Instance().GetCustomerAnimationState(Name());
}

void Customer::MoveInto(const Ref<SceneObject>& customers, const Korvane::RectTransformData& place) {
    const ConfigsManager& configs = ConfigsManager::Instance();
    Owner().SetParent(customers);
    place.ApplyToGo(&Owner());
    animation->Resume();

    // All bubbles are equally large and equally high, whatever their customers are.
    const Vec2 own = Owner().Scale(), size = GeneralResourcesManager::OrderFoodPanelOriginScale();
    // The bubble hangs below the customer and takes on its scale, so that is divided out: a size
    // of 1 on a customer of scale 0.8 needs 1.25.
    bubble->SetOpenScale({size.x / own.x, size.y / own.y});
    SceneObject& go = bubble->Owner();
    go.SetLocalPosition({configs.GetOrderFoodPanelOffset_X(Name()) - place.size.x, 0});
    const Vec2 height{0, configs.GetOrderFoodPanelWorldPositionY() * Screen::UnitsPerWorldUnit};
    // Keeps the x that was just set and replaces the height alone. That one is reckoned from the
    // parent of all customers, so the customer's own place and scale don't matter.
    go.SetPosition({go.Position().x, customers->ToWorld().Apply(height).y});
}

void Customer::Come(const Order& order, int toSeat, const Seat& at) {
    // SetOrder throws when there are more dishes than slots. Coming first, it does so before the
    // visit and the seat are changed.
    bubble->SetOrder(order);
    // Calls made through After hang on this object, so a new one separates this visit from the
    // last.
    visit = std::make_unique<Referable>();
    seatIndex = toSeat;
    seat = at;
    idleCount = 0;
    Owner().SetLocalPosition({Outside(seat.x), Owner().LocalPosition().y});
    Owner().SetActive(true);
    animation->ChangeSkin("skin" + std::to_string(Random::Range(1, 3)));
    Walk(Animations().walk, seat.x, tutorialSwitches->FastCustomersGoTime ? 0 : seat.seconds, [this] {
        bubble->Open();
        APIManager::PlaySound(TypeAudio::NewCusOrder);
    });
}

// It walks out on the side where it stands now. Closing the bubble first gives up the seat, so
// somebody else may already come in during this walk.
void Customer::Leave(bool happy, std::function<void()> gone) {
    bubble->Close();
    APIManager::PlaySound(happy ? TypeAudio::CompletedWholeOrder : TypeAudio::CusLoosingPatience);
    Walk(happy ? Animations().walk : Animations().walkAngry, Outside(Owner().LocalPosition().x), seat.seconds,
         [this, gone = std::move(gone)] {
             // Hidden before `gone` is called, because CustomersManager then counts who is still
             // here to see whether the level is over.
             Owner().SetActive(false);
             gone();
         });
}

/// Those who walk pass behind those who sit.
void Customer::Walk(const std::string& name, float toX, double seconds, std::function<void()> done) {
    Owner().ToBack();
    animation->PlayLoop(name);
    MoveLocalTo(&Owner(), {toX, Owner().LocalPosition().y}, seconds).Tag(TWEEN_TAG::GAMEPLAY).OnDone(std::move(done));
}

void Customer::Vanish() {
    // Without the visit the calls made through After have nothing left to hang on, and cancelling
    // the walk keeps it from going on while hidden.
    visit.reset();
    Tweens::Cancel(&Owner());
    bubble->Close();
    Owner().SetActive(false);
}

void Customer::OnReached(CUSTOMER_STATE mood) {
    const Waiting& waiting = WaitingIn(mood);
    const CustomerAnimationState& names = Animations();
    APIManager::PlaySoundcus(Name(), waiting.voice);
    // Joy over a dish isn't cut short by a new mood. OnFixedUpdate takes up the loop of that mood
    // once the joy has ended.
    if (animation->Current() == names.happy) return;
    const std::string& switching = names.*waiting.switching;
    animation->Play(switching.empty() ? names.*waiting.loop : switching);
}

void Customer::OnFixedUpdate() {
    const LevelState& level = *levelState;
    const bool runs = level.LevelStarted && level.IsPausedOrStoppedAllMotions == BOOL_EXTRA::FALSE;
    if (!runs || !bubble->IsWaiting() || !animation->IsComplete()) return;
    const CUSTOMER_STATE mood = bubble->patience->Mood();
    // The count goes up once for each finished animation in a content mood, and not at all in the
    // others, so the 3rd, 6th and 9th time show joy instead of the idle loop.
    const bool isGlad = mood == CUSTOMER_STATE::IDLE && ++idleCount % 3 == 0;
    const CustomerAnimationState& names = Animations();
    animation->Play(isGlad ? names.happy : names.*WaitingIn(mood).loop, true);
}

void Customer::OnCompletedServeItem() {
    APIManager::PlaySoundcus(Name(), CustomerSound::happy);
    animation->Play(Animations().happy, true);
}

void Customer::OnOrderCompleted(std::function<void()> ready) {
    APIManager::PlaySoundcus(Name(), CustomerSound::happy);
    const std::string& happy = Animations().happy;
    const auto onDone = [ready = std::move(ready)](const auto&) { ready(); };
    // Joy that is still playing for the last dish isn't begun again; `ready` just waits for its
    // end. Otherwise it is played now and `ready` follows it.
    if (animation->Current() == happy && !animation->IsComplete())
        animation->AddCompleteActionCurrentTrack(onDone);
    else
        animation->PlayWithCompleteAction(happy, onDone, true);
}
