#pragma once

#include "data/sync/StorageData.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/ui/UIPopWindows.h"

/// One of the two saves, with the button that chooses it.
class ChooseStorageDataItem final : public Component {
public:
    void SetData(const StorageData& data);

    Child<Button> btnChoose{this, "btnChoose"};

private:
    Child<Text> txtDeviceName{this, "txtDeviceName"}, txtLastTimeSync{this, "txtLastTimeSync"};
    Child<Text> txtRestaurant{this, "txtRestaurant"}, txtLevelRes{this, "txtLevelRes"};
    Child<Text> txtPlayerGem{this, "txtPlayerGem"}, txtCoin{this, "txtCoin"};
    Child<Image> imgIcon{this, "imgIcon"};
};

/// Asks which save to keep, when the server has that of another device. There is no way around the answer.
class ChooseDataController final : public UIPopWindows {
public:
    void Init(const StorageData& localData, const StorageData& serverData, int userId);
    void InitEvents(Action chooseLocal, Action chooseServer);

private:
    Child<ChooseStorageDataItem> localDataItemUI{this, "localDataItemUI"}, serverDataItemUI{this, "serverDataItemUI"};
    Child<Text> txtUserId{this, "txtUserId"};
};
