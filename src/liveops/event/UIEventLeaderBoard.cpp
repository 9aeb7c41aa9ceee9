/*
 * Shows one board at a time, named by kind and place, and keeps the rows that came for each, so
 * that going back to one needs no new request for its first page. An answer is stored under the
 * board it was asked for, and drawn only if that one is still shown. Pulling up the end of the
 * list moves the status from None to WaitRelease, letting go moves it on to WaitLoad, and the
 * answer brings it back to None.
 */
#include "liveops/event/UIEventLeaderBoard.h"

#include "backend/client/AskAndWait.h"
#include "content/audio/AudioManager.h"
#include "content/pictures/EventPictures.h"
#include "framework/analytics/GameAnalyticManager.h"
#include "framework/ui/Notices.h"
#include "framework/ui/PopupManager.h"
#include "framework/ui/UIConstants.h"
#include "liveops/event/UIRewardEvent.h"

ENGINE_COMPONENT(LoadMoreItem);
ENGINE_COMPONENT(ButtonLeader);
ENGINE_COMPONENT(UIEventLeaderBoard);

/// So far the last place must be above the lower edge of the list; so high is the row that asks to let go.
static constexpr float pullDistance = 100;

void LoadMoreItem::Show(Status status) {
    const bool isShown = status != Status::None;
    root->SetActive(isShown);
    // With nothing to tell the row has no height, so the list seems to end at the last place.
    Owner().SetSize({Owner().Size().x, isShown ? pullDistance : 0});
    arrow->SetActive(status == Status::WaitRelease);
    waitingIcon->SetActive(status == Status::WaitLoad);
    txtTip->SetTerm(status == Status::WaitLoad ? "Loading" : "Release to Load More");
}

void ButtonLeader::ShowRestaurant(int restaurant) {
    Owner().SetActive(restaurant > 0);
    if (restaurant > 0) iconRes->sprite = EventPictures::OfRestaurant(restaurant);
}

void UIEventLeaderBoard::OnCreate() {
    // Each handler changes one half of the pair and takes the other from `shown` at the time of
    // the press: kind 2 pressed while {0, 3} is shown gives {2, 3}.
    for (int kind = 0; kind < btnTypes.Count(); ++kind)
        btnTypes[kind]->button->Clicked.Add(this, [this, kind] {
            Choose({kind, shown.place});
            GameAnalyticManager::TrackPosition(DataLeaderEvent::Of(kind).position);
        });
    for (int place = 0; place < btnRestaurants.Count(); ++place)
        btnRestaurants[place]->button->Clicked.Add(this, [this, place] { Choose({shown.kind, place}); });
    scrollLeaderBoard->Init(0, [this](LoopList& list, int index) { return OnGetItemByIndex(list, index); });
    scrollLeaderBoard->Drag.Add(this, &UIEventLeaderBoard::OnDraging);
    scrollLeaderBoard->EndDrag.Add(this, &UIEventLeaderBoard::OnEndDrag);
}

void UIEventLeaderBoard::UpdateUI() {
    event = APIEventManager::eventModel->value_or(ModelEvent());
    for (int place = 0; place < btnRestaurants.Count(); ++place)
        btnRestaurants[place]->ShowRestaurant(event.Restaurant(place));
    Choose({0, event.FirstPlace()});
}

void UIEventLeaderBoard::Choose(PosSelected board) {
    AudioManager::PlaySoundBtn();
    shown = board;
    // A pull begun on the former board doesn't count for this one.
    status = Status::None;
    for (int kind = 0; kind < btnTypes.Count(); ++kind) btnTypes[kind]->SetChosen(kind == shown.kind);
    for (int place = 0; place < btnRestaurants.Count(); ++place) btnRestaurants[place]->SetChosen(place == shown.place);
    ShowMe();
    // A page of -1 also remains after a failed first page, so choosing the board again retries it.
    // Loading comes before ShowRows, which then finds isLoading set and shows the loading sign
    // instead of `nobody`.
    if (boards[shown].page < 0) Load(shown, 0);
    ShowRows(true);
}

// The own row stays hidden until an answer comes. If it becomes the invitation, dataMe stays
// empty, and the reward window is later given rank 0.
void UIEventLeaderBoard::ShowMe() {
    dataMe = std::nullopt;
    inforMe->Owner().SetActive(false);
    const auto take = [this](const DataItemEvent& me) {
        dataMe = me;
        inforMe->Owner().SetActive(true);
        inforMe->InitData(me, DataLeaderEvent::Of(shown.kind).isOfTeams, true);
    };
    DataLeaderEvent::GetRankMe(shown.kind, Restaurant(), take, [this] {
        inforMe->Owner().SetActive(true);
        inforMe->RequestJoinTeam();
    });
}

void UIEventLeaderBoard::ShowRows(bool fromFirst) {
    const DataPageEvent& board = boards[shown];
    const int rows = static_cast<int>(board.listData.size());
    // Both signs are for a board without rows; while a further page loads, the rows stay as they
    // are.
    loading->SetActive(board.isLoading && rows == 0);
    nobody->SetActive(!board.isLoading && rows == 0);
    // One row more, which loads more.
    scrollLeaderBoard->SetCount(rows > 0 ? rows + 1 : 0, fromFirst);
}

Ref<SceneObject> UIEventLeaderBoard::OnGetItemByIndex(LoopList& list, int index) {
    const std::vector<DataItemEvent>& rows = boards[shown].listData;
    // With 20 places the indexes run from 0 to 20, and 20 is the row for more. It takes the
    // current status, so it looks right when it is built anew after scrolling.
    const bool isLast = index == static_cast<int>(rows.size());
    const Ref<SceneObject> row = list.NewRow(isLast ? "LoadMoreItem" : "ScoreEventItem");
    if (isLast)
        row->GetBelow<LoadMoreItem>()->Show(status);
    else
        row->GetBelow<ScoreEventItem>()->InitData(rows[static_cast<std::size_t>(index)],
                                                  DataLeaderEvent::Of(shown.kind).isOfTeams, false);
    return row;
}

void UIEventLeaderBoard::Load(PosSelected board, int page) {
    // One request at a time for each board: a second is dropped, not queued. OnLoaded has to clear
    // the flag, or the board could load nothing more.
    if (std::exchange(boards[board].isLoading, true)) return;
    // The window may be gone when the answer comes, so it is tested then. Null rows mean that the
    // page didn't come, which differs from a page without places.
    const auto take = [popup = Ref(this), board, page](const std::vector<DataItemEvent>* rows) {
        if (popup) popup->OnLoaded(board, page, rows);
    };
    DataLeaderEvent::GetDataItem(
        board.kind, event.Restaurant(board.place), page, [take](const auto& rows) { take(&rows); },
        [take] { take(nullptr); });
}

void UIEventLeaderBoard::OnLoaded(PosSelected where, int page, const std::vector<DataItemEvent>* rows) {
    DataPageEvent& board = boards[where];
    board.isLoading = false;
    if (rows) {
        board.page = page;
        board.listData.insert(board.listData.end(), rows->begin(), rows->end());
    } else if (page > 0) {
        // If page 3 fails after page 2, max_page becomes 3 but page stays 2, so the next pull asks
        // for page 3 again.
        board.max_page = page;
    }
    if (where != shown) return;
    status = Status::None;
    ShowRows(page == 0);
}

// Both last rows must exist: OnDraging measures the last place, and SetStatus changes the row
// below it. An empty list gives a `last` of -1 and is refused.
bool UIEventLeaderBoard::CanPull() const {
    const int last = scrollLeaderBoard->Count() - 1;
    return status != Status::WaitLoad && last > 0 && scrollLeaderBoard->Row(last) && scrollLeaderBoard->Row(last - 1);
}

void UIEventLeaderBoard::OnDraging() {
    if (!CanPull()) return;
    // Measured on the last place, since the row below it changes its height with the status. In a
    // list 800 high a y of -650 gives 150 and asks to let go; -750 gives 50 and doesn't.
    const float lowerEdge = scrollLeaderBoard->RowRect(scrollLeaderBoard->Count() - 2).y;
    const bool isFar = lowerEdge + scrollLeaderBoard->Owner().Size().y >= pullDistance;
    SetStatus(isFar ? Status::WaitRelease : Status::None);
}

void UIEventLeaderBoard::OnEndDrag() {
    if (!CanPull() || status != Status::WaitRelease) return;
    const DataPageEvent& board = boards[shown];
    // While max_page is -1 no limit is known, and the next page is always asked for.
    if (board.max_page != -1 && board.page >= board.max_page) return SetStatus(Status::None);
    SetStatus(Status::WaitLoad);
    Load(shown, board.page + 1);
}

// Dragging calls this again and again, so an unchanged status ends here. Callers must have passed
// CanPull, as the last row is used without a test.
void UIEventLeaderBoard::SetStatus(Status to) {
    if (std::exchange(status, to) == to) return;
    const int last = scrollLeaderBoard->Count() - 1;
    scrollLeaderBoard->Row(last)->GetBelow<LoadMoreItem>()->Show(status);
    scrollLeaderBoard->RowResized(last);
}

void UIEventLeaderBoard::OnClickButtonReward() {
    const auto end = BeginWaiting({}, [] { UIUtils::UnexpectErrorNotice(); });
    if (!end) return;
    // Copied now, so that the rewards open for the board that was asked about, whatever is shown
    // by then.
    const EventRewardArgs asked{shown.kind, Restaurant(), dataMe ? dataMe->rank : 0};
    DataLeaderEvent::GetDataReward(
        asked.board, asked.restaurant,
        [end, asked] {
            if (end()) PopupManager::Instance()->OpenPopupWindows(UIConstants::UIRewardEvent, {.args = asked});
        },
        [end] {
            if (end()) UIUtils::UnexpectErrorNotice();
        });
}
