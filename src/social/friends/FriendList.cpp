/*
 * Holds only the ids of the friends and looks up their member data in SocialManager on each read.
 * `Load` asks for the ids while there are none, then for the members; the notice that members have
 * come leads on to their teams.
 */
#include "social/friends/FriendList.h"

#include <algorithm>
#include <charconv>

#include "backend/client/APIOperations.h"
#include "backend/client/Ask.h"
#include "framework/core/NotificationCenter.h"
#include "social/team/SocialManager.h"

FriendList::FriendList() {
    NotificationCenter::DefaultCenter().AddObserver(this, NotificationCenterEvent::MEMBER_DATA_LOAD,
                                                    [this] { LoadTeams(); });
}

void FriendList::Load() {
    if (!memberDatas.empty()) return LoadMembers();
    // Each question takes a new number, and `Clear` raises it too: if question 1 is open when
    // `Clear` makes it 2, its answer is dropped.
    Ask(this, APIFriendGetAll(), [this, number = ++question](const std::vector<std::string>& ids) {
        if (number == question) Take(ids);
    });
}

void FriendList::Take(const std::vector<std::string>& ids) {
    isAnswered = true;
    memberDatas.clear();
    for (const std::string& text : ids) {
        int id = 0;
        const char* end = text.data() + text.size();
        // The whole text must be a positive number: "12a" stops before the end, and an empty or
        // too large one leaves `id` at 0.
        if (std::from_chars(text.data(), end, id).ptr == end && id > 0) memberDatas.push_back({.id = id});
    }
    LoadMembers();
}

void FriendList::LoadMembers() { SocialManager::Instance()->CheckMemberDataExits(memberDatas); }

void FriendList::LoadTeams() {
    std::vector<int> teams;
    for (const MemberData& each : ByStars())
        if (each.team_id != 0) teams.push_back(each.team_id);
    SocialManager::Instance()->GetTeamDataList(std::move(teams));
}

void FriendList::Clear() {
    ++question;
    isAnswered = false;
    memberDatas.clear();
}

std::vector<MemberData> FriendList::ByStars() const {
    std::vector<MemberData> friends;
    for (const MemberData& each : memberDatas)
        if (const MemberData* known = SocialManager::Instance()->GetUserData(each.id)) friends.push_back(*known);
    // Stable, so friends with equal stars keep the backend's order between refreshes.
    std::ranges::stable_sort(friends, std::greater(), &MemberData::star);
    return friends;
}
