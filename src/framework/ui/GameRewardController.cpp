/*
 * Presents a gift box from its arrival to its claim. `OnStartEffect` fills the cells, grants the
 * rewards if asked to, and connects the input. A tap or the timer leads to `ShowReward`, which
 * brings up the claim button, and that button runs `ClosePopup`. The claim callback comes last,
 * after the box was told to go.
 */
#include "framework/ui/GameRewardController.h"

#include "content/audio/AudioManager.h"
#include "data/account/GivenGifts.h"
#include "data/stores/DataManagerEvent.h"
#include "engine/draw/Screen.h"
#include "engine/storage/Settings.h"
#include "framework/rules/Rewards.h"
#include "framework/ui/PopupManager.h"

ENGINE_COMPONENT(GameRewardController);

void GameRewardController::OnStartEffect(const GameRewards& gameRewards, GiftBoxOptions giftBoxOptions) {
    options = std::move(giftBoxOptions);
    canvas->layer = options.topLayerOrder ? "UITop" : "UIManager";
    canvas->order = options.topLayerOrder ? options.orderInLayer : PopupManager::IncreasePopupOrder(1);

    AddCells(gameRewards);
    Fit();
    Screen::Resized->Add(this, &GameRewardController::Fit);
    // Granted before the box can be opened, so these rewards don't depend on the player pressing
    // claim.
    if (options.addImmediately) Grant(gameRewards);

    box->Click.Add(this, &GameRewardController::ShowReward);
    // A tap on the box itself opens it in both cases; the overlay around it reacts only when
    // nothing opens by itself.
    if (options.autoPlay)
        Delay(this, 1, [this] { ShowReward(); }).Real();
    else
        overlay->Click.Add(this, &GameRewardController::ShowReward);
    hint->SetActive(!options.autoPlay);
    btnClaim->Clicked.Add(this, [this] { Run(ClosePopup()); });
    AudioManager::PlayMusicNormal(TypeAudio::Tik_Tok);
    if (options.initCb) options.initCb();
}

void GameRewardController::Grant(const GameRewards& gameRewards) const {
    // The mark of a server gift and its rewards are written in the same block, because one without
    // the other would lose the gift or allow it twice.
    Settings::Together([&] {
        if (!options.serverGift.empty()) GivenGifts::Mark(options.serverGift);
        GameUtils::SaveGameRewards(gameRewards, options.updateImmediately, options.cause, options.currencyChangeType);
    });
    if (!options.serverGift.empty()) Fenced(Settings::Flush);
}

void GameRewardController::AddCells(const GameRewards& gameRewards) {
    MakeRewardCells(gameRewards, *gameRewardItem, &groupReward->Owner());
    // Up to 8 children share one line; from 9 on there are two.
    groupReward->SetLines(groupReward->Owner().ChildCount() < 9 ? 1 : 2);
}

void GameRewardController::Fit() {
    const Vec2 screen = Screen::CanvasSize(), group = groupReward->Owner().Size();
    rectContent->SetScale(screen.y / rectContent->Size().y);  // less on a long screen
    // The tightest limit wins: on a canvas 1280 wide, a group of 1000 by 200 allows 1.35, 1.2 and
    // 2.2, so it is scaled by 1.2.
    rewards->SetScale(std::min({1.35f, (screen.x - 80) / group.x, 440 / group.y}));
}

void GameRewardController::ShowReward() {
    // Box, overlay and timer can all arrive here; only the first one opens it.
    if (isOpen) return;
    isOpen = true;
    AudioManager::PlayMusicNormal(TypeAudio::Open_Box);
    boxMotion->Play("open");
    iconLuckyBox->sprite = *spriteBoxOpen;
    particleOpen->SetActive(true);
    hint->SetActive(false);
    groupReward->Owner().SetActive(true);
    Delay(this, 0.2, [this] { btnClaim->Owner().SetActive(true); }).Real();
}

Routine GameRewardController::ClosePopup() {
    // Hidden first, so that the button can't be pressed again while the box is fading.
    btnClaim->Owner().SetActive(false);
    AudioManager::PlaySoundBtn();
    groupReward->Owner().Get<Animator>()->Play("hide");
    boxMotion->Play("hide");
    co_await RealSeconds(0.2);
    AlphaTo(&Owner(), 0, 0.2).Real();
    co_await RealSeconds(0.2);
    DataManagerEvent::RaiseCurrencyEvents(DATA_CURRENCY::GEMS, 0);
    Owner().Destroy();
    if (options.onClaimCb) options.onClaimCb();
}
