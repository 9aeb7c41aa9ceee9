/*
 * Holds the paths of the interface templates as compile-time strings, so that callers name a
 * constant instead of repeating a path. UITopbarManager, for one, passes UITopbarMap to the bundle
 * loader and builds the bar from what comes back. The constants are `inline`, so every source file
 * that includes them shares one definition. They are character arrays: `==` between two of them
 * compares addresses, so turn one into a std::string before comparing text.
 */
#pragma once

/// The templates of all popups and of the other large pieces of the interface.
namespace UIConstants {

// The last part of a path repeats the name of its constant, with UIEventLeaderBoard as the
// exception. The compiler catches a mistyped name but not a mistyped path, which shows only when
// the template is loaded.
inline constexpr char UIPauseGame[] = "Prefabs/UI/GamePlay/UIPauseGame";
inline constexpr char UILoseHeart[] = "Prefabs/UI/GamePlay/UILoseHeart";
inline constexpr char UINeedMoreCustomer[] = "Prefabs/UI/GamePlay/UINeedMoreCustomer";
inline constexpr char UINeedSecondChance[] = "Prefabs/UI/GamePlay/UINeedSecondChance";
inline constexpr char UINeedMoreTime[] = "Prefabs/UI/GamePlay/UINeedMoreTime";
// This name is also the beginning of the next one, and both lie in the same folder. Match whole
// paths, since a test for the beginning would take one for the other.
inline constexpr char UIBuyBooster[] = "Prefabs/UI/GamePlay/UIBuyBooster";
inline constexpr char UIBuyBoosterGameplay[] = "Prefabs/UI/GamePlay/UIBuyBoosterGameplay";
inline constexpr char UIGameWin[] = "Prefabs/UI/GamePlay/UIGameWin";
inline constexpr char UIGameLose[] = "Prefabs/UI/GamePlay/UIGameLose";

inline constexpr char UILoadingScene[] = "Prefabs/UI/Loading/UILoadingScene";
inline constexpr char UILoadingTime[] = "Prefabs/UI/Loading/UILoadingTime";

inline constexpr char UILevelGoal[] = "Prefabs/UI/Map/UILevelGoal";
// What is made from this template must carry a TopbarMap: UITopbarManager fetches that component
// and uses it at once.
inline constexpr char UITopbarMap[] = "Prefabs/UI/Map/UITopbarMap";
inline constexpr char UISetting[] = "Prefabs/UI/Map/UISetting";
inline constexpr char UIChooseData[] = "Prefabs/UI/Map/UIChooseData";
inline constexpr char UIMsgBox[] = "Prefabs/UI/Map/UIMsgBox";
inline constexpr char UIMsgBoxTexture[] = "Prefabs/UI/Map/UIMsgBoxTexture";
inline constexpr char UILogin[] = "Prefabs/UI/Map/UILogin";
inline constexpr char UIPopupChooseLevel[] = "Prefabs/UI/Map/UIPopupChooseLevel";
inline constexpr char UIPopupSelectLevel[] = "Prefabs/UI/Map/UIPopupSelectLevel";
inline constexpr char UIPopupReplayLevel[] = "Prefabs/UI/Map/UIPopupReplayLevel";
inline constexpr char UIStore[] = "Prefabs/UI/Map/UIStore";
inline constexpr char UILollipop[] = "Prefabs/UI/Map/UILollipop";
inline constexpr char UIBuyHeart[] = "Prefabs/UI/Map/UIBuyHeart";
inline constexpr char UIStarterPack[] = "Prefabs/UI/Map/UIStarterPack";
inline constexpr char UIStarterPackFail[] = "Prefabs/UI/Map/UIStarterPackFail";
inline constexpr char UIEmailBox[] = "Prefabs/UI/Map/UIEmailBox";
inline constexpr char UICanvasMap[] = "Prefabs/UI/Map/UICanvasMap";
// The spelling is part of the path, as it is in UIRecomentLogin below. Correcting it here alone
// would ask for a template of another name.
inline constexpr char UIReferal[] = "Prefabs/UI/Map/UIReferal";
inline constexpr char UIRecomentLogin[] = "Prefabs/UI/Map/UIRecomentLogin";
inline constexpr char UIRate[] = "Prefabs/UI/Map/UIRate";
inline constexpr char UILevelLock[] = "Prefabs/UI/Map/UILevelLock";
inline constexpr char UIRequireKeyLevel[] = "Prefabs/UI/Map/UIRequireKeyLevel";
inline constexpr char UIRequireKeyRestaurant[] = "Prefabs/UI/Map/UIRequireKeyRestaurant";
inline constexpr char UINavigation[] = "Prefabs/UI/Map/UINavigation";
inline constexpr char UIMigrateData[] = "Prefabs/UI/Map/UIMigrateData";
inline constexpr char UIContactUs[] = "Prefabs/UI/Map/UIContactUs";
inline constexpr char UIRateNew[] = "Prefabs/UI/Map/UIRateNew";

inline constexpr char UIUpgrade[] = "Prefabs/UI/Map/Upgrade/UIUpgrade";
inline constexpr char UIUpgradeConvert[] = "Prefabs/UI/Map/Upgrade/UIUpgradeConvert";

// This folder is written in lower case with an underscore, unlike `Upgrade` above. Keep the case
// of each folder as it stands.
inline constexpr char UIDailyBonus[] = "Prefabs/UI/Map/daily_bonus/UIDailyBonus";

inline constexpr char UIDecorate[] = "Prefabs/UI/Map/decorate/UIDecorate";

inline constexpr char UIEventPopup[] = "Prefabs/UI/Map/event_popup/UIEventPopup";

inline constexpr char UIHappiness[] = "Prefabs/UI/Map/happiness/UIHappiness";
inline constexpr char UIHappinessTimer[] = "Prefabs/UI/Map/happiness/UIHappinessTimer";

inline constexpr char UILanguage[] = "Prefabs/UI/Map/language/UILanguage";

inline constexpr char UIUserProfile[] = "Prefabs/UI/Map/profile/UIUserProfile";

inline constexpr char UISocial[] = "Prefabs/UI/Map/social/UISocial";
inline constexpr char UISocialAvatar[] = "Prefabs/UI/Map/social/UISocialAvatar";
inline constexpr char UITeamAbout[] = "Prefabs/UI/Map/social/UITeamAbout";
inline constexpr char UITeamEdit[] = "Prefabs/UI/Map/social/UITeamEdit";
inline constexpr char UITeamDetail[] = "Prefabs/UI/Map/social/UITeamDetail";
inline constexpr char UITeamSearch[] = "Prefabs/UI/Map/social/UITeamSearch";
// This one and the three heart popups below lie under `social`, which their names don't tell; a
// folder can't be worked out from a name.
inline constexpr char UIChooseBoost[] = "Prefabs/UI/Map/social/UIChooseBoost";
inline constexpr char UIAskHeart[] = "Prefabs/UI/Map/social/UIAskHeart";
inline constexpr char UIAcceptHeart[] = "Prefabs/UI/Map/social/UIAcceptHeart";
inline constexpr char UISendHeart[] = "Prefabs/UI/Map/social/UISendHeart";

inline constexpr char UIAchievement[] = "Prefabs/UI/Achievement/UIAchievement";
inline constexpr char UIAlertAchievement[] = "Prefabs/UI/Achievement/UIAlertAchievement";

inline constexpr char UIAlertDailyTask[] = "Prefabs/UI/DailyTask/UIAlertDailyTask";

inline constexpr char UIEvent[] = "Prefabs/UI/Event/UIEvent";
// The name has a capital B where the path has a small one. A path put together from the name would
// therefore be a different string.
inline constexpr char UIEventLeaderBoard[] = "Prefabs/UI/Event/UIEventLeaderboard";
inline constexpr char UIGoalEndless[] = "Prefabs/UI/Event/UIGoalEndless";
// A template of its own beside UIGameLose in `GamePlay`, just as UILevelGoalEvent below stands
// beside UILevelGoal in `Map`. A change to one of a pair doesn't reach the other.
inline constexpr char UIGameLoseEndless[] = "Prefabs/UI/Event/UIGameLoseEndless";
inline constexpr char UIRewardEvent[] = "Prefabs/UI/Event/UIRewardEvent";
inline constexpr char UILevelGoalEvent[] = "Prefabs/UI/Event/UILevelGoalEvent";

// Templates with hearts in their names are spread over `GamePlay`, `Map`, `Map/social` and this
// folder, so search for them by constant and not by folder.
inline constexpr char UIInfinity[] = "Prefabs/UI/InfinityHeart/UIInfinity";
inline constexpr char UIRewardHeart[] = "Prefabs/UI/InfinityHeart/UIRewardHeart";

inline constexpr char UIPopupNewVersion[] = "Prefabs/UI/PopupNewVersion/UIPopupNewVersion";

inline constexpr char UIUserTrophy[] = "Prefabs/UI/UserTrophy/UIUserTrophy";

inline constexpr char UIWhatNew[] = "Prefabs/UI/WhatNew/UIWhatNew";
inline constexpr char UIComingSoon[] = "Prefabs/UI/WhatNew/UIComingSoon";

}  // namespace UIConstants
