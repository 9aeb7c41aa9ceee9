#pragma once

namespace packer {

struct Restaurant;
struct Source;

/// Reports lessons that would not go on, or say nothing. `source` is their own.
void CheckLessons(const Restaurant& restaurant, const Source& source);

}  // namespace packer
