/*
 * Keeps the loaded teams in one vector and lets a reused row list draw from it. `LoadOnce` gets
 * the first page and hands it to `Show`, which starts a new list; building the last row then
 * triggers `FetchNewDatas`, which appends. The counter `shows` separates answers for the current
 * list from those for a replaced one.
 */
#include "social/team/TeamList.h"

#include "backend/client/APIOperations.h"
#include "backend/client/AskAndWait.h"
#include "framework/rules/Surroundings.h"
#include "framework/ui/PopupManager.h"
#include "framework/ui/UIConstants.h"
#include "social/team/APITeamMeResult.h"
#include "social/team/TeamItemController.h"
#include "social/window/SocialTips.h"
#include "social/window/StepAside.h"

ENGINE_COMPONENT(TeamList);

void TeamList::LoadOnce(const APIQuestion<Teams>& first, Pages pages) {
    if (IsLoaded()) return scrollRect->ScrollTo(0);
    // Without a connection nothing is asked and `shows` stays 0, so the next call tries again.
    noInternetMsg->SetActive(!GameUtils::HasInternet());
    if (noInternetMsg->IsActive()) return;
    const auto show = [this, pages = std::move(pages)](const Teams& teams) { Show(teams, pages); };
    const auto tell = [this](const APIFailure& failure) {
        noInternetMsg->SetActive(!failure.IsRefused());
        if (failure.IsRefused() && tellsRefusal) SocialTips::Tell(*this, SocialTips::UNEXPECTED_ERROR);
    };
    AskAndWait(this, {.atMost = 3, .at = Owner().Position()}, first, show, tell);
}

void TeamList::Show(Teams teams, Pages pages) {
    // Makes pages still on their way for the old list too late; `isFetching` is cleared below so
    // that the new list needn't wait for them.
    ++shows;
    teamDatas = std::move(teams);
    nextPages = std::move(pages);
    teamPages = 0;
    isFetching = false;
    scrollRect->Init(static_cast<int>(teamDatas.size()), [this](LoopList& list, int index) {
        const int count = list.Count();
        // With 20 teams, row 19 asks for more, provided row 18 exists.
        if (count >= fewestToPage && index == count - 1 && list.Row(index - 1)) FetchNewDatas();
        const auto row = list.NewRow("team_item");
        const TeamData& team = teamDatas[static_cast<std::size_t>(index)];
        // The team is copied, because appending a page may move the vector's elements.
        row->GetBelow<TeamItemController>()->Init(team, index, [this, team] { LoadTeamDatas(team); });
        return row;
    });
}

void TeamList::FetchNewDatas() {
    if (isFetching || !nextPages || !GameUtils::HasInternet()) return;
    isFetching = true;
    const auto add = [this, asked = shows](const Teams& more) {
        // A late answer must not touch `isFetching` either, as it may belong to a newer request by
        // now.
        if (asked != shows) return;
        isFetching = false;
        // The page number stays as it was, so reaching the end again asks for the same page.
        if (more.empty()) return;
        ++teamPages;
        teamDatas.insert(teamDatas.end(), more.begin(), more.end());
        scrollRect->SetCount(static_cast<int>(teamDatas.size()));
    };
    const auto giveUp = [this, asked = shows](const APIFailure&) {
        if (asked == shows) isFetching = false;
    };
    // Page 0 came first: with `teamPages` at 0 this asks for 1, and after that has arrived for 2.
    Ask(this, nextPages(teamPages + 1), add, giveUp);
}

void TeamList::LoadTeamDatas(const TeamData& team) {
    const auto open = [this](const APITeamMeResult& found) {
        // The player may have left the list while waiting; then no details open.
        if (!IsOpen(*this)) return;
        const auto comeBack = StepAside(*this);
        PopupManager::Instance()->OpenPopupWindows(UIConstants::UITeamDetail,
                                                   {.args = found, .onHideCallBack = comeBack});
    };
    const auto tell = [this](const APIFailure& failure) {
        if (failure.IsRefused())
            SocialTips::Tell(*this, failure.Message());
        else if (tellsSilence)
            SocialTips::Tell(*this, SocialTips::UNEXPECTED_ERROR);
    };
    AskAndWait(this, {.at = Owner().Position()}, APITeamGetInfo(team.id), open, tell);
}
