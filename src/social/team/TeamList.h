#pragma once

#include "backend/client/APIOperation.h"
#include "engine/ui/LoopList.h"
#include "social/team/TeamData.h"

/// Teams, a row each. The next page comes when the player gets to the end, and a press shows the details of a team,
/// from where the player comes back to the list.
class TeamList final : public Component {
public:
    using Teams = std::vector<TeamData>;
    /// Asks for a page after the first, which has the number 0; none when there is only one.
    using Pages = std::function<APIQuestion<Teams>(int page)>;

    /// Asks for the teams, unless they have come already: then it only goes back to the first.
    void LoadOnce(const APIQuestion<Teams>& first, Pages pages = {});
    bool IsLoaded() const { return shows > 0; }
    void Refresh() { scrollRect->Refresh(); }
    /// In the place of those there were.
    void Show(Teams teams, Pages pages = {});

private:
    void FetchNewDatas();
    void LoadTeamDatas(const TeamData& team);

    Child<LoopList> scrollRect{this, "."};
    Child<SceneObject> noInternetMsg{this, "noInternetMsg"};
    /// With fewer teams there is no next page.
    Field<int> fewestToPage{this, "fewestToPage", 2};
    /// Whether the player hears that the backend has refused to list teams, and that there was no answer about one.
    Field<bool> tellsRefusal{this, "tellsRefusal", true}, tellsSilence{this, "tellsSilence"};

    Teams teamDatas;
    Pages nextPages;
    int teamPages = 0;  // that came after the first
    int shows = 0;      // an answer for an earlier one is too late
    bool isFetching = false;
};
