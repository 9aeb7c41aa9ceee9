#pragma once

/// Whether this device belongs to a tester.
struct APITesterDeviceResult {
    int t = 0;  ///< 1 if it does

    void Fields(auto& f) { f("t", t); }
};
