/*
 * Fills one tab with items and keeps them in step with the save. The first Init builds rows and
 * items, later ones reuse them, and each selects the recommended item or else the first. After a
 * purchase every item gets a fresh step and the recommendation is worked out again. Export goes
 * the other way and writes the layout on screen back into table rows.
 */
#include "map/upgrades/UpgradeTabController.h"

#include <algorithm>

#include "data/stores/DataManager.h"
#include "engine/ui/Box.h"
#include "engine/ui/Layout.h"
#include "map/upgrades/UpgradeController.h"

ENGINE_COMPONENT(UpgradeTabController);

void UpgradeTabController::Init(UpgradeController& screen) {
    // The pointer also tells whether the tab has been built, so items are not made twice.
    if (!items) Build(screen);
    if (listUpgradeItemCtrl.empty()) return;
    const auto recommended = std::ranges::find_if(listUpgradeItemCtrl, &UpgradeItemController::IsRecommended);
    if (recommended == listUpgradeItemCtrl.end()) return listUpgradeItemCtrl[0]->OnSelectItem(false);
    const auto rows = static_cast<float>(items->HighestRow() + 1);
    // With 4 rows, row 0 gives 1, row 1 gives 0.75 and row 3 gives 0.25.
    scrollView->SetPosition((rows - static_cast<float>((*recommended)->Step().currentData->row)) / rows);
    (*recommended)->OnSelectItem(false);
}

void UpgradeTabController::Build(UpgradeController& screen) {
    const UpgradeArgs& kitchen = screen.Kitchen();
    items = std::make_unique<UpgradeItems>(kitchen.upgradeCfg->datas, upgradeType,
                                           DataManager::GetDataModel().Restaurant(kitchen.mapId));
    const int top = kitchen.upgradeCfg->paddingTop;
    // A paddingTop of 0 counts as not set and becomes 30.
    scrollView->content->Get<Box>()->padding->top = static_cast<float>(top == 0 ? 30 : top);
    // The index is the table's row number. Rows 0 and 1 exist even when the tab has no items.
    std::vector<Ref<SceneObject>> rows;
    // An empty shelf looks better than none.
    for (int i = 0; i <= std::max(items->HighestRow(), 1); ++i) rows.push_back(screen.MakeRow(scrollView->content));
    for (const int id : items->ListUniqueIds()) {
        const UpgradeStep step = items->Find(id);
        const Ref<SceneObject>& row = rows[static_cast<std::size_t>(std::max(step.currentData->row, 0))];
        const auto item = listUpgradeItemCtrl.emplace_back(screen.MakeItem(row));
        // Held to the last place in the row: a col of 5 among 2 children becomes 1.
        item->Owner().SetIndex(std::min(step.currentData->col, row->ChildCount() - 1));
        item->Init(step, screen);
    }
    // Comes before Appear, whose drawing reads the recommend flag.
    UpdateRecommend();
    for (const auto& item : listUpgradeItemCtrl) item->Appear();
    Layout::RebuildNow(scrollView->Owner());
}

void UpgradeTabController::OnUpgradeSuccess() {
    // Others may have come along with it.
    for (const auto& item : listUpgradeItemCtrl) item->Update(items->Find(item->Step().currentData->id));
    UpdateRecommend();
}

void UpgradeTabController::Export(std::vector<UpgradeData>& datas) const {
    for (const auto& item : listUpgradeItemCtrl) {
        const SceneObject& picture = item->Picture();
        for (UpgradeData& row : datas) {
            // No break after a match, because each level of an item has its own row and all of
            // them get the same place.
            if (row.id != item->Step().currentData->id) continue;
            row.tab = upgradeType;
            row.iconWidth = picture.Size().x;
            row.iconHeight = picture.Size().y;
            row.iconPosX = picture.AnchoredPosition().x;
            row.iconPosY = picture.AnchoredPosition().y;
            row.row = item->Owner().Parent()->Index();
            row.col = item->Owner().Index();
        }
    }
}

void UpgradeTabController::UpdateRecommend() {
    const UpgradeData* best = items->FindRecommendData();
    // Without a recommendation best is null, and the mark is taken off every item.
    for (const auto& item : listUpgradeItemCtrl) item->SetRecommend(best && best->id == item->Step().currentData->id);
}
