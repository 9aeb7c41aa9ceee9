#pragma once

namespace packer {

class Source;
struct Restaurant;

/// Reports what would keep a kitchen from being built, or a level in it from being played.
void CheckKitchen(const Restaurant& restaurant, const Source& source);

}  // namespace packer
