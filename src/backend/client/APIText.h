#pragma once

#include <optional>

#include "engine/base/Records.h"

/// A record that the backend has written into a text of its own; none when the text says null.
template <class T>
struct APIText {
    std::optional<T> record;
};

template <class T>
void ReadJson(const JsonValue& from, APIText<T>& to) {
    FromJson(from.Text(), to.record);
}
