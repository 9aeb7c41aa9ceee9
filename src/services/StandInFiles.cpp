/*
 * Looks up a service's JSON in the data folder first and among the packaged resources second, and
 * writes to the data folder alone. Log and Logged share one stream, which the first logged line
 * opens and which then stays open, so its state also tells whether this run has logged anything.
 */
#include "services/StandInFiles.h"

#include <fstream>

#include "engine/assets/Resources.h"
#include "engine/base/Error.h"
#include "engine/base/Static.h"
#include "engine/scene/App.h"
#include "engine/storage/Files.h"

namespace services::StandInFiles {

using engine::JsonValue;
using Path = std::filesystem::path;

static engine::Static<std::ofstream> log;

/// Empty when the App has no data folder; then nothing is kept.
static Path Own(const std::string& name) {
    const Path& data = engine::App::Config().data;
    return data.empty() ? data : data / "services" / name;
}

JsonValue Read(const std::string& name) {
    const Path own = Own(name + ".json");
    try {
        if (engine::Files::Exists(own)) return engine::ParseJson(engine::Files::ReadText(own));
        const auto packaged = engine::Resources::Load<std::string>("services/" + name);
        return packaged ? engine::ParseJson(*packaged) : JsonValue();
    } catch (const engine::Error& error) {
        // The file's name is put before the message, since the parser sees only text and can't
        // tell which file it came from.
        throw engine::Error("services/" + name + ".json: " + error.what());
    }
}

void Write(const std::string& name, const JsonValue& value) {
    const Path own = Own(name + ".json");
    if (!own.empty()) engine::Files::WriteText(own, ToText(value, engine::Indented));
}

void Log(const std::string& service, JsonValue::Object line) {
    const Path file = Own("log.jsonl");
    if (file.empty()) return;
    if (!log->is_open()) {
        engine::Files::MakeFolder(file.parent_path());
        // Opening without the append flag empties the file, so lines of an earlier run are gone
        // before the first new one.
        log->open(file);
    }
    line.insert(line.begin(), {"service", service});
    *log << ToText(std::move(line)) << std::endl;  // there for whoever reads it right now
}

std::vector<JsonValue> Logged(const std::string& service) {
    std::vector<JsonValue> lines;
    // Before the first Log a file on disk can only be from an earlier run, so it isn't read.
    if (!log->is_open()) return lines;
    std::ifstream file(Own("log.jsonl"));
    for (std::string line; std::getline(file, line);) {
        JsonValue value = engine::ParseJson(line);
        if (value["service"].Text() == service) lines.push_back(std::move(value));
    }
    return lines;
}

}  // namespace services::StandInFiles
