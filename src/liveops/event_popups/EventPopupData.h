#pragma once

#include <string>

/// A popup that the server has thought up.
struct EventPopupData {
    int id = 0;
    int template_type = 0;    ///< 0: the popup comes in a bundle of its own, at `asset_url`
    std::string asset_url;    ///< the file's name is the MD5 text of it
    std::string bundle_name;  ///< the popup's name in that bundle

    void Fields(auto& f) {
        f("id", id)("template_type", template_type)("asset_url", asset_url)("bundle_name", bundle_name);
    }
};
