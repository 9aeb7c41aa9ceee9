#pragma once

#include <string>

/// Which scene is shown, and which pages of the map were loaded in this run.
namespace APIItemMapSupport {

void AddMapLoaded(int idRest);
bool CheckMapLoaded(int idRest);

bool StayOnMap();
std::string GetCurrentScene();
/// Whether the bundle is that of the restaurant's page.
bool CheckLoadMapCorrect(const std::string& key_bundle, int map_id);

}  // namespace APIItemMapSupport
