/*
 * Turns a tune written as text into notes with frequencies in Hz and lengths in bars. ReadTune
 * splits the text at white space and hands each word to ReadNote, along with the length to use if
 * the word gives none. ReadNote calls TakePitch for each pitch of a chord, and both cut what they
 * have understood off the front of the same view, so whatever is left at the end is an error.
 */
#include "packer/sounds/Tune.h"

#include <array>
#include <charconv>
#include <cmath>
#include <sstream>

#include "engine/base/Error.h"

namespace packer {

/// Takes the pitch away from the beginning of the text; 0 if there is none.
static float TakePitch(std::string_view& text) {
    constexpr std::string_view letters = "CDEFGAB";
    constexpr std::array steps{0, 2, 4, 5, 7, 9, 11};
    // A pitch has at least a letter and an octave, so text[0] may still be read once the letter is
    // gone.
    if (text.size() < 2) return 0;
    const std::size_t letter = letters.find(text[0]);
    if (letter == letters.npos) return 0;
    text.remove_prefix(1);
    int step = steps[letter];
    if (text[0] == '#' || text[0] == 'b') {
        step += text[0] == '#' ? 1 : -1;
        text.remove_prefix(1);
    }
    if (text.empty() || text[0] < '0' || text[0] > '8') return 0;
    const int octave = text[0] - '0';
    text.remove_prefix(1);
    constexpr int stepOfA4 = 9 + 12 * 4;
    // Twelve steps double the frequency: C5 is step 0 + 60 - 57 = 3, so 440 * 2^(3/12), about 523
    // Hz.
    return 440 * std::exp2(static_cast<float>(step + 12 * octave - stepOfA4) / 12);
}

static Note ReadNote(std::string_view text, float barsBefore) {
    // A copy of the whole word for the message, since text shrinks while it is read.
    const std::string written(text);
    const auto refuse = [&] { throw engine::Error("\"" + written + "\" is no note like \"F#5/8\""); };
    Note note{{}, barsBefore};
    if (text.starts_with('-') || text.starts_with('x')) {
        // A frequency of 0 marks the beat without a pitch, while a rest leaves the list empty.
        if (text[0] == 'x') note.frequencies.push_back(0);
        text.remove_prefix(1);
    } else {
        for (bool more = true; more;) {
            note.frequencies.push_back(TakePitch(text));
            if (note.frequencies.back() == 0) refuse();
            more = text.starts_with('+');
            if (more) text.remove_prefix(1);
        }
    }
    if (text.starts_with('/')) {
        int part = 0;
        const auto [end, error] = std::from_chars(text.data() + 1, text.data() + text.size(), part);
        if (error != std::errc() || part < 1 || part > 128) refuse();
        text.remove_prefix(static_cast<std::size_t>(end - text.data()));
        note.bars = 1 / static_cast<float>(part);
        if (text == ".") {
            // "/2." gives 0.5 * 1.5 = 0.75 bars. A dot without a length before it stays in the
            // text and is refused below.
            note.bars *= 1.5f;
            text = {};
        }
    }
    if (!text.empty()) refuse();
    return note;
}

std::vector<Note> ReadTune(std::string_view text) {
    std::vector<Note> tune;
    std::istringstream words{std::string(text)};
    // The first note falls back to a quarter of a bar. Later ones inherit the length with its dot,
    // from rests too: after "E6/8." a plain "A6" lasts 0.1875 bars.
    for (std::string word; words >> word;) tune.push_back(ReadNote(word, tune.empty() ? 0.25f : tune.back().bars));
    if (tune.empty()) throw engine::Error("a tune needs a note");
    return tune;
}

float LengthOf(const std::vector<Note>& tune) {
    float bars = 0;
    for (const Note& note : tune) bars += note.bars;
    return bars;
}

}  // namespace packer
