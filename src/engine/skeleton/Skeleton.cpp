/*
 * Turns a figure's JSON into arrays that refer to each other by number instead of by name. The
 * order in Read matters: LinkParts fixes the part indices and numbers the parts' pictures,
 * LinkAnimations uses those indices and may add pictures, and FillSkins then makes one sprite slot
 * for each picture number. An unknown part, skin or animation name throws with a suggestion.
 */
#include "skeleton/Skeleton.h"

#include <algorithm>

#include "base/Error.h"
#include "base/Nearest.h"
#include "base/Records.h"

namespace engine {

void Skeleton::Part::Fields(FieldList& f) {
    f("name", name)("in", in)("picture", picture)("at", at)("pivot", pivot)("scale", scale)("rotate", rotate)("alpha",
                                                                                                              alpha);
}

namespace {

/// Fills a skeleton from its JSON and works out what its names refer to.
class SkeletonReader {
public:
    explicit SkeletonReader(Skeleton& to) : skeleton(to) {}

    void Fields(auto& f) {
        f("size", skeleton.size)("parts", skeleton.parts)("skins", skins)("animations", animations);
    }

    // Puts the figure itself in front as part 0, named ".", which moves the parts from the JSON up
    // by one. A part that names no other hangs on it.
    void LinkParts() {
        auto& parts = skeleton.parts;
        parts.emplace(parts.begin())->name = ".";
        for (std::size_t i = 1; i < parts.size(); ++i) {
            parts[i].parent = parts[i].in.empty() ? 0 : PartNamed(parts[i].in);
            parts[i].sprite = PictureNamed(parts[i].picture);
        }
        // Each round takes the parts whose parent is there already.
        std::vector<bool> taken(parts.size());
        // Parents may stand behind their children in the JSON. With an arm at 1 hanging on a body
        // at 2, the first round takes 0 and 2 and the second takes 1, so parentsFirst is 0, 2, 1.
        for (std::size_t before = skeleton.parentsFirst.size();; before = skeleton.parentsFirst.size()) {
            for (std::size_t i = 0; i < parts.size(); ++i) {
                if (taken[i] || (i > 0 && !taken[static_cast<std::size_t>(parts[i].parent)])) continue;
                taken[i] = true;
                skeleton.parentsFirst.push_back(static_cast<int>(i));
            }
            if (skeleton.parentsFirst.size() == parts.size()) return;
            // A round that takes nothing can't be followed by a better one: what is left waits for
            // itself, such as two parts that name each other.
            if (skeleton.parentsFirst.size() == before) throw Error("some parts hang on each other in a ring");
        }
    }

    void LinkAnimations() {
        FromJson(animations, skeleton.animations);
        for (auto& entry : skeleton.animations) Link(entry.second);
    }

    void FillSkins(const Skeleton::Pictures& find) {
        // Creates the plain skin when the JSON has none, since the view falls back on it when no
        // other is set.
        skins[""];
        for (const auto& [name, others] : skins) {
            Skeleton::Skin& skin = skeleton.skins[name];
            // A skin's slot i belongs to picture number i. With the pictures hand and head, a skin
            // that swaps hand for glove becomes glove, head; swapping for "" leaves the slot
            // empty.
            for (const std::string& picture : pictures) {
                const auto other = others.find(picture);
                const std::string& shown = other == others.end() ? picture : other->second;
                skin.push_back(shown.empty() ? nullptr : find(shown));
            }
        }
    }

private:
    /// Lines the parts of an animation up with those of the skeleton.
    void Link(Motion& animation) {
        // One entry for each part of the skeleton, so the same index works for both; parts that
        // the animation doesn't mention keep an entry without tracks.
        std::vector<Motion::Part> sorted(skeleton.parts.size());
        for (Motion::Part& part : animation.parts) {
            for (Motion::Track& track : part.tracks) {
                if (track.channel != Motion::Channel::Picture) continue;
                // A picture key holds a place in the animation's own list and gets the
                // skeleton-wide number instead. If that list is just "wink" and two other pictures
                // are numbered already, 0 becomes 2.
                for (Motion::Key& key : track.keys)
                    key.value =
                        static_cast<float>(PictureNamed(animation.pictures[static_cast<std::size_t>(key.value)]));
            }
            sorted[static_cast<std::size_t>(PartNamed(part.name))] = std::move(part);
        }
        animation.parts = std::move(sorted);
    }

    // Expects the figure itself to be in the list already, so that indices are final. The first of
    // several equal names wins.
    int PartNamed(const std::string& name) const {
        const auto found = std::ranges::find(skeleton.parts, name, &Skeleton::Part::name);
        if (found != skeleton.parts.end()) return static_cast<int>(found - skeleton.parts.begin());
        std::vector<std::string_view> known;
        for (const Skeleton::Part& part : skeleton.parts) known.push_back(part.name);
        throw Error("there is no part \"" + name + "\"" + DidYouMean(name, known));
    }

    int PictureNamed(const std::string& name) {
        if (name.empty()) return -1;
        const auto found = std::ranges::find(pictures, name);
        // Taken before the append: for a new picture it equals the old size, which is just where
        // the name will stand.
        const auto place = found - pictures.begin();
        if (found == pictures.end()) pictures.push_back(name);
        return static_cast<int>(place);
    }

    Skeleton& skeleton;
    std::map<std::string, std::map<std::string, std::string>> skins;  // one picture, or "" for none, for another
    JsonValue animations;
    // A picture's number is its place here, so names are only ever appended.
    std::vector<std::string> pictures;
};

// The result is a reference into the skeleton and is good only as long as that lives.
template <class T>
const T& Named(const Skeleton& skeleton, const Skeleton::ByName<T>& all, const char* what, std::string_view name) {
    if (const auto found = all.find(name); found != all.end()) return found->second;
    std::vector<std::string_view> known;
    for (const auto& entry : all) known.push_back(entry.first);
    throw Error("The skeleton \"" + skeleton.name + "\" has no " + what + " \"" + std::string(name) + "\"" +
                DidYouMean(name, known));
}

}  // namespace

std::shared_ptr<const Skeleton> Skeleton::Read(std::string name, std::string_view json, const Pictures& pictures) {
    const auto skeleton = std::make_shared<Skeleton>();
    SkeletonReader reader(*skeleton);
    FromJson(json, reader, Strict);
    reader.LinkParts();
    reader.LinkAnimations();
    reader.FillSkins(pictures);
    skeleton->name = std::move(name);
    return skeleton;
}

const Skeleton::Skin& Skeleton::SkinNamed(std::string_view skin) const { return Named(*this, skins, "skin", skin); }

const Motion& Skeleton::AnimationNamed(std::string_view animation) const {
    return Named(*this, animations, "animation", animation);
}

}  // namespace engine
