/*
 * Keeps the ticks apart from the rows: `friendIds` is the truth, and each row reads its mark from
 * it when drawn. Hence a change of ticks is followed by a refresh of the list.
 */
#include "social/friends/FriendPicker.h"

#include <algorithm>

ENGINE_COMPONENT(FriendPicker);

static bool Has(const std::vector<std::string>& ids, const std::string& id) {
    return std::ranges::find(ids, id) != ids.end();
}

void FriendPicker::Show(std::vector<std::string> friends, FillRow fillRow) {
    all = std::move(friends);
    // Drops ticks of friends no longer listed, who would otherwise still be returned by
    // `FriendIds` without a row to untick them.
    std::erase_if(friendIds, [this](const std::string& id) { return !Has(all, id); });
    btnSelectAll->Owner().SetActive(!all.empty());
    if (all.empty()) imgMarkAll->SetActive(false);
    scrollRect->Init(static_cast<int>(all.size()), [this, fill = std::move(fillRow)](LoopList& list, int index) {
        const auto row = list.NewRow("friend_item");
        const std::string& id = all[static_cast<std::size_t>(index)];
        fill(*row, index);
        row->Find("imgMark")->SetActive(Has(friendIds, id));
        row->GetBelow<Button>()->Clicked.Set(this, [this, id] { Toggle(id); });
        return row;
    });
}

void FriendPicker::Toggle(const std::string& id) {
    // Nothing erased means the friend had no tick, so he gets one.
    if (std::erase(friendIds, id) == 0)
        friendIds.push_back(id);
    else if (!keepsMarkAll)
        imgMarkAll->SetActive(false);
    scrollRect->Refresh();
}

void FriendPicker::OnClickBtnSelectAll() {
    imgMarkAll->SetActive(!imgMarkAll->IsActive());
    // Adds only those without a tick, after the earlier ones: with a, b, c listed and c ticked,
    // the result is c, a, b.
    if (imgMarkAll->IsActive())
        std::ranges::copy_if(all, std::back_inserter(friendIds),
                             [this](const std::string& id) { return !Has(friendIds, id); });
    else
        friendIds.clear();
    scrollRect->Refresh();
}
