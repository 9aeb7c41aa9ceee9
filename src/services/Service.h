#pragma once

#include <memory>
#include <utility>
#include <vector>

#include "engine/base/Static.h"

namespace services {

/// What all services share: one instance each, the stand-in that runs here until `Use` puts another in its place.
template <class T>
class Service {
public:
    Service(const Service&) = delete;
    Service& operator=(const Service&) = delete;
    virtual ~Service() = default;

    static T& Instance() {
        if (used->empty()) Use(T::StandIn());
        return *used->back();
    }
    static void Use(std::unique_ptr<T> other) { used->push_back(std::move(other)); }

protected:
    Service() = default;

private:
    /// The last one counts; the others stay, as they may still owe an answer.
    static inline engine::Static<std::vector<std::shared_ptr<T>>> used;
};

}  // namespace services
