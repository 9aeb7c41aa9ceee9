/*
 * Puts up one note at a time from a packaged template and takes it down after two seconds.
 */
#include "services/Toast.h"

#include "engine/assets/Resources.h"
#include "engine/scene/Template.h"
#include "engine/time/Tween.h"
#include "engine/ui/Text.h"
#include "services/StandInFiles.h"

namespace services {

namespace {

class LocalToast final : public Toast {
public:
    void Show(const std::string& text) override {
        // Comes before the layout is looked up, so the text is on record even when nothing can be
        // shown.
        StandInFiles::Log("Toast", {{"text", text}});
        if (note) note->Destroy();
        const auto layout = engine::Resources::Load<engine::Template>("Prefabs/UI/services/StandInToast");
        if (!layout) return;
        note = layout->Make();
        note->SetPersistent();
        note->GetBelow<engine::Text>()->SetText(text);
        // The timer keeps its own reference, because `note` may point to a newer toast by then.
        engine::Delay(note, 2, [shown = note] { shown->Destroy(); }).Real();
    }

private:
    engine::Ref<engine::SceneObject> note;
};

}  // namespace

std::unique_ptr<Toast> Toast::StandIn() { return std::make_unique<LocalToast>(); }

}  // namespace services
