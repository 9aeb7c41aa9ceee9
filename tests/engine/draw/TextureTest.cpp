/*
 * Sends a small picture through PNG and JPEG and back, then feeds the decoders bytes that are cut,
 * altered or lying about their size. FromBytes answers what it can't read with null. FromContent
 * needs just a readable header to give a texture, and its pixels come later. The last test covers
 * reading and writing parts of a picture.
 */
#include "draw/Texture.h"

#include <gtest/gtest.h>

#include "base/Bytes.h"
#include "base/Log.h"

using namespace engine;

namespace {

// Neighbouring pixels differ in color and alpha, so a swapped, shifted or premultiplied pixel
// shows in a comparison. The largest red is 47 * 5 = 235, which still fits into a byte.
Texture Picture() {
    std::vector<Color> pixels;
    for (int i = 0; i < 48; ++i)
        pixels.push_back(Color{std::uint8_t(i * 5), 200, std::uint8_t(255 - i), std::uint8_t(i % 2 ? 255 : 128)});
    return {8, 6, pixels};
}

struct TextureTest : testing::Test {
    TextureTest() { Log::SetEcho(false); }
    ~TextureTest() override { Log::SetEcho(true); }
};

}  // namespace

TEST_F(TextureTest, PngKeepsEveryPixel) {
    const Texture picture = Picture();
    const auto read = Texture::FromBytes(picture.ToPng());
    ASSERT_TRUE(read);
    EXPECT_EQ(read->Width(), 8);
    EXPECT_EQ(read->Height(), 6);
    EXPECT_EQ(read->Pixels(), picture.Pixels());
}

TEST_F(TextureTest, JpegKeepsItsSize) {
    const auto read = Texture::FromBytes(Picture().ToJpeg());
    ASSERT_TRUE(read);
    EXPECT_EQ(read->Width(), 8);
    EXPECT_EQ(read->Height(), 6);
}

TEST_F(TextureTest, DamagedBytesGiveNoneOrAPicture) {
    const Texture picture = Picture();
    for (const Bytes& whole : {picture.ToPng(), picture.ToJpeg()}) {
        // The results are not compared, since a damaged file may still give a picture. What counts
        // is that each call returns without a crash or an exception.
        for (std::size_t length = 0; length < whole.size(); length += 11)
            Texture::FromBytes(Bytes(whole.begin(), whole.begin() + static_cast<std::ptrdiff_t>(length)));
        for (std::size_t at = 30; at < whole.size(); at += 7) {
            Bytes damaged = whole;
            damaged[at] ^= 0x5a;
            Texture::FromBytes(damaged);
        }
    }
    EXPECT_FALSE(Texture::FromBytes({}));
    EXPECT_FALSE(Texture::FromBytes(Bytes(100, 'x')));
}

TEST_F(TextureTest, ThoseOfTheContentDecodeOnTheSideAndShowNothingOfWhatIsDamaged) {
    const Texture picture = Picture();
    Bytes png = picture.ToPng();
    const auto read = Texture::FromContent(png);
    ASSERT_TRUE(read);
    EXPECT_EQ(read->Width(), 8);
    EXPECT_EQ(read->Pixels(), picture.Pixels());

    // Half the file still has its header, so there is a texture of 8 x 6, but its 48 pixels are
    // transparent. Ten bytes end before the width, and there is none.
    png.resize(png.size() / 2);
    EXPECT_EQ(Texture::FromContent(png)->Pixels(), std::vector(48, Color{0, 0, 0, 0}));
    png.resize(10);
    EXPECT_FALSE(Texture::FromContent(png));
}

TEST_F(TextureTest, TooLargeOnesAreRefusedBeforeDecoding) {
    int entries = 0;
    Log::Written->Add([&](const Log::Entry&) { ++entries; });
    Bytes png = Picture().ToPng();
    // The width is stored in bytes 16 to 19, highest first: 0x2000 + 8 makes 8200.
    png[16 + 2] = 0x20;  // the width in its header
    EXPECT_FALSE(Texture::FromBytes(png));
    // This header stores each side less one, lowest byte first: 0x1000 + 1 = 4097 and 7 + 1 = 8.
    const Bytes webp{'R', 'I', 'F', 'F', 30, 0, 0, 0, 'W', 'E', 'B',  'P', 'V', 'P', '8',
                     'X', 10,  0,   0,   0,  0, 0, 0, 0,   0,   0x10, 0,   7,   0,   0};  // 4097 x 8
    EXPECT_FALSE(Texture::FromBytes(webp));
    EXPECT_EQ(entries, 2);
    // The listener refers to a local variable, so it has to go before the test ends.
    Log::Written->Clear();
}

TEST_F(TextureTest, APngThatAnnouncesMoreThanItHoldsIsRefusedAtOnce) {
    int entries = 0;
    Log::Written->Add([&](const Log::Entry&) { ++entries; });
    Bytes png = Picture().ToPng();
    // The signature takes 8 bytes and the header chunk 25, so byte 33 is the highest of the next
    // length. The changed bit adds a gigabyte to it.
    png[33] ^= 0x40;  // a bit of the length of its first chunk of pixels, which decoders would read to its end
    EXPECT_FALSE(Texture::FromBytes(png));
    EXPECT_EQ(entries, 1);
    Log::Written->Clear();
}

TEST_F(TextureTest, PartsAreCutOffAtTheEdges) {
    Texture picture(3, 2, std::vector<Color>(6, Color{0, 0, 0, 255}));
    const Color red{255, 0, 0, 255}, black{0, 0, 0, 255};
    // Of the 2 x 2 pixels only the first lies inside the 3 x 2 picture, at its last column and
    // row. Reading from (1, 1) is cut to that row's last two pixels.
    picture.Write(2, 1, 2, 2, std::vector{red, Color(), Color(), Color()});
    EXPECT_EQ(picture.Version(), 1);
    EXPECT_EQ(picture.Read(1, 1, 5, 5), (std::vector{black, red}));
    EXPECT_TRUE(picture.Read(7, 0, 2, 2).empty());
}
