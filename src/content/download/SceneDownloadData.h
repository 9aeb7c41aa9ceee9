#pragma once

#include "engine/scene/Singleton.h"
#include "engine/ui/Button.h"

/// Says that the game can't go on without the internet, until the player has it back and presses Retry.
class PopupRequireInternet final : public Component {
public:
    /// How often that was so. Whoever waits for the internet waits for the next time.
    inline static Static<int> reconnects;

    void OnStart() override;

private:
    void OnClickBtnReconnect();

    Child<Button> btnRetry{this, "btnRetry"};
};

/// What the first scene has for the downloads. In other scenes it is absent, and nothing is asked of the player.
class SceneDownloadData final : public Singleton<SceneDownloadData> {
public:
    void ShowPopupRetry() { popInternet->SetActive(true); }

private:
    Child<SceneObject> popInternet{this, "popInternet"};
};
