/*
 * Makes cards from a template and moves the mark to the chosen one. A tap asks `mayChoose` before
 * it reaches `Choose`; a direct call to `Choose` doesn't ask.
 */
#include "framework/ui/ChoiceCards.h"

#include <algorithm>

ENGINE_COMPONENT(ChoiceCard);
ENGINE_COMPONENT(ChoiceCards);

void ChoiceCards::Clear() {
    for (const auto& each : std::exchange(all, {})) each->Owner().Destroy();
    chosen = {};
}

Ref<ChoiceCard> ChoiceCards::Add(int id) {
    const Ref<ChoiceCard> made = card->Make(&Owner())->Get<ChoiceCard>();
    made->id = id;
    made->imgMark->SetActive(false);
    made->btnChoose->Clicked.Add(this, [this, id] {
        if (!mayChoose || mayChoose()) Choose(id);
    });
    all.push_back(made);
    return made;
}

bool ChoiceCards::Choose(int id) {
    const auto found = std::ranges::find(all, id, [](const Ref<ChoiceCard>& each) { return each->id; });
    if (found == all.end()) return false;
    chosen = *found;
    for (const auto& each : all) each->imgMark->SetActive(each == chosen);
    // Raised as well when the card was the chosen one already.
    Changed.Raise();
    return true;
}
