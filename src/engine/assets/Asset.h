#pragma once

#include <algorithm>
#include <memory>
#include <typeindex>
#include <utility>
#include <vector>

namespace engine {

/// What a bundle holds under one name, in each form in which it can be had: a text is also its bytes.
class Asset {
public:
    template <class T>
    Asset& Add(std::shared_ptr<const T> form) {
        if (form) forms.emplace_back(typeid(T), std::move(form));
        return *this;
    }
    /// None when it is something else.
    template <class T>
    std::shared_ptr<const T> As() const {
        for (const auto& [type, form] : forms)
            if (type == typeid(T)) return std::static_pointer_cast<const T>(form);
        return nullptr;
    }
    explicit operator bool() const { return !forms.empty(); }
    /// Whether anybody else holds one of its forms.
    bool IsHeld() const {
        return std::ranges::any_of(forms, [](const auto& form) { return form.second.use_count() > 1; });
    }

private:
    std::vector<std::pair<std::type_index, std::shared_ptr<const void>>> forms;
};

}  // namespace engine
