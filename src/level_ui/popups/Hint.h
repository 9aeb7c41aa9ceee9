#pragma once

#include <map>
#include <string>

#include "engine/time/Tween.h"
#include "engine/ui/Text.h"
#include "engine/ui/Touchable.h"

/// Explains something on a popup: on its `HintLine`, or without one in a speech bubble over it. There is only one
/// explanation at a time.
namespace Hint {

using Parameters = std::map<std::string, std::string>;

void Show(const Ref<SceneObject>& at, const std::string& term, const Parameters& parameters = {}, double seconds = 2);
/// Takes it back if it is about that object.
void Hide(const Ref<SceneObject>& at);
/// A second call for the same object takes it back.
void Toggle(const Ref<SceneObject>& at, const std::string& term, const Parameters& parameters = {}, double seconds = 2);

}  // namespace Hint

/// A line of text on a popup that explains what is tapped, so that nothing gets covered, and then shows its own words
/// again.
class HintLine final : public Component {
public:
    void Say(const Ref<SceneObject>& what, const std::string& term, const Hint::Parameters& parameters, double seconds);
    /// Back to its own words.
    void Rest();
    bool IsAbout(const Ref<SceneObject>& what) const { return what && about == what; }

    void OnEnable() override { Rest(); }

private:
    Field<std::string> heading{this, "heading"};  ///< a term
    Child<Text> text{this, "."};
    Ref<SceneObject> about;
    Tween resting;
};

/// A picture that says what it stands for when it is tapped.
class DescriptionIcon final : public Touchable {
public:
    Field<std::string> content{this, "content"};  ///< a term

    void OnPress() override { Hint::Toggle(&Owner(), content); }
};
