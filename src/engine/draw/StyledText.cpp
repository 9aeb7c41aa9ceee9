/*
 * Turns text into letters with a style each, plainly or by reading tags. The reader takes the text
 * from the front: a tag changes the stack of open styles, and anything else gets the style on top
 * of it. A tag that is unknown or has a bad value leaves the stack alone and is taken as text.
 */
#include "draw/StyledText.h"

#include <charconv>

#include "base/Text.h"

namespace engine {

StyledText PlainText(std::string_view text) {
    StyledText letters;
    for (const char32_t code : ToCodePoints(text)) letters.push_back({code});
    return letters;
}

namespace {

// The order is that of `tagNames`, as a name's index there becomes its tag. `TagCount` is the
// index that comes out when a name isn't found.
enum Tag { Bold, Colored, Sized, TagCount };
constexpr std::string_view tagNames[TagCount]{"b", "color", "size"};

/// What is open at a place in the text, the innermost last.
class OpenTags {
public:
    explicit OpenTags(float size) : fontSize(size) {}

    /// Takes what stands between < and >. Says whether it is a tag.
    bool Take(std::string_view inner) {
        const bool isEnd = inner.starts_with('/');
        if (isEnd) inner.remove_prefix(1);
        const std::size_t equals = inner.find('=');
        const std::string name = Trim(inner.substr(0, equals));
        const std::string value = equals == inner.npos ? "" : Trim(inner.substr(equals + 1));
        const auto tag = std::ranges::find(tagNames, name) - tagNames;
        if (tag == TagCount) return false;
        // Starts from the innermost style, so that a tag opened inside another keeps what that one
        // set.
        StyledLetter style = styles.back();
        if (isEnd) return Close(static_cast<Tag>(tag));
        if (!Apply(static_cast<Tag>(tag), value, style)) return false;
        styles.push_back(style);
        tags.push_back(static_cast<Tag>(tag));
        return true;
    }

    StyledLetter Style(char32_t code) const {
        StyledLetter letter = styles.back();
        letter.code = code;
        return letter;
    }

private:
    bool Apply(Tag tag, const std::string& value, StyledLetter& style) const {
        if (tag == Bold) return style.isBold = value.empty();
        if (tag == Colored) {
            Color color;
            const bool isColor = Color::Parse(value, color);
            if (isColor) style.color = color;
            return isColor;
        }
        float size = 0;
        // The number must fill the whole value, so 20px is refused.
        const auto [end, error] = std::from_chars(value.data(), value.data() + value.size(), size);
        if (error != std::errc() || end != value.data() + value.size() || !(size > 0 && size < 1000)) return false;
        // Measured against the text's own size, not an outer tag's: 20 in a text of 40 gives 0.5
        // at any depth.
        style.scale = size / fontSize;
        return true;
    }

    /// Ends the innermost one of that kind, with all that was opened in it.
    bool Close(Tag tag) {
        const auto open = std::find(tags.rbegin(), tags.rend(), tag);
        if (open == tags.rend()) return false;
        // `base()` points one behind the tag that was found. With b, color and size open, closing
        // color leaves b, and so two styles.
        tags.erase(open.base() - 1, tags.end());
        styles.resize(tags.size() + 1);
        return true;
    }

    float fontSize;
    std::vector<Tag> tags;
    std::vector<StyledLetter> styles{{0}};  // one more than tags
};

}  // namespace

StyledText ReadMarkup(std::string_view text, float fontSize) {
    StyledText letters;
    OpenTags open(fontSize);
    while (!text.empty()) {
        const std::size_t end = text.front() == '<' ? text.find('>') : text.npos;
        if (end != text.npos && open.Take(text.substr(1, end - 1))) {
            text.remove_prefix(end + 1);
            continue;
        }
        // The search starts at 1, so that a refused < goes out as text and the loop moves on. In
        // `1 < 2` the first round takes `1 ` and the second `< 2`.
        const std::string_view part = text.substr(0, text.find('<', 1));
        for (const char32_t code : ToCodePoints(part)) letters.push_back(open.Style(code));
        text.remove_prefix(part.size());
    }
    return letters;
}

}  // namespace engine
