#pragma once

#include <string>

#include "services/Service.h"

namespace services {

/// A short note at the lower edge of the screen that goes away by itself.
class Toast : public Service<Toast> {
public:
    virtual void Show(const std::string& text) = 0;

    static std::unique_ptr<Toast> StandIn();
};

}  // namespace services
