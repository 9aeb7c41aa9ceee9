#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/ui/LoopList.h"
#include "framework/ui/ActionButton.h"

/// A list of friends to tick, and one tick for all of them.
class FriendPicker final : public Component {
public:
    using FillRow = std::function<void(SceneObject& row, int index)>;

    /// Friends by their ids at the network. Who was ticked before stays so.
    void Show(std::vector<std::string> friends, FillRow fillRow);
    /// Those with a tick, in the order of ticking.
    const std::vector<std::string>& FriendIds() const { return friendIds; }

private:
    void Toggle(const std::string& id);
    void OnClickBtnSelectAll();

    Child<LoopList> scrollRect{this, "scrollRect"};
    ActionButton btnSelectAll{this, "btnSelectAll", &FriendPicker::OnClickBtnSelectAll};
    Child<SceneObject> imgMarkAll{this, "imgMarkAll"};
    /// Whether the tick for all stays when a friend loses his.
    Field<bool> keepsMarkAll{this, "keepsMarkAll"};

    std::vector<std::string> all, friendIds;
};
