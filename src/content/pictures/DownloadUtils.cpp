#include "content/pictures/DownloadUtils.h"

#include "content/pictures/Md5Utils.h"
#include "engine/assets/Paths.h"

namespace DownloadUtils {

void LoadCacheSprite(Component& runner, const std::string& url, const IOUtils::OnSprite& callBack) {
    IOUtils::LoadPicture(runner, url, Paths::Persistent() / "cache_files" / Md5Utils::CreateMD5Hash(url), callBack);
}

void LoadRestaurantResouces(Component& runner, const std::string& url, const IOUtils::OnSprite& callBack) {
    IOUtils::LoadPicture(runner, url, Paths::Persistent() / "res_datas" / (Md5Utils::CreateMD5Hash(url) + ".jpg"),
                         callBack);
}

}  // namespace DownloadUtils
