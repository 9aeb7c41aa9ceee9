/*
 * Shows the row of daily bonuses and pays out the one that is due. Init asks DailyBonusManager for
 * the due day once and keeps it in `shown`; the claim pays and saves that same day, even if
 * midnight passes meanwhile. After a claim the reward is celebrated and the window closes by
 * itself.
 */
#include "liveops/daily_bonus/DailyBonusController.h"

#include "content/audio/AudioManager.h"
#include "data/config/GameConfigManager.h"
#include "data/config/JsonHelper.h"
#include "engine/assets/Resources.h"
#include "engine/time/Tween.h"
#include "framework/rules/Rewards.h"
#include "framework/ui/UITools.h"

ENGINE_COMPONENT(DailyBonusController);

void DailyBonusController::LoadConfig() {
    const auto text = Resources::Load<std::string>("FileConfigs/daily_bonus_config");
    if (text && !text->empty()) dailyBonusCfg = JsonHelper::FromArrayJson<DailyBonusData>(*text);
}

const DailyBonusData* DailyBonusController::DayOf(int day) const {
    // Days count from 1: day 1 is at index 0, while day 0 or one past the end gives null.
    const bool isThere = day >= 1 && day <= std::ssize(dailyBonusCfg);
    return isThere ? &dailyBonusCfg[static_cast<std::size_t>(day - 1)] : nullptr;
}

void DailyBonusController::OnShow() {
    UIPopWindows::OnShow();
    isClaimed = false;
    Init();
}

void DailyBonusController::Init() {
    dailyBonusCfg = GameConfigManager::Instance()->tableDailyBonus.datas;
    shown = DailyBonusManager::Instance().GetDue();
    UIUtils::Destroy(dailyItemParent);
    int number = 0;
    for (const DailyBonusData& day : dailyBonusCfg) {
        // The place in the table decides, not the row's own `day`. With day 3 due, items 1 and 2
        // are marked as past, item 3 takes today's prefab, and later ones stay plain.
        const bool isToday = ++number == shown.day;
        const Ref<SceneObject> item = (isToday ? dailyBonusToday : dailyBonusItem)->Make(dailyItemParent);
        item->Get<DailyBonusItem>()->Init(day, number < shown.day);
    }
}

void DailyBonusController::OnClickBtnClaim() {
    if (isClaimed) return OnHide();
    // Set before anything is granted, so a second click only closes the window.
    isClaimed = true;
    if (const DailyBonusData* today = DayOf(shown.day)) {
        GameUtils::SaveGameRewards(today->rewards, true,
                                   {.reason = EVENT_NAME::DAILY_BONUS, .detail = "Day " + std::to_string(today->day)});
        Celebrate(*today);
    } else {
        OnHide();
    }
    AudioManager::PlayMusicNormal(TypeAudio::Tik_Tok);
    // Without a due day there is nothing to record.
    if (shown.day > 0) DailyBonusManager::Instance().SaveDailyBonusState(shown);
}

void DailyBonusController::Celebrate(const DailyBonusData& today) {
    effectParent->SetActive(true);
    imgReward->Show(DailyBonusItem::PictureOf(today), DailyBonusItem::AmountOf(today));
    const Ref<SceneObject> gift = &imgReward->Owner();
    // The gift moves for 0.7 s and rests for 0.4 s, so the window closes about 1.1 s after the
    // claim.
    MoveLocalTo(gift, gift->LocalPosition() + Vec2{0, 150}, 0.7).Ease(Ease::OutBack).Real().OnDone([this] {
        Delay(this, 0.4, [this] { OnHide(); }).Real();
    });
    AudioManager::PlayMusicNormal(TypeAudio::Sound_Congrat);
}

void DailyBonusController::OnClickBtnClose() {
    // Does nothing before the claim, so the bonus can't be dismissed by this button unclaimed.
    if (isClaimed) OnHide();
}
