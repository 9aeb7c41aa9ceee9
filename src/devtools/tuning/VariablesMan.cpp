/*
 * Keeps one list of keyed numbers, read at first use from the file or the packaged text. An entry
 * starts as a bare stored value, until GetData replaces it with one that refers to a variable of
 * the code. Show fills the rows of the canvas from the list by position, and saving reads them
 * back by the same position before it writes the file.
 */
#include "devtools/tuning/VariablesMan.h"

#include <algorithm>

#include "content/bundles/AssetBundleManager.h"
#include "devtools/tuning/ReferenceVariable.h"
#include "engine/assets/Resources.h"
#include "engine/base/Records.h"
#include "engine/base/Static.h"
#include "engine/storage/Files.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Text.h"
#include "framework/core/ExceptionMan.h"
#include "framework/util/FloatUtils.h"
#include "framework/util/Folders.h"
#include "framework/util/SafeJson.h"
#include "framework/util/ThisDevice.h"

using namespace GlobalKorvanes;

namespace VariablesMan {

/// A value of the file, until a variable of the code takes its place.
struct StoredVariable {
    std::string key;
    float value = 0;
    Ref<ReferenceVariable> live{};

    // Code may have set the variable since, so its number goes before the stored one.
    float Get() const { return live ? live->GetFloat_Force() : value; }
    void Set(float to) {
        value = to;
        if (live) live->Set_Force(to);
    }
    void Fields(auto& f) { f("_Key", key)("_Value", value); }
};

// No list means that nothing has been read yet; an empty one means that the reading is done and
// gave nothing.
static Static<std::optional<std::vector<StoredVariable>>> fileVariables;
static Static<Ref<SceneObject>> canvas;

std::filesystem::path Filepath() { return Utilities::GetRuntimeDataFolderPath() / "Variables.txt"; }

/// Empty when there is neither.
static std::string StoredText() {
    if (Files::Exists(Filepath())) return Files::ReadText(Filepath());
    const auto packaged = Resources::Load<std::string>("RuntimeData/Variables");
    return packaged ? *packaged : "";
}

static std::vector<StoredVariable>& Variables() {
    if (*fileVariables) return **fileVariables;
    auto& all = fileVariables->emplace();
    // Text that can't be turned into a list leaves the new one empty, and the variables keep the
    // numbers from the code.
    if (const std::string text = StoredText(); !text.empty())
        all = Utilities::SafeJsonDeserializeObject<std::vector<StoredVariable>>(text).value_or(all);
    std::erase_if(all, [](const StoredVariable& each) { return each.key.empty(); });
    return all;
}

std::optional<float> GetData(ReferenceVariable& variable) {
    auto& all = Variables();
    // Entries with a linked variable are passed over, so a stored value is handed out once. With 3
    // stored for "speed", the first variable of that key gets 3; a second one keeps its own number
    // and gets an entry of its own.
    const auto stored = std::ranges::find_if(
        all, [&](const StoredVariable& each) { return each.key == variable.GetKey() && !each.live; });
    std::optional<float> value;
    if (stored != all.end()) {
        value = stored->value;
        variable.Set_Force(*value);
        // The linked entry is added at the end instead of in the old place: after A is linked, A,
        // B, C stands as B, C, A.
        all.erase(stored);
    }
    all.push_back({variable.GetKey(), variable.GetFloat_Force(), Ref(&variable)});
    return value;
}

static Ref<SceneObject> Make() {
    constexpr const char* name = "variables canvas";
    auto error = Korvane::AssetBundleManager::LoadError::None;
    const auto layout = Korvane::AssetBundleManager::Instance().LoadGameObject(name, name, error);
    if (!layout) throw ExceptionMan::GetException_Bundle(name, name, {static_cast<int>(error)});
    const Ref<SceneObject> made = layout->Make();
    // The canvas is kept for later calls of Show, so it has to outlast the scene in which it was
    // made.
    made->SetPersistent();
    made->Find("buttons/save")->Get<Button>()->Clicked.Set(SaveFromCanvas);
    made->Find("buttons/close")->Get<Button>()->Clicked.Set([] { (*canvas)->SetActive(false); });
    return made;
}

static Ref<Text> KeyOf(const SceneObject& row) { return row.Find("Text")->Get<Text>(); }
static Ref<InputField> ValueOf(const SceneObject& row) { return row.Find("InputField")->Get<InputField>(); }

void Show() {
    const auto& all = Variables();
    if (!*canvas) canvas = Make();
    (*canvas)->SetActive(true);
    std::size_t next = 0;
    for (const auto& row : (*canvas)->Find("variables")->Children()) {
        const bool isUsed = next < all.size();
        CanvasGroup& group = CanvasGroup::Of(*row);
        // Rows without a variable turn transparent and take no taps. TakeTyped reads this alpha to
        // see where the used rows end.
        group.alpha = isUsed ? 1.0f : 0.0f;
        group.taps = isUsed;
        if (!isUsed) continue;
        KeyOf(*row)->SetText(all[next].key);
        ValueOf(*row)->SetText(FloatUtils::GetExactFormat(all[next++].Get()));
    }
}

static void TakeTyped() {
    if (!*canvas) return;
    auto& all = Variables();
    std::size_t next = 0;  // the rows stand in the order of the variables
    for (const auto& row : (*canvas)->Find("variables")->Children()) {
        if (next == all.size() || CanvasGroup::Of(*row).alpha < 1) return;
        float typed = 0;
        // What isn't a number leaves the variable as it was, and the next row is still read.
        if (FloatUtils::TryParseExact(ValueOf(*row)->Get(), typed)) all[next].Set(typed);
        ++next;
    }
}

void SaveFromCanvas() {
    TakeTyped();
    auto& all = Variables();
    // The file gets the field `value`, which doesn't follow what code has set on a linked
    // variable, so it is brought up to date first.
    for (StoredVariable& each : all) each.value = each.Get();
    // With no variables at all, the file and the clipboard keep what they have.
    if (!all.empty()) {
        const std::string text = ToJson(all, Indented);
        Files::WriteText(Filepath(), text);
        Utilities::SetClipboard(text);
    }
    if (*canvas) (*canvas)->SetActive(false);
}

}  // namespace VariablesMan
