/*
 * Runs the level board of the current restaurant and the buttons that lead to the next one.
 * ResetLevel works out how many levels show, and the loop list then asks OnGetItemLevelByIndex for
 * each row it builds. LastLvPlay marks a key that still has to fly: RunEffectAddKey makes it,
 * SendKey picks its target and OnKeyArrived refreshes the counts. While that mark is set, map
 * changes and resizes leave the scroll position alone. The mark is cleared on arrival, on a change
 * of restaurant and when the board is destroyed.
 */
#include "map/levels/UISelectLevel.h"

#include "content/bundles/AssetBundleSupport.h"
#include "content/packs/RestaurantUnlock.h"
#include "data/config/GameConfigManager.h"
#include "data/level/LevelState.h"
#include "data/stores/DataManager.h"
#include "data/tables/APIItemMapSupport.h"
#include "engine/draw/Screen.h"
#include "engine/input/Input.h"
#include "framework/ui/EffectUtils.h"
#include "framework/ui/PopupManager.h"
#include "framework/ui/UIConstants.h"
#include "map/keys/CollectKey.h"
#include "map/keys/KeyCount.h"
#include "map/navigation/OpenNavigation.h"
#include "map/navigation/RestaurantPicture.h"
#include "map/navigation/SupportListener.h"
#include "map/pager/WorldMapController.h"
#include "map/screen/WorldMapUIController.h"
#include "simulation/progress/APILevelSupport.h"
#include "simulation/progress/KeyGates.h"
#include "simulation/progress/LevelKeys.h"

ENGINE_COMPONENT(UISelectLevel);

using namespace APIItemMapSupport;

void UISelectLevel::OnCreate() {
    Singleton::OnCreate();
    WorldMapController::onMapChangeEvent->Add(this, [this](int) {
        // Under the finger lies another level now.
        if (scrollLevel->IsHeld()) Input::Feed({.kind = InputEvent::Kind::Cancel});
        OnMapChange();
    });
    Screen::Resized->Add(this, [this] {
        CheckScreenSize();
        if (!LastLvPlay()) ScrollToLevelRecoment();
    });
    CheckScreenSize();
    scrollLevel->Init(0, [this](LoopList& rows, int index) { return OnGetItemLevelByIndex(rows, index); });
}

void UISelectLevel::OnStart() {
    // This comes first because the flight needs the rows and numLevel. It may also drop the key
    // when another restaurant is on the screen, so LastLvPlay is asked only afterwards.
    OnMapChange();
    if (LastLvPlay()) RunEffectAddKey();
}

/// Who leaves while a key is in the air has it all the same, and sees no other one fly next time.
void UISelectLevel::OnDestroy() { ClearLastLevelPlay(); }

void UISelectLevel::CheckScreenSize() {
    const Vec2 screen = Screen::CanvasSize();
    // With the defaults, a canvas of 2000 by 1000 has a ratio of 2.0, above 1.9, so the scale is
    // 0.84. The height then grows by about 19 percent, as 1.19 times 0.84 is about 1.
    const float scale = screen.x / screen.y > ratioScreen ? *scaleSize : 1;
    root->SetScale(scale);
    root->SetSizeDelta({0, Owner().Size().y * (1 / scale - 1)});  // so that it is as high as ever
    ShowRows(scrollLevel->Count());
}

/// The board ends below the last one.
void UISelectLevel::ShowRows(int count) {
    // The shrinking of the last call is undone before the list is measured, or it would count
    // twice. Rows 600 long in a list 900 high then give -300; rows 1200 long give 0, as the panel
    // never grows.
    Panel->SetSizeDelta({});
    scrollLevel->SetCount(count);
    Panel->SetSizeDelta({0, std::min(scrollLevel->Length() - scrollLevel->Owner().Size().y, 0.0f)});
}

void UISelectLevel::CheckSyncData() {
    const auto listener = SupportListener::Instance();
    if (listener && listener->CheckHasCacheChooseData()) Navigation::FollowSave();
}

void UISelectLevel::OnMapChange() {
    // A key won in another restaurant has no target here, so it goes before the board is rebuilt.
    // ResetLevel must run before CheckShowBtnUnlock, which reads shown.upTo.
    if (LastLvPlay() && LastLvPlay()->RestID != levelState->CurrentRestaurant) DropKey();
    ResetLevel();
    CheckShowBtnUnlock();
    if (!LastLvPlay()) ScrollToLevelRecoment();
}

void UISelectLevel::ResetLevel() {
    const int restaurant = levelState->CurrentRestaurant;
    const bool canPlay = RestCanPlayNow(restaurant);
    Panel->SetActive(canPlay);
    if (!canPlay) return;
    shown = {.restaurant = restaurant, .upTo = GetLevelShowByKey(restaurant)};
    // The outer max keeps every level that the keys show, even if the table's maximum is lower.
    numLevel = std::max(std::min(shown.upTo + LevelAddAfter, GetMaxLevelRestaurant(restaurant)), shown.upTo);
    // With 11 levels shown and two teasers, 13 would start a fifth row alone, so it becomes 12. A
    // single teaser is kept even then, as the first test asks for more than one.
    if (numLevel > shown.upTo + 1 && numLevel % NumLevelPerRow == 1) --numLevel;  // no teaser has a row to itself
    ShowRows((numLevel + NumLevelPerRow - 1) / NumLevelPerRow);
}

Ref<SceneObject> UISelectLevel::OnGetItemLevelByIndex(LoopList& rows, int index) {
    const Ref<SceneObject> row = rows.NewRow("RowLevel");
    // Levels count from 1 and rows from 0: row 3 starts at 9, and the increment below makes its
    // items 10, 11 and 12. Places beyond numLevel are hidden and get no data.
    int level = index * NumLevelPerRow;
    for (const auto& item : row->Get<RowLevel>()->listLevel) {
        item->Owner().SetActive(++level <= numLevel);
        if (level <= numLevel) item->InitData(level, shown);
    }
    return row;
}

// Gives the row from 0, so levels 1 to 3 are in row 0 and level 4 is in row 1. A level below 1
// counts as the first.
static int RowOf(int level, int perRow) { return (std::max(level, 1) - 1) / perRow; }

void UISelectLevel::ScrollToLevel(int levelScroll) { scrollLevel->ScrollTo(RowOf(levelScroll, NumLevelPerRow)); }
void UISelectLevel::ScrollToLevelRecoment() { ScrollToLevel(APILevelSupport::GetLevelRecoment(shown.restaurant)); }

Ref<LevelItem> UISelectLevel::GetLevelItemByLevelIndex(int level) const {
    const Ref<SceneObject> row = scrollLevel->Row(RowOf(level, NumLevelPerRow));
    // Empty when the list has no such row at the moment, so callers have to check. The test for
    // levels below 1 is needed because RowOf maps them to row 0, where level 0 would give the
    // index -1.
    if (!row || level < 1 || level > numLevel) return {};
    return row->Get<RowLevel>()->listLevel[(level - 1) % NumLevelPerRow];
}

void UISelectLevel::ScrollToIndexAndOpenGoal(int levelScroll) {
    // Scrolling first brings the row into the list, so that the item can be found.
    ScrollToLevel(levelScroll);
    if (const auto item = GetLevelItemByLevelIndex(levelScroll)) item->OnClickButtonLevel();
}

void UISelectLevel::ChooseLevel(int level) {
    // The choice is set only while the list refreshes. Rows that are built later get 0 again and
    // fall back to the recommended level.
    shown.chosen = level;
    scrollLevel->Refresh();
    shown.chosen = 0;
}

void UISelectLevel::RunFxOpenLevel() {
    const int next = DataManager::Instance()->GetRestaurantLevels(shown.restaurant) + 1;
    // With 10 levels passed and 14 shown, level 11 is left out and 12, 13 and 14 pop up at places
    // 1, 2 and 3. A level without an item is skipped, but its place still counts.
    for (int place = 1; next + place <= shown.upTo; ++place)
        if (const auto item = GetLevelItemByLevelIndex(next + place)) item->RunAnimUnlockLevel(place);
}

// The next restaurant

void UISelectLevel::CheckShowBtnUnlock() {
    const int restaurant = levelState->CurrentRestaurant, next = GetRestUnlockByIdRest(restaurant);
    const int needed = GetKeyRequireToUnlockRest(restaurant);
    // The value -1 means that no restaurant follows. Since canGoOn decides between them, the next
    // and unlock buttons never show together. Without enough keys the unlock button shows wherever
    // canGoOn is false; with them it also needs Navigation::IsThere.
    const bool isLast = next == -1, canGoOn = RestCanPlayNow(next);
    const bool hasKeys = !isLast && KeyCount::Held(restaurant) >= needed;
    btnNextRest->Owner().SetActive(canGoOn && Navigation::IsThere());
    btnUnlock->Owner().SetActive(!canGoOn && (!hasKeys || Navigation::IsThere()));
    btnNavigation->Owner().SetActive(Navigation::IsUnlocked());
    RestaurantPicture::Show(iconRest, next);
    RestaurantPicture::Show(iconLocked, next);
    txtUnlock->SetTerm(isLast ? "Map/coming_soon" : "Map/next_restaurant");
    padlock->SetActive(!isLast && !hasKeys);
    // Until all levels show, keys are wanted for the gates among them.
    requireKey->SetActive(!isLast && shown.upTo >= GetMaxLevelRestaurant(restaurant));
    txtCurrentKey->SetText(KeyCount::Of(restaurant, needed));
    // Asked after the button was switched above, so the animator is told only when it can be seen.
    if (btnUnlock->Owner().IsShown()) animBoxUnlock->SetBool("jum", hasKeys);
    if (const auto map = WorldMapUIController::Instance()) map->RefreshButtons();
}

void UISelectLevel::OnClickBtnUnlock() {
    const int restaurant = levelState->CurrentRestaurant, next = GetRestUnlockByIdRest(restaurant);
    // The button also shows when there is no next restaurant or keys are lacking, so a tap has to
    // tell the three cases apart.
    if (next == -1)
        ShowMessage("comming_soon");
    else if (!CheckEnoughKeyToUnlockRest(restaurant))
        PopupManager::Instance()->OpenPopupWindows(UIConstants::UIRequireKeyRestaurant);
    else
        Navigation::Open({.restaurant = next, .unlocks = true});
}

void UISelectLevel::OnClickBtnNextRest() {
    Navigation::Open({.restaurant = GetRestUnlockByIdRest(levelState->CurrentRestaurant)});
}

void UISelectLevel::OnClickBtnNavigation() {
    Navigation::OpenWithMapAside({.restaurant = levelState->CurrentRestaurant});
}

// The key of the last level

void UISelectLevel::RunEffectAddKey() {
    // LastLvPlay must be set here, which OnStart checks. If the level has no item to start from,
    // the key counts at once without a flight.
    const int level = LastLvPlay()->NumLevel;
    ScrollToLevel(level);
    const auto from = GetLevelItemByLevelIndex(level);
    if (!from) return OnKeyArrived({});
    flyingKey = collectKey->Make(Panel);
    flyingKey->SetPosition(from->Owner().Position());
    Delay(flyingKey, 1.2, [this] { SendKey(); }).Real();
}

void UISelectLevel::SendKey() {
    Ref<SceneObject> icon = iconKey, counter = requireKey;
    // While levels are still behind a gate, the key flies to the last one shown: with 12 of 40
    // open, that is the item of level 12. Once all show, it goes to the counter for the next
    // restaurant, or to the locked picture if that counter is off.
    if (shown.upTo < GetMaxLevelRestaurant(shown.restaurant)) {
        ScrollToLevel(shown.upTo);
        const auto gate = GetLevelItemByLevelIndex(shown.upTo);
        icon = gate ? Ref<SceneObject>(gate->iconKey) : nullptr;
        counter = gate ? Ref<SceneObject>(gate->groupKeyRequire) : nullptr;
    } else if (!requireKey->IsActive()) {
        icon = counter = &iconLocked->Owner();  // of the restaurant that is being built
    }
    // A target that is missing or hidden ends the flight here, and the key is counted without it.
    if (icon && icon->IsShown())
        flyingKey->Get<CollectKey>()->StartEffect(icon, [=, this] { OnKeyArrived(counter); });
    else
        EndKeyFlight();
}

void UISelectLevel::DropKey() {
    ClearLastLevelPlay();
    if (flyingKey) flyingKey->Destroy();
}

bool UISelectLevel::EndKeyFlight() {
    // DropKey clears this mark, so a second call finds nothing to end and returns false.
    if (!LastLvPlay()) return false;
    DropKey();
    OnKeyArrived({});
    return true;
}

void UISelectLevel::OnKeyArrived(const Ref<SceneObject>& counter) {
    ClearLastLevelPlay();
    scrollLevel->Refresh();
    CheckShowBtnUnlock();
    if (!counter) return ScrollToLevelRecoment();
    // The board may be gone by the time the counter has finished its pulse, so the reference is
    // checked before scrolling.
    EffectUtils::ScaleSimple(counter, [panel = Ref(this)] {
        if (panel) panel->ScrollToLevelRecoment();
    });
}
