#pragma once

#include <array>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "content/localisation/KeyValueObj.h"

/// What a button of an event popup does.
enum class EVENT_BUTTON_ACTION {
    OPEN_IAP_GEM,
    OPEN_IAP_BUNDLE,
    OPEN_IAP_BOOST,
    OPEN_EVENT,
    OPEN_WEB_URL,
    BUY_IAP_SPECIAL_OFFER,
    CLAIM_REWARD,
    CALL_API,
    CLOSE_POPUP,
    OPEN_POPUP
};

/// For how long a player can be rid of a popup.
enum class EVENT_POPUP_SETTING { NONE, DONT_SHOW, DONT_SHOW_TODAY };

/// The screens that the game has for them; `NONE` comes in a bundle of its own.
enum class EVENT_POPUP_TEMPLATE { NONE, BUTTON_1, BUTTON_1_NO_SETTING, BUTTON_2, BUTTON_2_NO_SETTING };

enum class EVENT_POPUP_BTN_COLOR { BLUE, GREEN, YELLOW, RED };

/// The first of that name, empty when there is none.
std::string ValueOf(const std::vector<KeyValueObj>& values, const std::string& key);

/// What fills one of those screens.
struct EventPopupCfg {
    struct Button {
        EVENT_POPUP_BTN_COLOR color = EVENT_POPUP_BTN_COLOR::BLUE;
        std::string text;
        EVENT_BUTTON_ACTION action = EVENT_BUTTON_ACTION::OPEN_IAP_GEM;
    };
    struct Buttons {
        std::array<Button, 2> all;

        void Fields(auto& f) {
            f("btn0_color", all[0].color)("btn0_text", all[0].text)("btn0_action", all[0].action);
            f("btn1_color", all[1].color)("btn1_text", all[1].text)("btn1_action", all[1].action);
        }
    };

    int setting = 0;          ///< the server sends it, but no screen uses it
    int settingCheckBox = 0;  ///< 1: "don't show" is ticked at first
    Buttons btnCfg;
    std::optional<std::vector<KeyValueObj>> keyValueCfg;  ///< what the actions need; without it there are no buttons

    void Fields(auto& f) {
        f("setting", setting)("settingCheckBox", settingCheckBox)("btnCfg", btnCfg)("keyValueCfg", keyValueCfg);
    }
};

/// When a popup shows. A rule with 0 or an empty text is off.
struct EventPopupCondition {
    int unlockAtResId = 0, unlockAtLvl = 0;  ///< not before the player has come to that level
    int show_limit_per_day = 0;
    int show_after_seconds = 0;  ///< since it was shown last
    int is_event_endless = 0;    ///< 1: only during the weekly event
    /// By the server's clock, "yyyy/MM/dd HH:mm:ss". Until then the map has a button for an offer that wasn't bought.
    std::string count_down_to;
    float sale_ratio = 0;  ///< 0.3 for 30 % off

    // Popups can follow each other: one marks an id, others wait for the mark.
    int need_set_view_id = 0;    ///< marks this id
    int time_next_view = 0;      ///< the mark ripens after so many seconds
    int view_if_id = 0;          ///< only with a ripe mark of this id
    int show_if_other_day = 0;   ///< 1: that mark is ripe on another day instead
    int view_if_not_id = 0;      ///< only without a mark of this id
    std::string clear_view_ids;  ///< a list in JSON: takes their marks away

    std::string button_bundle_url, button_bundle_name;  ///< the map's button for the offer
    std::string iapKey;                                 ///< a product that the store has to know

    void Fields(auto& f) {
        f("unlockAtResId", unlockAtResId)("unlockAtLvl", unlockAtLvl)("show_limit_per_day", show_limit_per_day);
        f("show_after_seconds", show_after_seconds)("is_event_endless", is_event_endless);
        f("count_down_to", count_down_to)("sale_ratio", sale_ratio)("need_set_view_id", need_set_view_id);
        f("time_next_view", time_next_view)("view_if_id", view_if_id)("show_if_other_day", show_if_other_day);
        f("view_if_not_id", view_if_not_id)("clear_view_ids", clear_view_ids);
        f("button_bundle_url", button_bundle_url)("button_bundle_name", button_bundle_name)("iapKey", iapKey);
    }
};

/// A popup that the server has thought up: news, a present or an offer.
struct EventPopupData {
    int id = 0;
    int template_type = 0;         ///< an EVENT_POPUP_TEMPLATE
    std::string asset_url{};       ///< of the bundle that holds the whole popup
    std::string bundle_name{};     ///< the popup's name in that bundle
    std::string img_url{};         ///< of the picture in a screen of the game's own
    int force_view = 0;            ///< 1: once in each run before all others, whatever the rules say
    int check_type = 0;            ///< the EVENT_POPUP_SETTING that the player may choose
    int show_map_count = 0;        ///< only after so many levels
    std::string data{};            ///< an EventPopupCfg in JSON
    std::string show_condition{};  ///< an EventPopupCondition in JSON
    /// Promotions for the store in JSON: a list of gem packs, and a table of bundles.
    std::string promote_iap_cfg{}, promote_bundle_cfg{};
    // The server sends these too, but no screen uses them.
    std::string img_small{};
    int show_in_list = 0, show_times = 0;

    void Fields(auto& f) {
        f("id", id)("template_type", template_type)("asset_url", asset_url)("bundle_name", bundle_name);
        f("img_url", img_url)("force_view", force_view)("check_type", check_type)("show_map_count", show_map_count);
        f("data", data)("show_condition", show_condition);
        f("promote_iap_cfg", promote_iap_cfg)("promote_bundle_cfg", promote_bundle_cfg);
        f("img_small", img_small)("show_in_list", show_in_list)("show_times", show_times);
    }

    // Read at the first call; none when there is nothing, or nothing that can be read.
    const EventPopupCondition* ParseCondition() const;
    const EventPopupCfg* ParseEventPopupCfg() const;
    /// It has something to buy.
    bool IsOffer() const;
    /// Its time is up. What has no deadline is never over.
    bool IsOver() const;

    mutable std::optional<EventPopupCondition> condition{};
    mutable std::optional<EventPopupCfg> eventPopupCfg{};
};

/// A newer list may replace the one that a window or the map still shows, so they share the record.
using EventPopupPtr = std::shared_ptr<const EventPopupData>;
