/*
 * Binds a data file of a restaurant, of the general set or of the customers to one path, and reads
 * and deciphers it on demand. The factories ask `LoadRestaurantManager` which copy counts; that
 * one answer picks the folder, the extension and the place to read from. Nothing is kept, so each
 * call of `Text` reads and deciphers anew.
 */
#include "simulation/restaurant/GameplayFile.h"

#include "engine/assets/Resources.h"
#include "engine/storage/Files.h"
#include "framework/core/ExceptionMan.h"
#include "simulation/bridge/APIManager.h"
#include "simulation/restaurant/LoadRestaurantManager.h"
#include "simulation/restaurant/MorvikUtilities.h"

using namespace GlobalKorvanes;

GameplayFile::GameplayFile(const std::string& folder, const std::string& name, bool downloaded, Texts missing)
    : path(folder + name + (downloaded ? MorvikUtilities::DATA_EXTENSION : "")),
      isDownloaded(downloaded),
      texts(missing) {}

GameplayFile GameplayFile::OfRestaurant(int restaurant, const std::string& name, Texts texts) {
    const bool downloaded = LoadRestaurantManager::LoadResourceFromLocal(restaurant);
    return {MorvikUtilities::GetRestaurantFolderPath(restaurant, true, !downloaded), name, downloaded, texts};
}

GameplayFile GameplayFile::General(const std::string& name, Texts texts) {
    return {MorvikUtilities::GetGeneralFolderPath(true), name, LoadRestaurantManager::LoadResourceFromLocal_General(),
            texts};
}

GameplayFile GameplayFile::Customers(const std::string& name, Texts texts) {
    return {MorvikUtilities::GetCustomerFolderPath(true), name, LoadRestaurantManager::LoadResourceFromLocal_Customer(),
            texts};
}

std::string GameplayFile::Enciphered() const {
    if (isDownloaded) {
        // The chosen copy is the only one tried: a missing download does not fall back to the
        // packaged file.
        if (!Files::Exists(path)) throw ExceptionMan::GetException({texts.downloaded + path});
        return Files::ReadText(path);
    }
    const auto packaged = Resources::Load<std::string>(path);
    if (!packaged) throw ExceptionMan::GetException({texts.packaged + path});
    return *packaged;
}

std::string GameplayFile::Text() const {
    const std::string enciphered = Enciphered();
    try {
        return APIManager::DecryptString(enciphered);
    } catch (const Error& error) {
        // There is no readable text to show yet, hence the empty one. `Refuse` never returns, so
        // this path needs no return value.
        Refuse("", error.what());
    }
}

void GameplayFile::Refuse(const std::string& text, const std::string& why) const {
    throw ExceptionMan::GetException_DeseriError(text, path, why);
}
