#include "map/lollipop/APILollipopSupport.h"

#include <optional>

#include "engine/base/Static.h"

namespace APILollipopSupport {

static Static<std::optional<std::vector<LollipopConfigure>>> rows;

void GetConfigureLollipop(std::vector<LollipopConfigure> data) { rows = std::move(data); }

const std::vector<LollipopConfigure>& ArrayLollipop() {
    static const std::vector<LollipopConfigure> none;
    return *rows ? **rows : none;
}

int MaxLevelLollipop() { return *rows ? static_cast<int>((*rows)->size()) : 6; }

}  // namespace APILollipopSupport
