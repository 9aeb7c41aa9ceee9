/*
 * Turns the money spent into a label; the limit is compared before rounding, so 32.4 becomes
 * "Uni32" and 32 "Pur32".
 */
#include "store/analytics/AnalyticManager.h"

#include <cmath>

#include "data/stores/DataManager.h"

std::string AnalyticManager::GetUserType() {
    const float spent = DataManager::GetDataModel().currency.TotalMoneySpent();
    if (!(spent > 0)) return "Free";
    return (spent > 32 ? "Uni" : "Pur") + std::to_string(std::lrint(spent));  // halves to even
}
