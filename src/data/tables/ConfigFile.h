#pragma once

#include <span>
#include <string_view>

#include "engine/base/Records.h"

struct ConfigTables;

/// A file that holds one of the design tables.
struct ConfigFile {
    std::string_view name;  ///< without its ending
    /// Puts a new table in the place of the old one. What the file doesn't say has its default.
    void (*read)(const JsonValue& from, ConfigTables& to, JsonReading how);
    JsonValue (*write)(const ConfigTables& from);

    /// In the order in which they are loaded.
    static std::span<const ConfigFile> All();
    /// Throws when there is none.
    static const ConfigFile& Named(std::string_view name);
};
