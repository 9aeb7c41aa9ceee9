#pragma once

#include "backend/client/APIHandler.h"
#include "content/bundles/AssetBundleLoader.h"
#include "framework/rules/RulesTest.h"
#include "map/flow/GameManager.h"
#include "map/tours/TutorialMapManager.h"
#include "store/purchases/IAPManager.h"
#include "support/Lessons.h"

/// The player comes to the map of the real content, with as many restaurants as `Open` has opened.
struct MapTest : RulesTest {
    MapTest() {
        app.Add<TutorialMapManager>();
        app.Add<GameManager>();
        app.Add<APIHandler>();
        app.Add<IAPManager>();
    }
    void Enter() {
        config.LoadLocalCfg();
        app.Write(1, "DataFile", R"({"levels": [{"classes": [{"gameplay": {"isFinish": 1, "winScore": 50}}]}]})");
        AssetBundleLoader::Instance()->OnGetAllAssetBundle({});
        SkipLessons();  // the popups and tours of the map have tests of their own
        app.app.LoadScene("SceneMap");
        app.Run(1);
    }
    /// Its pack is there, with levels of one stage each; the numbers are those of the levels that carry a key.
    void Open(int restaurant, const std::vector<int>& withKey = {}, int levels = 20) {
        std::string all;
        for (int level = 1; level <= levels; ++level) {
            const bool isKey = std::ranges::find(withKey, level) != withKey.end();
            all += (all.empty() ? "" : ", ") + std::string(R"({"classes": [{"gameplay": {"isFinish": 1, "isKey": )") +
                   (isKey ? "1" : "0") + "}}]}";
        }
        app.Write(restaurant, "DataFile", R"({"levels": [)" + all + "]}");
        save.Restaurant(restaurant).SetUnlockState(1);
    }
};
