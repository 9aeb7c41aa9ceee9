#pragma once

#include "level_ui/rewards/AlertToast.h"

/// Tells that a task of the day is done.
class UIAlertDailyTask final : public AlertToast {
protected:
    void OnSetUI() override;
    void SetTold() override;
    void SetAllTold() override;
    void OpenClaims() override;
};
