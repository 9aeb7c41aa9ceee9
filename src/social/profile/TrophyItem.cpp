/*
 * Fills one trophy slot from the trophy table and from the number of wins that UIUserTrophy gives,
 * so its instance must exist by then.
 */
#include "social/profile/TrophyItem.h"

#include "content/pictures/EventPictures.h"
#include "data/config/GameConfigManager.h"
#include "social/profile/UIUserTrophy.h"

ENGINE_COMPONENT(TrophyItem);

void TrophyItem::InitUI(int index) {
    const auto& trophies = GameConfigManager::Instance()->tableTrophy.datas;
    // With 5 trophies, places 0 to 4 are shown and 5 hides the slot. The check below then keeps
    // the table from being read beyond its end.
    Owner().SetActive(index < std::ssize(trophies));
    if (Owner().IsActive()) SetUIData(trophies[static_cast<std::size_t>(index)]);
}

void TrophyItem::SetUIData(const ModelTrophy& trophy) {
    const int won = UIUserTrophy::Instance()->CountOf(trophy.id);
    iconInfor->SetActive(won == 0);
    // Switches the parent, so that whatever else lies under it goes with the number.
    txtNumCup->Owner().Parent()->SetActive(won != 0);
    txtNumCup->SetText(std::to_string(won));
    btnInfor->Clicked.Set(this, [this, id = trophy.id] { UIUserTrophy::Instance()->ShowPopupInfor(id, Owner()); });
    imgBg->sprite = EventPictures::Named(trophy.name_bg);
    imgCup->sprite = EventPictures::Named(won == 0 ? trophy.name_shadow : trophy.name_cup);
}
