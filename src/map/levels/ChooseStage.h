#pragma once

#include "data/tables/LevelConfigure.h"

/// Whether a stage that is chosen needs a life there and then.
enum class NeedsLife { Yes, No };

/// Opens the goal of a stage that the player has chosen from a list. One that is done already pays only what is better
/// than before, so the server is asked for the best score first; without an answer nothing opens.
void ChooseStage(const LevelConfigure& stage, NeedsLife needsLife = NeedsLife::Yes);
