#pragma once

#include <string>
#include <vector>

#include "data/tables/Focus.h"
#include "engine/base/Records.h"

enum class LocationTutorial { Map = 1, SelectLevel, None };

/// One control that a map tutorial points at, and what is said to it.
struct StepTutorialModel {
    float bubble_scaleX = 1, bubble_scaleY = 1;
    float pos_bubbleX = 0, pos_bubbleY = 0;
    int is_fx_bubble = 1;            ///< the bubble grows
    float w_focus = 0, h_focus = 0;  ///< the hole
    int allow_tap_bg = 1;            ///< a tap beside the hole goes on, too
    std::string content;
    int is_hand = 0;
    std::string obj_focus;  ///< over which anchor the hole lies
    int is_circle = 0;      ///< the hole has a frame and takes taps
    std::string anim;
    std::string event_call, event_bg;          ///< what a tap into the hole and beside it does
    std::string event_btn_oke, event_btn_not;  ///< with these the bubble asks
    int is_show_tap = 0;
    int is_bubble = 1;
    float delay_focus = 0;
    std::string key_multi;  ///< the term that is said
    UIFocusHandDirection hand_direction = UIFocusHandDirection::BOTTOM_RIGHT;

    void Fields(auto& f) {
        f("bubble_scaleX", bubble_scaleX)("bubble_scaleY", bubble_scaleY);
        f("pos_bubbleX", pos_bubbleX)("pos_bubbleY", pos_bubbleY)("is_fx_bubble", is_fx_bubble);
        f("w_focus", w_focus)("h_focus", h_focus)("allow_tap_bg", allow_tap_bg)("content", content);
        f("is_hand", is_hand)("obj_focus", obj_focus)("is_circle", is_circle)("anim", anim);
        f("event_call", event_call)("event_bg", event_bg);
        f("event_btn_oke", event_btn_oke)("event_btn_not", event_btn_not);
        f("is_show_tap", is_show_tap)("is_bubble", is_bubble)("delay_focus", delay_focus)("key_multi", key_multi);
        f("hand_direction", hand_direction);
    }
};

/// A short guided tour outside the levels.
struct TutorialModel {
    std::string key_tut;  ///< also marks it as finished in the tutorial store
    int res_id = -1;
    int level_show = -1;  ///< comes as soon as so many levels of the restaurant are passed
    LocationTutorial location = LocationTutorial::None;
    int current_step = 0;
    std::vector<StepTutorialModel> list_step;
    int each_res = 0;  ///< comes once in each restaurant

    /// None after the last one.
    const StepTutorialModel* NextStep() const {
        const auto next = static_cast<std::size_t>(current_step);
        return next < list_step.size() ? &list_step[next] : nullptr;
    }

    void Fields(auto& f) {
        f("key_tut", key_tut)("res_id", res_id)("level_show", level_show)("each_res", each_res);
        f("location", location)("current_step", current_step)("list_step", list_step);
    }
};
