#pragma once

#include "level_ui/popups/BoosterCard.h"
#include "simulation/level/GameplayPopupBaseController.h"

/// The player pauses: on with the level, back to the map, volumes, and boosters to be used from now on.
class PauseController final : public GameplayPopupBaseController {
public:
    GAMEPLAY_POPUP_TYPE Kind() const override { return GAMEPLAY_POPUP_TYPE::PAUSE; }
    /// The level goes on with nothing picked.
    void OnCloseImmediately(Action onHideDone) override;
    /// The level goes on with what is picked.
    void OnClickBtnClose() override;

protected:
    void InitBtnEvents() override;
    void UpdateUI() override;

private:
    void OnPressed_Back();
    void OnPressed_Boost(BoosterCard& card);
    std::vector<BOOST_TYPE> Picks() const;

    ActionButton btnResume{this, "btnResume", &PauseController::OnClickBtnClose};
    ActionButton btnBack{this, "btnBack", &PauseController::OnPressed_Back};
    Children<BoosterCard> boosters{this, "boosters"};
};
