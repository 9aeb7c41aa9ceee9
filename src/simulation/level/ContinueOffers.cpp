/*
 * Chooses the offer that lets a lost level go on, sets its price and records what was taken.
 * ContinueOffer::Of maps a warning to one of three constant offers whose addresses are the keys of
 * taken, so warnings with the same offer share its counts and its price. Reset empties them for a
 * new start.
 */
#include "simulation/level/ContinueOffers.h"

#include "framework/time/CallInterval.h"
#include "framework/ui/UIConstants.h"
#include "simulation/bridge/APIManager.h"
#include "simulation/restaurant/ConfigsManager.h"

using Gameplay::ConfigsManager;

static constexpr ContinueOffer moreTime{
    UIConstants::UINeedMoreTime,          BOOST_TYPE::NMT, &ConfigsManager::GemsToContinueWhenNMT,
    "GamePlay/WARNING_POPUP_TIME_REASON", "TIME",          &Configs::OfferSecondsWhenOutOfTime};
static constexpr ContinueOffer moreCustomers{
    UIConstants::UINeedMoreCustomer,      BOOST_TYPE::NMC, &ConfigsManager::GemsToContinueWhenNMC,
    "GamePlay/NEED_MORE_CUSTOMER_REASON", "NUM_CUS",       &Configs::OfferCusWhenRushHour};
static constexpr ContinueOffer secondChance{UIConstants::UINeedSecondChance, BOOST_TYPE::BOOST_TYPE_COUNT,
                                            &ConfigsManager::GemsToContinue};

const ContinueOffer& ContinueOffer::Of(MODE_GAMEPLAY warning) {
    return warning == MODE_GAMEPLAY::TIME        ? moreTime
           : warning == MODE_GAMEPLAY::RUSH_HOUR ? moreCustomers
                                                 : secondChance;
}

void ContinueOffers::Reset() {
    taken.clear();
    accident.Cancel();
}

ContinueOffers::Times ContinueOffers::Find(MODE_GAMEPLAY warning) const {
    const auto found = taken.find(&ContinueOffer::Of(warning));
    return found == taken.end() ? Times() : found->second;
}

int ContinueOffers::Price(MODE_GAMEPLAY warning) const {
    // Goes by the offers bought with gems: after one paid from the stock and one paid in gems it
    // passes 1, not 2.
    return (ConfigsManager::Instance().*ContinueOffer::Of(warning).gems)(Find(warning).forGems);
}

bool ContinueOffers::Pay(MODE_GAMEPLAY warning) {
    const ContinueOffer& offer = ContinueOffer::Of(warning);
    if (APIManager::GetBoost(offer.stored) > 0) {
        APIManager::MinusBoost(offer.stored);
    } else {
        // Charged before the counts go up, because Price needs the old one and a refusal must
        // leave them as they were.
        if (!APIManager::CostGems(Price(warning))) return false;
        ++taken[&offer].forGems;
    }
    ++taken[&offer].all;
    // An empty tween of 3 seconds serves as a stopwatch: Covers stays true for NO_BURNT while it
    // runs.
    if (warning == MODE_GAMEPLAY::NO_BURNT) accident = Delay(3, {}).Tag(TWEEN_TAG::GAMEPLAY);
    return true;
}
