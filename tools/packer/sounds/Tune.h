#pragma once

#include <string_view>
#include <vector>

namespace packer {

/// A note, a chord, or a rest if it has no pitch.
struct Note {
    std::vector<float> frequencies;
    float bars;
};

/// Written as "E6/16 A6/8 - C5+E5+G5/2.": pitch and part of a bar, a dot for half as much again. Without a length a
/// note is as long as the one before; "-" is a rest, and "x" a beat without a pitch. Throws when something in it is no
/// note.
std::vector<Note> ReadTune(std::string_view text);

float LengthOf(const std::vector<Note>& tune);

}  // namespace packer
