#pragma once

#include <map>
#include <set>
#include <string>
#include <vector>

namespace packer {

/// What follows an action on the command line: "componentBase=grill", "s=2".
class EditValues {
public:
    /// Throws for a word without "=".
    explicit EditValues(const std::vector<std::string>& words);

    std::string Text(const std::string& name, const std::string& byDefault) const;
    /// Throws when it isn't given.
    std::string Text(const std::string& name) const;
    /// Throws when it is no whole number.
    int Number(const std::string& name, int byDefault) const;

    /// Throws when one was given that no one has asked for.
    void CheckUsed() const;

private:
    std::map<std::string, std::string> values;
    mutable std::set<std::string> asked;
};

}  // namespace packer
