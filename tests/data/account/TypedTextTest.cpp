/*
 * Checks which characters survive the cleaning of typed text: letters of any script, accents,
 * digits and signs stay, while emoji go.
 */
#include "data/account/TypedText.h"

#include <gtest/gtest.h>

TEST(RemoveEmoji, KeepsTheTextOfEveryLanguage) {
    // Joined emoji, the keycap mark and the line break vanish too, but the 1 under the keycap
    // stays; the styled 𝒜 goes as well.
    const std::pair<const char*, const char*> cases[] = {{"Zoë's café, Nº 1!", "Zoë's café, Nº 1!"},
                                                         {"Кухня 厨房 مطبخ", "Кухня 厨房 مطبخ"},
                                                         {"a😀b👨‍🍳c☀d1⃣\ne", "abcd1e"},
                                                         {"𝒜b", "b"}};
    for (const auto& [typed, text] : cases) EXPECT_EQ(GameUtils::RemoveEmoji(typed), text);
}
