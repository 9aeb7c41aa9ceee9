#pragma once

#include <filesystem>
#include <string>

#include "services/Service.h"

namespace services {

/// Opens the platform's share sheet. The application loses the focus to it and has it back when the player is done.
class Sharing : public Service<Sharing> {
public:
    virtual void Share(const std::filesystem::path& file, const std::string& mimeType, const std::string& text) = 0;

    static std::unique_ptr<Sharing> StandIn();
};

}  // namespace services
