#pragma once

#include "framework/ui/PopupManager.h"
#include "framework/ui/UIConstants.h"

inline bool IsOpen(const std::string& popup) { return PopupManager::Instance()->IsActivePopup(popup); }
