#pragma once

#include "backend/event/EventRecords.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

/// A restaurant of the weekly event: who is first there, and what the player has reached.
class ItemRestaurant final : public Component {
public:
    /// `place` is that of the restaurant in the event. Without one the card is hidden.
    void InitUI(const ModelEvent& event, int place);
    void OnSetButtonChoose() { SetChosen(true); }
    void OnSetButtonNormal() { SetChosen(false); }

    Child<Button> btnRes{this, "."};

    void OnCreate() override;

private:
    void ShowLeader(const ModelBestPlayer& leader);
    void ShowOwnScores();
    void SetChosen(bool on);

    Child<Image> imgRes{this, "imgRes"}, imgAvatar{this, "imgAvatar"};
    Child<Text> txtRes{this, "txtRes"}, txtName{this, "txtName"}, txtScore{this, "txtScore"};
    Child<Text> txtBestMe{this, "txtBestMe"}, txtTotalMe{this, "txtTotalMe"};
    Child<SceneObject> bgChoose{this, "bgChoose"}, bgNormal{this, "bgNormal"}, root{this, "root"};
    int resID = 0;
};
