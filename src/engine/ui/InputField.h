#pragma once

#include <string>

#include "base/Event.h"
#include "draw/Painter.h"
#include "draw/Sprite.h"
#include "scene/Binding.h"
#include "ui/Touchable.h"

namespace engine {

class Text;

/// One line that the player types. It stands in the text `label`; while it is empty, `placeholder` shows instead.
class InputField final : public Touchable, public Drawable {
public:
    /// Raised whenever code or the player sets another text.
    Event<const std::string&> Changed;
    /// The player pressed Return; `EndEdit` follows.
    Event<const std::string&> Submitted;
    /// The keys went elsewhere.
    Event<const std::string&> EndEdit;

    /// The longest text, in UTF-16 units as always for what players write; 0 for any length.
    Field<int> limit{this, "limit"};

    const std::string& Get() const { return text; }
    void SetText(std::string_view to);
    /// Gives it the keys, with the caret behind the text.
    void Focus();
    /// Those of `Submitted` and `EndEdit`.
    void RemoveHandlers();

    void OnCreate() override;
    void OnDisable() override;
    void OnPress() override;
    void OnFocus() override;
    void OnKey(const InputEvent& event) override;
    void OnBlur() override;
    void Draw(Painter& painter) override;

private:
    bool IsFocused() const;
    std::size_t Length() const;  ///< in letters
    void Show();
    /// Puts other letters in the place of some, as many as the limit allows.
    void Replace(std::size_t from, std::size_t to, std::string_view with);
    void MoveCaret(std::size_t to);

    Child<Text> label{this, "label"};
    Child<SceneObject> placeholder{this, "placeholder", Optional};
    Field<std::string> text{this, "text"};
    std::size_t caret = 0;  // in front of that letter
    double caretMoved = 0;  // when it last did
    float slid = 0;         // how far the label moved to the left, so that the caret is in view
    Sprite bar;             // the caret
};

}  // namespace engine
