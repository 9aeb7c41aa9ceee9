#pragma once

/// What happens in a level and may set a tutorial going.
enum class TutorialEvent {
    None,
    SetupLevel,
    FoodBubbleShowed,
    OnClickBackgroundTutorial,
    OnClickFocus,
    OnDoubleClickFocus,
    ChangedStateCooked,
    StartGameplay,
    ShowAdsButton,
    BurntFood,
    TrashedFood,
    CustomerLeaved,
    GetFullStage,
    GameplayLostHeart,
    CatchUp,
    CloseMenu,
    BeforeShowWarningPopup_NMC_NMT,
    AfterShowWarningPopup_NSC
};
