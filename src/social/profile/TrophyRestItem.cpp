#include "social/profile/TrophyRestItem.h"

#include "content/bundles/AssetBundleLoader.h"
#include "content/download/AssetBundleDefine.h"
#include "engine/draw/Sprite.h"
#include "social/profile/UIUserTrophy.h"

ENGINE_COMPONENT(TrophyRestItem);

void TrophyRestItem::InitData(int restaurant) {
    const bool isChosen = UIUserTrophy::Instance()->Selected() == restaurant;
    imgBg->SetActive(isChosen);
    txtRestName->color = isChosen ? *chosenColor : *otherColor;
    txtRestName->SetTerm("REST_NAME_" + std::to_string(restaurant));
    btnRest->Clicked.Set(this, [restaurant] { UIUserTrophy::Instance()->OnSelect(restaurant); });
    AssetBundleLoader::Instance()->LoadAtlasBundle(
        AssetBundleDefine::FILE_BUNDLE_EVENT, AssetBundleDefine::KEY_UI_EVENT,
        [&](const std::shared_ptr<const SpriteAtlas>& atlas) {
            if (!atlas) return;
            const SpritePtr picture = atlas->Get("res" + std::to_string(restaurant));
            iconRest->sprite = picture ? picture : atlas->Get("icon-default");
        });
}
