#pragma once

#include <string>
#include <vector>

#include "data/tables/GameRewards.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Singleton.h"

struct APILoginResult;
class UIPopWindows;

/// Stays for the whole run and looks after what belongs to no screen: the question whether to quit, a full disk, the
/// offers that the server sends, and players who come from the former version of the game.
class GameManager final : public SingletonPersistent<GameManager> {
public:
    /// Asks the backend. Testers get the developers' panel.
    void NeedCheckTesterDevice();

    // What the former version left on this device becomes a present.

    bool needMigrateData = false;  ///< the present has not been claimed yet
    int levelMigrateData = 0;      ///< the level that was reached there
    std::vector<GameRewardItem> gameRewardsMigrate;

    /// Whether it has left anything.
    bool NeedMigrateData();
    /// Fills in the above, and leaves nothing else of the former version.
    void CheckMigrateGameData();
    /// Offers it, and is over when the player has it and has closed the address for questions that comes with it.
    Routine OfferMigration();
    /// What the present holds.
    std::vector<GameRewardItem> GetGameRewardMigrate() const;
    void ResetMigrate();

    void OnStart() override;
    void OnUpdate() override;

private:
    bool CanAsk() const;
    void AskToQuit();
    void TellOfFullDisk();
    void OnSceneLoaded(const std::string& name);
    void OnAfterLogin(const APILoginResult* result, bool loginCloud);

    Field<SpritePtr> imgQuit{this, "imgQuit"};
    std::string lastActiveScene;
    Ref<UIPopWindows> quitQuestion;  ///< while it is open
    bool knowsOfFullDisk = false;    ///< the player, until it works again
    bool isOffering = false;         ///< the present of the former version
};
