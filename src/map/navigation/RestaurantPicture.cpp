/*
 * Puts a local picture on the image at once and swaps in the downloaded one when it arrives.
 */
#include "map/navigation/RestaurantPicture.h"

#include "content/pictures/DownloadUtils.h"
#include "data/tables/APIItemMapSupport.h"
#include "engine/assets/Resources.h"

void RestaurantPicture::Show(const Ref<Image>& image, int restaurant) {
    const bool isKnown = APIItemMapSupport::Find(restaurant);
    const SpritePtr house =
        Resources::FindSprite("places/" + (isKnown ? "small" + std::to_string(restaurant) : "site"));
    // Set before the load is requested, because the callback compares the image's sprite with it
    // to notice that the image was reused.
    image->sprite = house;
    const std::string url = APIItemMapSupport::GetUrlAvatarMap(restaurant);
    if (url.empty()) return;
    DownloadUtils::LoadRestaurantResouces(*image, url, [image, house](const SpritePtr& picture) {
        if (image && *image->sprite == house) image->sprite = picture;  // unless it shows another one by now
    });
}
