#pragma once

#include <map>
#include <string>

#include "engine/scene/Binding.h"
#include "engine/ui/Touchable.h"

/// Explains something on a popup in a speech bubble over it. There is only one such bubble at a time.
namespace Hint {

using Parameters = std::map<std::string, std::string>;

void Show(const Ref<SceneObject>& at, const std::string& term, const Parameters& parameters = {}, double seconds = 2);
/// Takes the bubble back if it is at that object.
void Hide(const Ref<SceneObject>& at);
/// A second call for the same object takes the bubble back.
void Toggle(const Ref<SceneObject>& at, const std::string& term, const Parameters& parameters = {}, double seconds = 2);

}  // namespace Hint

/// A picture that says what it stands for when it is tapped.
class DescriptionIcon final : public Touchable {
public:
    Field<std::string> content{this, "content"};  ///< a term

    void OnPress() override { Hint::Toggle(&Owner(), content); }
};
