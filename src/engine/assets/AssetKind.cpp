/*
 * Turns the files of a bundle into the objects that the engine works with. Each row of the table
 * joins the name of a kind to the types it yields and the function that reads it, and Named picks
 * the row. Some readers need more than their own file: atlases and fonts read the files beside
 * them, skeletons look up sprites by name, and templates include other layouts.
 */
#include "assets/AssetKind.h"

#include <iterator>

#include "assets/Bundle.h"
#include "assets/Resources.h"
#include "audio/AudioClip.h"
#include "base/Log.h"
#include "base/Nearest.h"
#include "base/Records.h"
#include "draw/Font.h"
#include "draw/Sprite.h"
#include "draw/Texture.h"
#include "skeleton/SkeletonTemplate.h"
#include "ui/Layout.h"
#include "ui/Markup.h"

namespace engine {

namespace {

Asset ReadText(AssetFile file) {
    Asset asset;
    // The text has to be taken before the next line moves the bytes away.
    asset.Add<std::string>(std::make_shared<std::string>(file.Text()));
    return asset.Add<Bytes>(std::make_shared<Bytes>(std::move(file.bytes)));
}

Asset ReadTexture(AssetFile file) { return Asset().Add<Texture>(Texture::FromContent(std::move(file.bytes))); }

Asset ReadClip(AssetFile file) {
    return Asset().Add<AudioClip>(std::make_shared<AudioClip>(file.name, std::move(file.bytes)));
}

Asset ReadSprite(AssetFile file) {
    const std::shared_ptr<const Texture> texture = Texture::FromContent(std::move(file.bytes));
    // Without a texture the asset holds no form, and so tests as false.
    return texture ? Asset().Add<Sprite>(Sprite::Whole(texture, file.name)) : Asset();
}

/// A file that stands beside another one.
std::string Beside(const std::string& file, const std::string& other) {
    // "fonts/list.json" and "bold.ttf" give "fonts/bold.ttf". Without a slash, rfind returns npos,
    // which plus 1 is 0, so the other name stands alone.
    return file.substr(0, file.rfind('/') + 1) + other;
}

Asset ReadAtlas(AssetFile file) {
    const auto page = [&](const std::string& name) {
        return Texture::FromContent(file.bundle.Read(Beside(file.file, name)));
    };
    return Asset().Add<SpriteAtlas>(SpriteAtlas::FromJson(file.name, file.Text(), page));
}

/// A list of the font's files, which stand beside it.
Asset ReadFont(AssetFile file) {
    std::vector<Bytes> contents;
    // The contents keep the order of the list.
    for (const auto& name : FromJson<std::vector<std::string>>(file.Text()))
        contents.push_back(file.bundle.Read(Beside(file.file, name)));
    return Asset().Add<Font>(std::make_shared<Font>(std::move(contents)));
}

Asset ReadSkeleton(AssetFile file) {
    const auto picture = [&](const std::string& name) -> SpritePtr {
        // A missing sprite is logged with the place of the skeleton and passed on as null, so one
        // lost picture doesn't end the reading. Other exceptions go through.
        try {
            return FindAsset<Sprite>.Get()(name);
        } catch (const NotFound& missing) {
            Log::Error(file.place + ": " + missing.what());
            return nullptr;
        }
    };
    const auto skeleton = Skeleton::Read(file.name, file.Text(), picture);
    // Both forms share one skeleton, so it can be asked for as itself or as a template to build
    // from.
    return Asset().Add<Skeleton>(skeleton).Add<Template>(std::make_shared<SkeletonTemplate>(skeleton));
}

Asset ReadTemplate(AssetFile file) {
    const auto include = [&](const std::string& name) {
        const std::string path = "Prefabs/UI/" + name;
        // The template's own bundle goes first, then the one that Resources names for the path,
        // which may be null. The first that has the file decides.
        for (Bundle* bundle : {&file.bundle, Resources::BundleOf(path)})
            if (const std::string other = bundle ? bundle->FileOf(path) : ""; !other.empty())
                return Markup::Parse(AsText(bundle->Read(other)), other);
        throw Error("there is no layout \"" + name + "\"");
    };
    const Markup markup = Markup::Parse(file.Text(), file.place);
    return Asset().Add<Template>(Layout::Read(file.name, markup, {Resources::Styles(), include}));
}

// The types in a row must be those that its reader adds: ReadText adds a string and Bytes, and
// both are listed.
const AssetKind kinds[]{
    {"text", {typeid(std::string), typeid(Bytes)}, ReadText},
    {"texture", {typeid(Texture)}, ReadTexture},
    {"sprite", {typeid(Sprite)}, ReadSprite},
    {"clip", {typeid(AudioClip)}, ReadClip},
    {"atlas", {typeid(SpriteAtlas)}, ReadAtlas},
    {"font", {typeid(Font)}, ReadFont},
    {"skeleton", {typeid(Skeleton), typeid(Template)}, ReadSkeleton},
    {"template", {typeid(Template)}, ReadTemplate},
};

}  // namespace

const AssetKind& AssetKind::Named(std::string_view name) {
    std::vector<std::string_view> names;
    // The names are gathered in the order of the table, so the index that is found fits it.
    for (const AssetKind& kind : kinds) names.push_back(kind.name);
    return kinds[FindName(name, names)];
}

}  // namespace engine
