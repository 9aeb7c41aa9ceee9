#pragma once

#include <filesystem>
#include <string>
#include <vector>

/// Keys and values that a developer keeps for himself, in a file below the working directory.
namespace EditorDataMan {

struct Data {
    std::string key, value;

    /// Whether it is a number other than 0.
    bool BoolValue() const;
    void Fields(auto& f) { f("key", key)("value", value); }
};

std::filesystem::path Path();
/// None when there is no such key. The file is read once.
const Data* Get(const std::string& key);
bool IsTrue(const std::string& key);
/// An empty list leaves the file as it is.
void Write(const std::vector<Data>& list);

}  // namespace EditorDataMan
