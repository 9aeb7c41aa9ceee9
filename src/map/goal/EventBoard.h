#pragma once

#include "backend/event/APIEventManager.h"
#include "engine/ui/LoopList.h"
#include "social/boards/LevelLeaderBoardItem.h"

/// The best runs of the weekly event in a restaurant, and the player's own below them.
class EventBoard final : public Component {
public:
    /// Asks the backend for them.
    void Load(int restaurant);
    void Show(const std::vector<DataItemEvent>& runs);

    void OnCreate() override;

private:
    void ShowOwn(int restaurant);

    Child<LoopList> scrollView{this, "scrollView"};
    Child<LevelLeaderBoardItem> itemMe{this, "itemMe"};
    Child<SceneObject> loading{this, "loading"}, nobody{this, "nobody"};

    std::vector<MemberData> listMemberData;
};
