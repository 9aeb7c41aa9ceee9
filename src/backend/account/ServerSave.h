#pragma once

#include <string>

#include "engine/base/Json.h"

/// The save that the server holds, with what tells it from another one.
struct ServerSave {
    std::string allDatas;
    engine::JsonValue otherInfo;  ///< its `device_name`
    std::string lastTimeSync;     ///< when it was written

    void Fields(auto& f) { f("all_data", allDatas)("other_info", otherInfo)("last_time_sync", lastTimeSync); }
};
