#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "backend/account/ServerSave.h"

/// What the backend says to somebody who signs in.
struct APILoginResult : ServerSave {
    int userId = 0;
    std::string fullName;
    int needPull = 0;               ///< 1: the server's save replaces the one on this device
    int needForcePush = 0;          ///< 1: the server wants the whole save of this device
    int showChoicePopup = 0;        ///< 1: the player must choose between the two
    int needCreateNewDeviceId = 0;  ///< 1, refused: the account of this device is another one
    int firstLoginCloud = 0;        ///< 1: the first time with this social account, which brings a present
    int reloginAsNew = 0;           ///< 1, refused: the account belongs to another social account
    int avatar_id = 0;
    std::string avatar_url;
    std::string serverTime;  ///< "yyyy/MM/dd HH:mm:ss"
    std::string ref_code;
    std::string start_version;  ///< of the game, when the account was made

    /// For `SignInGift`: what follows when its box is empty. None before there is one.
    mutable std::shared_ptr<std::vector<std::function<void()>>> onGiftClaimed;

    void Fields(auto& f) {
        ServerSave::Fields(f);
        f("user_id", userId)("fullname", fullName)("need_pull", needPull)("need_force_push", needForcePush);
        f("show_choice_popup", showChoicePopup)("need_create_new_device", needCreateNewDeviceId);
        f("is_first_login_cloud", firstLoginCloud)("relogin_cloud_as_new", reloginAsNew);
        f("avatar_id", avatar_id)("avatar_url", avatar_url)("server_time", serverTime)("ref_code", ref_code);
        f("start_version", start_version);
    }
};
