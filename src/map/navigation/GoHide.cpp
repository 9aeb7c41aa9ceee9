/*
 * Slides tagged objects of the map out of the way and back. Enabled components enter themselves in
 * a shared list that GoAll walks.
 */
#include "map/navigation/GoHide.h"

#include "engine/base/EnumNames.h"
#include "engine/base/Log.h"
#include "engine/base/Static.h"
#include "engine/scene/SceneObject.h"

namespace MapSupporter {

ENGINE_COMPONENT(GoHide);

static Static<std::vector<Ref<GoHide>>> list;  // those that are shown

void GoHide::OnEnable() { list->push_back(this); }
void GoHide::OnDisable() {
    std::erase_if(*list, [this](const Ref<GoHide>& one) { return one.Get() == this; });
}

void GoHide::GoAll(const std::string& tag, bool is_hide, double delay, const std::function<void()>& on_done) {
    const auto go = [tag, is_hide] {
        const auto all = *list;
        for (const Ref<GoHide>& one : all)
            if (one && one->theTags->find(tag) != std::string::npos) one->Go(is_hide);
    };
    // Hiding with a delay of 0.2 goes now and calls `on_done` 0.2 s later; showing with 0.2 goes
    // after 0.2 s. Without a delay `on_done` isn't called.
    if (is_hide || delay <= 0) go();
    if (delay > 0 && (!is_hide || on_done)) Delay(delay, is_hide ? on_done : go).Real();
}

void GoHide::Go(bool is_hide) {
    if (std::exchange(IsHiding, is_hide) == is_hide) return;
    const bool isAtHome = lean.IsDone();
    lean.Cancel();
    constexpr float unit = 108;
    // Indexed by the value of Navigation, so the order must match the enum. Left with a distance
    // of 2 gives {-216, 0}.
    constexpr Vec2 ways[] = {{0, 0}, {1, 0}, {-1, 0}, {0, 1}, {0, -1}};
    if (defaultNavigation == Navigation::None)
        return Log::Error("not implemented: " + std::string(NameOf(Navigation::None)));
    // The resting place is taken only when no slide is running; otherwise hiding again halfway
    // back would make a point in between the new home.
    if (is_hide && isAtHome) OriginalPos = Owner().AnchoredPosition();
    const Vec2 way = ways[static_cast<int>(*defaultNavigation)] * (hideDistance * unit);
    lean = MoveTo(&Owner(), is_hide ? OriginalPos + way : OriginalPos, hideTime).Ease(Ease::OutBack).Real();
}

}  // namespace MapSupporter
