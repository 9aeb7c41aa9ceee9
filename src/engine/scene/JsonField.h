#pragma once

#include "base/Records.h"
#include "scene/Binding.h"

// Include this where a Field holds a record or a list: `Field<std::vector<Price>> prices{this, "prices"};`. Layouts
// write it as JSON, in `<field name="prices">[…]</field>`.

namespace engine {

template <class T>
void ReadRecord(std::string_view json, T& out) {
    FromJson(json, out, Strict);
}

}  // namespace engine
