#pragma once

/// What the game's makers have set for everybody. A value that isn't set, or makes no sense, leaves the game as it was.
namespace RemoteValues {

/// When ads show and what they pay, into `TableAds`.
void ParseAdsConfig();
/// What kind of player this is believed to be. The analytics are told.
void ParseUserPredictionValue();

}  // namespace RemoteValues
