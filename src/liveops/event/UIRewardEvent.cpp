/*
 * Lists what the ranks of a board get, a row for each record, and marks the row in which the
 * player stands. Board, restaurant and rank come as the window's arguments, while the records are
 * read from the shared list as it is on opening; nothing is requested here.
 */
#include "liveops/event/UIRewardEvent.h"

#include "backend/event/APIEventManager.h"
#include "content/pictures/EventPictures.h"
#include "data/config/GameConfigManager.h"
#include "engine/base/FirstWhere.h"
#include "engine/base/JsonOr.h"
#include "engine/base/Records.h"
#include "framework/rules/Rewards.h"
#include "framework/text/I18nManager.h"
#include "framework/ui/Rows.h"
#include "liveops/event/DataLeaderEvent.h"

ENGINE_COMPONENT(RewardEventItem);
ENGINE_COMPONENT(UIRewardEvent);

void UIRewardEvent::OnShow() {
    UIPopWindows::OnShow();
    // Without arguments all three are 0, and a rank of 0 marks no row.
    const EventRewardArgs shown = Args<EventRewardArgs>() ? *Args<EventRewardArgs>() : EventRewardArgs();
    txtTitle->SetTerm(DataLeaderEvent::Of(shown.board).rewardTitle,
                      {{"REST_NAME", I18nExtension::GetTextI18n("REST_NAME_" + std::to_string(shown.restaurant))}});
    ShowRows<RewardEventItem>(
        *scrollReward, "RewardEventItem", *APIEventManager::listEventReward,
        [rank = shown.rank](auto& row, const ModelRewardEvent& reward, int) { row.InitUiData(reward, rank); });
}

void RewardEventItem::InitUiData(const ModelRewardEvent& reward, int ownRank) {
    const auto gift = FromJsonOr<std::vector<GameRewardItem>>(reward.reward_gift);
    SetUpRanking(reward);
    SetUpTrophy(reward.trophy_type);
    SetReward(gift, reward.has_all_boost);
    // Both ends belong to the range: rank 10 is marked in 4 to 10, rank 11 isn't.
    sprMe->SetActive(ownRank > 0 && ownRank >= reward.rank_from && ownRank <= reward.rank_to);
}

// A range from 1 to 1 gives "#1", 4 to 10 gives "#4 - 10", and 11 to toTheLast gives "#11 - ∞".
void RewardEventItem::SetUpRanking(const ModelRewardEvent& reward) {
    std::string ranks = "#" + std::to_string(reward.rank_from);
    if (reward.rank_to == ModelRewardEvent::toTheLast)
        ranks += " - ∞";
    else if (reward.rank_to != reward.rank_from)
        ranks += " - " + std::to_string(reward.rank_to);
    txtRank->SetText(ranks);
}

void RewardEventItem::SetUpTrophy(int trophy) {
    objCup->SetActive(trophy != 0);
    // Only a trophy of 0 hides the cup. One that the table doesn't have leaves it active without a
    // picture.
    const ModelTrophy* cup = FirstWhere(GameConfigManager::Instance()->tableTrophy.datas, &ModelTrophy::id, trophy);
    imgCup->sprite = cup ? EventPictures::Named(cup->name_cup) : nullptr;
}

// A positive allBoosters replaces the single places by one text, with the gems beside it. For 3
// with 50 gems the text is "3", the translated words and " +", and the gem text is "50". Gifts
// other than gems are then not shown.
void RewardEventItem::SetReward(const std::vector<GameRewardItem>& listReward, int allBoosters) {
    using enum REWARD_TYPE;
    // What the places of the row are for, from left to right.
    static constexpr REWARD_TYPE kinds[]{GEM,        MONEY_MAKER, TELFON,    FLASH_FRY, LOLLIPOP,
                                         HAPPY_HOUR, GROCERIES,   HEART_ONE, HEART};
    objAllBoost->SetActive(allBoosters > 0);
    for (int i = 0; i < rewardItem.Count(); ++i) {
        // Each place takes its kind by index, so the scene may have at most nine of them. A kind
        // that isn't among the gifts hides its place, which leaves the order of the others
        // unchanged.
        const GameRewardItem* reward = GameUtils::FindGameRewardItem(listReward, kinds[i]);
        rewardItem[i]->Owner().SetActive(reward && allBoosters <= 0);
        if (reward) rewardItem[i]->Show(GameUtils::GetGameRewardItemSpriteName(*reward), AmountOf(*reward));
    }
    if (allBoosters <= 0) return;
    const GameRewardItem* gems = GameUtils::FindGameRewardItem(listReward, GEM);
    txtAllBoost->SetText(std::to_string(allBoosters) + " " + I18nExtension::GetTextI18n("all_boosts") +
                         (gems ? " +" : ""));
    imgGemAll->SetActive(gems);
    if (gems) txtGemAll->SetText(std::to_string(gems->quantity));
}
