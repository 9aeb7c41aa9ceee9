/*
 * Fills one day's cell of the calendar; picture and amount are both judged by the first reward of
 * the day alone.
 */
#include "liveops/daily_bonus/DailyBonusItem.h"

#include "data/stores/DataManager.h"

ENGINE_COMPONENT(DailyBonusItem);

static GameRewardItem FirstOf(const DailyBonusData& day) {
    return day.rewards.config.empty() ? GameRewardItem() : day.rewards.config.front();
}

std::string DailyBonusItem::PictureOf(const DailyBonusData& day) {
    // With a newest restaurant of 4 the picture is "coin4"; a resId of 0, as for a day without
    // rewards, gives the day's own img.
    return FirstOf(day).resId != 0 ? "coin" + std::to_string(DataManager::Instance()->GetNewestResId()) : day.img;
}

std::string DailyBonusItem::AmountOf(const DailyBonusData& day) { return ::AmountOf(FirstOf(day)); }

void DailyBonusItem::Init(const DailyBonusData& dailyBonusData, bool isPast) {
    txtDays->SetTerm("DailyBonus/Day", {{"DAY", std::to_string(dailyBonusData.day)}});
    reward->Show(PictureOf(dailyBonusData), AmountOf(dailyBonusData));
    if (done) done->SetActive(isPast);
}
