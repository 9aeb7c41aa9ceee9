/*
 * Builds small restaurants out of component records and plays them by pressing parts and letting
 * time run. A test first writes its config files, then calls Add for each item and Build once, and
 * after that Get and Press reach the finished items. Clocks are made separately, once the kitchen
 * stands. Cooking, burning and boosters are checked through animation names, animation speed and
 * clock fill, so lengths of animations and times in the configs have to be read together.
 */
#include "data/stores/DataManager.h"
#include "engine/skeleton/SkeletonTemplate.h"
#include "framework/ui/PointerHandlers.h"
#include "framework/ui/TapGuard.h"
#include "simulation/bridge/APIManager.h"
#include "simulation/customers/CustomersManager.h"
#include "simulation/kitchen/RestaurantController.h"
#include "simulation/kitchen/RestaurantUpgradeManager.h"
#include "simulation/level/GameplayManager.h"
#include "simulation/level/GameplayPopupBaseController.h"
#include "simulation/level/LevelOpening.h"
#include "simulation/restaurant/ConfigsManager.h"
#include "simulation/restaurant/GeneralResourcesManager.h"
#include "support/LevelApp.h"

namespace {

/// A small kitchen: a grill with two patties, a plate for them, and a bin.
struct KitchenTest : testing::Test {
    // Written before a test's own lines run, so a test that needs other upgrades writes the same
    // file again before Build.
    KitchenTest() {
        app.Write(1, "upgrade_config",
                  R"({"datas": [{"configName": "patty", "level": 1, "cookTime": 4, "burnTime": 6, "capacity": 2},
                      {"configName": "salad", "level": 1, "unlockAt": 5, "capacity": 3}]})");
    }

    // A RestaurantItem record with so many places, 200 apart and 100 wide, so that neighbours do
    // not overlap. `more` goes in just before the closing brace and must therefore begin with a
    // comma.
    static std::string Item(int positions, const std::string& more = "") {
        std::string places, touch;
        for (int i = 0; i < positions; ++i) {
            // The text is cut open for x: part 1 gets 200, and the two braces added after it close
            // the position and the place.
            const std::string at = R"({"scale": {"x": 1, "y": 1, "z": 1}, "size": {"x": 100, "y": 100},
                "localPosition": {"x": )" +
                                   std::to_string(i * 200) + "}}";
            places += (i ? "," : "") + at;
        }
        // The same list serves as touch areas and as places, so each part is pressed where it
        // stands.
        return R"({"parentTransformName": "Interaction Items", "clickEffect": false, "touchAreas": [)" + places +
               R"(], "rectTransformDatas": [)" + places + "]" + more + "}";
    }
    // Only collects; nothing is built yet. The pairs are split into the two parallel lists that
    // SetData expects. `shown` is used as it is at this moment, so a test that wants other
    // animations must change it before it calls this.
    void Add(const std::string& name, std::vector<std::pair<std::string, std::string>> components) {
        RestaurantItemComponentsContainer item;
        ComponentData data;
        for (auto& [type, record] : components) {
            data.types.push_back(type);
            data.datas.push_back(record);
        }
        item.SetData(data, "Items");
        item.object_s = std::make_shared<SkeletonTemplate>(shown);
        records.emplace_back(name, std::move(item));
    }
    // Hands over all that was added. The records are moved away, so an Add after this has no
    // effect on the kitchen.
    void Build() {
        kitchen = SceneObject::Make("Restaurant")->Add<RestaurantController>();
        bool isDone = false;
        kitchen->SetData(
            1, std::move(records), [&] { isDone = true; }, [](const std::string& error) { FAIL() << error; });
        // The kitchen reports through its callbacks that it is done, which may take some frames.
        app.Run(0.3);
        // Ends Build only, not the test that called it. The failure is recorded all the same.
        ASSERT_TRUE(isDone);
        kitchen->OnSetupLevel(false);
        levelState->LevelStarted = true;
    }
    /// Over each part of the item; they are the children of what is returned.
    Ref<SceneObject> BuildClocks(const std::string& item, int parts) {
        // One empty place per part: 2 parts give "{}, {}". The kitchen must have been built, as
        // the clocks are hung into its scene.
        std::string places = "{}";
        while (--parts > 0) places += ", {}";
        app.Write(1, "Timer", R"({"list": [{"name": ")" + item + R"(", "rects": [)" + places + "]}]}");
        GeneralResourcesManager::BuildTimers(&kitchen->Owner());
        return kitchen->Owner().Child("Timers")->Child(0);
    }
    // Tests need only the names and lengths of animations, so no picture is supplied for any
    // attachment.
    static SkeletonPtr ReadSkeleton(const std::string& animations) {
        return Skeleton::Read("patty", R"({"animations": {)" + animations + "}}",
                              [](const std::string&) { return nullptr; });
    }
    // The name must be that of an item added before Build.
    HierachyItem& Get(const char* name) { return *kitchen->TryGetHierachyItem(name); }
    void Press(const char* name, int part) {
        // The last child of a part takes the touches. Its pointer-down action is raised directly,
        // so no position on the screen is involved.
        const auto& go = Get(name).GetPart(part).go_s;
        (*go->Child(go->ChildCount() - 1)->Get<Korvane::PointerDownHandler>()->GetAction(0)).Raise();
    }

    // Declared first and so destroyed last: the skeleton, the records and the kitchen below are
    // all released while the app still exists.
    LevelApp app{R"({"_FoodTimerType": [{"background": {"code": "#FFFFFF"}, "fill": {"code": "#00FF00"}},
        {"background": {"code": "#FFFFFF"}, "fill": {"code": "#FF0000"}},
        {"background": {"code": "#FFFFFF"}, "fill": {"code": "#0000FF"}}],
        "_DefaultCustomerMoveTime": 0.1, "_OrderPanelTimeBar_IdleColor": {"code": "#00FF00"},
        "_OrderPanelTimeBar_Sad": {"value_1": 0.3, "value_2": {"code": "#FFFF00"}},
        "_OrderPanelTimeBar_Angry": {"value_1": 0.1, "value_2": {"code": "#FF0000"}},
        "_DefaultCustomerAnimationState": {"walk": "walk", "idle": "idle", "sad": "sad", "angry": "angry",
            "happy": "happy", "walkAngry": "walkAngry"}})"};
    // Each lasts one second. Where no config changes the speed, a state that plays once is over
    // after that second, which explains the 1.1 s in several tests.
    SkeletonPtr shown = ReadSkeleton(R"("cook": {"length": 1}, "cooked": {"length": 1}, "burnt": {"length": 1},
        "empty": {"length": 1}, "full": {"length": 1})");
    KitchenRecords records;
    Ref<RestaurantController> kitchen;
};

// Raw food becomes cooked when its animation ends, and cooked food becomes burnt in the same way.
const char* const cooks = R"({"flows": [{"fromAnimation": "cook", "toAnimation": "cooked", "isLoop": false},
    {"fromAnimation": "cooked", "toAnimation": "burnt"}]})";

}  // namespace

TEST_F(KitchenTest, ATrayFillsTheGrillAndATapPutsTheFoodOnAPlate) {
    Add("tray", {{"RestaurantItem", Item(1)},
                 {"InteractToCreateOtherItem",
                  R"({"interactions": [{"type": 3, "itemName": "patty", "preChecking": true}]})"}});
    // Three places on the grill, of which the upgrade opens two. It starts out empty because these
    // are not created with the scene.
    Add("patty", {{"RestaurantItem", Item(3, R"(, "createdWhenLoadScene": false)")},
                  {"CreationConditions", "{}"},
                  {"CreationSpineState", R"({"creationStates": [{"animationName": "cook", "isLoop": false}]})"},
                  {"InteractToChangeState",
                   R"({"interactions": [{"type": 3, "thisItemState": {"name": "cooked"}, "targetItemName": "plate",
                       "targetAnim_From": "empty", "targetAniName_To": "full", "hideWhenChangeState": true}]})"},
                  {"StateFlow", cooks}});
    Add("plate",
        {{"RestaurantItem", Item(2)}, {"CreationSpineState", R"({"creationStates": [{"animationName": "empty"}]})"}});
    Build();
    EXPECT_EQ(Get("patty").ActiveCount(), 0);
    // The third press finds no free place and changes nothing.
    for (int i = 0; i < 3; ++i) Press("tray", 0);
    EXPECT_EQ(Get("patty").ActiveCount(), 2) << "the upgrade gives two places";

    // The tap asks for the state "cooked", and the patty is still in "cook".
    Press("patty", 0);
    EXPECT_TRUE(Get("patty").GetPart(0).IsActive()) << "it is raw";
    app.Run(1.1);
    // It goes to the first empty plate, number 0, and not to the one with its own number.
    Press("patty", 1);
    EXPECT_FALSE(Get("patty").GetPart(1).IsActive());
    EXPECT_EQ(Get("plate").GetPart(0).AnimationName(), "full");
    EXPECT_EQ(Get("plate").GetPart(1).AnimationName(), "empty");
}

TEST_F(KitchenTest, AnItemIsHiddenUntilItsLevel) {
    Add("salad", {{"RestaurantItem", Item(4)}, {"CreationConditions", "{}"}});
    // The lid counts the other way round, using the salad's number: 4 places less 3 salads leave 1
    // lid, and with no salad open all 4 are there.
    Add("lid", {{"RestaurantItem", Item(4)},
                {"CreationConditions", R"({"quantityUpgradeIndexFromItemName": "salad", "inverse": true})"}});
    Build();
    struct {
        int level;
        bool endless;
        // The salad opens at level 5 with a capacity of 3 out of 4 places. In the endless mode it
        // is open even at level 1.
        int salads, lids;
    } const cases[]{{4, false, 0, 4}, {5, false, 3, 1}, {1, true, 3, 1}};
    for (const auto& each : cases) {
        levelState->CurrentLevel = each.level;
        levelState->IsEndless = each.endless;
        kitchen->OnSetupLevel(true);
        EXPECT_EQ(Get("salad").ActiveCount(), each.salads) << each.level;
        EXPECT_EQ(Get("lid").ActiveCount(), each.lids) << each.level;
    }
}

TEST_F(KitchenTest, TwoQuickTapsThrowOnlyTheSameFoodAway) {
    // In the hide records of these tests, type 2 is the one that takes two quick taps.
    Add("burger", {{"RestaurantItem", Item(1)}, {"InteractToHide", R"({"interactions": [{"type": 2}]})"}});
    Build();
    app.Run(0.5);
    Press("burger", 0);
    // Off and on again puts another burger in the same place between the two taps.
    Get("burger").SetActive(false, 0);
    Get("burger").SetActive(true, 0);
    app.Run(0.1);
    Press("burger", 0);
    EXPECT_EQ(Get("burger").ActiveCount(), 1) << "it is another one";
    app.Run(0.3);
    // The tap after the change counted as the first on the new burger. This one, 0.3 s later, is
    // its second and throws it away.
    Press("burger", 0);
    EXPECT_EQ(Get("burger").ActiveCount(), 0);
}

TEST_F(KitchenTest, WhatGetsReadyBetweenTwoTapsIsKeptAndWhatBurnsGoes) {
    // Both states can be thrown away by two taps, but only the cooked one is marked as trash, and
    // that is the one protected from hasty taps below.
    Add("tray", {{"RestaurantItem", Item(1)},
                 {"InteractToHide", R"({"interactions": [{"type": 2, "animation": {"name": "cooked"}, "isTrash": true},
                     {"type": 2, "animation": {"name": "burnt"}}]})"}});
    Build();
    HierachyItemPart& tray = Get("tray").GetPart(0);
    // The wait comes before each tap, so the first also lies 0.3 s after whatever happened last.
    const auto tapTwice = [&] {
        for (int tap = 0; tap < 2; ++tap) {
            app.Run(0.3);
            Press("tray", 0);
        }
    };
    for (const char* state : {"cooked", "burnt"}) {
        // Brings the tray back after a round in which it was thrown away.
        tray.SetActive(true, true);
        tray.SetState("cook", true);
        app.Run(0.6);
        // Tapping begins while the food is raw and goes on at the same pace after the state
        // changes. Cooked food survives these hurried taps; burnt food does not.
        Press("tray", 0);
        tray.SetState(state, true);
        tapTwice();
        EXPECT_EQ(tray.IsActive(), state == std::string("cooked")) << state;
    }
    tray.SetActive(true, true);
    tray.SetState("cooked", true);
    app.Run(0.6);
    app.app.Step(0.25);  // both taps came while the game stood still
    // Two presses with no frame between them, right after one long frame of 0.25 s. They do not
    // throw the cooked food away.
    Press("tray", 0);
    Press("tray", 0);
    EXPECT_TRUE(tray.IsActive());
    // After a pause of 0.6 s two taps are a new start, and now cooked food goes as well.
    app.Run(0.6);
    tapTwice();
    EXPECT_FALSE(tray.IsActive()) << "that was meant";

    for (const char* state : {"cooked", "burnt"}) {
        tray.SetActive(true, true);
        tray.SetState(state, true);
        app.Run(0.6);
        // Tells the guard that something which covered the kitchen is gone. Two taps that follow
        // at once spare cooked food, as the player may have been tapping at the window.
        TapGuard::Uncovered();
        tapTwice();
        EXPECT_EQ(tray.IsActive(), state == std::string("cooked")) << state << ", as a window has gone";
    }
}

TEST_F(KitchenTest, ItemsThatNameEachOtherAreSwitchedOnce) {
    // Each names the other. A switch handed on without a stop would go round between them for
    // ever.
    Add("lamp", {{"RestaurantItem", Item(1)}, {"Couple", R"({"info": {"linkedItemName": "oven"}})"}});
    Add("oven", {{"RestaurantItem", Item(1)}, {"Couple", R"({"info": {"linkedItemName": "lamp"}})"}});
    Build();
    Get("lamp").SetActive(false, 0);
    EXPECT_EQ(Get("oven").ActiveCount(), 0);
    Get("oven").SetActive(true, 0);
    EXPECT_EQ(Get("lamp").ActiveCount(), 1);
}

TEST_F(KitchenTest, FoodBurnsAMomentAfterItWasDoneUnlessItIsTaken) {
    // No config changes the speed of the animations here, so cooked food has one second before it
    // starts to burn, whatever burnTime says.
    Add("patty", {{"RestaurantItem", Item(2)},
                  {"CreationSpineState", R"({"creationStates": [{"animationName": "cooked", "isLoop": false}]})"},
                  {"ShowFoodTimer", R"({"configs": [{"animName": "cooked", "type": 1}]})"},
                  {"StateFlow", cooks},
                  {"AnimationMeaning", R"({"meanings": [{"animation": "burnt"}]})"}});
    Build();
    BuildClocks("patty", 2);
    // Build set the level up before there were any clocks, so it is set up again now that they
    // exist.
    kitchen->OnSetupLevel(false);
    HierachyItem& patty = Get("patty");
    app.Run(1.1);
    EXPECT_EQ(patty.GetPart(0).AnimationName(), "burnt") << "who has never seen that sees it at once";

    // Once this tutorial is finished, food gets a short grace: at 1.3 s it is still cooked
    // although its second is over, and by 1.6 s it is burnt.
    APIManager::SetFinishedTutorial(TutorialEvent::BurntFood);
    kitchen->OnSetupLevel(true);
    app.Run(1.3);
    // Taking the second patty away and putting one down again starts its time anew. Only 0.3 s of
    // it have passed at the check below.
    patty.SetActive(false, 1);
    patty.SetActive(true, 1);
    EXPECT_EQ(patty.GetPart(0).AnimationName(), "cooked");
    app.Run(0.3);
    EXPECT_EQ(patty.GetPart(0).AnimationName(), "burnt");
    EXPECT_EQ(patty.GetPart(1).AnimationName(), "cooked") << "it was taken away in time";

    const auto isHidden = [] { return GeneralResourcesManager::FoodTimerInState("patty", 1, FOOD_TIMER_TYPE::HIDING); };
    EXPECT_FALSE(isHidden());
    // One has to be in stock before the boost is used.
    DataManager::GetDataModel().currency.SetBooster(BOOST_TYPE::TEFLON, 1);
    app.level.OnActiveBoosts(BOOST_TYPE::TEFLON);
    EXPECT_TRUE(isHidden());
    // Three times the length of the animation passes and the patty does not burn; its clock has
    // gone as well.
    app.Run(3);
    EXPECT_EQ(patty.GetPart(1).AnimationName(), "cooked");
}

TEST_F(KitchenTest, FlashFryPickedInThePauseHalvesWhatIsLeft) {
    app.Write(1, "upgrade_config", R"({"datas": [{"configName": "patty", "level": 1, "cookTime": 8, "burnTime": 6}]})");
    // Changed before Add, which takes the skeleton over. An animation of 12 s that must fill a
    // cookTime of 8 s runs at 12 / 8 = 1.5.
    shown = ReadSkeleton(R"("cook": {"length": 12}, "cooked": {"length": 1}, "burnt": {"length": 1})");
    // Only items listed here have their animation fitted to the times of the upgrade. The reset
    // below comes after the file is written, so that the new list is used.
    app.Write(1, "GameplayConfigs", R"({"spineTimeScaleItems": [{"itemName": "patty"}]})");
    Gameplay::ConfigsManager::Instance().Reset(-1);
    Add("patty", {{"RestaurantItem", Item(1)},
                  {"CreationSpineState", R"({"creationStates": [{"animationName": "cook", "isLoop": false}]})"},
                  {"ShowFoodTimer", R"({"configs": [{"animName": "cook", "type": 0}]})"},
                  {"StateFlow", cooks}});
    Build();
    // The first clock of the item, and in it the second child, which is the image that fills up.
    const Image& clock = *BuildClocks("patty", 1)->Child(0)->Child(1)->Get<Image>();
    kitchen->OnSetupLevel(true);
    const HierachyItemPart& patty = Get("patty").GetPart(0);
    const auto clockIs = [](FOOD_TIMER_TYPE type) {
        return GeneralResourcesManager::FoodTimerInState("patty", 0, type);
    };
    app.Run(4);  // of 8
    EXPECT_TRUE(clockIs(FOOD_TIMER_TYPE::COOKING));
    EXPECT_FLOAT_EQ(patty.animation->CurrentTimescale(), 1.5f);

    DataManager::GetDataModel().currency.SetBooster(BOOST_TYPE::FLASH_FRY, 1);
    app.level.OnActivePopup({GAMEPLAY_POPUP_TYPE::PAUSE, true});
    // Time spent in the pause does not count: the clock still stands at 4 of 8 s after it.
    app.Run(5);
    GameplayPopupBaseController::Discard();
    app.level.OnPausePopupButtonPressed_Resume({BOOST_TYPE::FLASH_FRY});
    EXPECT_TRUE(clockIs(FOOD_TIMER_TYPE::BOOST_TIME));
    EXPECT_NEAR(clock.fill, 0.5f, 0.01f);
    // Twice the speed: the 4 s that were left take 2.
    EXPECT_FLOAT_EQ(patty.animation->CurrentTimescale(), 3);
    app.Run(1.9);
    // Half was done, and 1.9 of the 2 s bring 0.95 of the other half: 0.5 + 0.475 = 0.975.
    EXPECT_NEAR(clock.fill, 0.975f, 0.01f);
    EXPECT_EQ(patty.AnimationName(), "cook");
    app.Run(0.2);
    EXPECT_EQ(patty.AnimationName(), "cooked");
    // Using the boost on resume has taken it out of the stock.
    EXPECT_EQ(DataManager::GetDataModel().currency.GetBooster(BOOST_TYPE::FLASH_FRY), 0);
}

TEST_F(KitchenTest, AMachineFillsWhatStandsBelowItOnceItsClockIsOver) {
    // The tap aims at the cups: it looks for one that is "empty" and whose clock is in the named
    // state, puts a straw there and then plays "full" on the cup.
    Add("tap", {{"RestaurantItem", Item(2)},
                {"InteractToCreateOtherItem", R"({"clickTargetItem": "cup", "interactions": [{"type": 3,
                    "ownerAnimationName": "empty", "whenFoodTimerInState": 3, "itemName": "straw",
                    "playAnimationAfterCreating": {"name": "full"}}]})"}});
    Add("cup",
        {{"RestaurantItem", Item(2)}, {"CreationSpineState", R"({"creationStates": [{"animationName": "empty"}]})"}});
    Add("straw", {{"RestaurantItem", Item(2, R"(, "createdWhenLoadScene": false)")}});
    Build();
    BuildClocks("tap", 2);
    // Only the clock of part 0 is running, so cup 0 does not qualify. The press on part 0
    // therefore reaches cup 1.
    GeneralResourcesManager::ShowFoodTimer("tap", 0, FOOD_TIMER_TYPE::COOKING, 5, true);
    Press("tap", 0);
    EXPECT_EQ(Get("cup").GetPart(0).AnimationName(), "empty");
    EXPECT_EQ(Get("cup").GetPart(1).AnimationName(), "full");
    EXPECT_EQ(Get("straw").ActiveCount(), 1);
}

TEST_F(KitchenTest, AnItemsClocksMayStandInSeveralEntries) {
    Add("patty", {{"RestaurantItem", Item(2)}});
    Build();
    // Two entries with one place each, instead of one entry with two. The second has to carry on
    // with part 1 and not begin at part 0 again.
    app.Write(1, "Timer", R"({"list": [{"name": "patty", "rects": [{}]}, {"name": "patty", "rects": [{}]}]})");
    GeneralResourcesManager::BuildTimers(&kitchen->Owner());
    const Ref<SceneObject> clocks = kitchen->Owner().Child("Timers");
    for (const int i : {0, 1})
        EXPECT_EQ(clocks->Child(i)->Child(0)->Position(), Get("patty").GetPart(i).go_s->Position());
}

TEST_F(KitchenTest, AnUpgradeMovesItemsAndPiecesOnThisScreen) {
    app.Write(
        1, "upgrade_config",
        R"({"datas": [{"id": 1, "configName": "sign", "level": 1}, {"id": 1, "configName": "sign", "level": 2}]})");
    // Each record sets only the coordinates it names. The upgrade gives x and the screen config
    // gives y, so the sign goes from (0, 30) to (50, 30) and neither wipes out the other.
    Add("sign", {{"RestaurantItem", Item(1)},
                 {"Gameplay.UpgradePositions", R"({"datas": [[[{"localPosition": {"x": 50}}]]]})"},
                 {"SpecificScreenConfig", R"({"infos": [{"radio": 1, "validIfBigger": true,
                     "newRectTransformData": [{"localPosition": {"y": 30}}]}]})"}});
    // The lid's place follows the rank of the sign, not of the stack: x is 5 at the first level
    // and 7 after the sign's upgrade.
    Add("stack", {{"RestaurantItem", Item(1)},
                  {"Gameplay.UpgradePositions", R"({"datas": [[[{"localPosition": {"x": 7}}]]]})"},
                  {"Gameplay.CollectionItem", R"({"pieces": [{"pieceName": "lid", "upgradeIndexFromItem": "sign"}],
                      "transforms": [[{"localPosition": {"x": 5}}]]})"}});
    Build();
    const Ref<SceneObject> sign = Get("sign").GetPart(0).go_s, lid = Get("stack").GetPart(0).go_s->Child("lid");
    EXPECT_EQ(sign->LocalPosition(), Vec2(0, 30));
    EXPECT_EQ(lid->LocalPosition(), Vec2(5, 0));

    // Changes the stored rank. The positions are brought up to date by the calls below.
    DataManager::GetDataModel().Restaurant(1).dataUpgrade.Change(1, [](ModelUpgradeData& rank) { rank.lvl = 2; });
    for (const char* name : {"sign", "stack"}) Get(name).UpdatePositions();
    EXPECT_EQ(sign->LocalPosition(), Vec2(50, 30));
    EXPECT_EQ(lid->LocalPosition(), Vec2(7, 0));
}

TEST_F(KitchenTest, AChainThatIsTooShortIsAnErrorAndTheLevelGoesOn) {
    Add("cup", {{"RestaurantItem", Item(3)},
                {"ChangeStateToChangeState", R"({"flows": [{"thisAnimation": {"name": "full"}, "targetName": "lid",
                    "chains": {"isUseChain": true, "isSame": false, "chains": [0, 1]}, "targetAnimationTo": "full"}]})"}});
    Add("lid", {{"RestaurantItem", Item(3)}});
    Build();
    // The faulty cup goes first, so that the second one shows that work goes on after the error.
    for (const int cup : {2, 1}) Get("cup").GetPart(cup).SetState("full", false);
    const auto errors = app.TakeErrors();
    ASSERT_EQ(errors.size(), 1u);
    EXPECT_NE(errors[0].find("cup | Index | 2"), std::string::npos) << errors[0];
    EXPECT_EQ(Get("lid").GetPart(1).AnimationName(), "full");
    // No lid was touched in place of the missing one.
    EXPECT_EQ(Get("lid").GetPart(2).AnimationName(), "");
}

TEST_F(KitchenTest, WhatComesAfterAnEndlessRowFollowsTheNextOne) {
    // The burnTime of 9 must not be used in the endless mode, where the time comes from the row.
    // The price of 5 matters for the goal below.
    app.Write(1, "upgrade_config", R"({"datas": [{"configName": "patty", "level": 1, "cookTime": 4, "burnTime": 9,
        "foodPrice": 5}]})");
    app.Write(1, "GameplayConfigs", R"({"menuDataStructure": {"items": [{"id": "1", "serveNames": ["patty"]}]},
        "serveItemIngredients": [{"serveItemName": "patty", "upgradeNames": [{"upgradeName": "patty"}]}],
        "spineTimeScaleItems": [{"itemName": "patty"}], "spineTimeScaleItems_Endless": [{"itemName": "patty"}]})");
    // The rows differ in all four values, so each check below shows which of them is in force.
    app.Write(1, "DataFileEndless", R"({"rows": [
        {"gameplay": {"TimeInitCus": 1, "TimeBar": 40, "TimeBurn": 6, "Goal": 100}},
        {"gameplay": {"TimeInitCus": 8, "TimeBar": 10, "TimeBurn": 2, "Goal": 900}}]})");
    Gameplay::ConfigsManager::Instance().Reset(-1);
    GameplayManager::SetStage(0);
    RestaurantUpgradeManager::UpdateCoinOfServeItemList();
    app.SetUpCustomers({{"anna", 0.f}, {"ben", 0.f}}, 1);
    Add("patty", {{"RestaurantItem", Item(1)},
                  {"CreationSpineState", R"({"creationStates": [{"animationName": "cooked", "isLoop": false}]})"},
                  {"ShowFoodTimer", R"({"configs": [{"animName": "cook"}, {"animName": "cooked", "type": 1}]})"}});
    Build();
    BuildClocks("patty", 1);
    // Build has marked the level as started. It is set up once more through the level's own event,
    // this time as an endless one.
    levelState->LevelStarted = false;
    app.level.OnSetupLevel(false, true);
    const HierachyItemPart& patty = Get("patty").GetPart(0);
    const auto& customers = *CustomersManager::Instance();
    const auto hasOrdered = [&] { return !customers.CurrentOrderedActiveBubbles().empty(); };
    // An animation of 1 s stretched over the 6 s of the first row.
    EXPECT_FLOAT_EQ(patty.animation->CurrentTimescale(), 1 / 6.f);
    app.Run(1);
    ASSERT_TRUE(hasOrdered());

    // Two short of the first goal. The dish brings at least 5, so 98 becomes 103 or more, passes
    // 100 and moves play on to the second row.
    levelState->Coin = 98;
    app.level.OnActiveBoosts(BOOST_TYPE::LOLLIPOP);
    EXPECT_GE(levelState->Coin, 103);
    EXPECT_EQ(levelState->CurrentLevel, 2);
    // A patty put down now takes the second row's 2 s.
    Get("patty").SetActive(true, 0);
    EXPECT_FLOAT_EQ(patty.animation->CurrentTimescale(), 1 / 2.f);
    app.Run(6);
    // In the first row the wait was 1 s, so 6 s without anybody show that the 8 s of the second
    // row count.
    EXPECT_FALSE(hasOrdered()) << "the next one comes 8 s after the last";
    app.Run(2);
    ASSERT_TRUE(hasOrdered());
    app.Run(5);
    ASSERT_TRUE(hasOrdered());
    // About 5 of the second row's 10 s are gone. With the 40 s of the first row the bar would
    // still be at nearly 0.9.
    EXPECT_NEAR(customers.CurrentOrderedActiveBubbles()[0]->patience->Fill(), 0.5f, 0.1f);
    app.TakeErrors();  // dishes have no pictures here
}

TEST_F(KitchenTest, ANewItemIsCelebratedOnce) {
    app.Write(1, "GameplayConfigs", R"({"unlockEffectNoTut": true})");
    Gameplay::ConfigsManager::Instance().Reset(-1);
    Add("salad", {{"RestaurantItem", Item(1)}});
    Build();
    // One level below the salad's unlockAt of 5, so there is nothing to celebrate yet.
    levelState->CurrentLevel = 4;
    EXPECT_FALSE(LevelOpening::ItemToUnlock());
    levelState->CurrentLevel = 5;
    ASSERT_EQ(LevelOpening::ItemToUnlock(), &Get("salad"));
    // From here on the salad counts as seen, so the same level no longer offers it.
    LevelOpening::MarkUnlocked(Get("salad"));
    EXPECT_FALSE(LevelOpening::ItemToUnlock());
}
