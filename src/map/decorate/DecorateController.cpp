/*
 * Builds the rows of the decoration shop from the table and passes the chosen item to the detail
 * panel. Init discards the old items and makes new ones; each gets this window, whose OnSelect it
 * calls when pressed. ExportJson goes the other way, from the objects on the screen back to table
 * data.
 */
#include "map/decorate/DecorateController.h"

#include <map>

#include "data/config/GameConfigManager.h"
#include "engine/base/Records.h"
#include "framework/ui/UITools.h"

ENGINE_COMPONENT(DecorateController);

void DecorateController::OnShow() {
    UIPopWindows::OnShow();
    Init(currentResId);
}

void DecorateController::Init(int resId) {
    currentResId = resId;
    UIUtils::Destroy(scrollRect->content);
    decorateItemCtrls.clear();
    std::map<int, Ref<SceneObject>> rows;  // in the order in which the table first names them
    for (const DecorateData& data : GameConfigManager::Instance()->tableDecorate.GetDecorResDatasCfg(resId)) {
        Ref<SceneObject>& row = rows[data.row];
        // A row number seen for the first time yields an empty reference, and the row is made:
        // numbers 2, 2, 1 make two rows, 2 first.
        if (!row) row = decorateRow->Make(scrollRect->content);
        // ExportJson reads the number back from this name.
        row->SetName(std::to_string(data.row));
        const auto item = decorateItemCtrls.emplace_back(decorateItem->Make(row)->Get<DecorateItemController>());
        item->Init(data, resId, *this);
    }
    scrollRect->SetPosition(1);
    // Without decorations the panel is hidden, and front() isn't called on an empty list.
    decorateDetailCtrl->Owner().SetActive(!decorateItemCtrls.empty());
    if (!decorateItemCtrls.empty()) OnSelect(*decorateItemCtrls.front());
}

void DecorateController::OnSelect(const DecorateItemController& component) {
    decorateDetailCtrl->Init(component.Data(), currentResId);
}

std::string DecorateController::ExportJson() const {
    std::vector<DecorateData> all;
    for (const auto& item : decorateItemCtrls) {
        DecorateData& data = all.emplace_back(item->Data());
        const SceneObject& picture = item->Picture();
        data.iconWidth = picture.Size().x;
        data.iconHeight = picture.Size().y;
        data.iconPosX = picture.AnchoredPosition().x;
        data.iconPosY = picture.AnchoredPosition().y;
        // Taken from the parent, so an item moved to another row is exported with that row's
        // number.
        data.row = std::stoi(item->Owner().Parent()->Name());
    }
    return ToJson(all);
}
