#pragma once

#include <functional>
#include <map>
#include <string>

#include "server/rules/Backend.h"
#include "support/TestFolder.h"

/// The rules of the game's servers without wires, at a time that the test sets.
struct TestRules {
    TestFolder folder;
    ServerContent content;  ///< counts from the next start on
    DateTime now{2024, 3, 7, 12};
    std::unique_ptr<Backend> backend;

    TestRules();
    /// As after the end of the machine: all that counts is what lies in the folder.
    void Restart();
};

/// Asks them as a phone would.
class Phone {
public:
    using Form = std::map<std::string, std::string>;

    Phone(TestRules& on, std::string itsName)
        : backend([&on]() -> Backend& { return *on.backend; }), name(std::move(itsName)) {}
    Phone(Backend& on, std::string itsName) : backend([&on]() -> Backend& { return on; }), name(std::move(itsName)) {}

    /// Signs in by the device, or to a social network when the form has a "username", and goes on as the account that
    /// the reply names.
    JsonValue SignIn(Form form = {});
    /// The whole reply to an operation; the form says who asks.
    JsonValue Ask(const std::string& operation, Form form = {}) const;
    /// The data of a reply that has to be a success.
    JsonValue Get(const std::string& operation, const Form& form = {}) const;
    /// The term that says why the server refuses; empty when it doesn't.
    std::string WhyNot(const std::string& operation, const Form& form = {}) const;

    /// As the game does, with the changes since the last push. A forced one may name the server's save that the player
    /// has taken.
    JsonValue Push(const std::string& payload, bool isForced = false, const std::string& taken = "") const;

    const std::function<Backend&()> backend;
    const std::string name;
    int user = 0;
};
