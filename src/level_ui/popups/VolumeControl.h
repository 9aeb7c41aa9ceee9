#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Slider.h"

/// Sets how loud the music or the sounds are: a bar, a step down and up, and off and on again.
class VolumeControl final : public Component {
public:
    Field<bool> isMusic{this, "isMusic"};
    /// The music of the map follows at once, and a press is heard as loud as it has made the sounds.
    Field<bool> isOnMap{this, "isOnMap"};

    void OnEnable() override;

private:
    float Volume() const;
    void SetVolume(float to);

    Child<Button> mute{this, "mute"}, minus{this, "minus"}, plus{this, "plus"};
    Child<Slider> slider{this, "slider"};
    Child<SceneObject> iconOff{this, "iconOff"};
};
