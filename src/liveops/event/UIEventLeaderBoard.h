#pragma once

#include <compare>

#include "engine/ui/LoopList.h"
#include "framework/ui/UIPopWindows.h"
#include "liveops/event/DataLeaderEvent.h"
#include "liveops/event/ScoreEventItem.h"

/// The last row of a board: pulled up far enough, it asks for more.
class LoadMoreItem final : public Component {
public:
    enum class Status { None, WaitRelease, WaitLoad };
    void Show(Status status);

private:
    Child<Text> txtTip{this, "txtTip"};
    Child<SceneObject> root{this, "root"}, arrow{this, "arrow"}, waitingIcon{this, "waitingIcon"};
};

/// Chooses a board of the leaderboard: its kind, or the restaurant, which it shows.
class ButtonLeader final : public Component {
public:
    void SetChosen(bool on) { tabChoose->SetActive(on); }
    void ShowRestaurant(int restaurant);

    Child<Button> button{this, "."};

private:
    Child<SceneObject> tabChoose{this, "chosen"};
    Child<Image> iconRes{this, "iconRes", Optional};
};

/// The standings of the weekly event: three boards for each of its restaurants.
class UIEventLeaderBoard final : public UIPopWindows {
public:
    void OnCreate() override;

protected:
    void UpdateUI() override;

private:
    /// Which board, and in which restaurant of the event.
    struct PosSelected {
        int kind = 0, place = 0;
        auto operator<=>(const PosSelected&) const = default;
    };
    /// What has come of a board so far.
    struct DataPageEvent {
        int page = -1;      ///< the last one that came, from 0
        int max_page = -1;  ///< what comes from there on may not exist; unknown at first
        bool isLoading = false;
        std::vector<DataItemEvent> listData{};
    };
    using Status = LoadMoreItem::Status;

    int Restaurant() const { return event.Restaurant(shown.place); }
    void Choose(PosSelected board);
    void ShowMe();
    void ShowRows(bool fromFirst);
    Ref<SceneObject> OnGetItemByIndex(LoopList& list, int index);

    void Load(PosSelected board, int page);
    void OnLoaded(PosSelected board, int page, const std::vector<DataItemEvent>* rows);

    // Pulling for more
    bool CanPull() const;
    void OnDraging();
    void OnEndDrag();
    void SetStatus(Status to);

    void OnClickButtonReward();

    Children<ButtonLeader> btnTypes{this, "btnTypes"}, btnRestaurants{this, "btnRestaurants"};
    Child<LoopList> scrollLeaderBoard{this, "scrollLeaderBoard"};
    Child<ScoreEventItem> inforMe{this, "inforMe"};
    Child<SceneObject> loading{this, "loading"}, nobody{this, "nobody"};
    ActionButton btnReward{this, "btnReward", &UIEventLeaderBoard::OnClickButtonReward};

    ModelEvent event;  // as it was when this opened
    PosSelected shown;
    std::map<PosSelected, DataPageEvent> boards;
    std::optional<DataItemEvent> dataMe;
    Status status = Status::None;
};
