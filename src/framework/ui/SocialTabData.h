#pragma once

#include <any>

enum class SOCIAL_TAB { CREATE_TEAM, JOIN_TEAM, TOP_TEAM, MY_TEAM, FRIENDS, CHAT, SEARCH, DEFAULT };

/// On which tab the social window opens.
struct SocialTabData {
    SOCIAL_TAB tab = SOCIAL_TAB::DEFAULT;
    std::any data{};  ///< whatever that tab wants to know
};
