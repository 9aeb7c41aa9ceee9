#include "packer/restaurants/LessonCheck.h"

#include <algorithm>
#include <set>

#include "data/tables/StoreTables.h"
#include "engine/base/EnumNames.h"
#include "engine/base/Nearest.h"
#include "packer/Faults.h"
#include "packer/restaurants/Restaurant.h"
#include "packer/Source.h"

namespace packer {

namespace {

/// Two holes must be of kinds that can be open together.
bool FitTogether(const std::vector<TutorialFocusModel>& holes) {
    using enum UIFocusType;
    if (holes.size() < 2) return true;
    return holes.size() == 2 && holes[0].type == Circle1 && (holes[1].type == Circle2 || holes[1].type == Rect1);
}

class LessonCheck {
public:
    LessonCheck(const TutorialData& all, const Restaurant* ofRestaurant, const Source& from)
        : lessons(all), restaurant(ofRestaurant), source(from) {}

    void Run() {
        for (const TutorialBubble& bubble : lessons.bubbles) CheckBubble(bubble);
        for (const TutorialStepsForLevel& lesson : lessons.steps) CheckSteps(lesson);
        if (!restaurant) return;
        if (restaurant->id == 1 && !Teaches(1)) Fault("level 1, stage 1", "the first level needs a lesson");
        CheckBoosters();
    }

private:
    void Fault(const std::string& entry, const std::string& what) { source.Fault(entry, what); }

    bool Teaches(int level) const {
        return std::ranges::any_of(lessons.steps,
                                   [&](const auto& lesson) { return lesson.level == level && lesson.stage == 1; });
    }

    void CheckBubble(const TutorialBubble& bubble) {
        const std::string term = "Tutorial/" + bubble.localTextCode;
        if (!bubble.notShowBubble && !texts.contains(term))
            Fault(bubble.id, "there is no text for the term \"" + term + "\"");
        for (const TutorialFocusModel& hole : bubble.focuses) {
            if (hole.positionType != TutorialFocusPositionType::Item || !restaurant) continue;
            std::vector<std::string_view> items;
            for (const KitchenItem& item : restaurant->kitchen.items) items.push_back(item.Name());
            if (std::ranges::find(items, hole.itemName) == items.end())
                Fault(bubble.id,
                      "there is no item \"" + hole.itemName + "\"" + engine::DidYouMean(hole.itemName, items));
        }
        if (!FitTogether(bubble.focuses)) Fault(bubble.id, "two holes are Circle1 with Circle2 or with Rect1");
    }

    void CheckSteps(const TutorialStepsForLevel& lesson) {
        const std::string entry = "level " + std::to_string(lesson.level) + ", stage " + std::to_string(lesson.stage);
        if (lesson.steps.empty() || !lesson.steps.back().finishTutorial)
            Fault(entry, "the last step must finish the lesson");
        std::vector<std::string_view> ids;
        for (const TutorialBubble& bubble : lessons.bubbles) ids.push_back(bubble.id);
        bool holdsBack = false;
        for (const TutorialStep& step : lesson.steps) {
            // The offer to go on waits for the lesson, which has to open it.
            holdsBack |= step.trigger == TutorialEvent::BeforeShowWarningPopup_NMC_NMT;
            if (step.openWarningPopup == MODE_GAMEPLAY::AUTO_SELECT_TIME_OR_RUSH_HOUR) holdsBack = false;
            if (!step.showBubbleID.empty() && std::ranges::find(ids, step.showBubbleID) == ids.end())
                Fault(entry,
                      "there is no bubble \"" + step.showBubbleID + "\"" + engine::DidYouMean(step.showBubbleID, ids));
        }
        if (holdsBack) Fault(entry, "a step needs openWarningPopup AUTO_SELECT_TIME_OR_RUSH_HOUR");
    }

    /// Without their lesson they stay shut in the endless run.
    void CheckBoosters() {
        const auto boosters =
            engine::FromJson<std::vector<BoosterItemCfg>>(source.Json("tables/table_booster.json"), engine::Strict);
        using enum BOOST_TYPE;
        for (const BoosterItemCfg& booster : boosters)
            for (const BOOST_TYPE type : {LOLLIPOP, HAPPY_HOUR, GROCERIES})
                if (booster.type == type && booster.unlockRes == restaurant->id && !Teaches(booster.unlockLvl))
                    Fault("level " + std::to_string(booster.unlockLvl) + ", stage 1",
                          "a lesson must show the new booster " + std::string(engine::NameOf(type)));
    }

    const TutorialData& lessons;
    const Restaurant* restaurant;
    const Source& source;
    const std::map<std::string, std::string> texts =
        engine::FromJson<std::map<std::string, std::string>>(source.Json("texts/en.json"));
};

}  // namespace

void CheckLessons(const TutorialData& lessons, const Restaurant* restaurant, const Source& source) {
    LessonCheck(lessons, restaurant, source).Run();
}

}  // namespace packer
