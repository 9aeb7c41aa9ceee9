#pragma once

#include <functional>
#include <string>

#include "engine/ui/Button.h"

/// A button of a component's layout, declared with the operation that a press calls:
///
///     ActionButton btnBuy{this, "btnBuy", &UIBuyHeart::OnClickButtonBuy};
///     ActionButton btnNext{this, "btnNext", [this] { ShowPage(2); }};
class ActionButton final : public Binding, public PartPtr<Button> {
public:
    template <class Owner, class Action>
    ActionButton(Owner* owner, const char* childName, Action action)
        : Binding(owner, childName),
          path(childName),
          wire([owner, action](Button& button) { button.Clicked.Set(owner, action); }) {}

    void Read(std::string_view text) override { path = text; }
    void CopyFrom(const Binding& original) override { path = static_cast<const ActionButton&>(original).path; }
    void Resolve(const Component& owner) override;

private:
    std::string path;
    std::function<void(Button&)> wire;
};
