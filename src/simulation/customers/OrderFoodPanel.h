#pragma once

#include <string>

#include "engine/scene/SceneObject.h"
#include "simulation/customers/CustomerState.h"

/// A customer's order in its bubble, with the bar of patience.
class OrderFoodPanel final : public Referable {
public:
    explicit OrderFoodPanel(const Ref<SceneObject>& bubble);

    /// Patience and arrival values of the level, for all bubbles.
    static void OnSetupLevel();

    const std::string& Name() const;  ///< of the customer
    Vec2 WorldPosition() const;
    /// Books a served dish.
    void SetCompleteItem(int index_s, const std::string& name, bool handleCombo);
};
