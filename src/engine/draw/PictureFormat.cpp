/*
 * Tells the kind and size of a picture from its raw bytes, without decoding it. DetectPicture
 * chooses by signature and leaves JPEG and WebP to helpers, while IsWholePng walks the chunks of a
 * PNG on its own. Fields are read through Header, so a file that is cut off yields zeros there.
 */
#include "draw/PictureFormat.h"

#include <string_view>

namespace engine {

namespace {

/// Numbers at fixed places of a file; past its end they read as 0.
struct Header {
    ByteView bytes;

    int At(std::size_t place) const { return place < bytes.size() ? bytes[place] : 0; }
    int Big16(std::size_t place) const { return At(place) << 8 | At(place + 1); }
    int Little16(std::size_t place) const { return At(place) | At(place + 1) << 8; }
    int Little24(std::size_t place) const { return Little16(place) | At(place + 2) << 16; }
    /// Sides of more than 31 bits read as negative.
    int Big32(std::size_t place) const {
        return static_cast<int>(static_cast<unsigned>(Big16(place)) << 16 | static_cast<unsigned>(Big16(place + 2)));
    }
    bool Has(std::string_view text, std::size_t place) const {
        // The cast matters where char is signed: 0x89 would otherwise be negative and match no
        // byte.
        for (std::size_t i = 0; i < text.size(); ++i)
            if (At(place + i) != static_cast<std::uint8_t>(text[i])) return false;
        return true;
    }
};

std::optional<PictureFormat> DetectJpeg(const Header& file) {
    // The size stands in the frame header, the first segment C0 to CF that is no table.
    for (std::size_t at = 2; at + 9 < file.bytes.size() && file.At(at) == 0xff;) {
        const int marker = file.At(at + 1);
        const bool isFrame = marker >= 0xc0 && marker <= 0xcf && marker != 0xc4 && marker != 0xc8 && marker != 0xcc;
        if (isFrame) return PictureFormat{"JPG", file.Big16(at + 7), file.Big16(at + 5)};
        // The length counts its own two bytes but not the marker: a segment at 2 with length 16
        // leads to 20. A second ff is only filling, so one byte is skipped.
        at += marker == 0xff ? 1 : 2 + static_cast<std::size_t>(file.Big16(at + 2));
    }
    return {};
}

std::optional<PictureFormat> DetectWebp(const Header& file) {
    if (file.Has("VP8X", 12)) return PictureFormat{"WEBP", file.Little24(24) + 1, file.Little24(27) + 1};
    if (file.Has("VP8 ", 12)) return PictureFormat{"WEBP", file.Little16(26) & 0x3fff, file.Little16(28) & 0x3fff};
    if (file.Has("VP8L", 12)) {
        const int bits = file.Little24(21);
        // Both sides are stored less one, in 14 bits each: bits holds the lower 10 of the height,
        // and byte 24 brings the upper 4.
        const int height = (bits >> 14 | file.At(24) << 10) & 0x3fff;
        return PictureFormat{"WEBP", (bits & 0x3fff) + 1, height + 1};
    }
    return {};
}

}  // namespace

std::optional<PictureFormat> DetectPicture(ByteView bytes) {
    const Header file{bytes};
    if (file.Has("\x89PNG\r\n\x1a\n", 0)) return PictureFormat{"PNG", file.Big32(16), file.Big32(20)};
    if (file.Has("\xff\xd8", 0)) return DetectJpeg(file);
    if (file.Has("RIFF", 0) && file.Has("WEBP", 8)) return DetectWebp(file);
    return {};
}

bool IsWholePng(ByteView bytes) {
    const Header file{bytes};
    constexpr std::size_t frame = 12;  // of a chunk: its length, its name and its checksum
    for (std::size_t at = 8; at + frame <= bytes.size();) {
        const int length = file.Big32(at);
        // The subtraction can't wrap, as the loop condition has just checked at + frame against
        // the size.
        if (length < 0 || static_cast<std::size_t>(length) > bytes.size() - at - frame) return false;
        if (file.Has("IEND", at + 4)) return true;
        // An IHDR chunk with 13 bytes of data at 8 leads to 33.
        at += frame + static_cast<std::size_t>(length);
    }
    return false;
}

}  // namespace engine
