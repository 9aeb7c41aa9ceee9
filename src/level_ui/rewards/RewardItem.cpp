#include "level_ui/rewards/RewardItem.h"

#include "engine/assets/Resources.h"

ENGINE_COMPONENT(RewardItem);

void RewardItem::Show(const std::string& sprite, const std::string& amount) {
    imgIcon->sprite = Resources::FindSprite("commonAtlas/" + sprite);
    txtRewards->SetText(amount);
}
