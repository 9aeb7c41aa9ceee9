/*
 * Plays the first restaurant's kitchen with its real packed rules and times, but without its
 * pictures. Enter has to come first in each test: it hands the packed files to the managers,
 * builds the kitchen and starts the level. After that Press taps an item, app.Run lets time pass,
 * and Get shows how many parts of an item are active and which animation each plays. The
 * animation's name serves as the state of an item, so the tests follow the cooking by these names.
 */
#include "data/config/EncryptUtils.h"
#include "engine/skeleton/SkeletonTemplate.h"
#include "engine/storage/Files.h"
#include "framework/ui/PointerHandlers.h"
#include "simulation/kitchen/RestaurantController.h"
#include "simulation/restaurant/ConfigsManager.h"
#include "simulation/restaurant/GeneralResourcesManager.h"
#include "support/LevelApp.h"

namespace {

/// The kitchen of the first restaurant, with its rules and times. Its skeletons are but lengths of animations.
struct FirstKitchen : testing::Test {
    // Read is static, so it can be called here while the fixture is still being made.
    LevelApp app{Read("General/WholeConfigs")};
    Ref<RestaurantController> kitchen;

    static std::string Read(const std::string& name) {
        const auto file = TestApp::DefaultConfig().content / "RuntimeData/Downloaded" / (name + ".json");
        // The packed files are encrypted, so their text has to be decrypted before it is parsed.
        return EncryptUtils::DecryptStringDefault(Files::ReadText(file));
    }
    void Enter(int level) {
        const std::string folder = "Restaurant/Restaurant_1/";
        // The configs of the restaurant are in place before the manager is reset and the level
        // chosen, and the kitchen is built after both.
        for (const char* file : {"GameplayConfigs", "DataFile", "Timer", "upgrade_config"})
            app.Write(1, file, Read(folder + file));
        Gameplay::ConfigsManager::Instance().Reset(-1);
        levelState->CurrentLevel = level;

        JsonValue animations;
        // One skeleton serves all items, so it lists the animations of all of them, each one
        // second long. It has no pictures, hence the function that returns null.
        for (const char* name : {"cook", "cooked", "burnt", "idle", "gulp", "pour", "fill", "full", "fry"})
            animations.Set(name, ParseJson(R"({"length": 1})"));
        JsonValue figure;
        figure.Set("animations", animations);
        const SkeletonPtr skeleton = Skeleton::Read("any", ToText(figure), [](const std::string&) { return nullptr; });
        KitchenRecords records;
        for (const auto& item : FromJson<ItemsFile>(Read(folder + "Items")).items) {
            auto& [name, data] = records.emplace_back(item.item, RestaurantItemComponentsContainer());
            data.SetData(FromJson<ComponentData>(item.data), "Items");
            data.object_s = std::make_shared<SkeletonTemplate>(skeleton);
        }
        kitchen = SceneObject::Make("Restaurant")->Add<RestaurantController>();
        // The callbacks run while the app does, and set this local, so the app must run before
        // Enter returns. On an error the flag stays false and the check below fails too.
        bool isDone = false;
        kitchen->SetData(
            1, std::move(records), [&] { isDone = true; }, [](const std::string& error) { FAIL() << error; });
        app.Run(2);
        ASSERT_TRUE(isDone);
        // The timers are built on the loaded kitchen's own object, then the level is set up, and
        // only then does it count as started.
        GeneralResourcesManager::BuildTimers(&kitchen->Owner());
        kitchen->OnSetupLevel(false);
        levelState->LevelStarted = true;
    }
    // The item must exist and Enter must have run, as both pointers are followed unchecked.
    HierachyItem& Get(const char* name) { return *kitchen->TryGetHierachyItem(name); }
    // Raises the first pointer-down action of the part's last child directly, so no screen
    // position or touch is needed.
    void Press(const char* name, int part = 0) {
        const auto& go = Get(name).GetPart(part).go_s;
        (*go->Child(go->ChildCount() - 1)->Get<Korvane::PointerDownHandler>()->GetAction(0)).Raise();
    }
};

}  // namespace

TEST_F(FirstKitchen, ABurgerIsBuiltByTaps) {
    Enter(12);
    // Three pieces of beef are tapped, but the third finds no free place.
    Press("bun"), Press("beef"), Press("beef"), Press("beef");
    EXPECT_EQ(Get("patty").ActiveCount(), 2) << "the grill has two places at first";
    // The patty cooks for about 6 seconds: still cooking after 5.8, and done after 5.8 + 0.4 =
    // 6.2.
    app.Run(5.8);
    EXPECT_EQ(Get("patty").GetPart(0).AnimationName(), "cook");
    app.Run(0.4);
    EXPECT_EQ(Get("patty").GetPart(0).AnimationName(), "cooked");
    Press("patty");
    EXPECT_EQ(Get("burger").GetPart(0).AnimationName(), "bun+beef");
    EXPECT_EQ(Get("patty").ActiveCount(), 1);
    // The second cheese changes nothing, and the toppings appear in the order of the rules, not in
    // that of the taps: lettuce came first and is named last.
    for (const char* topping : {"lettuce", "cheese", "cheese", "tomato"}) Press(topping);
    EXPECT_EQ(Get("burger").GetPart(0).AnimationName(), "bun+beef+cheese+tomato+lettuce");
}

TEST_F(FirstKitchen, MachinesWorkByThemselves) {
    // Level 5 comes before the tomato opens, while the cola and the fryer are there already.
    Enter(5);
    EXPECT_EQ(Get("cola").ActiveCount(), 1);
    app.Run(0.1);
    EXPECT_EQ(Get("cola").GetPart(0).AnimationName(), "full");
    EXPECT_EQ(Get("tomato").ActiveCount(), 0) << "it opens later";
    Press("fryer");
    EXPECT_EQ(Get("fryer").GetPart(0).AnimationName(), "fry");
    // One tap on the fryer brings two portions, and they fill the rack. The next tap therefore
    // can't start it again.
    app.Run(8.1);
    EXPECT_EQ(Get("fries").ActiveCount(), 2);
    Press("fryer");
    EXPECT_EQ(Get("fryer").GetPart(0).AnimationName(), "idle") << "the rack is full";
}
