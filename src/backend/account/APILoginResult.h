#pragma once

#include <string>

/// What the backend says to somebody who signs in.
struct APILoginResult {
    int userId = 0;
    std::string fullName;
    std::string allDatas;           ///< the save that the server has
    int needPull = 0;               ///< 1: it replaces the one on this device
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

    void Fields(auto& f) {
        f("user_id", userId)("fullname", fullName)("all_data", allDatas)("need_pull", needPull);
        f("need_force_push", needForcePush)("show_choice_popup", showChoicePopup);
        f("need_create_new_device", needCreateNewDeviceId)("is_first_login_cloud", firstLoginCloud);
        f("relogin_cloud_as_new", reloginAsNew)("avatar_id", avatar_id)("avatar_url", avatar_url);
        f("server_time", serverTime)("ref_code", ref_code)("start_version", start_version);
    }
};
