#include "draw/Texture.h"

#include <SDL_image.h>

#include <algorithm>

#include "base/Error.h"
#include "base/Log.h"
#include "draw/PictureFormat.h"

namespace engine {

namespace {

template <class T, void (*free)(T*)>
struct Free {
    void operator()(T* object) const { free(object); }
};
using Surface = std::unique_ptr<SDL_Surface, Free<SDL_Surface, SDL_FreeSurface>>;

/// A stream that only takes bytes, for the encoders.
struct Sink {
    SDL_RWops stream{};
    Bytes bytes;

    Sink() {
        stream.size = [](SDL_RWops*) -> Sint64 { return -1; };
        stream.seek = [](SDL_RWops*, Sint64, int) -> Sint64 { return -1; };
        stream.read = [](SDL_RWops*, void*, std::size_t, std::size_t) -> std::size_t { return 0; };
        stream.close = [](SDL_RWops*) { return 0; };
        stream.write = [](SDL_RWops* to, const void* data, std::size_t size, std::size_t count) {
            auto& all = static_cast<Sink*>(to->hidden.unknown.data1)->bytes;
            const auto* first = static_cast<const std::uint8_t*>(data);
            all.insert(all.end(), first, first + size * count);
            return count;
        };
        stream.hidden.unknown.data1 = this;
    }
};

template <class Encode>
Bytes Encoded(const Texture& texture, Encode encode) {
    const Surface surface(SDL_CreateRGBSurfaceWithFormatFrom(const_cast<Color*>(texture.Pixels().data()),
                                                             texture.Width(), texture.Height(), 32, texture.Width() * 4,
                                                             SDL_PIXELFORMAT_RGBA32));
    Sink sink;
    if (!surface || encode(surface.get(), &sink.stream) != 0)
        throw Error(std::string("A picture can't be encoded: ") + SDL_GetError());
    return std::move(sink.bytes);
}

}  // namespace

Texture::Texture(int textureWidth, int textureHeight, std::vector<Color> all)
    : width(textureWidth), height(textureHeight), pixels(std::move(all)) {
    if (width < 1 || height < 1 || pixels.size() != static_cast<std::size_t>(width) * static_cast<std::size_t>(height))
        throw Error("A texture needs one colour for each of its pixels");
}

std::shared_ptr<Texture> Texture::FromBytes(ByteView bytes) {
    const auto refuse = [](const std::string& why) {
        Log::Error("A picture is not used: " + why);
        return nullptr;
    };
    const auto format = DetectPicture(bytes);
    if (!format) return refuse("it is no PNG, JPEG or WebP");
    const auto fits = [](int side) { return side > 0 && side <= MaxSide; };
    if (!fits(format->width) || !fits(format->height))
        return refuse("it has " + std::to_string(format->width) + " x " + std::to_string(format->height) + " pixels");

    SDL_RWops* stream = SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size()));
    const Surface decoded(IMG_LoadTyped_RW(stream, 1, format->name));
    if (!decoded) return refuse(IMG_GetError());
    const Surface rows(SDL_ConvertSurfaceFormat(decoded.get(), SDL_PIXELFORMAT_RGBA32, 0));
    if (!rows || !fits(rows->w) || !fits(rows->h)) return refuse("it does not decode");

    std::vector<Color> pixels;
    pixels.reserve(static_cast<std::size_t>(rows->w) * static_cast<std::size_t>(rows->h));
    for (int y = 0; y < rows->h; ++y) {
        const auto* row =
            reinterpret_cast<const Color*>(static_cast<const std::uint8_t*>(rows->pixels) + y * rows->pitch);
        pixels.insert(pixels.end(), row, row + rows->w);
    }
    return std::make_shared<Texture>(rows->w, rows->h, std::move(pixels));
}

std::shared_ptr<Texture> Texture::Solid(Color color) { return std::make_shared<Texture>(1, 1, std::vector{color}); }

/// Calls `row(first pixel of the texture, first pixel of the part, length)` for each row of the part that lies inside.
template <class Row>
static void EachRow(const Texture& texture, int x, int y, int partWidth, int partHeight, Row row) {
    const int left = std::max(x, 0), right = std::min(x + partWidth, texture.Width());
    if (left >= right) return;
    for (int line = std::max(y, 0); line < std::min(y + partHeight, texture.Height()); ++line)
        row(line * texture.Width() + left, (line - y) * partWidth + left - x, right - left);
}

std::vector<Color> Texture::Read(int x, int y, int partWidth, int partHeight) const {
    std::vector<Color> part;
    EachRow(*this, x, y, partWidth, partHeight, [&](int from, int, int length) {
        part.insert(part.end(), pixels.begin() + from, pixels.begin() + from + length);
    });
    return part;
}

void Texture::Write(int x, int y, int partWidth, int partHeight, std::span<const Color> part) {
    if (partWidth < 0 || partHeight < 0 || part.size() != static_cast<std::size_t>(partWidth) * partHeight)
        throw Error("The part written to a texture needs one colour for each of its pixels");
    EachRow(*this, x, y, partWidth, partHeight,
            [&](int to, int from, int length) { std::copy_n(part.begin() + from, length, pixels.begin() + to); });
    ++version;
    grey = half = nullptr;
}

const std::shared_ptr<const Texture>& Texture::Grey() const {
    if (!grey) {
        std::vector<Color> plain = pixels;
        for (Color& pixel : plain) pixel = pixel.Grey();
        grey = std::make_shared<Texture>(width, height, std::move(plain));
    }
    return grey;
}

/// The more a pixel covers, the more its colour counts.
static Color Mean(Color a, Color b, Color c, Color d) {
    const auto byte = [](int value) { return static_cast<std::uint8_t>(value); };
    const int alpha = a.a + b.a + c.a + d.a;
    if (a.a == b.a && a.a == c.a && a.a == d.a)  // most are alike
        return {byte((a.r + b.r + c.r + d.r) / 4), byte((a.g + b.g + c.g + d.g) / 4), byte((a.b + b.b + c.b + d.b) / 4),
                a.a};
    return {byte((a.r * a.a + b.r * b.a + c.r * c.a + d.r * d.a) / alpha),
            byte((a.g * a.a + b.g * b.a + c.g * c.a + d.g * d.a) / alpha),
            byte((a.b * a.a + b.b * b.a + c.b * c.a + d.b * d.a) / alpha), byte((alpha + 2) / 4)};
}

const std::shared_ptr<const Texture>& Texture::Half() const {
    if (!half) {
        const int columns = (width + 1) / 2, rows = (height + 1) / 2;
        std::vector<Color> means;
        means.reserve(static_cast<std::size_t>(columns) * static_cast<std::size_t>(rows));
        for (int y = 0; y < rows; ++y) {
            const Color* upper = &pixels[static_cast<std::size_t>(2 * y) * static_cast<std::size_t>(width)];
            const Color* lower = 2 * y + 1 < height ? upper + width : upper;
            for (int x = 0; x < columns; ++x) {
                const int left = 2 * x, right = std::min(left + 1, width - 1);
                means.push_back(Mean(upper[left], upper[right], lower[left], lower[right]));
            }
        }
        half = std::make_shared<Texture>(columns, rows, std::move(means));
    }
    return half;
}

Bytes Texture::ToPng() const {
    return Encoded(*this, [](SDL_Surface* surface, SDL_RWops* to) { return IMG_SavePNG_RW(surface, to, 0); });
}

Bytes Texture::ToJpeg() const {
    return Encoded(*this, [](SDL_Surface* surface, SDL_RWops* to) { return IMG_SaveJPG_RW(surface, to, 0, 90); });
}

}  // namespace engine
