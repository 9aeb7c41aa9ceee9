#pragma once

#include "engine/scene/Singleton.h"
#include "engine/ui/LoopList.h"
#include "framework/ui/UIPopWindows.h"

/// The list of all restaurants. From here the player unlocks and fetches them, and jumps to them on the map.
class UINavigation final : public Singleton<UINavigation, UIPopWindows> {
public:
    void OnShow() override;
    void OnClickBtnClose() override;
    void OnClickBtnOutSide() override { OnClickBtnClose(); }
    void ClosePopup() { OnClickBtnClose(); }

    /// Shows the restaurant at that place of the map, counted from 1, with the one before it. With `isDownload` its
    /// card acts as if its button were pressed.
    void ScrollToIndexAndDownload(int indexNavi, bool isDownload);

private:
    Ref<SceneObject> OnGetItemByIndex(LoopList& cards, int index);

    Child<LoopList> scrollNavi{this, "scrollNavi"};
    int totalRest = 1;
};
