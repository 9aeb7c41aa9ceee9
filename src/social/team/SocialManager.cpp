#include "social/team/SocialManager.h"

#include "backend/client/APIHandler.h"
#include "engine/base/Records.h"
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
    JsonValue::List unknown;
    for (const MemberData& member : members)
        if (!Find(member.id)) unknown.push_back(member.id);
    if (unknown.empty()) return TellScreens();
    APIBase request("user_info_get_list");
    request.data = {{"user_ids", JsonValue(std::move(unknown)).Text()}};
    APIHandler::Instance()->SendPost(request,
                                     [this](const APIResultBase& result) {
                                         for (const auto& [id, record] : result.data.Members())
                                             dictMemberDatas[std::stoi(id)] = FromJson<MemberData>(record.Text());
                                         TellScreens();
                                     },
                                     {});
}
