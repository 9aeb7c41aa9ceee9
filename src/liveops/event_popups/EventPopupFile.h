#pragma once

#include <filesystem>
#include <functional>
#include <memory>
#include <string>

#include "engine/scene/Template.h"

/// A bundle that belongs to an event popup, known by its address. It lies in the player's folder once it was fetched.
class EventPopupFile {
public:
    explicit EventPopupFile(const std::string& address);

    std::filesystem::path Path() const;
    bool Exists() const;
    /// Not while it is on its way. `key` names the download.
    void Fetch(const std::string& key, std::function<void()> onComplete = {}) const;
    /// The object of that name; none when it isn't there. A damaged file is deleted, so that it can be fetched again.
    std::shared_ptr<const Template> Take(const std::string& object) const;

private:
    std::string url, name;
};
