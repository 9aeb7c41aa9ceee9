/*
 * Picks the file that belongs to a picture's address and leaves reading and fetching to IOUtils.
 * The name is a hash of the address, so the same address leads to the same file again. Loading and
 * downloading must use the same path function, or one wouldn't find what the other has written.
 */
#include "content/pictures/DownloadUtils.h"

#include "content/pictures/Md5Utils.h"
#include "engine/assets/Paths.h"

namespace DownloadUtils {

static Files::Path FileOfPicture(const std::string& url) {
    return Paths::Persistent() / "cache_files" / Md5Utils::CreateMD5Hash(url);
}
static Files::Path FileOfRestaurant(const std::string& url) {
    // The ending is only part of the name; decoding goes by the bytes.
    return Paths::Persistent() / "res_datas" / (Md5Utils::CreateMD5Hash(url) + ".jpg");
}

void LoadCacheSprite(Component& runner, const std::string& url, const IOUtils::OnSprite& callBack) {
    IOUtils::LoadPicture(runner, url, FileOfPicture(url), callBack);
}
void DownloadSprite(Component& runner, const std::string& url, const IOUtils::OnSprite& callBack) {
    IOUtils::DownloadPicture(runner, url, FileOfPicture(url), callBack);
}

void LoadRestaurantResouces(Component& runner, const std::string& url, const IOUtils::OnSprite& callBack) {
    IOUtils::LoadPicture(runner, url, FileOfRestaurant(url), callBack);
}
void DownloadRestaurantResources(Component& runner, const std::string& url, const IOUtils::OnSprite& callBack) {
    IOUtils::DownloadPicture(runner, url, FileOfRestaurant(url), callBack);
}

}  // namespace DownloadUtils
