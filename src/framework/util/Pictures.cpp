/*
 * Turns bytes and files into textures and sprites, writes textures to files and cuts parts out of
 * them. Failures come back as null, so the steps can be chained: file to bytes, bytes to texture,
 * texture to sprite. Both ways of cutting the middle end in `CropTexture2D`, which makes the final
 * check of the bounds.
 */
#include "framework/util/Pictures.h"

#include <algorithm>

#include "engine/assets/Paths.h"
#include "engine/base/Log.h"
#include "framework/util/FileTools.h"

namespace Korvane::Utilities {

TexturePtr BytesToTexture2D(ByteView data) { return data.empty() ? nullptr : Texture::FromBytes(data); }

TexturePtr FileToTexture2D(const std::string& filePath) {
    const Files::Path file = Paths::Resolve(filePath);
    if (FileExist(file)) return BytesToTexture2D(Files::ReadBytes(file));
    Log::Error("(FileToTexture2D) File not exist! " + filePath);
    return nullptr;
}

SpritePtr Texture2DToSprite(const TexturePtr& tex) {
    if (tex) return Sprite::Whole(tex);
    Log::Error("(Texture2DToSprite) Tex is null!");
    return nullptr;
}

SpritePtr BytesToSprite(ByteView data) {
    const TexturePtr tex = BytesToTexture2D(data);
    // Tested here so that bytes without a picture don't cause a second error about a null texture.
    return tex ? Texture2DToSprite(tex) : nullptr;
}

void ToTexture2DFile(const TexturePtr& data, const std::filesystem::path& filepath, bool isJPG) {
    Files::WriteBytes(filepath, isJPG ? data->ToJpeg() : data->ToPng());
}

TexturePtr CreateTexture2DSolidColor(int width, int height, Color col) {
    return std::make_shared<Texture>(width, height, std::vector(static_cast<std::size_t>(width * height), col));
}

static TexturePtr Invalid(const char* operation) {
    Log::Error(std::string("(") + operation + ") Params are not valid!");
    return nullptr;
}

TexturePtr CropTexture2D(const TexturePtr& tex, int x, int y, int w, int h) {
    // Comparing with `Width() - x` instead of adding `x + w` avoids an overflow with large values.
    if (!tex || w <= 0 || h <= 0 || x < 0 || y < 0 || w > tex->Width() - x || h > tex->Height() - y)
        return Invalid("CropTexture2D");
    // `y` counts from the bottom, while `Read` takes the row from the top. In a picture 100 high,
    // `y` 10 and `h` 20 start at row 70.
    return std::make_shared<Texture>(w, h, tex->Read(x, tex->Height() - y - h, w, h));
}

static TexturePtr CropMiddle(const char* operation, const TexturePtr& tex, int w, int h) {
    if (!tex) return nullptr;
    // Checked before the crop so that the error names the function that was called.
    if (tex->Width() < w || tex->Height() < h) return Invalid(operation);
    // Both halves round down: 3 out of a width of 4 starts at 1, which leaves one column on the
    // left and none on the right.
    return CropTexture2D(tex, tex->Width() / 2 - w / 2, tex->Height() / 2 - h / 2, w, h);
}

TexturePtr CropTexture2DCenter(const TexturePtr& tex, int w, int h, bool getMinSizeIfWidthHeightOver) {
    if (tex && getMinSizeIfWidthHeightOver) {
        w = std::min(w, tex->Width());
        h = std::min(h, tex->Height());
    }
    return CropMiddle("CropTexture2DCenter", tex, w, h);
}

TexturePtr CropCenterSquare(const TexturePtr& tex, int size, bool getMinSizeIfWidthHeightOver) {
    // The square stays a square: 500 from a picture of 640 x 480 becomes 480 on both sides.
    if (tex && getMinSizeIfWidthHeightOver) size = std::min({size, tex->Width(), tex->Height()});
    return CropMiddle("CropCenterSquare", tex, size, size);
}

}  // namespace Korvane::Utilities
