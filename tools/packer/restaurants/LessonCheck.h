#pragma once

struct TutorialData;

namespace packer {

class Source;
struct Restaurant;

/// Reports lessons that would not go on, or say nothing. Without a restaurant they are those for all. `source` is
/// theirs.
void CheckLessons(const TutorialData& lessons, const Restaurant* restaurant, const Source& source);

}  // namespace packer
