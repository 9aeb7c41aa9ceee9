/*
 * Switches a goal row between progress and completed, and lets its rewards rise when they are
 * paid. SetCompleted swaps the parts that never show together.
 */
#include "level_ui/rewards/ClaimRow.h"

#include <algorithm>

#include "content/audio/AudioManager.h"
#include "engine/time/Tween.h"
#include "engine/ui/Canvas.h"
#include "framework/ui/UITools.h"

ENGINE_COMPONENT(ClaimRow);

void ClaimRow::ShowProgress(int done, int needed, const GameRewards& rewards) {
    SetCompleted(false);
    txtProcess->SetText(std::to_string(done) + "/" + std::to_string(needed));
    // A goal that needs nothing would divide by zero. It also gets no claim button below.
    imgProcess->SetValue(static_cast<float>(done) / static_cast<float>(std::max(needed, 1)));
    btnClaim->Owner().SetActive(needed > 0 && done >= needed);
    // The old cells go first, or repeated calls would pile them up.
    UIUtils::Destroy(groupReward);
    GameRewards shown = rewards;
    // Cut on a copy, so the caller's rewards stay complete.
    shown.config.resize(std::min<std::size_t>(shown.config.size(), 2));
    MakeRewardCells(shown, *rewardCell, groupReward);
}

void ClaimRow::ShowCompleted() {
    SetCompleted(true);
    btnClaim->Owner().SetActive(false);
}

void ClaimRow::SetCompleted(bool on) {
    imgProcess->Owner().SetActive(!on);
    groupReward->SetActive(!on);
    txtComplete->SetActive(on);
    bgComplete->SetActive(on);
}

void ClaimRow::ShowPaid() {
    // On the screen itself, since the list would cut off what leaves it
    const Ref<SceneObject> risen = groupReward->Clone(&Owner().GetAbove<Canvas>()->Owner());
    risen->SetPosition(groupReward->Position());
    MoveLocalTo(risen, risen->LocalPosition() + Vec2{0, 100}, 1).Real().OnDone([risen] { risen->Destroy(); });
    AudioManager::PlaySoundBtn();
}
