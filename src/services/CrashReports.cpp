#include "services/CrashReports.h"

#include "services/StandInFiles.h"

namespace services {

namespace {

/// Writes them to the log of the stand-ins.
class LocalCrashReports final : public CrashReports {
public:
    void Report(const std::string& text) override { StandInFiles::Log("CrashReports", {{"text", text}}); }
};

}  // namespace

std::unique_ptr<CrashReports> CrashReports::StandIn() { return std::make_unique<LocalCrashReports>(); }

}  // namespace services
