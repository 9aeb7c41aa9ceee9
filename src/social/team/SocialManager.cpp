#include "social/team/SocialManager.h"

#include "backend/client/APIOperations.h"
#include "backend/client/APIText.h"
#include "backend/client/Ask.h"
#include "framework/core/NotificationCenter.h"

ENGINE_COMPONENT(SocialManager);

static void TellScreens() {
    NotificationCenter::DefaultCenter().PostNotification(NotificationCenterEvent::MEMBER_DATA_LOAD);
}

const MemberData* SocialManager::Find(int userId) const {
    const auto found = dictMemberDatas.find(userId);
    return found == dictMemberDatas.end() ? nullptr : &found->second;
}

void SocialManager::CheckMemberDataExits(const std::vector<MemberData>& members) {
    std::vector<int> unknown;
    for (const MemberData& member : members)
        if (!Find(member.id)) unknown.push_back(member.id);
    if (unknown.empty()) return TellScreens();
    Ask(this, APIUserInfoGetList(unknown), [this](const std::map<int, APIText<MemberData>>& found) {
        for (const auto& [id, member] : found)
            if (member.record) dictMemberDatas[id] = *member.record;
        TellScreens();
    });
}
