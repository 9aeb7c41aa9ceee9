#include "devtools/cheats/MorvikCheatManager.h"

#include <charconv>
#include <optional>

#include "backend/client/APIConstants.h"
#include "data/stores/DataManager.h"
#include "data/sync/DataSyncUtils.h"
#include "devtools/cheats/BoosterCheats.h"
#include "engine/time/Clock.h"
#include "engine/ui/Image.h"
#include "framework/core/BuildInfo.h"
#include "framework/core/LogMan.h"
#include "framework/ui/Notices.h"
#include "framework/util/ThisDevice.h"
#include "level_ui/goal/LevelLooks.h"
#include "simulation/bridge/APIManager.h"
#include "simulation/level/GameplayManager.h"
#include "simulation/progress/LevelWin.h"
#include "store/offers/StoreGiftManager.h"

ENGINE_COMPONENT(MorvikCheatManager);

using Korvane::LogMan;

void MorvikCheatManager::SetIsActive(bool on) {
    panel->SetActive(on || forceShow || Utilities::IsDebugDevice());
    UpdateInfo();
}

void MorvikCheatManager::UpdateInfo() {
    const auto self = Instance();
    if (!self || !self->panel->IsActive()) return;
    self->debugText->SetText(std::to_string(levelState->CurrentLevel) + ", " +
                             std::to_string(levelState->CurrentClass) + " - " + self->today + "\n" +
                             BuildInfo::TimeBuild());
}

void MorvikCheatManager::OnEnable() {
    fieldCoin->SetText("0");
    fieldGem->SetText("0");
    debugText->SetText("");
}

void MorvikCheatManager::OnStart() {
    today = std::to_string(Clock::Now().Day()) + "/" + std::to_string(Clock::Now().Month());
    SetIsActive(panel->IsActive());
}

void MorvikCheatManager::InverseActive() {
    if (!cheatCanvas->IsActive()) Setups_Boost();
    cheatCanvas->SetActive(!cheatCanvas->IsActive());
}

static std::optional<int> WholeNumber(const InputField& field) {
    const std::string& text = field.Get();
    int number = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (error != std::errc() || end != text.data() + text.size()) return {};
    return number;
}

/// What of it can be added: nobody needs more than a billion, and the game still has to add to that.
static int Addable(int number, int has) {
    constexpr std::int64_t most = 1'000'000'000;
    return static_cast<int>(std::clamp(std::int64_t{has} + number, -most, most) - has);
}

void MorvikCheatManager::ApplyCoinGem() {
    const CurrencyCause cause{.reason = EVENT_NAME::CHEAT_BUTTON};
    const auto gems = WholeNumber(*fieldGem);
    if (!gems) return;
    DataCurrency& currency = DataManager::GetDataModel().currency;
    currency.AddGem(Addable(*gems, currency.Gems()), cause, true);
    DataRestaurant& restaurant = DataManager::GetDataModel().Restaurant(levelState->CurrentRestaurant);
    if (const auto coins = WholeNumber(*fieldCoin))
        restaurant.AddCoin(Addable(*coins, restaurant.Coins()), cause, true);
}

void MorvikCheatManager::ApplyKey() {
    DataRestaurant& restaurant = DataManager::GetDataModel().Restaurant(levelState->CurrentRestaurant);
    if (const auto keys = WholeNumber(*fieldKey))
        restaurant.SetTotalKeys(restaurant.TotalKeys() + Addable(*keys, restaurant.TotalKeys()));
}

void MorvikCheatManager::Setups_Boost() {
    for (const BoosterCheat& each : boosterCheats) {
        const int row = static_cast<int>(&each - boosterCheats.data());
        const Ref<SceneObject> card =
            row < boostFather->ChildCount() ? boostFather->Child(row) : booster->Make(boostFather);
        card->Find("icon")->Get<Image>()->sprite = BoosterPicture(each.booster);
        card->Find("count")->Get<Text>()->SetText(std::to_string(APIManager::GetBoost(each.booster)));
    }
}

void MorvikCheatManager::GameplayCompleted() {
    for (int restaurant = 1; restaurant <= 8; ++restaurant) {
        GameUtils::OnGameWin(restaurant, 1, 1, 0, 0);
        StoreGiftManager::IncreaseLevelWin();
    }
}

void MorvikCheatManager::GameplayCompleted(bool win) {
    InverseActive();
    GameplayManager::Instance()->OnBreak(true, win);
}

static void Copy(const std::string& text, const char* ifEmpty) {
    Utilities::SetClipboard(text.empty() ? ifEmpty : text);
}
void MorvikCheatManager::CopyLogs() { Copy(LogMan::IsInstanced() ? LogMan::Instance()->Text() : "", "[No Logs]"); }
void MorvikCheatManager::ReadLogs() { Copy(LogMan::Instance()->ReloadFromFile(), "Not have any logs..."); }
void MorvikCheatManager::CopyAllDatas() { Utilities::SetClipboard(DataSyncUtils::ToJson()); }

void MorvikCheatManager::ChangeServerUrl() {
    const std::string& other = *APIConstants::API_URL_ALTERNATIVE;
    std::string& url = *APIConstants::API_URL_CONFIG;
    url = url == other ? other + "azzzzzzzzzzzzzzzzzzz" : other;
    UIUtils::NativePopup({.message = url, .positiveBtn = "Hide", .negativeBtn = "OK", .cancelable = true});
}
