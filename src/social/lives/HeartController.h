#pragma once

/// Lives: at most five, that come back one by one, or as many as needed for a while.
namespace HeartController {

inline constexpr int MaxHeart = 5;

void AddHeart(int numheart);
/// Below five, the next one is on its way from now on.
void SetNumHeart(int numHeart);

/// Seconds for which lives still count for nothing.
int GetTotalTimeRemainInfinity();
/// Never more than the store's table allows to lie ahead.
void AddTimeSecondsInfinity(int secondsTime);
/// In place of what is left.
void SetTimeInfinity(int numSecond);

}  // namespace HeartController
