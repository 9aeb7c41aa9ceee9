/*
 * Runs three popups about lives: asking friends, answering their asks, and accepting what they
 * sent. The first two share LifeRequestPopup, where a LifeRequest supplies the texts and what
 * happens after sending, and each popup supplies its own `Load` and `Refresh`. Asking draws on
 * FriendList and a record of the day of each ask; the other two read the waiting requests through
 * `LoadRequests`. Accepting deletes the request first and adds the life afterwards, with
 * `accepted` remembering across popups which gifts are still owed.
 */
#include "social/friends/LifePopups.h"

#include <algorithm>

#include "backend/client/AskAndWait.h"
#include "data/account/DataLoginUtils.h"
#include "data/stores/DataManager.h"
#include "data/stores/DataManagerEvent.h"
#include "engine/base/FirstWhere.h"
#include "engine/storage/Settings.h"
#include "engine/time/DateTimeUtils.h"
#include "framework/core/NotificationCenter.h"
#include "framework/rules/HeartController.h"
#include "framework/rules/Surroundings.h"
#include "framework/time/DurationTexts.h"
#include "framework/time/TimeUtils.h"
#include "framework/ui/TipText.h"
#include "social/friends/FriendItemController.h"
#include "social/friends/FriendList.h"
#include "social/team/SocialManager.h"

ENGINE_COMPONENT(AskHeartController);
ENGINE_COMPONENT(SendHeartController);
ENGINE_COMPONENT(AcceptHeartController);

static void OnMembersLoaded(Component* popup, const std::function<void()>& refresh) {
    NotificationCenter::DefaultCenter().AddObserver(popup, NotificationCenterEvent::MEMBER_DATA_LOAD, refresh);
}

/// Shows who has sent a request, with a face as soon as the backend has told it.
static void ShowSender(const SceneObject& row, const FBAppRequestData& request) {
    const int id = request.TryParseRequestInfo().userId;
    const MemberData* known = SocialManager::Instance()->GetUserData(id);
    MemberData sender = known ? *known : MemberData{.id = id};
    sender.name = request.from.name;
    row.GetBelow<FriendItemController>()->Init(sender);
}

/// Asks for the waiting requests of a type, and for their senders.
template <class Popup>
static void LoadRequests(Popup* popup, std::string_view type, std::function<void(FacebookManager::Requests)> take) {
    // Without a wait there is no request either. `type` is only a view kept until the answer, so
    // callers must pass text that lives that long, such as a constant.
    const auto end = BeginWaiting({});
    if (!end) return;
    FacebookManager::GetAppRequestsData(
        [end, asker = Ref(popup), type, take = std::move(take)](const std::optional<FacebookManager::Requests>& all) {
            // Comes before the checks, so that the waiting also ends when the popup is gone or the
            // requests can't be read.
            end();
            if (!asker || !all) return;
            const FacebookManager::Requests mine = FacebookManager::ForMe(*all, type);
            std::vector<int> senders;
            for (const FBAppRequestData& request : mine) senders.push_back(request.TryParseRequestInfo().userId);
            // The popup takes its requests before the members are asked for, so its rows exist
            // when the notice of their data redraws them.
            take(mine);
            SocialManager::Instance()->GetMemberDataList(std::move(senders));
        });
}

// What both that send something share

void LifeRequestPopup::OnShow() {
    UIPopWindows::OnShow();
    // Shows what is already at hand; what `Load` brings leads to another `Refresh`.
    Refresh();
    Load();
}

void LifeRequestPopup::ShowFriends(std::vector<std::string> ids, bool isKnown, FriendPicker::FillRow fillRow) {
    // An empty list says nothing while the answer is still out, so the text for nobody waits for
    // `isKnown`.
    nobody->Owner().SetActive(isKnown && ids.empty());
    btnSend->interactable = !ids.empty();
    friends->Show(std::move(ids), std::move(fillRow));
}

void LifeRequestPopup::Send() {
    if (friends->FriendIds().empty()) return TipText::Create(&btnSend->Owner(), TipDirection::Up, request.noChoice);
    FacebookManager::SendAppRequest(
        request.type, request.title, Terms::Translate(request.message), friends->FriendIds(),
        [popup = Ref(this), onSent = request.onSent](const std::vector<std::string>& friendIds) {
            // Runs even if the popup has closed meanwhile, since the requests have gone out and
            // must be recorded. `Forget` has to precede `Refresh`, or the friends just served
            // would be listed again.
            onSent(friendIds);
            if (!popup) return;
            popup->Forget(friendIds);
            popup->Refresh();
        });
}

// Asking

static std::string Today() { return DateTimeUtils::ToShortDateStringExact(TimeUtils::StableServerTime()); }

static DataAppRequest& Asked() { return DataManager::GetDataModel().dataAppRequest; }

static constexpr LifeRequest ask{.type = FBAppRequestType::askLives,
                                 .title = "Ask for Lives!",
                                 .message = "Social/ask_heart_message",
                                 .noChoice = "Social/select_a_friend_to_ask",
                                 .onSent = [](const std::vector<std::string>& friendIds) {
                                     // Today's date takes these friends out of the list in
                                     // `AskHeartController::Refresh` until the server's date
                                     // changes.
                                     for (const std::string& id : friendIds)
                                         Asked().Change(id, [](ModelAppRequestData& asked) { asked.time = Today(); });
                                 }};

AskHeartController::AskHeartController() : LifeRequestPopup(ask) {}

void AskHeartController::OnCreate() {
    for (const char* notice : {NotificationCenterEvent::MEMBER_DATA_LOAD, NotificationCenterEvent::TEAM_DATA_LOAD})
        NotificationCenter::DefaultCenter().AddObserver(this, notice, [this] { Refresh(); });
}

void AskHeartController::Load() { FriendList::Instance().Load(); }

void AskHeartController::Refresh() {
    std::vector<MemberData> askable = FriendList::Instance().ByStars();
    // Taken before the filter, so that the text to come back later appears when there are friends
    // but none is left to ask today.
    const bool isKnown = !askable.empty();
    // `username` is the id a request is sent to, so a friend without one can't be asked. The
    // player and those already asked today drop out too.
    std::erase_if(askable, [](const MemberData& each) {
        return each.username.empty() || each.id == DataLoginUtils::SyncUserId() ||
               Asked().Get(each.username)->time == Today();
    });
    const DateTime now = TimeUtils::StableServerTime();
    // Counts to the last second of the server's day: at 22:00:00 the text gets 86399 - 79200 =
    // 7199 seconds, or 1:59:59.
    constexpr double lastSecond = 24 * 60 * 60 - 1;
    nobody->SetTerm("Social/comeback_later_to_ask_heart",
                    {{"TIME", GameUtils::GetTimeStringByTimeSpan(now.Date() + lastSecond - now)}});

    std::vector<std::string> ids;
    for (const MemberData& each : askable) ids.push_back(each.username);
    // The rows are drawn after this method has ended, so the callback owns a copy. Its indexes fit
    // because `ids` was built from it in the same order.
    ShowFriends(std::move(ids), isKnown, [askable](SceneObject& row, int index) {
        row.GetBelow<FriendItemController>()->Init(askable[static_cast<std::size_t>(index)]);
    });
}

// Giving

/// They have what they asked for, however often they did.
static void DeleteAsksOf(const std::vector<std::string>& friendIds) {
    // Reads the requests anew, because the popup keeps just one ask of each friend: for a friend
    // who asked three times, all three are deleted here.
    FacebookManager::GetAppRequestsData([friendIds](const std::optional<FacebookManager::Requests>& all) {
        if (!all) return;
        for (const FBAppRequestData& each : *all)
            if (each.IsType(FBAppRequestType::askLives) && std::ranges::count(friendIds, each.from.id) > 0)
                FacebookManager::DeleteAppRequest(each.id);
    });
}

static constexpr LifeRequest give{.type = FBAppRequestType::sendLives,
                                  .title = "Send a Life to a Friend!",
                                  .message = "Social/send_heart_message",
                                  .noChoice = "Social/select_a_friend_to_send",
                                  .onSent = DeleteAsksOf};

SendHeartController::SendHeartController() : LifeRequestPopup(give) {}

void SendHeartController::OnCreate() {
    OnMembersLoaded(this, [this] { Refresh(); });
}

void SendHeartController::Load() {
    LoadRequests(this, FBAppRequestType::askLives, [this](const FacebookManager::Requests& asks) {
        // From here on the asks count as known, even if none follow; before that, `Refresh` shows
        // no rows and no text for nobody.
        fBAppRequestDatas.emplace();
        // One row for each friend, with the first of his asks.
        for (const FBAppRequestData& each : asks)
            if (std::ranges::none_of(*fBAppRequestDatas,
                                     [&](const auto& other) { return other.from.id == each.from.id; }))
                fBAppRequestDatas->push_back(each);
        Refresh();
    });
}

void SendHeartController::Forget(const std::vector<std::string>& friendIds) {
    // The optional has a value here: sending needs a ticked friend, and ticks come only from
    // loaded asks.
    std::erase_if(*fBAppRequestDatas,
                  [&](const FBAppRequestData& each) { return std::ranges::count(friendIds, each.from.id) > 0; });
}

void SendHeartController::Refresh() {
    std::vector<std::string> ids;
    const FacebookManager::Requests asks = fBAppRequestDatas.value_or(FacebookManager::Requests());
    for (const FBAppRequestData& each : asks) ids.push_back(each.from.id);
    ShowFriends(std::move(ids), fBAppRequestDatas.has_value(),
                [asks](SceneObject& row, int index) { ShowSender(row, asks[static_cast<std::size_t>(index)]); });
}

// Accepting

/// By the player's account and the request.
using LifeGift = std::pair<int, std::string>;
/// Whether they have come: each comes once, however many taps and answers there were.
static Static<std::map<LifeGift, bool>> accepted;

static void Give(const LifeGift& gift) {
    // The account is compared first, so a gift of another account stays unmarked and can still
    // come when that account is back. `exchange` marks the gift and returns the old mark; a second
    // call finds true and adds nothing.
    if (gift.first != DataLoginUtils::SyncUserId() || std::exchange((*accepted)[gift], true)) return;
    HeartController::AddHeart(1);
    Fenced(Settings::Flush);  // nobody sends it again
    DataManagerEvent::RaiseCurrencyEvents(DATA_CURRENCY::GEMS, 0);
}

/// What waits no longer has been accepted, even if no answer has said so.
static void GiveAllBut(const FacebookManager::Requests& waiting) {
    // `waiting` must hold all lives that wait, because absence counts as proof: if gift "a" was
    // accepted and only "b" waits, "a" is given. A failed read must not arrive here as an empty
    // list; both callers return before that.
    for (const auto& [gift, hasCome] : *accepted)
        if (std::ranges::find(waiting, gift.second, &FBAppRequestData::id) == waiting.end()) Give(gift);
}

void AcceptHeartController::OnCreate() {
    noAcceptRequests->SetActive(false);
    OnMembersLoaded(this, [this] { scrollRect->Refresh(); });
}

void AcceptHeartController::OnShow() {
    UIPopWindows::OnShow();
    LoadRequests(this, FBAppRequestType::sendLives, [this](FacebookManager::Requests lives) {
        // Must come before the move below, which may leave `lives` empty and make each accepted
        // gift look gone.
        GiveAllBut(lives);
        fBAppRequestDatas = std::move(lives);
        Refresh();
    });
}

void AcceptHeartController::Refresh() {
    noAcceptRequests->SetActive(fBAppRequestDatas.empty());
    scrollRect->Init(static_cast<int>(fBAppRequestDatas.size()), [this](LoopList& list, int index) {
        const auto row = list.NewRow("friend_item");
        const FBAppRequestData& gift = fBAppRequestDatas[static_cast<std::size_t>(index)];
        ShowSender(*row, gift);
        const auto button = row->Find("btnAccept");
        // The id is copied, since the vector changes when gifts are accepted.
        button->Get<Button>()->Clicked.Set(this, [this, button, id = gift.id] { OnAcceptHeart(button, id); });
        return row;
    });
}

void AcceptHeartController::OnAcceptHeart(const Ref<SceneObject>& button, const std::string& requestId) {
    // With full or endless hearts the request is left waiting, so the life can still be taken
    // later.
    const bool needsNone = HeartController::CheckHasTimeInfinity() || HeartController::CheckMaxHeart();
    if (GameUtils::HasInternet() && needsNone)
        return TipText::Create(button, TipDirection::Up, "Social/your_heart_is_full");
    const auto end = BeginWaiting({});
    if (!end) return;
    // Keeps the account of the moment of the tap, as the answer may come after a change of
    // account.
    const LifeGift gift{DataLoginUtils::SyncUserId(), requestId};
    // Noted before the deletion, so a gift whose answer is lost is still known as owed. An
    // existing entry stays as it is, so another tap doesn't turn a given life back into an owed
    // one.
    accepted->try_emplace(gift);
    FacebookManager::DeleteAppRequest(requestId, [end, popup = Ref(this), gift](bool isGone) {
        end();
        if (isGone) {
            // Before the check of the popup: the request is gone, so the life is due even if the
            // window has closed.
            Give(gift);
            if (!popup) return;
            std::erase_if(popup->fBAppRequestDatas, [&](const auto& each) { return each.id == gift.second; });
            return popup->Refresh();
        }
        // No success doesn't prove that the request still waits, so the list decides. If that
        // can't be read either, the gift stays owed until a later reading, such as the next
        // opening of this popup.
        FacebookManager::GetAppRequestsData([popup](const std::optional<FacebookManager::Requests>& all) {
            if (!all) return;
            GiveAllBut(*all);
            if (!popup) return;
            popup->fBAppRequestDatas = FacebookManager::ForMe(*all, FBAppRequestType::sendLives);
            popup->Refresh();
        });
    });
}
