/*
 * Writes the amount at once and sets the picture when the atlas loader hands it over.
 */
#include "level_ui/rewards/RewardItem.h"

#include "content/bundles/ResourceManager.h"

ENGINE_COMPONENT(RewardItem);

void RewardItem::Show(const std::string& sprite, const std::string& amount) {
    ResourceManager::LoadSpriteFromCommonAtlas(sprite, [this](const SpritePtr& icon) { imgIcon->sprite = icon; });
    txtRewards->SetText(amount);
}
