/*
 * Builds the fields on a balance that currency reports share; the new balance goes as text.
 */
#include "data/analytics/CurrencyCause.h"

AnalyticDatas BalanceChange(int change, int before, int after) {
    return {{"value_change", change}, {"value_before", before}, {"value_after", std::to_string(after)}};
}
