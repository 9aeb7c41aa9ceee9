#pragma once

#include <optional>

#include "engine/base/Records.h"

/// A record that the backend has written into a text of its own; none when there is nothing in it.
template <class T>
struct APIText {
    std::optional<T> record;
};

template <class T>
void ReadJson(const JsonValue& from, APIText<T>& to) {
    const std::string text = from.Text();
    if (!text.empty() && text != "{}") FromJson(text, to.record);
}

template <class T>
JsonValue WriteJson(const APIText<T>& from) {
    return from.record ? ToJson(*from.record) : "{}";
}
