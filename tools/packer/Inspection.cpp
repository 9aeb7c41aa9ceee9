#include "packer/Inspection.h"

#include <algorithm>
#include <cctype>

#include "engine/assets/Paths.h"
#include "engine/assets/Resources.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/scene/App.h"
#include "engine/scene/Binding.h"
#include "engine/scene/Template.h"
#include "engine/ui/Markup.h"
#include "engine/ui/Terms.h"
#include "framework/ui/UIPopWindows.h"
#include "packer/Faults.h"

namespace packer {

using namespace engine;

/// Takes "ui/Map/UIMsgBox.xml:12: what is wrong" apart.
static void AddLogged(std::string_view line, Faults& faults) {
    const std::size_t colon = line.find(": ");
    std::string file(line.substr(0, colon)), entry = "content";
    if (const std::size_t number = file.rfind(':'); number != file.npos) {
        entry = "line " + file.substr(number + 1);
        file.resize(number);
    }
    faults.Add(file, entry, colon == line.npos ? line : line.substr(colon + 2));
}

/// What only shows when a screen is opened: parts that its components need, and texts.
static void CheckTree(SceneObject& tree, const std::string& file, Faults& faults) {
    const std::string entry = "\"" + tree.Name() + "\"";
    for (const auto& component : tree.Components()) {
        for (Binding* binding : component->Bindings()) {
            try {
                binding->Resolve(*component);
            } catch (const Error& error) {
                faults.Add(file, entry, error.what());
            }
            const auto* term =
                binding->Name() == std::string_view("term") ? dynamic_cast<Field<std::string>*>(binding) : nullptr;
            if (term && !term->Get().empty() && !Terms::Known(term->Get()))
                faults.Add(file, entry, "there is no text for the term \"" + term->Get() + "\"");
        }
        if (const auto* items = dynamic_cast<const Items*>(component.get()))
            for (const auto& item : items->All())
                for (const auto& root : item.second->Build()) CheckTree(*root, file, faults);
    }
    for (const auto& child : tree.OwnChildren()) CheckTree(*child, file, faults);
}

/// The analytics call each popup by a code of its own.
static void CheckPopup(const SceneObject& root, const std::string& file, const Bundle& bundle, Faults& faults) {
    const auto markup = [&] { return Markup::Parse(AsText(bundle.Read(file)), file); };
    if (root.Get<UIPopWindows>() && markup().Get("key_code").empty())
        faults.Add(file, "\"" + root.Name() + "\"", "a popup needs a key_code");
}

void InspectContent(const std::filesystem::path& content, Faults& faults) {
    App app;
    Log::SetEcho(false);
    Log::Written->Add([&](const Log::Entry& entry) {
        if (entry.kind < Log::Kind::Warning) return;
        for (const std::string_view line : Split(entry.text, '\n')) AddLogged(line, faults);
    });
    Paths::Set({}, content);
    Resources::Begin(content);
    Resources::Styles();
    for (const std::string& name : Resources::Names()) {
        Bundle& bundle = *Resources::BundleOf(name);
        const auto layout = bundle.GetAny(name).As<Template>();
        if (!layout) continue;
        const std::string file = bundle.FileOf(name);
        for (const auto& root : layout->Build()) {
            CheckTree(*root, file, faults);
            CheckPopup(*root, file, bundle, faults);
        }
    }
    Log::SetEcho(true);
}

}  // namespace packer
