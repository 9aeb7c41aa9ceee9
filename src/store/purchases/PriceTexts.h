#pragma once

#include <string>

#include "engine/base/Decimal.h"

namespace IAPUtils {

/// The sign before an amount, by the ISO 4217 code of its currency. The code itself for what has none.
std::string GetCurrencySymbol(const std::string& code);
/// "$4.99", and for a whole amount "$12,000" or "$05".
std::string GetPriceText(Decimal price, const std::string& currency);

}  // namespace IAPUtils
