#include <array>

#include "engine/base/EnumNames.h"
#include "engine/base/Nearest.h"
#include "packer/Faults.h"
#include "packer/sounds/SoundSource.h"
#include "packer/SourceObject.h"

// A sound source:
//
//     { "Sound_Cook_Done": { "wave": "bell", "notes": "E6/16 A6/8" },
//       "sizzle": { "noise": [2000, 7000], "crackle": 30, "seconds": 2, "loop": true },
//       "Music_Map": { "tempo": 104, "loop": true, "voices": [VOICE, VOICE, ...] } }
//
// A sound with one VOICE has its members beside its own:
//
//     "tempo": 120                  quarter notes a minute
//     "volume": 1
//     "loop": true                  without a seam; a shorter voice starts again until the longest ends
//     "music": true                 follows the player's volume for music
//     "inPause": true               may begin while the game's sounds are paused
//
// A VOICE is a tune, a noise, what a customer says, or a room full of them:
//
//     "wave": "bell", "notes": "E6/16 A6/8 - C5+E5+G5/2."    an instrument, and what Tune.h tells; or a list of lines
//     "noise": [2000, 7000], "seconds": 2                    between two frequencies
//     "crackle": 30                                          so many pops a second, over a quieter hiss
//     "attack": 0.01, "fade": 0.1                            how long the noise swells and dies away
//     "notes": "x/8 - x x"                                   bursts of it, as a shaker or a brush
//     "say": "happy", "vowels": "ae", "pitch": 200           a mood and a speaker; see Speech.h
//     "murmur": 4, "pitch": 160, "seconds": 12               so many phrases a second, around that pitch
//
// All may have
//
//     "at": 0.1                     when it begins, in seconds
//     "volume": 0.5                 against the other voices
//     "glide": 12                   how many half tones a note, or the whole noise, rises on the way

namespace packer {

using engine::JsonValue;

static const Instrument* InstrumentNamed(const std::string& name) {
    std::vector<std::string_view> known;
    for (const Instrument& instrument : Instruments()) {
        if (instrument.name == name) return &instrument;
        known.push_back(instrument.name);
    }
    throw engine::Error("there is no wave \"" + name + "\"" + engine::DidYouMean(name, known));
}

void ReadSpeaker(SourceObject& source, const Place& place, Speaker& speaker) {
    source("pitch", speaker.pitch)("vowels", speaker.vowels)("speed", speaker.speed);
    if (!(speaker.pitch >= 40 && speaker.pitch <= 1000)) place.Fault("pitch: it must lie between 40 and 1000");
    if (!(speaker.speed >= 0.25f && speaker.speed <= 4)) place.Fault("speed: it must lie between 0.25 and 4");
    try {
        CheckVowels(speaker.vowels);
    } catch (const engine::Error& error) {
        place.Fault(std::string("vowels: ") + error.what());
    }
}

static void ReadVoice(SourceObject& source, const Place& place, Voice& voice) {
    std::string wave, mood;
    std::vector<std::string> lines;
    std::array<float, 2> noise{};
    source("wave", wave)("notes", lines)("noise", noise)("seconds", voice.seconds)("crackle", voice.noise.crackle);
    source("attack", voice.noise.attack)("fade", voice.noise.fade)("at", voice.at)("glide", voice.glide);
    source("say", mood);
    ReadSpeaker(source, place, voice.speaker);
    source("murmur", voice.murmur.phrases);
    std::string notes;
    for (const std::string& line : lines) notes += line + " ";
    voice.murmur.pitch = voice.speaker.pitch;
    voice.noise.low = noise[0], voice.noise.high = noise[1], voice.noise.glide = voice.glide;
    try {
        if (!wave.empty()) voice.instrument = InstrumentNamed(wave);
        if (!notes.empty()) voice.tune = ReadTune(notes);
        if (!mood.empty()) voice.mood = engine::EnumeratorOf<Mood>(mood);
    } catch (const engine::Error& error) {
        place.Fault(error.what());
    }
    if (!(voice.at >= 0)) place.Fault("at: it must not be negative");
    const bool hasTune = !wave.empty() && !notes.empty(), hasNoise = noise[1] > noise[0] && voice.seconds > 0;
    const bool hasMurmur = voice.murmur.phrases > 0 && voice.seconds > 0;
    if (hasTune + hasNoise + hasMurmur + !mood.empty() != 1)
        place.Fault(
            "a voice needs either \"wave\" and \"notes\", or \"noise\" and \"seconds\", or \"say\", or \"murmur\" and "
            "\"seconds\"");
}

static SoundSource ReadSound(const JsonValue& from, const Place& place) {
    SoundSource sound;
    place.ExpectPlain(place.entry);
    SourceObject source(from, place);
    source("tempo", sound.tempo)("volume", sound.volume)("loop", sound.loop);
    source("music", sound.music)("inPause", sound.inPause);
    if (!(sound.tempo >= 20 && sound.tempo <= 400)) place.Fault("tempo: it must lie between 20 and 400");
    const JsonValue& voices = source["voices"];
    if (!voices) {
        ReadVoice(source, place, sound.voices.emplace_back());
        return sound;
    }
    for (const JsonValue& each : voices.Items()) {
        Voice& voice = sound.voices.emplace_back();
        SourceObject part(each, place);
        part("volume", voice.volume);
        ReadVoice(part, place, voice);
    }
    return sound;
}

std::map<std::string, SoundSource> ReadSounds(const JsonValue& source, const std::string& file, Faults& faults) {
    std::map<std::string, SoundSource> sounds;
    for (const auto& [name, value] : source.Members()) sounds[name] = ReadSound(value, {file, name, &faults});
    return sounds;
}

}  // namespace packer
