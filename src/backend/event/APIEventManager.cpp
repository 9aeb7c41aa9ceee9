#include "backend/event/APIEventManager.h"

#include "engine/storage/Settings.h"

static std::string UpgradeKey(int rest_id) { return "ev_upgrade_" + std::to_string(rest_id); }

bool APIEventManager::GetKeyRequireUpgrade(int rest_id) { return Settings::GetInt(UpgradeKey(rest_id)) > 0; }
void APIEventManager::SetKeyRequireUpgrade(int rest_id) { Settings::SetInt(UpgradeKey(rest_id), 1); }
