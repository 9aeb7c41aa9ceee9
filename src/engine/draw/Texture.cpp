/*
 * Holds a picture's pixels, decoded from a file's bytes at once or by another thread, and what is
 * derived from them. `FromContent` learns the size by examining the bytes and returns while the
 * thread still works; the first call of `Pixels` waits for it and takes over the result. `fresh`
 * lists such textures until `NextFresh` hands them out as they become ready, each followed by its
 * half. Grey parts and the half are kept once they are made, and `Write` discards them. Bytes
 * refused before the thread starts are logged and give null.
 */
#include "draw/Texture.h"

#include <SDL_image.h>

#include <algorithm>
#include <deque>
#include <future>

#include "base/Error.h"
#include "base/Log.h"
#include "base/SdlThread.h"
#include "base/Static.h"
#include "draw/Lanes.h"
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
        // -1 tells SDL that the size is unknown, and below that seeking isn't possible.
        stream.size = [](SDL_RWops*) -> Sint64 { return -1; };
        stream.seek = [](SDL_RWops*, Sint64, int) -> Sint64 { return -1; };
        stream.read = [](SDL_RWops*, void*, std::size_t, std::size_t) -> std::size_t { return 0; };
        stream.close = [](SDL_RWops*) { return 0; };
        // Reports all objects as written, since fewer than `count` would mean an error to the
        // encoder.
        stream.write = [](SDL_RWops* to, const void* data, std::size_t size, std::size_t count) {
            auto& all = static_cast<Sink*>(to->hidden.unknown.data1)->bytes;
            const auto* first = static_cast<const std::uint8_t*>(data);
            all.insert(all.end(), first, first + size * count);
            return count;
        };
        // The stream points back to its own sink, so a sink must stay where it was made while it
        // is in use.
        stream.hidden.unknown.data1 = this;
    }
};

/// The library gets a format ready at its first use, which several threads may have at once.
void ReadyFormats() { [[maybe_unused]] static const int ready = IMG_Init(IMG_INIT_PNG | IMG_INIT_JPG | IMG_INIT_WEBP); }

template <class Encode>
Bytes Encoded(const Texture& texture, Encode encode) {
    ReadyFormats();
    // The surface borrows the texture's pixels without a copy, so the texture has to outlive it.
    // The encoders only read, which is why the const may be cast away. `Pixels` waits here if the
    // picture is still being decoded.
    const Surface surface(SDL_CreateRGBSurfaceWithFormatFrom(const_cast<Color*>(texture.Pixels().data()),
                                                             texture.Width(), texture.Height(), 32, texture.Width() * 4,
                                                             SDL_PIXELFORMAT_RGBA32));
    Sink sink;
    if (!surface || encode(surface.get(), &sink.stream) != 0)
        throw Error(std::string("A picture can't be encoded: ") + SDL_GetError());
    return std::move(sink.bytes);
}

}  // namespace

static std::size_t Area(int width, int height) {
    // Each side is widened before the product, which might not fit an int.
    return static_cast<std::size_t>(width) * static_cast<std::size_t>(height);
}

Texture::Texture(int textureWidth, int textureHeight, std::vector<Color> all)
    : width(textureWidth), height(textureHeight), pixels(std::move(all)) {
    // The sides are tested first, as a negative one would turn into a huge number in `Area`.
    if (width < 1 || height < 1 || pixels.size() != Area(width, height))
        throw Error("A texture needs one colour for each of its pixels");
}

/// What another thread makes of a file.
struct Texture::Decoding {
    struct Result {
        std::vector<Color> pixels;
        std::shared_ptr<const Texture> half;
    };
    // A future made by `std::async` waits for its thread when it is destroyed, so dropping a
    // texture early may take as long as the decoding.
    std::future<Result> result;
};

// `pixels` stays empty until `Pixels` collects the result; the size is already final.
Texture::Texture(int textureWidth, int textureHeight, std::shared_ptr<Decoding> thread)
    : width(textureWidth), height(textureHeight), decoding(std::move(thread)) {}

/// Throws for what is no picture, or too large a one. The rest of the bytes may still be damaged.
static PictureFormat Examine(ByteView bytes) {
    const auto format = DetectPicture(bytes);
    if (!format) throw Error("it is no PNG, JPEG or WebP");
    const auto fits = [](int side) { return side > 0 && side <= Texture::MaxSide; };
    // Tested before anything is decoded, so no memory is spent on a picture that is too large.
    if (!fits(format->width) || !fits(format->height))
        throw Error("it has " + std::to_string(format->width) + " x " + std::to_string(format->height) + " pixels");
    return *format;
}

static std::vector<Color> Decode(ByteView bytes, const PictureFormat& format) {
    if (format.name == std::string_view("PNG") && !IsWholePng(bytes)) throw Error("it is cut off or damaged");
    ReadyFormats();
    // The stream reads from `bytes` in place. The 1 in the next call makes the library close it,
    // whether loading succeeds or not.
    SDL_RWops* stream = SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size()));
    Surface rows(IMG_LoadTyped_RW(stream, 1, format.name));
    if (!rows) throw Error(IMG_GetError());
    // `Color` is copied straight from the rows below, so they must have its byte order. A failed
    // conversion leaves null, which the next check catches.
    if (rows->format->format != SDL_PIXELFORMAT_RGBA32)
        rows.reset(SDL_ConvertSurfaceFormat(rows.get(), SDL_PIXELFORMAT_RGBA32, 0));
    if (!rows || rows->w != format.width || rows->h != format.height) throw Error("it does not decode");

    std::vector<Color> pixels;
    pixels.reserve(Area(rows->w, rows->h));
    // Row by row, because a surface may pad its rows: `pitch` can be more than four bytes for each
    // pixel.
    for (int y = 0; y < rows->h; ++y) {
        const auto* row =
            reinterpret_cast<const Color*>(static_cast<const std::uint8_t*>(rows->pixels) + y * rows->pitch);
        pixels.insert(pixels.end(), row, row + rows->w);
    }
    return pixels;
}

/// The more a pixel covers, the more its colour counts.
static Color WeightedMean(Color a, Color b, Color c, Color d) {
    const auto byte = [](int value) { return static_cast<std::uint8_t>(value); };
    // Not zero, as `Mean` comes here only when the alphas differ. One opaque red pixel and three
    // clear ones give a sum of 255: the red stays 255 and the alpha becomes 257 / 4 = 64, so clear
    // pixels don't darken the edges.
    const int alpha = a.a + b.a + c.a + d.a;
    return {byte((a.r * a.a + b.r * b.a + c.r * c.a + d.r * d.a) / alpha),
            byte((a.g * a.a + b.g * b.a + c.g * c.a + d.g * d.a) / alpha),
            byte((a.b * a.a + b.b * b.a + c.b * c.a + d.b * d.a) / alpha), byte((alpha + 2) / 4)};
}

static Color Mean(Color a, Color b, Color c, Color d) {
    const std::uint32_t first = ToBits(a), difference = (first ^ ToBits(b)) | (first ^ ToBits(c)) | (first ^ ToBits(d));
    // The top byte is the alpha. Where all four are equal, weights would change nothing, and the
    // channels can be added side by side and divided by 4. Four clear pixels go that way too,
    // which avoids a division by zero.
    if (difference >> 24 != 0) return WeightedMean(a, b, c, d);
    return std::bit_cast<Color>(FromLanes((ToLanes(a) + ToLanes(b) + ToLanes(c) + ToLanes(d)) >> 2));
}

static std::shared_ptr<const Texture> HalfOf(const std::vector<Color>& pixels, int width, int height) {
    // Odd sides are rounded up: 5 x 3 becomes 3 x 2, and 1 x 1 stays as it is.
    const int columns = (width + 1) / 2, rows = (height + 1) / 2;
    std::vector<Color> means(Area(columns, rows));
    Color* mean = means.data();
    for (int y = 0; y < rows; ++y) {
        const Color* upper = &pixels[Area(width, 2 * y)];
        // The last row of an odd height is paired with itself, as is the last column below.
        const Color* lower = 2 * y + 1 < height ? upper + width : upper;
        for (int x = 0; x + 1 < width; x += 2) *mean++ = Mean(upper[x], upper[x + 1], lower[x], lower[x + 1]);
        if (const int last = width - 1; last % 2 == 0)
            *mean++ = Mean(upper[last], upper[last], lower[last], lower[last]);
    }
    return std::make_shared<Texture>(columns, rows, std::move(means));
}

static std::shared_ptr<Texture> OrNone(const auto& make) {
    try {
        return make();
    } catch (const Error& error) {
        // Only `Error` ends here, with a log entry and null; other exceptions go on to the caller.
        Log::Error(std::string("A picture is not used: ") + error.what());
        return nullptr;
    }
}

std::shared_ptr<Texture> Texture::FromBytes(ByteView bytes) {
    return OrNone([&] {
        const PictureFormat format = Examine(bytes);
        return std::make_shared<Texture>(format.width, format.height, Decode(bytes, format));
    });
}

// An entry doesn't keep its texture alive; one that nobody holds any more is dropped by
// `NextFresh`.
struct Fresh {
    std::weak_ptr<const Texture> texture;
    bool isHalf = false;
};
static Static<std::deque<Fresh>> fresh;

std::shared_ptr<Texture> Texture::FromContent(Bytes bytes) {
    return OrNone([&] {
        const PictureFormat format = Examine(bytes);
        const auto decoding = std::make_shared<Decoding>();
        // The bytes move into the task, which may outlast this call. They were examined before, so
        // a wrong format or size gives null at once, while damage found by the thread shows up
        // only in `Pixels`.
        decoding->result = std::async(std::launch::async, [format, all = std::move(bytes)] {
            const SdlThread thread;
            Decoding::Result result{Decode(all, format), {}};
            result.half = HalfOf(result.pixels, format.width, format.height);
            // Called for what it leaves behind: the half keeps its own half, so that this work is
            // done in the thread as well.
            result.half->Half();
            return result;
        });
        const std::shared_ptr<Texture> texture(new Texture(format.width, format.height, decoding));
        fresh->push_back({texture});
        return texture;
    });
}

bool Texture::IsDecoded() const {
    // Waiting for no time at all just asks. The answer is also yes when decoding has failed, as
    // the future then holds the exception.
    return !decoding || decoding->result.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
}

std::shared_ptr<const Texture> Texture::NextFresh() {
    // This has to come first, because the search below uses what `lock()` returns without a check.
    std::erase_if(*fresh, [](const Fresh& each) { return each.texture.expired(); });
    const auto next = std::ranges::find_if(*fresh, [](const Fresh& each) { return each.texture.lock()->IsDecoded(); });
    if (next == fresh->end()) return nullptr;
    // A copy, since the entry is erased next.
    const auto [texture, isHalf] = *next;
    fresh->erase(next);
    const auto found = texture.lock();
    // The half goes to the front, so the following call returns it before any other picture as
    // long as it is alive. Halves add nothing themselves, which ends the chain.
    if (!isHalf) fresh->push_front({found->Half(), true});
    return found;
}

const std::vector<Color>& Texture::Pixels() const {
    if (decoding) {
        Fenced([this] {
            // `decoding` is cleared before `get()`, which waits and may throw, so the result is
            // asked for just once. After a failure `pixels` is still empty, and the `resize` below
            // fills it with clear ones; after a success it changes nothing.
            Decoding::Result all = std::exchange(decoding, nullptr)->result.get();
            pixels = std::move(all.pixels);
            half = std::move(all.half);
        });
        pixels.resize(Area(width, height), {0, 0, 0, 0});  // what is damaged can't be seen
    }
    return pixels;
}

std::shared_ptr<Texture> Texture::Solid(Color color) { return std::make_shared<Texture>(1, 1, std::vector{color}); }

/// Calls `row(first pixel of the texture, first pixel of the part, length)` for each row of the part that lies inside.
template <class Row>
static void EachRow(const Texture& texture, int x, int y, int partWidth, int partHeight, Row row) {
    // Clips the part to the texture. With x = -2 and a part 5 wide, left is 0 and right is 3:
    // three pixels are passed on, starting at the third of the part's row.
    const int left = std::max(x, 0), right = std::min(x + partWidth, texture.Width());
    if (left >= right) return;
    for (int line = std::max(y, 0); line < std::min(y + partHeight, texture.Height()); ++line)
        row(line * texture.Width() + left, (line - y) * partWidth + left - x, right - left);
}

// What lies outside is left out, not filled up, so the result may have fewer colours than the part
// has pixels.
std::vector<Color> Texture::Read(int x, int y, int partWidth, int partHeight) const {
    std::vector<Color> part;
    const Color* all = Pixels().data();
    EachRow(*this, x, y, partWidth, partHeight,
            [&](int from, int, int length) { part.insert(part.end(), all + from, all + from + length); });
    return part;
}

void Texture::Write(int x, int y, int partWidth, int partHeight, std::span<const Color> part) {
    if (partWidth < 0 || partHeight < 0 || part.size() != static_cast<std::size_t>(partWidth) * partHeight)
        throw Error("The part written to a texture needs one colour for each of its pixels");
    Pixels();  // what is still to come would cover the part
    EachRow(*this, x, y, partWidth, partHeight,
            [&](int to, int from, int length) { std::copy_n(part.begin() + from, length, pixels.begin() + to); });
    ++version;
    // Both were made from the old pixels and are made anew when asked for. Whoever still holds one
    // keeps the old picture.
    greys.clear();
    half = nullptr;
}

// Searches by the exact rectangle, then cuts its numbers to whole pixels. The part must lie inside
// the texture: otherwise `Read` returns too few colours and the constructor throws. The reference
// points into `greys`, which `Write` clears, so copy the pointer to keep it.
const std::shared_ptr<const Texture>& Texture::Grey(Rect part) const {
    const auto known = std::ranges::find(greys, part, [](const auto& each) { return each.first; });
    if (known != greys.end()) return known->second;
    const int partWidth = static_cast<int>(part.width), partHeight = static_cast<int>(part.height);
    std::vector<Color> plain = Read(static_cast<int>(part.x), static_cast<int>(part.y), partWidth, partHeight);
    for (Color& pixel : plain) pixel = pixel.Grey();
    greys.emplace_back(part, std::make_shared<Texture>(partWidth, partHeight, std::move(plain)));
    return greys.back().second;
}

const std::shared_ptr<const Texture>& Texture::Half() const {
    Pixels();  // they may bring it along
    // Missing when the texture wasn't decoded by a thread, when that failed, or after a `Write`.
    if (!half) half = HalfOf(pixels, width, height);
    return half;
}

Bytes Texture::ToPng() const {
    // The 0 leaves the stream open, as it belongs to the sink in `Encoded`.
    return Encoded(*this, [](SDL_Surface* surface, SDL_RWops* to) { return IMG_SavePNG_RW(surface, to, 0); });
}

Bytes Texture::ToJpeg() const {
    // 90 is the JPEG quality, out of 100.
    return Encoded(*this, [](SDL_Surface* surface, SDL_RWops* to) { return IMG_SaveJPG_RW(surface, to, 0, 90); });
}

}  // namespace engine
