/*
 * Turns an amount and a currency code into the price text that IAPManager keeps for the screens.
 * The sign comes from a fixed table and stands directly before the amount. The amount is formatted
 * with the invariant culture, so its separators don't change with the language of the device.
 */
#include "store/purchases/PriceTexts.h"

#include "engine/base/Culture.h"

namespace {

// One sign with the codes that share it, separated by spaces. Where a gap is wanted between sign
// and amount, the sign itself ends in a space, since GetPriceText adds none.
struct Symbol {
    std::string_view text, codes;
};

// Arabic signs end in a mark (200F) that keeps the amount on their right.
constexpr Symbol symbols[] = {
    {"$", "ARS AUD BND CAD CLP COP MXN NZD SGD USD"},
    {"$b", "BOB"},
    {"R$", "BRL"},
    {"BZ$", "BZD"},
    {"RD$", "DOP"},
    {"HK$", "HKD"},
    {"J$", "JMD"},
    {"TT$", "TTD"},
    {"NT$", "TWD"},
    {"$U", "UYU"},
    {"Z$", "ZWL"},
    {"Lek", "ALL"},
    {"man.", "AZN"},
    {"KM", "BAM"},
    {"fr.", "CHF"},
    {"Din.", "CSD RSD"},
    {"kr.", "DKK ISK"},
    {"kr", "EEK NOK SEK"},
    {"Lari", "GEL"},
    {"Q", "GTQ"},
    {"L.", "HNL"},
    {"kn", "HRK"},
    {"Ft", "HUF"},
    {"Rp", "IDR"},
    {"S", "KES"},
    {"Lt", "LTL"},
    {"Ls", "LVL"},
    {"RM", "MYR"},
    {"N", "NIO"},
    {"B/.", "PAB"},
    {"S/.", "PEN"},
    {"PhP", "PHP"},
    {"Rs", "PKR"},
    {"Gs", "PYG"},
    {"lei", "RON"},
    {"m.", "TMT"},
    {"TL", "TRY"},
    {"so'm", "UZS"},
    {"Bs. F.", "VEF"},
    {"R", "ZAR"},
    {"\u062F.\u0625.\u200F", "AED"},
    {"\u062F.\u0628.\u200F ", "BHD"},
    {"\u062C.\u0645.\u200F ", "EGP"},
    {"\u062F.\u0639.\u200F ", "IQD"},
    {"\u062F.\u0627.\u200F ", "JOD"},
    {"\u062F.\u0643.\u200F ", "KWD"},
    {"\u062F.\u0644.\u200F ", "LYD"},
    {"\u062F.\u0645.\u200F ", "MAD"},
    {"\u062F.\u062A.\u200F ", "TND"},
    {"\u0631.\u0639.\u200F ", "OMR"},
    {"\u0631.\u0642.\u200F ", "QAR"},
    {"\u0631.\u0633.\u200F ", "SAR"},
    {"\u0631.\u064A.\u200F ", "YER"},
    {"\u0644.\u0644.\u200F ", "LBP"},
    {"\u0644.\u0633.\u200F ", "SYP"},
    {"\u060B ", "AFN"},
    {"\u0631\u064A\u0627\u0644 ", "IRR"},
    {"\u0564\u0580.", "AMD"},
    {"\u09F3", "BDT"},
    {"\u043B\u0432.", "BGN"},
    {"\u0440.", "BYR RUB"},
    {"\u0441\u043E\u043C", "KGS"},
    {"\u0422", "KZT"},
    {"\u0434\u0435\u043D.", "MKD"},
    {"\u0442.\u0440.", "TJS"},
    {"\u00A5", "CNY JPY"},
    {"\u00A3", "GBP"},
    {"\u20AC", "EUR"},
    {"\u20A1", "CRC"},
    {"\u20AA", "ILS"},
    {"\u20A9", "KRW"},
    {"\u20AD", "LAK"},
    {"\u20AE", "MNT"},
    {"\u20B4", "UAH"},
    {"\u20AB", "VND"},
    {"\u0E3F", "THB"},
    {"\u17DB", "KHR"},
    {"\u0930\u0941", "INR NPR"},
    {"\u0DBB\u0DD4.", "LKR"},
    {"\u0783.", "MVR"},
    {"K\u010D", "CZK"},
    {"z\u0142", "PLN"},
};

}  // namespace

namespace IAPUtils {

std::string GetCurrencySymbol(const std::string& code) {
    // The search below looks for a part of a string, so the length has to be right first: an empty
    // code would be found in the first row and come out as "$".
    if (code.size() != 3) return code;
    // The first row that contains the code wins, and case matters. "NOK" is found in "EEK NOK SEK"
    // and gives "kr"; "XOF" is in no row and comes back as it is, so 500 of it reads "XOF500".
    for (const Symbol& symbol : symbols)
        if (symbol.codes.find(code) != std::string_view::npos) return std::string(symbol.text);
    return code;
}

std::string GetPriceText(Decimal price, const std::string& currency) {
    // The comparison is made on the Decimal, before the conversion to double can blur it. 4.99
    // differs from its whole part and takes the second pattern, as does 1234.5, which becomes
    // "1,234.50". The first pattern has two obligatory digits, which is why 5 becomes "05".
    const char* pattern = price == price.Whole() ? "0,0" : "#,##0.00";
    return GetCurrencySymbol(currency) + Culture::Format(price.ToDouble(), pattern, Culture::Invariant);
}

}  // namespace IAPUtils
