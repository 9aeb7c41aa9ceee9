/*
 * Shows the recipes of a restaurant while a button is held. Pressing opens the menu and letting go
 * closes it, both through ChangeMenuState, which also tells the level driver. The menu is made at
 * the first opening and kept until Dispose; SetUp refreshes its cards for each level. A routine
 * runs beside the open menu and reports to the tutorial when nothing is held down.
 */
#include "level_ui/hud/RecipeMenu.h"

#include "engine/input/Input.h"
#include "engine/scene/Template.h"
#include "engine/time/Clock.h"
#include "engine/ui/Image.h"
#include "framework/ui/PointerHandlers.h"
#include "framework/util/Objects.h"
#include "level_ui/tutorial/TutorialManager.h"
#include "simulation/level/GameplayManager.h"
#include "simulation/restaurant/ConfigsManager.h"
#include "simulation/restaurant/GeneralResourcesManager.h"
#include "simulation/restaurant/LoadRestaurantManager.h"
#include "simulation/restaurant/MorvikUtilities.h"

ENGINE_COMPONENT(MenuItemUnlock);
ENGINE_COMPONENT(RecipeMenu);

bool MenuItemUnlock::IsUnlocked() const {
    return levelState->IsEndless || MorvikUtilities::IsLowerOrEqualsCurrentLevel(*level, *stage);
}

void RecipeMenu::OnCreate() {
    const auto button = GetOrCreateComponent<Korvane::PointerHoverHandler>(menuButton);
    button->DoOnPointerDown.Add(this, [this] {
        pressedAt = Clock::Real();
        holdHint->SetActive(false);
        ChangeMenuState(true);
    });
    button->DoOnPointerUp.Add(this, &RecipeMenu::OnLetGo);
}

void RecipeMenu::OnLetGo() {
    constexpr double shortestLook = 0.4;
    // Has to come before the menu closes, as IsOpen would be false afterwards. Letting go after
    // 0.2 seconds shows the hint, after 0.6 it does not; without a menu it stays hidden.
    holdHint->SetActive(IsOpen() && Clock::Real() - pressedAt < shortestLook);
    ChangeMenuState(false);
}

void RecipeMenu::SetUp() {
    UpdateMenu();
    menuButton->SetActive(Gameplay::ConfigsManager::Instance().GetRestConfig().hasMenu);
}

void RecipeMenu::ChangeMenuState(bool active) {
    if (active && !menu) Build();
    // Asking for the state it already has ends here, so the level driver hears of each change
    // once. If Build found no menu, the next opening tries again.
    if (!menu || menu->IsActive() == active) return;
    menu->SetActive(active);
    blankBlackBgImage->SetActive(active);
    GameplayManager::Instance()->OnShowMenu(active);
    if (active) Run(TellWhenClosed());
}

void RecipeMenu::Build() {
    const auto shared = GeneralResourcesManager::LoadMenuAtlas(true);
    const RestaurantContent& restaurant = LoadRestaurantManager::Content();
    const auto recipes = restaurant.GetMenuBundleGo();
    if (!shared || !recipes) return;
    menu = recipes->Make(blankBlackBgImage->Parent());
    // A new menu starts hidden; otherwise ChangeMenuState would take it for already open and skip
    // the background and the level driver.
    menu->SetActive(false);
    menu->SetName("MenuEmpty");
    // Right above the dark background in drawing order.
    menu->SetIndex(blankBlackBgImage->Index() + 1);

    // A picture is called like its object. Some are the same in all restaurants.
    for (const Ref<Image>& image : menu->AllBelow<Image>()) {
        const std::string& name = image->Owner().Name();
        if (name == "rect") continue;
        // The shared atlas goes first, and the restaurant's own is asked only for what is not in
        // it. The root got its name above because the background picture is chosen by it.
        const SpritePtr common = shared->Get(name == "MenuEmpty" ? "MenuBG" : name);
        image->sprite = common ? common : restaurant.GetAtlasSprite(name);
    }
    // SetUp may have run before there was a menu, so the cards are brought up to date here as
    // well.
    UpdateMenu();
}

void RecipeMenu::UpdateMenu() {
    if (!menu) return;
    for (const Ref<MenuItemUnlock>& item : menu->AllBelow<MenuItemUnlock>())
        item->Owner().SetActive(item->IsUnlocked());  // the card is as large as what it shows
}

/// A tutorial may have opened it, and waits until the player lets go.
Routine RecipeMenu::TellWhenClosed() {
    // Reports again in each frame without a touch, until the menu is closed.
    while (IsOpen()) {
        if (!Input::AnyHeld()) TutorialManager::OnCloseMenu();
        co_await NextFrame();
    }
}

void RecipeMenu::Dispose() {
    if (menu) menu->Destroy();
}
