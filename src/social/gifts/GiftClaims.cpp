#include "social/gifts/GiftClaims.h"

#include <algorithm>

#include "backend/account/APIPushDataResult.h"
#include "backend/account/APIServerManager.h"
#include "backend/client/APIOperations.h"
#include "backend/client/AskAndWait.h"
#include "data/account/GivenGifts.h"
#include "data/sync/DataSyncUtils.h"
#include "engine/base/EnumNames.h"
#include "engine/base/JsonOr.h"
#include "framework/rules/Rewards.h"
#include "framework/rules/Surroundings.h"
#include "framework/ui/GiftBox.h"
#include "map/levels/UISelectLevel.h"
#include "social/mail/EmailData.h"
#include "social/mail/EmailManager.h"
#include "social/mail/GiftMail.h"

namespace GiftClaims {

namespace {

// The notes

constexpr const char* notesKey = "gift_claims";

std::vector<GiftClaim> Notes() { return FromJsonOr<std::vector<GiftClaim>>(Settings::GetString(notesKey)); }

std::string MarkOf(const GiftClaim& claim) { return std::string(NameOf(claim.source)) + std::to_string(claim.id); }

std::vector<GiftClaim> OwnNotes() {
    std::vector<GiftClaim> notes = Notes();
    std::erase_if(notes, [](const GiftClaim& note) { return note.account != DataLoginUtils::SyncUserId(); });
    return notes;
}

auto IsFor(const GiftClaim& claim) {
    return [&claim](const GiftClaim& note) {
        return note.account == claim.account && note.source == claim.source && note.id == claim.id;
    };
}

bool IsNoted(const GiftClaim& claim) { return std::ranges::any_of(Notes(), IsFor(claim)); }

std::vector<GiftClaim> NotesWithout(const GiftClaim& claim) {
    std::vector<GiftClaim> notes = Notes();
    std::erase_if(notes, IsFor(claim));
    return notes;
}

void Strike(const GiftClaim& claim) { Settings::SetString(notesKey, ToJson(NotesWithout(claim))); }

/// False when the disk has no room for it.
bool WriteDown(const GiftClaim& claim) {
    std::vector<GiftClaim> notes = NotesWithout(claim);
    notes.push_back(claim);
    Settings::SetString(notesKey, ToJson(notes));
    return Fenced(Settings::Flush);
}

/// An earlier version wrote down one letter, for whoever played.
void TakeOverOldNote() {
    constexpr const char* oldKey = "email_claim";
    const std::string text = Settings::GetString(oldKey);
    if (text.empty()) return;
    Fenced([&] {
        GiftClaim claim = GiftMail::ClaimOf(FromJson<EmailData>(text));
        claim.account = DataLoginUtils::SyncUserId();
        WriteDown(claim);
    });
    Settings::Delete(oldKey);
}

std::vector<GiftClaim> GivenNotes() {
    std::vector<GiftClaim> notes = OwnNotes();
    std::erase_if(notes, [](const GiftClaim& note) { return !IsGiven(note); });
    return notes;
}

/// Once the server has a save with them.
void StrikeGiven(const std::vector<GiftClaim>& given) {
    for (const GiftClaim& note : given) {
        if (!IsGiven(note)) continue;  // to another account, or in another save
        Strike(note);
        // Letters are many, and a claimed one has left the mailbox.
        if (note.source == GiftClaim::Source::Letter) GivenGifts::Forget(MarkOf(note));
    }
}

// The present

GiftBoxOptions BoxFor(const GiftClaim& claim) {
    switch (claim.source) {
        case GiftClaim::Source::Letter:
            return {.updateImmediately = false,
                    .cause = {.reason = EVENT_NAME::EMAIL_GIFT_REWARD, .mailLocation = claim.location},
                    .currencyChangeType = CURRENCY_CHANGE_TYPE::EMAIL_GIFT};
        case GiftClaim::Source::FriendsCode:
            return {.cause = {EVENT_NAME::REFERRAL, CURRENCY_CHANGE_LOCATION::MAP}};
        default:
            return {
                .autoPlay = true,
                .cause = {.reason = EVENT_NAME::EVENT_POPUP_CLAIM, .changeLocation = CURRENCY_CHANGE_LOCATION::MAP}};
    }
}

/// Which may open levels on the map.
void AddKeys(const GameRewardItem& reward) {
    GameUtils::AddForceResData(reward);
    if (const auto levels = UISelectLevel::Instance(); levels && reward.key > 0) {
        levels->ResetLevel();
        levels->CheckShowBtnUnlock();
    }
}

void Give(const GiftClaim& claim, const std::vector<GameRewardItem>& rewards, const Calls& calls) {
    const bool isLetter = claim.source == GiftClaim::Source::Letter;
    GiftBoxOptions box = BoxFor(claim);
    box.addImmediately = true;
    box.serverGift = MarkOf(claim);
    box.onClaimCb = calls.onOpened;
    box.topLayerOrder = !calls.onGiven && !calls.onOpened;
    const auto give = [&] {
        for (const GameRewardItem& reward : rewards)
            if (isLetter && reward.type == REWARD_TYPE::COIN) AddKeys(reward);
        UIUtils::CreateGiftBox({rewards}, std::move(box));
    };
    Fenced([&] { Settings::Together(give); });  // without room on the disk the note is still there
    const auto post = EmailManager::Instance();
    if (isLetter && post) post->CheckHasMail();
}

// The way there

using OnRewards = std::function<void(const std::vector<GameRewardItem>&)>;

void AskFor(const GiftClaim& claim, const OnRewards& take, const APIHandler::OnFailed& fail) {
    const auto takeKnown = [claim, take] { take(claim.rewards); };
    switch (claim.source) {
        case GiftClaim::Source::Letter:
            return Ask(APIUserClaimGift(claim.id), takeKnown, fail);
        case GiftClaim::Source::FriendsCode:
            return Ask(APIReferalClaim(claim.code), take, fail);
        case GiftClaim::Source::Popup:
            return Ask(APIEventPopupClaim(claim.code, claim.id), takeKnown, fail);
    }
}

/// The server won't give it. Who is to sign in again may still get it.
bool IsFinal(const APIFailure& failure) {
    return failure.IsRefused() && RefusedWith<APIPushDataResult>(failure).needReLogin != 1;
}

/// `endWaiting` lets the player go on.
void Send(const GiftClaim& claim, const Calls& calls, const std::function<void()>& endWaiting) {
    const auto fail = [=](const APIFailure& failure) {
        endWaiting();
        if (IsFinal(failure)) Strike(claim);
        if (calls.onFailed) calls.onFailed(failure);
    };
    const auto take = [=](const std::vector<GameRewardItem>& rewards) {
        endWaiting();
        const bool isHere = claim.account == DataLoginUtils::SyncUserId() && GameUtils::IsOnMap();
        if (!isHere || !IsNoted(claim)) return;  // if it is still to come, the next map brings it
        if (rewards.empty()) return Strike(claim);
        const bool isNew = !IsGiven(claim);
        if (isNew) Give(claim, rewards, calls);
        if (calls.onGiven) calls.onGiven();
        if (!isNew && calls.onOpened) calls.onOpened();
    };
    if (claim.account != DataLoginUtils::SyncUserId()) return endWaiting();
    WriteDown(claim) ? AskFor(claim, take, fail) : fail({.error = "The claim can't be written down"});
}

bool CanAsk() { return GameUtils::HasInternet() && APIServerManager::HasRoomForPresent(); }

/// First it has to be clear which save goes on: that of another device may take the place of this one.
Routine SendOnceClear(GiftClaim claim, Calls calls, std::function<void()> endWaiting) {
    co_await APIServerManager::Instance()->Push();
    if (!APIServerManager::IsSettled()) endWaiting();
    co_await Until(APIServerManager::IsSettled);
    Send(claim, calls, endWaiting);
}

}  // namespace

bool IsGiven(const GiftClaim& claim) { return GivenGifts::IsGiven(MarkOf(claim)); }

void Claim(GiftClaim claim, const Calls& calls) {
    const auto endWaiting = BeginWaiting({.atMost = patience});
    if (!endWaiting) return;
    claim.account = DataLoginUtils::SyncUserId();
    APIServerManager::Instance()->Run(SendOnceClear(std::move(claim), calls, endWaiting));
}

Routine TakeUp() {
    // What is claimed from now on can still lie in a mailbox that is open.
    const std::vector<GiftClaim> given = GivenNotes();
    co_await Until(CanAsk);
    TakeOverOldNote();
    if (OwnNotes().empty()) co_return;
    co_await APIServerManager::Instance()->Push();
    co_await Until(CanAsk);  // after a choice the save may be another one
    if (!DataSyncUtils::HasUnsent()) StrikeGiven(given);
    for (const GiftClaim& note : OwnNotes()) {
        co_await Until(CanAsk);
        if (IsGiven(note)) continue;
        const auto isAnswered = std::make_shared<bool>(false);
        const std::function<bool()> canGoOn = [isAnswered] { return *isAnswered; };
        Send(note, {}, [isAnswered] { *isAnswered = true; });
        co_await Until(canGoOn);
    }
}

}  // namespace GiftClaims
