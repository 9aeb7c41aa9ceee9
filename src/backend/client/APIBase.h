#pragma once

#include <optional>
#include <string>
#include <utility>
#include <vector>

/// Whom an operation of the backend is told of, before all else that its form says.
enum class APIAsker {
    Nobody,      ///< the form stays empty
    Device,      ///< the id of this installation
    StoredName,  ///< the account as well, with the user name that is stored for it
    LoginName,   ///< the account as well, with what the player signed in with
};

/// A request to the backend: an operation and its form.
struct APIBase {
    APIBase(std::string operation, APIAsker asker);

    void AddField(std::string name, std::string value);
    void AddField(std::string name, int value);
    void AddField(std::string name, const std::vector<int>& ids);
    /// Left out when there is none.
    template <class T>
    void AddField(std::string name, const std::optional<T>& value) {
        if (value) AddField(std::move(name), *value);
    }

    std::string protocol;
    std::vector<std::pair<std::string, std::string>> data;
};
