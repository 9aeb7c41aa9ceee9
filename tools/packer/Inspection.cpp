#include "packer/Inspection.h"

#include <map>
#include <optional>
#include <set>

#include "engine/assets/Paths.h"
#include "engine/assets/Resources.h"
#include "engine/audio/AudioClip.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/draw/Font.h"
#include "engine/scene/App.h"
#include "engine/scene/Binding.h"
#include "engine/scene/Template.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/storage/Files.h"
#include "engine/ui/Markup.h"
#include "framework/ui/UIPopWindows.h"
#include "packer/Faults.h"
#include "packer/SourceObject.h"
#include "packer/Texts.h"

namespace packer {

using namespace engine;

namespace {

/// What the engine complains of. A name that is missing everywhere is the fault of one place, so the others are only
/// counted.
class Complaints {
public:
    void Add(std::string_view line) {
        const std::size_t colon = line.find(": ");
        if (colon == line.npos) return void(placesOf[std::string(line)]);
        placesOf[std::string(line.substr(colon))].emplace(line.substr(0, colon));
    }
    void Report(Faults& faults) const {
        constexpr std::size_t most = 3;  // that are named
        for (const auto& [what, places] : placesOf) {
            const std::string more =
                places.size() > most ? " (and in " + std::to_string(places.size() - 1) + " other places)" : "";
            if (places.empty()) faults.AddPlaced(what);
            for (const std::string& place : places) {
                faults.AddPlaced(place + what + more);
                if (!more.empty()) break;
            }
        }
    }

private:
    std::map<std::string, std::set<std::string>> placesOf;
};

/// Finds in the layouts what only shows when they are opened.
class ScreenCheck {
public:
    ScreenCheck(const std::filesystem::path& terms, Faults& to) : faults(to) {
        if (Files::Exists(terms)) texts.emplace(ParseJson(Files::ReadText(terms)));
    }

    void Check(const std::string& name) {
        Bundle& bundle = *Resources::BundleOf(name);
        const auto layout = bundle.GetAny(name).As<Template>();
        if (!layout) return;
        file = bundle.FileOf(name);
        for (const auto& root : layout->Build()) {
            CheckTree(*root);
            if (root->Get<UIPopWindows>()) CheckPopup(*root, Markup::Parse(AsText(bundle.Read(file)), file));
        }
    }

private:
    Place At(const SceneObject& object) const { return {file, "\"" + object.Name() + "\"", &faults}; }

    /// Parts that components need, and texts
    void CheckTree(SceneObject& tree) {
        for (const auto& component : tree.Components()) {
            for (Binding* binding : component->Bindings()) {
                try {
                    binding->Resolve(*component);
                } catch (const Error& error) {
                    At(tree).Fault(error.what());
                }
                const auto* term =
                    binding->Name() == std::string_view("term") ? dynamic_cast<Field<std::string>*>(binding) : nullptr;
                if (texts && term && !term->Get().empty()) texts->Expect(term->Get(), At(tree));
            }
            if (const auto* items = dynamic_cast<const Items*>(component.get()))
                for (const auto& item : items->All())
                    for (const auto& root : item.second->Build()) CheckTree(*root);
        }
        for (const auto& child : tree.OwnChildren()) CheckTree(*child);
    }

    /// Popups are opened by their names alone, and the analytics call each by a code of its own.
    void CheckPopup(const SceneObject& root, const Markup& layout) {
        if (layout.Get("key_code").empty()) At(root).Fault("a popup needs a key_code");
        const auto [other, isNew] = popups.try_emplace(root.Name(), file);
        if (!isNew) At(root).Fault("assets/" + other->second + " is a popup of that name, too");
        // What was won or lost is taken note of by the buttons that lead on.
        if (root.Name() == "UIGameWin" || root.Name() == "UIGameLose")
            for (const char* button : {"btnClose", "btnOutSide"})
                if (root.Find(button)) At(root).Fault(std::string("it must not have ") + button);
    }

    Faults& faults;
    std::optional<Texts> texts;                 // none when they are broken themselves
    std::string file;                           // whose layout is looked at
    std::map<std::string, std::string> popups;  // their files by name
};

}  // namespace

/// Screens do without what is missing, and nobody is told.
template <class T>
static void DoWithout() {
    FindAsset<T> = [find = *FindAsset<T>](std::string_view name) -> std::shared_ptr<const T> {
        try {
            return find(name);
        } catch (const NotFound&) {
            return nullptr;
        }
    };
}

void InspectContent(const std::filesystem::path& content, const std::set<FaultKind>& unread, Faults& faults) {
    App app;
    Log::SetEcho(false);
    Complaints complaints;
    Log::Written->Add([&](const Log::Entry& entry) {
        if (entry.kind < Log::Kind::Warning) return;
        for (const std::string_view line : Split(entry.text, '\n')) complaints.Add(line);
    });
    Paths::Set({}, content);
    Resources::Begin(content);
    if (unread.contains(FaultKind::NoPicture)) DoWithout<Sprite>();
    if (unread.contains(FaultKind::NoAsset)) DoWithout<Skeleton>(), DoWithout<AudioClip>(), DoWithout<Font>();
    Resources::Styles();
    ScreenCheck screens(content / "texts/en.json", faults);
    for (const std::string& name : Resources::Names())
        if (unread.contains(FaultKind::NoStyle))
            Resources::BundleOf(name)->GetAny(name);  // its screens lack parts
        else
            screens.Check(name);
    complaints.Report(faults);
    Log::SetEcho(true);
}

}  // namespace packer
