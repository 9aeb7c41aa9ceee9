/*
 * Draws the members as rows in the given order; the row's index becomes the rank, so callers must
 * sort beforehand.
 */
#include "social/team/MemberList.h"

#include "framework/ui/Rows.h"
#include "social/team/MemberItemController.h"

ENGINE_COMPONENT(MemberList);

void MemberList::Show(std::vector<MemberData> members, int leader) {
    ShowRows<MemberItemController>(
        *scrollMembers, "member_item", std::move(members),
        [leader](auto& row, const MemberData& member, int rank) { row.Init(member, rank, member.id == leader); });
}
