/*
 * Keeps the templates that outlive a restaurant next to the clocks that belong to the one being
 * shown. `Load` has to come first, since the functions that make objects use its templates
 * unchecked. `BuildTimers` then makes the clocks and files them by item and position, and the
 * show, hide and convert calls find them there again. `Reset` drops the clocks and the menu atlas
 * but keeps the templates.
 */
#include "simulation/restaurant/GeneralResourcesManager.h"

#include <map>
#include <vector>

#include "data/level/LevelState.h"
#include "devtools/debug/Hero.h"
#include "engine/assets/Resources.h"
#include "engine/base/Static.h"
#include "framework/core/ExceptionMan.h"
#include "level_ui/hud/UIManager.h"
#include "simulation/kitchen/FoodTimer.h"
#include "simulation/kitchen/ItemsError.h"
#include "simulation/kitchen/RestaurantController.h"
#include "simulation/level/GameplayHierachyManager.h"
#include "simulation/restaurant/ConfigsManager.h"
#include "simulation/restaurant/GameplayBundle.h"
#include "simulation/restaurant/MorvikUtilities.h"
#include "simulation/restaurant/TimerPackData.h"

using namespace GlobalKorvanes;
using namespace MorvikUtilities;

namespace GeneralResourcesManager {

// The first four members are filled by `Load` and stay. `timerPlaces` and `foodTimers_s` describe
// the same clocks and must change together: `UpdateTimersPosition` walks the first and looks up
// each clock in the second.
struct Shared {
    std::shared_ptr<const Template> touchArea, timer, orderFoodPanel;
    Vec2 orderFoodPanelScale{1, 1};
    std::shared_ptr<const SpriteAtlas> menu;

    // Of the restaurant that is built
    std::vector<TimerPackData> timerPlaces;
    std::map<std::string, std::vector<std::shared_ptr<FoodTimer>>> foodTimers_s;  // by item, then by position
};
static Static<Shared> shared;

void Load() {
    // The clock's template doubles as the mark that loading is complete. It is held in a local
    // until the end, so when a step throws, the next call starts over instead of working with half
    // of the templates.
    if (shared->timer) return;
    const auto load = [bundle = GameplayBundle::PathOfGeneral(GENERAL_BUNLE_FILENAME)](const char* name,
                                                                                       const char* why) {
        return GameplayBundle::Load<Template>(bundle, name, why);
    };
    shared->touchArea = Resources::Load<Template>(std::string("Gameplay/") + TOUCH_GO_FILENAME);
    if (!shared->touchArea) throw ExceptionMan::GetException({"There is no touch area", TOUCH_GO_FILENAME});
    // A prefab from `Hero` takes precedence; the bundle is asked only when there is none. The same
    // goes for the screen layer below.
    shared->orderFoodPanel = Hero::BubblePrefab();
    if (!shared->orderFoodPanel) shared->orderFoodPanel = load("OrderFoodPanel", "Load bundle order food panel failed");
    // The scale is read from the first object that the template builds, so it is known before a
    // customer has a bubble.
    shared->orderFoodPanelScale = shared->orderFoodPanel->Build().front()->Scale();
    auto timer = load(GO_NAME_TIMER, "Load bundle Timer failed");
    const auto ownCanvas = Hero::UIPrefab();
    UIManager::Instance()->Init(ownCanvas ? *ownCanvas : *load("UI Canvas", "Load bundle UI failed"));
    shared->timer = std::move(timer);  // now all is there
}

bool CanLoad() {
    // Both results are dropped; what counts is whether getting them throws.
    return Fenced([] {
        Gameplay::ConfigsManager::Instance();
        GameplayBundle::Load<Template>(GameplayBundle::PathOfGeneral(GENERAL_BUNLE_FILENAME), GO_NAME_TIMER,
                                       "Load bundle Timer failed");
    });
}

void Reset() {
    shared->timerPlaces.clear();
    shared->foodTimers_s.clear();
    LoadMenuAtlas(false);
}

Ref<SceneObject> MakeTouchArea(const Ref<SceneObject>& parent) { return shared->touchArea->Make(parent); }
Ref<SceneObject> CloneOrderFoodPanel(const Ref<SceneObject>& parent) { return shared->orderFoodPanel->Make(parent); }
Vec2 OrderFoodPanelOriginScale() { return shared->orderFoodPanelScale; }

// The kitchen must stand already, because the last step looks up each item in
// `RestaurantController`. Clocks are appended to those on file, so `Reset` has to run between two
// restaurants; otherwise the old clocks would keep the low positions.
void BuildTimers(const Ref<SceneObject>& restaurant) {
    const GameplayFile file =
        GameplayFile::OfRestaurant(levelState->CurrentRestaurant, TIMER_FILENAME,
                                   {"BuildTimers - File not found (r): ", "BuildTimers - File not found (res): "});
    shared->timerPlaces = file.Read<TimerPackDataList>().list;
    // An empty list is refused here, where the file can still be named; `UpdateTimersPosition`
    // would throw without saying which file it was.
    if (shared->timerPlaces.empty()) file.Refuse(file.Text(), "there are no clocks");

    const Ref<SceneObject> all = SceneObject::Make(GO_NAME_TIMERS_FATHER, restaurant);
    for (const TimerPackData& item : shared->timerPlaces) {
        const Ref<SceneObject> clocks = SceneObject::Make(item.name, all);
        for (const Korvane::RectTransformData& place : item.rects) {
            const Ref<SceneObject> clock = shared->timer->Make(clocks);
            place.ApplyToGo(clock);
            // The position in this list is the index by which the clock is found later. If an item
            // has two entries with two places and one place, its clocks get 0 and 1 from the first
            // and 2 from the second.
            shared->foodTimers_s[item.name].push_back(std::make_shared<FoodTimer>(clock));
        }
    }
    UpdateTimersPosition();
}

/// None when the item has no clock at that position.
static FoodTimer* Find(const std::string& name, int index) {
    const auto timers = shared->foodTimers_s.find(name);
    // The signed size keeps the comparison with `index` signed. A negative index or one past the
    // end gives null, just as an unknown item does.
    const bool has = timers != shared->foodTimers_s.end() && index >= 0 && index < std::ssize(timers->second);
    return has ? timers->second[static_cast<std::size_t>(index)].get() : nullptr;
}

void UpdateTimersPosition() {
    if (shared->timerPlaces.empty()) throw ExceptionMan::GetException({"Cant get timer data!"});
    const Vec2 scale = GameplayHierachyManager::Instance()->screenScaler->Scale();
    std::map<std::string, int> placed;  // an item may have several entries
    for (const TimerPackData& each : shared->timerPlaces) {
        const HierachyItem* item = RestaurantController::Instance()->TryGetHierachyItem(each.name);
        if (!item) throw ExceptionMan::GetException({"UpdateTimersPosition, Cant get hierachy item: " + each.name});
        for (const Korvane::RectTransformData& place : each.rects) {
            // Counts on across entries of the same name, in the order in which `BuildTimers` filed
            // the clocks. That is why `Find` cannot come back empty below.
            const int index = placed[each.name]++;
            // The stored place is the offset from the clock to the kitchen part, in unscaled
            // units. With a place of (10, -20) and a scale of 2 on both axes the offset is (20,
            // -40), so a part at (100, 100) gets its clock at (80, 140).
            const Vec2 away = Vec2(place.localPosition) * scale;
            Find(each.name, index)->SetWorldPosition(item->GetPart(index).go_s->Position() - away);
        }
    }
}

void ShowFoodTimer(const std::string& name_s, int index_s, FOOD_TIMER_TYPE type_s, float time_s,
                   bool offWhenCompleted) {
    // This comes before the lookup, so an unknown item raises no error until the level runs.
    if (!levelState->LevelStarted) return;
    FoodTimer* timer = Find(name_s, index_s);
    if (!timer) throw ItemsError({"Not found timer of item", name_s, index_s, static_cast<int>(type_s)});
    timer->Run(type_s, time_s, offWhenCompleted);
}

void HideFoodTimer(const std::string& name_s, int index_s) {
    FoodTimer* timer = Find(name_s, index_s);
    if (!timer) throw ItemsError({"Hide timer failure at item", name_s, "Index", index_s});
    timer->Hide();
}

void HideFoodTimerAll() {
    for (const auto& [name, timers] : shared->foodTimers_s)
        for (const auto& timer : timers) timer->Hide();
}

bool FoodTimerInState(const std::string& item, int siblingIndex, FOOD_TIMER_TYPE state) {
    // Answered before the lookup, so it holds even for an item that has no clock.
    if (state == FOOD_TIMER_TYPE::FOOD_TIMER_TYPE_COUNT) return true;
    const FoodTimer* timer = Find(item, siblingIndex);
    return timer && timer->Equals(state);
}

void ConvertFoodTimerToBoostTimeAndPause(const std::string& name_s, int index_s, float boostTime,
                                         bool offWhenCompleted) {
    // A missing clock is passed over here, while showing or hiding one throws.
    if (FoodTimer* timer = Find(name_s, index_s)) timer->ConvertToBoostTimeAndPause(boostTime, offWhenCompleted);
}

std::shared_ptr<const SpriteAtlas> LoadMenuAtlas(bool isload) {
    // Dropping the atlas gives up only the reference held here; a caller that still holds the
    // pointer keeps its pictures alive.
    if (!isload)
        shared->menu = nullptr;
    else if (!shared->menu)
        shared->menu = GameplayBundle::Load<SpriteAtlas>(GameplayBundle::PathOfGeneral(GENERAL_MENU_BUNLE_FILENAME),
                                                         GENERAL_MENU_BUNLE_FILENAME, "Load menu atlas failed");
    return shared->menu;
}

}  // namespace GeneralResourcesManager
