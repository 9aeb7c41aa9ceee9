/*
 * Staggers the rows of a list by giving each a delay one step longer than the last, from the top
 * when showing and from the bottom when hiding.
 */
#include "framework/ui/DelayedRow.h"

#include "framework/core/MonoExtensions.h"

ENGINE_COMPONENT(DelayedRow);

void DelayedRow::ShowAll(const SceneObject& list, double apart) {
    double delay = 0;
    for (const auto& child : list.Children()) {
        const auto row = child->Get<DelayedRow>();
        if (!row) continue;
        // `exchange` hands out the old value and stores the next: 0, 0.025, 0.05. Children that
        // aren't rows use up no step.
        row->delay = std::exchange(delay, delay + apart);
        row->isKnown = true;
        row->Appear();
    }
}

void DelayedRow::HideAll(const SceneObject& list, double apart) {
    double delay = 0;
    const auto rows = list.Children();
    for (auto child = rows.rbegin(); child != rows.rend(); ++child) {
        const auto row = (*child)->Get<DelayedRow>();
        if (!row || !row->IsAwake()) continue;
        MonoExtensions::InvokeSafe(
            *row, [row] { row->anim->Play("hide"); }, std::exchange(delay, delay + apart));
    }
}

void DelayedRow::OnEnable() {
    // Until `ShowAll` has set a delay, enabling the row changes nothing.
    if (isKnown) Appear();
}

void DelayedRow::Appear() {
    if (!IsAwake()) return;
    StopRoutines();
    root->SetActive(false);
    MonoExtensions::InvokeSafe(
        *this, [this] { root->SetActive(true); }, delay);
}
