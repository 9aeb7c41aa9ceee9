#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "data/tables/AssetModel.h"
#include "data/tables/FileConfigure.h"
#include "data/tables/ItemMapConfigure.h"
#include "data/tables/TutorialModel.h"

// What there is to play, to see and to hear.

struct TableMap {
    std::vector<ItemMapConfigure> listItemMap;
};

/// The packs with which restaurants come. The packer writes it.
struct TableBundleGamePlay {
    FileList data;
};

/// Lists of sounds by what is special about them. The packer writes it.
struct TableAudio {
    std::map<std::string, std::vector<std::string>> data;
};

/// Which bundle holds which screen, atlas, map and sounds. The packer writes it.
struct TableBundleUI {
    std::map<std::string, std::vector<AssetModel>> data;
};

struct TableTutorialMap {
    std::vector<TutorialModel> datas;
};

/// What a popup with news says.
struct ModelWhatNew {
    std::string title, img_name, txt_button, content;  ///< all but the picture are terms
    int is_link = 0;                                   ///< the button leads to a page
    std::string link_android, link_ios;

    void Fields(auto& f) {
        f("title", title)("img_name", img_name)("txt_button", txt_button)("content", content)("is_link", is_link);
        f("link_android", link_android)("link_ios", link_ios);
    }
};

struct TableWhatNew {
    std::optional<ModelWhatNew> modelWhatNew, modelComingSoon;

    void Fields(auto& f) { f("what_new", modelWhatNew)("coming_soon", modelComingSoon); }
};

struct LanguageData {
    int id = 0;
    std::string name;     ///< of its file of texts
    std::string display;  ///< the term that players read
    std::string icon;     ///< its flag; empty for the usual one

    void Fields(auto& f) { f("id", id)("name", name)("display", display)("icon", icon); }
};

struct TableLanguage {
    std::vector<LanguageData> datas;

    void Fields(auto& f) { f("datas", datas); }
};
