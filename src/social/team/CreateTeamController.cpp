#include "social/team/CreateTeamController.h"

#include "backend/client/APIOperations.h"
#include "data/config/GameConfigManager.h"
#include "framework/rules/Payment.h"
#include "framework/rules/Surroundings.h"
#include "framework/ui/Notices.h"
#include "framework/ui/Shortcuts.h"
#include "social/team/ChangeTeam.h"
#include "social/team/PlayerName.h"
#include "social/team/SocialManager.h"
#include "social/window/BtnSocialController.h"
#include "social/window/SocialTips.h"
#include "social/window/StepAside.h"

ENGINE_COMPONENT(CreateTeamController);

static int Price() { return GameConfigManager::Instance()->tableSocial.costGemCreateTeam; }

void CreateTeamController::Init(const std::any& data) {
    const auto* begun = std::any_cast<TeamDraft>(&data);
    form->Show(begun ? *begun : std::make_shared<TeamData>());
    txtCost->SetText(std::to_string(Price()));
}

void CreateTeamController::OnClickBtnCreate() {
    if (!form->HasGoodName(btnCreate)) return;
    if (!GameUtils::HasInternet()) return UIUtils::NoInternetNotice();
    if (!PlayerName::IsOwn()) {
        return SocialTips::Refuse(btnCreate, "Social/TipText_need_change_user_name",
                                  [this] { PlayerName::Change(StepAside(*this, form->Draft())); });
    }
    const int gems = Price();
    if (!GameUtils::CanPay({.gems = gems})) return UIUtils::VisitShopNotice();
    const TeamData& team = *form->Draft();
    ChangeTeam(
        APICreateTeam(team.name, static_cast<int>(team.type), team.description, team.avatar_id, team.require_star),
        [tab = Ref(this)] { return tab && IsOpen(*tab); },
        [tab = Ref(this), gems] {
            GameUtils::Pay({.gems = gems}, {EVENT_NAME::CREATE_TEAM_SOCIAL, CURRENCY_CHANGE_LOCATION::MAP}, {},
                           GameUtils::IfShort::NOTHING);
            if (!tab || !IsOpen(*tab)) return;
            if (SocialManager::Instance()->IsJoinTeam()) return UIUtils::OpenSocial({SOCIAL_TAB::CHAT});
            StepAside(*tab);
            BtnSocialController::OnClickBtnSocial();  // which asks for the team again
        },
        [tab = Ref(this)](const APIFailure& failure) {
            if (tab && IsOpen(*tab)) tab->OnFailed(failure);
        });
}

void CreateTeamController::OnFailed(const APIFailure& failure) {
    if (!failure.IsRefused()) return SocialTips::Tell(*btnCreate, SocialTips::UNEXPECTED_ERROR);
    UIUtils::ShowMsgBox({.message = failure.Message(), .yesText = "OK"});
}
