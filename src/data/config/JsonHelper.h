#pragma once

#include <string>
#include <vector>

#include "engine/base/Records.h"

namespace JsonUtils {

template <class T>
std::string SerializeObject(const T& obj) {
    return ToJson(obj);
}
template <class T>
T DeserializeObject(const std::string& json) {
    return FromJson<T>(json);
}

}  // namespace JsonUtils

/// Lists in the form of a record, {"v": [...]}, for files and replies that hold nothing else.
namespace JsonHelper {

/// Gives a bare list that form.
inline std::string FixJson(const std::string& json) { return json.starts_with('{') ? json : "{\"v\":" + json + "}"; }

/// Takes both forms.
template <class T>
std::vector<T> FromListJson(const std::string& json) {
    return FromJson<std::vector<T>>(ParseJson(FixJson(json))["v"]);
}
template <class T>
std::vector<T> FromArrayJson(const std::string& json) {
    return FromListJson<T>(json);
}

template <class T>
std::string ToListJson(const std::vector<T>& list, bool prettyPrint = false) {
    return ToText(JsonValue::Object{{"v", ToJsonValue(list)}}, prettyPrint ? Indented : Compact);
}
template <class T>
std::string ToArrayJson(const std::vector<T>& array, bool prettyPrint = false) {
    return ToListJson(array, prettyPrint);
}

}  // namespace JsonHelper
