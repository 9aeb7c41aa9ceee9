#pragma once

#include <string>

#include "framework/util/FPSCounter.h"

/// Shows the developer how fast the game runs and what memory it takes.
class StatsMan final : public Component {
public:
    Field<float> updateInterval{this, "updateInterval", 1.0f};  ///< seconds
    Field<bool> showStats{this, "showStats", true};
    /// What it shows.
    const std::string& Gui() const { return gui; }

    void OnEnable() override;
    void OnUpdate() override;
    void OnDisable() override;

private:
    void Draw();

    std::string gui;
    double lastInterval = 0;                // when it was last brought up to date
    int frames = 0;                         // since then
    double framesav = 0, framesavtick = 0;  // sum and number of all rates
};

namespace Korvane::Utilities {

inline void CreateStatsShower() { CreateShower<StatsMan>("Stats Shower"); }

}  // namespace Korvane::Utilities
