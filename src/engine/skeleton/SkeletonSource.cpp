/*
 * Expands references in a skeleton's JSON before it is read. The chain of `like` is merged first,
 * from the deepest base upwards, and only then is each `use` replaced, so inherited animations get
 * their shared motion too. An animation that overrides an inherited one replaces it whole, its
 * `use` included.
 */
#include "skeleton/SkeletonSource.h"

#include "base/Error.h"

namespace engine {

/// Members of `above` replace those of the same name.
static void Cover(JsonValue& below, const JsonValue& above) {
    for (const auto& [name, value] : above.Members()) below.Set(name, value);
}

static void Stretch(JsonValue& time, double factor) { time = static_cast<float>(time.Number() * factor); }

static JsonValue WithSharedMotion(const JsonValue& animation, const SkeletonSources& sources) {
    if (!animation["use"]) return animation;
    JsonValue whole = sources.motion(animation["use"].Text());
    // With an own length of 2 and a shared one of 1 the factor is 2, and a key at 0.5 moves to 1.
    // Without an own length the times stay.
    const double factor = animation["length"] ? animation["length"].Number() / whole["length"].Number() : 1;
    for (auto& [name, value] : whole.Members()) {
        // These two are times themselves; other members are taken as parts, whose tracks hold keys
        // with the time as first item.
        if (name == "length" || name == "end") {
            Stretch(value, factor);
            continue;
        }
        for (auto& track : value.Members())
            for (JsonValue& key : track.value.Items()) Stretch(key.Items()[0], factor);
    }
    for (const auto& [name, value] : animation.Members()) {
        if (name == "use") continue;
        // For a part that both have, tracks merge by name and the animation's own win. Its plain
        // values, such as the length, replace the shared ones.
        JsonValue* shared = whole.Find(name);
        if (shared && shared->Is(JsonValue::Kind::Object))
            Cover(*shared, value);
        else
            whole.Set(name, value);
    }
    return whole;
}

/// Parts of the same name are changed, new ones stand in front.
static void CoverParts(JsonValue& below, const JsonValue& above) {
    for (const JsonValue& part : above.Items()) {
        JsonValue* known = nullptr;
        for (JsonValue& each : below.Items())
            if (each["name"] == part["name"]) known = &each;
        if (known)
            Cover(*known, part);
        else
            below.Append(part);
    }
}

static JsonValue WithBase(const JsonValue& source, const SkeletonSources& sources, int depth) {
    if (!source["like"]) return source;
    // Ends a ring of names, which would otherwise recurse without end; an honest chain of this
    // depth fails as well.
    if (depth > 10) source["like"].Fail("The skeleton builds on itself");
    JsonValue whole = WithBase(sources.skeleton(source["like"].Text()), sources, depth + 1);
    for (const auto& [name, value] : source.Members()) {
        if (name == "like") continue;
        JsonValue* below = whole.Find(name);
        // Parts merge one by one, while other objects merge just one level deep: a skin of the
        // same name replaces the base's skin entirely.
        if (below && name == "parts")
            CoverParts(*below, value);
        else if (below && value.Is(JsonValue::Kind::Object))
            Cover(*below, value);
        else
            whole.Set(name, value);
    }
    return whole;
}

JsonValue ResolveSkeleton(const JsonValue& source, const SkeletonSources& sources) {
    JsonValue whole = WithBase(source, sources, 0);
    if (JsonValue* animations = whole.Find("animations"))
        for (auto& animation : animations->Members()) animation.value = WithSharedMotion(animation.value, sources);
    return whole;
}

}  // namespace engine
