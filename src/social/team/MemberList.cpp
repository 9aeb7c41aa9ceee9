#include "social/team/MemberList.h"

#include "social/team/MemberItemController.h"

ENGINE_COMPONENT(MemberList);

void MemberList::Show(std::vector<MemberData> members, int leader) {
    memberDatas = std::move(members);
    leaderId = leader;
    scrollMembers->Init(static_cast<int>(memberDatas.size()), [this](LoopList& list, int index) {
        const auto row = list.NewRow("member_item");
        const MemberData& member = memberDatas[static_cast<std::size_t>(index)];
        row->GetBelow<MemberItemController>()->Init(member, index, member.id == leaderId);
        return row;
    });
}
