#pragma once

#include "engine/scene/Singleton.h"

/// Remembers that the player has chosen another save, until the map has dealt with it: that save may reach further than
/// the restaurants on this device.
class SupportListener final : public SingletonPersistent<SupportListener> {
public:
    int idRestSync = 0, indexRestSync = 0;        ///< the newest restaurant of that save, and its place on the map
    int idRestCanPlay = 0, indexRestCanPlay = 0;  ///< the last one up to which all can be played

    bool CheckHasCacheChooseData() const { return IsChooseData; }
    bool IsSyncUp() const { return indexRestCanPlay < indexRestSync; }
    void ResetCacheChooseData();

    void OnEnable() override;

private:
    void OnAfterChooseDataEvent();

    bool IsChooseData = false;
};
