#pragma once

#include <string>

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/ui/ActionButton.h"

/// A restaurant in the list of all: what it is called, how many stars were won there, and what it still needs.
class NaviItem final : public Component {
public:
    /// The restaurant at that place of the map, counted from 0.
    void InitData(int index);
    void InitUI();
    void OnClickUnlockRestaurant();
    void OnClickDownloadRestaurant();

private:
    void OnSetupButton();
    void SetLayoutItem();
    void CheckShowStarProgress();
    void OnDownloadProgress(float percent);
    void OnClickBtnNavi();
    void Listen(bool on);

    ActionButton btnMain{this, "btnMain", &NaviItem::OnClickBtnNavi};
    ActionButton btnUnlock{this, "btnUnlock", &NaviItem::OnClickUnlockRestaurant};
    ActionButton btnDownload{this, "btnDownload", &NaviItem::OnClickDownloadRestaurant};
    Child<SceneObject> groupDownloading{this, "groupDownloading"};
    Child<Image> processDownload{this, "processDownload"};
    Child<Text> txtPercentDown{this, "txtPercentDown"};
    Child<SceneObject> groupStar{this, "groupStar"};
    Child<Image> processStar{this, "processStar"};
    Child<Text> txtPercentStar{this, "txtPercentStar"};
    Child<SceneObject> iconCompleted{this, "iconCompleted"}, iconLocked{this, "iconLocked"};
    Child<Text> txtRestName{this, "txtRestName"};
    Child<Image> iconRest{this, "iconRest"}, imgBorder{this, "imgBorder"};
    Child<SceneObject> root{this, "root"};

    Field<SpritePtr> borChoose{this, "borChoose"}, borNormal{this, "borNormal"}, borLock{this, "borLock"};
    Field<float> scaleChoose{this, "scaleChoose", 1.07f};

    int idRest = 0, indexRest = 0;
    std::string currentNameBundle;
};
