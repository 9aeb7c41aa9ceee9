/*
 * Maps each mode to its picture and words, and puts them on labels and images. ModeLook::Of finds
 * the row of a mode, Picture turns it into a sprite, and ShowConditions does both for each place
 * of a line. Pictures come from two sources: those numbered by restaurant from the common atlas
 * through CommonPicture, the others from Resources by their path.
 */
#include "level_ui/goal/LevelLooks.h"

#include "content/bundles/ResourceManager.h"
#include "engine/assets/Resources.h"
#include "engine/base/RowFor.h"
#include "engine/ui/Image.h"
#include "framework/rules/Rewards.h"
#include "simulation/level/LevelGoal.h"

// The `true` marks a sprite name that Picture completes with the restaurant's number, so it must
// be a name in the common atlas and not a path. The two reasons stand just in the rows of
// conditions, which can be broken.
static constexpr ModeLook looks[]{
    {MODE_GAMEPLAY::RUSH_HOUR, "gameplay/servedCustomers", "GamePlay/goal_customers"},
    {MODE_GAMEPLAY::LIKE, "gameplay/like", "GamePlay/goal_likes"},
    {MODE_GAMEPLAY::SERVED_FOOD, "dish", "GamePlay/goal_dishes", true},
    {MODE_GAMEPLAY::COIN, "coin", "GamePlay/goal_coins", true},
    {MODE_GAMEPLAY::CUSTOMER_NO_LEAVES, "gameplay/noCusLeave", "GamePlay/no_leave", false,
     "GamePlay/CUSTOMER_LEAVES_REASON", "GamePlay/Lose_by_cus_leave"},
    {MODE_GAMEPLAY::NO_BURNT, "gameplay/noBurnt", "GamePlay/no_burnt", false, "GamePlay/BURNT_REASON",
     "GamePlay/Lose_by_burn"},
    {MODE_GAMEPLAY::NO_TRASH, "gameplay/noTrash", "GamePlay/no_trash", false, "GamePlay/TRASH_REASON",
     "GamePlay/Lose_by_trash"},
};

const ModeLook& ModeLook::Of(MODE_GAMEPLAY mode) { return RowFor(looks, &ModeLook::mode, mode); }

SpritePtr ModeLook::Picture(int restaurant) const {
    return hasOwnPictures ? CommonPicture(sprite + std::to_string(restaurant)) : Resources::FindSprite(sprite);
}

void ShowConditions(const Children<SceneObject>& line, const std::function<bool(MODE_GAMEPLAY)>& has) {
    for (int i = 0; i < line.Count(); ++i) {
        // The place in the line decides the condition, so the layout may not have more children
        // than LevelCondition::all has entries.
        const MODE_GAMEPLAY mode = LevelCondition::all[i].mode;
        line[i]->SetActive(has(mode));
        line[i]->GetBelow<Image>()->sprite = ModeLook::Of(mode).Picture();
        line[i]->GetBelow<Text>()->SetTerm(ModeLook::Of(mode).term);
    }
}

SpritePtr CommonPicture(const std::string& name) {
    SpritePtr picture;
    // The callback writes into a local variable, so this counts on being called back before the
    // loader returns.
    ResourceManager::LoadSpriteFromCommonAtlas(name, [&picture](const SpritePtr& found) { picture = found; });
    return picture;
}
SpritePtr BoosterPicture(BOOST_TYPE type) { return CommonPicture(GameUtils::GetBoostImg(type)); }
SpritePtr CoinPicture(int restaurant) { return CommonPicture("coin" + std::to_string(restaurant)); }

void SetLevelName(Text& label, int level, int stage) {
    label.SetTerm("GamePlay/LEVEL_FORMAT", {{"LEVEL", std::to_string(level)}, {"TIER", std::to_string(stage)}});
}
