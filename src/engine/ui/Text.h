#pragma once

#include <optional>

#include "assets/FindAsset.h"
#include "draw/Painter.h"
#include "draw/TextBlock.h"
#include "scene/Binding.h"
#include "scene/World.h"
#include "ui/Align.h"
#include "ui/Terms.h"

namespace engine {

/// A width in canvas units and a colour: "4 #5A2A00".
struct Edge {
    float width = 0;
    Color color{0, 0, 0, 255};
};
void ReadText(std::string_view text, Edge& out);

/// What stands for each "{[NAME]}" of a term, as JSON.
struct TermParameters {
    Terms::Params all;
};
void ReadText(std::string_view json, TermParameters& out);

/// Words on the screen: a text as it stands, or a term that follows the player's language.
///
/// When other values than the text are changed on one that sizes itself, call `Layout::RebuildNow`.
class Text final : public Component, public Drawable, public Arranger {
public:
    void SetText(std::string to);
    /// Without new parameters it keeps the old ones.
    void SetTerm(std::string to, Terms::Params params = {}, std::optional<bool> fitsBest = {});
    /// What is shown, markup included.
    const std::string& Get() const;

    /// By its name in the folder "fonts" of the content; "bold" when none is given.
    Field<FontPtr> font{this, "font"};
    Field<float> fontSize{this, "fontSize", 42.0f};
    Field<Color> color{this, "color"};
    Field<Align> align{this, "align"};
    /// Goes to the next line at the edge of the rectangle.
    Field<bool> wrap{this, "wrap", true};
    /// Takes the largest whole font size, up to its own, with which the text fits the rectangle.
    Field<bool> bestFit{this, "bestFit", false};
    /// A line along the edge of the letters, half of it outside.
    Field<Edge> outline{this, "outline"};
    /// The letters again, so far below.
    Field<Edge> shadow{this, "shadow"};
    /// Whether tags such as <b> count. Never for what players write.
    Field<bool> markup{this, "markup", false};
    /// Sides of the object that follow the text.
    Field<Fit> fit{this, "fit"};
    /// As far as a width that follows the text may go; then it takes more lines, all about as long. 0 for no limit.
    Field<float> maxWidth{this, "maxWidth"};

    /// Without a line break that the text doesn't have itself.
    float PreferredWidth() const;
    /// In the object's width.
    float PreferredHeight() const;
    /// How far the first letters of a single line reach.
    float Reach(std::size_t letters) const;

    void OnCreate() override;
    void Draw(Painter& painter) override;
    void Arrange() override;
    const Component& Self() const override { return *this; }

private:
    void Changed();
    /// The narrowest with which it takes no more lines than with the widest.
    float EvenWidth() const;
    TextStyle Style() const;
    /// None without a font.
    const TextBlock* Block() const;

    Field<std::string> text{this, "text"}, term{this, "term"};
    Field<TermParameters> parameters{this, "parameters"};
    mutable std::optional<std::string> shown;
    // The block, and what it was made for.
    mutable std::optional<TextBlock> block;
    mutable TextStyle blockStyle;
    mutable Vec2 blockRoom;
};

}  // namespace engine
