#pragma once

#include <optional>

#include "base/Bytes.h"

namespace engine {

/// What the first bytes of a picture file say of it.
struct PictureFormat {
    const char* name;  ///< "PNG", "JPG" or "WEBP"
    int width, height;
};

/// None when the bytes begin like none of the three. The rest of the file may still be damaged.
std::optional<PictureFormat> DetectPicture(ByteView bytes);

/// Whether all that a PNG announces is there. Its decoder goes on reading past the end until it has read as much.
bool IsWholePng(ByteView bytes);

}  // namespace engine
