#pragma once

#include <memory>

#include "social/team/TeamData.h"

/// A team while the player describes it. All windows on that way share it, so nothing typed gets lost.
using TeamDraft = std::shared_ptr<TeamData>;
