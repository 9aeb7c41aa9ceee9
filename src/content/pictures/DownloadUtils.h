#pragma once

#include "content/pictures/IOUtils.h"

/// Pictures that are fetched once for each address and then kept. `runner` is the screen that wants them: what is still
/// on its way ends with it. The callback is called inside the call if the picture is there already, and never when it
/// can't be had.
namespace DownloadUtils {

void LoadCacheSprite(Component& runner, const std::string& url, const IOUtils::OnSprite& callBack);
/// Those of restaurants.
void LoadRestaurantResouces(Component& runner, const std::string& url, const IOUtils::OnSprite& callBack);

// The same, fetched anew.
void DownloadSprite(Component& runner, const std::string& url, const IOUtils::OnSprite& callBack);
void DownloadRestaurantResources(Component& runner, const std::string& url, const IOUtils::OnSprite& callBack);

}  // namespace DownloadUtils
