/*
 * Builds one card for each booster in the config table and gives the chosen one to the `OnSend`
 * the popup was opened with. A card's id is its booster's type as a number, so the choice can be
 * cast straight back when it is sent.
 */
#include "social/chat/ChooseBoostController.h"

#include "content/bundles/ResourceManager.h"
#include "data/config/GameConfigManager.h"
#include "social/window/SocialTips.h"

ENGINE_COMPONENT(ChooseBoostController);

void ChooseBoostController::OnShow() {
    UIPopWindows::OnShow();
    boosters->Clear();
    for (const BoosterItemCfg& booster : GameConfigManager::Instance()->tableBooster.datas) {
        const Ref<ChoiceCard> card = boosters->Add(static_cast<int>(booster.type));
        card->txtName->SetTerm(booster.name);
        ResourceManager::LoadSpriteFromCommonAtlas(booster.img,
                                                   [card](const SpritePtr& icon) { card->imgIcon->sprite = icon; });
    }
}

void ChooseBoostController::OnClickBtnSend() {
    const Ref<ChoiceCard> chosen = boosters->Chosen();
    if (!chosen) return SocialTips::Tell(*btnSend, "Social/you_must_select_a_boost");
    // Without an `OnSend` the popup simply closes.
    const auto* send = Args<OnSend>();
    CloseAfter([&] {
        if (send) (*send)(static_cast<BOOST_TYPE>(chosen->Id()));
    });
}
