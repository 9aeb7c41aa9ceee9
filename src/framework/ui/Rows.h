#pragma once

#include <utility>
#include <vector>

#include "engine/ui/LoopList.h"

/// Shows each item in a row of its own, made from the layout's item `row`, whose component `Row` is filled with it:
///
///     ShowRows<MemberItemController>(*scrollMembers, "member_item", members,
///                                    [](auto& row, const MemberData& member, int index) { row.Init(member, index); });
template <class Row, class Item, class Fill>
void ShowRows(LoopList& list, const char* row, std::vector<Item> items, Fill fill) {
    const int count = static_cast<int>(items.size());
    list.Init(count, [row, items = std::move(items), fill = std::move(fill)](LoopList& rows, int index) {
        const Ref<SceneObject> object = rows.NewRow(row);
        fill(*object->GetBelow<Row>(), items[static_cast<std::size_t>(index)], index);
        return object;
    });
}
