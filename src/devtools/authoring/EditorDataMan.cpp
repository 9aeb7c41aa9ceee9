#include "devtools/authoring/EditorDataMan.h"

#include "engine/base/FirstWhere.h"
#include "engine/base/Static.h"
#include "engine/storage/Files.h"
#include "framework/util/LogText.h"
#include "framework/util/Parse.h"
#include "framework/util/SafeJson.h"

namespace EditorDataMan {

static Static<std::optional<std::vector<Data>>> dataFromFile;

std::filesystem::path Path() { return std::filesystem::current_path() / "EditorData/EditorData.txt"; }

static const std::vector<Data>& Read() {
    if (!*dataFromFile) {
        dataFromFile->emplace();
        const auto ignore = [](const std::string&) {};
        if (Files::Exists(Path()))
            *dataFromFile = Utilities::SafeJsonDeserializeObject_FromFilepath<std::vector<Data>>(Path(), ignore)
                                .value_or(std::vector<Data>());
    }
    return **dataFromFile;
}

const Data* Get(const std::string& key) { return FirstWhere(Read(), &Data::key, key); }

bool Data::BoolValue() const { return Utilities::Parse(value, 0) != 0; }

bool IsTrue(const std::string& key) {
    const Data* found = Get(key);
    return found && found->BoolValue();
}

void Write(const std::vector<Data>& list) {
    if (list.empty()) return;
    Files::WriteText(Path(), ToJson(list, Indented));
    Utilities::WarningDone("Write Editor Data");
}

}  // namespace EditorDataMan
