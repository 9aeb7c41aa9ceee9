#include "data/config/GameConfigManager.h"
#include "data/stores/DataManager.h"
#include "data/sync/DataSyncUtils.h"
#include "engine/scene/Scenes.h"
#include "engine/time/Clock.h"
#include "services/StandInDialog.h"
#include "store/ads/BtnWatchAd.h"
#include "support/PlayerOnMap.h"

TEST(WatchAd, VideosOnTheMapPaySoManyTimesADay) {
    PlayerOnMap t;
    DataModel& save = DataManager::GetDataModel();
    save.Restaurant(1).SetLevels(11);
    GameConfigManager::Instance()->tableGlobal.adsMapBtnPerDay = 1;
    t.Run(6);
    t.Photo("map-video.png");
    const int gems = save.currency.Gems();
    services::StandInDialog::Script({"Close", "Reward"});
    // The closed video pays 0 and the watched one 3. The second tap works although only one a day
    // is allowed, so a closed video doesn't use up the limit.
    for (const int paid : {0, 3}) {
        t.Tap("btnWatchAd");
        t.Run(1);
        EXPECT_EQ(save.currency.Gems(), gems + paid);
    }
    t.Tap("iconLuckyBox");
    t.Run(1);
    t.Tap("btnClaim");
    t.Run(6);
    EXPECT_FALSE(Scenes::Find<BtnWatchAd>()) << "that was all for today";
    Clock::SetUtcNow(Clock::UtcNow() + 86400);
    t.Run(6);
    EXPECT_TRUE(Scenes::Find<BtnWatchAd>());
}

TEST(WatchAd, AnIdleMapChangesNothingInTheSave) {
    PlayerOnMap t;
    DataModel& save = DataManager::GetDataModel();
    save.Restaurant(1).SetLevels(14);
    save.common.SetString("wdt", "2024/03/06");
    t.Run(6);
    // Clears what entering the map has changed, so that only the 30 idle seconds that follow can
    // make a sync necessary.
    DataSyncUtils::ClearSyncDatas();
    t.Run(30);
    EXPECT_FALSE(DataSyncUtils::IsNeedSync()) << DataSyncUtils::ToJsonLite();
    EXPECT_FALSE(Settings::Has("res-1_i")) << "there is no such restaurant";
}
