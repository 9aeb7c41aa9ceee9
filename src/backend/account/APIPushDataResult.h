#pragma once

#include "backend/account/ServerSave.h"

/// What the backend says to a push of the save. The time is that of this push, or belongs to the other device's save.
struct APIPushDataResult : ServerSave {
    int showChoicePopup = 0;  ///< 1, refused: another device has written the server's save
    int needReLogin = 0;      ///< 1, refused: this device isn't signed in

    void Fields(auto& f) {
        ServerSave::Fields(f);
        f("show_choice_popup", showChoicePopup)("need_relogin", needReLogin);
    }
};
