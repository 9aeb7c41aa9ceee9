/*
 * Goes through a set of lessons and reports what would leave the player stuck or looking at
 * nothing. CheckLessons builds a LessonCheck for the length of one call and starts Run, which
 * looks at the bubbles first and then takes every lesson through four passes over its steps. The
 * passes for the offer, the clock and the holds carry state from step to step, so the order of the
 * steps decides what is reported. The run then splits: general lessons are held against the
 * configured events, those of a restaurant against its first level and its boosters.
 */
#include "packer/restaurants/LessonCheck.h"

#include <algorithm>

#include "data/tables/StoreTables.h"
#include "engine/base/EnumNames.h"
#include "packer/restaurants/KitchenNames.h"
#include "packer/restaurants/Restaurant.h"
#include "packer/Source.h"
#include "packer/SourceObject.h"
#include "packer/Texts.h"
#include "simulation/restaurant/GameplayConfigs.h"

namespace packer {

namespace {

/// Two holes must be of kinds that can be open together.
bool FitTogether(const std::vector<TutorialFocusModel>& holes) {
    using enum UIFocusType;
    // A single hole may be of any type, and three never fit. With two the order counts: Circle1
    // followed by Rect1 passes, Rect1 followed by Circle1 is reported.
    if (holes.size() < 2) return true;
    return holes.size() == 2 && holes[0].type == Circle1 && (holes[1].type == Circle2 || holes[1].type == Rect1);
}

class LessonCheck {
public:
    // Without a restaurant `known` stays empty, so nothing may ask it for states in that case.
    LessonCheck(const TutorialData& all, const Restaurant* ofRestaurant, const Source& from)
        : lessons(all), restaurant(ofRestaurant), source(from) {
        if (restaurant) known = KitchenNames::Read(source, restaurant->kitchen);
    }

    void Run() {
        for (const TutorialBubble& bubble : lessons.bubbles) CheckBubble(bubble, source.At(bubble.id));
        for (const TutorialStepsForLevel& lesson : lessons.steps) {
            const Place place = source.At(Play{lesson.stage, lesson.level}.Name());
            // The test for no steps has to come first, as back() needs at least one. A lesson
            // without steps is thus reported as one that doesn't finish.
            if (lesson.steps.empty() || !lesson.steps.back().finishTutorial)
                place.Fault("the last step must finish the lesson");
            for (const TutorialStep& step : lesson.steps) CheckNames(step, place);
            CheckOffer(lesson.steps, place);
            CheckClock(lesson.steps, place);
            CheckHolds(lesson.steps, place);
        }
        // This ends the run for the general lessons. Everything below, CheckBoosters included,
        // follows the pointer to the restaurant without testing it again.
        if (!restaurant) return CheckEvents();
        if (restaurant->id == 1 && !Teaches(1)) source.Fault(Play{1, 1}.Name(), "the first level needs a lesson");
        CheckBoosters();
    }

private:
    // Only lessons of stage 1 count. One for the same level in a later stage doesn't satisfy the
    // callers.
    bool Teaches(int level) const {
        return std::ranges::any_of(lessons.steps,
                                   [&](const auto& lesson) { return lesson.level == level && lesson.stage == 1; });
    }

    void CheckBubble(const TutorialBubble& bubble, const Place& place) {
        // A bubble that stays hidden needs no text, but its holes are checked all the same.
        if (!bubble.notShowBubble) texts.Expect("Tutorial/" + bubble.localTextCode, place);
        for (const TutorialFocusModel& hole : bubble.focuses)
            if (hole.positionType == TutorialFocusPositionType::Item) ExpectItem(hole.itemName, place);
        if (!FitTogether(bubble.focuses)) place.Fault("two holes are Circle1 with Circle2 or with Rect1");
    }

    /// Those of the general lessons come in every restaurant.
    void ExpectItem(const std::string& name, const Place& place) {
        if (restaurant) place.ExpectOneOf(restaurant->kitchen.ItemNames(), name, "item");
    }

    // The bubble and the unlocked item are looked at for all lessons. Orders and ready-made items
    // can only be compared with a kitchen, so they come after the return for general lessons.
    void CheckNames(const TutorialStep& step, const Place& place) {
        std::vector<std::string> bubbles;
        for (const TutorialBubble& bubble : lessons.bubbles) bubbles.push_back(bubble.id);
        if (!step.showBubbleID.empty()) place.ExpectOneOf(bubbles, step.showBubbleID, "bubble");
        if (!step.playUnlockEffectItem.empty()) ExpectItem(step.playUnlockEffectItem, place);
        if (!restaurant) return;
        for (const OrderItems& order : step.overrideOrders)
            for (const std::string& dish : order.item) place.ExpectOneOf(restaurant->kitchen.DishNames(), dish, "dish");
        for (const AlreadyItem& made : step.alreadyItems) {
            ExpectItem(made.itemName, place);
            // An unknown item gives null here. ExpectItem has reported it by then, so `state`
            // stays silent and one wrong name doesn't bring a further report for each of its
            // parts.
            const KitchenItem* item = restaurant->kitchen.Find(made.itemName);
            const auto state = [&](const std::string& name) {
                if (item) place.ExpectOneOf(known.StatesOf(*item), name, "state of \"" + item->Name() + "\" called");
            };
            for (const PlaySpine& part : made.parts) state(part.name);
            for (const PlaySpineWithConditions& part : made.partsWithConditions)
                for (const CreateSpineWithOtherItemUpgrade& each : part.cases) {
                    state(each.animName);
                    for (const std::string& other : each.upgradeItemName) ExpectItem(other, place);
                }
        }
    }

    /// The offer to go on waits for the lesson, which has to open it.
    static void CheckOffer(const std::vector<TutorialStep>& steps, const Place& place) {
        // The trigger is read before openWarningPopup, so a step that has both ends with the offer
        // open. A step with the trigger after the last opening holds it back again and is
        // reported.
        bool holdsBack = false;
        for (const TutorialStep& step : steps) {
            holdsBack |= step.trigger == TutorialEvent::BeforeShowWarningPopup_NMC_NMT;
            if (step.openWarningPopup == MODE_GAMEPLAY::AUTO_SELECT_TIME_OR_RUSH_HOUR) holdsBack = false;
        }
        if (holdsBack) place.Fault("a step needs openWarningPopup AUTO_SELECT_TIME_OR_RUSH_HOUR");
    }

    /// A clock that runs can't be frozen any more. It obeys the last step before it starts.
    static void CheckClock(const std::vector<TutorialStep>& steps, const Place& place) {
        // Once set, this stays set for the rest of the lesson. If the step at SetupLevel has
        // pauseClock TRUE and the one at StartGameplay leaves it USELESS, the second is reported.
        // If the first freeze comes after the start, that step is reported, but later ones that
        // freeze too are not.
        bool isFrozen = false;
        for (const TutorialStep& step : steps) {
            using enum TutorialEvent;
            const bool freezes = step.pauseClock == BOOL_EXTRA::TRUE;
            const bool isBefore = step.trigger == SetupLevel || step.trigger == StartGameplay;
            if (isBefore && isFrozen && !freezes) place.Fault("pauseClock: the step at StartGameplay must repeat it");
            if (!isBefore && !isFrozen && freezes) place.Fault("pauseClock: the clock runs by then");
            // Any value but USELESS is refused here, not just TRUE.
            if (isBefore && (step.pauseGame != BOOL_EXTRA::USELESS || step.openPause != BOOL_EXTRA::USELESS ||
                             step.openMenu != BOOL_EXTRA::USELESS || step.openWarningPopup != MODE_GAMEPLAY::NONE))
                place.Fault("a step before the level runs can't pause it or open something");
            isFrozen |= freezes;
        }
    }

    /// Who has learnt it plays on.
    static void CheckHolds(const std::vector<TutorialStep>& steps, const Place& place) {
        // Each row pairs a field with the name that the report prints. A further hold needs only a
        // row of its own.
        constexpr std::pair<const char*, BOOL_EXTRA TutorialStep::*> holds[]{
            {"pauseFoodBubbleAfterActive", &TutorialStep::pauseFoodBubbleAfterActive},
            {"pauseClock", &TutorialStep::pauseClock},
            {"pauseHappyHour", &TutorialStep::pauseHappyHour},
            {"pauseCombo", &TutorialStep::pauseCombo},
            {"pauseGame", &TutorialStep::pauseGame}};
        for (const auto& [name, wanted] : holds) {
            // USELESS leaves the earlier value in force, so the last step that says something
            // decides. TRUE, USELESS, USELESS is reported; TRUE followed by any value other than
            // these two passes.
            BOOL_EXTRA last = BOOL_EXTRA::USELESS;
            for (const TutorialStep& step : steps)
                if (step.*wanted != BOOL_EXTRA::USELESS) last = step.*wanted;
            if (last == BOOL_EXTRA::TRUE) place.Fault(std::string(name) + ": no later step lets it go on");
        }
    }

    void CheckEvents() {
        const auto configs = engine::FromJson<Configs>(source.Json("tables/whole_configs.json"), engine::Strict);
        // General lessons carry the id of their config in `level`, and the search compares nothing
        // else. Stage 0 serves only to name the play in the report.
        for (const GeneralTutorialConfig& each : configs.generalTutorialConfigs)
            if (std::ranges::find(lessons.steps, each.id, &TutorialStepsForLevel::level) == lessons.steps.end())
                source.Fault(Play{0, each.id}.Name(), "the lesson of " + std::string(engine::NameOf(each.trigger)) +
                                                          " in whole_configs.json is missing");
    }

    /// Without their lesson they stay shut in the endless run.
    void CheckBoosters() {
        using enum BOOST_TYPE;
        // Other types of booster may open without a lesson. For these three it must be at the very
        // level that unlocks them, in stage 1.
        for (const auto& booster : source.Record<std::vector<BoosterItemCfg>>("tables/table_booster.json"))
            for (const BOOST_TYPE type : {LOLLIPOP, HAPPY_HOUR, GROCERIES})
                if (booster.type == type && booster.unlockRes == restaurant->id && !Teaches(booster.unlockLvl))
                    source.Fault(Play{1, booster.unlockLvl}.Name(),
                                 "a lesson must show the new booster " + std::string(engine::NameOf(type)));
    }

    const TutorialData& lessons;
    const Restaurant* restaurant;
    const Source& source;
    // Members are set up in the order of their declaration, and this one reads from `source`. It
    // has to stay below it.
    const Texts texts{source.Json("texts/en.json")};
    KitchenNames known;
};

}  // namespace

void CheckLessons(const TutorialData& lessons, const Restaurant* restaurant, const Source& source) {
    LessonCheck(lessons, restaurant, source).Run();
}

}  // namespace packer
