#pragma once

#include <cstdint>
#include <functional>
#include <string>

namespace engine {
class Text;
}

/// Lives: at most five, that come back one by one, or as many as needed for a while: after a purchase, and in the free
/// hours of each day. A level that is lost costs one.
namespace HeartController {

inline constexpr int MaxHeart = 5;

int GetCurrentHeart();
bool CheckMaxHeart();
void AddHeart(int numheart);
/// A level was lost.
void SubHeart();
/// Below five, the next one is on its way from now on.
void SetNumHeart(int numHeart);
/// Calls one of them at once: a level may start, or there is no life for it.
void IsHasHeartOrInfinityHeart(const std::function<void()>& ifTrue, const std::function<void()>& ifFalse);

// The next life is on its way
void SetTimeHeart();
bool CheckHasTimeHeart();
std::string GetTimeHeart();
void DeleteKeyCountTime();
/// Writes how long something about lives still takes.
void OnCountTimeHeart(Text& txtTime, int timeSeconds);
/// How many whole spans of `durationRestore` seconds have passed; none without a duration, and never more than five.
int HeartsRefilled(std::int64_t elapsed, int durationRestore);
/// Brings those that have come back since. Seconds until the next one, 0 with all five.
int Refill();

// Lives that count for nothing
bool CheckHasTimeInfinity();
/// Seconds that were bought or given and are left.
int GetTotalTimeRemainInfinity();
/// Never more than the store's table allows to lie ahead.
void AddTimeSecondsInfinity(int secondsTime);
/// In place of what is left.
void SetTimeInfinity(int numSecond);
void DeleteKeyCountInfinity();
/// Seconds until today's free hours end; 0 before them, and at most 0 afterwards.
int CheckHasTimeInfinityDaily();
/// Whether they were credited within the last day.
bool CheckAddHeartInfinityDaily();
/// The same as the first, and credits them once.
int GetTimeRemainInfinityDaily();

}  // namespace HeartController
