#pragma once

#include <string>
#include <type_traits>

#include "base/EnumNames.h"
#include "base/Error.h"
#include "base/FirstWhere.h"
#include "base/TypeName.h"

namespace engine {

/// The row of a table for an enumerator: `RowFor(looks, &Look::mood, mood)`. Throws when somebody has added the one
/// without the other.
template <class Table, class Row, class Enum>
const Row& RowFor(const Table& table, Enum Row::*member, std::type_identity_t<Enum> value) {
    if (const Row* row = FirstWhere(table, member, value)) return *row;
    throw Error(TypeName<Row>() + " has no row for " + std::string(NameOf(value)));
}

}  // namespace engine
