#pragma once

#include <any>

#include "engine/scene/Binding.h"
#include "framework/ui/SocialTabData.h"

/// What a tab of the social window holds.
class SocialTabController : public Component {
public:
    Field<SOCIAL_TAB> tab{this, "tab", SOCIAL_TAB::DEFAULT};

    /// The player comes to the tab, for the first time or again. `data` is what the opener of the window brought.
    virtual void Init(const std::any& data) { (void)data; }
    /// The player's team has changed: whatever was loaded of it no longer counts.
    virtual void ResetData() {}
};
