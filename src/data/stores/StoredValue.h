#pragma once

#include <optional>
#include <string>
#include <type_traits>

#include "engine/base/Json.h"
#include "engine/storage/Secrets.h"

/// How a property is kept in its store: a save store, or the plain settings.
template <class T>
struct StoredValue {
    const char* key;
    /// What it is before it was set, and in place of an empty text. A save store keeps it once it was read.
    std::optional<T> first{};
    /// Anything below is stored as this and not reported.
    std::optional<T> lowest{};
    /// Anything above, as a damaged save may have it, is read as this.
    std::optional<T> highest{};
    /// Analytics hear of each new value under this name, and so does the push service if `pushTag` is set.
    const char* userProperty = nullptr;
    bool pushTag = false;
};

void ReportUserProperty(const char* name, const JsonValue& value, bool pushTag);

template <class T, class Store>
T ReadStored(Store& store, const StoredValue<T>& value) {
    const auto get = [&](const auto&... first) -> T {
        if constexpr (std::is_same_v<T, int>)
            return store.GetInt(value.key, first...);
        else if constexpr (std::is_same_v<T, float>)
            return store.GetFloat(value.key, first...);
        else
            return store.GetString(value.key, first...);
    };
    T stored = value.first ? get(*value.first) : get();
    if constexpr (std::is_same_v<T, std::string>)
        if (stored.empty() && value.first) return *value.first;
    return value.highest ? std::min(stored, *value.highest) : stored;
}

template <class T, class Store>
void WriteStored(Store& store, const StoredValue<T>& value, T to) {
    const bool tooLow = value.lowest && to < *value.lowest;
    if (tooLow) to = *value.lowest;
    if constexpr (std::is_same_v<T, int>)
        store.SetInt(value.key, to);
    else if constexpr (std::is_same_v<T, float>)
        store.SetFloat(value.key, to);
    else
        store.SetString(value.key, to);
    if (value.userProperty && !tooLow) ReportUserProperty(value.userProperty, to, value.pushTag);
}

/// A text that opens an account lies in the protected storage. Older saves have it among the plain values: the first
/// read moves it.
template <class Store>
std::string ReadSecret(Store& store, const char* key) {
    if (const std::string plain = store.GetString(key); !plain.empty()) {
        if (Secrets::Get(key).empty()) Secrets::Set(key, plain);
        store.Delete(key);
    }
    return Secrets::Get(key);
}

/// Makes the property `Gems()` and `SetGems(value)` of the store that `Store()` gives in the same scope. A list of
/// these is the table of what a store holds:
///
///     STORED(int, Gems, "pg", .lowest = 0, .userProperty = "Gem");
#define STORED(Type, Name, Key, ...)                                                               \
    inline Type Name() { return ReadStored(Store(), StoredValue<Type>{.key = Key, __VA_ARGS__}); } \
    inline void Set##Name(Type to) {                                                               \
        WriteStored(Store(), StoredValue<Type>{.key = Key, __VA_ARGS__}, std::move(to));           \
    }                                                                                              \
    static_assert(true)
