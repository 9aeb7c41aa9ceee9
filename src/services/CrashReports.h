#pragma once

#include <string>

#include "services/Service.h"

namespace services {

/// Sends faults that the game survived to its developers.
class CrashReports : public Service<CrashReports> {
public:
    virtual void Report(const std::string& text) = 0;

    static std::unique_ptr<CrashReports> StandIn();
};

}  // namespace services
