/*
 * Reads key-frame motions from JSON and works out how a part stands at a given time. Reading makes
 * sure that each track has a key and that key times rise, and Part::At relies on both when it
 * looks for the keys around a moment. Pictures are held as indices into the motion's own list, so
 * a pose has to be read together with that list. Motions with a name live in one shared map.
 */
#include "time/Motion.h"

#include <algorithm>

#include "base/Error.h"
#include "base/Records.h"
#include "base/Static.h"
#include "scene/FieldText.h"

namespace engine {

using Channel = Motion::Channel;

/// Pictures and visibility change at once, everything else glides.
static bool Switches(Channel channel) { return channel == Channel::Picture || channel == Channel::Show; }

// The later key's ease shapes the way. With keys of 0.7 at 0 and 1.06 at 0.2 by "out-quad", time
// 0.1 is half the way, eased to 0.75, which gives 0.97.
static float Between(const Motion::Key& last, const Motion::Key& next, float time) {
    return last.value + (next.value - last.value) * Eased(next.ease, (time - last.time) / (next.time - last.time));
}

Pose Motion::Part::At(float time) const {
    Pose pose;
    for (const Track& track : tracks) {
        const auto next = std::ranges::find_if(track.keys, [time](const Key& key) { return key.time > time; });
        const bool before = next == track.keys.begin();
        // Before its first key a switching track leaves the pose's default, while a gliding one
        // already holds its first value.
        if (Switches(track.channel) && before) continue;
        // next[-1] is read only when some key has been reached, and next itself only when a later
        // key exists.
        const float value = before                                                ? next->value
                            : next == track.keys.end() || Switches(track.channel) ? next[-1].value
                                                                                  : Between(next[-1], *next, time);
        switch (track.channel) {
            case Channel::X:
                pose.offset.x += value;
                break;
            case Channel::Y:
                pose.offset.y += value;
                break;
            case Channel::Rotate:
                pose.rotation += value;
                break;
            case Channel::Scale:
                pose.scale *= value;
                break;
            case Channel::ScaleX:
                pose.scale.x *= value;
                break;
            case Channel::ScaleY:
                pose.scale.y *= value;
                break;
            case Channel::Alpha:
                pose.alpha *= value;
                break;
            case Channel::Picture:
                pose.picture = static_cast<int>(value);
                break;
            case Channel::Show:
                pose.shown = value != 0;
                break;
        }
    }
    return pose;
}

static float ReadValue(const JsonValue& value, Channel channel, std::vector<std::string>& pictures) {
    if (channel == Channel::Show) return value.Bool();
    if (channel != Channel::Picture) return static_cast<float>(value.Number());
    // Each key gets an entry of its own, even for a picture that came before; the float holds its
    // index.
    pictures.push_back(value.Text());
    return static_cast<float>(pictures.size() - 1);
}

static Motion::Track ReadTrack(const JsonValue::Member& from, std::vector<std::string>& pictures) {
    Motion::Track track{};
    FieldText<Channel>::Read(from.name, track.channel);
    for (const JsonValue& key : from.value.Items()) {
        const float time = static_cast<float>(key[0].Number());
        // Equal times are refused as well, since Between divides by the difference.
        if (!track.keys.empty() && time <= track.keys.back().time) key.Refuse("a later time than before");
        track.keys.push_back(
            {time, ReadValue(key[1], track.channel, pictures), key[2] ? EaseNamed(key[2].Text()) : Ease::Linear});
    }
    if (track.keys.empty()) from.value.Refuse("at least one key");
    return track;
}

void ReadJson(const JsonValue& from, Motion& to) {
    to = {};
    // Both are set before the loop, so an "end" overrides the length wherever it stands among the
    // members.
    to.length = to.end = static_cast<float>(from["length"].Number());
    for (const auto& [name, value] : from.Members()) {
        if (name == "end") to.end = static_cast<float>(value.Number());
        if (name == "end" || name == "length") continue;
        Motion::Part& part = to.parts.emplace_back(Motion::Part{name, {}});
        for (const auto& track : value.Members()) part.tracks.push_back(ReadTrack(track, to.pictures));
    }
}

namespace Motions {

static Static<std::map<std::string, std::shared_ptr<Motion>, std::less<>>> shared;

void Read(std::string_view json) { FromJson(json, *shared); }

std::shared_ptr<const Motion> Named(std::string_view name) {
    const auto found = shared->find(name);
    return found == shared->end() ? nullptr : found->second;
}

}  // namespace Motions

}  // namespace engine
