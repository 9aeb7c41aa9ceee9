#pragma once

#include "support/TestApp.h"

/// Does what the tutorial of a level asks for, until it has no more to say. `look` is called before each tap.
void FollowLessons(TestApp& app, const std::function<void()>& look = {});
/// From now on the player knows all that tutorials could teach.
void SkipLessons();
/// The one of today was taken, so the map doesn't open with it.
void TakeDailyGift();
