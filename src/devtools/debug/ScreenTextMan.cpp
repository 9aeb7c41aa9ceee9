/*
 * Collects errors from the log in one text and draws it as a scrollable overlay with buttons to
 * copy, clear and close it. The static functions work on the single instance, after CheckInit. The
 * text either grows at its end or is replaced as a whole, which lets SetLines measure only what is
 * new. DrawText uses those measured lines to find the part of the text that it hands to the
 * overlay.
 */
#include "devtools/debug/ScreenTextMan.h"

#include <algorithm>

#include "engine/draw/Font.h"
#include "engine/draw/Overlay.h"
#include "engine/draw/Screen.h"
#include "engine/draw/TextBlock.h"
#include "engine/input/Input.h"
#include "framework/util/LogText.h"
#include "framework/util/ThisDevice.h"

ENGINE_COMPONENT(ScreenTextMan);

static constexpr int percentHeightScrollView = 95, numButton = 3;

const std::string& ScreenTextMan::Text() {
    CheckInit();
    return Instance()->text;
}
void ScreenTextMan::SetText(std::string to) {
    CheckInit();
    Instance()->text = std::move(to);
    // The lines hold offsets into the old text, which mean nothing in the new one.
    Instance()->lines.clear();
}
void ScreenTextMan::AppendNewLine(const std::string& value) {
    CheckInit();
    Instance()->text += "\n" + value;
}
bool ScreenTextMan::IsShowing() {
    CheckInit();
    return Instance()->isShowing;
}
void ScreenTextMan::SetIsShowing(bool on) {
    CheckInit();
    Instance()->isShowing = on;
}

void ScreenTextMan::OnCreate() {
    SingletonPersistentStatic::OnCreate();
    // A second instance must not subscribe, or each error would be appended twice to the shared
    // text.
    if (Instance().Get() != this) return;
    Overlay::Draw->Add(this, &ScreenTextMan::Draw);
    if (registerLogMessages) Log::Written->Add(this, &ScreenTextMan::Collect);
}

void ScreenTextMan::Collect(const Log::Entry& entry) {
    if (entry.kind == Log::Kind::Info || entry.kind == Log::Kind::Warning) return;
    AppendNewLine(entry.text + "\n" + Korvane::Utilities::FileAndLine(entry.place) + "\n\n");
    isShowing = true;
}

void ScreenTextMan::Draw() {
    if (!isShowing) return;
    const int width = Screen::Width(), height = Screen::Height();
    // At a height of 1000 pixels the buttons take the lowest 50, and the text gets the 950 above
    // them.
    const int strip = height * (100 - percentHeightScrollView) / 100, third = width / numButton;
    const auto pixels = [](int number) { return static_cast<float>(number); };
    Overlay::SetText({}, pixels(height * 15 / 598));
    DrawText(pixels(width), pixels(height - strip), pixels(width * (width < height ? 5 : 2) / 100));

    const auto isTapped = [&](int index, const char* label) {
        return Overlay::Button({pixels(third * index), pixels(height - strip), pixels(third), pixels(strip)}, label);
    };
    if (isTapped(0, "COPY")) Korvane::Utilities::SetClipboard(text);
    if (isTapped(1, "CLEAR")) SetText("");
    if (isTapped(2, "X")) isShowing = false;
}

/// Only lines near those in view are drawn, as the text may be very long.
void ScreenTextMan::DrawText(float width, float height, float barWidth) {
    // This size must equal the one Draw sets for the overlay, or the measured lines wouldn't match
    // the drawn ones. A height of 1196 gives 30.
    SetLines(width - barWidth, static_cast<float>(Screen::Height() * 15 / 598));
    const float whole = lines.empty() ? 0 : lines.back().bottom, longest = std::max(whole - height, 0.0f);
    const Vec2 finger = Input::Pointer();  // counted from the lower edge
    const float below = static_cast<float>(Screen::Height()) - finger.y;
    // A touch on the bar jumps to that share of the way: half way down shows the middle. Touches
    // in the strip of buttons don't count.
    if (Input::Held() && finger.x >= width - barWidth && below < height) scrolled = below / height * longest;
    scrolled = std::clamp(scrolled, 0.0f, longest);

    // Finds the first line that ends below y; the search works because the bottoms only grow.
    const auto lineAt = [this](float y) { return std::ranges::upper_bound(lines, y, {}, &Line::bottom); };
    // The part reaches one height beyond the view on both sides: scrolled to 2000 with a height of
    // 950, it spans from 1050 to 3900.
    const auto first = lineAt(scrolled - height), last = lineAt(scrolled + 2 * height);
    const auto before = [&](auto line) { return line == lines.begin() ? Line{} : *std::prev(line); };
    const std::size_t from = before(first).end;
    const float hidden = before(first).bottom;
    // The overlay sees only the cut part, so its position is counted from the top of that part,
    // and the height left out above is added again afterwards.
    float position = scrolled - hidden;
    Overlay::ScrollView({0, 0, width - barWidth, height}, std::string_view(text).substr(from, before(last).end - from),
                        position);
    scrolled = position + hidden;

    // With 3800 pixels of text in a view of 950 the thumb takes a quarter of the bar. The lower
    // bound of 1 keeps an empty text from dividing by zero.
    const float thumb = height * std::min(1.0f, height / std::max(whole, 1.0f));
    Overlay::Box({width - barWidth, 0, barWidth, height}, "");
    Overlay::Box({width - barWidth, longest > 0 ? scrolled / longest * (height - thumb) : 0, barWidth, thumb}, "",
                 {200, 200, 200, 230});
}

/// Measures what came since the last frame.
void ScreenTextMan::SetLines(float width, float size) {
    // Another width or size breaks the lines elsewhere, so everything is measured again.
    if (width != linesWidth || size != linesSize) lines.clear();
    linesWidth = width, linesSize = size;
    if (!Font::Bold()) return;
    const TextStyle style{.font = Font::Bold(), .fontSize = size};
    // A last line without its line break may have gone on since. When "a" becomes "a\nb", its end
    // moves from 1 to 2; if it were kept, the break would count as an empty line of its own.
    if (!lines.empty() && text[lines.back().end - 1] != '\n') lines.pop_back();
    for (std::size_t at = lines.empty() ? 0 : lines.back().end; at < text.size(); at = lines.back().end) {
        const std::size_t end = std::min(text.find('\n', at), text.size());
        const float high = TextBlock(std::string_view(text).substr(at, end - at), style, {width, 0}).Size().y;
        // An empty line still takes the height of one line.
        lines.push_back({std::min(end + 1, text.size()),
                         (lines.empty() ? 0 : lines.back().bottom) + std::max(high, Font::LineHeight * size)});
    }
}
