/*
 * Draws the entry of one restaurant, highlighted if UIUserTrophy has it selected, and reports a
 * press back there. The selection is read only in InitData, so the highlight moves when that runs
 * again for the entries.
 */
#include "social/profile/TrophyRestItem.h"

#include "content/pictures/EventPictures.h"
#include "social/profile/UIUserTrophy.h"

ENGINE_COMPONENT(TrophyRestItem);

void TrophyRestItem::InitData(int restaurant) {
    const bool isChosen = UIUserTrophy::Instance()->Selected() == restaurant;
    imgBg->SetActive(isChosen);
    txtRestName->color = isChosen ? *chosenColor : *otherColor;
    txtRestName->SetTerm("REST_NAME_" + std::to_string(restaurant));
    btnRest->Clicked.Set(this, [restaurant] { UIUserTrophy::Instance()->OnSelect(restaurant); });
    iconRest->sprite = EventPictures::Named("res" + std::to_string(restaurant), "icon-default");
}
