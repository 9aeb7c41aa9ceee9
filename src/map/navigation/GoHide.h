#pragma once

#include <functional>
#include <string>

#include "engine/scene/Binding.h"
#include "engine/time/Tween.h"

namespace MapSupporter {

/// Something on the map that makes room for others: all that carry a tag slide away together, and come back.
class GoHide final : public Component {
public:
    enum class Navigation { None, Right, Left, Up, Down };

    Field<std::string> theTags{this, "theTags"};
    Field<Navigation> defaultNavigation{this, "defaultNavigation", Navigation::None};
    Field<float> hideDistance{this, "hideDistance", 2.0f};  ///< in world units
    Field<float> hideTime{this, "hideTime", 0.2f};

    /// Hiding begins at once, and `on_done` comes after the delay; showing begins after the delay.
    static void GoAll(const std::string& tag, bool is_hide, double delay = 0,
                      const std::function<void()>& on_done = {});
    void Go(bool is_hide);

    void OnEnable() override;
    void OnDisable() override;

private:
    bool IsHiding = false;
    Vec2 OriginalPos;  // relative to its parent, which may move or take another shape meanwhile
    Tween lean;
};

}  // namespace MapSupporter
