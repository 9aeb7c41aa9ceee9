#pragma once

#include <memory>
#include <string>

#include "engine/scene/Binding.h"

namespace Korvane {
class SpineController;
}

/// Shows an object of a restaurant's bundle below "Canvas" and plays two of its animations: Space the first one, Escape
/// the second one.
class TestSpine final : public Component {
public:
    ~TestSpine() override;

    void OnStart() override;
    void OnUpdate() override;

private:
    Field<int> restaurant{this, "restaurant", 11};
    Field<std::string> bundle{this, "bundle", "atlas11"}, object{this, "object", "SideFood"};
    Field<std::string> animation{this, "animation", "jamun1"}, animation2{this, "animation2", "jamun1-custard1"};
    std::unique_ptr<Korvane::SpineController> spine;
};
