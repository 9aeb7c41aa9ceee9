/*
 * Fills the window in which the player chooses between the save of this device and that of the
 * server. Init writes both into their items, and InitEvents ties the button of each item to an
 * action that goes through CloseAfter. Neither calls the other, so the window needs both calls.
 */
#include "app/ChooseDataController.h"

#include "content/bundles/ResourceManager.h"
#include "engine/time/DateTimeUtils.h"
#include "framework/text/I18nManager.h"

ENGINE_COMPONENT(ChooseStorageDataItem);
ENGINE_COMPONENT(ChooseDataController);

/// Saves have their time in UTC.
static std::string InPlayersTime(const std::string& text) {
    DateTime time;
    // A text in another format is shown as it stands.
    return DateTimeUtils::TryParseExact(text, time) ? DateTimeUtils::ToStringFormatExact(time.ToLocal()) : text;
}

void ChooseStorageDataItem::SetData(const StorageData& data) {
    // The number picks both name and coin: restaurant 3 has the term "REST_NAME_3" and the sprite
    // "coin3".
    const std::string restaurant = std::to_string(data.resId);
    txtDeviceName->SetText(data.deviceName);
    txtLastTimeSync->SetText(InPlayersTime(data.lastTime));
    txtRestaurant->SetTerm("REST_NAME_" + restaurant);
    txtLevelRes->SetText(I18nExtension::GetTextI18n("level") + " " + std::to_string(data.levelId));
    txtPlayerGem->SetText(std::to_string(data.playerGem));
    txtCoin->SetText(std::to_string(data.coins));
    ResourceManager::LoadSpriteFromCommonAtlas("coin" + restaurant,
                                               [this](const SpritePtr& coin) { imgIcon->sprite = coin; });
}

void ChooseDataController::Init(const StorageData& localData, const StorageData& serverData, int userId) {
    localDataItemUI->SetData(localData);
    serverDataItemUI->SetData(serverData);
    txtUserId->SetText("UserId : " + std::to_string(userId));
}

void ChooseDataController::InitEvents(Action chooseLocal, Action chooseServer) {
    const auto wire = [this](const ChooseStorageDataItem& item, Action chosen) {
        // The action is moved into the handler, because `wire` and its parameters are gone when
        // the click comes.
        item.btnChoose->Clicked.Set(this, [this, chosen = std::move(chosen)] { CloseAfter(chosen); });
    };
    wire(*localDataItemUI, std::move(chooseLocal));
    wire(*serverDataItemUI, std::move(chooseServer));
}
