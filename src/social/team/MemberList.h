#pragma once

#include "engine/ui/LoopList.h"
#include "social/team/MemberData.h"

/// The members of a team, a row each.
class MemberList final : public Component {
public:
    /// In that order; `leader` is the id of its owner.
    void Show(std::vector<MemberData> members, int leader);

private:
    Child<LoopList> scrollMembers{this, "."};
};
