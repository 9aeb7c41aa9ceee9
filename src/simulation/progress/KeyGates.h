#pragma once

#include "engine/scene/SceneObject.h"

/// Keys open the gates among the levels of a restaurant. They are never spent: what counts is how many there are.
namespace APIItemMapSupport {

/// How many levels the player's keys show.
int GetLevelShowByKey(int idRest);
bool CheckHasLevelAfter(int idRest, int levelCheck);
/// Of the gate at that level, -1 for none.
int GetNumKeyRequireLevel(int level, int idRest);
/// Which gate of the restaurant it is, counted from 0; -1 for none.
int GetIndexStageUnlockByLevel(int rest_id, int level);
bool IsLastStageUnlock(int rest_id, int level);
/// The gift of the gate at that level waits for the player, for as long as it takes.
bool IsShowGiftBox(int _idRest, int _level);
/// Stage 2 may have to wait for another level; a tip over `objParent` says so. True when it does.
bool CheckLockStageRest(int idRes, int tier, const Ref<SceneObject>& objParent);

}  // namespace APIItemMapSupport
