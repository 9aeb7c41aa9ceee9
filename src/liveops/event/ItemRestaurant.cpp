/*
 * Fills the card of one restaurant of the event with its picture, its name, the leading player and
 * the player's own scores. InitUI sets the restaurant first, as the scores are looked up by its
 * id. They are drawn again whenever onScoreMe fires, without touching the rest.
 */
#include "liveops/event/ItemRestaurant.h"

#include "backend/event/APIEventManager.h"
#include "content/pictures/EventPictures.h"
#include "engine/base/Culture.h"
#include "engine/time/Tween.h"
#include "social/profile/PlayerFace.h"
#include "social/team/MemberData.h"

ENGINE_COMPONENT(ItemRestaurant);

static std::string Grouped(int score) { return Culture::Format(score, "#,##0"); }

void ItemRestaurant::OnCreate() { APIEventManager::onScoreMe->Add(this, &ItemRestaurant::ShowOwnScores); }

void ItemRestaurant::InitUI(const ModelEvent& event, int place) {
    resID = event.Restaurant(place);
    // An id of 0 means that this place has no restaurant, and its card is hidden.
    Owner().SetActive(resID > 0);
    if (resID == 0) return;
    imgRes->sprite = EventPictures::OfRestaurant(resID);
    txtRes->SetTerm("REST_NAME_" + std::to_string(resID));
    ShowLeader(event.best_player.at(static_cast<std::size_t>(place)));
    ShowOwnScores();
}

void ItemRestaurant::ShowLeader(const ModelBestPlayer& leader) {
    txtScore->SetText(Grouped(leader.score));
    if (leader.IsNobody()) return txtName->SetTerm("Event/Best Player");
    txtName->SetText(leader.fullname);
    MemberData player;
    // The ids come as text. If one of them isn't a number, the name stays but no face is loaded.
    if (!Culture::Number(leader.user_id, player.id) || !Culture::Number(leader.avatar_id, player.avatar_id)) return;
    player.avatar_url = leader.avatar_url;
    PlayerFace::On(*imgAvatar).Show(player);
}

void ItemRestaurant::ShowOwnScores() {
    const auto own = APIEventManager::dicScoreMe->find(std::to_string(resID));
    // Without a record for this restaurant default scores are used, and anything below 0 is shown
    // as 0.
    const ModelEventScoreMe scores = own == APIEventManager::dicScoreMe->end() ? ModelEventScoreMe() : own->second;
    txtBestMe->SetText(Grouped(std::max(scores.best_score, 0)));
    txtTotalMe->SetText(Grouped(std::max(scores.total_score, 0)));
}

void ItemRestaurant::SetChosen(bool on) {
    bgChoose->SetActive(on);
    bgNormal->SetActive(!on);
    // The chosen card grows to full size, while the others shrink to 95 percent.
    ScaleTo(root, on ? 1 : 0.95f, 0.1).Ease(Ease::InOutBack).Real();
}
