/*
 * Fills a list with cards for levels or stages, and scales and bends them around the middle. List
 * indices start at 0 and count the empty cards, whereas entries start at 1: with two empty cards
 * in front, entry 1 has index 2. OnStart sets up the list and lets OnChangeRestaurant set its
 * length and first position. OnLateUpdate then places the cards from their distance to the centre.
 */
#include "map/carousel/LevelCarousel.h"

#include <algorithm>
#include <cmath>

#include "data/level/LevelState.h"
#include "data/stores/DataManager.h"
#include "data/tables/APIItemMapSupport.h"
#include "map/carousel/ItemLevel.h"
#include "simulation/progress/APILevelSupport.h"

ENGINE_COMPONENT(LevelCarousel);

constexpr float ArcTop = -150;
constexpr int EmptyCards = 2;  // at each end, so that the first and the last card come to the middle as well

int LevelCarousel::Count() const {
    const int restaurant = levelState->CurrentRestaurant;
    return entries == Entries::Levels ? APIItemMapSupport::GetMaxLevelRestaurant(restaurant)
                                      : APIItemMapSupport::GetMaxStageRestaurant(restaurant);
}

void LevelCarousel::OnStart() {
    // Starts with no cards; the line after sets the real count.
    mLoopListView->Init(0, [this](LoopList& cards, int index) { return OnGetItemByIndex(cards, index); });
    OnChangeRestaurant();
}

void LevelCarousel::OnChangeRestaurant() {
    // 10 entries make 14 cards, with the entries at indices 2 to 11.
    mLoopListView->SetCount(Count() + 2 * EmptyCards, true);
    const int restaurant = levelState->CurrentRestaurant;
    if (opening == Opening::First) return ScrollToIndex(1);
    ScrollToIndex(opening == Opening::Reached ? DataManager::Instance()->GetRestaurantLevels(restaurant)
                                              : APILevelSupport::GetLevelRecoment(restaurant));
}

Ref<SceneObject> LevelCarousel::OnGetItemByIndex(LoopList& cards, int index) const {
    const Ref<SceneObject> row = cards.NewRow("ItemLevel");
    const auto card = row->Get<ItemLevel>();
    const int entry = index - EmptyCards + 1, restaurant = levelState->CurrentRestaurant;
    // Indices 0 and 1 give entries -1 and 0, which are empty cards, as are the two after the last
    // entry.
    if (entry < 1 || entry > Count())
        card->InitEmpty();
    else if (entries == Entries::Levels)
        card->InitData(restaurant, entry);
    else
        card->InitDataReplay(restaurant, levelState->CurrentLevel, entry);
    return row;
}

void LevelCarousel::ScrollToIndex(int entry) {
    // Where no level is done yet, entry 0 becomes 1, and so index 2.
    mLoopListView->SnapTo(std::max(entry, 1) + EmptyCards - 1);
    mLoopListView->FinishSnap();
}

void LevelCarousel::Turn(int cards) {
    const int to = mLoopListView->NearestToCentre() + cards;
    // With 14 cards, only 2 to 11 are allowed, so the arrows stop at the first and last real card.
    if (to >= EmptyCards && to < mLoopListView->Count() - EmptyCards) mLoopListView->SnapTo(to);
}

void LevelCarousel::OnLateUpdate() {
    for (int index = 0; index < mLoopListView->Count(); ++index) {
        const Ref<SceneObject> row = mLoopListView->Row(index);
        // An index may have no row at the moment.
        if (!row) continue;
        const float away = mLoopListView->FromCentre(index), radius = arcRadius;
        // The height on the circle: with radius 500, a card 300 away gets 500 * 0.8 - 500 - 150 =
        // -250, and the middle one -150. The clamp keeps asin within its range for cards farther
        // away than the radius.
        const float y =
            radius > 0 ? radius * std::cos(std::asin(std::clamp(away / radius, -1.0f, 1.0f))) - radius + ArcTop : 0;
        // A card 60 away has scale 0.8; at 150 it would be 0.5, which the default smallestScale
        // raises to 0.6.
        row->Get<ItemLevel>()->Arrange(std::clamp(1 - std::abs(away) / 300, *smallestScale, 1.0f), y);
    }
}
