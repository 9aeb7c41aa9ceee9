/*
 * Plays any level of one restaurant again and again within a single running game. Try goes through
 * Enter, which ends a level that is still running, sets the rank of each upgrade and loads the
 * level; then it hands the game to the player that suits the restaurant. The ranks follow from the
 * restaurant's upgrades.json, which is read once at the start.
 */
#include "support/Trials.h"

#include "content/audio/AudioManager.h"
#include "data/stores/DataManager.h"
#include "engine/base/Records.h"
#include "engine/storage/Files.h"
#include "framework/ui/PopupManager.h"
#include "simulation/level/GameplayManager.h"
#include "simulation/restaurant/LoadRestaurantManager.h"
#include "support/Barista.h"
#include "support/Lessons.h"
#include "support/Packs.h"
#include "support/Scooper.h"

static packer::Upgrades UpgradesOf(int restaurant) {
    const auto program = std::filesystem::read_symlink("/proc/self/exe");
    // Starts from the program's own folder, so the working directory doesn't matter. The dash in
    // the test keeps restaurant 1 from matching a folder such as "10-x".
    for (const auto& folder : std::filesystem::directory_iterator(program.parent_path() / "../../assets/restaurants"))
        if (folder.path().filename().string().starts_with(std::to_string(restaurant) + "-"))
            return FromJson<packer::Upgrades>(Files::ReadText(folder.path() / "upgrades.json"), Strict);
    throw Error("There is no restaurant " + std::to_string(restaurant));
}

Trials::Trials(int restaurant) : InstalledGame(1920, false), id(restaurant), upgrades(UpgradesOf(restaurant)) {
    SkipLessons();
    if (id > 1) InstallRestaurant(id);
}

void Trials::Enter(packer::Play play, bool improves) {
    if (level.LevelStarted) GameplayManager::Instance()->OnBreak(true, false);
    PopupManager::Instance()->ClearAllPopWindows();
    bool isOther = false;
    for (const auto* lines : {&upgrades.machines, &upgrades.ingredients})
        for (const packer::UpgradeLine& line : *lines) {
            // Stored ranks count from 1: a line of rank 0 by this level is stored as 1, one of
            // rank 2 as 3.
            const int wanted = improves ? upgrades.RankAt(line.name, play) + 1 : 1;
            if (DataManager::Instance()->GetItemUpgradeData(id, line.id) == wanted) continue;
            DataManager::Instance()->SetItemUpgradeData(id, line.id, wanted);
            isOther = true;
        }
    // Trials with the same ranks skip this unloading.
    if (isOther) LoadRestaurantManager::CheckAndUnloadPreviousRest(true);
    AudioManager::StopAllMusic();
    LoadRestaurantManager::LoadGameplay({.rest = id, .level = play.level, .stage = play.stage});
    AwaitLevel();
}

bool Trials::Try(packer::Play play, Pace pace, bool improves) {
    Enter(play, improves);
    switch (id) {
        case 1:
            Cook(*this, pace).PlayLevel();
            break;
        case 2:
            Barista(*this, pace).PlayLevel();
            break;
        case 3:
            Scooper(*this, pace).PlayLevel();
            break;
    }
    return level.PreviousGameplayState == PREVIOUS_GAMEPLAY_STATE::WON;
}
