#pragma once

#include "engine/base/Error.h"
#include "engine/base/Ref.h"
#include "level_ui/tutorial/TutorialData.h"

class HierachyItem;
class HierachyItemPart;

// What the steps of the tutorials in levels are made of.
namespace TutorialManager {

/// Something has happened, to that part of the kitchen if to any. Says whether a step answers to it.
bool SetupStep(TutorialEvent tutorialEvent, const Ref<HierachyItemPart>& value = {});
/// Finished for good; `turnAllOff` also ends it.
void SetFinish(bool turnAllOff);
/// Calls the step that waits for it later, unless the tutorial is over by then.
void FireCatchUp(float seconds);
/// Where the patience bar of the newest order is.
Vec2 LastShowedFoodBubbleBarPos();

/// Lets a step act on the level.
void Apply(const TutorialStep& step, const TutorialData& data, const Ref<HierachyItemPart>& value);
/// All that counts down goes on, and the level is its own again.
void LetGo();
/// What is said, with the holes over what it is about.
void ShowBubble(const TutorialBubble& bubble, const Ref<HierachyItemPart>& value);

/// Throws when the kitchen has no such item.
HierachyItem& ItemNamed(const std::string& name);
/// About the file of the restaurant.
Error FileError(const std::string& what);

}  // namespace TutorialManager
