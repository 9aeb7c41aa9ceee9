#include "level_ui/popups/Hint.h"

#include "framework/ui/MsgIndicatorController.h"

ENGINE_COMPONENT(DescriptionIcon);

static Static<Ref<MsgIndicatorController>> bubble;

void Hint::Show(const Ref<SceneObject>& at, const std::string& term, const Parameters& parameters, double seconds) {
    if (*bubble) bubble.Get()->Dispose();
    bubble = MsgIndicatorController::CreateWithMulti(term, parameters, {}, {}, at);
    if (!*bubble) return;
    bubble.Get()->SetRectTransform({0, at->Size().y / 2});
    bubble.Get()->OnShow(seconds);
}

void Hint::Toggle(const Ref<SceneObject>& at, const std::string& term, const Parameters& parameters, double seconds) {
    const bool isShown = *bubble && bubble.Get()->Owner().Parent() == at && bubble.Get()->Owner().IsActive();
    isShown ? bubble.Get()->OnHide() : Show(at, term, parameters, seconds);
}
