#pragma once

/// Teaches while a level is played, step by step.
namespace TutorialManager {

/// Whether the level's tutorial runs.
bool HasTutorial();
/// Whether somebody is speaking on the screen.
bool IsBubbleActive();

}  // namespace TutorialManager
