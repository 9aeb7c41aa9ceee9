#pragma once

#include <filesystem>
#include <memory>
#include <string>

#include "engine/base/Bytes.h"
#include "engine/draw/Sprite.h"
#include "engine/draw/Texture.h"

namespace Korvane::Utilities {

using TexturePtr = std::shared_ptr<const Texture>;

// What is missing or no picture gives none.

/// PNG, JPEG or WebP. Bytes that are none of these are logged as an error.
TexturePtr BytesToTexture2D(ByteView data);
/// By its path or its address, "file:///...".
TexturePtr FileToTexture2D(const std::string& filePath);
SpritePtr Texture2DToSprite(const TexturePtr& tex);
SpritePtr BytesToSprite(ByteView data);

/// As PNG, or as JPEG.
void ToTexture2DFile(const TexturePtr& data, const std::filesystem::path& filepath, bool isJPG);
TexturePtr CreateTexture2DSolidColor(int width, int height, Color col);

/// The part whose lower left corner lies at (x, y). None, and an error in the log, when it doesn't lie inside.
TexturePtr CropTexture2D(const TexturePtr& tex, int x, int y, int w, int h);
/// The middle. From a smaller picture as much as there is, if that is allowed.
TexturePtr CropTexture2DCenter(const TexturePtr& tex, int w, int h, bool getMinSizeIfWidthHeightOver);
TexturePtr CropCenterSquare(const TexturePtr& tex, int size, bool getMinSizeIfWidthHeightOver);

}  // namespace Korvane::Utilities
