#pragma once

#include "level_ui/rewards/AlertToast.h"

/// Tells that a step of an achievement is reached.
class UIAlertAchievement final : public AlertToast {
protected:
    void OnSetUI() override;
    void SetTold() override;
    void SetAllTold() override;
    void OpenClaims() override;
};
