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

static bool IsShown(const Ref<SceneObject>& at) {
    return *bubble && bubble.Get()->Owner().Parent() == at && bubble.Get()->Owner().IsActive();
}

void Hint::Hide(const Ref<SceneObject>& at) {
    if (IsShown(at)) bubble.Get()->OnHide();
}

void Hint::Toggle(const Ref<SceneObject>& at, const std::string& term, const Parameters& parameters, double seconds) {
    IsShown(at) ? Hide(at) : Show(at, term, parameters, seconds);
}
