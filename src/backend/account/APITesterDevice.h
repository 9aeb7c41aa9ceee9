/*
 * Builds the form of the "utc" request, which names the device, its platform and its version, and
 * reads the verdict from `t` in the reply.
 */
#pragma once

#include "backend/client/APIBase.h"
#include "backend/client/APIResultBase.h"
#include "data/account/DataLoginUtils.h"
#include "engine/input/Device.h"

/// Asks whether this device belongs to a tester.
struct APITesterDevice : APIBase {
    APITesterDevice() : APIBase("utc") {
        data = {
            {"device_id", DataLoginUtils::GetDeviceID()}, {"os", Device::Platform()}, {"version", Device::Version()}};
    }
    static bool IsTester(const APIResultBase& result) { return result.data["t"] == JsonValue(1); }
};
