/*
 * Draws one request for help and sends the player's help for it over the socket. What differs
 * between lives and boosters stands in one table, which `KindOfHelp` searches by type. Helps on
 * their way stand in a map by request id, outside the rows, because a row can be given another
 * request while an answer is still due. A click writes an entry there, the button rests while that
 * entry waits, and `HearAnswer` removes it or takes its gift away.
 */
#include "social/chat/MessageHelpItem.h"

#include <algorithm>
#include <map>

#include "backend/socket/GameSocketManager.h"
#include "content/bundles/ResourceManager.h"
#include "data/account/DataLoginUtils.h"
#include "data/config/GameConfigManager.h"
#include "data/level/LevelState.h"
#include "data/stores/DataManager.h"
#include "data/stores/DataManagerEvent.h"
#include "engine/base/RowFor.h"
#include "engine/time/Clock.h"
#include "framework/rules/Rewards.h"
#include "framework/time/TimeUtils.h"
#include "framework/ui/Notices.h"
#include "framework/ui/Shortcuts.h"
#include "social/chat/TeamLine.h"
#include "social/window/SocialTips.h"

ENGINE_COMPONENT(MessageHelpItem);

/// What can be asked for.
struct MessageHelpItem::Kind {
    MESSAGE_TYPE type;
    int wanted;  ///< how many helps
    int TableSocial::*coins;
    const char* expired;  ///< what is said when it is too late
    void (GameSocketManager::*help)(int requestId);
};

const MessageHelpItem::Kind MessageHelpItem::kinds[]{
    {MESSAGE_TYPE::HEART, 3, &TableSocial::helpCoinRewards, "Social/TipText_request_expired",
     &GameSocketManager::AcceptRequestHeart},
    {MESSAGE_TYPE::BOOST, 1, &TableSocial::helpBoostCoinRewards, "Social/request_is_expried",
     &GameSocketManager::AcceptRequestBoost},
};

/// A help that waits for an answer.
struct PendingHelp {
    double until = 0;  ///< the button stays off so long
    // The count stands for no booster: a life was given, or the help has been accepted.
    BOOST_TYPE gift = BOOST_TYPE::BOOST_TYPE_COUNT;

    bool IsWaiting() const { return Clock::Real() < until; }
};
// An entry whose time has run out may stay here. It counts for nothing then, since `IsWaiting`
// compares with the clock.
static Static<std::map<int, PendingHelp>> pending;  // by request

static bool IsWaiting(int requestId) {
    const auto found = pending->find(requestId);
    return found != pending->end() && found->second.IsWaiting();
}

/// So many are left when all helps on their way have arrived.
static int Spare(BOOST_TYPE booster) {
    // With 2 of a booster in stock and one waiting help that gives the same kind, 1 is left.
    // Without this, quick clicks on several requests could promise more than the player has.
    const auto isPromised = [booster](const auto& help) {
        return help.second.gift == booster && help.second.IsWaiting();
    };
    return DataManager::GetDataModel().currency.GetBooster(booster) -
           static_cast<int>(std::ranges::count_if(*pending, isPromised));
}

// A refusal removes the entry, so the request no longer waits. An acceptance keeps `until`, so the
// button stays off for the rest of its time, but the gift is no longer subtracted in `Spare`.
// Without an earlier entry, an acceptance makes one that waits for nothing, as its `until` is 0.
void MessageHelpItem::HearAnswer(int requestId, bool isRefused) {
    if (isRefused)
        pending->erase(requestId);
    else
        (*pending)[requestId].gift = BOOST_TYPE::BOOST_TYPE_COUNT;
}

const MessageHelpItem::Kind& MessageHelpItem::KindOfHelp() const {
    return RowFor(kinds, &Kind::type, data.request_type);
}

static int Coins(int TableSocial::*coins) { return GameConfigManager::Instance()->tableSocial.*coins; }

static bool IsExpiredMsg(const MessageData& data) { return data.ExpiredTime() <= TimeUtils::StableServerTime(); }

/// None for lives, and for a booster that there isn't.
static const BoosterItemCfg* BoosterOf(const MessageData& data) {
    if (data.request_type != MESSAGE_TYPE::BOOST) return nullptr;
    return GameConfigManager::Instance()->tableBooster.GetBoosterItemCfg(static_cast<BOOST_TYPE>(data.object_type));
}

bool MessageHelpItem::CanHelp() const {
    const int me = DataLoginUtils::SyncUserId();
    // The helpers' ids are text, so the player's own number is turned into text to be compared.
    const std::vector<std::string> helpers = data.AcceptedUsers();
    return data.accepted_number < KindOfHelp().wanted && data.user_id != me && !IsExpiredMsg(data) &&
           std::ranges::count(helpers, std::to_string(me)) == 0 &&
           (data.request_type == MESSAGE_TYPE::HEART || BoosterOf(data));
}

void MessageHelpItem::UpdateUi() {
    const int wanted = KindOfHelp().wanted;
    txtSender->SetText(data.fullname);
    txtHelpsRecieved->SetText(std::to_string(data.accepted_number) + "/" + std::to_string(wanted));
    // Divided as floats: 1 help of 3 fills a third of the bar, where whole numbers would give 0.
    helpProgress->SetValue(static_cast<float>(data.accepted_number) / static_cast<float>(wanted));
    ShowAvatar(*imgAvatar);

    const BoosterItemCfg* booster = BoosterOf(data);
    const bool isLife = data.request_type == MESSAGE_TYPE::HEART;
    // The row may still hold the picture of its last request, and a booster missing from the table
    // brings no new one.
    imgIcon->sprite = {};
    const std::string picture = isLife ? "img_heart" : booster ? booster->img : "";
    if (!picture.empty())
        ResourceManager::LoadSpriteFromCommonAtlas(picture, [this](const SpritePtr& icon) { imgIcon->sprite = icon; });

    // The button is hidden when the player can't help at all, but only switched off while a help
    // waits.
    btnHelp->Owner().SetActive(CanHelp());
    btnHelp->interactable = !IsWaiting(data.request_id);
    txtOffer->SetText("+" + std::to_string(Coins(KindOfHelp().coins)));
}

void MessageHelpItem::OnClickBtnHelp() {
    if (!TeamLine::IsOpen()) return UIUtils::NoInternetNotice();
    // The row may have been drawn before the request ran out, so the time is checked again at the
    // click.
    if (IsExpiredMsg(data)) {
        SocialTips::Tell(*txtHelpsRecieved, KindOfHelp().expired);
        return btnHelp->Owner().SetActive(false);
    }
    // Null for lives, which therefore skip the check of the stock.
    const BoosterItemCfg* gift = BoosterOf(data);
    if (gift && Spare(gift->type) < 1) {
        return UIUtils::ShowMsgBox(
            {.message = "Social/msgbox_dont_have_boost", .yesText = "MSG_BOX_YES", .chooseYes = [] {
                 if (UIUtils::HasStore()) UIUtils::OpenStoreTab(levelState->CurrentRestaurant, STORE_TYPE::BOOSTER);
             }});
    }
    // Real seconds after which the button may come back even if no answer was heard. The entry is
    // written before the help is sent, so it is there for the answer.
    constexpr double longest = 5;
    (*pending)[data.request_id] = {Clock::Real() + longest, gift ? gift->type : BOOST_TYPE::BOOST_TYPE_COUNT};
    btnHelp->interactable = false;
    // Asks the map again instead of just switching on, because the row may show another request by
    // then. If help for one request goes out at second 10 and the row's next request is helped at
    // 12, the call at 15 finds that one waiting until 17 and leaves the button off.
    Delay(this, longest, [this] { btnHelp->interactable = !IsWaiting(data.request_id); }).Real();
    ((*GameSocketManager::Instance()).*KindOfHelp().help)(data.request_id);
}

void MessageHelpItem::PlayAnimation() {
    const Ref<SceneObject> coin = &imgCoin->Owner();
    const std::string picture = "coin" + std::to_string(DataManager::Instance()->GetNewestResIdByOrder());
    ResourceManager::LoadSpriteFromCommonAtlas(picture, [this](const SpritePtr& sprite) { imgCoin->sprite = sprite; });
    txtRewards->SetText("+" + std::to_string(Coins(KindOfHelp().coins)));
    btnHelp->Owner().SetActive(false);
    // An earlier flight may still be under way, so it ends and the coin starts again from its own
    // place, not from halfway up.
    flight.Cancel();
    coin->SetAnchoredPosition(coinPlace);
    coin->SetActive(true);
    flight = MoveTo(coin, coinPlace + Vec2{0, 50}, 1).Real().OnDone([this, coin] {
        coin->SetActive(false);
        coin->SetAnchoredPosition(coinPlace);
    });
    DataManagerEvent::RaiseCurrencyEvents(DATA_CURRENCY::COINS, 1);
}
