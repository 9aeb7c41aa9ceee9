#pragma once

#include <functional>
#include <memory>
#include <span>
#include <vector>

#include "base/Bytes.h"
#include "base/Color.h"
#include "base/Geometry.h"

namespace engine {

/// A picture in memory. Whoever draws with it holds it; renderers keep their own copy of it and follow its `Version`.
///
/// Pixels lie row by row from the top, with straight alpha.
class Texture {
public:
    static constexpr int MaxSide = 4096;

    Texture(int width, int height, std::vector<Color> pixels);

    /// PNG, JPEG or WebP. None, and a log entry, when the bytes are no such picture or it is too large.
    static std::shared_ptr<Texture> FromBytes(ByteView bytes);
    /// The same for content, which was checked when it was made. It is there at once, and its pixels are decoded on
    /// another thread; only who needs them earlier waits. Damage behind its first bytes leaves it transparent.
    static std::shared_ptr<Texture> FromContent(Bytes bytes);
    /// One after the other, those of `FromContent` whose pixels have come, and their halves. None when there is no
    /// other by now. So renderers make their copies before they are needed.
    static std::shared_ptr<const Texture> NextFresh();
    static std::shared_ptr<Texture> Solid(Color color);

    int Width() const { return width; }
    int Height() const { return height; }
    const std::vector<Color>& Pixels() const;
    /// Nobody would wait for its pixels.
    bool IsDecoded() const;
    /// The part is cut off at the edges.
    std::vector<Color> Read(int x, int y, int partWidth, int partHeight) const;
    void Write(int x, int y, int partWidth, int partHeight, std::span<const Color> part);

    Bytes ToPng() const;
    Bytes ToJpeg() const;

    // Versions of the picture, made at the first call and after each `Write`
    /// A part without its colours, for what is switched off. Of an atlas page most is never asked for.
    const std::shared_ptr<const Texture>& Grey(Rect part) const;
    /// Half as wide and high, for what is drawn so small that smooth drawing would skip pixels.
    const std::shared_ptr<const Texture>& Half() const;

    /// Grows with every `Write`.
    int Version() const { return version; }

private:
    struct Decoding;

    Texture(int textureWidth, int textureHeight, std::shared_ptr<Decoding> thread);

    int width, height, version = 0;
    mutable std::vector<std::pair<Rect, std::shared_ptr<const Texture>>> greys;
    mutable std::shared_ptr<const Texture> half;
    mutable std::vector<Color> pixels;
    mutable std::shared_ptr<Decoding> decoding;  // none once they are there
};

}  // namespace engine
