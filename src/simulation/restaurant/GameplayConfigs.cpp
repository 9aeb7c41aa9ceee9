/*
 * Ties the keys of the two configuration files to the members of Configs and GameplayConfig. Each
 * Fields first lets the base list its own, then passes pairs of key and member to the FieldList,
 * whose calls can be chained. The records nested inside do likewise with their own Fields in the
 * header.
 */
#include "simulation/restaurant/GameplayConfigs.h"

// The strings must match the data file exactly. Many have a leading underscore that the member
// lacks, but others, such as males and preventTuts, have none, so a key can't be derived from its
// member.
void Configs::Fields(FieldList& f) {
    GameplayFileBase::Fields(f);
    f("_BoostRushHourFillFullBarTime", BoostRushHourFillFullBarTime);
    f("_BubbleEffect_TimeDelayBeforeClose", BubbleEffect_TimeDelayBeforeClose);
    f("_DefaultSpecificScreenScaleData", DefaultSpecificScreenScaleData);
    f("_OverrideSpecificScreenScaleDatas", OverrideSpecificScreenScaleDatas);
    f("_ServeItemPreCloneNumber", ServeItemPreCloneNumber)("_ServeItemMovingTime", ServeItemMovingTime);
    f("_DefaultCustomerMoveTime", DefaultCustomerMoveTime)("_CustomerMoveTime", CustomerMoveTime);
    f("_DefaultCustomerAnimationState", DefaultCustomerAnimationState);
    // The key is singular here, unlike the member.
    f("_OverrideCustomerAnimationState", OverrideCustomerAnimationStates);
    f("males", males)("maleSounds", maleSounds)("females", females)("femaleSounds", femaleSounds);
    f("_DefaultBubbleWorldPositionY", DefaultBubbleWorldPositionY);
    f("_OrderFoodPanelWorldPositionY", OrderFoodPanelWorldPositionY);
    // The default is a whole number, while the offsets by customer may have fractions.
    f("_OrderFoodPanelOffset_X", OrderFoodPanelOffset_X);
    f("_OverrideOrderFoodPanelOffset_X", OverrideOrderFoodPanelOffset_X);
    f("_OrderPanelTimeBar_IdleColor", OrderPanelTimeBar_IdleColor);
    f("_OrderPanelTimeBar_RushHourBoostColor", OrderPanelTimeBar_RushHourBoostColor);
    f("_OrderPanelTimeBar_Sad", OrderPanelTimeBar_Sad)("_OrderPanelTimeBar_Angry", OrderPanelTimeBar_Angry);
    // Position carries meaning in both lists: colours are found by timer type from 0, modes by
    // goal code from 1. Inserting an entry in the middle shifts those after it.
    f("_FoodTimerType", FoodTimerType)("_ModeGameplayArrays", ModeGameplayArrays);
    f("_FreeGemToContinueRest1Class1", FreeGemToContinueRest1Class1);
    f("_OfferSecondsWhenOutOfTime", OfferSecondsWhenOutOfTime)("_OfferCusWhenRushHour", OfferCusWhenRushHour);
    // Each price list needs at least one entry, since asking an empty one for a price throws.
    f("_GemsToContinueWhenNMT", GemsToContinueWhenNMT)("_GemsToContinueWhenNMC", GemsToContinueWhenNMC);
    f("_GemsToContinueWhenNSC", GemsToContinueWhenNSC)("_TipBonuses", TipBonuses)("_ComboTime", ComboTime);
    // These two work together: the first number says when the coins of the second begin.
    f("_ServeTimesToCombo", ServeTimesToCombo)("_RewardCombos", RewardCombos);
    f("_RushHourBoostTime", RushHourBoostTime)("_BoostDoubleCoinMultiValue", BoostDoubleCoinMultiValue);
    f("_BoostTimeMultiValue", BoostTimeMultiValue)("preventTuts", preventTuts);
    f("generalTutorialConfigs", generalTutorialConfigs)("_HeartsWhenQuitGameplay", HeartsWhenQuitGameplay);
    f("_CoinMultiWithServedCusInRushHour", CoinMultiWithServedCusInRushHour);
    f("_MinOrderNumberEndless", MinOrderNumberEndless)("foodBurntDelay", foodBurntDelay);
    f("orderBubbleTimeOverDelay", orderBubbleTimeOverDelay)("timeLevelDelay", timeLevelDelay);
}

void GameplayConfig::Fields(FieldList& f) {
    GameplayFileBase::Fields(f);
    f("hasMenu", hasMenu)("menuDataStructure", menuDataStructure)("bubbleAdditionSprites", bubbleAdditionSprites);
    f("replacedBubbleNames", replacedBubbleNames)("serveItemIngredients", serveItemIngredients);
    // Entries may come without speeds, which are then worked out when the item is built; speeds
    // given in the file are kept. The endless list is optional, so that its absence can be told
    // from an empty list.
    f("spineTimeScaleItems", spineTimeScaleItems)("spineTimeScaleItems_Endless", spineTimeScaleItems_Endless);
    // Level and stage must both match for a tutorial to count as the current one.
    f("tutorialLevels", tutorialLevels)("launchEffectItems", launchEffectItems);
    f("unlockEffectNoTut", unlockEffectNoTut);
    f("unlockEffectNoTutExcludeItemNames", unlockEffectNoTutExcludeItemNames)("nameConventions", nameConventions);
}
