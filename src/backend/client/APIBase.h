#pragma once

#include <string>
#include <utility>
#include <vector>

/// A request to the backend: an operation and its form.
struct APIBase {
    explicit APIBase(std::string operation) : protocol(std::move(operation)) {}

    std::string protocol;
    std::vector<std::pair<std::string, std::string>> data;
};
