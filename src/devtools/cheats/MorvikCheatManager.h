#pragma once

#include <string>

#include "engine/scene/Singleton.h"
#include "engine/scene/Template.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Text.h"
#include "framework/ui/ActionButton.h"

/// The panel with which developers and testers help themselves, on every screen.
class MorvikCheatManager final : public SingletonPersistent<MorvikCheatManager> {
public:
    /// Where the layout or the device asks for the panel, it stays.
    void SetIsActive(bool on);
    /// Tells which level and which build it is.
    static void UpdateInfo();

    void OnEnable() override;
    void OnStart() override;

private:
    void InverseActive();
    void ApplyCoinGem();
    void ApplyKey();
    /// Shows how many of each the level would use.
    void Setups_Boost();
    /// The first level of each restaurant counts as won.
    void GameplayCompleted();
    /// Ends the level that is played.
    void GameplayCompleted(bool win);
    void CopyLogs();
    void ReadLogs();
    void CopyAllDatas();
    /// Between a second address of the server and one where nobody answers.
    void ChangeServerUrl();

    Field<bool> forceShow{this, "forceShow"};
    Child<SceneObject> panel{this, "panel"}, cheatCanvas{this, "cheatCanvas"};
    Child<Text> debugText{this, "debugText"};
    Child<SceneObject> boostFather{this, "boostFather"};
    Child<Template> booster{this, "booster"};
    Child<InputField> fieldCoin{this, "fieldCoin"}, fieldGem{this, "fieldGem"}, fieldKey{this, "fieldKey"};

    ActionButton cheatButton{this, "cheatButton", &MorvikCheatManager::InverseActive};
    ActionButton btnClose{this, "btnClose", &MorvikCheatManager::InverseActive};
    ActionButton applyButton{this, "applyButton", &MorvikCheatManager::ApplyCoinGem};
    ActionButton btnKey{this, "btnKey", &MorvikCheatManager::ApplyKey};
    ActionButton btnWin{this, "btnWin", [this] { GameplayCompleted(true); }};
    ActionButton btnLose{this, "btnLose", [this] { GameplayCompleted(false); }};
    ActionButton btnWinAll{this, "btnWinAll", [this] { GameplayCompleted(); }};
    ActionButton btnSetup{this, "btnSetup", &MorvikCheatManager::Setups_Boost};
    ActionButton btnCopyLogs{this, "btnCopyLogs", &MorvikCheatManager::CopyLogs};
    ActionButton btnReadLogs{this, "btnReadLogs", &MorvikCheatManager::ReadLogs};
    ActionButton btnCopyDatas{this, "btnCopyDatas", &MorvikCheatManager::CopyAllDatas};
    ActionButton btnServer{this, "btnServer", &MorvikCheatManager::ChangeServerUrl};

    std::string today;
};
