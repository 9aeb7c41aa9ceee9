#pragma once

#include "framework/ui/GameRewardController.h"

namespace UIUtils {

/// Shows a present. It is no popup: only its claim or `ClearAllGiftBox` takes it away.
void CreateGiftBox(const GameRewards& gameReward, GiftBoxOptions options = {});
/// Whether one is on the screen. Who asks in each frame asks for this last: it looks through the whole scene.
bool HasGiftBox();
/// One may come by itself now: the player is on the map, and has no other one to open.
bool HasRoomForGiftBox();
/// Their claim actions never run.
void ClearAllGiftBox();

}  // namespace UIUtils
