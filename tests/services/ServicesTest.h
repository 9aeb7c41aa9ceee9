#pragma once

#include <gtest/gtest.h>

#include "engine/base/Json.h"
#include "services/StandInFiles.h"
#include "services/StandInSettings.h"
#include "support/TestApp.h"

namespace services {

/// A program that can be started again on the same data folder. `heard` collects what the services answer.
struct ServicesTest : testing::Test {
    TestFolder folder;
    std::optional<engine::TestApp> app;
    std::vector<std::string> heard;
    using Lines = std::vector<std::string>;

    ServicesTest() { Restart(); }

    void Restart(engine::AppConfig::Output output = engine::AppConfig::Output::None) {
        app.reset();
        engine::AppConfig config = engine::TestApp::DefaultConfig();
        config.data = folder / "data";
        config.output = output;
        config.width = 320, config.height = 180;  // drawn quickly
        app.emplace(config);
    }
    void Frames(int count = 5) {
        for (int i = 0; i < count; ++i) app->Step();
    }
    Lines Take() { return std::exchange(heard, {}); }
    /// What was asked for has answered by now, in later frames.
    Lines Answers() {
        EXPECT_EQ(Take(), Lines{}) << "answered inside the call";
        Frames();
        return Take();
    }
    /// An ending to wait for: writes the name down, and the error after it.
    Done Hear(std::string name) {
        return [this, name](const std::string& error) { heard.push_back(name + (error.empty() ? "" : " failed")); };
    }
    static void File(const std::string& name, std::string_view json) {
        StandInFiles::Write(name, engine::ParseJson(json));
    }
    static std::string Logged(const std::string& service) {
        std::string lines;
        for (const engine::JsonValue& line : StandInFiles::Logged(service)) lines += ToText(line) + "\n";
        return lines;
    }
};

}  // namespace services
