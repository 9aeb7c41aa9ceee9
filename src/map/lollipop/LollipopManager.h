#pragma once

#include "engine/scene/Singleton.h"
#include "engine/ui/Text.h"

/// The map's button to the lollipop machine: how many lollipops there are, and when the next ones are ready.
class LollipopManager final : public Singleton<LollipopManager> {
public:
    void OnUpdateData();

    void OnCreate() override;
    void OnEnable() override;

private:
    void OnUpdateNumLollipop();
    void OnCountDownTime();

    Child<SceneObject> count{this, "count"};
    Child<Text> txtNumLolliPop{this, "txtNumLolliPop"}, txtTime{this, "txtTime"};
};
