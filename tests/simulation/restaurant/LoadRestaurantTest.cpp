/*
 * Checks how a restaurant is built from its files, kept for the next level, renewed by a newer
 * pack and given up when something is broken. The fixture writes a complete small restaurant while
 * the map is shown; tests then load it through LoadRestaurantManager or EnterLevel and let time
 * run until the loading is over. A failed load has to end on the map with no restaurant loaded and
 * no booster spent. Errors are gathered by the app, so tests take them at the points where they
 * would mix with those of the next step.
 */
#include <gtest/gtest.h>

#include "content/download/DownloadDefine.h"
#include "content/packs/AssetBundleGamePlay.h"
#include "data/config/EncryptUtils.h"
#include "data/config/GameConfigManager.h"
#include "data/stores/DataManager.h"
#include "engine/draw/Texture.h"
#include "engine/scene/Scenes.h"
#include "engine/storage/Files.h"
#include "framework/core/SceneName.h"
#include "map/goal/EnterLevel.h"
#include "map/screen/PopupChain.h"
#include "simulation/kitchen/RestaurantController.h"
#include "simulation/level/GameplayDataManager.h"
#include "simulation/level/GameplayHierachyManager.h"
#include "simulation/restaurant/LoadRestaurantManager.h"
#include "simulation/restaurant/MorvikUtilities.h"
#include "support/LevelApp.h"

namespace {

/// A restaurant with a lamp, which is a picture of its own, and a clock over it.
struct LoadRestaurantTest : testing::Test {
    LoadRestaurantTest() {
        app.EnterScene(SceneName::SCENE_MAP);
        app.Write(1, "upgrade_config", R"({"datas": [{"configName": "lamp", "level": 1, "foodPrice": 5}]})");
        // There is one level with one stage, so any other level or stage is one that does not
        // exist.
        app.Write(
            1, "DataFile",
            R"({"levels": [{"classes": [{"gameplay": {"isFinish": 1, "winScore": 10, "timeInitMin": 1, "timeInitMax": 1}}]}]})");
        app.WriteCustomers({{"anna", 0.f}}, 1);
        app.Write(1, "Timer", R"({"list": [{"name": "lamp", "rects": [{}]}]})");
        WriteItems({"lamp"}, 1);
        Files::WriteBytes(MorvikUtilities::GetRestaurantFolderPath(1, true, false) + "lamp.png",
                          Texture::Solid(Color(255, 255, 255))->ToPng());
    }
    // The names go into the Restaurant file and the records into the Items file. The loader
    // compares the two counts, so they have to agree for the restaurant to be built.
    void WriteItems(std::vector<std::string> names, int records) {
        ResourceFilesDataList list;
        for (const std::string& name : names) list.items.push_back({name, true, "", "", "", 1});
        app.Write(1, "Restaurant", ToJson(list));
        RestaurantItemData lamp;
        // The parent and the rect tell where the lamp stands; an item whose components lack them
        // is refused.
        lamp.parentTransformName = MorvikUtilities::GO_NAME_BACKGROUND_ITEMS_FRONT_OF_CUSTOMERS;
        lamp.rectTransformDatas.resize(1);
        // Types and datas run side by side, the first data belonging to the first type. Each layer
        // is JSON kept as text within the next: the lamp in its components, those in the record of
        // the Items file.
        const ComponentData components{{"RestaurantItem"}, {ToJson(lamp)}};
        ItemsFile items;
        for (int i = 0; i < records; ++i) items.items.push_back({"lamp", ToJson(components)});
        app.Write(1, "Items", ToJson(items));
    }

    LevelApp app;
};

}  // namespace

TEST_F(LoadRestaurantTest, ARestaurantIsBuiltOnceAndThenReadyAtOnce) {
    std::vector<float> progress;
    int finished = 0;
    // The callbacks write to the locals above by reference, so the loads have to end before the
    // test does.
    const LoadRestaurantManager::Entry entry{.rest = 1,
                                             .level = 1,
                                             .stage = 1,
                                             .processCallback = [&](float percent) { progress.push_back(percent); },
                                             .onFinish = [&] { ++finished; }};
    LoadRestaurantManager::LoadGameplay(entry);
    EXPECT_FALSE(LoadRestaurantManager::IsLoadedRestaurant(1));
    // The first load is still under way, so this one is turned down with an error. It adds no
    // progress and no second call of onFinish, as the checks below show.
    LoadRestaurantManager::LoadGameplay(entry);
    EXPECT_EQ(app.TakeErrors().size(), 1u) << "one at a time";
    app.Run(2);
    EXPECT_EQ(progress, (std::vector<float>{10, 30, 50, 60, 70, 90, 99, 100}));
    EXPECT_EQ(finished, 1);
    EXPECT_TRUE(LoadRestaurantManager::IsLoadedRestaurant(1));
    EXPECT_EQ(Scenes::Active(), SceneName::SCENE_BLANK);
    const auto kitchen = RestaurantController::Instance();
    EXPECT_TRUE(kitchen->TryGetHierachyItem("lamp"));

    // The restaurant stands already, so the same kitchen is used again. Still onFinish is not
    // called at once but somewhere between 1.4 and 1.6.
    LoadRestaurantManager::LoadGameplay(entry);
    app.Run(1.4);
    EXPECT_EQ(finished, 1);
    app.Run(0.2);
    EXPECT_EQ(finished, 2);
    EXPECT_EQ(RestaurantController::Instance(), kitchen);
}

TEST_F(LoadRestaurantTest, APackThatCameWhileTheMapWasShownCountsWhole) {
    auto& levels = Gameplay::GameplayDataManager::Instance();
    // Reading the old score first matters: it makes sure that the rows of the old pack were in use
    // before the new file comes.
    EXPECT_EQ(levels.GetGameplayData(1, 1, 1)->winScore, 10);
    app.Write(
        1, "DataFile",
        R"({"levels": [{"classes": [{"gameplay": {"isFinish": 1, "winScore": 20, "timeInitMin": 1, "timeInitMax": 1}}]}]})");
    EnterLevel(1, 1, 1);
    app.Run(4);
    app.TakeErrors();
    EXPECT_EQ(levels.CurrentGameplayDataRow->winScore, 20);
}

/// Also when the former one stands. Of other restaurants the pictures are still the former ones.
TEST_F(LoadRestaurantTest, ANewerPackBringsItsOwnUpgrades) {
    const auto price = [](int restaurant) {
        return GameConfigManager::Instance()->tableUpgrade.GetAllUpgradeDataByResId(restaurant).at(0).foodPrice;
    };
    const auto bring = [this](int restaurant, int newPrice) {
        app.Write(restaurant, "upgrade_config",
                  R"({"datas": [{"configName": "lamp", "level": 1, "foodPrice": )" + std::to_string(newPrice) + "}]}");
    };
    // Read once before the loop, so that the upgrades of restaurant 2 are already held when its
    // file changes.
    bring(2, 5);
    EXPECT_EQ(price(2), 5);
    // The version serves as the price as well. In the first round no restaurant stands yet, in the
    // second the one built for version 6 does.
    for (const int version : {6, 7}) {
        EXPECT_EQ(price(1), version - 1);
        for (const int restaurant : {1, 2}) bring(restaurant, version);
        // Only the pack of restaurant 1 gets a new version and only that restaurant is entered, so
        // restaurant 2 stays at 5 although its file says 6 and then 7.
        DownloadDefine::SetKeyDownloadFile("BundleRes1", version);
        EnterLevel(1, 1, 1);
        app.Run(4);
        app.TakeErrors();
        EXPECT_EQ(price(1), version);
        EXPECT_EQ(price(2), 5);
    }
}

TEST_F(LoadRestaurantTest, ALevelThatCantBeIsRefused) {
    // A good level is entered first, so that there is something the refused call could spoil.
    EnterLevel(1, 1, 1);
    app.Run(4);
    app.TakeErrors();
    try {
        LoadRestaurantManager::LoadGameplay({.rest = 0, .level = 2, .stage = 1});
        FAIL();
    } catch (const Error& error) {
        const std::string text = error.what();
        EXPECT_NE(text.find("LoadGameplay with params fail! | 0 | 2 | 1"), text.npos) << text;
    }
    // The refusal comes before the shared state is touched: the level is still 1, not the 2 that
    // was asked for.
    EXPECT_EQ(levelState->CurrentLevel, 1);
    EXPECT_TRUE(LoadRestaurantManager::IsLoadedRestaurant(1));
}

TEST_F(LoadRestaurantTest, ARetryThatFailsLeadsBackToTheMap) {
    EnterLevel(1, 1, 1);
    app.Run(4);
    GameplayManager::Instance()->OnBreak(true, false);
    app.Run(1);
    // Emptied here so that the first error found below is one from the retry.
    app.TakeErrors();
    app.Write(1, "DataFile", "{}");
    // Lets go of the rows already read; otherwise the retry could still find the level in them and
    // not notice the empty file.
    Gameplay::GameplayDataManager::Instance().Dispose(-1);
    app.Tap("btnRetry");
    app.Run(6);
    EXPECT_NE(app.TakeErrors().at(0).find("There is no such level"), std::string::npos);
    EXPECT_EQ(Scenes::Active(), SceneName::SCENE_MAP);
    EXPECT_FALSE(LoadRestaurantManager::IsLoadedRestaurant(1));
}

TEST_F(LoadRestaurantTest, ABrokenRestaurantLeadsBackToTheMap) {
    // The cases are written straight to disk, so they have to be enciphered here. The Timer case
    // is left plain on purpose, to fail at that step.
    constexpr auto Encipher = EncryptUtils::EncryptStringDefault;
    DataCurrency& currency = DataManager::GetDataModel().currency;
    currency.SetBooster(BOOST_TYPE::TEFLON, 1);
    struct {
        const char* file;
        std::string content, error;
    } const cases[]{
        {"Items", Encipher(R"({"items": []})"), "Not equal items packed | Restaurant file: 1 | Items file: 0"},
        {"Items", Encipher(R"({"items": [{"data": "{\"types\": [], \"datas\": []}"}]})"),
         "Nothing says where it stands: lamp"},
        {"Restaurant", Encipher(R"({"items": [{"uniqueItemName": "lamp", "atlasName": "../atlas1"}]})"),
         "makes no sense"},
        {"Timer", "no cipher", "Timer"},
        {"GameplayConfigs", Encipher(R"({"menuDataStructure": {"items": [{"id": "1", "serveNames": ["burger"]}]}})"),
         "Not found object in bundle! | burger"},
    };
    AssetBundleGamePlay::ListBundleGamePlay->Set(
        "BundleRes1",
        {.name_file = "Restaurant_1.zip", .version = 5, .save_path = "RuntimeData/Downloaded/Restaurant"});
    for (const auto& each : cases) {
        SCOPED_TRACE(each.file);
        // Set anew in each round, as the failed load of the round before has left the pack marked
        // as damaged.
        DownloadDefine::SetKeyDownloadFile("BundleRes1", 5);
        const std::string path = MorvikUtilities::GetRestaurantFolderPath(1, true, false) + each.file + ".json";
        // Kept as it lies on disk, still enciphered, so that it can be put back unchanged after
        // the failure.
        const std::string sound = Files::ReadText(path);
        Files::WriteText(path, each.content);
        // A failed load has to clear this flag without taking the booster, of which there is 1
        // before and after.
        levelState->IsUsingBoost_Teflon = true;
        EnterLevel(1, 1, 1);
        app.Run(6);
        const auto errors = app.TakeErrors();  // the fixture has no sounds either
        EXPECT_NE(errors.back().find(each.error), std::string::npos) << errors.back();
        EXPECT_EQ(Scenes::Active(), SceneName::SCENE_MAP);
        EXPECT_FALSE(LoadRestaurantManager::IsLoadedRestaurant(1));
        EXPECT_FALSE(levelState->IsUsingBoost_Teflon);
        EXPECT_EQ(currency.GetBooster(BOOST_TYPE::TEFLON), 1);
        // The exchange also resets the flag. Left at true, it would let the next round pass
        // without a failure of its own.
        EXPECT_TRUE(std::exchange(*LoadRestaurantManager::hasLevelFailed, false)) << "the map tells the player";
        EXPECT_TRUE(DownloadDefine::IsDamaged("BundleRes1")) << "the next start fetches it anew";

        Files::WriteText(path, sound);
        EnterLevel(1, 1, 1);
        app.Run(4);
        app.TakeErrors();
        EXPECT_TRUE(LoadRestaurantManager::IsLoadedRestaurant(1)) << "mended, it is built afresh";
        // Without this the mended restaurant would still stand in the next round and be used as it
        // is, so the next broken file would not be read.
        LoadRestaurantManager::CheckAndUnloadPreviousRest(true);
        app.EnterScene(SceneName::SCENE_MAP);
        app.Step();
    }
}
