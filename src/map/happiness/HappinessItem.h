/*
 * Declares one entry of the checklist, which keeps a copy of its task and a Ref to its board. Init
 * comes first, then UpdateState after each change of the claims.
 */
#pragma once

#include "data/tables/GoalTables.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/ui/ActionButton.h"

// Only declared here, because the controller's header includes this one.
class HappinessController;

/// A task of the checklist.
class HappinessItem final : public Component {
public:
    void Init(const Ref<HappinessController>& itsController, const HappinessData& data);
    /// What its button says, and whether it can be pressed.
    void UpdateState();
    // Reached from the special task's button, or from the timer popup for a normal task.
    void OnClaim();

    const HappinessData& Task() const { return happinessData; }
    bool IsSpecial() const { return happinessData.type == HappinessType::Special; }

private:
    void OnClickBtnClaim();

    ActionButton btnClaim{this, "btnClaim", &HappinessItem::OnClickBtnClaim};
    Child<Text> txtClaim{this, "btnClaim/label"}, txtContent{this, "txtContent"}, txtRewards{this, "txtRewards"};
    Child<Image> iconRewards{this, "iconRewards"};
    Child<SceneObject> done{this, "done"};

    HappinessData happinessData;
    Ref<HappinessController> controller;
};
