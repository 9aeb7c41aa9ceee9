#pragma once

#include "engine/scene/Singleton.h"
#include "engine/scene/Template.h"
#include "framework/ui/UIPopWindows.h"
#include "map/happiness/HappinessItem.h"

/// The daily checklist of small things that do the player good.
class HappinessController final : public UIPopWindows {
public:
    void OnShow() override;

    /// All normal tasks on the board are done.
    bool ClaimedAllHappiness() const;
    /// One more is: the special task may be open now.
    void OnClaimed(const HappinessItem& item);

private:
    Child<Template> happinessItem{this, "happinessItem"}, happinessSpecial{this, "happinessSpecial"};
    Child<SceneObject> happinessParent{this, "happinessParent"}, objConfetti{this, "objConfetti"};
    std::vector<Ref<HappinessItem>> listHappinessItem;
};
