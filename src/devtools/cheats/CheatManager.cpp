#include "devtools/cheats/CheatManager.h"

#include <map>

#include "devtools/debug/StatsMan.h"
#include "engine/base/EnumNames.h"
#include "engine/draw/Overlay.h"
#include "engine/draw/Screen.h"
#include "framework/util/Folders.h"
#include "framework/util/SafeJson.h"
#include "framework/util/ThisDevice.h"

ENGINE_COMPONENT(CheatManager);

using namespace Korvane;

namespace {
struct Table {
    std::map<CHEAT_TAG, CheatValue> data;
    bool activated = false;
};
}  // namespace

static Static<Table> table;

static CheatValue* Active(CHEAT_TAG tag) {
    const auto found = table->data.find(tag);
    return found != table->data.end() && found->second.active ? &found->second : nullptr;
}

bool CheatManager::IsActivated() { return table->activated; }
bool CheatManager::IsActive(CHEAT_TAG tag) { return Active(tag); }

float CheatManager::GetValue(CHEAT_TAG tag, float defaultValue) {
    const CheatValue* cheat = Active(tag);
    return cheat ? cheat->floatValue : defaultValue;
}
int CheatManager::GetValue(CHEAT_TAG tag, int defaultValue) {
    const CheatValue* cheat = Active(tag);
    return cheat ? static_cast<int>(cheat->floatValue) : defaultValue;
}
std::string CheatManager::GetValue(CHEAT_TAG tag, const std::string& defaultValue) {
    const CheatValue* cheat = Active(tag);
    return cheat ? cheat->stringValue : defaultValue;
}

void CheatManager::SetValue(CHEAT_TAG tag, bool active) {
    table->data[tag].active = active;
    if (active) table->activated = true;
}
void CheatManager::ActiveAndSetValue(CHEAT_TAG tag, int value) {
    SetValue(tag, true);
    table->data[tag].floatValue = static_cast<float>(value);
}
void CheatManager::SetValue(CHEAT_TAG tag, int value, const std::function<void()>& onNotActive) {
    if (CheatValue* cheat = Active(tag))
        cheat->floatValue = static_cast<float>(value);
    else
        onNotActive();
}
void CheatManager::SetValueAppend(CHEAT_TAG tag, int value, const std::function<void()>& onNotActive) {
    if (CheatValue* cheat = Active(tag))
        cheat->floatValue += static_cast<float>(value);
    else
        onNotActive();
}

std::string CheatManager::Filepath() { return Utilities::GetProjectPath() / "cheatdata"; }

static void ReadCheat(const JsonValue& entry) {
    const auto tag = FromJson<CHEAT_TAG>(entry["tag"]);
    if (!entry["tag"] || NameOf(tag).empty()) entry.Fail("there is no cheat with the tag " + entry["tag"].Text());
    table->data[tag] = FromJson<CheatValue>(entry["value"]);
}

static void Load() {
    if (!Utilities::IsDebugDevice() || !Files::Exists(CheatManager::Filepath())) return;
    const auto all = Utilities::SafeJsonDeserializeObject_FromFilepath<JsonValue>(CheatManager::Filepath());
    if (!all) return;
    Fenced([&] {
        for (const JsonValue& entry : all->Items()) Fenced([&] { ReadCheat(entry); });
    });
    table->activated = !table->data.empty();
}

void CheatManager::OnStart() {
    Load();
    if (IsActive(CHEAT_TAG::FPS)) Utilities::CreateFPSShower();
    if (IsActive(CHEAT_TAG::STATS_MAN)) Utilities::CreateStatsShower();
    Overlay::Draw->Add(this, &CheatManager::DrawLabel);
}

void CheatManager::DrawLabel() {
    if (!table->activated) return;
    Overlay::SetText({}, 16);
    Overlay::Label({static_cast<float>(Screen::Width()) - 35, static_cast<float>(Screen::Height()) - 30, 100, 100},
                   "dev");
}
