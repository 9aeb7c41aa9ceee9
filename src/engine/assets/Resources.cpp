/*
 * Finds packaged assets by name and connects the asset system to the rest of the engine. Begin
 * installs the finders that content uses for its names, the polling of load jobs and the cleanup
 * after a scene has loaded, then opens the content folder. From then on a lookup goes through
 * BundleOf, which picks either that folder or an inner bundle opened at first need. Names in
 * content are tried in the bundle being read before the packaged ones. End drops all of this
 * state.
 */
#include "assets/Resources.h"

#include "assets/Paths.h"
#include "audio/AudioClip.h"
#include "base/Error.h"
#include "base/Nearest.h"
#include "base/Records.h"
#include "draw/Font.h"
#include "draw/Sprite.h"
#include "scene/App.h"
#include "scene/Scenes.h"
#include "scene/Template.h"
#include "skeleton/Skeleton.h"
#include "storage/Files.h"
#include "time/Motion.h"
#include "ui/Styles.h"

namespace engine::Resources {

namespace {
struct State {
    BundlePtr packaged;
    std::map<std::string, std::string, std::less<>> bundled;  // which bundle inside has an asset
    std::map<std::string, BundlePtr> bundles;                 // those inside, as far as they were needed
    std::shared_ptr<const engine::Styles> styles;
};
}  // namespace

static Static<State> state;

Bundle* BundleOf(std::string_view name) {
    const auto found = state->bundled.find(name);
    if (found == state->bundled.end()) return state->packaged.get();
    // The empty entry is made first and stays when opening fails, so a broken bundle is tried once
    // and then gives null.
    const auto [bundle, isNew] = state->bundles.try_emplace(found->second);
    if (isNew) Fenced([&] { bundle->second = Bundle::OpenPackaged(Paths::Application() / found->second); });
    return bundle->second.get();
}

std::vector<std::string> Names() {
    std::vector<std::string> names;
    if (state->packaged) names = state->packaged->Names();
    for (const auto& [name, bundle] : state->bundled) names.push_back(name);
    return names;
}

/// Holding the sprite holds its whole atlas, so that this is never read twice.
static SpritePtr Take(const std::shared_ptr<const SpriteAtlas>& atlas, std::string_view name) {
    const SpritePtr sprite = atlas ? atlas->Get(name) : nullptr;
    // This pointer leads to the sprite but shares ownership of the atlas.
    return sprite ? SpritePtr(atlas, sprite.get()) : nullptr;
}

SpritePtr FindSprite(std::string_view path) {
    // The last slash divides the path: "ui/icons/coin" is "coin" in the atlas "ui/icons".
    const std::size_t slash = path.rfind('/');
    Bundle* const own = Bundle::BeingRead();
    if (slash == path.npos) {
        if (!own) return nullptr;
        // A bare name searches the atlases of the bundle being read, which loads them as needed,
        // and then its single sprites.
        for (const auto& atlas : own->All<SpriteAtlas>())
            if (SpritePtr found = Take(atlas, path)) return found;
        return own->Get<Sprite>(path);
    }
    const std::string atlas(path.substr(0, slash));
    for (Bundle* bundle : {own, BundleOf(atlas)})
        if (SpritePtr found = bundle ? Take(bundle->Get<SpriteAtlas>(atlas), path.substr(slash + 1)) : nullptr)
            return found;
    return nullptr;
}

const engine::Styles& Styles() {
    if (!state->styles) {
        // Empty styles are stored first. They remain when the sheet is absent or broken, so it
        // isn't tried at each call.
        state->styles = std::make_shared<engine::Styles>();
        Fenced([] {
            if (const auto sheet = Load<std::string>("ui/styles"))
                state->styles = std::make_shared<engine::Styles>(*sheet, BundleOf("ui/styles")->FileOf("ui/styles"));
        });
    }
    return *state->styles;
}

/// What a layout names: of its own bundle, or packaged.
template <class T>
static std::shared_ptr<const T> Named(std::string_view name) {
    for (Bundle* bundle : {Bundle::BeingRead(), BundleOf(name)})
        if (auto found = bundle ? bundle->Get<T>(name) : nullptr) return found;
    throw NotFound("there is no asset \"" + std::string(name) + "\"");
}

static SpritePtr NamedSprite(std::string_view path) {
    if (SpritePtr found = FindSprite(path)) return found;
    // Suggestions come from the packaged atlas named in the path; a path without a slash has none
    // to offer.
    std::vector<std::string> names;
    if (const std::size_t slash = path.rfind('/'); slash != path.npos) {
        const std::string atlas(path.substr(0, slash));
        Bundle* const bundle = BundleOf(atlas);
        if (const auto all = bundle ? bundle->Get<SpriteAtlas>(atlas) : nullptr)
            for (const std::string& name : all->Names()) names.push_back(atlas + "/" + name);
    }
    throw NotFound("there is no picture \"" + std::string(path) + "\"" +
                   DidYouMean(path, {names.begin(), names.end()}));
}

/// Some only hold others, so it goes on until nothing more is found.
static void FreeUnused() {
    // If a template holds an atlas, the atlas may become free only in the pass after the
    // template's. The last pass is the one that frees nothing.
    for (bool freed = true; freed;) {
        freed = Bundle::FreeAllUnused();
        // The content folder was made directly and isn't among the known bundles, so it needs its
        // own call.
        if (state->packaged) freed = state->packaged->FreeUnused() || freed;
    }
}

void Begin(const std::filesystem::path& content) {
    FindAsset<Sprite> = NamedSprite;
    FindAsset<Skeleton> = Named<Skeleton>;
    FindAsset<AudioClip> = Named<AudioClip>;
    FindAsset<Font> = [](std::string_view name) { return Named<Font>("fonts/" + std::string(name)); };
    App::Inputs->Add(LoadJobs::Poll);
    Scenes::Loaded->Add([](const std::string&) { FreeUnused(); });
    Scenes::SetSource([](const std::string& name) { return Load<Template>("Prefabs/UI/scenes/" + name); });
    // The finders and callbacks above are in place even without content; lookups then find nothing
    // packaged.
    if (!Files::Exists(content / "index.json")) return;
    state->packaged = std::make_shared<Bundle>(content);
    Fenced([] {
        // This comes before any other load, because the table decides in which bundle "ui/motions"
        // is sought. If it can't be parsed, the motions aren't read either.
        if (const auto bundled = Load<std::string>("bundled")) FromJson(*bundled, state->bundled);
        if (const auto motions = Load<std::string>("ui/motions")) Motions::Read(*motions);
    });
}

void End() {
    state = State();
    Bundle::ForgetAll();
}

}  // namespace engine::Resources
