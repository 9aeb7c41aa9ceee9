/*
 * Shrinks the restaurant cards in view to nothing and lets them grow back in turn.
 */
#include "map/navigation/NavigationEffector.h"

#include "engine/time/Tween.h"
#include "map/navigation/NaviItem.h"

void NavigationEffector::RunShowItemsEffect(const LoopList& cards) {
    double wait = 0.1;
    for (int index = 0; index < cards.Count(); ++index) {
        const Ref<SceneObject> card = cards.Row(index);
        // Padding rows add no wait, so the first card starts after 0.1 s, the second after 0.2 s.
        if (!card || !card->Get<NaviItem>()) continue;
        card->SetScale(0);
        ScaleTo(card, 1, 0.3).Ease(Ease::InOutQuad).Wait(wait).Real();
        wait += 0.1;
    }
}
