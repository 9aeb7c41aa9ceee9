/*
 * Tells whether both the internet and the game's socket are there, and can show a tip at a
 * component when they aren't.
 */
#include "social/chat/TeamLine.h"

#include "backend/socket/GameSocketManager.h"
#include "framework/rules/Surroundings.h"
#include "social/window/SocialTips.h"

bool TeamLine::IsOpen() { return GameUtils::HasInternet() && GameSocketManager::Instance()->IsConnected(); }

bool TeamLine::IsOpenAt(const Component& at) {
    if (IsOpen()) return true;
    SocialTips::Tell(at, SocialTips::NO_INTERNET);
    return false;
}
