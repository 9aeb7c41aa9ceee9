/*
 * Fills the player's card and, below a row of restaurants, a grid of trophies. One restaurant is
 * selected at a time: currentResId names it and dataTrophy holds its counts, from which CountOf
 * answers. Both must be set before the lists are drawn or refreshed, which is why OnShow and
 * OnSelect begin with them. Open decides whether the window appears at once or waits for the
 * backend.
 */
#include "social/profile/UIUserTrophy.h"

#include "backend/profile/APIUserTrophyManager.h"
#include "content/audio/AudioManager.h"
#include "data/account/DataLoginUtils.h"
#include "data/config/GameConfigManager.h"
#include "data/tables/APIItemMapSupport.h"
#include "framework/core/EventManager.h"
#include "framework/rules/Surroundings.h"
#include "framework/text/I18nManager.h"
#include "framework/ui/Notices.h"
#include "framework/ui/Rows.h"
#include "framework/ui/TipText.h"
#include "framework/ui/UIConstants.h"
#include "social/profile/NativeShareUtils.h"
#include "social/profile/PlayerFace.h"
#include "social/profile/TrophyItem.h"
#include "social/profile/TrophyRestItem.h"
#include "social/team/SocialManager.h"
#include "social/window/SocialTips.h"

ENGINE_COMPONENT(UIUserTrophy);

void UIUserTrophy::Open(const Ref<SceneObject>& button) {
    if (!GameUtils::HasInternet()) return UIUtils::NoInternetNotice();
    const auto open = [] { PopupManager::Instance()->OpenPopupWindows(UIConstants::UIUserTrophy); };
    const auto tell = [button] {
        if (button) TipText::Create(button, TipDirection::Up, SocialTips::UNEXPECTED_ERROR);
    };
    // With trophies from an earlier answer the window opens at once and the new ones are filled in
    // later. Without them it opens when the answer comes, and a failure leaves it closed with a
    // tip at the button.
    const bool areKnown = APIUserTrophyManager::dicPlayerTrophy->has_value();
    // The button may be gone by the time of the answer; then nothing opens over whatever the
    // player is doing now.
    const auto openLate = [button, open] {
        if (button) open();
    };
    // The player may have closed the window before the answer, so the instance is looked up only
    // now.
    const auto showNew = [] {
        if (Instance()) Instance()->SetUpScrollTrophy();
    };
    APIUserTrophyManager::GetPlayerTrophy(areKnown ? std::function<void()>(showNew) : openLate, tell);
    if (areKnown) open();
}

void UIUserTrophy::OnCreate() {
    Singleton::OnCreate();
    // The bubble stands at a fixed position and would stay behind when its trophy scrolls away.
    scrollTrophy->Drag.Add(this, &UIUserTrophy::HidePopupInfor);
    EventManager::onUserChangeProfile->Add(this, &UIUserTrophy::LoadPlayerData);
}

void UIUserTrophy::OnClickBtnChange() {
    if (!GameUtils::HasInternet()) return UIUtils::NoInternetNotice();
    PopupManager::Instance()->OpenPopupWindows(UIConstants::UIUserProfile);
}

void UIUserTrophy::OnClickBtnShare() {
    AudioManager::PlaySoundBtn();
    NativeShareUtils::Instance()->ShareBtnPress();
}

void UIUserTrophy::OnShow() {
    UIPopWindows::OnShow();
    currentResId = APIItemMapSupport::GetIdRestaurantByIndex(0);
    LoadPlayerData();
    InitScrollRest();
    SetUpScrollTrophy();
}

void UIUserTrophy::LoadPlayerData() {
    PlayerFace::On(*imgAvatar).ShowMe();
    txtPlayerName->SetText(DataLoginUtils::SyncFullName());
    txtUserId->SetText(I18nExtension::GetTextI18n("referal_code") + DataLoginUtils::ReferralCode());
    const auto social = SocialManager::Instance();
    team->SetActive(social->IsJoinTeam());
    // Team() is dereferenced below, so a player without a team must not get past here.
    if (!social->IsJoinTeam()) return;
    imgTeamAvatar->sprite = social->GetMyTeamAvatar();
    txtTeamName->SetText(social->Team()->name);
}

void UIUserTrophy::InitScrollRest() {
    ShowRows<TrophyRestItem>(*scrollRest, "TrophyRestItem", APIItemMapSupport::ListIdMap(),
                             [](auto& tab, int restaurant, int) { tab.InitData(restaurant); });
    // The arrows are of use only when the row of restaurants is wider than its visible part.
    const bool isLonger = scrollRest->Length() > scrollRest->Owner().Size().x;
    btnRestPrevious->Owner().SetActive(isLonger);
    btnRestNext->Owner().SetActive(isLonger);
}

void UIUserTrophy::SetUpScrollTrophy() {
    dataTrophy = APIUserTrophyManager::GetTrophyByRest(currentResId);
    constexpr int num_trophy_per_row = 3;
    const int trophies = static_cast<int>(GameConfigManager::Instance()->tableTrophy.datas.size());
    // Rounds up, so that a last row that is not full still counts: 7 trophies give (7 + 2) / 3 = 3
    // rows.
    scrollTrophy->Init((trophies + num_trophy_per_row - 1) / num_trophy_per_row, [](LoopList& rows, int index) {
        const Ref<SceneObject> row = rows.NewRow("RowTrophy");
        // Row 2 starts at place 6. The cells count on from there, also past the last trophy, so
        // InitUI has to cope with places that have none. A row must hold exactly
        // num_trophy_per_row cells, or places would repeat or be skipped.
        int place = index * num_trophy_per_row;
        for (const auto& cell : row->AllBelow<TrophyItem>()) cell->InitUI(place++);
        return row;
    });
}

void UIUserTrophy::OnSelect(int restaurant) {
    AudioManager::PlaySoundBtn();
    HidePopupInfor();
    currentResId = restaurant;
    dataTrophy = APIUserTrophyManager::GetTrophyByRest(restaurant);
    scrollRest->Refresh();
    scrollTrophy->Refresh();
}

int UIUserTrophy::CountOf(int trophy) const {
    // Trophy 4 is looked up as "t4"; one without an entry counts as 0.
    const JsonValue& count = dataTrophy["t" + std::to_string(trophy)];
    return count ? count.Int() : 0;
}

// Moves on from the row nearest the centre, not from the selected one, and leaves the selection as
// it is.
void UIUserTrophy::Step(int by) { scrollRest->SnapTo(scrollRest->NearestToCentre() + by); }

void UIUserTrophy::ShowPopupInfor(int trophy, const SceneObject& at) {
    // Closing the former bubble first keeps at most one open.
    HidePopupInfor();
    popupInfor =
        MsgIndicatorController::CreateWithMulti("Event/trophy_info_" + std::to_string(trophy), {}, {}, {}, root);
    if (!popupInfor) return;
    popupInfor->SetPosition(at.Position());
    popupInfor->OnShow(4);
}

void UIUserTrophy::HidePopupInfor() {
    if (popupInfor) popupInfor->Dispose();
}
