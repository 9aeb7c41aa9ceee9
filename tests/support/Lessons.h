#pragma once

#include "support/TestApp.h"

/// Does what the tutorial of a level asks for, until it has no more to say.
void FollowLessons(TestApp& app);
/// From now on the player knows all that tutorials could teach.
void SkipLessons();
