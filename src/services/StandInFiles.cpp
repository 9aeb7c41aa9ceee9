#include "services/StandInFiles.h"

#include <fstream>

#include "engine/base/Error.h"
#include "engine/base/Static.h"
#include "engine/scene/App.h"
#include "engine/storage/Files.h"

namespace services::StandInFiles {

using engine::JsonValue;
using Path = std::filesystem::path;

static engine::Static<std::ofstream> log;

/// Empty when the App has no such folder; then nothing is kept.
static Path FileIn(const Path& folder, const std::string& name) {
    return folder.empty() ? folder : folder / "services" / name;
}
static Path Own(const std::string& name) { return FileIn(engine::App::Config().data, name); }

JsonValue Read(const std::string& name) {
    for (const Path& file : {Own(name + ".json"), FileIn(engine::App::Config().content, name + ".json")}) {
        if (!engine::Files::Exists(file)) continue;
        try {
            return engine::ParseJson(engine::Files::ReadText(file));
        } catch (const engine::Error& error) {
            throw engine::Error(file.string() + ": " + error.what());
        }
    }
    return {};
}

void Write(const std::string& name, const JsonValue& value) {
    const Path file = Own(name + ".json");
    if (!file.empty()) engine::Files::WriteText(file, ToText(value, engine::Indented));
}

void Log(const std::string& service, JsonValue::Object line) {
    const Path file = Own("log.jsonl");
    if (file.empty()) return;
    if (!log->is_open()) {
        engine::Files::MakeFolder(file.parent_path());
        log->open(file);
    }
    line.insert(line.begin(), {"service", service});
    *log << ToText(std::move(line)) << std::endl;  // there for whoever reads it right now
}

std::vector<JsonValue> Logged(const std::string& service) {
    std::vector<JsonValue> lines;
    if (!log->is_open()) return lines;
    std::ifstream file(Own("log.jsonl"));
    for (std::string line; std::getline(file, line);) {
        JsonValue value = engine::ParseJson(line);
        if (value["service"].Text() == service) lines.push_back(std::move(value));
    }
    return lines;
}

}  // namespace services::StandInFiles
