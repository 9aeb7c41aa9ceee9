#include "draw/Font.h"

#include <cmath>

#include "assets/Resources.h"
#include "base/Error.h"
#include "base/Static.h"
#include "draw/FontFile.h"

namespace engine {

static Static<GlyphPages> pages;
static Static<FontPtr> bold;

const FontPtr& Font::Bold() {
    if (!*bold) bold = Resources::Load<Font>("fonts/bold");
    return bold;
}

Font::Font(std::vector<Bytes> contents) {
    if (contents.empty()) throw Error("A font needs at least one file");
    for (Bytes& content : contents) files.push_back(std::make_unique<FontFile>(std::move(content)));
    baseline = (LineHeight + files[0]->CapitalHeight()) / 2;
}

Font::~Font() = default;

FontFile& Font::FileOf(char32_t letter) const {
    for (const auto& file : files)
        if (file->Has(letter)) return *file;
    return *files[0];
}

/// It only changes the emoji before it: its skin, its frame, or what it is joined with.
static bool IsModifier(char32_t letter) {
    const auto isBetween = [letter](char32_t first, char32_t last) { return letter >= first && letter <= last; };
    return letter == 0x200D || letter == 0x20E3 || isBetween(0xFE00, 0xFE0F) || isBetween(0x1F3FB, 0x1F3FF) ||
           isBetween(0xE0020, 0xE007F);
}

float Font::Advance(char32_t letter, char32_t next) const {
    if (IsModifier(letter)) return 0;
    const auto [known, isNew] = advances.try_emplace(std::uint64_t{letter} << 32 | next);
    if (isNew) {
        const FontFile& file = FileOf(letter);
        // Some letters move closer together. Those of the other files might melt into one, as flags do.
        const bool isPair = next != 0 && &file == files[0].get() && &FileOf(next) == &file;
        known->second = isPair ? file.Width({letter, next}) - file.Width({next}) : file.Width({letter});
    }
    return known->second;
}

const Glyph& Font::Draw(char32_t letter, float pixels, float outline) const {
    if (round != pages->Round()) {
        round = pages->Round();
        glyphs.clear();
    }
    // Steps of an eighth and a quarter of a pixel
    const auto size = static_cast<std::uint64_t>(std::lround(pixels * 8));
    const auto width = static_cast<std::uint64_t>(std::lround(outline * 4));
    const std::uint64_t key = std::uint64_t{letter} << 32 | size << 12 | width;
    const auto found = glyphs.find(key);
    if (found != glyphs.end()) return found->second;
    if (IsModifier(letter)) return glyphs[key] = {};
    return glyphs[key] = pages->Add(FileOf(letter).Draw(letter, static_cast<float>(size) / 8, outline));
}

}  // namespace engine
