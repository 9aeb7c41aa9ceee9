#include "level_ui/tutorial/TutorialManager.h"

namespace TutorialManager {

// No level has a tutorial yet.
bool HasTutorial() { return false; }
bool IsBubbleActive() { return false; }

}  // namespace TutorialManager
