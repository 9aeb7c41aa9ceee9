#include "social/chat/TeamLine.h"

#include "backend/network/InternetManager.h"
#include "backend/socket/GameSocketManager.h"
#include "social/window/SocialTips.h"

bool TeamLine::IsOpen() { return InternetManager::HasInternet() && GameSocketManager::Instance()->IsConnected(); }

bool TeamLine::IsOpenAt(const Component& at) {
    if (IsOpen()) return true;
    SocialTips::Tell(at, SocialTips::NO_INTERNET);
    return false;
}
