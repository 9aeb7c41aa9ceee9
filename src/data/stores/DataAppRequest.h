#pragma once

#include "data/stores/RecordStore.h"

/// A friend who was asked for a life.
struct ModelAppRequestData {
    std::string id;    ///< at Facebook
    std::string time;  ///< the day it was last done, "yyyy/MM/dd" by the server's clock

    void Fields(auto& f) { f("id", id)("time", time); }
};

/// Which friends were asked for a life. It stays on the device: the server doesn't hear of it.
class DataAppRequest final : public RecordStore<ModelAppRequestData> {
public:
    DataAppRequest() : RecordStore("app_request_data") {}
};
